import { dayOfSerial, readDay } from '../../common/dates'
import { compareNames, foldText } from '../../common/vietnamese'
import { type ReadCell, type ReadSheet, readWorkbook } from '../../common/workbook/readWorkbook'
import { legacyDecoder } from '../../word/read/legacyFonts'
import { normalizeStudentCode } from '../book/codes'
import { foldClassName, readPhone } from '../book/texts'
import type { BookStudent } from '../book/types'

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

/** Titles without accents, with a single blank in place of signs. The first column that fits has the meaning. */
const COLUMNS = {
  code: /^ma( so)?( hoc sinh| hs)?$|ma dinh danh|^ma so|^mshs$|^id$/,
  parentPhone:
    /(sdt|dien thoai|so dt|\bdt\b).*\b(ph|phu huynh|cha|me|bo|gia dinh)\b|\b(ph|phu huynh|cha|me|bo)\b.*(sdt|dien thoai|so dt|\bdt\b)/,
  phone: /sdt|dien thoai|so dt|^dt$/,
  parent: /phu huynh|^(ho va ten|ho ten|ten) (cha|me|bo|ph)\b|cha me|^ph$|giam ho/,
  family: /^ho( va)?( ten)?( chu)? (dem|lot)$|^ho( va)?$/,
  full: /^ho (va )?ten(?!.*\b(cha|me|bo|ph|phu huynh|giam ho|gvcn|giao vien)\b)|^ten (hoc sinh|hs|hoc vien|hv)$|^(hs|hoc sinh|hoc vien)$/,
  given: /^ten$/,
  dob: /ngay (thang nam )?sinh|sinh ngay|^ns$|nam sinh/,
  gender: /gioi tinh|^gt$|^(nam )?nu$|^phai$/,
  address: /dia chi|cho o|thuong tru|noi o/,
  note: /^ghi chu/,
  number: /^stt$|^tt$|^so (tt|thu tu)$/,
  cls: /^(ten )?lop( hoc| dang hoc)?$/,
} satisfies Record<string, RegExp>

type Meaning = keyof typeof COLUMNS
type Columns = Partial<Record<Meaning, number>>
type Row = (ReadCell | undefined)[]

const titleWords = (text: string) =>
  foldText(text)
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()

function findColumns(titles: readonly string[]): Columns {
  const columns: Columns = {}
  const taken = new Set<number>()
  for (const [meaning, pattern] of Object.entries(COLUMNS) as [Meaning, RegExp][]) {
    if (meaning === 'phone' && columns.parentPhone !== undefined) continue
    const fits = (title: string, i: number) => !taken.has(i) && title.length < 60 && pattern.test(title)
    // A class may have a column "Ghi chú" of its own; ours is the last one.
    const column = meaning === 'note' ? titles.findLastIndex(fits) : titles.findIndex(fits)
    if (column < 0) continue
    columns[meaning] = column
    taken.add(column)
  }
  if (columns.full === undefined && columns.family === undefined && columns.given === undefined) {
    const other = titles.findIndex((title, i) => !taken.has(i) && title.length < 30 && /\bten\b/.test(title))
    if (other >= 0) columns.full = other
  }
  return columns
}

const TITLES_WITHIN = 40

/** The row that knows most of our columns, the pupils' names among them. */
function findTitles(rows: readonly Row[]): { at: number; columns: Columns } | null {
  let best = { at: -1, columns: {} as Columns }
  rows.slice(0, TITLES_WITHIN).forEach((row, at) => {
    const columns = findColumns(Array.from(row, (cell) => titleWords(cell?.text ?? '')))
    const hasNames = columns.full !== undefined || columns.given !== undefined
    if (hasNames && Object.keys(columns).length > Object.keys(best.columns).length) best = { at, columns }
  })
  return best.at < 0 ? null : best
}

/** Whether copied cells begin with the titles of a list. */
export const hasTitles = ([first]: readonly string[][]): boolean =>
  Object.keys(findTitles([first.map((text) => ({ text, value: text }))])?.columns ?? {}).length > 1

/** A phone number that is a number may be shown as an amount. */
const phoneOf = (cell: ReadCell | undefined): string =>
  readPhone(typeof cell?.value === 'number' ? String(cell.value) : textOf(cell))

