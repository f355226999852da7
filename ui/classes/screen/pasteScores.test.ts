import { expect, test } from 'vitest'
import { newPupil } from '../book/pupils'
import type { BookTest } from '../book/types'
import { type Choices, pasteScores } from './pasteScores'

const PUPILS = [
  ['Lê An', '2010-12-20'],
  ['Đỗ Bé', '2010-03-05'],
  ['Hồ Cam', '2010-07-08'],
  ['Lê An', '2010-01-02'],
].map(([name, dob], i) => newPupil('c', i, { id: String(i), name, dob }))

const testOf = (id: string): BookTest => ({
  id,
  classId: 'c',
  title: id,
  date: '',
  weight: 1,
  kind: 'tay',
  scores: {},
})

/** The marks that each pupil gets in the columns from the first on, or what is asked. */
function paste(text: string, columns = 1, choices: Choices = {}, row = 0) {
  const cells = text.split('\n').map((line) => line.split('|').map((cell) => cell.trim()))
  const tests = ['KT1', 'KT2', 'KT3'].slice(0, columns).map(testOf)
  const read = pasteScores({ cells, tests, pupils: PUPILS, row }, choices)
  if ('question' in read) return read.question.about
  const marks = read.tests.map(({ scores }) => PUPILS.map(({ id }) => scores[id] ?? '-').join(' '))
  return [...marks, ...read.unknown, ...read.unread].join(' / ')
}

test.each<[string, string, string, number?]>([
  ['marks alone', '8,5\n7\n9\n10', '8.5 7 9 10'],
  ['with their title', 'Điểm thi\n8\n7\n9\n6,5', '8 7 9 6.5'],
  ['an absent pupil first', 'vắng\n7\n9\n6,5', '- 7 9 6.5'],
  ['beside birthdays', '20/12/2010|8\n05/03/2010|7\n08/07/2010|9', '8 7 9 -'],
  ['beside a birthday in three columns', '20|12|2010|8\n5|3|2010|7\n8|7|2010|9', '8 7 9 -'],
  ['beside their numbers and the classes', '1|6A|8\n2|6A|7\n3|6A|9', '8 7 9 -'],
  ['of two tests that rise', '5|6\n6|7\n7|8', '5 6 7 - / 6 7 8 -', 2],
  [
    'behind names and birthdays, in another order',
    'STT|Họ và tên|Ngày sinh|Điểm\n1|Hồ Cam|08/07/2010|9\n2|Đỗ Bé|05/03/2010|7\n3|Em Lạ|1/1/2010|5',
    '- 7 9 - / Em Lạ',
  ],
  ['behind names in three columns', 'Hồ||Cam|9\nĐỗ||Bé|7', '- 7 9 -'],
  ['before names', '9|Hồ Cam\n7|Đỗ Bé', '- 7 9 -'],
  ['of namesakes, told apart by their birthdays', 'Lê An|2/1/2010|4\nLê An|20/12/2010|8', '8 - - 4'],
  ['of namesakes whom nothing tells apart', 'Lê An|4\nHồ Cam|8', '- - 8 - / Lê An'],
  [
    'beside what is none',
    'Lê An|20/12/2010|11,5\nĐỗ Bé|5/3/2010|vắng\nHồ Cam|8/7/2010|8',
    '- - 8 - / Lê An “11,5”',
  ],
  ['of one pupil twice', 'Hồ Cam|4\nHồ Cam|8\nĐỗ Bé|7', '- 7 - - / Hồ Cam / Hồ Cam'],
])('pasted marks %s', (_, text, marks, columns) => {
  expect(paste(text, columns)).toBe(marks)
})

test('what can be read in two ways is asked for', () => {
  expect(paste('Toán\n8\n7\n9')).toBe('first')
  expect([0, 1].map((first) => paste('Toán\n8\n7\n9', 1, { first }))).toEqual([
    '8 7 9 -',
    '- 8 7 9 / Lê An “Toán”',
  ])
  // With one line too many it can only be a title.
  expect(paste('Toán\n8\n7\n9\n6')).toBe('8 7 9 6')
  expect(paste('8\n7\n9\n6', 1, {}, 1)).toBe('first')
  expect(paste('85\n5\n100')).toBe('scale')
  expect([0, 1].map((scale) => paste('85\n5\n100', 1, { scale }))).toEqual(['8.5 5 10 -', '8.5 0.5 10 -'])
  expect(paste('Hồ Cam|7|8\nĐỗ Bé|5|6')).toBe('column')
  expect(paste('Hồ Cam|7|8\nĐỗ Bé|5|6', 1, { column: 1 })).toBe('- 6 8 -')
})
