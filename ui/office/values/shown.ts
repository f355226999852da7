import { dayOfSerial, formatDateVn, parseDay, serialOfDay } from '../../common/dates'
import { formatNumber, parseNumber } from '../../common/numbers'
import type { NumberForm, SheetCell } from './sheet'

/** What a cell without a formula holds. */
export type Scalar = string | number | boolean | null

const isDayLike = (text: string) => /^\s*\d+[/.-]\d+[/.-]\d+\s*$/.test(text)

/** What was typed, as number, day or text. */
export function typedValue({ v, s }: SheetCell): Scalar {
  if (!v) return null
  if (s?.fmt === 'text') return v
  const number = parseNumber(v)
  if (number !== null) return number
  const day = isDayLike(v) && parseDay(v)
  return day ? serialOfDay(day) : v
}

/** A typed day looks like one without being told. */
export const formOf = ({ v, s }: SheetCell): NumberForm | undefined =>
  (s?.fmt && s.fmt !== 'gen') || !isDayLike(v) || parseNumber(v) !== null ? s?.fmt : 'date'

/** The text that a cell shows for its value. */
export function formatCellValue(value: Scalar, form?: NumberForm): string {
  if (typeof value === 'boolean') return value ? 'ĐÚNG' : 'SAI'
  if (typeof value !== 'number') return value ?? ''
  if (form === 'num') return formatNumber(value, 0)
  if (form === 'num2') return formatNumber(value, 2)
  if (form === 'vnd') return `${formatNumber(Math.round(value), 0)} đ`
  if (form === 'pct') return `${formatNumber(value * 100, 1)}%`
  const day = form === 'date' && dayOfSerial(value)
  return day ? formatDateVn(day) : formatNumber(value)
}
