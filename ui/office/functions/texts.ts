import { parseDay, serialOfDay } from '../../common/dates'
import { parseNumber } from '../../common/numbers'
import { WRONG_VALUE } from '../formula/errors'
import { type FunctionTable, ofAll, ofValues } from '../formula/functionTable'
import {
  blockOf,
  isTrue,
  type Operand,
  sound,
  toNumber,
  toText,
  type Value,
  wholeBelow,
} from '../formula/operands'
import type { NumberForm } from '../values/sheet'
import { formatCellValue } from '../values/shown'

/** A count of letters or a place among them. */
function place(value: Value, least = 0): number {
  const number = wholeBelow(toNumber(value))
  if (number < least) throw WRONG_VALUE
  return number
}

/** The texts of all cells; where empty ones count too, a whole column would stop the window. */
function textsIn(operands: readonly Operand[], hasEmpty: boolean): string[] {
  const texts: string[] = []
  for (const block of operands.map(blockOf)) {
    if (!hasEmpty) {
      block.each((value) => texts.push(toText(value)))
      continue
    }
    if (block.rows * block.columns > LONGEST) throw WRONG_VALUE
    for (let row = 0; row < block.rows; row++)
      for (let column = 0; column < block.columns; column++) texts.push(toText(block.at(row, column)))
  }
  return texts
}

/** Longer texts no cell holds; a formula that doubles them soon fills the memory. */
const LONGEST = 100_000

function short(text: string): string {
  if (text.length > LONGEST) throw WRONG_VALUE
  return text
}

const joined = ofAll((operands) => short(textsIn(operands, false).join('')))

const find = (fold: (text: string) => string) =>
  ofValues(2, 3, (wanted, text, start = 1) => {
    const [needle, within] = [fold(toText(wanted)), fold(toText(text))]
    const found = needle ? within.indexOf(needle, place(start, 1) - 1) : -1
    if (found < 0) throw WRONG_VALUE
    return found + 1
  })

function substitute(text: Value, old: Value, next: Value, which?: Value): string {
  const [whole, wanted, instead] = [toText(text), toText(old), toText(next)]
  if (!wanted) return whole
  if (which === undefined) return short(whole.replaceAll(wanted, () => instead))
  let at = -1
  for (let i = place(which, 1); i > 0; i--) {
    at = whole.indexOf(wanted, at < 0 ? 0 : at + wanted.length)
    if (at < 0) return whole
  }
  return whole.slice(0, at) + instead + whole.slice(at + wanted.length)
}

/** "nguyễn văn an" as "Nguyễn Văn An". */
export const capitalised = (text: string): string =>
  text.toLowerCase().replace(/(?<!\p{L})\p{L}/gu, (letter) => letter.toUpperCase())

/** The four ways in which TEXT can show a number. */
export function formIn(format: string): NumberForm {
  if (/[dmy]/i.test(format)) return 'date'
  if (format.includes('%')) return 'pct'
  return /0[.,]0/.test(format) ? 'num2' : 'num'
}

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
  FIND: find((text) => text),
  SEARCH: find((text) => text.toLowerCase()),
  SUBSTITUTE: ofValues(3, 4, substitute),
  REPLACE: ofValues(4, 4, (text, start, count, next) => {
    const [whole, from] = [toText(text), place(start, 1) - 1]
    return whole.slice(0, from) + toText(next) + whole.slice(from + place(count))
  }),
  REPT: ofValues(2, 2, (text, count) => short(toText(text).repeat(Math.min(MOST_COPIES, place(count))))),
  VALUE: ofValues(1, 1, (value) => {
    if (typeof value !== 'string') return toNumber(value)
    const day = parseDay(value)
    const number = parseNumber(value) ?? (day && serialOfDay(day))
    if (number === null || number === '') throw WRONG_VALUE
    return number
  }),
  TEXT: ofValues(2, 2, (value, format) => formatCellValue(toNumber(value), formIn(toText(format)))),
  ISBLANK: {
    least: 1,
    most: 1,
    blocks: [0],
    run: ([operand]) => blockOf(operand).at(0, 0) === null,
  },
  ISNUMBER: {
    least: 1,
    most: 1,
    blocks: [0],
    run: ([operand]) => /number|boolean/.test(typeof blockOf(operand).at(0, 0)),
  },
  ISTEXT: {
    least: 1,
    most: 1,
    blocks: [0],
    run: ([operand]) => typeof blockOf(operand).at(0, 0) === 'string',
  },
}
