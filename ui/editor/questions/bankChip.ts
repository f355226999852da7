import { Extension } from '@tiptap/core'
import { type EditorState, Plugin, PluginKey } from '@tiptap/pm/state'
import { Decoration, DecorationSet } from '@tiptap/pm/view'
import { request } from '../document/events'
import './bankChip.css'
import { blockText, partType, startsQuestion } from './outline'

/** Longer ones have their chip at their beginning only. */
const MOST_BLOCKS = 60

/** Where the question at the caret begins; looks at nothing but the blocks before it. */
function questionStart({ doc, selection: { $from } }: EditorState): number | null {
  if (!$from.depth) return null
  let pos = $from.before(1)
  const here = $from.index(0)
  for (let i = here; i >= 0 && i > here - MOST_BLOCKS; i--) {
    const block = doc.child(i)
    if (startsQuestion(block)) return pos
    if (partType(block) !== undefined) return null
    if (i) pos -= doc.child(i - 1).nodeSize
  }
  return null
}

const key = new PluginKey<DecorationSet>('bankChip')

const chip = (pos: number): Decoration =>
  Decoration.widget(
    pos + 1,
    (view, getPos) => {
      const button = document.createElement('button')
      button.type = 'button'
      button.className = 'bank-chip'
      button.contentEditable = 'false'
      button.tabIndex = -1
      button.textContent = 'Kho đề'
      button.title = 'Chèn câu từ Kho đề, thay câu này'
      button.onmousedown = (event) => event.preventDefault()
      button.onclick = () => {
        const at = getPos()
        const question = at !== undefined && view.state.doc.resolve(at).parent
        if (question)
          request('bank:pick', { pos: at - 1, number: Number(/\d+/.exec(blockText(question))?.[0]) })
      }
      return button
    },
    { key: 'bankChip', side: -1, ignoreSelection: true, stopEvent: () => true },
  )

/** A button at the question that is being written: it asks for other ones from the bank. */
export const BankChip = Extension.create<{ isOffered: () => boolean }>({
  name: 'bankChip',
  addOptions: () => ({ isOffered: () => true }),
  addProseMirrorPlugins() {
    const { isOffered } = this.options
    const show = (state: EditorState) => {
      const pos = isOffered() ? questionStart(state) : null
      return pos === null ? DecorationSet.empty : DecorationSet.create(state.doc, [chip(pos)])
    }
    return [
      new Plugin<DecorationSet>({
        key,
        state: {
          init: (_, state) => show(state),
          apply: (tr, before, _, state) => (tr.docChanged || tr.selectionSet ? show(state) : before),
        },
        props: { decorations: (state) => key.getState(state) },
      }),
    ]
  },
})
