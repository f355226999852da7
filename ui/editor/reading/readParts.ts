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
import { isSolutionTitle, solvedAnswer, startsSolution } from './solution'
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

/** A document that is read so far; what is open takes the next nodes. */
interface Progress extends Reading {
  nodes: readonly EditorNode[]
  lines: readonly Line[]
  /** Questions have plain numbers, as in English papers. */
  isPlain: boolean
  part?: Part
  question?: Question
  /** Blank lines, page breaks and end marks: whose they are shows only in what follows. */
  pending: EditorNode[]
  isPastEnd: boolean
  /** Since the last question a lesson has gone on to something else. */
  isLater: boolean
  /** Where the single task of a part stands that gives it no number. */
  loneTask: number
}

/** Takes what stands at an index, when it is of its kind, and answers where to go on. */
type Step = (reading: Progress, at: number) => number | undefined

const openNodes = ({ question, part, header }: Progress) => question?.nodes ?? part?.head ?? header

function settle(reading: Progress, target = openNodes(reading)): void {
  target.push(...reading.pending)
  reading.pending = []
  reading.isPastEnd = false
}

function closeQuestion(reading: Progress): void {
  const { part, pending, header } = reading
  if (pending.length) {
    if (part) part.tail ??= []
    settle(reading, part?.tail ?? header)
  }
  reading.question = undefined
}

/** A lesson goes on behind its questions. */
function leaveQuestions(reading: Progress): void {
  closeQuestion(reading)
  reading.isLater = true
}

function openPart(reading: Progress, head: EditorNode[], rank: number, told: Partial<Part> = {}): Part {
  const part: Part = { title: '', head, type: null, qs: [], ...told }
  reading.part = part
  reading.parts.push(part)
  reading.ranks.set(part, rank)
  return part
}

function openQuestion(reading: Progress, { qs }: Part, question: Question): void {
  reading.question = question
  qs.push(question)
}

/** What comes of a lesson's tasks. */
const takeResult: Step = (reading, at) => {
  const { nodes, lines, part, header } = reading
  if (lines[at].kind !== 'result') return
  const next = nodes.findIndex(({ type }, i) => i > at && (type === 'heading' || lines[i].kind === 'lesson'))
  const end = next < 0 ? nodes.length : next
  const own = nodes.slice(at, end)
  if (part) reading.tables.push(...readAnswerTables(own, lines.slice(at, end), reading.ranks.get(part), ''))
  else header.push(...own)
  leaveQuestions(reading)
  return end
}

const takeAnswerLine: Step = (reading, at) => {
  const { question } = reading
  const [node, line] = [reading.nodes[at], reading.lines[at]]
  const isOwn = line.kind === 'answer' || (line.kind === 'listed' && line.number === question?.number)
  if (!question || !isOwn) return
  reading.answerLines.set(question, { line: node, value: line.value })
  settle(reading)
  question.nodes.push(node)
  return at + 1
}

/** Answers above all questions. */
function takeAnswersAbove({ nodes, lines, tables }: Progress, at: number): number | undefined {
  const end = lines.findIndex((line, i) => i > at && isBoundary(line))
  const last = nodes.findLastIndex((node, i) => i >= at && i < end && isKeyNode(node, lines[i]))
  if (last < 0) return
  tables.push(...readAnswerTables(nodes.slice(at, last + 1), lines.slice(at, last + 1)))
  const hasLetters = tables.some(({ answers }) => [...answers.values()].some((key) => /^[A-D]$/.test(key)))
  // Letters without anything to choose from: this is the answer file of another paper.
  const isOfOther = hasLetters && !findChoices(nodes.slice(last + 1), 'tn').length
  return isOfOther ? nodes.length : last + 1
}

const takeAnswers: Step = (reading, at) => {
  const { nodes, lines, part, question, pending } = reading
  if (lines[at].kind !== 'answers' && lines[at].kind !== 'listed') return
  if (!part) return takeAnswersAbove(reading, at)
  const rank = reading.ranks.get(part)!
  const end = answersEnd(nodes, lines, at, rank, question)
  if (end === at) {
    const below = nodes.slice(at + 1).find(hasContent)
    if (question && below) reading.answerLines.set(question, { value: loneKey(readValue(below)) })
    return
  }
  const isToEnd = end === nodes.length
  if (isToEnd) {
    // The answers' own page goes with them.
    pending.splice(pending.findLastIndex(hasContent) + 1)
    // "HẾT" may stand below them.
    const mark = reading.isPastEnd ? -1 : lines.findIndex(({ kind }, i) => i > at && kind === 'end')
    if (mark > 0) pending.push(nodes[mark])
  }
  const code = printedCode([...reading.header, ...pending])
  closeQuestion(reading)
  const [own, ownLines] = [nodes.slice(at, end), lines.slice(at, end)]
  reading.tables.push(...readAnswerTables(own, ownLines, isToEnd ? undefined : rank, code))
  reading.solutions.push(...readSolutions(own, ownLines))
  return end
}

