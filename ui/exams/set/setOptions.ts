import { DEFAULT_SET_OPTIONS, type ExamSetOptions } from './buildSet'

export const SET_LIMITS = { variants: 10, codesPer: 24 }
/** The answer sheet has three digits for the code. */
export const LARGEST_MARKABLE_CODE = 999

/** The start code as it is typed: what is no number gives the usual one. */
export const readStartCode = (typed: string): string =>
  /^\d{1,9}$/.test(typed) && Number(typed) ? typed : DEFAULT_SET_OPTIONS.startCode

/** The options of the last set, whatever was stored. */
export function readSetOptions(stored: unknown): ExamSetOptions {
  const given = (typeof stored === 'object' && stored !== null ? stored : {}) as Partial<ExamSetOptions>
  const usual = DEFAULT_SET_OPTIONS
  const count = (value: unknown, most: number, fallback: number) =>
    Number.isInteger(value) && Number(value) >= 1 ? Math.min(Number(value), most) : fallback
  const flag = (value: unknown, fallback: boolean) => (typeof value === 'boolean' ? value : fallback)
  return {
    variants: count(given.variants, SET_LIMITS.variants, usual.variants),
    codesPer: count(given.codesPer, SET_LIMITS.codesPer, usual.codesPer),
    startCode: readStartCode(String(given.startCode)),
    shuffleQ: flag(given.shuffleQ, usual.shuffleQ),
    shuffleOpts: flag(given.shuffleOpts, usual.shuffleOpts),
    answerKey: flag(given.answerKey, usual.answerKey),
  }
}
