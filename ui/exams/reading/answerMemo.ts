import { isAnswerComplete, isSameKey } from '../../bank/answer'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { memoKey } from './identity'
import type { ParsedQuestion } from './types'

/** An answer that the teacher gave for a question. */
export interface GivenAnswer {
  type: QuestionType
  answer: string
}

/** Where a question's answer is kept for the next time: by its wording, and in its record of the bank. */
export interface AnswerPlaces {
  memo?: string
  bankId?: string
}

export interface Correction extends AnswerPlaces, GivenAnswer {
  /** What the question's key was. */
  before: string
}

const MEMO = 'qor.ans.memo'
const REMEMBERED = 4000

/** What the teacher has said; `w` is the answer that the exam itself has, and that is wrong. */
type Memo = Record<string, { t: QuestionType; a: string; w?: string }>

const loadMemo = (): Memo =>
  readJsonSetting(MEMO, (stored) => {
    if (typeof stored !== 'object' || stored === null) return {}
    const isAnswer = (entry: unknown) => {
      const { t, a } = (entry ?? {}) as Partial<Memo[string]>
      return t !== undefined && t in QTYPE_NAME && typeof a === 'string'
    }
    return Object.fromEntries(Object.entries(stored).filter(([, entry]) => isAnswer(entry))) as Memo
  })

/** What the teacher answered before, for the questions that the exam leaves open or has wrong; by their place in the list. */
export function rememberedAnswers(questions: readonly ParsedQuestion[]): Map<number, GivenAnswer> {
  const memo = loadMemo()
  const found = new Map<number, GivenAnswer>()
  for (const [i, question] of questions.entries()) {
    const { type, answer, key } = question
    const entry = key ? memo[memoKey(question)] : undefined
    if (!entry) continue
    const isWrong = entry.w !== undefined && entry.t === type && isSameKey(type, entry.w, answer)
    if (isWrong || !isAnswerComplete(type, answer)) found.set(i, { type: entry.t, answer: entry.a })
  }
  return found
}

function remember(entries: Iterable<readonly [key: string, answer: GivenAnswer, before: string]>): void {
  const memo = loadMemo()
  for (const [key, { type, answer }, before] of entries) {
    if (!key) continue
    const last = memo[key]
    // Corrected once more, the exam still has its first answer.
    const own = last?.w !== undefined && isSameKey(type, last.a, before) ? last.w : before
    const isWrong = isAnswerComplete(type, own) && !isSameKey(type, own, answer)
    delete memo[key]
    memo[key] = { t: type, a: answer, ...(isWrong && { w: own }) }
  }
  writeJsonSetting(MEMO, Object.fromEntries(Object.entries(memo).slice(-REMEMBERED)))
}

/** Remembers the answers for the next time; of too many the oldest go. */
export const rememberAnswers = (answers: Iterable<readonly [ParsedQuestion, GivenAnswer]>): void =>
  remember(
    Array.from(answers, ([question, answer]) => [
      question.key ? memoKey(question) : '',
      answer,
      question.answer,
    ]),
  )

/** Keys that were corrected where an exam is marked hold for its document and for the bank, too. */
export async function correctSources(corrections: readonly Correction[]): Promise<void> {
  remember(corrections.map((one) => [one.memo ?? '', one, one.before]))
  const { bankPutAnswers } = await import('../../bank/bank')
  await bankPutAnswers(corrections.flatMap(({ bankId, answer }) => (bankId ? { id: bankId, answer } : [])))
}
