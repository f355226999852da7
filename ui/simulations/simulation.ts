import { formatDecimal, parseNumber } from '../common/numbers'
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

/** What a page tells of itself; its texts may hold formulas between dollars. */
export interface SimMeta {
  tieu_de: string
  kien_thuc: string
  /** Makes the pupils guess one number before the run. */
  cau_hoi_doan: string
  dap_an: string
  dap_an_so: number | null
  loi_giai_ngan: string
  /** The parameter that can take a pupil's number. */
  tham_so_hoc_sinh: string
}

export interface SimRecord {
  id: string
  title: string
  meta: SimMeta
  /** The whole page, which holds all that it needs. */
  html: string
}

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

export const MOST_GUESSES = 30

/** The guesses with one more; unchanged when it is no number. */
export function withGuess(
  guesses: readonly PupilGuess[],
  id: string,
  name: string,
  typed: string,
): readonly PupilGuess[] {
  // Whoever is asked for per cent may write the sign: 8% is then 8.
  const v = parseNumber(typed.replace('%', ''))
  if (v === null) return guesses
  return [...guesses, { id, name: name.trim() || `Bạn ${guesses.length + 1}`, v }].slice(-MOST_GUESSES)
}

/** The nearest first; who guessed earlier stands before an equal. */
export const ranked = (guesses: readonly PupilGuess[], target: number): PupilGuess[] =>
  guesses.toSorted((a, b) => Math.abs(a.v - target) - Math.abs(b.v - target))

export const MEDALS = ['🥇', '🥈', '🥉']

export const formatSimNumber = (value: number): string =>
  Number.isFinite(value) ? formatDecimal(value) : '?'
