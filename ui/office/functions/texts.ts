import { parseDay, serialOfDay } from '../../common/dates'
import { parseNumber } from '../../common/numbers'
import { FormulaError, NOT_FOUND, WRONG_VALUE } from '../formula/errors'
import { type FormulaFunction, type FunctionTable, ofAll, ofValues } from '../formula/functionTable'
import {
  blockOf,
  isTrue,
  LONGEST_TEXT,
  type Operand,
  short,
  sound,
  toNumber,
  toText,
  type Value,
  wholeBelow,
} from '../formula/operands'
import { formatByPattern } from '../values/numberFormat'
import { numberIn, textPattern } from './wildcards'

/** A count of letters or a place among them. */
function place(value: Value, least = 0): number {
  const number = wholeBelow(toNumber(value))
  if (number < least) throw WRONG_VALUE
  return number
}

/** The texts of all cells, never more than a joined one may hold: a whole column of them would stop the window. */
function textsIn(operands: readonly Operand[], hasEmpty: boolean): string[] {
  const texts: string[] = []
  let length = 0
  const take = (value: Value) => {
    const text = toText(value)
    length += text.length
    if (length > LONGEST_TEXT || texts.length > LONGEST_TEXT) throw WRONG_VALUE
    texts.push(text)
  }
  for (const block of operands.map(blockOf)) {
    if (!hasEmpty) {
      block.each(take)
      continue
    }
    for (let row = 0; row < block.rows; row++)
      for (let column = 0; column < block.columns; column++) take(block.at(row, column))
  }
  return texts
}

const joined = ofAll((operands) => short(textsIn(operands, false).join('')))

/** The place of a text in another one, from some letter on. */
const finding = (find: (needle: string, within: string) => number) =>
  ofValues(2, 3, (wanted, text, start = 1) => {
    const [needle, from] = [toText(wanted), place(start, 1) - 1]
    const found = needle ? find(needle, toText(text).slice(from)) : -1
    if (found < 0) throw WRONG_VALUE
    return from + found + 1
  })

function substitute(text: Value, old: Value, next: Value, which?: Value): string {
  const [whole, wanted, instead] = [toText(text), toText(old), toText(next)]
  if (!wanted) return whole
  if (which === undefined) {
    const parts = whole.split(wanted)
    if ((parts.length - 1) * instead.length > LONGEST_TEXT) throw WRONG_VALUE
    return short(parts.join(instead))
  }
  let at = -1
  for (let i = place(which, 1); i > 0; i--) {
    at = whole.indexOf(wanted, at < 0 ? 0 : at + wanted.length)
    if (at < 0) return whole
  }
  return short(whole.slice(0, at) + instead + whole.slice(at + wanted.length))
}

/** "nguyễn văn an" as "Nguyễn Văn An". */
export const capitalised = (text: string): string =>
  text.toLowerCase().replace(/(?<!\p{L})\p{L}/gu, (letter) => letter.toUpperCase())

/** As spreadsheets show a value by a format; what is no number stays the text that it is. */
function formatted(value: Value, format: Value): string {
  const pattern = toText(format)
  const number = typeof value === 'string' ? numberIn(value) : toNumber(value)
  if (number === null || pattern === '@') return toText(value)
  return /^(?:general|standard)$/i.test(pattern) ? toText(number) : formatByPattern(number, pattern)
}

/** What a value is; a failure is an answer too. */
const asking = (question: (value: Value) => boolean): FormulaFunction => ({
  ...ofValues(1, 1, question),
  asksForErrors: true,
})

const MOST_COPIES = 1000

export const TEXTS: FunctionTable = {
  CONCAT: joined,
  CONCATENATE: joined,
  TEXTJOIN: {
    ...ofAll(([separator, skips, ...operands]) => {
      const skipsEmpty = isTrue(sound(blockOf(skips).at(0, 0)))
      const texts = textsIn(operands, !skipsEmpty)
      const kept = skipsEmpty ? texts.filter(Boolean) : texts
      return short(kept.join(toText(blockOf(separator).at(0, 0))))
    }),
    least: 3,
  },
  LEN: ofValues(1, 1, (text) => toText(text).length),
  UPPER: ofValues(1, 1, (text) => toText(text).toUpperCase()),
  LOWER: ofValues(1, 1, (text) => toText(text).toLowerCase()),
  TRIM: ofValues(1, 1, (text) => toText(text).trim().replace(/\s+/g, ' ')),
  PROPER: ofValues(1, 1, (text) => capitalised(toText(text))),
  LEFT: ofValues(1, 2, (text, count = 1) => toText(text).slice(0, place(count))),
  RIGHT: ofValues(1, 2, (text, count = 1) => {
    const whole = toText(text)
    return whole.slice(Math.max(0, whole.length - place(count)))
  }),
  MID: ofValues(3, 3, (text, start, count) => {
    const from = place(start, 1) - 1
    return toText(text).slice(from, from + place(count))
  }),
  FIND: finding((needle, within) => within.indexOf(needle)),
  SEARCH: finding((needle, within) => {
    const pattern = textPattern(needle, false)
    return pattern ? within.search(pattern) : within.toLowerCase().indexOf(needle.toLowerCase())
  }),
  SUBSTITUTE: ofValues(3, 4, substitute),
  REPLACE: ofValues(4, 4, (text, start, count, next) => {
    const [whole, from] = [toText(text), place(start, 1) - 1]
    return short(whole.slice(0, from) + toText(next) + whole.slice(from + place(count)))
  }),
  REPT: ofValues(2, 2, (text, count) => short(toText(text).repeat(Math.min(MOST_COPIES, place(count))))),
  VALUE: ofValues(1, 1, (value) => {
    if (typeof value !== 'string') return toNumber(value)
    const day = parseDay(value)
    const number = parseNumber(value) ?? (day && serialOfDay(day))
    if (number === null || number === '') throw WRONG_VALUE
    return number
  }),
  TEXT: ofValues(2, 2, formatted),
  ISBLANK: asking((value) => value === null),
  ISNUMBER: asking((value) => typeof value === 'number' || typeof value === 'boolean'),
  ISTEXT: asking((value) => typeof value === 'string'),
  ISERROR: asking((value) => value instanceof FormulaError),
  ISERR: asking((value) => value instanceof FormulaError && value !== NOT_FOUND),
  ISNA: asking((value) => value === NOT_FOUND),
}
