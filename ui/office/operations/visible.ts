import type { FormulaEngine } from '../formula/engine'
import { passesFilter } from '../formula/filter'
import { isSubtotal } from '../formula/ranges'
import type { Box } from '../values/addresses'
import { type SheetModel, usedRange } from '../values/sheet'
import { rowBelowTitles } from './titles'

const NONE: ReadonlySet<number> = new Set()

/**
 * The rows that the filter hides. Nobody sees them, so nothing but the filter changes them. A drawing takes the values
 * that are known so far and waits for none.
 */
export function hiddenRows(engine: FormulaEngine, isDrawing = false): ReadonlySet<number> {
  const { filter } = engine.sheet
  if (!filter) return NONE
  const passes = passesFilter(filter)
  const hidden = new Set<number>()
  const { rows } = usedRange(engine.sheet)
  for (let row = filter.from; row < rows; row++) {
    const text = isDrawing ? engine.knownText(row, filter.col) : engine.text(row, filter.col)
    // The sum of what is in view stays in view.
    const isTotal = engine.sheet.cells[row]?.some((cell) => isSubtotal(cell?.v))
    if (!passes(text) && !isTotal) hidden.add(row)
  }
  return hidden
}

export function rowsOf(box: Box, hidden: ReadonlySet<number> = NONE): number[] {
  const rows: number[] = []
  for (let row = box.r0; row <= box.r1; row++) if (!hidden.has(row)) rows.push(row)
  return rows
}

/** The first row of the list: below the titles that stay in view, else below those that are recognised. */
export const dataStartRow = (sheet: SheetModel): number => sheet.freeze || (rowBelowTitles(sheet) ?? 1)
