import { expect, test } from 'vitest'
import type { ExamSubmission } from '../../service/actions'
import { type MarkedQuestion, marksSheet } from './grades'

test('on the sheet of marks, what nobody has marked yet is no 0', () => {
  const parts = [{ k: '', stem: '', sol: '', steps: [{ t: 'x = 1', p: 1, keys: [] }] }]
  const questions = ['c1', 'c2'].map((id) => ({ id, parts }) as unknown as MarkedQuestion)
  const paper = { name: 'An', cls: '9A', scode: '', started: 0, submitted: 60, score: 1, max: 2 }
  const marked = { parts: { '': { p: [1], c: '', src: 'gv' } } }
  const papers = [
    { ...paper, essay: { c1: marked }, waits: true },
    { ...paper, essay: { c1: marked, _: { bot: 'auto' } } },
  ] as unknown as ExamSubmission[]
  expect(
    marksSheet(questions, papers)
      .rows.slice(1)
      .map((row) => row.slice(4, 8)),
  ).toEqual([
    [1, null, null, null],
    [1, 0, 1, 5],
  ])
})
