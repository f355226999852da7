import { foldText } from '../../common/vietnamese'
import { patternOf } from '../formula/parse'
import type { Box } from '../values/addresses'
import { type SheetModel, usedRange } from '../values/sheet'
import { hasSameFormula } from './structure'

/** Whether the row sums up rows above it, as the totals below a list do. In a list all rows have the same formulas. */
function isTotal(sheet: SheetModel, start: number, row: number): boolean {
  return !!sheet.cells[row]?.some((cell, column) => {
    if (cell?.v[0] !== '=' || hasSameFormula(sheet, row, row - 1, column)) return false
    return patternOf(cell.v.slice(1), row, column).ranges.some((corners) => {
      const rows = corners.map((corner) => corner.row + (corner.isRowFixed ? 0 : row))
      return Math.min(...rows) <= start + 1 && Math.max(...rows) < row && Math.max(...rows) >= start
    })
  })
}

const filledCells = (sheet: SheetModel, row: number) =>
  sheet.cells[row]?.reduce((count, cell) => count + (cell?.v ? 1 : 0), 0) ?? 0

/** The last row of the list that begins at `start`. Totals end it, and what stands below an empty row and is no full row. */
export function listEnd(sheet: SheetModel, start: number): number {
  const { rows } = usedRange(sheet)
  const usual = filledCells(sheet, start)
  let end = start
  let isBelowGap = false
  for (let row = start + 1; row < rows && !isTotal(sheet, start, row); row++) {
    const count = filledCells(sheet, row)
    if (isBelowGap && count && count * 2 < usual) break
    if (count) end = row
    else isBelowGap = true
  }
  return end
}

const plainWords = (text: string) =>
  ` ${foldText(text)
    .replace(/[^a-z\d]+/g, ' ')
    .trim()} `

/** The column of a list that a sentence names by its title, as "tô đỏ thực lĩnh dưới 7 triệu" does. */
export function namedColumn(sheet: SheetModel, start: number, sentence: string): Box | null {
  const said = plainWords(sentence)
  const titles = (sheet.cells[start - 1] ?? []).map((cell) => plainWords(cell?.v ?? ''))
  const named = titles.filter((title) => title.length > 3 && said.includes(title))
  if (!named.length) return null
  // "Lương theo công" is more than "Lương".
  const column = titles.indexOf(named.reduce((a, b) => (b.length > a.length ? b : a)))
  return { r0: start, c0: column, r1: listEnd(sheet, start), c1: column }
}

/** Columns that only number the rows: the numbers belong to the places, not to what stands there. */
export function numberingColumns(sheet: SheetModel, start: number): ReadonlySet<number> {
  const titles = sheet.cells[start - 1] ?? []
  const found = new Set<number>()
  titles.forEach((title, column) => {
    if (/^(s?tt|so (tt|thu tu))\.?$/.test(foldText(title?.v ?? ''))) found.add(column)
  })
  return found
}

/** The first column of another table beside the list, such as the counts of its marks: it has no title where the list has its own. */
export function columnBeside(sheet: SheetModel, start: number, end: number, column: number): number {
  const titles = sheet.cells[start - 1] ?? []
  const { cols } = usedRange(sheet)
  if (!titles[column]?.v) return cols
  const rows = sheet.cells.slice(start - 1, end + 1)
  let isBeyondGap = false
  for (let at = column + 1; at < cols; at++) {
    if (titles[at]?.v) isBeyondGap = false
    else if (!rows.some((row) => row?.[at]?.v)) isBeyondGap = true
    else if (isBeyondGap) return at
  }
  return cols
}
