import { expect, test } from 'vitest'
import type { PhoneOperation } from '../../service/classActions'
import { emptyClassBook } from '../book/classBook'
import { feeMonths } from '../book/fees'
import { newClass, newPupil } from '../book/pupils'
import type { ClassBook } from '../book/types'
import { classPage, pageInWords } from './classPage'
import { takeOperations } from './operations'

const DAY = '2026-10-05'

const start = (): ClassBook => ({
  ...emptyClassBook(),
  classes: [
    { ...newClass('10A1', 'a'), cols: [{ id: 'a10', name: 'Tháng 10' }] },
    { ...newClass('10A2', 'b'), cols: [{ id: 'b10', name: 'tháng 10' }] },
  ],
  students: [
    newPupil('a', 0, {
      id: 'an',
      name: 'Lê An',
      code: 'an1234',
      phone: '0901',
      extra: { a10: 'R', 'a10@t': '500' },
    }),
    newPupil('a', 1, { id: 'be', name: 'Lê Bé' }),
  ],
  lessons: [{ id: 'l', classId: 'a', date: DAY, marks: { an: 'P' }, times: { an: 500 } }],
})

const take = (book: ClassBook, ...operations: unknown[]) =>
  takeOperations(
    book,
    operations.map((one, i) =>
      one && typeof one === 'object' ? { id: i + 1, ...one } : one,
    ) as PhoneOperation[],
    'phone',
  )

test('what makes no sense costs only itself, and what comes again changes nothing', () => {
  const operations = [
    null,
    { type: 'student' },
    { type: 'notice', n: null },
    { type: 'mark', classId: 'a', date: DAY, sid: 'be', m: 'K', at: 900 },
    { type: 'unknown' },
    { type: 'fee', sid: 'be', mon: 9, v: 'R' },
    { type: 'fee', sid: 'gone', mon: 9, v: 'R', at: 7 },
  ]
  const { book, taken } = take(start(), ...operations)
  expect(taken).toEqual({ count: 6, paid: 1, stray: 1 })
  expect(book.lessons[0].marks).toEqual({ an: 'P', be: 'K' })
  expect(feeMonths(book, book.students[1])).toEqual({ 9: 'R' })
  expect(book.classes[0].cols.map(({ name }) => name)).toEqual(['Tháng 9', 'Tháng 10'])
  expect(book.strayFees).toEqual([{ month: 9, at: 7 }])
  expect(take(book, ...operations).book).toBe(book)
})

test('what the teacher has marked later stays; what the phone did later counts', () => {
  const late = (at: number) =>
    take(
      start(),
      { type: 'mark', classId: 'a', date: DAY, sid: 'an', m: '', at },
      { type: 'fee', sid: 'an', mon: 10, v: 'X', at },
    ).book
  expect([late(400).lessons[0].marks, feeMonths(late(400), late(400).students[0])]).toEqual([
    { an: 'P' },
    { 10: 'R' },
  ])
  expect([late(600).lessons[0].marks, feeMonths(late(600), late(600).students[0])]).toEqual([{}, { 10: 'X' }])
})

test('a pupil moved on the phone keeps code and paid months; a new one gets a code', () => {
  const { book } = take(
    start(),
    { type: 'student', st: { id: 'an', name: 'Lê An', classId: 'b' } },
    { type: 'student', st: { id: 'new', name: 'Đỗ Chi', classId: 'b' } },
    { type: 'student', st: { id: 'be', name: 'Lê Bé', classId: 'gone' } },
  )
  expect(book.students[0]).toMatchObject({
    classId: 'b',
    code: 'an1234',
    extra: { b10: 'R', 'b10@t': '500' },
  })
  expect(book.students[1].classId).toBe('a')
  expect(book.students[2]).toMatchObject({ order: 1, code: expect.stringMatching(/^chi\d{4}$/) })
  // What was done in class may come days later.
  const at = new Date(2026, 9, 7).getTime()
  const late = take(start(), { type: 'student', at, st: { id: 'new', name: 'Đỗ Chi', classId: 'a' } })
  expect(late.book.students[2].since).toBe('2026-10-07')
})

test('a notice to classes that are gone reaches nobody', () => {
  const notice = (id: string, cls: string[]) => ({ type: 'notice', n: { id, title: id, cls } })
  const { book } = take(start(), notice('all', []), notice('one', ['a', 'gone']), notice('none', ['gone']))
  expect(classPage(book).notices.map(({ id, cls }) => [id, cls])).toEqual([
    ['one', ['10A1']],
    ['all', []],
  ])
})

const TUITION = { on: true, bin: '970416', acc: '1', holder: 'HA', bonus: false, key: 'k' }

test('parents of this year’s 10A1 pay its own fee, not last year’s', () => {
  const book = start()
  const [now, past] = book.classes
  book.classes = [now, { ...past, name: now.name, year: '2020-2021' }]
  const hp = { ...TUITION, fees: { a: 400, b: 300 } }
  const page = classPage({ ...book, settings: { ...book.settings, hp } })
  expect(page.hp?.fees).toEqual({ '10A1': 400, '10A1 (2020-2021)': 300 })
  expect(page.students[0].k).toBe('10A1')
})

test('only what is ticked leaves for the page, and the words say so', () => {
  const book = start()
  book.tests = [
    { id: 't', classId: 'a', title: 'KT', date: DAY, weight: 1, kind: 'tay', scores: { an: 8, be: 6 } },
  ]
  const usual = classPage(book)
  expect(usual.students[0]).toEqual({
    id: 'an',
    n: 'Lê An',
    k: '10A1',
    code: '',
    info: [],
    att: { total: 1, present: 0, P: 1, K: 0, rate: 0, abs: [{ d: DAY, m: 'P' }] },
    tests: [{ t: 'KT', d: DAY, v: 8, w: 1 }],
    avg: 8,
    rank: [1, 2],
    grade: 'Tốt',
  })
  expect(pageInWords(book).kept).toEqual(expect.arrayContaining(['Mã HS', 'SĐT phụ huynh', 'Địa chỉ']))

  book.settings.tcShow = ['phone', 'x:Tháng 10']
  expect(classPage(book).students[0]).toEqual({
    id: 'an',
    n: 'Lê An',
    k: '10A1',
    code: '',
    info: [
      ['SĐT phụ huynh', '0901'],
      ['Tháng 10', 'R'],
    ],
    att: { total: null, present: null, P: null, K: null, rate: null, abs: [] },
    tests: [],
    avg: null,
    rank: null,
    grade: '',
  })
  expect(pageInWords(book).sent).toEqual(['Họ tên', 'Lớp', 'SĐT phụ huynh', 'Tháng 10'])

  // Transfers are known by the pupil's code.
  book.settings.hp = { ...TUITION, fees: { a: 400_000, b: 0 } }
  expect(classPage(book)).toMatchObject({
    hp: { fees: { '10A1': 400_000 } },
    students: [{ code: 'an1234', fee: { 10: 'R' } }, {}],
  })
  book.settings.tcShow = []
  expect(pageInWords(book).sent).toEqual(['Họ tên', 'Lớp', 'Mã HS', 'Học phí từng tháng'])
  expect(pageInWords(book).kept).not.toContain('Tháng 10')
})
