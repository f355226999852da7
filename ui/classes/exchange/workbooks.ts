import { formatDateVn } from '../../common/dates'
import { compareNames } from '../../common/vietnamese'
import { buildXlsx, type Cell, type Sheet } from '../../common/workbook/buildXlsx'
import { FIELD_NAMES, fieldText, PUPIL_FIELDS, type PupilField } from '../book/pupilFields'
import { distinctClassNames, pupilsOf } from '../book/pupils'
import { classTests } from '../book/scores'
import type { BookClass, BookStudent, ClassBook } from '../book/types'
import { ABSENCES, SUMMARY } from './reckoned'

/** A column's title, and what it says of the pupil in a row. */
type Column = readonly [title: string, cell: (pupil: BookStudent, row: number) => Cell | undefined]

const column = (field: PupilField): Column => [PUPIL_FIELDS[field].title, (pupil) => fieldText(pupil, field)]

const PUPIL: readonly Column[] = [['STT', (_, row) => row + 1], column('code'), column('name')]
const NOTE = column('note')

/** All that stands between them. */
const PERSON = FIELD_NAMES.filter((field) => !['code', 'name', 'note'].includes(field)).map(column)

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
  const reckoned = (list: typeof ABSENCES) =>
    list.map(({ title, cell }): Column => [title, (pupil) => cell(book, pupil, tests)])
  const columns: Column[] = [
    ...PUPIL,
    ...PERSON,
    ...cls.cols.map(({ id, name }): Column => [name, ({ extra }) => extra[id]]),
    ...reckoned(ABSENCES),
    ...tests.map(
      ({ title, date, weight, scores }): Column => [
        `${title} (${formatDateVn(date)}) x${weight || 1}`,
        ({ id }) => scores[id],
      ],
    ),
    ...reckoned(SUMMARY),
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

/** The list to fill in: how wide each column is, and what three pupils have there. */
const SAMPLES: Record<Exclude<PupilField, 'code'> | 'cls', [width: number, ...string[]]> = {
  name: [26, 'Nguyễn Minh An', 'Trần Thị Hà', 'Lê Hoàng Khoa'],
  cls: [8, '10A1', '10A1', '10A2'],
  dob: [12, '15/03/2011', '02/09/2011', '20/11/2011'],
  gender: [10, 'Nam', 'Nữ', 'Nam'],
  parent: [22, 'Nguyễn Văn Bình', 'Trần Văn Dũng', 'Phạm Thị Lan'],
  phone: [14, '0900000001', '0900000002', '0900000003'],
  address: [24, 'Phường 1', 'Phường 2', 'Phường 3'],
  note: [20, '', '', 'Lớp trưởng'],
}

function templateSheet(): Sheet {
  const columns = Object.entries(SAMPLES)
  const titles = { cls: { title: 'Lớp' }, ...PUPIL_FIELDS }
  return {
    name: 'Danh sach',
    widths: [5, ...columns.map(([, [width]]) => width)],
    rows: [
      ['STT', ...columns.map(([field]) => titles[field as keyof typeof SAMPLES].title)],
      ...[1, 2, 3].map((number) => [number, ...columns.map(([, column]) => column[number])]),
    ],
  }
}

/** A list to fill in. */
export const templateWorkbook = () => buildXlsx([templateSheet()])
