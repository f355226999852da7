import type { FormulaEngine } from '../formula/engine'
import { editCells, type SheetModel, usedRange } from '../values/sheet'
import { numberingColumns } from './list'
import { deleteRows } from './structure'
import { dataStartRow, hiddenRows } from './visible'

export interface Found {
  row: number
  column: number
}

/** Cells that show the text or have it in what was typed, row by row. */
export function findCells(engine: FormulaEngine, text: string): Found[] {
  const wanted = text.toLowerCase()
  const hidden = hiddenRows(engine)
  return engine.sheet.cells.flatMap((cells, row) =>
    hidden.has(row) || !cells
      ? []
      : cells.flatMap((cell, column) =>
          cell?.v && (engine.text(row, column).toLowerCase().includes(wanted) || cell.v.includes(text))
            ? [{ row, column }]
            : [],
        ),
  )
}

/** Replaces the text in what was typed, formulas too. */
export function replaceText(
  engine: FormulaEngine,
  text: string,
  next: string,
): { sheet: SheetModel; count: number } {
  const hidden = hiddenRows(engine)
  let count = 0
  const sheet = editCells(engine.sheet, (put) => {
    engine.sheet.cells.forEach((cells, row) => {
      if (hidden.has(row)) return
      cells?.forEach((cell, column) => {
        if (!cell?.v.includes(text)) return
        put(row, column, { v: cell.v.replaceAll(text, () => next), ...(cell.s && { s: cell.s }) })
        count++
      })
    })
  })
  return { sheet, count }
}

/** Deletes rows of the list that hold the same as another one; of these the lowest stays. */
export function withoutDuplicates(engine: FormulaEngine): { sheet: SheetModel; gone: readonly number[] } {
  const { sheet } = engine
  const start = dataStartRow(sheet)
  const { rows, cols } = usedRange(sheet)
  const columns = Array.from({ length: cols }, (_, i) => i).filter(
    (i) => !numberingColumns(sheet, start).has(i),
  )
  const hidden = hiddenRows(engine)
  const seen = new Set<string>()
  const doubles: number[] = []
  for (let row = rows - 1; row >= start; row--) {
    if (hidden.has(row)) continue
    // Values, not what is shown of them: 1234,4 and 1234,3 may look the same.
    const values = columns.map((column) => engine.at(row, column))
    // A row that is still to be filled in has formulas alone.
    if (columns.every((column) => /^(=|$)/.test(sheet.cells[row]?.[column]?.v ?? ''))) continue
    const key = JSON.stringify(values)
    if (seen.has(key)) doubles.push(row)
    seen.add(key)
  }
  return { sheet: doubles.length ? deleteRows(sheet, doubles) : sheet, gone: doubles }
}
