import { expect, test } from 'vitest'
import { markAttendance } from './attendance'
import { feeMonths, setMonthFee } from './fees'
import { newClass, newPupil } from './pupils'
import type { ClassBook } from './types'
import { backFrom, putBack } from './undo'

const start: ClassBook = {
  v: 1,
  lessons: [],
  tests: [],
  settings: { school: '', teacher: '', phone: '' },
  links: {},
  classes: [newClass('10A1', 'a')],
  students: ['an', 'be'].map((id, order) => newPupil('a', order, { id, name: id })),
}

/** As it comes back from the store, when another window has changed it. */
const readAgain = (book: ClassBook): ClassBook => structuredClone(book)

test('what the phone or the bank did after a step outlives it', () => {
  const marked = markAttendance(start, 'a', '2026-10-02', 'an', 'P', 1)
  const byPhone = markAttendance(readAgain(marked), 'a', '2026-10-02', 'be', 'K', 2)
  expect(backFrom(byPhone, { before: start, after: marked }).lessons).toMatchObject([{ marks: { be: 'K' } }])
  expect(backFrom(readAgain(marked), { before: start, after: marked })).toEqual(start)

  const unpaid = setMonthFee(start, 'an', 9, 'X')
  const step = { before: start, after: unpaid }
  for (const id of ['an', 'be']) {
    const paid = backFrom(setMonthFee(readAgain(unpaid), id, 9, 'R'), step)
    expect(paid.students.map((pupil) => feeMonths(paid, pupil))).toEqual(
      paid.students.map((pupil) => (pupil.id === id ? { 9: 'R' } : {})),
    )
  }
  expect(backFrom(readAgain(unpaid), step)).toEqual(start)
})

test('a step that comes back joins what the phone or the bank made meanwhile', () => {
  const marked = markAttendance(setMonthFee(start, 'an', 9, 'R', 1), 'a', '2026-10-02', 'an', 'P', 1)
  const others = markAttendance(setMonthFee(start, 'be', 9, 'R', 2), 'a', '2026-10-02', 'be', 'K', 2)
  const both = putBack(readAgain(others), marked, start)
  expect(both.classes[0].cols).toHaveLength(1)
  expect(both.students.map((pupil) => feeMonths(both, pupil))).toEqual([{ 9: 'R' }, { 9: 'R' }])
  expect(both.lessons).toMatchObject([{ marks: { an: 'P', be: 'K' } }])
  expect(backFrom(readAgain(both), { before: start, after: marked })).toEqual(others)
})
