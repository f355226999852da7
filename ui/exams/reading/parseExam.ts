import type { BankQuestion } from '../../bank/record'
import { findChoices, findStatements } from '../../editor/answers/choices'
import { loneKey, TASK_WORDS } from '../../editor/answers/keys'
import { markedAnswer } from '../../editor/answers/marks'
import { solutionStart, solvedAnswer, withoutSolution } from '../../editor/answers/solution'
import { plainNumber, readValue } from '../../editor/answers/values'
import { hasContent, isTextblock, nodeText, textOf } from '../../editor/document/nodes'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { isToRewrite } from '../../editor/questions/instructions'
import { literaturePart } from '../../editor/questions/questionLabels'
import { openQuestionRows } from '../../editor/questions/questionRows'
import type { QuestionType } from '../../editor/questions/questionType'
import { statedPoints } from '../../editor/questions/statedPoints'
import { isMost, readableNodes } from '../../editor/questions/usualForm'
import { type AnswerTable, answerAs, printedCode, readAnswerTables, serveAnswers } from './answers'
import { bankFinder, isSameQuestion, questionKey } from './identity'
import { isKeyNode, markKeys } from './keyLines'
import {
  type Line,
  looksLikeExercises,
  looksLikeQuestions,
  type Numbering,
  readLine,
  readNumbering,
} from './lines'
import { isInstructing } from './sharedText'
import type { ExamPart, ParsedExam, ParsedQuestion } from './types'

interface AnswerLine {
  line?: EditorNode
  value: string
}

