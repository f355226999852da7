import { formatNumber } from '../../common/numbers'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import type { BankQuestion } from '../record'
import { lacksAnswer } from './filters'

export type PaperCounts = Record<QuestionType, number>

export const PAPER_TYPES: readonly QuestionType[] = ['tn', 'ds', 'tln', 'tl']

/** The national paper since 2025. */
export const NATIONAL_PAPER: PaperCounts = { tn: 12, ds: 4, tln: 6, tl: 0 }

export function countTypes(questions: readonly Pick<BankQuestion, 'type'>[]): PaperCounts {
  const counts: PaperCounts = { tn: 0, ds: 0, tln: 0, tl: 0 }
  for (const { type } of questions) counts[type]++
  return counts
}

/** "12 trắc nghiệm, 4 đúng – sai" */
export function typesText(questions: readonly Pick<BankQuestion, 'type'>[]): string {
  const counts = countTypes(questions)
  return PAPER_TYPES.filter((type) => counts[type])
    .map((type) => `${formatNumber(counts[type])} ${QTYPE_NAME[type].toLowerCase()}`)
    .join(', ')
}

export const withinReach = (wanted: PaperCounts, available: PaperCounts): PaperCounts => ({
  tn: Math.min(wanted.tn, available.tn),
  ds: Math.min(wanted.ds, available.ds),
  tln: Math.min(wanted.tln, available.tln),
  tl: Math.min(wanted.tl, available.tl),
})

/** Some of a list, drawn by chance. */
function draw<Item>(items: readonly Item[], count: number, random: () => number): Item[] {
  const left = [...items]
  return Array.from({ length: Math.min(count, left.length) }, () => {
    const place = Math.floor(random() * left.length)
    const [drawn] = left.splice(place, 1, left.at(-1)!)
    left.pop()
    return drawn
  })
}

/** So many of some questions, drawn by chance; those without an answer only when the others don't suffice. */
export function drawQuestions<Question extends BankQuestion>(
  questions: readonly Question[],
  count: number,
  random: () => number = Math.random,
): Question[] {
  const answered = draw(
    questions.filter((question) => !lacksAnswer(question)),
    count,
    random,
  )
  return [...answered, ...draw(questions.filter(lacksAnswer), count - answered.length, random)]
}

/** As many questions of each type as are wanted. `random` gives numbers from 0 up to 1. */
export const drawPaper = <Question extends BankQuestion>(
  questions: readonly Question[],
  wanted: PaperCounts,
  random: () => number = Math.random,
): Question[] =>
  PAPER_TYPES.flatMap((type) =>
    drawQuestions(
      questions.filter((question) => question.type === type),
      wanted[type],
      random,
    ),
  )
