import { dayOfSerial, formatDateVn, parseDay, serialOfDay } from '../../common/dates'
import { formatNumber, parseNumber } from '../../common/numbers'
import type { NumberForm, SheetCell } from './sheet'

/** What a cell without a formula holds. */
export type Scalar = string | number | boolean | null

const isDayLike = (text: string) => /^\s*\d+[/.-]\d+[/.-]\d+\s*$/.test(text)

/** Phone numbers, identity cards and invoices, which a number would lose their first 0 or their last digits of; also in groups. */
const isCode = (text: string) => /^\s*(?:0(?:\s*\d){2,}|\d(?:\s*\d){15,}|\+\d(?:\s*\d){8,})\s*$/.test(text)

/** What was typed, as number, day or text. */
export function typedValue({ v, s }: SheetCell): Scalar {
  if (!v) return null
  if (s?.fmt === 'text' || isCode(v)) return v
  const number = parseNumber(v)
  if (number !== null) return number
  const day = isDayLike(v) && parseDay(v)
  return day ? serialOfDay(day) : v
}

const GROUPED = /(?<!\d)[1-9]\d{0,2}(?:([.,])\d{3})(?:\1\d{3})*(?!\d)/

/** How a cell opens for correction: one digit more would put the dots of "500.000" wrong. */
export const openedText = (cell: SheetCell): string =>
  typeof typedValue(cell) === 'number'
    ? cell.v.replace(GROUPED, (digits) => digits.replace(/[.,]/g, ''))
    : cell.v

/** A typed day looks like one without being told, and so does a share. */
export function formOf({ v, s }: SheetCell): NumberForm | undefined {
  if (s?.fmt && s.fmt !== 'gen') return s.fmt
  if (parseNumber(v) !== null) return isShare(v) ? 'pct' : s?.fmt
  return isDayLike(v) ? 'date' : s?.fmt
}

/** Nobody writes a year with a dot. */
export const isYear = (text: string): boolean => /^\s*(?:19|20)\d\d\s*$/.test(text)

const isShare = (text: string) => text.trimEnd().endsWith('%')

/** What a cell shows of the number in it; a share that was typed has the decimals that it was typed with, a year no dot. */
export function cellText(value: Scalar, form: NumberForm | undefined, typed = ''): string {
  const isAsTyped = form === 'pct' ? typed[0] !== '=' && isShare(typed) : !isFormed(form) && isYear(typed)
  return isAsTyped ? typed.trim() : formatCellValue(value, form)
}

const isFormed = (form: NumberForm | undefined) => form !== undefined && form !== 'gen'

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
