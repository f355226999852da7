import { hasContent, lineOf, textOf } from '../document/nodes'
import type { EditorDoc, EditorNode } from '../document/types'
import { answerAs, serveAnswers } from './answerTables'
import { findChoices } from './choices'
import { letterOfWords } from './choiceWords'
import { type PaperHabits, readHabits } from './habits'
import { hasLabelledQuestion, looksLikeExercises, looksLikeQuestions, readNumbering } from './lines'
import { markedAnswer, withoutAnswerMarks } from './marks'
import { type AnswerSource, type Paper, type Part, type Question, questionsOf } from './paper'
import { partSolutions } from './partSolutions'
import { chooseFromAbove, typeOf } from './questionKind'
import { openQuestionRows } from './questionRows'
import { type Reading, readParts } from './readParts'
import { answerOfSolution, solutionStart, withoutSolution } from './solution'
import { readableNodes } from './usualForm'
import { isMost } from './valueNotes'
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

/** "2. C. Vì …" */
const FIRST_LETTER = /^(?:câu|bài|question|problem)?\s*\d+\s*(?:[.:)]\s*)?([A-D])\s*[.:)]\s/iu

/** What stands at the end of a paper may say a question again, with its answer marked, before it explains it. */
function withoutRepeated(nodes: readonly EditorNode[], { written, type }: Question) {
  const differs = nodes.findIndex((node, i) => !written[i] || lineOf(node) !== lineOf(written[i]))
  const end = differs < 0 ? nodes.length : differs
  const solution = nodes.slice(end)
  const first = findChoices(solution, 'tn').length ? undefined : FIRST_LETTER.exec(textOf(solution))?.[1]
  const answer =
    markedAnswer(nodes.slice(0, end), type).answer ||
    answerOfSolution(solution, type) ||
    answerAs(type, first ?? '')
  return { answer, solution }
}

/**
 * Gives the solutions at the end to their questions: they name them by number, and mostly the part too. They also serve
 * the answers that no key has.
 */
function takeSolutions({ parts, ranks, solutions }: Reading, served: Map<Question, string>): void {
  for (const { number, rank, nodes, answer: key = '', isGuide } of solutions) {
    const own = parts.filter((part) => rank === undefined || ranks.get(part) === rank)
    const same = questionsOf({ parts: own }).filter((one) => one.number === number && !one.solution.length)
    const question = same.find(({ type }) => isGuide && type === 'tl') ?? same[0]
    if (!question) continue
    const { answer, solution } = withoutRepeated(nodes, question)
    question.solution = solution
    const given = answerAs(question.type, key) || answer
    if (given && !served.has(question)) served.set(question, given)
  }
}

/** What a line below the question says of its answer. */
const answerOfLine = ({ nodes, type }: Question, line = ''): string =>
  answerAs(type, line) || (type === 'tn' ? letterOfWords(nodes, findChoices(nodes, type), line) : '')

/** Settles a question's answer by all that gives one, the surest first. */
function settleAnswer(
  question: Question,
  given: readonly [AnswerSource, string][],
  trailing: string | undefined,
  unclearMarks: readonly string[],
): void {
  const found = given.filter(([, answer]) => answer)
  const [from, answer] = found[0] ?? ['end', trailing]
  if (answer) Object.assign(question, { from, answer })
  const unclear = found.length ? [...new Set(found.map(([, answer]) => answer))] : unclearMarks
  if (unclear.length > 1 || !found.length) question.unclear = unclear
}

/** Takes off what tells the answer, and each line that held nothing else. */
function cleanNodes(question: Question, habits: PaperHabits): void {
  const { type, nodes, written } = question
  const plain = withoutAnswerMarks(nodes, type, habits)
  // A line that only told the answer leaves no gap.
  const kept = nodes.flatMap((node, i) => (hasContent(plain[i]) || !hasContent(node) ? [i] : []))
  question.nodes = kept.map((i) => plain[i])
  question.places = kept.map((i) => written.indexOf(nodes[i]))
}

