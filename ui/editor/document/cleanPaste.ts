import { Extension } from '@tiptap/core'
import { type Node, Slice } from '@tiptap/pm/model'
import { Plugin } from '@tiptap/pm/state'
import { cleanHtml } from '../../common/cleanHtml'
import { readTypesetMath } from '../math/typeset'
import { leaveInsertedTable } from './leaveBlock'

const isTable = (node: Node | null) => node?.type.name === 'table'

/** A table at the edge of what was copied would take the text beside the caret into its cell. */
const wholeTables = ({ content, openStart, openEnd }: Slice) =>
  new Slice(content, isTable(content.firstChild) ? 0 : openStart, isTable(content.lastChild) ? 0 : openEnd)

/** What comes from the clipboard may come from anywhere. */
export const CleanPaste = Extension.create({
  name: 'cleanPaste',

  addProseMirrorPlugins() {
    return [
      new Plugin({
        props: {
          transformPastedHTML: (html) => cleanHtml(readTypesetMath(html)),
          transformPastedText: (text) => text.normalize(),
          transformPasted: wholeTables,
        },
        appendTransaction: ([change], _, now) =>
          change.getMeta('paste') && change.doc === now.doc ? leaveInsertedTable(now.tr, change) : null,
      }),
    ]
  },
})
