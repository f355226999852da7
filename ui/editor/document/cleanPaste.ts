import { Extension } from '@tiptap/core'
import { Plugin } from '@tiptap/pm/state'
import { cleanHtml } from '../../common/cleanHtml'
import { readTypesetMath } from '../math/typeset'

/** What comes from the clipboard may come from anywhere. */
export const CleanPaste = Extension.create({
  name: 'cleanPaste',

  addProseMirrorPlugins() {
    return [
      new Plugin({
        props: {
          transformPastedHTML: (html) => cleanHtml(readTypesetMath(html)),
          transformPastedText: (text) => text.normalize(),
        },
      }),
    ]
  },
})
