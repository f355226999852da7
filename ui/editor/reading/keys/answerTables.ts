import { isTextblock, nodeText } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import type { ReadPart, ReadQuestion } from '../reading'
import { type AnswerKeys, keyKind, readKeyList, trueFalseKey } from '../words/keys'
import type { PartHeading } from '../words/parts'
import { concludedLetter } from '../words/solution'
import { readValue } from '../words/values'
import { readAnswerTable } from './keyTables'

/** What a block is among the answers. */
export type KeyLine =
  | ({ kind: 'part' } & PartHeading)
  | { kind: 'question'; number: number }
  /** A title over answers. */
  | { kind: 'answers' }
  | { kind: 'end' }
  | { kind: 'text' }

/** A block among the answers. */
export type KeyBlock = KeyLine & { node: EditorNode }

const LONGEST_VALUE = 30

/** A typed or stored answer in the form of its question's type; empty when it can't be one. */
export function answerAs(type: QuestionType, typed: string): string {
  const text = typed.trim()
  const letter = /^\(?([A-F])(?:\s*[.):(–-]|\)?\s*$)/iu.exec(text)?.[1].toUpperCase() ?? ''
  if (type === 'tn') return letter
  if (type === 'ds') {
    const marks = trueFalseKey(text)
    return marks.length === 4 ? marks : ''
  }
  // A sentence is an explanation, no value.
  return letter || text.length > LONGEST_VALUE ? '' : text
}

/** Answers by question number, of one part when the paper has several tables. */
export interface AnswerTable {
  rank?: number
  answers: Map<number, string>
}

/** The pairs of a table in which every second row holds the answers to the numbers above it. */
function* readPairs(table: EditorNode): Generator<[number, string]> {
  const rows = (table.content ?? []).map((row) => (row.content ?? []).map((cell) => nodeText(cell).trim()))
  // Numbers that count on down a column have their answers beside them, which may be numbers too.
  const countsOn = (r: number, c: number) =>
    /^\d+$/.test(rows[r]?.[c] ?? '') && Number(rows[r + 1]?.[c]) === Number(rows[r][c]) + 1
  if (rows.some((row, r) => countsOn(r, 0) || row.some((_, c) => countsOn(r, c) && countsOn(r + 1, c))))
    return
  for (let r = 0; r + 1 < rows.length; r += 2) {
    // In a marking guide a question's number stands before its solution.
    if (rows[r].slice(1).some((text) => text && !/^\d+$/.test(text))) continue
    for (const [c, text] of rows[r].entries())
      if (/^\d+$/.test(text)) yield [Number(text), rows[r + 1][c] ?? '']
  }
}

const CODE = /^(?:mã\s*(?:đề)?|đề)?\s*(?::\s*)?(\d{3,4})$/iu
const CODE_IN_HEADER = /mã\s*đề(?:\s+thi)?\s*(?:[:.]\s*)?(\d{3,4})(?!\d)/iu

/** The test code that a paper already has, in its header or at its end; empty when it has none. */
export const printedCode = (nodes: readonly EditorNode[]): string =>
  CODE_IN_HEADER.exec(nodes.map(nodeText).join(' '))?.[1] ?? ''

/** A table for several test codes without the answers of the other ones. */
function forCode(table: EditorNode, code: string): EditorNode {
  const rows = table.content ?? []
  const codes = rows.map(({ content = [] }) =>
    content.map((cell) => CODE.exec(nodeText(cell).trim())?.[1] ?? ''),
  )
  if (codes.filter(([first]) => first).length > 1)
    return { ...table, content: rows.filter((_, r) => !codes[r][0] || codes[r][0] === code) }

  // Further down such numbers are answers.
  const head = codes.slice(0, 2).findIndex((row) => row.filter(Boolean).length > 1)
  if (head < 0 || (head && /\d/.test(nodeText(rows[0])))) return table
  const below = rows.slice(head + 1)
  // Questions 101 to 120 with their answers below them: no codes.
  if (!below.some(({ content = [] }) => content[0] && /\d/.test(nodeText(content[0])))) return table
  // Merged cells above would shift the columns.
  if (below.some(({ content }) => content?.length !== codes[head].length)) return { ...table, content: [] }
  const isOwn = (_: EditorNode, column: number) => !codes[head][column] || codes[head][column] === code
  return { ...table, content: below.map((row) => ({ ...row, content: row.content?.filter(isOwn) })) }
}

const cellText = (cell: EditorNode): string => nodeText(cell).trim() || readValue(cell)

/** What the columns are called that say how much an answer is worth. */
export const POINTS = /^(?:(?:thang|biểu|số)\s*)?điểm(?!\p{L})/iu

/** "Câu | Đáp án | Câu | Đáp án": several lists side by side, one below the other. */
function stacked(rows: string[][]): string[][] {
  const [head = []] = rows
  const width = head.indexOf(head[0], 1)
  const isRepeated = width > 1 && head[0] !== '' && head.every((title, c) => title === head[c % width])
  if (!isRepeated || head.some((title) => /\d/.test(title))) return rows
  const lists = Array.from({ length: head.length / width }, (_, k) =>
    rows.slice(1).map((row) => row.slice(k * width, (k + 1) * width)),
  )
  return [head.slice(0, width), ...lists.flat()]
}

/** The answers that a table lists, in whatever shape; those of each type in a list of their own. */
function readTable(whole: EditorNode, code: string): [number, string][][] {
  const table = forCode(whole, code)
  const all = (table.content ?? []).map(({ content = [] }) => content.map(cellText))
  const rows = all.map((row) => row.filter((_, c) => !POINTS.test(all[0][c] ?? '')))
  const keys = readAnswerTable(stacked(rows))
  if (keys) return [keys.tn, keys.ds, keys.tln].map((answers) => [...answers])
  const pairs = [...readPairs(table)]
  return [pairs.length ? pairs : rows.flat().flatMap(readKeyList)]
}

