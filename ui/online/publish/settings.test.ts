import { expect, test } from 'vitest'
import { defaultExamSettings } from '../../service/onlineExams'
import { closesTooEarly } from './settings'

test.each([
  ['never', 0, 0, false],
  ['later', 0, 200, false],
  ['in the past', 0, 50, true],
  ['before it opens', 300, 200, true],
])('an exam that closes %s', (_, openAt, closeAt, isTooEarly) => {
  expect(closesTooEarly({ ...defaultExamSettings(), openAt, closeAt }, 100_000)).toBe(isTooEarly)
})
