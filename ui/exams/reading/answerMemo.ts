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

interface Remembered {
  t: QuestionType
  a: string
  /** What the exam itself says, or has said, and is wrong; one answer alone stands without a list. */
  w?: string | string[]
}

/** What the teacher has said. */
type Memo = Record<string, Remembered>

const wrongIn = ({ w = [] }: Remembered): string[] => [w].flat()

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
    const isWrong = entry.t === type && wrongIn(entry).some((wrong) => isSameKey(type, wrong, answer))
    if (isWrong || !isAnswerComplete(type, answer)) found.set(i, { type: entry.t, answer: entry.a })
  }
  return found
}

function remember(entries: Iterable<readonly [key: string, answer: GivenAnswer, before: string]>): void {
  const memo = loadMemo()
  for (const [key, { type, answer }, before] of entries) {
    if (!key) continue
    const last = memo[key]
    // Corrected once more, a file of the exam may still have its first answer.
    const earlier = last?.t === type && isSameKey(type, last.a, before) ? wrongIn(last) : []
    const wrong = [...new Set([...earlier, before])].filter(
      (one) => isAnswerComplete(type, one) && !isSameKey(type, one, answer),
    )
    delete memo[key]
    memo[key] = { t: type, a: answer, ...(wrong.length && { w: wrong.length > 1 ? wrong : wrong[0] }) }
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
