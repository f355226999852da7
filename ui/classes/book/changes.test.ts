import { expect, test } from 'vitest'
import { markAttendance } from './attendance'
import { emptyClassBook } from './classBook'
import { feeMonths } from './fees'
import { beginYear, classLike, movePupils } from './movePupils'
import { insertPupil, newPupil, removePupils, withoutBlankPupils } from './pupils'
import { type Replacement, replaceInBook } from './replace'
import { attendanceStats, classTests, ownTests } from './scores'
import { thisYear } from './thisYear'
import type { BookTest, ClassBook } from './types'

const cls = (name: string, ...cols: string[]) => ({
  id: name,
  name,
  year: '',
  subject: '',
  created: 0,
  cols: cols.map((title) => ({ id: `${name} ${title}`, name: title })),
})
const pupil = (classId: string, id: string, extra = {}) => newPupil(classId, 0, { id, name: id, extra })
const scored = (classId: string, scores: BookTest['scores'], more: Partial<BookTest> = {}): BookTest => ({
  id: `${classId} ${more.title}`,
  classId,
  title: 'KT',
  date: '2026-10-01',
  weight: 1,
  kind: 'tay',
  scores,
  ...more,
})

const start: ClassBook = {
  ...emptyClassBook(),
  classes: [cls('10A1', 'Tháng 9', 'Ghi chú'), cls('10A2', 'tháng 9')],
  students: [
    pupil('10A1', 'An', { '10A1 Tháng 9': 'R', '10A1 Tháng 9@t': '5', '10A1 Ghi chú': 'x' }),
    pupil('10A1', 'Bé'),
    { ...pupil('10A2', 'Cam'), order: 4 },
  ],
  lessons: [{ id: 'l', classId: '10A1', date: '2026-10-01', marks: { An: 'P', Bé: 'K' }, times: { An: 1 } }],
  tests: [
    scored('10A1', { An: 9, Bé: 8 }),
    scored(
      '10A1',
      { An: 7 },
      {
        title: 'Thi',
        kind: 'online',
        examCode: 'E',
        unmatched: [],
        meta: { An: { sec: 1, lv: 0 } },
        essays: { An: [3, 7], Bé: [2, 7] },
      },
    ),
    scored('10A2', { Cam: 5 }, { title: 'Thi lại', examCode: 'E', meta: {} }),
  ],
}

test('pupils move with their fees and marks; online tests know each other by the exam', () => {
  const moved = movePupils(start, { ids: ['An'], from: '10A1', to: '10A2', withMarks: true })
  const { cols } = moved.classes[1]
  expect(cols.map(({ name }) => name)).toEqual(['tháng 9', 'Ghi chú'])
  expect(moved.students[0]).toMatchObject({ classId: '10A2', order: 5 })
  expect(moved.students[0].extra).toEqual({ '10A2 tháng 9': 'R', '10A2 tháng 9@t': '5', [cols[1].id]: 'x' })
  expect(moved.tests.map(({ classId, title, scores }) => ({ classId, title, scores }))).toEqual([
    { classId: '10A1', title: 'KT', scores: { Bé: 8 } },
    { classId: '10A1', title: 'Thi', scores: {} },
    { classId: '10A2', title: 'Thi lại', scores: { Cam: 5, An: 7 } },
    { classId: '10A2', title: 'KT', scores: { An: 9 } },
  ])
  expect(moved.tests.map(({ essays }) => essays)).toEqual([
    undefined,
    { Bé: [2, 7] },
    { An: [3, 7] },
    undefined,
  ])
  expect(moved.lessons).toBe(start.lessons)

  const made = classLike(start.classes[0], '10A3')
  const inNew = movePupils(
    { ...start, classes: [...start.classes, made] },
    {
      ids: ['Bé', 'An'],
      from: '10A1',
      to: made.id,
      withMarks: false,
    },
  )
  expect(inNew.students.slice(0, 2).map(({ order }) => order)).toEqual([1, 0])
  expect(inNew.students[0].extra).toEqual(start.students[0].extra)
  expect(inNew.tests).toBe(start.tests)
})

