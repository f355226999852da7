import { expect, test } from 'vitest'
import { codeGiver, newStudentCode, normalizeStudentCode } from './codes'
import { feeMonths, isRecentPayment, monthOfColumn, setFeeMark, setMonthFee } from './fees'
import { newPupil, pupilSearch } from './pupils'
import { attendanceStats, formatMark, gradeWord, parseMark, studentRank, weightedAverage } from './scores'
import { compareByGivenName, gradeOfClassName } from './texts'
import type { BookTest, ClassBook } from './types'

const pupil = (id: string, name = id, extra = {}) => newPupil('c', 0, { id, name, extra })
const scored = (weight: number, scores: Record<string, number>): BookTest => ({
  id: '',
  classId: 'c',
  title: '',
  date: '2026-10-01',
  weight,
  kind: 'tay',
  scores,
})
const book = (patch: Partial<ClassBook>): ClassBook => ({
  v: 1,
  classes: [],
  students: [],
  lessons: [],
  tests: [],
  links: {},
  settings: { school: '', teacher: '', phone: '' },
  ...patch,
})

test('averages are rounded as on paper, and equal ones share a rank', () => {
  expect(weightedAverage([scored(1, { a: 8 }), scored(2, { a: 5 })], 'a')).toBe(6)
  // 8.025 and 1.005 are a little less than that in binary.
  expect(weightedAverage([scored(1, { a: 8.05 }), scored(1, { a: 8 })], 'a')).toBe(8.03)
  expect(weightedAverage([scored(0, { a: 1.01 }), scored(1, { a: 1 })], 'a')).toBe(1.01)
  expect(weightedAverage([scored(1, { b: 1 })], 'a')).toBeNull()
  const whole = book({
    students: ['a', 'b', 'c', 'd'].map((id) => pupil(id)),
    tests: [scored(1, { a: 9, b: 9, c: 8 })],
  })
  expect(whole.students.map((each) => studentRank(whole, each))).toEqual([
    { rank: 1, of: 3 },
    { rank: 1, of: 3 },
    { rank: 3, of: 3 },
    null,
  ])
})

test('marks as they are typed and shown', () => {
  const typed = ['8,5', '8.25đ', ' 85', '725', '05', '12', '10', '100', '8/10', '0', ''].map(parseMark)
  expect(typed).toEqual([8.5, 8.25, 8.5, 7.25, 0.5, 1.2, 10, 10, 8, 0, null])
  expect(['12,5', '-1', 'abc', '20/12/2010', '2010', '6A'].map(parseMark)).toEqual(Array(6).fill(null))
  expect([7.5, 8, 7.255, 1.005, 0, null, Number.NaN].map((mark) => formatMark(mark))).toEqual(
    ['7,5', '8', '7,26', '1,01', '0', '', ''], // biome-ignore format: beside what they come from
  )
  expect([8, 6.5, 4.99, null].map(gradeWord)).toEqual(['Tốt', 'Khá', 'Chưa đạt', ''])
})

test('attendance counts what is no absence as present', () => {
  const lesson = (date: string, marks: ClassBook['lessons'][number]['marks']) => ({
    id: date,
    classId: 'c',
    date,
    marks,
  })
  const lessons = [
    lesson('2026-09-09', { a: 'K' }),
    lesson('2026-09-08', { a: 'P' }),
    lesson('2026-09-10', { a: 'M' }),
  ]
  expect(attendanceStats(book({ lessons }), pupil('a'))).toMatchObject({
    total: 3,
    P: 1,
    K: 1,
    present: 1,
    dates: [{ date: '2026-09-08' }, { date: '2026-09-09' }],
  })
  expect(attendanceStats(book({ lessons }), pupil('a'), { to: '2026-09-01' }).rate).toBe(1)
})

