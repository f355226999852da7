import { type CellLook, FORMAT } from '../../common/workbook/look'
import type { CellStyle, NumberForm } from '../values/sheet'

const FORMATS: Partial<Record<NumberForm, string>> = {
  num: FORMAT.whole,
  num2: FORMAT.decimal,
  vnd: FORMAT.money,
  pct: FORMAT.percent,
  date: FORMAT.day,
  text: FORMAT.text,
}

const colour = (text: string | undefined) => (/^#[\da-f]{6}$/i.test(text ?? '') ? text : undefined)

/** The format of a number that shows itself: without one, Excel leaves out the dots between thousands. */
export function plainFormat(value: unknown, form: NumberForm | undefined, shown: string): string | undefined {
  if (typeof value !== 'number' || (form && form !== 'gen') || !/\d\.\d{3}/.test(shown)) return undefined
  return shown.includes(',') ? FORMAT.groupedDecimal : FORMAT.grouped
}

export const lookOf = (
  { b, i, u, al, bg, c, bd, wrap }: CellStyle,
  form?: NumberForm,
  plain?: string,
): CellLook => ({
  bold: b,
  italic: i,
  underline: u,
  align: al,
  fill: colour(bg),
  color: colour(c),
  border: bd,
  wrap,
  format: (form && FORMATS[form]) ?? plain,
})

/** The display that comes nearest to a format of another program; without one, numbers show themselves. */
export function formOfFormat(format = ''): NumberForm | undefined {
  if (format === FORMAT.grouped) return undefined
  // Colours, conditions and languages stand in brackets, and quoted text is shown as it is.
  const plain = format.replace(/\[[^\]]*\]/g, '')
  if (/[đ₫]|vnd/i.test(plain)) return 'vnd'
  const signs = plain.replace(/"[^"]*"|\\./g, '')
  if (/[dy]/i.test(signs) || /^m+$/i.test(signs)) return 'date'
  if (signs.includes('%')) return 'pct'
  if (signs === '@') return 'text'
  if (/#,##0(?!\.)|^0$/.test(signs)) return 'num'
  return /0\.00(?!0)/.test(signs) ? 'num2' : undefined
}

/** A mere time, such as "hh:mm". */
export const isTime = (format = ''): boolean => /h/i.test(format) && !/[dy]/i.test(format)

export function styleOf(look: CellLook | undefined, form: NumberForm | undefined): CellStyle | undefined {
  const { bold, italic, underline, align, fill, color, border, wrap } = look ?? {}
  const all = { b: bold, i: italic, u: underline, al: align, bg: fill, c: color, bd: border, wrap, fmt: form }
  const style: CellStyle = Object.fromEntries(Object.entries(all).filter(([, value]) => value))
  return Object.keys(style).length ? style : undefined
}
