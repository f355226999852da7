import { newId } from '../../common/newId'
import { isRecord, listOf } from '../../common/stored'
import { parseCellAddress, parseRange } from '../values/addresses'
import {
  type CellStyle,
  type ConditionalRule,
  editCells,
  MAX_COLUMNS,
  MAX_ROWS,
  newSheet,
  type SheetCell,
  type SheetModel,
  type SheetRow,
} from '../values/sheet'

/** Everything of a sheet but its cells. */
export type SheetFrame = Omit<SheetModel, 'cells'>

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')
const countOf = (value: unknown, least: number, most: number): number =>
  Math.min(most, Math.max(least, Math.round(Number(value)) || 0))
const isRange = (value: unknown): value is string => typeof value === 'string' && parseRange(value) !== null

export function readCell(stored: unknown): SheetCell | undefined {
  if (!isRecord(stored)) return undefined
  // As this program writes them.
  if (
    typeof stored.v === 'string' &&
    (stored.s === undefined || isRecord(stored.s)) &&
    (stored.v || stored.s)
  )
    return stored as unknown as SheetCell
  const v = typeof stored.v === 'number' ? String(stored.v) : textOf(stored.v)
  const s = isRecord(stored.s) ? (stored.s as CellStyle) : undefined
  const last = /string|number|boolean/.test(typeof stored.last) && (stored.last as SheetCell['last'])
  return v || s ? { v, ...(s && { s }), ...(last !== false && { last }) } : undefined
}

export const readRows = (stored: unknown): (SheetRow | undefined)[] =>
  listOf(stored).map((row) => (Array.isArray(row) ? row.map(readCell) : undefined))

/** What was stored beside the cells; whatever isn't sound is left out. */
export function readFrame(stored: unknown): SheetFrame {
  if (!isRecord(stored)) throw new Error('no sheet')
  const { cells: _, ...empty } = newSheet()
  const filter = isRecord(stored.filter) ? stored.filter : null
  return {
    id: textOf(stored.id) || newId(),
    name: textOf(stored.name) || empty.name,
    rows: countOf(stored.rows, empty.rows, MAX_ROWS),
    cols: countOf(stored.cols, empty.cols, MAX_COLUMNS),
    colW: Object.fromEntries(
      Object.entries(isRecord(stored.colW) ? stored.colW : {}).filter(([, width]) => Number(width) > 0),
    ) as SheetModel['colW'],
    merges: listOf(stored.merges).filter(isRange),
    freeze: countOf(stored.freeze, 0, MAX_ROWS),
    cf: listOf(stored.cf).flatMap((rule) =>
      isRecord(rule) && isRange(rule.range) ? [{ ...rule, v: textOf(rule.v) } as ConditionalRule] : [],
    ),
    filter: filter && {
      col: countOf(filter.col, 0, MAX_COLUMNS),
      from: countOf(filter.from, 0, MAX_ROWS),
      vals: listOf(filter.vals).map(textOf),
    },
  }
}

/** The sheets as the settings held them before they had a database: cells by their addresses. */
export function readOldSheets(text: string): SheetModel[] {
  return listOf(JSON.parse(text)).flatMap((stored) => {
    if (!isRecord(stored)) return []
    const sheet: SheetModel = { ...readFrame({ ...stored, id: '' }), cells: [] }
    return [
      editCells(sheet, (put) => {
        for (const [address, cell] of Object.entries(isRecord(stored.cells) ? stored.cells : {})) {
          const [row, column] = parseCellAddress(address) ?? [-1, -1]
          if (row >= 0) put(row, column, readCell(cell))
        }
      }),
    ]
  })
}
