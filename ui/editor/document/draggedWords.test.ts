import { Editor } from '@tiptap/core'
import { TextSelection } from '@tiptap/pm/state'
import { expect, test } from 'vitest'
import { documentExtensions } from './extensions'

/** What becomes of a text whose words in brackets are dragged to the bar, as the engine moves them. */
function drag(text: string): string {
  const plain = text.replace(/[[\]|]/g, '')
  const placeOf = (mark: string) => text.slice(0, text.indexOf(mark)).replace(/[[\]|]/g, '').length + 1
  const editor = new Editor({ extensions: documentExtensions(), content: `<p>${plain}</p>` })
  editor.commands.setTextSelection({ from: placeOf('['), to: placeOf(']') })
  const { state, view } = editor
  const slice = state.selection.content()
  const tr = state.tr.deleteSelection()
  const to = tr.mapping.map(placeOf('|'))
  tr.replaceRange(to, to, slice)
  const dropped = state.selection.to - state.selection.from
  view.dispatch(tr.setSelection(TextSelection.create(tr.doc, to, to + dropped)).setMeta('uiEvent', 'drop'))
  const moved = editor.getText()
  editor.commands.undo()
  expect(editor.getText()).toBe(plain)
  return moved
}

test.each([
  ['trời [xanh] rất| đẹp', 'trời rất xanh đẹp'],
  ['trời |rất đẹp [xanh]', 'trời xanh rất đẹp'],
  ['trời [xanh ]rất đẹp|.', 'trời rất đẹp xanh.'],
  ['|trời [xanh], đẹp', 'xanh trời, đẹp'],
  ['[trời] xanh|', 'xanh trời'],
  ['ab[cd]ef gh|', 'abef ghcd'],
])('%s', (text, moved) => {
  expect(drag(text)).toBe(moved)
})
