import type { XmlElement } from '../../common/xml'
import type { Block } from './blocks'
import type { DocxReadContext } from './context'
import { child, contentOf, val } from './names'
import { paragraphHtml } from './paragraph'
import { isRuled } from './tableLines'

/** What a paragraph or a table shows; other elements show nothing. */
export function bodyElementHtml(context: DocxReadContext, element: XmlElement): Block[] {
  if (element.name === 'w:p') {
    const own = paragraphHtml(context, element)
    const boxes = context.textBoxes.splice(0).flatMap(contentOf)
    const boxed = boxes.flatMap((inside) => bodyElementHtml(context, inside))
    // The line that only carries a box is no part of the text.
    return boxed.length ? [...own.filter((block) => !/^<p[^>]*><\/p>$/.test(block)), ...boxed] : own
  }
  if (element.name === 'w:tbl') return [tableHtml(context, element)]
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

function tableHtml(context: DocxReadContext, table: XmlElement): Block {
  context.stats.tables++
  const rows = contentOf(table)
    .filter((row) => row.name === 'w:tr')
    .map(cellsOf)

  const cellHtml = (cell: Cell, row: number) => {
    let below = row + 1
    if (cell.merge === 'start')
      while (rows[below]?.some((next) => next.column === cell.column && next.merge === 'continue')) below++
    const colspan = cell.span > 1 ? ` colspan="${cell.span}"` : ''
    const rowspan = below - row > 1 ? ` rowspan="${below - row}"` : ''
    const content = contentOf(cell.element).flatMap((element) => bodyElementHtml(context, element))
    return `<td${colspan}${rowspan}>${content.join('') || '<p></p>'}</td>`
  }
  const rowsHtml = rows.map((cells, row) => {
    const shown = cells.filter((cell) => cell.merge !== 'continue')
    return `<tr>${shown.map((cell) => cellHtml(cell, row)).join('')}</tr>`
  })
  return `<table${isRuled(context.styles, table) ? '' : ' class="plain"'}><tbody>${rowsHtml.join('')}</tbody></table>`
}

function cellsOf(row: XmlElement): Cell[] {
  let column = 0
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
