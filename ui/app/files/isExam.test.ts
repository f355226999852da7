import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { isExam } from './isExam'

const numbered = (...below: string[]) => [1, 2, 3, 4].flatMap((n) => [`${n}. Nội dung ${n}`, ...below])
const choices = ['A. một', 'B. hai', 'C. ba', 'D. bốn']
const labelled = ['Câu 1. Tính', 'Câu 2. Vẽ', 'Câu 3. Nêu']
const pages = Array.from({ length: 20 }, (_, i) => `Đoạn văn thứ ${i}`)

test.each([
  ['labelled questions', labelled, true],
  ['plain numbers above choices', numbered(...choices), true],
  ['plain numbers above statements', numbered('a) một', 'b) hai', 'c) ba', 'd) bốn'), true],
  ['English questions', ['Question 1. Who?', 'Question 2: Why?', 'Question 3. When?'], true],
  ['minutes', ['BIÊN BẢN HỌP PHỤ HUYNH', ...numbered()], false],
  [
    'a decree',
    [...numbered('a) một', 'b) hai'), ...numbered('a) một', 'b) hai', 'c) ba', 'd) bốn', 'đ) năm')],
    false,
  ],
  ['a contract between two sides', [...numbered('a. một', 'b. hai', 'c. ba')], false],
  ['a thesis that ends with a few questions', [...pages, ...labelled], false],
])('%s', (_, lines, expected) => {
  expect(isExam(htmlToDoc(lines.map((line) => `<p>${line}</p>`).join('')))).toBe(expected)
})