/** "II. VIẾT" may have a single task below it, without a number. */
function findLoneTask({ nodes, lines }: Progress, heading: number): number {
  if (literaturePart(nodeText(nodes[heading]))?.isReading !== false) return -1
  const next = lines.findIndex(
    (line, i) => i > heading && (isBoundary(line) || line.kind === 'end' || line.kind === 'answers'),
  )
  const task = nodes.findIndex((node, i) => i > heading && hasContent(node))
  return lines[next]?.kind === 'question' || (next > 0 && task >= next) ? -1 : task
}

const takePart: Step = (reading, at) => {
  const [node, line] = [reading.nodes[at], reading.lines[at]]
  if (line.kind !== 'part') return
  const { rank, type, module } = line
  closeQuestion(reading)
  openPart(reading, [node], rank, { title: nodeText(node), type, ...(module !== undefined && { module }) })
  reading.loneTask = findLoneTask(reading, at)
  return at + 1
}

const takeQuestion: Step = (reading, at) => {
  const { part, question, isPlain } = reading
  const [node, line] = [reading.nodes[at], reading.lines[at]]
  if (part && at === reading.loneTask) {
    openQuestion(reading, part, newQuestion([node], 'tl', 1))
    return at + 1
  }
  if (line.kind !== 'question') return
  const { number } = line
  // Where questions have plain numbers, "2." may be an item inside question 5.
  if (isPlain && question && number !== 1 && number <= question.number) return
  // Right below "Lời giải" its own number says whose solution it is.
  const isAgainNamed = number === question?.number && question.nodes.at(-1) === reading.nodes[at - 1]
  if (isAgainNamed && question.nodes.length > 1 && isSolutionTitle(nodeText(reading.nodes[at - 1]))) return
  settle(reading)
  // Numbers begin anew in a new part, whatever its heading says.
  const isAnew = question && number === 1 && question.number > 1 && !isPlain
  const isAgain = reading.isLater && number <= (part?.qs.at(-1)?.number ?? 0)
  const own =
    part && !isAnew && !isAgain
      ? part
      : openPart(reading, isAnew ? takeHeading(question.nodes) : [], part ? reading.ranks.get(part)! + 1 : 1)
  reading.isLater = false
  openQuestion(reading, own, newQuestion([node], own.type ?? 'tln', number))
  return at + 1
}

function takeOther(reading: Progress, at: number): number {
  const { question, pending } = reading
  const [node, { kind }] = [reading.nodes[at], reading.lines[at]]
  if (question && (kind === 'space' || kind === 'end' || reading.isPastEnd)) {
    reading.isPastEnd ||= kind === 'end'
    const isEmpty = isTextblock(node) && !node.content
    if (isEmpty && !pending.length) question.nodes.push(node)
    else pending.push(node)
  } else {
    settle(reading)
    openNodes(reading).push(node)
  }
  return at + 1
}

/** Goes through the document once and puts every node where it belongs; answers are kept apart from the paper. */
export function readParts(nodes: readonly EditorNode[], numbering: Numbering): Reading {
  const reading: Progress = {
    nodes,
    lines: markKeys(
      nodes,
      nodes.map((node) => readLine(node, numbering)),
    ),
    isPlain: numbering.isPlain,
    header: [],
    parts: [],
    ranks: new Map(),
    answerLines: new Map(),
    tables: [],
    solutions: [],
    pending: [],
    isPastEnd: false,
    isLater: false,
    loneTask: -1,
  }
  for (let at = 0; at < nodes.length; ) {
    if (reading.lines[at].kind === 'lesson') leaveQuestions(reading)
    at =
      takeResult(reading, at) ??
      takeAnswerLine(reading, at) ??
      takeAnswers(reading, at) ??
      takePart(reading, at) ??
      takeQuestion(reading, at) ??
      takeOther(reading, at)
  }
  closeQuestion(reading)
  for (const part of reading.parts) keepDrawings(part)
  for (const question of questionsOf(reading)) question.written = [...question.nodes]
  return reading
}
