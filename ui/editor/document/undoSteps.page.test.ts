import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { documentExtensions } from './extensions'

test('undo goes back by words and actions, however fast they followed each other', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: documentExtensions() })
  editor.view.focus()
  await userEvent.keyboard('ab cd{Enter}ef {Control>}b{/Control}gh{Backspace}{Backspace}')
  editor.commands.selectAll()
  editor.commands.toggleItalic()
  const states = [editor.getHTML()]
  while (editor.can().undo()) {
    editor.commands.undo()
    states.push(editor.getHTML())
  }
  expect(states).toEqual([
    '<p><em>ab cd</em></p><p><em>ef </em></p>',
    '<p>ab cd</p><p>ef </p>',
    '<p>ab cd</p><p>ef <strong>gh</strong></p>',
    '<p>ab cd</p><p>ef </p>',
    '<p>ab cd</p><p></p>',
    '<p>ab cd</p>',
    '<p>ab </p>',
    '<p></p>',
  ])
  editor.destroy()
})

test('an address that comes back is no link if it was none', () => {
  const content = '<p>Gửi a@b.vn</p><p>nhé</p>'
  const editor = new Editor({ extensions: documentExtensions(), content })
  editor.chain().setTextSelection({ from: 3, to: 15 }).deleteSelection().run()
  editor.commands.undo()
  expect(editor.getHTML()).toBe(content)
  editor.destroy()
})

test('letters typed over a whole list are taken back one by one, and then the list', async () => {
  const editor = new Editor({ extensions: documentExtensions(), content: '<p></p>' })
  await new Promise((done) => setTimeout(done))
  editor.commands.toggleOrderedList()
  const states = [editor.getHTML()]
  for (const letter of 'ab') {
    editor.commands.setTextSelection({ from: 3, to: editor.state.doc.content.size - 1 })
    editor.view.dispatch(editor.state.tr.insertText(letter))
    states.push(editor.getHTML())
  }
  for (const state of states.reverse()) {
    expect(editor.getHTML()).toBe(state)
    editor.commands.undo()
  }
  expect(editor.getHTML()).toBe('<p></p>')
  editor.destroy()
})
