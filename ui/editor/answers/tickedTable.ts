import { nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'

/** Columns where pupils tick whether a statement is true or false. */
interface TickColumns {
  /** "Đúng" and "Sai", or one column for both. */
  columns: number[]
  /** The rows with statements. */
  rows: number[]
}

const STATEMENT = /^\s*[a-d]\s*[.)]/
const TRUE = /^(?:đúng|đ|true|t)$/iu
const FALSE = /^(?:sai|s|false|f)$/iu
const EITHER = /^(?:đúng|đ)\s*[-–/]\s*(?:sai|s)$/iu

const cellText = (row: EditorNode, column: number): string => {
  const cell = row.content?.[column]
  return cell ? nodeText(cell).trim() : ''
}

function tickColumns(table: EditorNode): TickColumns | null {
  const [head, ...others] = table.type === 'table' ? (table.content ?? []) : []
  const titles = (head?.content ?? []).map((cell) => nodeText(cell).trim())
  const pair = [TRUE, FALSE].map((title) => titles.findIndex((text) => title.test(text)))
  const either = titles.findIndex((text) => EITHER.test(text))
  const columns = pair.every((column) => column > 0) ? pair : [either]
  const rows = others.flatMap((row, i) =>
    row.content?.some((cell) => STATEMENT.test(nodeText(cell))) ? [i + 1] : [],
  )
  return columns[0] > 0 && rows.length > 1 ? { columns, rows } : null
}

function readRow(row: EditorNode, columns: readonly number[]): string {
  const [first, second] = columns.map((column) => cellText(row, column))
  if (second === undefined) return TRUE.test(first) ? 'Đ' : FALSE.test(first) ? 'S' : ''
  return first && !second ? 'Đ' : second && !first ? 'S' : ''
}

/** The marks "ĐSĐS" of statements that are ticked in a table; empty when one is missing. */
export function tickedStatements(nodes: readonly EditorNode[]): string {
  for (const table of nodes) {
    const found = tickColumns(table)
    if (!found) continue
    const marks = found.rows.map((row) => readRow(table.content![row], found.columns))
    return marks.every(Boolean) ? marks.join('') : ''
  }
  return ''
}

/** The table as pupils get it, with nothing ticked. */
export function withoutTicks(table: EditorNode): EditorNode {
  const found = tickColumns(table)
  if (!found) return table
  const content = table.content!.map((row, r) => {
    if (!found.rows.includes(r)) return row
    const cells = row.content!.map((cell, column) =>
      found.columns.includes(column) && nodeText(cell).trim()
        ? { ...cell, content: cell.content!.slice(0, 1).map(({ content: _, ...empty }) => empty) }
        : cell,
    )
    return { ...row, content: cells }
  })
  return { ...table, content }
}
