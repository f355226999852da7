import type { FormulaEngine } from '../formula/engine'
import type { Value } from '../formula/operands'
import { type Box, cellAddress, columnLetters, isSingle, rangeText } from '../values/addresses'
import { editCells, type SheetModel, usedRange } from '../values/sheet'
import type { TypedCell } from './contents'
import { rowsOf } from './visible'

/** Formulas to be written, and what already stands where they go. */
export interface Results {
  cells: TypedCell[]
  /** How many of these places hold something. */
  taken: number
}

const isFilled = (value: Value) => value !== null && value !== ''

const resultsAt = ({ sheet }: FormulaEngine, cells: TypedCell[]): Results => ({
  cells,
  taken: cells.filter(({ r, c, v }) => (sheet.cells[r]?.[c]?.v || v) !== v).length,
})

/** How far the cells above reach that pass. */
function runAbove(engine: FormulaEngine, { r0, c0 }: Box, passes: (value: Value) => boolean): Box | null {
  let top = r0
  while (top > 0 && passes(engine.at(top - 1, c0))) top--
  return top < r0 ? { r0: top, c0, r1: r0 - 1, c1: c0 } : null
}

/** The next row that can be seen. */
function rowBelow({ r1 }: Box, hidden: ReadonlySet<number>): number {
  let row = r1 + 1
  while (hidden.has(row)) row++
  return row
}

/** The sum of the numbers above one cell, else of each column of the box just below it. */
export function sumHere(engine: FormulaEngine, box: Box, hidden: ReadonlySet<number> = new Set()): Results {
  if (!isSingle(box)) return resultsOf(engine, box, (range) => `=SUM(${rangeText(range)})`, hidden)
  const above = runAbove(engine, box, (value) => typeof value === 'number')
  const r = above ? box.r0 : rowBelow(box, hidden)
  return resultsAt(engine, [{ r, c: box.c0, v: `=SUM(${rangeText(above ?? box)})` }])
}

/** One result for each column below the box, or for a single row on its right. */
function resultsOf(
  engine: FormulaEngine,
  box: Box,
  formula: (range: Box) => string,
  hidden: ReadonlySet<number>,
): Results {
  if (box.r0 === box.r1) return resultsAt(engine, [{ r: box.r0, c: box.c1 + 1, v: formula(box) }])
  const columns = Array.from({ length: box.c1 - box.c0 + 1 }, (_, i) => box.c0 + i)
  const r = rowBelow(box, hidden)
  return resultsAt(
    engine,
    columns.map((c) => ({ r, c, v: formula({ ...box, c0: c, c1: c }) })),
  )
}

/** The same with any function; null with nothing to reckon with. */
export function resultsBelow(
  engine: FormulaEngine,
  box: Box,
  name: string,
  extra?: string,
  hidden: ReadonlySet<number> = new Set(),
): Results | null {
  const formula = (range: Box) => `=${name}(${rangeText(range)}${extra === undefined ? '' : `,${extra}`})`
  if (!isSingle(box)) return resultsOf(engine, box, formula, hidden)
  const above = runAbove(engine, box, isFilled)
  return above && resultsAt(engine, [{ r: box.r0, c: box.c0, v: formula(above) }])
}

/** Writes the formula of a row from the address of its first cell. */
export type RowFormula = (address: string, row: number) => string

/** One result for each filled row in the column right of the box, under a title where there is room for one. */
export function resultsRight(
  engine: FormulaEngine,
  box: Box,
  hidden: ReadonlySet<number>,
  make: RowFormula,
  title?: string,
): Results & { title: TypedCell | null } {
  const c = box.c1 + 1
  const rows = rowsOf(box, hidden)
  const cells = rows
    .filter((row) => isFilled(engine.at(row, box.c0)))
    .map((r) => ({ r, c, v: make(cellAddress(r, box.c0), r) }))
  const taken = rows.filter((row) => isFilled(engine.at(row, c))).length
  return { cells, taken, title: title && box.r0 > 0 ? { r: box.r0 - 1, c, v: title } : null }
}

const BANDS = [
  ['Dưới 3,5', 0, 3.5],
  ['3,5 – dưới 5', 3.5, 5],
  ['5 – dưới 6,5', 5, 6.5],
  ['6,5 – dưới 8', 6.5, 8],
  // A mark of 10 counts.
  ['8 – 10', 8, 10.01],
] as const

/** How many marks of the box's first column lie in each band, in a table right of the sheet; null without marks. */
export function markBands(engine: FormulaEngine, box: Box): { sheet: SheetModel; chart: Box } | null {
  const marks = rowsOf(box).filter((row) => typeof engine.at(row, box.c0) === 'number')
  if (!marks.length) return null
  const { sheet } = engine
  const left = usedRange(sheet).cols + 1
  const top = box.r0
  const letters = columnLetters(box.c0)
  const range = `$${letters}$${box.r0 + 1}:$${letters}$${box.r1 + 1}`
  const rows = [
    ['Khoảng điểm', 'Số HS', 'Tỉ lệ'],
    ...BANDS.map(([label, from, to], i) => [
      label,
      `=COUNTIFS(${range},">=${from}",${range},"<${to}")`,
      `=${cellAddress(top + 1 + i, left + 1)}/COUNT(${range})`,
    ]),
  ]
  const look = { bd: true, al: 'center' } as const
  const next = editCells(sheet, (put) => {
    rows.forEach((texts, i) => {
      texts.forEach((v, j) => {
        put(top + i, left + j, {
          v,
          s: i ? { ...look, ...(j === 2 && { fmt: 'pct' }) } : { ...look, b: true, bg: '#dbeafe' },
        })
      })
    })
  })
  const width = { [left]: 110 }
  return {
    sheet: { ...next, colW: { ...next.colW, ...width } },
    chart: { r0: top, c0: left, r1: top + BANDS.length, c1: left + 1 },
  }
}
