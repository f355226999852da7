import type { QuestionType } from '../../editor/questions/questionType'
import type { BankQuestion } from '../record'

export type PaperCounts = Record<QuestionType, number>

export const PAPER_TYPES: readonly QuestionType[] = ['tn', 'ds', 'tln', 'tl']

/** The national paper since 2025. */
export const NATIONAL_PAPER: PaperCounts = { tn: 12, ds: 4, tln: 6, tl: 0 }

export function countTypes(questions: readonly BankQuestion[]): PaperCounts {
  const counts: PaperCounts = { tn: 0, ds: 0, tln: 0, tl: 0 }
  for (const { type } of questions) counts[type]++
  return counts
}

export const withinReach = (wanted: PaperCounts, available: PaperCounts): PaperCounts => ({
  tn: Math.min(wanted.tn, available.tn),
  ds: Math.min(wanted.ds, available.ds),
  tln: Math.min(wanted.tln, available.tln),
  tl: Math.min(wanted.tl, available.tl),
})

/** As many questions of each type as are wanted, drawn by chance; `random` gives numbers from 0 up to 1. */
export function drawPaper<Question extends BankQuestion>(
  questions: readonly Question[],
  wanted: PaperCounts,
  random: () => number = Math.random,
): Question[] {
  return PAPER_TYPES.flatMap((type) => {
    const left = questions.filter((question) => question.type === type)
    const count = Math.min(wanted[type], left.length)
    return Array.from({ length: count }, () => {
      const place = Math.floor(random() * left.length)
      const [drawn] = left.splice(place, 1, left.at(-1)!)
      left.pop()
      return drawn
    })
  })
}
