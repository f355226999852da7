import { expect, test } from 'vitest'
import { renderLatexDocument } from './renderLatexDocument'
import { showPreview } from './showPreview'

const OPTIONS = { showAnswers: true, showSolutions: true, images: {} }
const read = (source: string) => renderLatexDocument(source, OPTIONS)

test('the sheet keeps what did not change', () => {
  const sheet = document.createElement('div')
  showPreview(sheet, read('một\n\nhai\n\nba').blocks)
  const [first, , last] = sheet.children
  showPreview(sheet, read('một\n\nhai $x$\n\nhai rưỡi\n\nba').blocks)
  expect(sheet.children).toHaveLength(4)
  expect([sheet.children[0], sheet.children[3]]).toEqual([first, last])
  expect(sheet.textContent).toMatch(/^mộthai.*hai rưỡiba$/s)
  showPreview(sheet, [])
  expect(sheet.children).toHaveLength(0)
})
