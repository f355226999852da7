import type { FormulaEngine } from '../formula/engine'
import { cellAt, editCells, type SheetModel, usedRange } from '../values/sheet'
import { listEnd, numberingColumns } from './list'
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

/** Deletes rows of the list that hold the same as another one; of these the lowest stays. The others are counted without a gap. */
export function withoutDuplicates(engine: FormulaEngine): { sheet: SheetModel; gone: readonly number[] } {
  const { sheet } = engine
  const start = dataStartRow(sheet)
  const { rows, cols } = usedRange(sheet)
  const numbering = numberingColumns(sheet, start)
  const columns = Array.from({ length: cols }, (_, i) => i).filter((i) => !numbering.has(i))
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
  if (!doubles.length) return { sheet, gone: doubles }
  const end = listEnd(sheet, start)
  const newEnd = end - doubles.filter((row) => row <= end).length
  const shorter = deleteRows(sheet, doubles)
  const numbered = editCells(shorter, (put) => {
    for (const column of numbering) {
      if (!countsThrough(engine, start, end, column)) continue
      for (let row = start; row <= newEnd; row++)
        put(row, column, { ...cellAt(sheet, row, column)!, s: cellAt(shorter, row, column)?.s })
    }
  })
  return { sheet: numbered, gone: doubles }
}

/** Whether each row has the number after that of the row above: groups that begin anew keep what was typed. */
function countsThrough(engine: FormulaEngine, start: number, end: number, column: number): boolean {
  for (let row = start; row <= end; row++)
    if (engine.at(row, column) !== Number(engine.at(start, column)) + row - start) return false
  return true
}
