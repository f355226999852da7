import { Editor } from '@tiptap/core'
import { StarterKit } from '@tiptap/starter-kit'
import { expect, test } from 'vitest'
import { cdp, userEvent } from 'vitest/browser'
import { installPageIme } from './pageIme'
import { VnIme } from './vnIme'

test('fields of the page take Vietnamese, formula fields what is typed', async () => {
  const remove = installPageIme()
  document.body.innerHTML =
    '<input value="a "><textarea></textarea><p contenteditable></p><input type="email"><div data-noime><input></div>'
  const fields = [...document.querySelectorAll<HTMLElement>('input, textarea, p')]
  const values = []
  for (const field of fields) {
    field.focus()
    await userEvent.keyboard('{End}Toasn')
    values.push('value' in field ? field.value : field.textContent)
  }
  remove()
  fields[1].focus()
  await userEvent.keyboard('s')
  values.push((fields[1] as HTMLTextAreaElement).value)
  expect(values).toEqual(['a Toán', 'Toán', 'Toán', 'Toasn', 'Toasn', 'Toáns'])
})

test('a document takes Vietnamese, and one undo takes the word back', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: [StarterKit, VnIme] })
  editor.commands.focus()
  await userEvent.keyboard('Ddeef x=as')
  expect(editor.getText()).toBe('Đề x=as')
  editor.commands.undo()
  expect(editor.getText()).toBe('')

  // The system's own input method sends its letters anew with every key.
  const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }
  for (const text of ['a', 'á', 'ás'])
    await system.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    })
  await system.send('Input.insertText', { text: 'ás' })
  expect(editor.getText()).toBe('ás')
  editor.destroy()
})