/** Reads an exam as it stands in a document: its parts, its questions and their answers. */
function read(nodes: readonly EditorNode[]): Paper {
  const numbering = readNumbering(nodes)
  const en = numbering.english
  const reading = readParts(nodes, numbering)
  const { header, parts, ranks, answerLines, tables } = reading

  for (const part of parts)
    for (const question of part.qs)
      question.type = typeOf(
        withoutSolution(question.nodes, null),
        part,
        answerLines.get(question)?.value ?? '',
      )
  for (const part of parts) chooseFromAbove(part.head.length ? part.head : header, part.qs)
  takeAnswerLines(answerLines)
  const served = serveAnswers(
    parts.map((part) => ({ rank: ranks.get(part)!, qs: part.qs })),
    tables,
  )

  const trailing = new Map(en ? parts.flatMap((part) => [...takeTrailingAnswers(part, answerLines)]) : [])
  partSolutions(parts)
  const questions = questionsOf({ parts })
  const solved = new Map(
    questions.map((question) => [question, answerOfSolution(question.solution, question.type)]),
  )
  takeSolutions(reading, served)
  const habits = readHabits(
    questions.map((question) => ({ ...question, told: solved.get(question) || served.get(question) })),
  )

  for (const question of questions) {
    const marked = markedAnswer(question.nodes, question.type, habits)
    const given: [AnswerSource, string][] = [
      ['mark', marked.answer],
      ['line', answerOfLine(question, answerLines.get(question)?.value)],
      ['solution', solved.get(question)!],
      ['key', served.get(question) ?? ''],
    ]
    settleAnswer(question, given, trailing.get(question), marked.unclear)
    cleanNodes(question, habits)
  }

  const paper = new Set([
    ...header,
    ...parts.flatMap(({ head, qs, tail = [] }) => [
      ...head,
      ...qs.flatMap(({ written }) => written),
      ...tail,
    ]),
  ])
  const firsts = parts.flatMap(({ qs }) => qs.slice(0, 1).map(({ number }) => number))
  return {
    header,
    parts,
    resetPerPart: firsts.length >= 2 && firsts.slice(1).every((number) => number === 1),
    count: questions.length,
    en,
    habits,
    answers: new Set(nodes.filter((node) => !paper.has(node))),
  }
}

const papers = new WeakMap<readonly EditorNode[], Paper>()

const once = (key: readonly EditorNode[], nodes: () => readonly EditorNode[]): Paper => {
  const paper = papers.get(key) ?? read(nodes())
  papers.set(key, paper)
  return paper
}

/** The one way to learn what a document asks. A reading belongs to this very version of it, and is done once. */
export const readPaper = (doc: EditorDoc): Paper => once(doc.content ?? [], () => readableNodes(doc))

/** The same of blocks that `readableNodes` gave: whoever needs their places reads them so. */
export const paperOf = (readable: readonly EditorNode[]): Paper => once(readable, () => readable)

const nodesOf = (doc: EditorDoc) => openQuestionRows(doc.content ?? [])

/** Whether a document is saved as an exam. */
export const looksLikeExam = (doc: EditorDoc): boolean => looksLikeQuestions(nodesOf(doc), 3)
/** The same of exercises, and of labels that only their neighbours explain. */
const asks = (readable: readonly EditorNode[], count: number): boolean =>
  looksLikeQuestions(readable, count) || looksLikeExercises(readable, Math.max(count, 2))

/** Whether there is anything to publish or to teach with. */
export function hasQuestion(doc: EditorDoc): boolean {
  if (hasLabelledQuestion(nodesOf(doc))) return true
  const readable = readableNodes(doc)
  // A bare "1." may as well count the aims of a lesson: only the whole text tells.
  return asks(readable, 1) && paperOf(readable).count > 0
}
/** Whether test codes can be made of a document when the teacher asks for them. */
export const canMakeCodes = (doc: EditorDoc): boolean => looksLikeExam(doc) || asks(readableNodes(doc), 3)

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
