import { Extension } from '@tiptap/core'
import type { ResolvedPos } from '@tiptap/pm/model'
import { Plugin, type TextSelection } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { endsWord, nameOfFunction } from './formulaNames'
import { vietnameseKey } from './vietnameseKey'

/** Vietnamese typing inside a document editor. */
export const VnIme = Extension.create({
  name: 'vnIme',
  // Formulas are made of what stands there after it.
  priority: 110,

  addProseMirrorPlugins() {
    return [
      new Plugin({
        props: {
          handleTextInput(view, from, to, key) {
            // Another input method is at work on its own letters.
            if (from !== to || key.length !== 1 || view.composing) return false
            const $caret = view.state.doc.resolve(from)
            if ($caret.parent.type.spec.code) return false
            if (endsWord(key) && nameFunction(view, $caret, key)) {
              writeOn(view, key)
              return true
            }
            const change = vietnameseKey(lineBefore($caret, '\ufffc'), key)
            if (!change) return false
            view.dispatch(view.state.tr.insertText(change.text, from - change.back, from).scrollIntoView())
            return true
          },
          handleKeyDown(view, { key }) {
            if ((key !== 'Enter' && key !== 'Tab') || view.composing) return false
            const { $cursor } = view.state.selection as TextSelection
            if ($cursor && !$cursor.parent.type.spec.code) nameFunction(view, $cursor, '\n')
            return false
          },
        },
      }),
    ]
  },
})

function lineBefore(
  { parent, parentOffset }: ResolvedPos,
  leafText: string | ((leaf: { attrs: { latex?: string } }) => string),
): string {
  const from = Math.max(0, parentOffset - 60)
  return (from ? '…' : '') + parent.textBetween(from, parentOffset, null, leafText)
}

/** Gives a function its name back that was taken for a word. */
function nameFunction(view: EditorView, $caret: ResolvedPos, key: string): boolean {
  const name = nameOfFunction(
    lineBefore($caret, ({ attrs }) => `\ufffc${attrs.latex ?? ''}\ufffc`),
    key,
  )
  if (name) view.dispatch(view.state.tr.insertText(name.text, $caret.pos - name.back, $caret.pos))
  return name !== null
}

/** The key comes to all others as if the name had stood there before. */
function writeOn(view: EditorView, key: string): void {
  const { from } = view.state.selection
  const write = () => view.state.tr.insertText(key).scrollIntoView()
  if (!view.someProp('handleTextInput', (handle) => handle(view, from, from, key, write)))
    view.dispatch(write())
}
