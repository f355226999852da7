import { choiceLetters, isAnswerComplete, normalizeDsAnswer } from '../bank/answer'
import { type AskedNodes, askedNodes, countOf, likelyAnswer } from '../bank/askedQuestion'
import type { AnswerValue, AskableQuestion } from '../bank/record'
import { answerWays, writtenAnswer } from '../bank/shortAnswer'
import { cleanHtml } from '../common/cleanHtml'
import type { OutsideHtml } from '../common/outsideHtml'
import { htmlToDoc, nodesToHtml } from '../editor/document/html'
import { hasContent, isTextblock, nodeText, textOf, textWithMath } from '../editor/document/nodes'
import type { EditorHtml, EditorNode } from '../editor/document/types'
import type { QuestionType } from '../editor/questions/questionType'
import { findChoices, findStatements } from '../editor/reading/questions/choices'
import { isInstruction } from '../editor/reading/words/instructions'
import type { DocQuestion } from '../exams/reading/docQuestions'

/** A question on its way to an online exam. */
export interface OnlineQuestion {
  /** Its own within the exam. */
  id: string
  /** Leads back to the bank; "doc:" and a number for one of the open document. */
  bankId: string
  /** Under which answers to its wording are remembered, when it came from a document. */
  memo?: string
  type: QuestionType
  /** As pupils see it. */
  nodes: AskedNodes
  /** How many choices or statements it has. */
  count: number
  answer: AnswerValue
  /** Who has said so: the teacher here, the teacher before, or only the program. */
  answerFrom: 'here' | 'before' | 'guess'
}

const LONGEST_VALUE = 40

/** What keeps an answer from being marked by; empty when it's good. Essays aren't marked by the service. */
export function answerFault({
  type,
  answer,
  count,
}: Pick<OnlineQuestion, 'type' | 'answer' | 'count'>): string {
  const text = answer.trim()
  if (type === 'tl') return ''
  if (!text) return 'Chưa có đáp án'
  if (type === 'tln') return text.length > LONGEST_VALUE ? 'Đáp số quá dài' : ''
  if (isAnswerComplete(type, text, count)) return ''
  return type === 'tn' ? `Đáp án phải là một chữ ${choiceLetters(count).join('/')}` : `Cần đủ ${count} ý Đ/S`
}

/** An answer as the service marks by it; one that it can't mark by becomes empty, and the question scores nothing. */
export function sentAnswer(question: Pick<OnlineQuestion, 'type' | 'answer' | 'count'>): string {
  const { type, answer, count } = question
  if (type === 'tl' || answerFault(question)) return ''
  if (type === 'tln') return answerWays(answer).join('|')
  return type === 'tn' ? answer.trim().toUpperCase() : normalizeDsAnswer(answer, count).replaceAll('Đ', 'D')
}

/** An answer or key of the service as teachers write it; empty for what is no text, as an essay's marking scheme. */
export function shownAnswer(type: QuestionType, answer: unknown): string {
  if (typeof answer !== 'string') return ''
  if (type === 'ds') return answer.replaceAll('D', 'Đ').replaceAll('-', '·')
  return type === 'tln' ? writtenAnswer(answer) : answer
}

/** How many choices or statements a published question has. Its key may have more than its text shows. */
export const countIn = ({ type, answer, html }: { type: QuestionType; answer: unknown; html: OutsideHtml }) =>
  Math.max(
    countOf(type, htmlToDoc(cleanHtml(html)).content ?? []),
    type === 'ds' && typeof answer === 'string' ? answer.length : 0,
  )

const ownId = (id: string, place: number) =>
  `${id.replace(/[^\w-]/g, '').slice(0, 30) || 'q'}-${place.toString(36)}`

/** Questions of the bank or of the open document for an online exam, in the same order. */
export const toOnlineQuestions = (
  questions: readonly (AskableQuestion & Pick<DocQuestion, 'bankId' | 'memo'>)[],
): OnlineQuestion[] =>
  questions.map((question, place) => {
    const nodes = askedNodes(question)
    const count = countOf(question.type, nodes)
    const answer = likelyAnswer(question)
    return {
      id: ownId(question.id, place),
      bankId: question.bankId ?? question.id,
      ...(question.memo && { memo: question.memo }),
      type: question.type,
      nodes,
      count,
      answer: question.type === 'ds' && answer ? normalizeDsAnswer(answer, count) : answer,
      answerFrom: question.answerOk && !question.aiAnswer ? 'before' : 'guess',
    }
  })

const TYPES: readonly QuestionType[] = ['tn', 'ds', 'tln', 'tl']

/** In the parts of an exam, each in its old order. */
export const inParts = <Question extends { type: QuestionType }>(
  questions: readonly Question[],
): Question[] => questions.toSorted((a, b) => TYPES.indexOf(a.type) - TYPES.indexOf(b.type))

/** A game has only keys for digits. */
export function isPlayable({ type, answer }: Pick<OnlineQuestion, 'type' | 'answer'>): boolean {
  if (type !== 'tln') return type !== 'tl'
  return answerWays(answer).some((accepted) => {
    const value = accepted.replace(/\s/g, '').replace('.', ',')
    const [, above, below] = /^(-?\d+)\/(\d+)$/.exec(value) ?? []
    if (!below) return /^-?\d+(,\d+)?$/.test(value)
    const hundredths = (Number(above) / Number(below)) * 100
    return Number(below) > 0 && Math.abs(hundredths - Math.round(hundredths)) < 1e-7
  })
}

/** Where pupils write: "→ My house ……", "………" */
const TO_WRITE_ON = /^\s*(?:→|[._…][\s._…]*$)/u

/** A question without the text above it that others share, which tells none from the other. */
export function ownWords(nodes: readonly EditorNode[], type: QuestionType): readonly EditorNode[] {
  if (!nodes[0] || !isInstruction(nodeText(nodes[0]))) return nodes
  const offered = type === 'ds' ? findStatements(nodes, type) : findChoices(nodes, type)
  const [first] = offered[0]?.spans ?? []
  const below = first?.path[0] ?? nodes.length
  // For a gap in the text above there is nothing but the choices.
  const isStem = type === 'ds' || (below > 1 && !/\(\?\)/.test(textOf(nodes.slice(0, below))) && !first?.from)
  const start = isStem
    ? nodes.findLastIndex(
        (node, i) => i < below && isTextblock(node) && hasContent(node) && !TO_WRITE_ON.test(nodeText(node)),
      )
    : Math.min(below, nodes.length - 1)
  return nodes.slice(Math.max(start, 0))
}

/** The same of a question that was published. */
export function ownWordsIn(published: OutsideHtml, type: QuestionType): EditorHtml {
  const html = cleanHtml(published)
  const nodes = htmlToDoc(html).content ?? []
  const own = ownWords(nodes, type)
  return own === nodes ? html : nodesToHtml(own)
}

const SNIPPET = 160

/** The beginning of a question's text with its formulas between dollar signs, none of them cut. */
export function snippetOf(nodes: readonly EditorNode[]): string {
  const text = nodes
    .map((node) => textWithMath(node, (latex) => `$${latex}$`))
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim()
  if (text.length <= SNIPPET) return text
  const cut = text.slice(0, SNIPPET)
  return `${cut.split('$').length % 2 ? cut : cut.slice(0, cut.lastIndexOf('$')).trimEnd()}…`
}
