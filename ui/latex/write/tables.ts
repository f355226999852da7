import type { EditorNode } from '../../editor/document/types'
import { type PlacedCell, placeCells } from '../../word/write/tables'
import { inColumn, type LatexExportContext, mm } from './context'
import { safeStart } from './inline'

/** Writes the blocks of a cell, which is so wide. */
type WriteBlocks = (context: LatexExportContext, blocks: readonly EditorNode[]) => Promise<string[]>

/** Longer tables go on to the next page. */
const LONGEST_ROWS = 12
const MM_PER_PX = 0.2646

/** In millimetres; columns without a width of their own share what is left. */
function columnWidths(first: readonly PlacedCell[], columns: number, room: number): number[] {
  const given = first.flatMap(({ node, columns: span }) =>
    Array.from({ length: span }, (_, i) => (Number(node?.attrs?.colwidth?.[i]) || 0) * MM_PER_PX),
  )
  if (given.length !== columns || !given.some(Boolean)) return Array(columns).fill(room / columns)
  const open = given.filter((width) => !width).length
  const sum = given.reduce((all, width) => all + width, 0)
  const share = open ? Math.max(10, (room - sum) / open) : 0
  const widths = given.map((width) => width || share)
  const total = widths.reduce((all, width) => all + width, 0)
  return widths.map((width) => (width / total) * room)
}

export async function tableToLatex(
  context: LatexExportContext,
  table: EditorNode,
  writeBlocks: WriteBlocks,
): Promise<string> {
  const { plain, bbt } = table.attrs ?? {}
  const { grid, columns } = placeCells(table.content ?? [])
  if (!grid.some(({ length }) => length)) return ''
  const gap = plain ? 2 : 4
  // Between columns, and for the lines.
  const aside = (gap * 2 * 0.3528 + 0.3) * columns
  const widths = columnWidths(grid[0], columns, context.textMm - aside)
  const bar = plain || bbt ? '' : '|'
  const columnType = (width: number) => (bbt ? 'c' : `>{\\raggedright\\arraybackslash}p{${mm(width)}}`)
  const spec = bbt
    ? `c|${'c'.repeat(columns - 1)}`
    : bar + widths.map((width) => columnType(width) + bar).join('')

  const cellLatex = async ({ node, column, columns: span, rows }: PlacedCell): Promise<string> => {
    const width =
      widths.slice(column, column + span).reduce((sum, own) => sum + own, 0) + (aside / columns) * (span - 1)
    const blocks = node ? await inColumn(context, width, () => writeBlocks(context, node.content ?? [])) : []
    let latex = safeStart(blocks.filter((block) => block.trim()).join(' \\newline '))
    if (latex && node?.type === 'tableHeader') latex = `\\textbf{${latex}}`
    if (latex && rows > 1) latex = `\\multirow{${rows}}{${bbt ? '*' : '='}}{${latex}}`
    if (span === 1) return latex
    return `\\multicolumn{${span}}{${column ? '' : bar}${columnType(width)}${bar}}{${latex}}`
  }

  /** The line below a row passes cells that go on downwards. */
  const lineBelow = (row: readonly PlacedCell[], next: readonly PlacedCell[] | undefined): string => {
    const goesOn = (cell: PlacedCell) =>
      next?.some(
        (below) => !below.node && below.column === cell.column && row.includes(cell) && cell.rows > 1,
      )
    if (!row.some(goesOn)) return '\\hline'
    return row
      .filter((cell) => !goesOn(cell))
      .map((cell) => `\\cline{${cell.column + 1}-${cell.column + cell.columns}}`)
      .join('')
  }

  const rows: string[] = []
  for (const [i, row] of grid.entries()) {
    const cells: string[] = []
    for (const cell of row) cells.push(await cellLatex(cell))
    const missing = columns - row.reduce((sum, cell) => sum + cell.columns, 0)
    cells.push(...Array<string>(Math.max(0, missing)).fill(''))
    rows.push(`${cells.join(' & ')} \\\\${bar && ` ${lineBelow(row, grid[i + 1])}`}`)
  }
  const isLong = bar !== '' && rows.length > LONGEST_ROWS && !context.isColumn
  const hasHead =
    isLong && grid[0].every(({ node, rows: span }) => node?.type === 'tableHeader' && span === 1)
  if (hasHead) rows.splice(1, 0, '\\endhead')
  const name = isLong ? 'longtable' : 'tabular'
  const tabular = [
    `\\begin{${name}}${isLong ? '[l]' : ''}{${spec}}`,
    ...(bar ? ['\\hline'] : []),
    ...rows,
    `\\end{${name}}`,
  ].join('\n')
  if (bbt) return `\\begin{center}\n\\renewcommand{\\arraystretch}{1.5}\n${tabular}\n\\end{center}`
  const start = `{\\renewcommand{\\arraystretch}{1.25}\\setlength{\\tabcolsep}{${gap}pt}`
  return isLong ? `${start}\n${tabular}}` : `${start}\\noindent\n${tabular}\\par}`
}
