import { expect, test } from 'vitest'
import type { BankQuestionMeta } from '../../bank/record'
import { htmlToDoc } from '../../editor/document/html'
import type { QuestionType } from '../../editor/questions/questionType'
import { proposeRows } from '../dossier/rows'
import { drawExercises, drawPapers } from '../outline/outline'
import { parseExam } from '../reading/parseExam'
import { coursesOf, topicsOf } from './courses'
import { cellsOf, distribute, stockOf, withTotal } from './matrix'
import { examDocument } from './paper'

/** So many questions of a topic, type and level. */
const some = (topicId: string, type: QuestionType, level: 'NB' | 'TH' | 'VD' | null, count: number) =>
  Array.from(
    { length: count },
    (_, i) =>
      ({ id: `${topicId}${type}${level}${i}`, topicId, type, level, answer: 'A' }) as BankQuestionMeta,
  )

function plan(questions: BankQuestionMeta[], totals: Partial<Record<QuestionType, number>>, papers = 1) {
  const [course] = coursesOf(questions, ['toan'])
  const topics = topicsOf(course, new Set(course.chapters.map(({ id }) => id)), questions)
  const stock = stockOf(questions, true)
  const counts = distribute(topics, { tn: 0, ds: 0, tln: 0, tl: 0, ...totals }, stock, papers)
  return { topics, stock, counts, cells: cellsOf(topics, counts) }
}

test.each([
  [
    'takes turns between the chapters, and goes on there with the next level',
    ['12-1-1', '12-1-2', '12-1-3', '12-2-1'].flatMap((topic) =>
      (['NB', 'TH', 'VD'] as const).flatMap((level) => some(topic, 'tn', level, 9)),
    ),
    { tn: 6 },
    ['12-1-1|tn|B', '12-1-2|tn|B', '12-2-1|tn|B', '12-1-1|tn|H', '12-1-3|tn|H', '12-2-1|tn|V'],
  ],
  [
    'takes other levels for one that has too few, and never more than there are',
    [...some('12-1-1', 'tn', 'NB', 1), ...some('12-1-1', 'tn', 'VD', 4)],
    { tn: 12 },
    ['12-1-1|tn|B', '12-1-1|tn|V', '12-1-1|tn|V', '12-1-1|tn|V', '12-1-1|tn|V'],
  ],
])('a matrix %s', (_, questions, totals, expected) => {
  const { cells } = plan(questions, totals)
  const keys = cells.flatMap(({ topicId, type, level, count }) =>
    Array<string>(count).fill(`${topicId}|${type}|${level}`),
  )
  expect(keys).toEqual(expected)
})

test('another number of one type leaves what was filled in for the others', () => {
  const questions = [...some('12-1-1', 'tn', 'NB', 9), ...some('12-1-1', 'tln', 'VD', 9)]
  const { topics, stock } = plan(questions, {})
  const filledIn = { '12-1-1|tn|B': 5, '12-1-1|tln|V': 7 } as const
  expect(withTotal(filledIn, 'tln', 2, topics, stock)).toEqual({ '12-1-1|tn|B': 5, '12-1-1|tln|V': 2 })
})

test('questions without a level have that of their place in their old paper', () => {
  const questions = some('12-1-1', 'tn', null, 12).map((question, i) => ({ ...question, num: i + 1 }))
  const stock = stockOf(questions, true)
  expect(['B', 'H', 'V'].map((level) => stock.get(`12-1-1|tn|${level as 'B'}`)?.length)).toEqual([6, 4, 2])
  expect(stockOf(questions, false).size).toBe(0)
})

test('papers of one matrix share a question only when the bank has no other, and exercises none', () => {
  const questions = [...some('12-1-1', 'tn', 'NB', 9), ...some('12-1-2', 'tln', 'TH', 1)]
  const { cells, topics, stock } = plan(questions, { tn: 4, tln: 1 })
  const drawn = drawPapers(cells, stock, 2)
  const ids = drawn.papers.map((paper) => paper.map(({ record }) => record.id))
  expect(ids.map(({ length }) => length)).toEqual([5, 5])
  expect(new Set(ids.flat()).size).toBe(9)
  expect(drawn.strayed).toBe(1)
  const exercises = drawExercises(topics, questions, drawn, 8).flatMap(({ questions }) => questions)
  expect(exercises.map(({ id }) => ids.flat().includes(id))).toEqual([false])
})

test('papers of one matrix repeat nothing while another topic has unused questions', () => {
  const questions = [
    ...some('12-1-1', 'tn', 'NB', 1),
    ...some('12-1-2', 'tn', 'NB', 1),
    ...some('12-4-1', 'tn', 'VD', 8),
  ]
  const { cells, stock } = plan(questions, { tn: 2 }, 5)
  const ids = drawPapers(cells, stock, 5).papers.flatMap((paper) => paper.map(({ record }) => record.id))
  expect(new Set(ids).size).toBe(questions.length)
})

test('the dossier of a drawn exam shows the matrix that it was drawn by', () => {
  const questions = some('12-1-1', 'tn', null, 9).map((question, i) => ({
    ...question,
    num: i,
    html: `<p>Câu 1. Bài ${i}</p><p>A. 1</p><p>B. 2</p>`,
  }))
  const planned = (['V', 'B', 'H'] as const).map((level, i) => ({ record: questions[i], level }))
  const header = { school: '', term: 'Giữa học kì I', year: '', subject: 'Toán', grade: 12, minutes: 45 }
  const html = examDocument(planned, header)
  expect(html).toContain('Môn: TOÁN – Lớp 12')
  expect(html).toMatch(/Bài 2.*HẾT.*BẢNG ĐÁP ÁN/s)
  const { rows } = proposeRows(parseExam(htmlToDoc(html), []), '', ['toan'])
  expect(rows.map(({ topicId, levels }) => [topicId, ...levels])).toEqual([
    ['12-1-1', 'V'],
    ['12-1-1', 'B'],
    ['12-1-1', 'H'],
  ])
})
