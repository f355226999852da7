import { columnIndex, columnLetters, parseCellAddress, rangeText } from '../values/addresses'
import {
  type CellStyle,
  type ConditionalRule,
  cellAt,
  editCells,
  newSheet,
  type SheetModel,
} from '../values/sheet'

/** A column of a list: its title, and what stands in each row; "#" in a formula is the number of the row. */
export interface ListColumn {
  title: string
  width?: number
  /** One text for every row, or those of the first rows. */
  texts?: string | readonly string[]
  style?: CellStyle
}

interface ListOptions {
  name: string
  heading: string
  columns: readonly ListColumn[]
  /** How many rows there are to fill in. */
  rows: number
  colour?: string
  cf?: readonly ConditionalRule[]
}

const HEADER_COLOUR = '#dbeafe'
/** The list begins in row 4, below its heading, a blank row and the titles. */
const FIRST = 3

export const SAMPLE_NAMES = [
  'Nguyễn Minh Anh',
  'Trần Gia Bảo',
  'Lê Thị Mai Chi',
  'Phạm Quốc Dũng',
  'Hoàng Thu Hà',
  'Vũ Đức Long',
  'Đặng Ngọc Linh',
  'Bùi Thanh Tùng',
] as const

const BORDER: CellStyle = { bd: true }

/** A list under a heading, with numbered rows that all have a border. */
export function newTitledSheet({
  name,
  heading,
  columns,
  rows,
  colour = HEADER_COLOUR,
  cf,
}: ListOptions): SheetModel {
  const all: ListColumn[] = [
    {
      title: 'STT',
      width: 44,
      texts: Array.from({ length: rows }, (_, i) => String(i + 1)),
      style: { al: 'center' },
    },
    ...columns,
  ]
  const sheet = editCells(newSheet(name), (put) => {
    put(0, 0, { v: heading, s: { b: true, al: 'center' } })
    all.forEach(({ title, texts = '', style }, column) => {
      put(FIRST - 1, column, { v: title, s: { b: true, al: 'center', bg: colour, bd: true, wrap: true } })
      const s = { ...BORDER, ...style }
      for (let i = 0; i < rows; i++) {
        const text = typeof texts === 'string' ? texts : (texts[i] ?? '')
        put(FIRST + i, column, { v: text.replaceAll('#', String(FIRST + i + 1)), s })
      }
    })
  })
  return {
    ...sheet,
    cols: Math.max(14, all.length + 2),
    rows: 60,
    freeze: FIRST,
    merges: [rangeText({ r0: 0, c0: 0, r1: 0, c1: all.length - 1 })],
    colW: Object.fromEntries(all.flatMap(({ width }, column) => (width ? [[column, width]] : []))),
    ...(cf && { cf }),
  }
}

/** Texts at addresses such as "B50", with their look. */
export function withCells(
  sheet: SheetModel,
  cells: readonly (readonly [address: string, text: string, style?: CellStyle])[],
): SheetModel {
  return editCells(sheet, (put) => {
    for (const [address, v, s] of cells) put(...parseCellAddress(address)!, { v, ...(s && { s }) })
  })
}

/** A row of totals below a list: the sum of each column from one to another. */
export function withTotals(
  sheet: SheetModel,
  row: number,
  [from, to]: readonly [string, string],
  [first, last]: readonly [number, number],
): SheetModel {
  const totals: [string, string, CellStyle][] = []
  for (let column = columnIndex(from); column <= columnIndex(to); column++) {
    const letters = columnLetters(column)
    totals.push([
      `${letters}${row}`,
      `=SUM(${letters}${first}:${letters}${last})`,
      { b: true, bd: true, fmt: 'num', al: 'right' },
    ])
  }
  const width = sheet.cols - 2
  const bare = Array.from({ length: width }, (_, column) => `${columnLetters(column)}${row}`).filter(
    (address) => !cellAt(sheet, ...parseCellAddress(address)!),
  )
  return withCells(sheet, [
    ...bare.map((address) => [address, '', { b: true, bd: true }] as const),
    ...totals,
  ])
}

export const red = (range: string, op: ConditionalRule['op'], v: string): ConditionalRule => ({
  range,
  op,
  v,
  bg: '#fee2e2',
  c: '#b91c1c',
})

export const green = (range: string, op: ConditionalRule['op'], v: string): ConditionalRule => ({
  range,
  op,
  v,
  bg: '#dcfce7',
  c: '#15803d',
})

export const yellow = (range: string, op: ConditionalRule['op'], v = ''): ConditionalRule => ({
  range,
  op,
  v,
  bg: '#fef9c3',
})
