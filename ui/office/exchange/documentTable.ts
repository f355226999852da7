import { escapeHtml } from '../../common/html'
import type { FormulaEngine } from '../formula/engine'
import { cellBox, mergedBoxes, widthOf } from '../grid/geometry'
import type { Box } from '../values/addresses'
import type { CellStyle } from '../values/sheet'

/** What the text of a page has room for, in pixels. */
const PAGE_WIDTH = 660

/** The size of a document's text, and the smallest that can be read, in points. */
const [TEXT_SIZE, SMALLEST] = [12, 7]

function cellText(text: string, { b, i, al }: CellStyle, size: number): string {
  let html = escapeHtml(text)
  if (html && size < TEXT_SIZE) html = `<span style="font-size: ${size}pt">${html}</span>`
  if (b) html = `<strong>${html}</strong>`
  if (i) html = `<em>${html}</em>`
  return `<p${al ? ` style="text-align: ${al}"` : ''}>${html}</p>`
}

/** A block of the sheet as a table of the document, merged cells as they are. */
export function selectionToHtml(engine: FormulaEngine, rows: readonly number[], { c0, c1 }: Box): string {
  const { sheet } = engine
  const merges = mergedBoxes(sheet)
  const columns = Array.from({ length: c1 - c0 + 1 }, (_, i) => c0 + i)
  const all = columns.map((column) => widthOf(sheet, column))
  const scale = Math.min(1, PAGE_WIDTH / all.reduce((sum, width) => sum + width, 0))
  const size = Math.max(SMALLEST, Math.round(TEXT_SIZE * scale))
  // The widest column takes what the others leave.
  const widest = all.indexOf(Math.max(...all))
  const widths = all.map((width, i) => (i === widest ? 0 : Math.round(width * scale)))

  const toCell = (row: number, column: number): string => {
    const merge = cellBox(merges, row, column)
    const own = rows.filter((each) => each >= merge.r0 && each <= merge.r1)
    const from = Math.max(merge.c0, c0)
    if (own[0] !== row || from !== column) return ''
    const span = Math.min(merge.c1, c1) - from + 1
    const style: CellStyle = sheet.cells[merge.r0]?.[merge.c0]?.s ?? {}
    const isMerged = merge.r0 < merge.r1 || merge.c0 < merge.c1
    const attributes = [
      span > 1 && `colspan="${span}"`,
      own.length > 1 && `rowspan="${own.length}"`,
      `colwidth="${widths.slice(from - c0, from - c0 + span).join()}"`,
    ]
    const text = cellText(
      engine.text(merge.r0, merge.c0),
      isMerged ? { al: 'center', ...style } : style,
      size,
    )
    return `<td ${attributes.filter(Boolean).join(' ')}>${text}</td>`
  }
  const lines = rows.map((row) => `<tr>${columns.map((column) => toCell(row, column)).join('')}</tr>`)
  return `<table>${lines.join('')}</table>`
}
