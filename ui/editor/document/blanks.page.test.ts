import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { Blanks, selectFirstBlank } from './blanks'
import { documentExtensions } from './extensions'
import { htmlToDoc } from './html'

test('a form is filled in with clicks and Tab: what is typed takes the place of the dots', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: [...documentExtensions(), Blanks] })
  const cell = '<table><tr><td><p>Số: ……/QĐ-……</p></td></tr></table>'
  editor.commands.setContent(htmlToDoc(`<p>Ngày ${'…'.repeat(20)} năm</p>${cell}`))
  const { click, keyboard } = userEvent
  const clickDots = () => click(element.querySelector('p')!, { position: { x: 100, y: 10 } })
  const lines = () => [...element.querySelectorAll('p')].slice(0, 2).map((line) => line.textContent)

  await clickDots()
  await keyboard('{Tab}12')
  await clickDots()
  await keyboard('2{Tab}BGD{Tab}{Shift>}{Tab}{/Shift}')
  expect(lines()).toEqual(['Ngày 2 năm', 'Số: 12/QĐ-BGD'])

  // From the first place on, which is the name of who writes.
  editor.commands.setContent(htmlToDoc('<p>HỢP ĐỒNG</p><p>TÊN ĐƠN VỊ</p><p>Số: ……</p>'))
  selectFirstBlank(editor)
  await keyboard('THCS An Khánh{Tab}5')
  expect(element.textContent).toBe('HỢP ĐỒNGTHCS An KhánhSố: 5')

  // The name below a signature is to be written too, the title of a column not.
  const named = '<tr><td><p>Họ và tên</p></td></tr>'
  editor.commands.setContent(
    htmlToDoc(`<p>……</p><table>${named}</table><table class="plain">${named}</table>`),
  )
  selectFirstBlank(editor)
  await keyboard('1{Tab}An')
  expect(element.textContent).toBe('1Họ và tênAn')

  // Through a table, past what is printed there, and out of it; back to a cell that is filled in.
  const row = (number: number) => `<tr><td><p>${number}</p></td><td><p></p></td><td><p></p></td></tr>`
  editor.commands.setContent(htmlToDoc(`<p>……</p><table>${row(1)}${row(2)}</table><p>Ngày ……</p>`))
  selectFirstBlank(editor)
  await keyboard('a{Tab}b{Tab}{Tab}c{Tab}d{Tab}5')
  const texts = () => [...element.querySelectorAll('p')].map((line) => line.textContent).join('|')
  expect(texts()).toBe('a|1|b||2|c|d|Ngày 5')
  await keyboard('{Shift>}{Tab}{/Shift}e{Shift>}{Tab}{/Shift}b')
  expect(texts()).toBe('a|1|bb|e|2|c|d|Ngày 5')
  editor.destroy()
})
