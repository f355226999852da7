import { formatDecimal, formatNumber, parseNumber } from '../../common/numbers'

/** A model's numbers, as an AI or a teacher wrote them. */
export type ModelParams = Readonly<Record<string, unknown>>

const STATED = /^\s*([+\-−]?[\d.,]*\d)(?:\s*\/\s*(\d+))?/

/** "2,5 km" is 2.5, "1/2" a half and "50.000.000 đ" fifty million. */
function statedNumber(text: string): number {
  const [, size = '', divisor = '1'] = STATED.exec(text) ?? []
  return (parseNumber(size) ?? Number.NaN) / Number(divisor)
}

/** What is no number at all is `otherwise`. */
export function modelNumberParam<T>(p: ModelParams, name: string, otherwise: T): number | T {
  const value = p[name]
  const found =
    typeof value === 'string' ? statedNumber(value) : typeof value === 'number' ? value : Number.NaN
  return Number.isFinite(found) ? found : otherwise
}

/** A length, an amount or a duration: nothing of the kind is zero or less. */
export function modelSizeParam<T>(p: ModelParams, name: string, otherwise: T): number | T {
  const found = modelNumberParam(p, name, null)
  return found !== null && found > 0 ? found : otherwise
}

export function modelTextParam(p: ModelParams, name: string, otherwise: string): string {
  const value = p[name]
  return (typeof value === 'string' || typeof value === 'number') && value !== '' ? String(value) : otherwise
}

/** What the problem asks for, as "h, angle". */
export const askedOf = (p: ModelParams): string[] =>
  modelTextParam(p, 'ask', '')
    .split(/[\s,;]+/)
    .filter(Boolean)

/** From here on nobody reads a number without its thousands: 50.000.000 đồng. */
export const LONG = 10_000

export function formatModelNumber(value: number, decimals = 2): string {
  if (!Number.isFinite(value)) return '?'
  const size = Math.abs(value)
  if (size < LONG) return formatDecimal(value, decimals)
  return formatNumber(Number(value.toFixed(size < 10 * LONG ? decimals : 0)))
}

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value))

/** From 0 to 1 while the time goes from `from` to `to`, gently at both ends. */
export function ramp(t: number, from: number, to: number): number {
  const u = clamp((t - from) / (to - from), 0, 1)
  return u * u * (3 - 2 * u)
}
