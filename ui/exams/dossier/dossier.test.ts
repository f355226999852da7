import { expect, test } from 'vitest'
import type { QuestionType } from '../../editor/questions/questionType'
import { fillTen, isTen, roundTogether, sumPoints, USUAL_POINTS } from './dossier'
import { termOf } from './header'

test.each<[string, Partial<Record<QuestionType, number>>, Partial<Record<QuestionType, number>>]>([
  ['the last type takes what the others leave', { tn: 12, tl: 2 }, { tn: 0.25, tl: 3.5 }],
  ['one type takes all', { tn: 50 }, { tn: 0.2 }],
  ['all give way when nothing is left', { tn: 60, ds: 5 }, { tn: 0.125, ds: 0.5 }],
])('an exam is made worth 10 points: %s', (_, counts, expected) => {
  const questions = Object.entries(counts).flatMap(([type, count]) =>
    Array.from({ length: count }, () => ({ type: type as QuestionType, levels: ['B' as const] })),
  )
  const points = fillTen(questions, USUAL_POINTS)
  expect(points).toMatchObject(expected)
  expect(isTen(sumPoints(questions, points))).toBe(true)
})

test('rounded shares still make a whole', () => {
  expect(roundTogether([100 / 3, 100 / 3, 100 / 3], 1)).toEqual([34, 33, 33])
  expect(roundTogether([12.5, 0, 87.5], 1)).toEqual([13, 0, 87])
})

test.each([
  ['2025-10-05', 'Giữa học kì I'],
  ['2026-01-05', 'Cuối học kì I'],
  ['2026-03-05', 'Giữa học kì II'],
  ['2026-05-05', 'Cuối học kì II'],
])('on %s the next test is %s', (day, term) => {
  expect(termOf(new Date(day))).toBe(term)
})
