import { hasContent } from '../document/nodes'
import type { EditorDoc } from '../document/types'
import { answerAs, serveAnswers } from './answerTables'
import { looksLikeExercises, looksLikeQuestions, readNumbering } from './lines'
import { markedAnswer } from './marks'
import type { AnswerSource, Paper, Part, Question } from './paper'
import { chooseFromAbove, typeOf } from './questionKind'
import { openQuestionRows } from './questionRows'
import { type Reading, readParts, splitTail } from './readParts'
import { solutionStart, solvedAnswer, withoutSolution } from './solution'
import { isMost, readableNodes } from './usualForm'
import { plainNumber, readValue } from './values'

/**
 * Takes the answer lines out of their questions. Where most have other lines beside them, these explain the answer and
 * all of them are a solution; a single one may be meant for the next questions.
 */
function takeAnswerLines(answerLines: Reading['answerLines']): void {
  const isExplained = ({ nodes, type }: Question) =>
    nodes.slice(solutionStart(nodes, type)).filter(hasContent).length > 1
  const explained = new Set([...answerLines.keys()].filter(isExplained))
  const isHabit = explained.size * 2 >= answerLines.size
  for (const [question, { line }] of answerLines)
    if (!isHabit || !explained.has(question)) question.nodes = question.nodes.filter((node) => node !== line)
}

/** Takes the numbers out of an English part's questions that end most of them: their answers. */
function takeTrailingAnswers({ qs }: Part, answerLines: Reading['answerLines']): Map<Question, string> {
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

/** Reads an exam as it stands in a document: its parts, its questions and their answers. */
function read(doc: EditorDoc): Paper {
  const nodes = readableNodes(doc)
  const numbering = readNumbering(nodes)
  const en = numbering.english
  const { header, parts, ranks, answerLines, tables } = readParts(nodes, numbering)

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
    const marked = markedAnswer(withoutSolution(question.nodes, type), type)
    const given: [AnswerSource, string][] = [
      ['mark', marked.answer],
      ['line', answerAs(type, answerLines.get(question)?.value ?? '')],
      ['solution', solvedAnswer(question.nodes, type)],
      ['key', served.get(question) ?? ''],
    ]
    const found = given.filter(([, answer]) => answer)
    const [from, answer] = found[0] ?? ['end', trailing.get(question)]
    if (answer) Object.assign(question, { from, answer })
    const unclear = found.length ? [...new Set(found.map(([, answer]) => answer))] : marked.unclear
    if (unclear.length > 1 || !found.length) question.unclear = unclear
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

const papers = new WeakMap<EditorDoc, Paper>()

/** The one way to learn what a document asks. A reading belongs to this very version of it, and is done once. */
export function readPaper(doc: EditorDoc): Paper {
  const paper = papers.get(doc) ?? read(doc)
  papers.set(doc, paper)
  return paper
}

const nodesOf = (doc: EditorDoc) => openQuestionRows(doc.content ?? [])

/** Whether a document is saved as an exam. */
export const looksLikeExam = (doc: EditorDoc): boolean => looksLikeQuestions(nodesOf(doc), 3)
/** Whether there is anything to publish or to teach with. */
export const hasQuestion = (doc: EditorDoc): boolean => looksLikeQuestions(nodesOf(doc), 1)
/** Whether test codes can be made of a document when the teacher asks for them. */
export const canMakeCodes = (doc: EditorDoc): boolean =>
  looksLikeExam(doc) || looksLikeExercises(nodesOf(doc), 3)

const ROMAN = ['I', 'II', 'III', 'IV']

/** What stands before the number in a part's labels: "II." or, for a module, "M2.". */
export function labelPrefix({ parts }: Pick<Paper, 'parts'>, index: number): string {
  const { module } = parts[index]
  if (module !== undefined) return `M${module}.`
  return parts.length > 1 && ROMAN[index] ? `${ROMAN[index]}.` : ''
}

/** What answer lists call the questions: "7", "II.3", "M2.5". */
export function questionLabels(paper: Paper): string[] {
  let number = 0
  return paper.parts.flatMap(({ qs }, i) => {
    if (paper.resetPerPart) number = 0
    return qs.map(() => `${labelPrefix(paper, i)}${++number}`)
  })
}
