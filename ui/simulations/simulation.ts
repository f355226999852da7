import { formatDecimal } from '../common/numbers'
import { fields, list, maybe, number, or, type Read, text } from '../common/readValue'

/** A quantity that the program shows as a slider. */
export interface SimParam {
  id: string
  label: string
  min: number
  max: number
  step: number
  value: number
  unit: string
}

export interface SimResult {
  value: number
  /** The outcome in a sentence. */
  text: string
  /** What the pupils were to guess, for the present values. */
  doan?: number
}

export interface SimRecord {
  id: string
  title: string
  /** The whole page, which holds all that it needs. */
  html: string
  /** When it was last stored; 0 for those of the program. */
  at: number
  /** The problem that it was made for. */
  src?: string
  /** The AI that wrote it. */
  model?: string
  builtin?: boolean
}

/** Pages with a picture or two in them. */
const LONGEST_PAGE = 5_000_000

const readParam: Read<SimParam> = (value) => {
  const param = fields<SimParam>({
    id: text(),
    label: or(text(), ''),
    min: number,
    max: number,
    step: or(number, 1),
    value: or(number, Number.NaN),
    unit: or(text(), ''),
  })(value)
  return {
    ...param,
    label: param.label || param.id,
    step: param.step > 0 ? param.step : 1,
    value: Number.isFinite(param.value) ? param.value : param.min,
  }
}

export const readParams: Read<SimParam[]> = list(readParam, 8)

const readSim: Read<SimRecord> = fields<Omit<SimRecord, 'builtin'>>({
  id: text(),
  title: text(),
  html: text(LONGEST_PAGE),
  at: or(number, 0),
  src: maybe(text(10_000)),
  model: maybe(text()),
})

/** Those that a file brings along. */
export const readSims = (value: unknown): SimRecord[] => or(list(readSim, 100), [])(value)

export const readResult: Read<SimResult> = fields<SimResult>({
  value: number,
  text: or(text(), ''),
  doan: maybe(number),
})

export interface PupilGuess {
  id: string
  name: string
  v: number
}

const MOST_GUESSES = 30

/** The guesses with one more. */
export function withGuess(
  guesses: readonly PupilGuess[],
  id: string,
  name: string,
  v: number,
): readonly PupilGuess[] {
  return [...guesses, { id, name: name.trim() || `Bạn ${guesses.length + 1}`, v }].slice(-MOST_GUESSES)
}

/** The nearest first; who guessed earlier stands before an equal. */
export const ranked = (guesses: readonly PupilGuess[], target: number): PupilGuess[] =>
  guesses.toSorted((a, b) => Math.abs(a.v - target) - Math.abs(b.v - target))

export const formatSimNumber = (value: number): string =>
  Number.isFinite(value) ? formatDecimal(value) : '?'