interface Reading {
  header: EditorNode[]
  parts: ExamPart[]
  /** The parts' numerals. */
  ranks: Map<ExamPart, number>
  /** What was typed below the questions as their answers; the lines are still among their nodes. */
  answerLines: Map<ParsedQuestion, AnswerLine>
  tables: AnswerTable[]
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
  question?: ParsedQuestion,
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
  if (!line) return isOwn && solvedAnswer([...question.nodes, ...nodes.slice(at)], 'tn') ? at : nodes.length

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

export const isBold = (node: EditorNode): boolean =>
  isTextblock(node) &&
  (node.content ?? [])
    .filter(hasContent)
    .every(({ marks }) => marks?.some(({ type }) => type === 'bold') ?? false)

/** Takes the heading off the end of a question's nodes that stands above the next part: its bold lines. */
function takeHeading(nodes: EditorNode[]): EditorNode[] {
  const last = nodes.findLastIndex((node) => !isBold(node) || /^\s*\(?[A-D]\s*[.)]/.test(nodeText(node)))
  return nodes.splice(Math.max(last, 0) + 1)
}

/** Goes through the document once and puts every node where it belongs; answers are kept apart from the paper. */
function readParts(nodes: readonly EditorNode[], numbering: Numbering): Reading {
  const lines = markKeys(
    nodes,
    nodes.map((node) => readLine(node, numbering)),
  )
  const header: EditorNode[] = []
  const parts: ExamPart[] = []
  const ranks = new Map<ExamPart, number>()
  const answerLines = new Map<ParsedQuestion, AnswerLine>()
  const tables: AnswerTable[] = []
  let part: ExamPart | undefined
  let question: ParsedQuestion | undefined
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
  const open = (head: EditorNode[], line: Extract<Line, { kind: 'part' }>) => {
    part = { head, type: line.type, qs: [], ...(line.module !== undefined && { module: line.module }) }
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
        close()
        const rank = end < nodes.length ? ranks.get(part) : undefined
        tables.push(...readAnswerTables(nodes.slice(i, end), lines.slice(i, end), rank, printedCode(header)))
        i = end - 1
        continue
      }
      const below = nodes.slice(i + 1).find(hasContent)
      if (question && below) answerLines.set(question, { value: loneKey(readValue(below)) })
    }
    if (line.kind === 'part') {
      close()
      open([node], line)
      lone = loneTask(i)
      continue
    }
    if (part && i === lone) {
      question = { nodes: [node], type: 'tl', answer: '', bank: null, key: '', number: 1 }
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
      question = {
        nodes: [node],
        type: part!.type ?? 'tln',
        answer: '',
        bank: null,
        key: '',
        number: line.number,
      }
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
  return { header, parts, ranks, answerLines, tables }
}

/**
 * A formula or picture alone on its line looks like a blank one, so after a part's last question it is in the tail.
 * It belongs to the question all the same: moving the question without it would spoil it.
 */
export function splitTail({ qs, tail = [] }: ExamPart): { own: EditorNode[]; rest: EditorNode[] } {
  if (!qs.length) return { own: [], rest: tail }
  const end = tail.findIndex((node) => nodeText(node).trim())
  const last = tail.slice(0, end < 0 ? tail.length : end).findLastIndex(hasContent)
  return { own: tail.slice(0, last + 1), rest: tail.slice(last + 1) }
}

/**
 * Takes the answer lines out of their questions. Where most have other lines beside them, these explain the answer and
 * all of them are a solution; a single one may be meant for the next questions.
 */
function takeAnswerLines(answerLines: Reading['answerLines']): void {
  const isExplained = ({ nodes, type }: ParsedQuestion) =>
    nodes.slice(solutionStart(nodes, type)).filter(hasContent).length > 1
  const explained = new Set([...answerLines.keys()].filter(isExplained))
  const isHabit = explained.size * 2 >= answerLines.size
  for (const [question, { line }] of answerLines)
    if (!isHabit || !explained.has(question)) question.nodes = question.nodes.filter((node) => node !== line)
}

/** Whether a line begins with "A." and the others follow it. */
function isListed(nodes: readonly EditorNode[]): boolean {
  const texts = nodes.map(nodeText)
  return (
    texts.some((text) => /^\s*\(?[A-D]\s*[.)]/.test(text)) &&
    texts.some((text) => /(?:^|\s)\(?[B-D]\s*[.)]/.test(text))
  )
}

/** "a) Rút gọn biểu thức" is worked out on paper. */
const TASK = new RegExp(`^\\s*[a-d]\\s*[.)]\\s*(?:${TASK_WORDS})(?!\\p{L})`, 'iu')

/** The type of a question in a part of some type, or in one that tells none. */
function typeOf(nodes: readonly EditorNode[], { type: told, head }: ExamPart, hasKey: boolean): QuestionType {
  // Papers of two subjects have a "PHẦN II" of their own.
  if (told && told !== 'tl' && isListed(nodes)) return 'tn'
  if (told) return told
  if (isListed(nodes) || findChoices(nodes).length) return 'tn'
  const texts = nodes.map(nodeText)
  const statements = findStatements(nodes).length
  const hasPoints = texts.some((text) => statedPoints(text).some(({ isWhole, isLast }) => isWhole || isLast))
  const isRead = head.length > 0 && literaturePart(nodeText(head[0])) !== null
  const isWork =
    texts.some((text) => TASK.test(text)) ||
    isToRewrite(texts.join(' ')) ||
    (statements < 4 && (hasPoints || isRead))
  if (isWork && !hasKey) return 'tl'
  return statements >= 3 ? 'ds' : 'tln'
}

/** "37. ______" is answered by one of the sentences that stand with their letters above several such questions. */
export const isOnlyGap = ({ nodes }: Pick<ParsedQuestion, 'nodes'>): boolean =>
  /^\s*(?:(?:câu|question)\s*)?\d+\s*[.:)]?[\s_.…]*$/iu.test(nodeText(nodes[0]))

function chooseFromAbove(head: readonly EditorNode[], qs: readonly ParsedQuestion[]): void {
  let above = head
  let isOffered = false
  for (const question of qs) {
    if (isOnlyGap(question)) {
      const told = above.findLastIndex(isInstructing)
      isOffered ||= told >= 0 && findChoices(above.slice(told)).length > 3
      if (isOffered && question.type === 'tln') question.type = 'tn'
    } else isOffered = false
    above = question.nodes
  }
}

/** Takes the numbers out of an English part's questions that end most of them: their answers. */
function takeTrailingAnswers(
  { qs }: ExamPart,
  answerLines: Reading['answerLines'],
): Map<ParsedQuestion, string> {
  const open = qs.filter(({ type }) => type !== 'tn')
  const found = open.flatMap((question) => {
    const last = question.nodes.findLast(hasContent)
    const value =
      last !== question.nodes[0] && last?.type === 'paragraph' ? plainNumber(readValue(last)) : null
    return value && !answerLines.has(question) ? [{ question, last, value }] : []
  })
  const answered = open.filter((question) => answerLines.has(question)).length
  // "The square root of 16" may end with its number too.
  if (!isMost(found.length + answered, open.length)) return new Map()
  for (const { question, last } of found) question.nodes = question.nodes.filter((node) => node !== last)
  return new Map(found.map(({ question, value }) => [question, value]))
}

