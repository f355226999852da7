import { newId } from '../../common/newId'
import {
  fields,
  flag,
  list,
  maybe,
  number,
  oneOf,
  or,
  type Read,
  record,
  text,
  Unsound,
} from '../../common/readValue'
import { isRecord, listOf } from '../../common/stored'
import { parseCellAddress, parseRange } from '../values/addresses'
import {
  type CellStyle,
  type ConditionalRule,
  editCells,
  type FilterText,
  MAX_COLUMNS,
  MAX_ROWS,
  newSheet,
  type SheetCell,
  type SheetFilter,
  type SheetModel,
  type SheetRow,
} from '../values/sheet'

/** Everything of a sheet but its cells. */
export type SheetFrame = Omit<SheetModel, 'cells'>

const count =
  (least: number, most: number): Read<number> =>
  (value) =>
    Math.min(most, Math.max(least, Math.round(number(value))))

const range: Read<string> = (value) => {
  const found = text()(value)
  if (!parseRange(found)) throw new Unsound()
  return found
}

const style: Read<CellStyle> = fields<CellStyle>({
  b: maybe(flag),
  i: maybe(flag),
  u: maybe(flag),
  bd: maybe(flag),
  wrap: maybe(flag),
  al: maybe(oneOf('left', 'center', 'right')),
  fmt: maybe(oneOf('num', 'num2', 'vnd', 'pct', 'date', 'text', 'gen')),
  bg: maybe(text(40)),
  c: maybe(text(40)),
})

function readCell(stored: unknown): SheetCell | undefined {
  if (!isRecord(stored)) return undefined
  // As this program writes them.
  if (
    typeof stored.v === 'string' &&
    (stored.s === undefined || isRecord(stored.s)) &&
    (stored.v || stored.s)
  )
    return stored as unknown as SheetCell
  const v = or(text(Number.POSITIVE_INFINITY), '')(stored.v)
  const s = maybe(style)(stored.s)
  const last = /string|number|boolean/.test(typeof stored.last) && (stored.last as SheetCell['last'])
  return v || s ? { v, ...(s && { s }), ...(last !== false && { last }) } : undefined
}

/** Rows as they were stored; a block that isn't there throws, since all that follows would move up. */
export function readRows(stored: unknown): (SheetRow | undefined)[] {
  if (!Array.isArray(stored)) throw new Unsound()
  return stored.map((row) => (Array.isArray(row) ? row.map(readCell) : undefined))
}

const rule = fields<ConditionalRule>({
  range,
  op: oneOf('empty', 'dup', 'text', '<', '<=', '>', '>=', '=', '<>'),
  v: or(text(), ''),
  bg: maybe(text(40)),
  c: maybe(text(40)),
})

/** Parts of a text were stored as "~Nam" once. */
const filterText: Read<FilterText> = (value) =>
  typeof value === 'string'
    ? { text: value.replace(/^~/, ''), isPart: value.startsWith('~') }
    : fields<FilterText>({ text: text(), isPart: maybe(flag) })(value)

const filter = fields<SheetFilter>({
  col: count(0, MAX_COLUMNS),
  from: count(0, MAX_ROWS),
  vals: list(filterText),
})

/** What was stored beside the cells; whatever isn't sound is left out. */
export function readFrame(stored: unknown): SheetFrame {
  const { cells: _, ...empty } = newSheet()
  return fields<SheetFrame>({
    id: (value) => or(text(), '')(value) || newId(),
    name: (value) => or(text(), '')(value) || empty.name,
    rows: or(count(empty.rows, MAX_ROWS), empty.rows),
    cols: or(count(empty.cols, MAX_COLUMNS), empty.cols),
    colW: or(record(count(1, 2000)), {}),
    merges: maybe(list(range, 10_000)),
    freeze: maybe(count(0, MAX_ROWS)),
    cf: maybe(list(rule)),
    filter: maybe(filter),
  })(stored)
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
