import { hasContent, isTextblock, nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import { type AnswerTable, printedCode, readAnswerTables } from './answerTables'
import { findChoices, findStatements } from './choices'
import { isKeyNode, markKeys } from './keyLines'
import { loneKey } from './keys'
import { type Line, type Numbering, readLine } from './lines'
import { readSolutions, type ToldSolution } from './markingGuide'
import { newQuestion, type Part, type Question, questionsOf } from './paper'
import { literaturePart } from './questionLabels'
import { isBold } from './sharedText'
import { solvedAnswer, startsSolution } from './solution'
import { readValue } from './values'

interface AnswerLine {
  line?: EditorNode
  value: string
}

/** The nodes of a document, each where it belongs, before the questions are looked at. */
export interface Reading {
  header: EditorNode[]
  parts: Part[]
  /** The parts' numerals. */
  ranks: Map<Part, number>
  /** What was typed below the questions as their answers; the lines are still among their nodes. */
  answerLines: Map<Question, AnswerLine>
  tables: AnswerTable[]
  /** What stands below all questions and explains their answers. */
  solutions: ToldSolution[]
}

const isBoundary = ({ kind }: Line) => kind === 'part' || kind === 'question'

/**
 * Where the answers end that a heading opens: mostly with the document, but the exam may go on behind the key of a
 * part. The heading's own index when it is only a line of its question.
 */
function answersEnd(
  nodes: readonly EditorNode[],
  lines: readonly Line[],
  at: number,
  rank: number,
  question?: Question,
): number {
  const heading = lines[at]
  const boundaries = lines.flatMap((line, i) => (i > at && isBoundary(line) ? [i] : []))
  const [next = nodes.length, afterNext] = boundaries
  const below = nodes.slice(at + 1, next)
  // "Đáp án nào đúng?" above the choices.
  if (question && !findChoices(question.nodes).length && findChoices(below).length) return at
  const line = lines[next]
  // "HƯỚNG DẪN GIẢI" may stand below each question, also the last one.
  const isOwn = question && !readAnswerTables(below, lines.slice(at + 1, next)).length
  if (!line) {
    const above = question ? nodes.slice(0, nodes.indexOf(question.nodes[0])) : []
    const isTitle = heading.kind === 'answers' && heading.title
    const isHabit = !isTitle && above.some((node) => startsSolution(nodeText(node)))
    const isTold = isHabit || solvedAnswer([...(question?.nodes ?? []), ...nodes.slice(at)], 'tn')
    return isOwn && isTold ? at : nodes.length
  }

  // In a list of answers the numbers begin again.
  const asked = nodes.slice(next, afterNext)
  const isAsked = findChoices(asked).length > 0 || findStatements(asked).length > 1
  const goesOn =
    line.kind === 'part'
      ? line.rank > rank && lines[afterNext]?.kind === 'question'
      : line.kind === 'question' &&
        (line.number > (question?.number ?? 0) || (isAsked && heading.kind === 'answers' && !heading.title))
  if (!goesOn) return nodes.length
  return readAnswerTables(below, lines.slice(at + 1, next)).length ? next : at
}

/** Takes the heading off the end of a question's nodes that stands above the next part: its bold lines. */
function takeHeading(nodes: EditorNode[]): EditorNode[] {
  const last = nodes.findLastIndex((node) => !isBold(node) || /^\s*\(?[A-D]\s*[.)]/.test(nodeText(node)))
  return nodes.splice(Math.max(last, 0) + 1)
}

/** A formula or picture alone on its line looks like a blank one: below the last question it would be lost in the tail. */
function keepDrawings(part: Part): void {
  const { qs, tail = [] } = part
  const end = tail.findIndex((node) => nodeText(node).trim())
  const last = tail.slice(0, end < 0 ? tail.length : end).findLastIndex(hasContent)
  if (last < 0 || !qs.length) return
  qs.at(-1)!.nodes.push(...tail.splice(0, last + 1))
  if (!tail.length) part.tail = undefined
}

/** Goes through the document once and puts every node where it belongs; answers are kept apart from the paper. */
export function readParts(nodes: readonly EditorNode[], numbering: Numbering): Reading {
  const lines = markKeys(
    nodes,
    nodes.map((node) => readLine(node, numbering)),
  )
  const header: EditorNode[] = []
  const parts: Part[] = []
  const ranks = new Map<Part, number>()
  const answerLines = new Map<Question, AnswerLine>()
  const tables: AnswerTable[] = []
  const solutions: ToldSolution[] = []
  let part: Part | undefined
  let question: Question | undefined
  /** Blank lines, page breaks and end marks: whose they are shows only in what follows. */
  let pending: EditorNode[] = []
  let isPastEnd = false
  /** Since the last question a lesson has gone on to something else. */
  let isLater = false

  /** "II. VIẾT" may have a single task below it, without a number. */
  let lone = -1
  const loneTask = (heading: number): number => {
    if (literaturePart(nodeText(nodes[heading]))?.isReading !== false) return -1
    const next = lines.findIndex(
      (line, i) => i > heading && (isBoundary(line) || line.kind === 'end' || line.kind === 'answers'),
    )
    const task = nodes.findIndex((node, i) => i > heading && hasContent(node))
    return lines[next]?.kind === 'question' || (next > 0 && task >= next) ? -1 : task
  }

  const place = () => question?.nodes ?? part?.head ?? header
  const settle = (target: EditorNode[]) => {
    target.push(...pending)
    pending = []
    isPastEnd = false
  }
  const close = () => {
    if (pending.length) {
      if (part) part.tail ??= []
      settle(part?.tail ?? header)
    }
    question = undefined
  }
  const open = (head: EditorNode[], line: Extract<Line, { kind: 'part' }>, title?: EditorNode) => {
    part = {
      title: title ? nodeText(title) : '',
      head,
      type: line.type,
      qs: [],
      ...(line.module !== undefined && { module: line.module }),
    }
    parts.push(part)
    ranks.set(part, line.rank)
  }

  for (let i = 0; i < nodes.length; i++) {
    const node = nodes[i]
    const line = lines[i]

    if (line.kind === 'result' || line.kind === 'lesson') isLater = true
    if (line.kind === 'result') {
      const next = nodes.findIndex(
        ({ type }, k) => k > i && (type === 'heading' || lines[k].kind === 'lesson'),
      )
      const end = next < 0 ? nodes.length : next
      const own = nodes.slice(i, end)
      if (part) tables.push(...readAnswerTables(own, lines.slice(i, end), ranks.get(part), ''))
      else header.push(...own)
      close()
      i = end - 1
      continue
    }
    // A lesson goes on behind its questions.
    if (line.kind === 'lesson') close()
    const isAnswer = line.kind === 'answer' || (line.kind === 'listed' && line.number === question?.number)
    if (question && isAnswer) {
      answerLines.set(question, { line: node, value: line.value })
      settle(question.nodes)
      question.nodes.push(node)
      continue
    }
    const isKey = line.kind === 'answers' || line.kind === 'listed'
    if (isKey && !part) {
      const end = lines.findIndex((other, k) => k > i && isBoundary(other))
      const last = nodes.findLastIndex((node, k) => k >= i && k < end && isKeyNode(node, lines[k]))
      if (last >= 0) {
        tables.push(...readAnswerTables(nodes.slice(i, last + 1), lines.slice(i, last + 1)))
        const hasLetters = tables.some(({ answers }) =>
          [...answers.values()].some((key) => /^[A-D]$/.test(key)),
        )
        // Letters without anything to choose from: this is the answer file of another paper.
        if (hasLetters && !findChoices(nodes.slice(last + 1), 'tn').length) break
        i = last
        continue
      }
    }
    if (isKey && part) {
      const end = answersEnd(nodes, lines, i, ranks.get(part)!, question)
      if (end > i) {
        // The answers' own page goes with them.
        if (end === nodes.length) {
          pending.splice(pending.findLastIndex(hasContent) + 1)
          // "HẾT" may stand below them.
          const mark = isPastEnd ? -1 : lines.findIndex(({ kind }, k) => k > i && kind === 'end')
          if (mark > 0) pending.push(nodes[mark])
        }
        const code = printedCode([...header, ...pending])
        close()
        const rank = end < nodes.length ? ranks.get(part) : undefined
        tables.push(...readAnswerTables(nodes.slice(i, end), lines.slice(i, end), rank, code))
        solutions.push(...readSolutions(nodes.slice(i, end), lines.slice(i, end)))
        i = end - 1
        continue
      }
      const below = nodes.slice(i + 1).find(hasContent)
      if (question && below) answerLines.set(question, { value: loneKey(readValue(below)) })
    }
    if (line.kind === 'part') {
      close()
      open([node], line, node)
      lone = loneTask(i)
      continue
    }
    if (part && i === lone) {
      question = newQuestion([node], 'tl', 1)
      part.qs.push(question)
      continue
    }
    // Where questions have plain numbers, "2." may be an item inside question 5.
    if (
      line.kind === 'question' &&
      !(numbering.isPlain && question && line.number !== 1 && line.number <= question.number)
    ) {
      settle(place())
      if (!part) open([], { kind: 'part', type: null, rank: 1 })
      // Numbers begin anew in a new part, whatever its heading says.
      else if (question && line.number === 1 && question.number > 1 && !numbering.isPlain)
        open(takeHeading(question.nodes), { kind: 'part', type: null, rank: ranks.get(part)! + 1 })
      else if (isLater && line.number <= (part.qs.at(-1)?.number ?? 0))
        open([], { kind: 'part', type: null, rank: ranks.get(part)! + 1 })
      isLater = false
      question = newQuestion([node], part!.type ?? 'tln', line.number)
      part!.qs.push(question)
      continue
    }
    if (question && (line.kind === 'space' || line.kind === 'end' || isPastEnd)) {
      isPastEnd ||= line.kind === 'end'
      const isEmpty = isTextblock(node) && !node.content
      if (isEmpty && !pending.length) question.nodes.push(node)
      else pending.push(node)
      continue
    }
    settle(place())
    place().push(node)
  }
  close()
  for (const part of parts) keepDrawings(part)
  for (const question of questionsOf({ parts })) question.written = [...question.nodes]
  return { header, parts, ranks, answerLines, tables, solutions }
}
