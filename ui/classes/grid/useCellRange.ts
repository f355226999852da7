import { type ClipboardEvent, type KeyboardEvent, type RefObject, useLayoutEffect, useState } from 'react'
import { selectSoon } from '../../common/selectSoon'

/** What a table tells of its cells, and how it takes texts: the first belongs into the cell that is named. */
export interface CellTexts {
  textAt: (row: number, cell: number) => string
  write: (cells: readonly string[][], row: number, cell: number) => void
}

export interface Place {
  row: number
  cell: number
}

interface CellRange {
  cell: number
  /** Where it began, which may be below its end. */
  from: number
  to: number
}

/** Cells of one column that are chosen together, by Shift or by drawing the mouse over them, as in a spreadsheet. */
export function useCellRange(frame: RefObject<HTMLElement | null>, texts: CellTexts | undefined) {
  const [range, setRange] = useState<CellRange | null>(null)
  const first = range ? Math.min(range.from, range.to) : 0
  const count = range ? Math.abs(range.from - range.to) + 1 : 0

  // Only the rows in view are drawn, by the table that knows what stands in them.
  useLayoutEffect(() => {
    for (const cell of frame.current!.querySelectorAll('[data-chosen]')) cell.removeAttribute('data-chosen')
    for (const row of range ? frame.current!.querySelectorAll('tbody [aria-rowindex]') : []) {
      const place = Number(row.ariaRowIndex) - 1
      if (place < first || place >= first + count) continue
      row.children[range!.cell].setAttribute('data-chosen', place === range!.from ? 'start' : '')
    }
  })

  const write: CellTexts['write'] = (cells, row, cell) => {
    texts?.write(cells, row, cell)
    // The field shows its new text, which the next letter takes the place of.
    const field = document.activeElement
    queueMicrotask(() => {
      if (!(field instanceof HTMLInputElement) || field !== document.activeElement) return
      field.blur()
      field.focus()
      selectSoon(field)
    })
  }
  const fill = (text: string) => write(Array(count).fill([text]), first, range!.cell)
  return {
    /** The row where it began: there the next letters go, and the keys go on. */
    start: range?.from,
    clear: () => setRange(null),
    /** Up to this row, from where it began or from the row that is left. */
    extend: (from: number, to: number, cell: number) =>
      texts && setRange((before) => ({ cell, to, from: before?.cell === cell ? before.from : from })),
    /** Lets go of the others when the focus goes elsewhere. */
    focus: (row: number, cell: number) =>
      setRange((now) => (now?.cell === cell && (row - now.from) * (row - now.to) <= 0 ? now : null)),
    /** True for a key that was meant for all of them, or for the cell above. */
    press(event: KeyboardEvent, row: number, cell: number): boolean {
      // The program keeps this key from the engine, which knows it too.
      if (event.ctrlKey && event.code === 'KeyD') {
        if (range) fill(texts!.textAt(first, cell))
        else if (row && texts) write([[texts.textAt(row - 1, cell)]], row, cell)
        return true
      }
      if (!range || !/^(Delete|Backspace)$/.test(event.key)) return false
      event.preventDefault()
      fill('')
      return true
    },
    copy(event: ClipboardEvent) {
      if (!range || !texts) return
      event.preventDefault()
      const lines = Array.from({ length: count }, (_, i) => texts.textAt(first + i, range.cell))
      event.clipboardData.setData('text/plain', lines.join('\r\n'))
      if (event.type === 'cut') fill('')
    },
    /** One text goes into all of them, several from the first one on; false for a text that its field takes itself. */
    paste(cells: readonly string[][], place: Place | null): boolean {
      const isOne = cells.length * cells[0].length === 1
      const start = range ? { row: first, cell: range.cell } : place
      if (!texts || !start || (isOne && !range)) return false
      if (isOne) fill(cells[0][0])
      else write(cells, start.row, start.cell)
      return true
    },
  }
}
