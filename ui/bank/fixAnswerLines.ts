import type { EditorHtml } from '../editor/document/types'
import { keyFits, loneKey } from '../editor/reading/words/keys'
import { isEnglishShortAnswer } from './language'
import { takeTrailingAnswer } from './reading/answerLines'
import { guessQuestionType, hasFourOptions, levelFromText } from './reading/kinds'
import { parseHtml, spacedText, textWithMath } from './reading/text'
import { type AnswerValue, type BankQuestion, questionHash } from './record'

const FINAL_KEY = /answer\s*(?:[:.]\s*)?([A-D]|-?[\d.,/]*\d)\s*$/i
const EXPLAINS = /choice [A-D] is|rationale|lời giải|chọn/iu
const REASONS = /choice|because|therefore|rationale|correct/i

/** Whether a solution is in truth the next question of its file, and the key that ends it. */
function solutionLooksBogus(solution: EditorHtml): { bogus: boolean; ans?: AnswerValue } {
  const text = spacedText(parseHtml(solution))
  const ans = loneKey(FINAL_KEY.exec(text)?.[1] ?? '') || undefined
  const isQuestion = /\?\s/.test(`${text} `) && ans !== undefined && !REASONS.test(text)
  return { bogus: (hasFourOptions(text) && !EXPLAINS.test(text)) || isQuestion, ans }
}

function withLanguage(record: BankQuestion): BankQuestion {
  const { type, manual, text = '' } = record
  const isShort = type === 'tl' && !manual && isEnglishShortAnswer(text)
  return isShort ? { ...record, type: 'tln', lang: 'en' } : record
}

function withoutBogusSolution(record: BankQuestion): BankQuestion {
  const { solution, origin, solTyped, type, answer } = record
  if (!solution || origin === 'ai' || solTyped) return record
  const { bogus, ans } = solutionLooksBogus(solution)
  if (!bogus) return record
  const { solution: _, answer: __, ...rest } = record
  return answer && answer !== ans && keyFits(type, answer) ? { ...rest, answer } : rest
}

/** Moves the answer line that ends a question into its record. */
function withoutAnswerLine(record: BankQuestion): BankQuestion {
  if (!/answer|đáp ?án|key/iu.test((record.text ?? '').slice(-60))) return record
  const question = parseHtml(record.html)
  const key = takeTrailingAnswer(question)
  const text = spacedText(question)
  const type = record.type === 'tl' && !record.manual ? guessQuestionType(text) : record.type
  // A line whose key can't be the answer stays for the teacher to see.
  if (!keyFits(type, key)) return record
  return {
    ...record,
    html: question.innerHTML,
    text: textWithMath(question).slice(0, 2000),
    type,
    answer: record.answer || key,
    answerOk: true,
    level: record.level ?? levelFromText(text),
    hash: questionHash(question.innerHTML),
  }
}

/** Mends what older imports left in their records; gives those that changed. */
export const fixAnswerLines = (records: readonly BankQuestion[]): BankQuestion[] =>
  records.flatMap((record) => {
    const mended = withoutAnswerLine(withoutBogusSolution(withLanguage(record)))
    return mended === record ? [] : [mended]
  })