function knownAnswer(asked: readonly EditorNode[], type: QuestionType, record: BankQuestion): string {
  const answer = record.type === type && isSameQuestion(asked, record) ? (record.answer ?? '') : ''
  return type === 'tn' ? answerAs(type, answer) : answer
}

/** Reads an exam as it stands in the editor: its parts, its questions and their answers. */
export function parseExam(doc: EditorDoc, bank: readonly BankQuestion[]): ParsedExam {
  const nodes = readableNodes(doc)
  const numbering = readNumbering(nodes)
  const en = numbering.english
  const { header, parts, ranks, answerLines, tables } = readParts(nodes, numbering)
  const findRecord = bankFinder(bank)

  for (const part of en ? parts : []) {
    // In an English paper it may be the answer.
    const { own, rest } = splitTail(part)
    part.qs.at(-1)?.nodes.push(...own)
    if (part.tail) part.tail = rest.length ? rest : undefined
  }
  for (const part of parts)
    for (const question of part.qs)
      question.type = typeOf(
        withoutSolution(question.nodes, null),
        part,
        Boolean(answerLines.get(question)?.value),
      )
  for (const part of parts) chooseFromAbove(part.head.length ? part.head : header, part.qs)
  takeAnswerLines(answerLines)
  const served = serveAnswers(
    parts.map((part) => ({ rank: ranks.get(part)!, qs: part.qs })),
    tables,
  )

  const trailing = new Map(en ? parts.flatMap((part) => [...takeTrailingAnswers(part, answerLines)]) : [])
  for (const question of parts.flatMap(({ qs }) => qs)) {
    const { type } = question
    const asked = withoutSolution(question.nodes, type)
    question.key = questionKey(textOf(asked))
    question.bank = findRecord(asked)
    const marked = markedAnswer(asked, type)
    const given = [
      marked.answer,
      answerAs(type, answerLines.get(question)?.value ?? ''),
      solvedAnswer(question.nodes, type),
      served.get(question) ?? '',
    ].filter(Boolean)
    question.answer =
      given[0] || (question.bank && knownAnswer(asked, type, question.bank)) || (trailing.get(question) ?? '')
    const unclear = given.length ? [...new Set(given)] : marked.unclear
    if (unclear.length > 1 || !given.length) question.unclear = unclear
  }

  const firsts = parts.flatMap(({ qs }) => qs.slice(0, 1).map(({ number }) => number))
  return {
    header,
    parts,
    resetPerPart: firsts.length >= 2 && firsts.slice(1).every((number) => number === 1),
    count: parts.reduce((count, { qs }) => count + qs.length, 0),
    en,
  }
}

const nodesOf = (doc: EditorDoc) => openQuestionRows(doc.content ?? [])

export const looksLikeExam = (doc: EditorDoc): boolean => looksLikeQuestions(nodesOf(doc), 3)
export const hasQuestion = (doc: EditorDoc): boolean => looksLikeQuestions(nodesOf(doc), 1)
/** Whether test codes can be made of a document when the teacher asks for them. */
export const canMakeCodes = (doc: EditorDoc): boolean =>
  looksLikeExam(doc) || looksLikeExercises(nodesOf(doc), 3)

const ROMAN = ['I', 'II', 'III', 'IV']

/** What stands before the number in a part's labels: "II." or, for a module, "M2.". */
export function labelPrefix({ parts }: Pick<ParsedExam, 'parts'>, index: number): string {
  const { module } = parts[index]
  if (module !== undefined) return `M${module}.`
  return parts.length > 1 && ROMAN[index] ? `${ROMAN[index]}.` : ''
}

export function questionLabels(exam: ParsedExam): string[] {
  let number = 0
  return exam.parts.flatMap(({ qs }, i) => {
    if (exam.resetPerPart) number = 0
    return qs.map(() => `${labelPrefix(exam, i)}${++number}`)
  })
}
