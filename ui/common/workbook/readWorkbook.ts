import type { CellObject, WorkSheet } from '@e965/xlsx'
import { zipSync } from 'fflate'
import { openArchive } from '../archive'
import { dayOfSerial } from '../dates'
import type { CellLook, ColourRule } from './look'
import { readLooks, type SheetLooks } from './readLooks'

export interface ReadCell {
  /** As the spreadsheet shows it, trimmed. */
  text: string
  /** A date as "2010-03-15", in no time zone. */
  value: string | number | boolean
  isDate?: boolean
  /** Of a date: the days that the workbook counts, with its time. */
  serial?: number
  /** Without its equals sign. */
  formula?: string
  /** The formula reckons with whole ranges, which "{=…}" says in Excel. */
  isArray?: boolean
  /** Whoever wrote the formula left its value to be reckoned. */
  isUnreckoned?: boolean
  look?: CellLook
}

export interface ReadSheet {
  name: string
  /** Empty cells are undefined. */
  rows: (ReadCell | undefined)[][]
  /** Ranges of merged cells, counted from 0, the ends included. */
  merges: { top: number; left: number; bottom: number; right: number }[]
  /** In characters, by column from 0. */
  widths: (number | undefined)[]
  /** Rows that stay in view. */
  frozen: number
  rules: readonly ColourRule[]
  /** Names that somebody gave to cells, with what they stand for, such as "Lớp!$B$2:$B$9". */
  names: ReadonlyMap<string, string>
  /** The file has rows below those that are read. */
  isCut: boolean
}

interface Options {
  /** Bold, fills, borders, formats, widths; a list of names needs none of them. */
  looks?: boolean
  maxRows?: number
}

const NOT_A_WORKBOOK = 'Đây không phải bảng tính Excel hoặc CSV, hoặc file đã hỏng.'
const TOO_LARGE = 'Bảng tính này quá lớn. Thầy/cô tách danh sách cần dùng ra một file riêng rồi thử lại.'
const LOCKED = 'Bảng tính này có mật khẩu. Thầy/cô mở trong Excel, bỏ mật khẩu, lưu lại rồi thử lại.'

/** No pictures. */
const READ_PARTS = /\.(?:xml|rels|bin)$/i

const MAX_FILE = 30 * 2 ** 20
const MAX_INFLATED = 200 * 2 ** 20
const MAX_ROWS = 20_000
const MAX_COLUMNS = 1_000

const startsWith = (file: Uint8Array, bytes: readonly number[]) => bytes.every((byte, i) => file[i] === byte)

/** The sheets of an Excel file, old or new, or of a CSV file. What can't be read throws a Vietnamese text. */
export async function readWorkbook(
  file: Uint8Array<ArrayBuffer>,
  { looks: wantsLooks = false, maxRows = MAX_ROWS }: Options = {},
): Promise<ReadSheet[]> {
  if (file.length > MAX_FILE) throw new Error(TOO_LARGE)
  const isArchive = startsWith(file, [0x50, 0x4b, 3, 4])
  const isCompound = startsWith(file, [0xd0, 0xcf, 0x11, 0xe0])
  let looks: SheetLooks[] = []
  /** What couldn't be read of an archive: the library would make an empty sheet of it. */
  let isDamaged = false
  let whole = file
  if (isArchive) {
    // The library inflates without a limit, and for a minute where a size is wrong: it gets what is inflated.
    const refusals = { noArchive: NOT_A_WORKBOOK, tooLarge: TOO_LARGE }
    const archive = openArchive(file, MAX_INFLATED, refusals)
    if (!archive.paths.some((path) => path.startsWith('xl/') || path === 'content.xml'))
      throw new Error(NOT_A_WORKBOOK)
    const parts: Record<string, Uint8Array> = {}
    for (const path of archive.paths.filter((path) => READ_PARTS.test(path))) {
      const bytes = await archive.bytes(path)
      if (bytes) parts[path] = bytes
      else isDamaged = true
    }
    whole = zipSync(parts, { level: 0 })
    if (wantsLooks) looks = await readLooks(openArchive(file, MAX_INFLATED, refusals), maxRows, MAX_COLUMNS)
  }
  const { read, SSF } = await import('@e965/xlsx')
  const options = {
    dense: true,
    cellNF: true,
    cellText: true,
    sheetRows: maxRows + 1,
    raw: true,
    // Only a spreadsheet needs formulas without a value, and younger functions by the names that files have for them.
    sheetStubs: wantsLooks,
    xlfn: wantsLooks,
  } as const
  try {
    const { SheetNames, Sheets, Workbook } =
      isArchive || isCompound
        ? read(whole, { ...options, type: 'array' })
        : read(decodeText(file), { ...options, type: 'string' })
    if (isDamaged) throw new Error('damaged')
    return SheetNames.map((name, i) => ({
      ...readSheet(name, Sheets[name] ?? {}, maxRows, SSF.is_date, looks[i]),
      // A sheet's own names come before those of the workbook.
      names: new Map(
        (Workbook?.Names ?? [])
          .filter(({ Sheet }) => Sheet === undefined || Sheet === null || Sheet === i)
          .toSorted((a, b) => Number(a.Sheet ?? -1) - Number(b.Sheet ?? -1))
          .map(({ Name, Ref }) => [Name.toLowerCase(), Ref]),
      ),
    }))
  } catch (error) {
    const isLocked = /password|encrypt/i.test(String(error))
    throw new Error(isLocked ? LOCKED : NOT_A_WORKBOOK, { cause: error })
  }
}

