import { formatDateVn } from '../../common/dates'
import { compareNames } from '../../common/vietnamese'
import { buildXlsx, type Cell, type Sheet } from '../../common/workbook/buildXlsx'
import { distinctClassNames, pupilsOf } from '../book/pupils'
import { attendanceStats, classTests, weightedAverage } from '../book/scores'
import type { BookClass, BookStudent, ClassBook } from '../book/types'

const PERSON = ['Ngày sinh', 'Giới tính', 'Phụ huynh', 'SĐT phụ huynh', 'Địa chỉ']

const personCells = ({ dob, gender, parent, phone, address }: BookStudent): Cell[] => [
  formatDateVn(dob),
  gender,
  parent,
  phone,
  address,
]

/** The number and the name have a width of their own, the others that of their title. */
const widthsOf = (titles: readonly string[], least: number, most: number): number[] =>
  titles.map((title, i) => [5, 0, 26][i] || Math.min(most, Math.max(least, title.length + 2)))

/** The list of a class with its marks, under a title. */
export function classSheet(book: ClassBook, cls: BookClass): Sheet {
  const tests = classTests(book, cls.id)
  const titles = [
    ...['STT', 'Mã HS', 'Họ và tên', ...PERSON],
    ...cls.cols.map(({ name }) => name),
    ...['Vắng có phép', 'Vắng không phép'],
    ...tests.map(({ title, date, weight }) => `${title} (${formatDateVn(date)}) x${weight || 1}`),
    ...['Điểm TB', 'Ghi chú'],
  ]
  const rows = pupilsOf(book, cls.id).map((pupil, i) => {
    const { P, K } = attendanceStats(book, pupil)
    return [
      ...[i + 1, pupil.code, pupil.name, ...personCells(pupil)],
      ...cls.cols.map(({ id }) => pupil.extra[id]),
      ...[P || null, K || null],
      ...tests.map(({ scores }) => scores[pupil.id]),
      ...[weightedAverage(tests, pupil.id), pupil.note],
    ]
  })
  const title = `DANH SÁCH LỚP ${cls.name}${cls.year && ` – NĂM HỌC ${cls.year}`}`
  return {
    name: cls.name,
    rows: [[title], [], titles, ...rows],
    head: 3,
    widths: widthsOf(titles, 10, 28),
  }
}

/** All pupils in one sheet that can be read in again, then a sheet for each class. */
export function centreSheets(book: ClassBook): Sheet[] {
  const classes = book.classes.toSorted((a, b) => compareNames(a.name, b.name))
  const names = distinctClassNames(book)
  const columns = [...new Set(classes.flatMap(({ cols }) => cols.map(({ name }) => name)))]
  const titles = ['STT', 'Mã HS', 'Họ và tên', 'Lớp', ...PERSON, ...columns, 'Ghi chú']
  const rows = classes
    .flatMap((cls) => pupilsOf(book, cls.id).map((pupil) => ({ cls, pupil })))
    .map(({ cls, pupil }, i) => [
      ...[i + 1, pupil.code, pupil.name, names.get(cls.id), ...personCells(pupil)],
      ...columns.map((title) => pupil.extra[cls.cols.find(({ name }) => name === title)?.id ?? '']),
      pupil.note,
    ])
  return [
    { name: 'Tat ca hoc sinh', rows: [titles, ...rows], widths: widthsOf(titles, 9, 26), hasFilter: true },
    ...classes.map((cls) => classSheet(book, cls)),
  ]
}

const TEMPLATE: Sheet = {
  name: 'Danh sach',
  widths: [5, 26, 8, 12, 10, 22, 14, 24, 20],
  rows: [
    ['STT', 'Họ và tên', 'Lớp', ...PERSON, 'Ghi chú'],
    [1, 'Nguyễn Minh An', '10A1', '15/03/2011', 'Nam', 'Nguyễn Văn Bình', '0900000001', 'Phường 1', ''],
    [2, 'Trần Thị Hà', '10A1', '02/09/2011', 'Nữ', 'Trần Văn Dũng', '0900000002', 'Phường 2', ''],
    [3, 'Lê Hoàng Khoa', '10A2', '20/11/2011', 'Nam', 'Phạm Thị Lan', '0900000003', 'Phường 3', 'Lớp trưởng'],
  ],
}

/** A list to fill in. */
export const templateWorkbook = () => buildXlsx([TEMPLATE])