const textOf = (cell: ReadCell | undefined): string => {
  if (!cell) return ''
  // A long number in a narrow cell is shown shortened.
  const isShort = typeof cell.value === 'number' && /E\+|^#+$/.test(cell.text)
  return (isShort ? String(cell.value) : cell.text).normalize()
}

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

const readClass = (text: string): string => {
  const name = text.replace(/\s+/g, ' ')
  return /^\d+ ?[a-z]\w*$/i.test(name) ? name.toUpperCase() : name
}

/** Families are called Tống, Cống and Công too. */
const TOTAL =
  /^(tổng|cộng|s[ĩỉ] số)($|\s*[:\d]|\s+(cộng|số|kết)(\s|:|$))|^(tong( cong| so)?|cong|si so)\s*[:\d]/i

const END = /ngày.{0,20}tháng.{0,20}năm|hiệu trưởng|chủ nhiệm|người lập|giáo viên|danh sách (này )?(có|gồm)/i

const isFilled = (cell: ReadCell | undefined) => !!cell?.text

/** Below the pupils there are often a date, an office and the name of who signed. */
function withoutFoot(rows: readonly Row[], number: number | undefined): readonly Row[] {
  const isNumbered = (row: Row) => number !== undefined && /^\d+$/.test(textOf(row[number]))
  const numbered = rows.filter(isNumbered).length
  if (numbered > 0 && numbered * 2 >= rows.filter((row) => row.some(isFilled)).length)
    return rows.slice(0, rows.findLastIndex(isNumbered) + 1)
  const foot = rows.findIndex(
    (row) => row.filter(isFilled).length <= 2 && row.some((cell) => END.test(cell?.text ?? '')),
  )
  return foot < 0 ? rows : rows.slice(0, foot)
}

/** What our own files tell beside the list; it is reckoned, not read. */
function reckonedColumns(titles: readonly string[]): ReadonlySet<string> {
  const ours = ['Vắng có phép', 'Vắng không phép', 'Điểm TB']
  if (!ours.every((title) => titles.includes(title))) return new Set()
  return new Set([...ours, ...titles.filter((title) => / \(\d\d\/\d\d\/\d{4}\) x\d+$/.test(title))])
}

const classInTitle = (rows: readonly Row[]): string => {
  for (const row of rows)
    for (const cell of row) {
      const [, name] = /(?:^|\s)lớp(?:\s*:)?\s+(\S.*)$/i.exec(cell?.text ?? '') ?? []
      const short = name?.split(/\s+[-–(]|\s*[,;]|\s+(?:năm học|học kỳ|gvcn)/i)[0].trim()
      if (short && short.length <= 20) return readClass(short)
    }
  return ''
}

function readSheet({ rows, merges }: ReadSheet): ClassList {
  const found = findTitles(rows)
  const { at, columns } = found ?? { at: -1, columns: {} as Columns }
  const titles = titlesOf(rows, at, columns)
  const name = columns.full ?? columns.family ?? columns.given ?? columnOfNames(rows)
  const merged = merges.find(({ top, bottom, left }) => top <= at && at <= bottom && left === name)
  const hasGiven = columns.full === undefined && columns.family !== undefined && columns.given !== undefined
  /** "Họ và tên" often stands over two columns, merged or with an empty title beside it. */
  const nameColumns = hasGiven
    ? [name, columns.given!]
    : [name, ...(merged ? range(name + 1, merged.right) : emptyBeside(rows, at, name))]

  const birthday = splitBirthday(titles)
  const meant = new Set([...Object.values(columns), ...nameColumns])
  if (birthday >= 0) for (const column of range(birthday, birthday + 2)) meant.add(column)
  const reckoned = reckonedColumns(titles)
  const extras = titles.flatMap((title, column) =>
    title && !meant.has(column) && !reckoned.has(title) ? [{ title, column }] : [],
  )
  const genderTitle = titleWords(titles[columns.gender ?? -1] ?? '')
  /** Schools have a column for each parent, and often only one of them is filled. */
  const others = (meaning: Meaning) =>
    extras.flatMap(({ title, column }) => (COLUMNS[meaning].test(titleWords(title)) ? [column] : []))
  const parents = { parent: others('parent'), parentPhone: others('parentPhone') }

  const list: ListedPupil[] = []
  for (const row of withoutFoot(classesInEveryRow(rows, merges, columns.cls).slice(at + 1), columns.number)) {
    const read = (meaning: Meaning) => textOf(row[columns[meaning] ?? -1])
    const parentCell = (meaning: keyof typeof parents) =>
      [columns[meaning] ?? -1, ...parents[meaning]].map((column) => row[column]).find(isFilled)
    const full = nameColumns
      .map((column) => textOf(row[column]))
      .join(' ')
      .replace(/\s+/g, ' ')
      .trim()
    // Printed lists repeat their titles, and number their columns.
    if (full.length < 2 || !/\p{L}/u.test(full) || TOTAL.test(full) || full === titles[name]) continue
    if (/^ho.*(dem|lot)$/.test(titleWords(textOf(row[name])))) continue
    list.push({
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
        extras.flatMap(({ title, column }) => (isFilled(row[column]) ? [[title, textOf(row[column])]] : [])),
      ),
      cls: readClass(read('cls')),
    })
  }
  return {
    rows: list,
    extraCols: [...new Set(extras.map(({ title }) => title))],
    classes: [],
    title: classInTitle(rows.slice(0, Math.max(at, 0))),
    warn: found ? [] : ['Không thấy dòng tiêu đề – coi cột đầu tiên có chữ là họ tên.'],
  }
}

