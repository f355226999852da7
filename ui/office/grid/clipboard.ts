import { copiedCells } from '../../classes/grid/copiedCells'
import type { FormulaEngine } from '../formula/engine'
import { shiftFormula } from '../formula/references'
import { rowsOf } from '../operations/visible'
import type { Box } from '../values/addresses'
import { cellAt, editCells, type SheetCell, type SheetModel } from '../values/sheet'

/** What was copied here last: as long as the clipboard holds its text, it comes back as it was. */
interface Copied {
  text: string
  cells: (SheetCell | undefined)[][]
  rows: readonly number[]
  column: number
}

let copied: Copied | null = null

/** With quotes around cells that hold a tab or a line of their own, as every spreadsheet does. */
const quoted = (text: string) => (/[\t\n"]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

/** The rows as a text for other programs. */
export function copyCells(engine: FormulaEngine, rows: readonly number[], { c0, c1 }: Box): string {
  const columns = Array.from({ length: c1 - c0 + 1 }, (_, i) => c0 + i)
  const text = rows
    .map((row) => columns.map((column) => quoted(engine.text(row, column))).join('\t'))
    .join('\n')
  copied = {
    text,
    cells: rows.map((row) => columns.map((column) => cellAt(engine.sheet, row, column))),
    rows,
    column: c0,
  }
  return text
}

/** The cells of a text, from the box's first one on; a single cell fills the whole box. Hidden rows are passed over. */
export function pasteCells(
  sheet: SheetModel,
  hidden: ReadonlySet<number>,
  box: Box,
  text: string,
): SheetModel {
  const plain = text.replace(/\r\n?/g, '\n')
  const own = copied && plain.replace(/\n$/, '') === copied.text ? copied : null
  const texts = own ? [] : copiedCells(text)
  const height = own ? own.cells.length : texts.length
  const width = own ? own.cells[0].length : Math.max(...texts.map((row) => row.length))
  const isOne = height === 1 && width === 1
  return editCells(sheet, (put) => {
    const write = (row: number, column: number, i: number, j: number) => {
      const old = cellAt(sheet, row, column)
      if (own) {
        const cell = own.cells[i][j]
        put(
          row,
          column,
          cell && { ...cell, v: shiftFormula(cell.v, row - own.rows[i], column - own.column - j) },
        )
      } else if (texts[i][j] || old) put(row, column, { v: texts[i][j], ...(old?.s && { s: old.s }) })
    }
    if (isOne) {
      for (const row of rowsOf(box, hidden))
        for (let column = box.c0; column <= box.c1; column++) write(row, column, 0, 0)
      return
    }
    let row = box.r0
    for (let i = 0; i < height; i++, row++) {
      while (hidden.has(row)) row++
      for (let j = 0; j < (own ? width : texts[i].length); j++) write(row, box.c0 + j, i, j)
    }
  })
}