test('codes are made of the given name and never given twice', () => {
  expect(normalizeStudentCode('Ngọc 4821')).toBe('ngoc4821')
  expect(newStudentCode(book({}), 'Lương Văn Tú-Anh')).toMatch(/^tuanh\d{4}$/)
  const give = codeGiver([pupil('a', 'An')])
  const codes = Array.from({ length: 9500 }, () => give(''))
  expect(new Set(codes).size).toBe(9500)
  expect(codes[0]).toMatch(/^hs\d{4}$/)
})

test('names of classes and pupils', () => {
  expect(['10A1', 'Lớp 6B', '12', 'Toán 13', 'A5', '10/1'].map(gradeOfClassName)).toEqual([
    10, 6, 12, 0, 0, 10,
  ])
  const names = ['Lý Bảo', 'Trần Đạt', 'Lê Dũng', 'Đoàn Văn Anh', 'Cao Văn Anh', 'Hà Ánh (Lớp phó)']
  expect(names.map((name) => ({ name })).sort(compareByGivenName)).toEqual(
    ['Cao Văn Anh', 'Đoàn Văn Anh', 'Hà Ánh (Lớp phó)', 'Lý Bảo', 'Lê Dũng', 'Trần Đạt'].map((name) => ({
      name,
    })),
  )
})

test('pupils are found by the beginning of a word, with or without its marks', () => {
  const texts = ['Lê Hà', 'Lê Hạ', 'Phạm Châu', 'Lê An ha1000 0912345678']
  const find = (search: string) => texts.filter((text) => pupilSearch(search)(text))
  expect(find('ha')).toEqual(['Lê Hà', 'Lê Hạ', 'Lê An ha1000 0912345678'])
  expect(find('hạ')).toEqual(['Lê Hạ'])
  expect(find('5678')).toEqual(['Lê An ha1000 0912345678'])
  expect(find(' ')).toHaveLength(4)
})

test('fee marks lie in columns of months, which keep the order of the school year', () => {
  expect(['Tháng 9', 'thang10', 'Tháng 13', 'Tháng 9 (HP)'].map(monthOfColumn)).toEqual([9, 10, 0, 0])
  const column = (name: string) => ({ id: name, name })
  const cls = { id: 'c', name: '10A1', year: '', subject: '', created: 0 }
  const start = book({
    classes: [{ ...cls, cols: [column('Ghi chú'), column('Tháng 8'), column('Tháng 10')] }],
    students: [pupil('a', 'An', { 'Tháng 10': 'nợ 200k' })],
  })
  const paid = setMonthFee(setMonthFee(start, 'a', 9, 'R', 1000), 'a', 2, 'X')
  expect(paid.classes[0].cols.map(({ name }) => name)).toEqual([
    ...['Ghi chú', 'Tháng 8', 'Tháng 9', 'Tháng 10', 'Tháng 2'],
  ])
  expect(feeMonths(paid, paid.students[0])).toEqual({ 2: 'X', 9: 'R', 10: 'NỢ200K' })

  const said = ['Đã đóng', 'chưa nộp', 'nợ 50k', '600.000', 'nợ 1500k', '1200000'].map((text) =>
    setMonthFee(start, 'a', 3, text),
  )
  expect(said.map((one) => feeMonths(one, one.students[0])[3])).toEqual([
    'R',
    'X',
    'NỢ 50K',
    '600000',
    'NỢ',
    '…',
  ])

  const twice = book({
    classes: [{ ...cls, cols: [column('Tháng 9'), column('tháng 9')] }],
    students: [pupil('a', 'An', { 'tháng 9': 'R' })],
  })
  const unpaid = setMonthFee(twice, 'a', 9, 'X')
  expect([twice, unpaid].map((one) => feeMonths(one, one.students[0]))).toEqual([{ 9: 'R' }, { 9: 'X' }])

  const week = 7 * 24 * 3600 * 1000
  const again = setFeeMark(setFeeMark({}, 'm', 'r', 1000), 'm', 'R', 5000)
  expect(again).toEqual({ m: 'R', 'm@t': '1000' })
  expect([week + 999, week + 1000].map((now) => isRecentPayment(again, 'm', now))).toEqual([true, false])
  expect(setFeeMark(again, 'm', ' ')).toEqual({})
})
