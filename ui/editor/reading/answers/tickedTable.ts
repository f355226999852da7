import { nodeText } from '../../document/nodes'
import type { EditorNode } from '../../document/types'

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

const BOXES_LABEL = /^(?:đáp án|đáp số|trả lời|kết quả|kq|đs)\s*:?$/iu

/** The boxes of a row such as "Đáp án | 2 | , | 5 |", by column; the label may stand above them. */
function digitBoxes(table: EditorNode, above: EditorNode | undefined): number[] {
  const [row, ...others] = table.type === 'table' ? (table.content ?? []) : []
  const texts = (row?.content ?? []).map((cell) => nodeText(cell).trim())
  const isOwnLabel = BOXES_LABEL.test(texts[0] ?? '')
  const boxes = texts.slice(Number(isOwnLabel))
  const areBoxes = boxes.length > 2 && boxes.every((text) => /^[\d,.−-]?$/.test(text))
  // Digits without a comma may be what is asked about: "1 | 3 | | 7".
  const isLabelled =
    isOwnLabel || BOXES_LABEL.test(above ? nodeText(above).trim() : '') || boxes.includes(',')
  return !others.length && areBoxes && isLabelled ? boxes.map((_, i) => i + Number(isOwnLabel)) : []
}

/** The value that is written into boxes, a digit in each; empty when there are none. */
export function boxedValue(nodes: readonly EditorNode[]): string {
  for (const [i, table] of nodes.entries()) {
    const boxes = digitBoxes(table, nodes[i - 1])
    if (boxes.length) return boxes.reduce((value, c) => value + cellText(table.content![0], c), '')
  }
  return ''
}

const emptied = (row: EditorNode, columns: readonly number[]): EditorNode => ({
  ...row,
  content: row.content!.map((cell, column) =>
    columns.includes(column) && nodeText(cell).trim()
      ? { ...cell, content: cell.content!.slice(0, 1).map(({ content: _, ...empty }) => empty) }
      : cell,
  ),
})

/** The table as pupils get it, with nothing ticked and nothing in its boxes. */
export function withoutTicks(table: EditorNode, at: number, nodes: readonly EditorNode[]): EditorNode {
  const boxes = digitBoxes(table, nodes[at - 1])
  const { columns, rows } = tickColumns(table) ?? { columns: boxes, rows: boxes.length ? [0] : [] }
  if (!rows.length) return table
  return {
    ...table,
    content: table.content!.map((row, r) => (rows.includes(r) ? emptied(row, columns) : row)),
  }
}
