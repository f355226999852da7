import { formatDateVn } from '../../common/dates'
import { compareNames } from '../../common/vietnamese'
import { buildXlsx, type Cell, type Sheet } from '../../common/workbook/buildXlsx'
import { distinctClassNames, pupilsOf } from '../book/pupils'
import { attendanceStats, classTests, weightedAverage } from '../book/scores'
import type { BookClass, BookStudent, ClassBook } from '../book/types'

/** A column's title, and what it says of the pupil in a row. */
type Column = readonly [title: string, cell: (pupil: BookStudent, row: number) => Cell | undefined]

const PUPIL: readonly Column[] = [
  ['STT', (_, row) => row + 1],
  ['Mã HS', ({ code }) => code],
  ['Họ và tên', ({ name }) => name],
]

const PERSON: readonly Column[] = [
  ['Ngày sinh', ({ dob }) => formatDateVn(dob)],
  ['Giới tính', ({ gender }) => gender],
  ['Phụ huynh', ({ parent }) => parent],
  ['SĐT phụ huynh', ({ phone }) => phone],
  ['Địa chỉ', ({ address }) => address],
]

const NOTE: Column = ['Ghi chú', ({ note }) => note]

const titlesOf = (columns: readonly Column[]): string[] => columns.map(([title]) => title)

const rowsOf = (pupils: readonly BookStudent[], columns: readonly Column[]) => [
  titlesOf(columns),
  ...pupils.map((pupil, row) => columns.map(([, cell]) => cell(pupil, row))),
]

/** The number and the name have a width of their own, the others that of their title. */
const widthsOf = (columns: readonly Column[], least: number, most: number): number[] =>
  titlesOf(columns).map((title, i) => [5, 0, 26][i] || Math.min(most, Math.max(least, title.length + 2)))

/** The list of a class with its marks, under a title. */
export function classSheet(book: ClassBook, cls: BookClass): Sheet {
  const tests = classTests(book, cls.id)
  const columns: Column[] = [
    ...PUPIL,
    ...PERSON,
    ...cls.cols.map(({ id, name }): Column => [name, ({ extra }) => extra[id]]),
    ['Vắng có phép', (pupil) => attendanceStats(book, pupil).P || null],
    ['Vắng không phép', (pupil) => attendanceStats(book, pupil).K || null],
    ...tests.map(
      ({ title, date, weight, scores }): Column => [
        `${title} (${formatDateVn(date)}) x${weight || 1}`,
        ({ id }) => scores[id],
      ],
    ),
    ['Điểm TB', ({ id }) => weightedAverage(tests, id)],
    NOTE,
  ]
  const title = `DANH SÁCH LỚP ${cls.name}${cls.year && ` – NĂM HỌC ${cls.year}`}`
  return {
    name: cls.name,
    rows: [[title], [], ...rowsOf(pupilsOf(book, cls.id), columns)],
    head: 3,
    widths: widthsOf(columns, 10, 28),
  }
}

/** All pupils in one sheet that can be read in again, then a sheet for each class. */
export function centreSheets(book: ClassBook): Sheet[] {
  const classes = book.classes.toSorted((a, b) => compareNames(a.name, b.name))
  const names = distinctClassNames(book)
  const own = new Map(classes.map(({ id, cols }) => [id, cols]))
  const ownTitles = new Set(classes.flatMap(({ cols }) => cols.map(({ name }) => name)))
  const columns: Column[] = [
    ...PUPIL,
    ['Lớp', ({ classId }) => names.get(classId)],
    ...PERSON,
    ...[...ownTitles].map(
      (title): Column => [
        title,
        ({ classId, extra }) => extra[own.get(classId)?.find(({ name }) => name === title)?.id ?? ''],
      ],
    ),
    NOTE,
  ]
  const pupils = classes.flatMap(({ id }) => pupilsOf(book, id))
  return [
    {
      name: 'Tat ca hoc sinh',
      rows: rowsOf(pupils, columns),
      widths: widthsOf(columns, 9, 26),
      hasFilter: true,
    },
    ...classes.map((cls) => classSheet(book, cls)),
  ]
}

const TEMPLATE: Sheet = {
  name: 'Danh sach',
  widths: [5, 26, 8, 12, 10, 22, 14, 24, 20],
  rows: [
    ['STT', 'Họ và tên', 'Lớp', ...titlesOf(PERSON), 'Ghi chú'],
    [1, 'Nguyễn Minh An', '10A1', '15/03/2011', 'Nam', 'Nguyễn Văn Bình', '0900000001', 'Phường 1', ''],
    [2, 'Trần Thị Hà', '10A1', '02/09/2011', 'Nữ', 'Trần Văn Dũng', '0900000002', 'Phường 2', ''],
    [3, 'Lê Hoàng Khoa', '10A2', '20/11/2011', 'Nam', 'Phạm Thị Lan', '0900000003', 'Phường 3', 'Lớp trưởng'],
  ],
}

/** A list to fill in. */
export const templateWorkbook = () => buildXlsx([TEMPLATE])
