import { literaturePart } from '../../editor/reading/questionLabels'
import { elementText } from './text'

/** What a marking guide says of one question. */
export interface GuidedSolution {
  num: number
  /** Of a paper whose parts are named in the table. */
  isFirstPart: boolean
  blocks: Element[]
}

const POINTS = /^(?:(?:thang|biểu|số)\s*)?điểm(?!\p{L})/iu
const CONTENT = /nội dung|đáp án|hướng dẫn|lời giải|yêu cầu|kết quả/iu
const ITEM = /^ý$/iu
const QUESTION = /^(?:câu|bài)(?!\p{L})/iu
/** "Bài 1 (2 điểm)", "1", "1a"; in the column of the solutions "1" is no question. */
const NUMBER = /^(?:(câu|bài)(?:\s*số)?\s*)?(\d{1,3})(?!\d|[.,]\d)/iu

type Cells = ReadonlyMap<number, HTMLTableCellElement>

/** The cells of each row by their columns; one that reaches down is found in its first row alone. */
function cellsByColumn(table: HTMLTableElement): Cells[] {
  const covered: number[] = []
  return Array.from(table.rows, (row) => {
    const cells = new Map<number, HTMLTableCellElement>()
    let column = 0
    for (const cell of row.cells) {
      while (covered[column]) column++
      cells.set(column, cell)
      for (let i = 0; i < cell.colSpan; i++) covered[column++] = cell.rowSpan
    }
    covered.forEach((rows, i) => {
      covered[i] = Math.max(0, rows - 1)
    })
    return cells
  })
}

const columnOf = (cells: Cells, title: RegExp): number | undefined =>
  [...cells].find(([, cell]) => title.test(elementText(cell)))?.[0]

/** The solutions of a table "Bài | Nội dung | Điểm", as schools hand them in; null when it is another one. */
export function readMarkingGuide(table: Element): GuidedSolution[] | null {
  const rows = cellsByColumn(table as HTMLTableElement)
  const head = rows.findIndex(
    (cells) => columnOf(cells, POINTS) !== undefined && columnOf(cells, CONTENT) !== undefined,
  )
  if (head < 0) return null
  const content = columnOf(rows[head], CONTENT)!
  const item = columnOf(rows[head], ITEM)
  // In front of it may stand the part.
  const question = columnOf(rows[head], QUESTION) ?? 0
  const solutions: GuidedSolution[] = []
  let parts = 0
  let isNewPart = false
  for (const cells of rows.slice(head + 1)) {
    if (question && cells.get(0)?.textContent?.trim()) {
      parts++
      isNewPart = true
    }
    const solution = cells.get(content)
    if (!solution || literaturePart(elementText(solution))) continue
    const first = cells.get(question)
    const [, word, number] = (first && NUMBER.exec(elementText(first))) || []
    // A part with a single task gives it no number.
    const isOnly = !number && isNewPart && parts > 1
    if ((number && (content > 0 || word)) || isOnly)
      solutions.push({ num: Number(number ?? 1), isFirstPart: parts === 1, blocks: [] })
    isNewPart = false
    const letter = item !== undefined && cells.get(item)?.textContent?.trim()
    if (letter) solution.firstElementChild?.prepend(`${letter} `)
    solutions.at(-1)?.blocks.push(...solution.children)
  }
  return solutions.length ? solutions : null
}
