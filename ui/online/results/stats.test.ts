import { expect, test } from 'vitest'
import type { ExamSubmission } from '../../service/actions'
import { satScore } from './sat'
import {
  classesOf,
  distinctPupils,
  inOrder,
  ofClass,
  questionLabels,
  questionStats,
  summarize,
  toCorrect,
} from './stats'

const sub = (id: string, more: Partial<ExamSubmission>): ExamSubmission => ({
  id,
  name: id,
  cls: '',
  scode: '',
  started: 0,
  submitted: 9,
  score: 0,
  max: 10,
  answers: {},
  detail: {},
  ...more,
})

test('a part of the points isn’t right, and who is still writing doesn’t count', () => {
  const questions = [
    { id: 'a', type: 'ds' as const, answer: 'DS', html: '' },
    { id: 'b', type: 'tln' as const, answer: '2|3', html: '' },
    { id: 'c', type: 'tn' as const, answer: '', html: '' },
    { id: 'd', type: 'tl' as const, answer: {}, html: '' },
  ]
  const stats = questionStats(
    questions,
    [
      sub('1', { answers: { a: 'DD', b: '3' }, detail: { a: [0.5, 1], b: [1, 1] } }),
      sub('2', { answers: { a: 'DS', b: '5' }, detail: { a: [1, 1], b: [0, 1] } }),
      sub('3', { submitted: 0, answers: { b: '7' } }),
    ],
    questionLabels(questions, false),
  )
  expect(stats).toEqual([
    { id: 'a', type: 'ds', label: 'ĐS 1', key: 'ĐS', right: 1, part: 1, blank: 0, of: 2, picks: [] },
    {
      id: 'b',
      type: 'tln',
      label: 'TLN 1',
      key: '2|3',
      right: 1,
      part: 0,
      blank: 0,
      of: 2,
      picks: [{ answer: '5', count: 1 }],
    },
    { id: 'c', type: 'tn', label: 'Câu 1', key: '', right: 0, part: 0, blank: 2, of: 2, picks: [] },
  ])
  expect(toCorrect(stats, 50).map(({ id }) => id)).toEqual(['a', 'b'])
  expect(toCorrect(stats, 51)).toEqual([])
})

test('scores at the edges fall into the higher group, and the last has 10', () => {
  const scores = [10, 9, 5, 4.99, 0].map((score) => sub(String(score), { score }))
  expect(summarize([...scores, sub('writing', { submitted: 0 })])).toMatchObject({
    entered: 6,
    writing: 1,
    spread: [1, 0, 0, 0, 1, 1, 0, 0, 0, 2],
    scores: { best: 10, worst: 0, passed: 60 },
  })
  expect(summarize([sub('essay', { score: 7, max: 7, waits: true })])).toMatchObject({
    handedIn: 1,
    writing: 0,
  })
  expect(summarize([]).scores).toBeUndefined()
})

test('a class is one however its pupils have typed it', () => {
  const subs = ['12A2', '12a1', '12 A1', ''].map((cls, i) => sub(String(i), { cls }))
  expect(classesOf(subs)).toEqual(['12a1', '12A2'])
  expect(ofClass(subs, '12a1').map(({ id }) => id)).toEqual(['1', '2'])
  expect(ofClass(subs, '')).toHaveLength(4)
})

test('namesakes are told apart by their codes', () => {
  const named = [
    sub('1', { name: 'Lê An', scode: 'an1' }),
    sub('2', { name: 'lê an ' }),
    sub('3', { name: 'Lê Ân', scode: 'an3' }),
  ]
  expect(distinctPupils(named).map(({ name }) => name)).toEqual(['Lê An (an1)', 'lê an ', 'Lê Ân'])
})

test('who is writing comes last by scores and first by time', () => {
  const subs = [
    sub('a', { submitted: 0 }),
    sub('b', { score: 1, submitted: 5 }),
    sub('c', { score: 2, submitted: 3 }),
  ]
  const order = (by: 'score' | 'time') => inOrder(subs, by).map(({ id }) => id)
  expect([order('score'), order('time')]).toEqual([
    ['c', 'b', 'a'],
    ['a', 'b', 'c'],
  ])
})

test.each([
  [0, 54, 200],
  [7, 54, 210],
  [16, 54, 350],
  [27, 54, 450],
  [53, 54, 790],
  [54, 54, 800],
  [5, 0, 200],
])('%d of %d points are %d on the scale of the SAT', (score, max, sat) => {
  expect(satScore({ score, max })).toBe(sat)
})