/** Answers by their numbers; a number that comes again, or another part's heading, begins a new table. */
class Tables {
  readonly all: AnswerTable[] = []
  private isNew = true

  constructor(private rank?: number) {}

  begin(rank: number): void {
    this.rank = rank
    this.isNew = true
  }

  add(pairs: readonly (readonly [number, string])[]): void {
    if (!pairs.length) return
    if (this.isNew || pairs.some(([number]) => this.all.at(-1)!.answers.has(number)))
      this.all.push({ rank: this.rank, answers: new Map() })
    this.isNew = false
    for (const [number, answer] of pairs) this.all.at(-1)!.answers.set(number, answer)
  }
}

/**
 * The answers of a section: its tables and lists such as "1.A 2.B". Where none has letters, what its solutions choose
 * stands for them.
 */
export function readAnswerTables(blocks: readonly KeyBlock[], rank?: number, code = ''): AnswerTable[] {
  const [tables, lists, solutions] = [1, 2, 3].map(() => new Tables(rank))
  let solved: number | undefined
  /** Its number may stand in its solution once more. */
  let last: number | undefined
  for (const block of blocks) {
    const { node } = block
    if (block.kind === 'part') {
      for (const kind of [tables, lists, solutions]) kind.begin(block.rank)
      last = undefined
    }
    if (block.kind === 'question' && block.number !== last) solved = block.number
    if (node.type === 'table') for (const answers of readTable(node, code)) tables.add(answers)
    else if (isTextblock(node)) {
      const text = nodeText(node)
      lists.add(readKeyList(text))
      const letter = concludedLetter(text)
      if (solved !== undefined && letter) {
        solutions.add([[solved, letter]])
        last = solved
        solved = undefined
      }
    }
  }
  const isOf =
    (kind: keyof AnswerKeys) =>
    ({ answers }: AnswerTable) =>
      kind ===
      ([...answers.values()].some((key) => /^[A-F]$/.test(key))
        ? 'tn'
        : keyKind(answers.values().next().value!))
  // In the order of every paper. One part may have its answers in a table, the next one in lines, and so a late question.
  return (['tn', 'ds', 'tln'] as const).flatMap((kind) => {
    const found: AnswerTable[] = []
    for (const { all } of [tables, lists, ...(kind === 'tn' ? [solutions] : [])]) {
      const known = new Set(found.flatMap(({ answers }) => [...answers.keys()]))
      const isNew = ({ answers }: AnswerTable) => ![...answers.keys()].some((number) => known.has(number))
      found.push(...all.filter(isOf(kind)).filter(isNew))
    }
    return found
  })
}

type Served = Map<ReadQuestion, string>

/** The answers for these questions: by their printed numbers, or counting the multiple-choice ones from 1. */
function serve(answers: Map<number, string>, questions: readonly ReadQuestion[]): Served {
  const collect = (asked: readonly ReadQuestion[], numberOf: (question: ReadQuestion, i: number) => number) =>
    new Map(
      asked
        .map(
          (question, i) =>
            [question, answerAs(question.type, answers.get(numberOf(question, i)) ?? '')] as const,
        )
        .filter(([, answer]) => answer),
    )
  const choosing = questions.filter(({ type }) => type === 'tn')
  const counted = collect(choosing, (_, i) => i + 1)
  const numbers = new Set(questions.map(({ number }) => number))
  // Where parts begin anew, the letters are for those with choices.
  const asked = numbers.size < questions.length ? choosing : questions
  if (new Set(asked.map(({ number }) => number)).size < asked.length) return counted
  const printed = collect(asked, ({ number }) => number)
  const isMeant = printed.size === counted.size && [...answers.keys()].every((number) => numbers.has(number))
  return isMeant || printed.size > counted.size ? printed : counted
}

/** Which answer each question gets from the tables. Where that is doubtful it gets none, and the teacher is asked. */
export function serveAnswers(parts: readonly ReadPart[], tables: readonly AnswerTable[]): Served {
  const waiting = [...parts]
  const served: Served = new Map()
  const give = (answers: Map<number, string>, to: readonly ReadPart[]) => {
    for (const [question, answer] of serve(
      answers,
      to.flatMap(({ qs }) => qs),
    ))
      served.set(question, answer)
    for (const part of to) waiting.splice(waiting.indexOf(part), 1)
  }

  const others = tables.filter(({ rank, answers }) => {
    const own = waiting.find((part) => part.rank === rank)
    if (own) give(answers, [own])
    return !own
  })
  const numbers = others.flatMap(({ answers }) => [...answers.keys()])
  if (new Set(numbers).size === numbers.length) {
    // No number comes twice: together the tables are one. Values answer the only part that has no choices.
    const all = new Map(others.flatMap(({ answers }) => [...answers]))
    const own = waiting.filter(({ qs }) => qs.length === all.size && serve(all, qs).size === all.size)
    if (others.length) give(all, own.length === 1 ? own : [...waiting])
  } else if (others.length === waiting.length) {
    others.forEach(({ answers }) => {
      give(answers, [waiting[0]])
    })
  } else {
    for (const { answers } of others) {
      const fitting = waiting.filter(({ qs }) => qs.length === answers.size && serve(answers, qs).size)
      if (fitting.length === 1) give(answers, fitting)
    }
  }
  return served
}
