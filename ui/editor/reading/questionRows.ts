import { hasContent, nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import { findChoices, findStatements } from './choices'

const LONE_NUMBER = /^\s*((?:câu|bài|question)?\s*\d{1,3})\s*(?:[.:)]\s*)?$/iu
const OWN_LABEL = /^\s*(?:câu|question)\s*\d{1,3}\s*[.:)]/iu

const text = (value: string, ...marks: string[]): EditorNode => ({
  type: 'text',
  text: value,
  marks: marks.map((type) => ({ type })),
})

/** The cell's blocks behind a label: in its first paragraph, or in one of its own. */
function labelled(label: EditorNode, blocks: readonly EditorNode[]): EditorNode[] {
  const [first, ...rest] = blocks
  if (first?.type !== 'paragraph') return [{ type: 'paragraph', content: [label] }, ...blocks]
  return [{ ...first, content: [label, ...(first.content ?? [])] }, ...rest]
}

const ANSWER_TITLE = /^(?:đáp án|đ\/?a|answer|key)$/iu

/** What a cell adds to its question; its column's title may name it as a choice or the answer. */
function cellBlocks(cell: EditorNode, title: string): EditorNode[] {
  const blocks = (cell.content ?? []).filter(hasContent)
  if (!blocks.length) return []
  if (/^[A-D]\.?$/.test(title)) return labelled(text(`${title[0]}. `), blocks)
  if (ANSWER_TITLE.test(title)) return labelled(text('Đáp án: '), blocks)
  return /^(?:điểm|mức độ|ghi chú|stt)$/iu.test(title) ? [] : blocks
}

const isAsked = (blocks: readonly EditorNode[]): boolean =>
  findChoices(blocks).length > 0 || findStatements(blocks).length > 1

/** The questions of a table with one in each row; null when it is another table, such as one of answers. */
function questionsInRows(table: EditorNode): EditorNode[] | null {
  if (table.type !== 'table' || !/\d/.test(nodeText(table))) return null
  const rows = (table.content ?? []).map(({ content = [] }) => content)
  const titles = (rows[0] ?? []).map((cell) => nodeText(cell).trim())
  const questions: EditorNode[][] = []
  const blocks = rows.flatMap((cells, r) => {
    const number = LONE_NUMBER.exec(nodeText(cells[0] ?? table))?.[1].trim()
    const own = cells
      .slice(number ? 1 : 0)
      .flatMap((cell, c) => cellBlocks(cell, titles[c + (number ? 1 : 0)]))
    if (number) {
      const label = /^\d/.test(number) ? `Câu ${number}` : number
      questions.push(labelled(text(`${label}. `, 'bold'), own))
      return questions.at(-1)!
    }
    if (own.length && OWN_LABEL.test(nodeText(own[0]))) questions.push(own)
    // Titles of columns.
    return r || questions.length ? own : []
  })
  return questions.length > 1 && questions.filter(isAsked).length * 2 >= questions.length ? blocks : null
}

/** Where the answers stand in a table with a question in each row; null when it is another table. */
export function answerColumns(table: EditorNode): number[] | null {
  if (!questionsInRows(table)) return null
  return (table.content![0].content ?? []).flatMap((cell, c) =>
    ANSWER_TITLE.test(nodeText(cell).trim()) ? [c] : [],
  )
}

/** Some papers have each question in a row of a table; for all work with questions they stand one below the other. */
export const openQuestionRows = (nodes: readonly EditorNode[]): EditorNode[] =>
  nodes.flatMap((node) => questionsInRows(node) ?? [node])
