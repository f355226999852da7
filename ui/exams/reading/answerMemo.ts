import { isAnswerComplete } from '../../bank/answer'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { memoKey } from './identity'
import type { ParsedQuestion } from './types'

/** An answer that the teacher gave for a question. */
export interface GivenAnswer {
  type: QuestionType
  answer: string
}

const MEMO = 'qor.ans.memo'
const REMEMBERED = 4000

type Memo = Record<string, { t: QuestionType; a: string }>

const loadMemo = (): Memo =>
  readJsonSetting(MEMO, (stored) => {
    if (typeof stored !== 'object' || stored === null) return {}
    const isAnswer = (entry: unknown) => {
      const { t, a } = (entry ?? {}) as Partial<Memo[string]>
      return t !== undefined && t in QTYPE_NAME && typeof a === 'string'
    }
    return Object.fromEntries(Object.entries(stored).filter(([, entry]) => isAnswer(entry))) as Memo
  })

/** What the teacher answered before, for the questions that the exam leaves open; by their place in the list. */
export function rememberedAnswers(questions: readonly ParsedQuestion[]): Map<number, GivenAnswer> {
  const memo = loadMemo()
  const found = new Map<number, GivenAnswer>()
  for (const [i, question] of questions.entries()) {
    if (isAnswerComplete(question.type, question.answer)) continue
    const entry = question.key ? memo[memoKey(question)] : undefined
    if (entry) found.set(i, { type: entry.t, answer: entry.a })
  }
  return found
}

/** Remembers the answers for the next time; of too many the oldest go. */
export function rememberAnswers(answers: Iterable<readonly [ParsedQuestion, GivenAnswer]>): void {
  const memo = loadMemo()
  for (const [question, { type, answer }] of answers)
    if (question.key) memo[memoKey(question)] = { t: type, a: answer }
  writeJsonSetting(MEMO, Object.fromEntries(Object.entries(memo).slice(-REMEMBERED)))
}
