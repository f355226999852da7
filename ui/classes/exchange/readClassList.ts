import { dayOfSerial, isDay, readDay } from '../../common/dates'
import { compareNames, foldText } from '../../common/vietnamese'
import { type ReadCell, type ReadSheet, readWorkbook } from '../../common/workbook/readWorkbook'
import { normalizeStudentCode } from '../book/codes'
import { foldClassName, readPhone } from '../book/texts'
import type { BookStudent } from '../book/types'
import { withRealLetters } from './oldLetters'
import { classInTitle, IS_CLASS, isFilled, readClass, sectionsOf } from './sections'
import {
  type Columns,
  findTitles,
  hasMeaning,
  type ListTitles,
  type Meaning,
  type Row,
  textOf,
  titleWords,
} from './titles'

/** A class list as a file has it. */
export interface ClassList {
  rows: ListedPupil[]
  /** The titles of columns that are none of ours. */
  extraCols: string[]
  /** Of the rows, when the file tells them. */
  classes: string[]
  /** The class that the title above the list names. */
  title: string
  warn: string[]
}

export interface ListedPupil
  extends Pick<BookStudent, 'name' | 'code' | 'dob' | 'gender' | 'parent' | 'phone' | 'address' | 'note'> {
  /** By the column's title. */
  extra: Record<string, string>
  /** Empty when the file doesn't tell it. */
  cls: string
}

/** Whether copied cells begin with the titles of a list. */
export const hasTitles = ([first]: readonly string[][]): boolean =>
  Object.keys(findTitles([first.map((text) => ({ text, value: text }))])?.columns ?? {}).length > 1

/** A phone number that is a number may be shown as an amount. */
const phoneOf = (cell: ReadCell | undefined): string =>
  readPhone(typeof cell?.value === 'number' ? String(cell.value) : textOf(cell))

function readDate(cell: ReadCell | undefined): string {
  if (cell?.isDate) return String(cell.value)
  const text = textOf(cell)
  const isSerial = /^\d{5}(\.\d+)?$/.test(text) && Number(text) > 20_000 && Number(text) < 60_000
  return (isSerial && dayOfSerial(Number(text))) || readDay(text)
}

function readGender(text: string, title: string): BookStudent['gender'] {
  const folded = foldText(text)
  if (title === 'nu') return folded && folded !== 'nam' ? 'Nữ' : 'Nam'
  if (folded.startsWith('nu') || folded === 'f') return 'Nữ'
  return folded.startsWith('nam') || folded === 'm' ? 'Nam' : ''
}

/** Families are called Tống, Cống and Công too. */
const TOTAL =
  /^(tổng|cộng|s[ĩỉ] số)($|\s*[:\d]|\s+(cộng|số|kết)(\s|:|$))|^(tong( cong| so)?|cong|si so)\s*[:\d]/i

/** What our own files tell beside the list; it is reckoned, not read. */
function reckonedColumns(titles: readonly string[]): ReadonlySet<string> {
  const ours = ['Vắng có phép', 'Vắng không phép', 'Điểm TB']
  if (!ours.every((title) => titles.includes(title))) return new Set()
  return new Set([...ours, ...titles.filter((title) => / \(\d\d\/\d\d\/\d{4}\) x\d+$/.test(title))])
}

