import { Editor } from '@tiptap/core'
import { StarterKit } from '@tiptap/starter-kit'
import { expect, test } from 'vitest'
import { cdp, userEvent } from 'vitest/browser'
import { documentExtensions } from '../document/extensions'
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

test('after an undo in a field the next key takes nothing away', async () => {
  const remove = installPageIme()
  document.body.innerHTML = '<input>'
  const field = document.querySelector('input')!
  field.focus()
  await userEvent.keyboard('Nam hocj{Control>}z{/Control}.')
  remove()
  expect(field.value).toBe('Nam hoc.')
})

test('a document takes Vietnamese, and one undo takes the word back', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: [StarterKit, VnIme] })
  // Its command waits for the next frame, and the first letters would come before.
  editor.view.focus()
  await userEvent.keyboard('Ddeef x=as')
  expect(editor.getText()).toBe('Đề x=as')
  editor.commands.undo()
  expect(editor.getText()).toBe('')

  await typeBySystem('a', 'á', 'ás')
  expect(editor.getText()).toBe('ás')
  editor.destroy()
})

const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }

/** The system's own input method sends a word anew with every key. */
async function typeBySystem(...stages: string[]): Promise<void> {
  for (const text of stages) {
    const { length } = text
    await system.send('Input.imeSetComposition', { text, selectionStart: length, selectionEnd: length })
  }
  await system.send('Input.insertText', { text: stages.at(-1) })
}

test('in a book a paragraph grows and shrinks with its text, and takes letters from wherever they come', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  // As many letters in a line whatever fonts the computer has.
  element.style.cssText = 'width: 26ch; font-family: monospace'
  const editor = new Editor({ element, extensions: documentExtensions() })
  editor.commands.setContent('<p>a</p>'.repeat(1000))
  editor.commands.setTextSelection(1)
  editor.view.focus()
  const [first, second] = element.querySelectorAll('p')
  const lines = () => first.offsetHeight / second.offsetHeight
  const heights = [lines()]
  for (const keys of [
    'Tam giac ABC vuong tai A, duong cao AH',
    '{Backspace>30/}',
    'B{Shift>}{Backspace}{/Shift}',
  ]) {
    await userEvent.keyboard(keys)
    heights.push(lines())
  }
  expect(heights).toEqual([1, 2, 1, 1])
  expect(first.textContent).toBe('Tam giaca')

  await system.send('Input.insertText', { text: '😀' })
  expect(first.textContent).toBe('Tam giac😀a')
  editor.destroy()
})
