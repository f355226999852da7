import type { EditorMark } from '../../editor/document/types'
import { keepWithNext } from './keepTogether'
import { textRunsXml } from './runs'

/** A paragraph of the forms that schools hand in. */
export interface FormText {
  text: string
  bold?: boolean
  italic?: boolean
  align?: 'left' | 'center' | 'both'
  /** The size of its letters; 10 in tables, 11 elsewhere when left out. */
  points?: number
  /** The room below it. */
  after?: number
  onNewPage?: boolean
}

export interface FormCell extends Partial<Omit<FormText, 'after' | 'onNewPage'>> {
  /** In place of the text. */
  lines?: readonly FormText[]
  /** How many columns and rows it covers; the rows below leave it out. */
  columns?: number
  rows?: number
  /** Six hexadecimal digits. */
  fill?: string
}

export interface FormTable {
  /** Of the columns, in twentieths of a point. */
  widths: readonly number[]
  /** Stand above the others on every page. */
  head: readonly (readonly FormCell[])[]
  rows: readonly (readonly FormCell[])[]
  /** The sums; they stand on one page, with the row above and the line below them. */
  foot?: readonly (readonly FormCell[])[]
}

const twentieths = (points: number) => Math.round(points * 20)

export function formParagraphXml({
  text,
  bold,
  italic,
  align,
  points = 11,
  after = 0,
  onNewPage,
}: FormText): string {
  const marks: EditorMark[] = [{ type: 'textStyle', attrs: { fontSize: `${points}pt` } }]
  if (bold) marks.push({ type: 'bold' })
  if (italic) marks.push({ type: 'italic' })
  const properties =
    (onNewPage ? '<w:pageBreakBefore/>' : '') +
    `<w:spacing w:before="0" w:after="${twentieths(after)}" w:line="252" w:lineRule="auto"/>` +
    (align ? `<w:jc w:val="${align}"/>` : '') +
    `<w:rPr><w:sz w:val="${points * 2}"/></w:rPr>`
  return `<w:p><w:pPr>${properties}</w:pPr>${text && textRunsXml(text, marks)}</w:p>`
}

const BORDERS = ['top', 'left', 'bottom', 'right', 'insideH', 'insideV']
  .map((side) => `<w:${side} w:val="single" w:sz="4" w:space="0" w:color="000000"/>`)
  .join('')

function cellXml(cell: FormCell, width: number, merge: string): string {
  const { columns = 1, fill, lines = [{ align: 'center', text: '', ...cell }] } = cell
  const properties =
    `<w:tcW w:w="${width}" w:type="dxa"/>` +
    (columns > 1 ? `<w:gridSpan w:val="${columns}"/>` : '') +
    merge +
    (fill ? `<w:shd w:val="clear" w:color="auto" w:fill="${fill}"/>` : '') +
    '<w:vAlign w:val="center"/>'
  const content = lines.map((line) => formParagraphXml({ points: 10, ...line })).join('')
  return `<w:tc><w:tcPr>${properties}</w:tcPr>${content}</w:tc>`
}

/** A table with lines around its cells, whose rows are never split between pages. */
export function formTableXml({ widths, head, rows, foot = [] }: FormTable): string {
  const widthOf = (column: number, columns = 1) =>
    widths.slice(column, column + columns).reduce((sum, width) => sum + width, 0)
  /** Cells of earlier rows that reach further down, by their first column. */
  const reaching = new Map<number, { cell: FormCell; left: number }>()
  const rowXml = (cells: readonly FormCell[], isHead: boolean) => {
    const waiting = [...cells]
    let xml = ''
    for (let column = 0; column < widths.length; ) {
      const above = reaching.get(column)
      const cell = above?.cell ?? waiting.shift()
      if (!cell) break
      const { columns = 1, rows: height = 1 } = cell
      const left = (above?.left ?? height) - 1
      if (left) reaching.set(column, { cell, left })
      else reaching.delete(column)
      const merge = above ? '<w:vMerge/>' : height > 1 ? '<w:vMerge w:val="restart"/>' : ''
      xml += cellXml(above ? { ...cell, text: '', lines: undefined } : cell, widthOf(column, columns), merge)
      column += columns
    }
    return `<w:tr><w:trPr><w:cantSplit/>${isHead ? '<w:tblHeader/>' : ''}</w:trPr>${xml}</w:tr>`
  }
  const body = rows.map((cells) => rowXml(cells, false))
  const last = foot.length ? body.splice(-1) : []
  const sums = [...last, ...foot.map((cells) => rowXml(cells, false))].map(keepWithNext)
  return (
    `<w:tbl><w:tblPr><w:tblW w:w="${widthOf(0, widths.length)}" w:type="dxa"/><w:jc w:val="center"/>` +
    `<w:tblBorders>${BORDERS}</w:tblBorders><w:tblLayout w:type="fixed"/>` +
    '<w:tblCellMar><w:left w:w="57" w:type="dxa"/><w:right w:w="57" w:type="dxa"/></w:tblCellMar></w:tblPr>' +
    `<w:tblGrid>${widths.map((width) => `<w:gridCol w:w="${width}"/>`).join('')}</w:tblGrid>` +
    `${head.map((cells) => rowXml(cells, true)).join('')}${[...body, ...sums].join('')}</w:tbl>`
  )
}