function readSheet({ rows, merges }: ReadSheet): ClassList {
  const found = findTitles(rows, merges)
  const { at, end, titles } = found ?? { at: -1, end: 0, titles: [] }
  const texts = titles.map(({ text }) => text)
  const below = classesInEveryRow(rows, merges, found?.columns.cls).slice(end)
  const columns = found ? withPhones(found, below) : columnsByContent(below)
  const name = columns.full ?? columns.family ?? columns.given ?? 0
  const merged = merges.find(({ top, bottom, left }) => top < end && at <= bottom && left === name)
  const parts = [columns.family, columns.middle, columns.given].filter((column) => column !== undefined)
  /** "Họ và tên" often stands over two columns, merged or with an empty title beside it. */
  const nameColumns =
    columns.full === undefined && parts.length > 1
      ? parts.sort((a, b) => a - b)
      : [
          name,
          ...(merged && merged.right > name
            ? range(name + 1, merged.right)
            : givenBeside(below, texts, name)),
        ]

  const birthday = splitBirthday(texts)
  const meant = new Set([...Object.values(columns), ...nameColumns])
  if (birthday >= 0) for (const column of range(birthday, birthday + 2)) meant.add(column)
  const reckoned = reckonedColumns(texts)
  const extras = titles.flatMap(({ text, group }, column) => {
    if (!text || meant.has(column) || reckoned.has(text)) return []
    const isTwice = texts.indexOf(text) !== texts.lastIndexOf(text)
    return { title: isTwice && group ? `${group} – ${text}` : text, column }
  })
  const genderTitle = titleWords(texts[columns.gender ?? -1] ?? '')
  const isMeant = (column: number, meaning: Meaning) => hasMeaning(titles[column], meaning)
  /** Schools have a column for each parent, and often only one of them is filled. */
  const others = (meaning: Meaning) =>
    extras.flatMap(({ column }) => (isMeant(column, meaning) ? column : []))
  const parents = { parent: others('parent'), parentPhone: others('parentPhone') }
  const phones = new Set([...parents.parentPhone, ...others('phone')])

  const title = classInTitle(rows.slice(0, Math.max(at, 0)))
  const sections = sectionsOf(below, columns.number ?? -1, title)
  /** Each under the class above it. */
  const list = new Map<ListedPupil, string>()
  for (const { row, cls } of sections.flatMap(({ cls, rows }) => rows.map((row) => ({ row, cls })))) {
    const read = (meaning: Meaning) => textOf(row[columns[meaning] ?? -1])
    const parentCell = (meaning: keyof typeof parents) =>
      [columns[meaning] ?? -1, ...parents[meaning]].map((column) => row[column]).find(isFilled)
    const full = nameColumns
      .map((column) => textOf(row[column]))
      .join(' ')
      .replace(/\s+/g, ' ')
      .trim()
    // Printed lists repeat their titles, and number their columns.
    if (full.length < 2 || !/\p{L}/u.test(full) || TOTAL.test(full) || full === texts[name]) continue
    if (/^ho.*(dem|lot)$/.test(titleWords(textOf(row[name])))) continue
    const extraText = (column: number) => (phones.has(column) ? phoneOf(row[column]) : textOf(row[column]))
    const pupil: ListedPupil = {
      name: full,
      code: normalizeStudentCode(read('code')),
      dob:
        birthday < 0
          ? readDate(row[columns.dob ?? -1])
          : readDay([0, 1, 2].map((part) => textOf(row[birthday + part])).join('/')),
      gender: columns.gender === undefined ? '' : readGender(read('gender'), genderTitle),
      parent: textOf(parentCell('parent')),
      phone: phoneOf(parentCell('parentPhone') ?? row[columns.phone ?? -1]),
      address: read('address'),
      note: read('note'),
      extra: Object.fromEntries(
        extras.flatMap(({ title, column }) => (isFilled(row[column]) ? [[title, extraText(column)]] : [])),
      ),
      cls: readClass(read('cls')),
    }
    list.set(pupil, cls)
  }
  const isSeveral = new Set([...list.values()].map(foldClassName)).size > 1
  return {
    rows: [...list].map(([pupil, cls]) => (isSeveral && !pupil.cls ? { ...pupil, cls } : pupil)),
    extraCols: [...new Set(extras.map(({ title }) => title))],
    classes: [],
    title: isSeveral ? '' : [...list.values()][0] || title,
    warn: found ? [] : ['Không thấy dòng tiêu đề – coi cột đầu tiên có chữ là họ tên.'],
  }
}

const isMostly = (
  rows: readonly Row[],
  column: number,
  isSo: (text: string, cell: ReadCell) => boolean,
): boolean => {
  const cells = rows.flatMap((row) => (isFilled(row[column]) ? row[column]! : []))
  return cells.filter((cell) => isSo(textOf(cell), cell)).length * 2 > cells.length
}

const isPhone = (text: string) => text.replace(/\D/g, '').length >= 8
const isGender = (text: string) => /^(nam|nữ|nu)$/i.test(text)

/** "DT" may be the telephone or the people that a pupil belongs to: the cells tell. */
function withPhones({ columns, titles }: ListTitles, rows: readonly Row[]): Columns {
  const { phone, ...others } = columns
  if (phone === undefined || !rows.some((row) => isFilled(row[phone]))) return columns
  const taken = Object.values(others)
  const found = titles.findIndex(
    (title, i) =>
      !taken.includes(i) &&
      hasMeaning(title, 'phone') &&
      isMostly(rows, i, (_, cell) => isPhone(phoneOf(cell))),
  )
  return found < 0 ? others : { ...others, phone: found }
}

