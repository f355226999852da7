import { expect, test } from 'vitest'
import { docToHtml } from '../editor/document/html'
import { askedNodes, likelyAnswer } from './askedQuestion'
import type { BankQuestion } from './record'

const CHOICES = '<p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>'
const asked = (html: string, type: BankQuestion['type'] = 'tn') =>
  docToHtml({ type: 'doc', content: [...askedNodes({ html, type })] })

test.each<[string, BankQuestion['type'], string, string]>([
  ['its label', 'tn', `<p><strong>Câu 3.</strong> Tìm x</p>${CHOICES}`, `<p>Tìm x</p>${CHOICES}`],
  ['a bare number', 'tln', '<p>2) Tính</p>', '<p>Tính</p>'],
  [
    'no blank behind a formula',
    'tln',
    '<p>Câu 3. <span data-type="mathInline" data-latex="y"></span> tại đâu?</p>',
    '<p><span data-type="mathInline" data-latex="y"></span> tại đâu?</p>',
  ],
  ['no number of its text', 'tln', '<p>Sau 15 phút xe đi được</p>', '<p>Sau 15 phút xe đi được</p>'],
  [
    'the note of its level',
    'tln',
    '<p>Câu 3. (NB) Tính trường hợp (TH) sau [VDC]</p>',
    '<p>Tính trường hợp (TH) sau</p>',
  ],
  [
    'the notes of levels in its statements and before its last sign',
    'ds',
    '<p>Câu 3. Mệnh đề nào đúng (TH)?</p><p>a) [NB] Một</p><table><tbody><tr><td><p>b) Hai (VD).</p></td></tr></tbody></table>',
    '<p>Mệnh đề nào đúng?</p><p>a) Một</p><table><tbody><tr><td><p>b) Hai.</p></td></tr></tbody></table>',
  ],
  [
    'a label above a shared text',
    'tln',
    '<p><strong>Câu 3.</strong></p><p>Một cái hộp.</p><p>Tính</p>',
    '<p>Một cái hộp.</p><p>Tính</p>',
  ],
  [
    'the line with its answer',
    'tn',
    `<p>Câu 1. Tìm x</p>${CHOICES}<p><em>Đáp án: C</em></p>`,
    `<p>Tìm x</p>${CHOICES}`,
  ],
  [
    'the solution below it',
    'tn',
    `<p>Câu 1. Tìm x</p>${CHOICES}<p>Lời giải</p><p>Vì thế x = 3.</p>`,
    `<p>Tìm x</p>${CHOICES}`,
  ],
  [
    'the mark of its answer, but no underlined word that is asked about',
    'tn',
    '<p>Câu 1. Từ <u>trông</u> nghĩa là gì?</p><p>A. 1</p><p><u>B.</u> 2</p><p>C. 3</p><p>D. 4</p>',
    `<p>Từ <u>trông</u> nghĩa là gì?</p>${CHOICES}`,
  ],
])('pupils are asked a question without %s', (_what, type, html, plain) => {
  expect(asked(html, type)).toBe(plain)
})

test.each<[BankQuestion['type'], string, string, string]>([
  ['tn', `<p>Câu 1. Tìm</p>${CHOICES}`, '<p>Vậy chọn C.</p>', 'C'],
  ['tn', '<p>Câu 1. Tìm</p><p>A. 1</p><p><u>B.</u> 2</p><p>C. 3</p><p>D. 4</p>', '', 'B'],
  ['ds', '<p>Câu 1. Xét</p>', '<p>a) Đúng vì 1</p><p>b) Sai vì 2</p><p>c) Sai</p><p>d) Đúng</p>', 'ĐSSĐ'],
  ['ds', '<p>Câu 1. Xét</p>', '<p>a) Diện tích S = 2</p><p>b) Sai</p>', ''],
  ['tln', '<p>Câu 1. Tính</p>', '<p>Đáp số: 2.5. Kết quả là −1/3</p>', '-1/3'],
  [
    'tln',
    '<p>Câu 1. Tính</p>',
    '<p>Đáp số: <span data-type="mathInline" data-latex="12{,}75"></span></p>',
    '12,75',
  ],
  ['tln', '<p>Câu 1. Tính</p>', '<p>Đáp số: 1 250 đồng</p>', ''],
])('%s: %s %s leads to "%s"', (type, html, solution, answer) => {
  expect(likelyAnswer({ type, html, solution })).toBe(answer)
  expect(likelyAnswer({ type, html, solution, answer: 'x' })).toBe('x')
})
