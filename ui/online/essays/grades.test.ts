import { expect, test } from 'vitest'
import type { ExamSubmission } from '../../service/actions'
import { type MarkedQuestion, marksSheet, workOn } from './grades'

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

test('whatever a pupil has handed in is seen beside some part', () => {
  const work = (labels: string[], answer: unknown, photos: Record<string, string[]>) => {
    const paper = { answers: { c1: answer }, imgs: { c1: photos } } as unknown as ExamSubmission
    const question = { id: 'c1', parts: labels.map((k) => ({ k })) } as unknown as MarkedQuestion
    return labels.map((label) => {
      const { text, pictures } = workOn(paper, question, label)
      return [text, ...pictures].join()
    })
  }
  expect(work(['a', 'b'], { a: 'x = 1', b: 'y = 2' }, { b: ['photo'] })).toEqual(['x = 1', 'y = 2,photo'])
  expect(work(['a', 'b'], 'x = 1', { '': ['whole page'] })).toEqual(['x = 1,whole page', 'x = 1,whole page'])
  expect(work([''], { a: 'x = 1', b: 'y = 2' }, { a: ['1', '2'] })).toEqual(['x = 1\ny = 2,1,2'])
})
