import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { parseExam } from '../../exams/reading/parseExam'
import { worthOfExam } from '../../exams/reading/worth'
import { defaultExamSettings } from '../../service/onlineExams'
import { keyPoints } from '../../sheets/keySets'
import { pointsOf } from '../../sheets/score'
import { closesTooEarly, firstSettings, withMode } from './settings'

test.each([
  ['never', 0, 0, false],
  ['later', 0, 200, false],
  ['in the past', 0, 50, true],
  ['before it opens', 300, 200, true],
])('an exam that closes %s', (_, openAt, closeAt, isTooEarly) => {
  expect(closesTooEarly({ ...defaultExamSettings(), openAt, closeAt }, 100_000)).toBe(isTooEarly)
})

const HALVES = [0, 0.05, 0.125, 0.25, 0.5]
const WHOLES = [0, 0.1, 0.25, 0.5, 1]

test.each([
  ['Môn: TOÁN', '', '', '', [0.25, WHOLES, 0.5]],
  ['Môn: VẬT LÍ', '', '', '', [0.25, WHOLES, 0.25]],
  ['Môn: VẬT LÍ', '(1,5 điểm)', '(0,5 điểm)', '(2 điểm)', [1.5, HALVES, 2]],
])(
  'an exam of “%s” with “%s”, “%s” and “%s” is worth the same on paper, on a screen and in a game',
  (title, i, ii, iii, expected) => {
    const lines = [
      ...[title, `PHẦN I. Trắc nghiệm ${i}`, 'Câu 1. Hỏi', 'A. 1', 'B. 2', 'C. 3', 'D. 4'],
      ...[`PHẦN II. Đúng sai ${ii}`, 'Câu 1. Hỏi', 'a) một', 'b) hai', 'c) ba', 'd) bốn'],
      ...[`PHẦN III. Trả lời ngắn ${iii}`, 'Câu 1. Hỏi', 'Đáp án: 5'],
    ]
    const worth = worthOfExam(parseExam(htmlToDoc(lines.map((line) => `<p>${line}</p>`).join('')), []))
    const { tn, ds, tln } = withMode(firstSettings(false, worth.points), 'game').points
    const { p1, p2, p3 } = pointsOf(keyPoints(worth))
    expect([
      [tn, [0, ...ds], tln],
      [p1, p2, p3],
    ]).toEqual([expected, expected])
  },
)
