import { expect, test } from 'vitest'
import { emptyClassBook } from './classBook'
import { newClass, newPupil } from './pupils'
import { enterSheetScores } from './sheetScores'

test('marks of sheets go to the test of each class, and again there when they are graded anew', () => {
  const pupil = (id: string, classId: string, name: string) => ({
    ...newPupil(classId, 0, { name, code: `${id}1` }),
    id,
  })
  const book = {
    ...emptyClassBook(),
    classes: [newClass('12A1', 'a'), newClass('12A2', 'b')],
    students: [pupil('x', 'a', 'Lê Hà'), pupil('y', 'b', 'Lê Hà'), pupil('z', 'b', 'Đỗ An')],
  }
  const exam = { id: 'k1', title: 'Giữa kì' }
  const first = enterSheetScores(book, exam, [
    { name: 'Lê Hà', code: 'x1', score: 8 },
    { name: 'lê hà', cls: '12a2', score: 5 },
    // Two pupils are called so.
    { name: 'Lê Hà', score: 1 },
  ])
  expect(first.unknown).toEqual([{ name: 'Lê Hà', score: 1 }])
  const renamed = first.book.tests.map((one) => ({ ...one, title: 'GK1', weight: 2 }))
  const again = enterSheetScores({ ...first.book, tests: renamed }, exam, [
    { name: 'Lê Hà', code: 'x1', score: 9 },
    { name: 'Đỗ An', score: 7 },
  ])
  expect(again.book.tests).toMatchObject([
    { classId: 'a', title: 'GK1', weight: 2, scores: { x: 9 } },
    { classId: 'b', title: 'GK1', weight: 2, scores: { y: 5, z: 7 } },
  ])
  // The teacher has changed one of them meanwhile.
  const old = [
    { name: 'Lê Hà', code: 'x1', score: 8, isOld: true },
    { name: 'Đỗ An', score: 7, isOld: true },
  ]
  expect(enterSheetScores(again.book, exam, old).book.tests).toEqual(again.book.tests)
  expect(enterSheetScores(book, exam, old).book.tests).toMatchObject([
    { scores: { x: 8 } },
    { scores: { z: 7 } },
  ])
  // Who has changed the class keeps the one mark.
  const students = book.students.map((one) => (one.id === 'x' ? { ...one, classId: 'b' } : one))
  expect(enterSheetScores({ ...again.book, students }, exam, old).book.tests).toEqual(again.book.tests)
  const mistaken = [
    { name: 'Đỗ An', score: 7 },
    { name: 'Lê Hà', code: 'x1', score: 8 },
  ]
  const { tests } = enterSheetScores(again.book, exam, [], mistaken).book
  expect(tests.map(({ scores }) => scores)).toEqual([{ x: 9 }, { y: 5 }])

  const [, hers] = mistaken
  const alone = enterSheetScores(book, exam, [hers]).book
  expect(enterSheetScores(alone, exam, [], [hers]).book.tests).toEqual([])
})
