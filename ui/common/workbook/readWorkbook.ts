import type { CellObject, WorkSheet } from '@e965/xlsx'
import { openArchive } from '../archive'

export interface ReadCell {
  /** As the spreadsheet shows it, trimmed. */
  text: string
  /** A date as "2010-03-15", in no time zone. */
  value: string | number | boolean
  isDate?: boolean
  /** Without its equals sign. */
  formula?: string
}

export interface ReadSheet {
  name: string
  /** Empty cells are undefined. */
  rows: (ReadCell | undefined)[][]
  /** Ranges of merged cells, counted from 0, the ends included. */
  merges: { top: number; left: number; bottom: number; right: number }[]
}

const NOT_A_WORKBOOK = 'Đây không phải bảng tính Excel hoặc CSV, hoặc file đã hỏng.'
const TOO_LARGE = 'Bảng tính này quá lớn. Thầy/cô tách danh sách cần dùng ra một file riêng rồi thử lại.'
const LOCKED = 'Bảng tính này có mật khẩu. Thầy/cô mở trong Excel, bỏ mật khẩu, lưu lại rồi thử lại.'

const MAX_FILE = 30 * 2 ** 20
const MAX_INFLATED = 200 * 2 ** 20
const MAX_ROWS = 20_000
const MAX_COLUMNS = 1_000

const startsWith = (file: Uint8Array, bytes: readonly number[]) => bytes.every((byte, i) => file[i] === byte)

/** The sheets of an Excel file, old or new, or of a CSV file. What can't be read throws a Vietnamese text. */
export async function readWorkbook(file: Uint8Array<ArrayBuffer>): Promise<ReadSheet[]> {
  if (file.length > MAX_FILE) throw new Error(TOO_LARGE)
  const isArchive = startsWith(file, [0x50, 0x4b, 3, 4])
  const isCompound = startsWith(file, [0xd0, 0xcf, 0x11, 0xe0])
  if (isArchive) {
    // The library inflates without a limit.
    const archive = openArchive(file, MAX_INFLATED, { noArchive: NOT_A_WORKBOOK, tooLarge: TOO_LARGE })
    if (!archive.paths.some((path) => path.startsWith('xl/') || path === 'content.xml'))
      throw new Error(NOT_A_WORKBOOK)
    for (const path of archive.paths) await archive.bytes(path)
  }
  const { read, SSF } = await import('@e965/xlsx')
  const options = { dense: true, cellNF: true, cellText: true, sheetRows: MAX_ROWS, raw: true } as const
  try {
    const { SheetNames, Sheets } =
      isArchive || isCompound
        ? read(file, { ...options, type: 'array' })
        : read(decodeText(file), { ...options, type: 'string' })
    return SheetNames.map((name) => readSheet(name, Sheets[name], SSF.is_date))
  } catch (error) {
    const isLocked = /password|encrypt/i.test(String(error))
    throw new Error(isLocked ? LOCKED : NOT_A_WORKBOOK, { cause: error })
  }
}

function readSheet(name: string, sheet: WorkSheet, isDate: (format: string) => boolean): ReadSheet {
  const data = (sheet['!data'] ?? []) as (CellObject | undefined)[][]
  const readCell = (cell: CellObject | undefined): ReadCell | undefined => {
    if (!cell || cell.v === undefined || cell.t === 'z') return undefined
    const formula = cell.f ? { formula: cell.f } : {}
    if (cell.t === 'n' && typeof cell.z === 'string' && isDate(cell.z)) {
      const date = dayOfSerial(cell.v as number)
      if (date) return { text: cell.w?.trim() ?? date, value: date, isDate: true, ...formula }
    }
    const value = cell.v instanceof Date ? cell.v.toISOString().slice(0, 10) : cell.v
    const text = (cell.w ?? String(value)).trim()
    return { text, value: typeof value === 'string' ? value.trim() : value, ...formula }
  }
  return {
    name,
    rows: Array.from(data, (row) => Array.from((row ?? []).slice(0, MAX_COLUMNS), readCell)),
    merges: (sheet['!merges'] ?? []).map(({ s, e }) => ({ top: s.r, left: s.c, bottom: e.r, right: e.c })),
  }
}

/** The day that a workbook counts from the end of 1899; null for a mere time. */
export function dayOfSerial(serial: number): string | null {
  const day = new Date(Math.round((Math.floor(serial) - 25569) * 86_400_000))
  return serial >= 1 && !Number.isNaN(day.getTime()) ? day.toISOString().slice(0, 10) : null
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
