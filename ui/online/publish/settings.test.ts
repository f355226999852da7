import { expect, test } from 'vitest'
import { defaultExamSettings } from '../../service/onlineExams'
import { closesTooEarly, firstSettings } from './settings'

test.each([
  ['never', 0, 0, false],
  ['later', 0, 200, false],
  ['in the past', 0, 50, true],
  ['before it opens', 300, 200, true],
])('an exam that closes %s', (_, openAt, closeAt, isTooEarly) => {
  expect(closesTooEarly({ ...defaultExamSettings(), openAt, closeAt }, 100_000)).toBe(isTooEarly)
})

test('a true/false question is worth what the exam says, and so is each of its shares', () => {
  expect(firstSettings(false).points.ds).toEqual([0.1, 0.25, 0.5, 1])
  expect(firstSettings(false, { ds: 0.5 }).points.ds).toEqual([0.05, 0.125, 0.25, 0.5])
})