/** A title over several columns often has one of their own below each, or a number. */
function titlesOf(rows: readonly Row[], at: number, { full, family, number = -1 }: Columns): string[] {
  const top = Array.from(rows[at] ?? [], textOf)
  const below = at < 0 ? [] : Array.from(rows[at + 1] ?? [], textOf)
  const isTitle = (text: string, i: number) => /\p{L}/u.test(text) || (text !== '' && !top[i])
  if (below[full ?? family ?? -1] || below[number] || !below.some(isTitle)) return top
  let above = ''
  return Array.from({ length: Math.max(top.length, below.length) }, (_, i) => {
    above = top[i] || above
    return /^\d+$/.test(below[i]) ? `${above} ${below[i]}` : below[i] || top[i] || ''
  })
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

/** Without titles it is the first one that holds several words in most rows. */
function columnOfNames(rows: readonly Row[]): number {
  const widest = Math.max(0, ...rows.map((row) => row.length))
  const isNames = (column: number) =>
    rows.filter((row) => /\p{L} +\p{L}/u.test(textOf(row[column]))).length * 2 > rows.length
  return Math.max(0, range(0, widest - 1).findIndex(isNames))
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

function emptyBeside(rows: readonly Row[], at: number, name: number): number[] {
  if (isFilled(rows[at]?.[name + 1])) return []
  const below = rows.slice(at + 1).filter((row) => isFilled(row[name]))
  const both = below.filter((row) => /^\p{L}+$/u.test(textOf(row[name + 1])))
  return both.length * 2 > below.length ? [name + 1] : []
}

/** Lists older than Unicode show their letters only in a font of that time. */
function withRealLetters(sheets: ReadSheet[]): ReadSheet[] {
  const texts = sheets.flatMap(({ rows }) => rows.flatMap((row) => row.map((cell) => cell?.text ?? '')))
  const isModern = texts.some((text) => /[\u1ea0-\u1ef9ăđơư]/i.test(text))
  const isOld = texts.filter((text) => /\p{L}[¨©ª«¬®µ¶·¸¹]|[§®]\p{L}/u.test(text)).length > 2
  const decode = legacyDecoder('.VnTime')!
  if (isModern || !isOld) return sheets
  return sheets.map((sheet) => ({
    ...sheet,
    rows: sheet.rows.map((row) =>
      row.map(
        (cell) =>
          cell && {
            ...cell,
            text: decode(cell.text),
            ...(typeof cell.value === 'string' && { value: decode(cell.value) }),
          },
      ),
    ),
  }))
}

/** What Excel makes of Vietnamese in its plain CSV. */
const LOST_LETTERS =
  'File CSV này đã mất dấu tiếng Việt khi lưu (chữ thành dấu “?”). Thầy/cô mở file gốc trong Excel, lưu thành .xlsx hoặc “CSV UTF-8” rồi nhập lại.'

const IS_CLASS = /^(lớp |lop )?\d{1,2}\s*[/.-]?\s*\p{L}{0,4}\d{0,2}$/iu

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
