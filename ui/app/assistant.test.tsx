import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { bankClear, bankPut } from '../bank/bank'
import type { BankQuestion } from '../bank/record'
import { showProgram } from './testProgram'

const soon = vi.waitFor

const question = (i: number): BankQuestion => ({
  id: `q${i}`,
  html: `<p><strong>Câu ${i}.</strong> Tích phân số ${i}?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>`,
  text: `Tích phân số ${i}?`,
  type: 'tn',
  grade: 12,
  topicId: i % 2 ? '12-4-2' : '12-1-1',
  answer: 'A',
})

test('with the keyboard alone: a table, an answer, a paper out of the bank', async () => {
  await page.viewport(1280, 720)
  await bankPut(Array.from({ length: 10 }, (_, i) => question(i)))
  const app = showProgram('toan')
  await soon(() => expect(app.state.get().screens).toHaveLength(1))
  app.state.set({ screens: [] })
  app.editor.view.focus()
  const talk = () => document.querySelector('.assistant-talk')?.textContent ?? ''
  const text = () => app.editor.getText()

  await userEvent.keyboard('{F2}')
  await soon(() => expect(document.activeElement?.matches('.assistant input')).toBe(true))
  await userEvent.keyboard('bảng biến thiên y=x^3-3x+2{Enter}')
  await soon(() => expect(talk()).toContain('Đã chèn bảng biến thiên'))
  expect(app.editor.getJSON().content?.map(({ type }) => type)).toContain('variationTable')

  // Enter once more takes the answer over.
  await userEvent.keyboard('x^2=4{Enter}')
  await soon(() => expect(talk()).toContain('hai nghiệm phân biệt'))
  await userEvent.keyboard('{Enter}')
  await soon(() => expect(talk()).toContain('Đã chèn công thức'))
  await userEvent.keyboard('{ArrowUp}')
  expect((document.activeElement as HTMLInputElement).value).toBe('x^2=4')
  await userEvent.keyboard('{ArrowDown}')

  // What is selected is asked about, and stays.
  app.editor.chain().insertContent('<p>Giải x^2=4</p>').selectAll().run()
  await userEvent.keyboard('chèn 3 câu trắc nghiệm tích phân lớp 12 vào bài{Enter}')
  await soon(() => expect(document.querySelector('.assistant')).toBeNull())
  expect(text()).toContain('Giải x^2=4')
  expect(app.editor.getJSON().content?.map(({ type }) => type)).toContain('variationTable')
  expect(text().match(/Câu \d\. Tích phân số [13579]\?/g)).toHaveLength(3)
  expect(document.querySelector('.notice')?.textContent).toContain('Đã chèn 3 câu')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  await bankClear()
})
