import type { XmlElement } from '../../common/xml'
import { MM_PER_PX } from '../../editor/document/lengths'
import type { Block } from './blocks'
import type { DocxReadContext } from './context'
import { gatherShapes } from './looseShapes'
import { child, contentOf, val } from './names'
import { linesOf, paragraphHtml } from './paragraph'
import { joinDistances } from './spacing'
import { isOwnHead, isRuled, leftOutOf, ownKind } from './tableLines'

/** What a paragraph or a table shows, where text is so wide; other elements show nothing. */
export function bodyElementHtml(
  context: DocxReadContext,
  element: XmlElement,
  widthPx = context.textWidthPx,
): Block[] {
  if (element.name === 'w:p') {
    context.lineMm = widthPx * MM_PER_PX
    const own = paragraphHtml(context, element)
    const boxes = context.asides.splice(0).flatMap((box) => contentOf(box))
    const boxed = boxes.flatMap((inside) => bodyElementHtml(context, inside, widthPx))
    // The line that only carries a box is no part of the text.
    return boxed.length ? [...own.filter((block) => !/^<p[^>]*><\/p>$/.test(block)), ...boxed] : own
  }
  if (element.name === 'w:tbl') return [tableHtml(context, element, widthPx)]
  return []
}

interface Cell {
  element: XmlElement
  column: number
  span: number
  /** A cell that hangs over several rows starts in one and continues in the next ones. */
  merge?: 'start' | 'continue'
}

/** As many columns as Word allows in a table. */
const MAX_SPAN = 63

function tableHtml(context: DocxReadContext, table: XmlElement, widthPx: number): Block {
  context.stats.tables++
  if (!context.isOwn) for (const part of leftOutOf(table)) context.leftOut.add(part)
  const rows = contentOf(table)
    .filter((row) => row.name === 'w:tr')
    .map(cellsOf)
  const widths = columnWidths(table, rows, widthPx)
  // The widest columns take what the others leave, so that the table fills the line whatever the margins.
  const widest = Math.max(...widths)
  const isEven = Math.min(...widths) > 0.9 * widest

  const cellHtml = (cell: Cell, row: number) => {
    let below = row + 1
    if (cell.merge === 'start')
      while (rows[below]?.some((next) => next.column === cell.column && next.merge === 'continue')) below++
    const colspan = cell.span > 1 ? ` colspan="${cell.span}"` : ''
    const rowspan = below - row > 1 ? ` rowspan="${below - row}"` : ''
    const own = widths.slice(cell.column, cell.column + cell.span)
    const colwidth = isEven ? '' : ` colwidth="${own.map((width) => (width === widest ? 0 : width)).join()}"`
    const room = own.reduce((sum, width) => sum + width, 0)
    const inside = gatherShapes(contentOf(cell.element), linesOf(context, room))
    const content = inside.flatMap((element) => bodyElementHtml(context, element, room))
    const name = context.isOwn && isOwnHead(cell.element) ? 'th' : 'td'
    return `<${name}${colspan}${rowspan}${colwidth}>${joinDistances(content).join('') || '<p></p>'}</${name}>`
  }
  const endOf = (cells: readonly Cell[]) => cells.reduce((_, { column, span }) => column + span, 0)
  const columns = Math.max(...rows.map(endOf))
  // Left open, the room of missing cells might be filled at the wrong side.
  const emptyHtml = (span: number) =>
    span > 0 ? `<td${span > 1 ? ` colspan="${span}"` : ''}><p></p></td>` : ''
  const rowsHtml = rows.map((cells, row) => {
    const shown = cells.filter((cell) => cell.merge !== 'continue')
    const html = shown.map((cell) => cellHtml(cell, row)).join('')
    return `<tr>${emptyHtml(cells[0]?.column ?? 0)}${html}${emptyHtml(columns - endOf(cells))}</tr>`
  })
  const kind = context.isOwn ? ownKind(table, rows[0]?.length ?? 0) : ''
  return `<table${kind || (isRuled(context.styles, table) ? '' : ' class="plain"')}><tbody>${rowsHtml.join('')}</tbody></table>`
}

function columnWidths(table: XmlElement, rows: Cell[][], tablePx: number): number[] {
  const grid = child(table, 'w:tblGrid')?.children.map(({ attributes }) => Number(attributes['w:w'])) ?? []
  // Other programs than Word often leave the grid as it came, and say the widths in the cells.
  const own = new Set(grid).size < 2 ? cellWidths(rows) : []
  const columns = own.length ? own : grid
  const sum = columns.reduce((total, width) => total + width, 0)
  return columns.every((width) => width > 0)
    ? columns.map((width) => Math.round((width / sum) * tablePx))
    : []
}

/** What the cells of a row without merged ones say; nothing unless all of them do, in one unit. */
function cellWidths(rows: Cell[][]): number[] {
  const most = Math.max(...rows.map((cells) => cells.reduce((sum, { span }) => sum + span, 0)))
  const row = rows.find((cells) => cells.length === most) ?? []
  const given = row.map(({ element }) => child(child(element, 'w:tcPr'), 'w:tcW')?.attributes ?? {})
  const widths = given.map((width) => Number.parseFloat(width['w:w'] ?? ''))
  const isOneUnit = new Set(given.map((width) => width['w:type'])).size === 1
  return isOneUnit && widths.every((width) => width > 0) ? widths : []
}

function cellsOf(row: XmlElement): Cell[] {
  let column = Math.min(MAX_SPAN, Number(val(child(row, 'w:trPr'), 'w:gridBefore')) || 0)
  return contentOf(row)
    .filter((element) => element.name === 'w:tc')
    .map((element) => {
      const properties = child(element, 'w:tcPr')
      const span = Math.min(MAX_SPAN, Math.max(1, Math.trunc(Number(val(properties, 'w:gridSpan'))) || 1))
      const cell: Cell = { element, column, span }
      if (child(properties, 'w:vMerge'))
        cell.merge = val(properties, 'w:vMerge') === 'restart' ? 'start' : 'continue'
      column += span
      return cell
    })
}