test('who comes into a class that has begun has missed none of its days and tests, and takes none to it', () => {
  const moved = movePupils(start, { ids: ['An'], from: '10A1', to: '10A2', withMarks: true })
  const joined = insertPupil(moved, pupil('10A1', 'Em'))
  const own = (book: ClassBook, id: string) => {
    const one = book.students.find((pupil) => pupil.id === id)!
    const tests = classTests(book, one.classId).filter((test) => ownTests(book)(test, one))
    return [attendanceStats(book, one).total, tests.map(({ title }) => title)]
  }
  expect(own(joined, 'Em')).toEqual([0, []])
  expect(own(joined, 'Bé')).toEqual([1, ['KT', 'Thi']])
  expect(own(joined, 'An')).toEqual([0, ['Thi lại', 'KT']])
  expect(own(joined, 'Cam')).toEqual([0, ['Thi lại']])
  // The teacher says that somebody was there before.
  expect(own(markAttendance(joined, '10A1', '2026-10-01', 'Em'), 'Em')).toEqual([1, []])

  const back = movePupils(moved, { ids: ['An'], from: '10A2', to: '10A1', withMarks: true })
  expect(classTests(back, '10A2').map(({ title }) => title)).toEqual(['Thi lại'])
})

test('what stands twice in the old class, in columns or tests of one name, stands twice in the new one', () => {
  const [first, second] = start.classes
  const twice = (classId: string, names: string[]) => names.map((name, i) => ({ id: `${classId}${i}`, name }))
  const book = {
    ...start,
    classes: [
      { ...first, cols: twice('a', ['Tháng 9', 'Tháng 09']) },
      { ...second, cols: twice('b', ['tháng 9']) },
    ],
    students: [pupil('10A1', 'An', { a0: 'R', a1: 'X' })],
    tests: [scored('10A1', { An: 9 }), { ...scored('10A1', { An: 4 }), id: 'again' }],
  }
  const { classes, students, tests } = movePupils(book, {
    ids: ['An'],
    from: '10A1',
    to: '10A2',
    withMarks: true,
  })
  expect(classes[1].cols.map(({ id }) => students[0].extra[id])).toEqual(['R', 'X'])
  expect(tests.filter(({ classId }) => classId === '10A2').map(({ scores }) => scores.An)).toEqual([9, 4])
})

test('in the next school year the fees begin anew', () => {
  const [first, second] = start.classes
  const paid = (day: string) => ({ '10A1 Tháng 9': 'R', '10A1 Tháng 9@t': `${new Date(day).getTime()}` })
  const book = {
    ...start,
    classes: [
      { ...first, year: '2026-2027' },
      { ...second, year: '2027-2028' },
    ],
    students: [pupil('10A1', 'An', paid('2026-09-05')), pupil('10A1', 'Bé', paid('2027-09-05'))],
  }
  const move = { ids: ['An', 'Bé'], from: '10A1', to: '10A2', withMarks: false }
  const { classes, students } = movePupils(book, move, new Date('2027-09-06'))
  const past = classes[1].cols.at(-1)!
  expect(past.name).toBe('Học phí 2026-2027')
  expect(students.map(({ extra }) => extra)).toEqual([
    { [past.id]: 'T9 R' },
    { '10A2 tháng 9': 'R', '10A2 tháng 9@t': expect.any(String) },
  ])
})

test('a class that goes on in the next school year begins its fees anew', () => {
  const last = { ...start.classes[0], year: '2026-2027' }
  const paid = { '10A1 Tháng 9': 'R', '10A1 Tháng 9@t': `${new Date('2026-09-05').getTime()}` }
  const goOn = (year: string) => {
    const book = { ...start, classes: [{ ...last, year }], students: [pupil('10A1', 'An', paid)] }
    return Object.values(beginYear(book, '10A1', last, new Date('2027-09-06')).students[0].extra)
  }
  expect(goOn('2027-2028')).toEqual(['T9 R'])
  for (const year of ['2026 - 2027', '2025-2026', '']) expect(goOn(year)).toEqual(Object.values(paid))
  // Who hasn't paid a month of the new year still hasn't.
  const now = { '10A1 Tháng 9': 'R', '10A1 Tháng 9@t': `${new Date('2027-09-05').getTime()}` }
  const students = [pupil('10A1', 'An', now), pupil('10A1', 'Bé', { '10A1 Tháng 9': 'X' })]
  const book = { ...start, classes: [{ ...last, year: '2027-2028' }], students }
  expect(beginYear(book, '10A1', last, new Date('2027-09-06')).students).toEqual(students)
})

