import { hasContent, isTextblock, lineOf, nodeText } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import { answerOfText, keyKind, keyWithUnit, letterOfLine, loneKey, readKeyList } from '../words/keys'
import { literaturePart } from '../words/literature'
import { statedLetter } from '../words/solution'
import { readValue } from '../words/values'
import { type KeyBlock, POINTS, readAnswerTables } from './answerTables'

/** What a marking guide, or the solutions at the end of a paper, say of one question. */
export interface ToldSolution {
  number: number
  /** The part that its question stands in, by its numeral. */
  rank?: number
  /** Of that part. */
  type?: QuestionType | null
  nodes: EditorNode[]
  /** What stands behind its number. */
  answer?: string
  /** It stands in a marking guide, which is mostly for essays. */
  isGuide?: true
}

/** What the columns of a marking guide are called. */
const CONTENT = /nội dung|đáp án|hướng dẫn|lời giải|yêu cầu|kết quả/iu
const ITEM = /^ý$/iu
const QUESTION = /^(?:câu|bài)(?!\p{L})/iu
/** "Bài 1 (2 điểm)", "1", "1a"; in the column of the solutions "1" is no question. */
const NUMBER = /^(?:(câu|bài)(?:\s*số)?\s*)?(\d{1,3})(?!\d|[.,]\d)/iu

type Cells = ReadonlyMap<number, EditorNode>

/** The cells of each row by their columns; one that reaches down is found in its first row alone. */
function cellsByColumn({ content: rows = [] }: EditorNode): Cells[] {
  const covered: number[] = []
  return rows.map((row) => {
    const cells = new Map<number, EditorNode>()
    let column = 0
    for (const cell of row.content ?? []) {
      while (covered[column]) column++
      cells.set(column, cell)
      for (let i = 0; i < (cell.attrs?.colspan ?? 1); i++) covered[column++] = cell.attrs?.rowspan ?? 1
    }
    covered.forEach((left, i) => {
      covered[i] = Math.max(0, left - 1)
    })
    return cells
  })
}

const columnOf = (cells: Cells, title: RegExp): number | undefined =>
  [...cells].find(([, cell]) => title.test(lineOf(cell)))?.[0]

const withLetter = (letter: string, [first, ...others]: readonly EditorNode[]): EditorNode[] => [
  { ...first, content: [{ type: 'text', text: `${letter} ` }, ...(first.content ?? [])] },
  ...others,
]

const TOTAL = /^(?:tổng|cộng)(?!\p{L}).{0,20}$/iu

/** A row's text, and what stands beside it in the column of points, line by line. */
interface Step {
  nodes: readonly EditorNode[]
  points: readonly string[]
}

/** The steps of a solution, each with its points; those of the only one are what the whole question is worth. */
function withPoints(steps: readonly Step[]): EditorNode[] {
  const isWhole = steps.length < 2 && !steps.some(({ points }) => points.length > 1)
  return steps.flatMap(({ nodes, points }) => {
    if (isWhole || !points.length) return nodes
    const places = nodes.flatMap((node, i) => (hasContent(node) ? [i] : []))
    const isBeside = points.length === places.length
    return nodes.map((node, i) => {
      const worth = isBeside ? points[places.indexOf(i)] : i === places.at(-1) && points.join(' + ')
      if (!worth || !isTextblock(node)) return node
      return { ...node, content: [...(node.content ?? []), { type: 'text', text: ` (${worth}\u00a0điểm)` }] }
    })
  })
}

const pointsIn = (cell: EditorNode | undefined): string[] =>
  (cell?.content ?? []).map(lineOf).flatMap((line) => /^\s*(\d+(?:[.,]\d+)?)\s*đ?\s*$/u.exec(line)?.[1] ?? [])