function readSheet(
  name: string,
  sheet: WorkSheet,
  maxRows: number,
  isDate: (format: string) => boolean,
  looks?: SheetLooks,
): Omit<ReadSheet, 'names'> {
  const data = (sheet['!data'] ?? []) as (CellObject | undefined)[][]
  const readCell = (cell: CellObject | undefined): ReadCell | undefined => {
    if (!cell) return undefined
    if (cell.t === 'z' || cell.v === undefined)
      return cell.f ? { text: '', value: '', formula: cell.f, isUnreckoned: true } : undefined
    const own = {
      ...(cell.f && { formula: cell.f, ...(cell.F && { isArray: true }) }),
      // Of an older file there is no more to be told.
      ...(typeof cell.z === 'string' && cell.z !== 'General' && !looks && { look: { format: cell.z } }),
    }
    // Below 1 it is a mere time.
    if (cell.t === 'n' && typeof cell.z === 'string' && isDate(cell.z) && Number(cell.v) >= 1) {
      const date = dayOfSerial(cell.v as number)
      if (date)
        return {
          text: cell.w?.trim() ?? date,
          value: date,
          isDate: true,
          serial: cell.v as number,
          ...own,
        }
    }
    const value = cell.v instanceof Date ? cell.v.toISOString().slice(0, 10) : cell.v
    const text = (cell.w ?? String(value)).trim()
    // A formula tells "An " from "An"; in a list of names both are one.
    return { text, value: typeof value === 'string' && !looks ? value.trim() : value, ...own }
  }
  const rows = Array.from(data.slice(0, maxRows), (row) =>
    Array.from((row ?? []).slice(0, MAX_COLUMNS), readCell),
  )
  // Cells that are only coloured go on for thousands of rows.
  const filled = data.findLastIndex((row) => row?.some((cell) => cell && (cell.t !== 'z' || cell.f))) + 1
  looks?.cells.forEach((row, i) => {
    const cells = rows[i] ?? []
    rows[i] = cells
    row.forEach((look, j) => {
      cells[j] = { ...(cells[j] ?? { text: '', value: '' }), look }
    })
  })
  return {
    name,
    rows: Array.from(rows, (row) => row ?? []),
    merges: (sheet['!merges'] ?? []).map(({ s, e }) => ({ top: s.r, left: s.c, bottom: e.r, right: e.c })),
    widths: looks?.widths ?? [],
    rules: looks?.rules ?? [],
    frozen: looks?.frozen ?? 0,
    isCut: Math.max(filled, looks?.lastRow ?? 0) > maxRows,
  }
}

/** Excel writes CSV in the system's own letters when it isn't told otherwise. */
function decodeText(file: Uint8Array): string {
  if (startsWith(file, [0xff, 0xfe])) return new TextDecoder('utf-16le').decode(file)
  if (startsWith(file, [0xfe, 0xff])) return new TextDecoder('utf-16be').decode(file)
  let text: string
  try {
    text = new TextDecoder('utf-8', { fatal: true }).decode(file)
  } catch {
    text = new TextDecoder('windows-1258').decode(file).normalize()
  }
  if (text.slice(0, 4000).includes('\0')) throw new Error(NOT_A_WORKBOOK)
  return text
}
