import { dayOfSerial, formatDateVn, parseDay, serialOfDay } from '../../common/dates'
import { formatNumber, parseNumber } from '../../common/numbers'
import type { NumberForm, SheetCell } from './sheet'

/** What a cell without a formula holds. */
export type Scalar = string | number | boolean | null

const isDayLike = (text: string) => /^\s*\d+[/.-]\d+[/.-]\d+\s*$/.test(text)

/** Phone numbers, identity cards and invoices, which a number would lose their first 0 or their last digits of. */
const isCode = (text: string) => /^\s*(?:0\d\d+|\d{16,})\s*$/.test(text)

/** What was typed, as number, day or text. */
export function typedValue({ v, s }: SheetCell): Scalar {
  if (!v) return null
  if (s?.fmt === 'text' || isCode(v)) return v
  const number = parseNumber(v)
  if (number !== null) return number
  const day = isDayLike(v) && parseDay(v)
  return day ? serialOfDay(day) : v
}

/** A typed day looks like one without being told, and so does a share. */
export function formOf({ v, s }: SheetCell): NumberForm | undefined {
  if (s?.fmt && s.fmt !== 'gen') return s.fmt
  if (parseNumber(v) !== null) return isShare(v) ? 'pct' : s?.fmt
  return isDayLike(v) ? 'date' : s?.fmt
}

const isShare = (text: string) => text.trimEnd().endsWith('%')

/** What a cell shows of the number in it; a share that was typed has the decimals that it was typed with. */
export const cellText = (value: Scalar, form: NumberForm | undefined, typed = ''): string =>
  form === 'pct' && typed[0] !== '=' && isShare(typed) ? typed.trim() : formatCellValue(value, form)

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