/** The solutions of a table "Bài | Nội dung | Điểm", as schools hand them in; null when it is another one. */
export function readMarkingGuide(table: EditorNode): ToldSolution[] | null {
  const rows = table.type === 'table' ? cellsByColumn(table) : []
  const head = rows.findIndex(
    (cells) => columnOf(cells, POINTS) !== undefined && columnOf(cells, CONTENT) !== undefined,
  )
  if (head < 0) return null
  const content = columnOf(rows[head], CONTENT)!
  const item = columnOf(rows[head], ITEM)
  // In front of it may stand the part.
  const question = columnOf(rows[head], QUESTION) ?? 0
  const worth = columnOf(rows[head], POINTS)!
  const solutions: (Omit<ToldSolution, 'nodes'> & { steps: Step[] })[] = []
  let parts = 0
  let isNewPart = false
  for (const cells of rows.slice(head + 1)) {
    if (question && lineOf(cells.get(0) ?? { type: 'tableCell' })) {
      parts++
      isNewPart = true
    }
    const solution = cells.get(content)
    if (!solution || literaturePart(lineOf(solution)) || TOTAL.test(lineOf(solution).trim())) continue
    const first = cells.get(question)
    const [, word, number] = (first && NUMBER.exec(lineOf(first))) || []
    // A part with a single task gives it no number.
    const isOnly = !number && isNewPart && parts > 1
    if ((number && (content > 0 || word)) || isOnly)
      solutions.push({ number: Number(number ?? 1), ...(parts && { rank: parts }), steps: [] })
    isNewPart = false
    const told = cells.get(item ?? -1)
    const letter = told && lineOf(told)
    const own = solution.content ?? []
    const nodes = letter && own.length ? withLetter(letter, own) : own
    solutions.at(-1)?.steps.push({ nodes, points: pointsIn(cells.get(worth)) })
  }
  return solutions.length
    ? solutions.map(({ steps, ...own }) => ({ ...own, nodes: withPoints(steps) }))
    : null
}

const LABEL = /^\s*(?:câu|bài|question)?\s*\d+\s*[.:)]?/iu

/** The key of a line that says nothing else of its question: "Câu 3: B", "3. B. 1945" */
const keyOf = (node: EditorNode): string => {
  const said = readValue(node).replace(LABEL, '').trim()
  return keyWithUnit(said) || answerOfText(said) || letterOfLine(said)
}

/** "Chọn B" explains nothing. */
const saysMore = (nodes: readonly EditorNode[]): boolean => {
  // A letter typed as a formula is still one.
  const reckons = ({ type, attrs }: EditorNode) => type === 'mathInline' && (attrs?.latex?.length ?? 0) > 3
  if (nodes.some(({ content }) => content?.some(reckons))) return true
  const text = nodes.map(nodeText).join(' ').replace(LABEL, '')
  return nodes.length > 1 || (text.trim().length > 25 && !loneKey(text.trim())) || !statedLetter(text)
}

/** Other tables belong to the solution that they stand in. */
const listsKeys = (block: KeyBlock): boolean =>
  block.node.type === 'table' &&
  readAnswerTables([block]).some(({ answers }) => [...answers.values()].some((key) => keyKind(key) !== 'tln'))

/** The solutions of a section of answers, each from its number on. */
export function readSolutions(blocks: readonly KeyBlock[]): ToldSolution[] {
  const found: ToldSolution[] = []
  let part: Pick<ToldSolution, 'rank' | 'type'> = {}
  let current: ToldSolution | undefined
  for (const block of blocks) {
    const { node } = block
    const guide = readMarkingGuide(node)
    if (block.kind === 'part') part = { rank: block.rank, type: block.type }
    const isTitle = block.kind === 'part' || block.kind === 'answers'
    if (isTitle || listsKeys(block)) current = undefined
    if (guide)
      found.push(
        ...guide.map((own) => {
          const answer = loneKey(own.nodes.map(lineOf).join(' ').trim())
          return { ...part, ...own, ...(answer ? { answer, nodes: [] } : { isGuide: true as const }) }
        }),
      )
    else if (block.kind === 'question') {
      const answer = keyOf(node)
      const saysOnlyKeys = answer || readKeyList(nodeText(node)).length > 1
      current = { number: block.number, ...part, answer, nodes: saysOnlyKeys ? [] : [node] }
      found.push(current)
    } else if (block.kind !== 'end') current?.nodes.push(node)
  }
  return found.map((own) => (own.nodes.some(hasContent) && saysMore(own.nodes) ? own : { ...own, nodes: [] }))
}
