import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { textOf } from '../../editor/document/nodes'
import { cardNodes, questionCards, readLesson } from './lesson'
import { answerSummary, splitIntoCards } from './splitIntoCards'

const nodesOf = (...lines: string[]) =>
  htmlToDoc(lines.map((line) => (line.startsWith('<') ? line : `<p>${line}</p>`)).join('')).content!

/** The cards' keys and what the class reads on them. */
function cardsOf(...lines: string[]): Record<string, string> {
  const nodes = nodesOf(...lines)
  return Object.fromEntries(
    questionCards(readLesson(nodes)).map((card) => [card.key, textOf(cardNodes(nodes, card)).trim()]),
  )
}

test('questions of the same number in different parts have cards of their own', () => {
  expect(
    cardsOf(
      'ĐỀ KIỂM TRA',
      'PHẦN I. TRẮC NGHIỆM',
      'Câu 1. Một',
      'Phần 2: TỰ LUẬN',
      'Câu1: Hai',
      'tiếp',
      'Câu 1. Ba',
      '--- HẾT ---',
      'Thí sinh không được sử dụng tài liệu.',
    ),
  ).toEqual({
    'PHẦN I|Câu 1': 'Câu 1. Một',
    'Phần 2|Câu 1': 'Câu1: Hai tiếp',
    'Phần 2|Câu 1#2': 'Câu 1. Ba',
  })
})

test('nothing on a card gives its answer away', () => {
  const cards = cardsOf(
    'Câu 1. Giải các phương trình sau:',
    'a) x + 1 = 2',
    'Giải.',
    'x = 1',
    'Câu 2. Chọn số lớn nhất.',
    'A. 1',
    '<p><u>B</u>. 2</p>',
    'Chọn B.',
    'Câu 3. Tính 1 + 1.',
    'Đáp án: 2',
    '<h2>LỜI GIẢI</h2>',
    'Cộng lại.',
    'Câu 4. Còn lại',
    'BẢNG ĐÁP ÁN',
    'Câu 1. x = 1',
    'Câu 5. 12',
  )
  expect(cards).toEqual({
    '|Câu 1': 'Câu 1. Giải các phương trình sau: a) x + 1 = 2',
    '|Câu 2': 'Câu 2. Chọn số lớn nhất. A. 1 B. 2',
    '|Câu 3': 'Câu 3. Tính 1 + 1.',
    '|Câu 4': 'Câu 4. Còn lại',
  })
})

test('a section of solutions repeats questions and parts, solutions between the questions don’t', () => {
  const exam = ['PHẦN I. TRẮC NGHIỆM', 'Câu 1. Một', 'Câu 2. Hai', 'PHẦN II. TỰ LUẬN', 'Câu 1. Ba']
  expect(
    Object.keys(
      cardsOf(
        ...exam,
        'HƯỚNG DẪN GIẢI',
        'PHẦN I. TRẮC NGHIỆM',
        'Câu 1. Vì một',
        'PHẦN II. TỰ LUẬN',
        'Câu 1. Vì ba',
      ),
    ),
  ).toEqual(['PHẦN I|Câu 1', 'PHẦN I|Câu 2', 'PHẦN II|Câu 1'])
  expect(
    Object.keys(
      cardsOf(...exam.flatMap((line) => (line.startsWith('Câu') ? [line, 'LỜI GIẢI', 'Vì thế.'] : [line]))),
    ),
  ).toEqual(['PHẦN I|Câu 1', 'PHẦN I|Câu 2', 'PHẦN II|Câu 1'])
})

test.each([
  [
    ['Ví dụ 1. Một', 'Bài 1. Hai', 'Bài tập 2. Ba'],
    ['|Ví dụ 1', '|Bài 1', '|Bài tập 2'],
  ],
  [
    ['Bài 1. HÀM SỐ', 'Câu 1. Một', 'Câu 2. Hai'],
    ['|Câu 1', '|Câu 2'],
  ],
  [
    ['1. What is it?', '2. Who?', '3. Where?'],
    ['|Question 1', '|Question 2', '|Question 3'],
  ],
  [['Giáo án', 'Mục tiêu'], []],
])('%j has the cards %j', (lines, keys) => expect(Object.keys(cardsOf(...lines))).toEqual(keys))

/** The cards of lines that are 10 high each, as "label: places". */
const split = (room: number, ...lines: string[]) => {
  const nodes = nodesOf(...lines)
  return splitIntoCards(nodes, Array(nodes.length).fill(10), room).map(
    ({ kind, label, blocks }) => `${kind} ${label}: ${blocks}`,
  )
}

test('a document is cut into cards that fit a slide', () => {
  const lines = [
    'TRƯỜNG THPT',
    'PHẦN I. TRẮC NGHIỆM',
    'Câu 1. Một',
    'A. 1',
    'Lời giải. Vì thế.',
    'Câu 2. Tính:',
    'a) 1',
    'b) 2',
    'BẢNG ĐÁP ÁN',
    '1A',
  ]
  expect(split(30, ...lines)).toEqual([
    'title Trang đầu: 0',
    'q Câu 1: 1,2,3',
    'sol Câu 1 – Lời giải: 4',
    'q Câu 2: 5,6,7',
    'part BẢNG ĐÁP ÁN: 8,9',
  ])
  expect(split(29, ...lines)[1]).toBe('part PHẦN I. TRẮC NGHIỆM: 1')
  // A line that leads on goes with what follows.
  expect(split(100, ...Array(9).fill('x'), 'Ta có:', 'y')).toEqual([
    'title Trang đầu (1): 0,1,2,3,4,5,6,7,8',
    'title Trang đầu (2): 9,10',
  ])
  const broken = 'Câu 1. a|<div data-type="page-break"></div>|b'.split('|')
  expect(split(100, ...broken)).toEqual(['q Câu 1: 0', 'misc Nội dung: 2'])
})

test.each([
  ['<p>Câu 1. x</p><p>A. 1</p><p><u>B</u>. 2</p><p>C. 3</p><p>D. 4</p>', 'Đáp án: B'],
  ['<p data-ans="12,5">Câu 1. x</p>', 'Đáp án: 12,5'],
  ['<p>Câu 1. x</p><p data-ans="Đ">a) x</p><p data-ans="S">b) y</p>', 'a) Đ · b) S'],
  ['<p>Câu 1. x</p>', ''],
])('the marks of %s tell “%s”', (html, summary) => {
  expect(answerSummary(htmlToDoc(html).content!, null)).toBe(summary)
})