/** Without titles the names are the first that are several words in most rows, and others tell by themselves. */
function columnsByContent(rows: readonly Row[]): Columns {
  const all = range(0, Math.max(0, ...rows.map((row) => row.length)) - 1)
  const find = (isSo: (text: string, cell: ReadCell) => boolean) => {
    const column = all.find(
      (column) => rows.some((row) => isFilled(row[column])) && isMostly(rows, column, isSo),
    )
    return column
  }
  const columns: Columns = {
    full: find((text) => /\p{L} +\p{L}/u.test(text)) ?? 0,
    dob: find((_, cell) => isDay(readDate(cell))),
    gender: find(isGender),
    phone: find((text, cell) => isPhone(phoneOf(cell)) && !/\p{L}/u.test(text) && !isDay(readDate(cell))),
  }
  return Object.fromEntries(Object.entries(columns).filter(([, column]) => column !== undefined))
}

/** The column of given names beside the others, under no title of its own. */
function givenBeside(rows: readonly Row[], titles: readonly string[], name: number): number[] {
  if (titles[name + 1] && titleWords(titles[name + 1]) !== 'ten') return []
  const named = rows.filter((row) => isFilled(row[name]))
  const both = named.filter((row) => {
    const given = textOf(row[name + 1])
    return /^\p{L}+$/u.test(given) && !textOf(row[name]).endsWith(` ${given}`)
  })
  const isOther = isMostly(rows, name + 1, isGender)
  return both.length * 2 > named.length && !isOther ? [name + 1] : []
}

/** The first of three columns for day, month and year; -1 without them. */
const splitBirthday = (titles: readonly string[]): number =>
  titles.findIndex((_, i) =>
    ['ngay', 'thang', 'nam'].every((part, j) =>
      [part, `${part} sinh`].includes(titleWords(titles[i + j] ?? '')),
    ),
  )

/** A class may be one cell beside all its pupils. */
function classesInEveryRow(rows: readonly Row[], merges: ReadSheet['merges'], column = -1): readonly Row[] {
  const own = merges.filter(({ left, top, bottom }) => left === column && top < bottom)
  return rows.map((row, i) => {
    const merge = own.find(({ top, bottom }) => top < i && i <= bottom)
    return merge && row.length ? Object.assign([...row], { [column]: rows[merge.top][column] }) : row
  })
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

/** What Excel makes of Vietnamese in its plain CSV. */
const LOST_LETTERS =
  'File CSV này đã mất dấu tiếng Việt khi lưu (chữ thành dấu “?”). Thầy/cô mở file gốc trong Excel, lưu thành .xlsx hoặc “CSV UTF-8” rồi nhập lại.'

/** Reads a class list from an Excel or CSV file. What is no workbook throws a Vietnamese text. */
export async function readClassList(file: Uint8Array<ArrayBuffer>): Promise<ClassList> {
  const sheets = withRealLetters(await readWorkbook(file))
  const lists = sheets.map((sheet) => ({ sheet, list: readSheet(sheet) }))
  const first =
    lists.find(({ list }) => list.rows.length && !list.warn.length) ??
    lists.find(({ list }) => list.rows.length) ??
    lists[0]
  const list = first?.list ?? { rows: [], extraCols: [], classes: [], title: '', warn: [] }

  // A school's file often has a sheet for each class.
  const perClass = lists.filter(
    ({ sheet, list }) => list.rows.length && !list.warn.length && IS_CLASS.test(sheet.name.trim()),
  )
  // Before them may stand a list of all.
  const isAll = list.rows.some(({ cls }) => cls) && !perClass.some((one) => one.list === list)
  const whole =
    perClass.length > 1 && !isAll
      ? {
          ...list,
          rows: perClass.flatMap(({ sheet, list }) =>
            list.rows.map((row) => ({
              ...row,
              cls: row.cls || readClass(sheet.name.trim().replace(/^l[ớo]p /i, '')),
            })),
          ),
          extraCols: [...new Set(perClass.flatMap(({ list }) => list.extraCols))],
        }
      : list

  if (whole.rows.filter(({ name }) => /\p{L}\?|\?\p{L}/u.test(name)).length * 3 > whole.rows.length)
    throw new Error(LOST_LETTERS)
  const classes = new Map(whole.rows.flatMap(({ cls }) => (cls ? [[foldClassName(cls), cls]] : [])))
  return {
    ...whole,
    classes: [...classes.values()].sort(compareNames),
    warn: whole.rows.length ? whole.warn : [...whole.warn, 'Không đọc được học sinh nào.'],
  }
}
