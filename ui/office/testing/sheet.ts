import { parseCellAddress } from '../values/addresses'
import { type CellStyle, editCells, newSheet, type SheetModel } from '../values/sheet'

/** A sheet from rows of texts that begin in A1, for tests. */
export const sheetOfRows = (
  rows: readonly (readonly string[])[],
  more: Partial<SheetModel> = {},
): SheetModel => ({
  ...editCells(newSheet('Lớp 10A1'), (put) => {
    rows.forEach((row, i) => {
      row.forEach((v, j) => {
        if (v) put(i, j, { v })
      })
    })
  }),
  ...more,
})

/** A sheet from single cells. */
export const sheetOf = (
  cells: Record<string, string | { v: string; s?: CellStyle; last?: number | string }>,
): SheetModel =>
  editCells(newSheet(), (put) => {
    for (const [address, cell] of Object.entries(cells))
      put(...parseCellAddress(address)!, typeof cell === 'string' ? { v: cell } : cell)
  })

/** What was typed, row by row, without empty cells and rows at the end. */
export const textsOf = ({ cells }: SheetModel): string[][] => {
  const rows = cells.map((row) => {
    const texts = (row ?? []).map((cell) => cell?.v ?? '')
    return texts.slice(0, texts.findLastIndex(Boolean) + 1)
  })
  return rows.slice(0, rows.findLastIndex((row) => row.length) + 1)
}