test('a class that goes on in the next school year is averaged anew, and shows the last one again when put back', () => {
  const [last] = start.classes.map((cls) => ({ ...cls, year: '2026-2027' }))
  const inYear = (book: ClassBook, year: string) => ({ ...book, classes: [{ ...book.classes[0], year }] })
  const now = new Date('2027-09-06')
  const next = beginYear(inYear(start, '2027-2028'), '10A1', last, now)
  const seen = (book: ClassBook) => {
    const { lessons, tests } = thisYear(book)
    return [lessons.length, classTests({ tests }, '10A1').length]
  }
  expect([seen(start), seen(next)]).toEqual([
    [1, 2],
    [0, 0],
  ])
  const back = beginYear(inYear(next, '2026-2027'), '10A1', next.classes[0], now)
  expect(seen(back)).toEqual([1, 2])
  const feesIn = (book: ClassBook) => feeMonths(book, book.students[0])
  expect([start, next, back].map(feesIn)).toEqual([{ 9: 'R' }, {}, { 9: 'R' }])
})

test('who goes up a grade in summer is in the next school year', () => {
  const [first] = start.classes
  const old = { ...first, year: '2026-2027' }
  const paid = { '10A1 Tháng 9': 'R', '10A1 Tháng 9@t': `${new Date('2026-09-05').getTime()}` }
  const summer = new Date('2027-06-20')
  expect(classLike(old, '11A1', summer).year).toBe('2027-2028')
  const made = { ...classLike(old, '11A1'), id: 'up', year: old.year }
  const { students } = movePupils(
    { ...start, classes: [old, made], students: [pupil('10A1', 'An', paid)] },
    { ids: ['An'], from: '10A1', to: 'up', withMarks: false },
    summer,
  )
  expect(Object.values(students[0].extra)).toEqual(['T9 R'])
})

test('who is deleted leaves no marks behind', () => {
  const left = removePupils(start, ['An'])
  expect(JSON.stringify(left)).not.toContain('An')
})

test('a row that was never filled in goes, one without a name that has a mark or an absence stays', () => {
  const students = ['An', 'Bé', 'Dư'].map((id) => newPupil('10A1', 0, { id }))
  const tests = [scored('10A1', { An: 9 })]
  const left = withoutBlankPupils({ ...start, students, tests }, '10A1')
  expect(left.students.map(({ id }) => id)).toEqual(['An', 'Bé'])
  expect(left.tests).toEqual(tests)
})

test('a text is replaced as it is written, in the cells that were meant', () => {
  const replace = (what: Partial<Replacement>) =>
    replaceInBook(start, { find: '', by: '', column: 'all', classId: '', isWhole: false, ...what })
  const renamed = replace({ find: '10a1', by: '$& 12', column: 'class' })
  expect(renamed).toMatchObject({
    names: 1,
    cells: 0,
    book: { classes: [{ name: '$& 12' }, { name: '10A2' }] },
  })
  expect(replace({ find: 'a', by: 'o', isWhole: true })).toMatchObject({ cells: 0 })
  expect(replace({ find: 'AN', by: 'Ân', classId: '10A2' })).toMatchObject({ cells: 0 })
  const unpaid = replace({ find: 'r', by: 'X', column: 'own:Tháng 9' })
  expect(unpaid.cells).toBe(1)
  expect(unpaid.book.students[0].extra).toEqual({ '10A1 Tháng 9': 'X', '10A1 Ghi chú': 'x' })
})
