import { expect, test } from 'vitest'
import { emptyClassBook } from '../../classes/book/classBook'
import type { BookStudent } from '../../classes/book/types'
import { poolOf, pupilsOf } from './draw'

const bookOf = (...names: string[]) => ({
  ...emptyClassBook(),
  students: names.map((name, i) => ({ id: `s${i}`, classId: 'a', name, order: -i }) as BookStudent),
})

test('each of two namesakes is called once before anybody is called again', () => {
  const pupils = pupilsOf(bookOf('An', ' ', 'Bình', 'An'), 'a', 40)
  expect(pupils.map(({ name }) => name)).toEqual(['An', 'Bình', 'An'])
  expect(poolOf(pupils, new Set(['s0'])).map(({ id }) => id)).toEqual(['s3', 's2'])
  expect(poolOf(pupils, new Set(['s0', 's2', 's3']))).toBe(pupils)
})

test('a class without a list of names is called by numbers', () => {
  for (const book of [null, bookOf('An')])
    expect(pupilsOf(book, 'a', 30).map(({ name }) => name)).toEqual(
      Array.from({ length: 30 }, (_, i) => `Số ${i + 1}`),
    )
})
