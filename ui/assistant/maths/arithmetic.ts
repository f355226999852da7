import { formatNumber } from '../../common/numbers'
import { anyOf } from '../../common/vietnamese'
import { constantExponent } from '../../figures/functions/evaluate'
import { binary, children, type Expr, name, number, substitute } from '../../figures/functions/expression'
import { expressionLatex, rationalLatex } from '../../figures/functions/expressionLatex'
import { limit, NoLimit } from '../../figures/functions/limits'
import {
  add,
  divide,
  isZero,
  multiply,
  negate,
  power,
  type Rational,
  rational,
  subtract,
  toNumber,
} from '../../figures/functions/rational'
import type { AssistantCard } from '../card'
import { chosen, factorial } from './counting'
import { isDefinedAt } from './defined'
import { decimalLatex, inWords, MOST_DIGITS, rounded, type Shown, shownNumber } from './numbers'
import { asTyped, plainNumbers, readExpression } from './read'

const LEAD = new RegExp(
  String.raw`^\s*(?:${anyOf('hãy, tính, giá trị, kết quả, bằng bao nhiêu, của biểu thức, biểu thức')}\s*:?\s+)+`,
  'i',
)
const HOW_MUCH = String.raw`${anyOf('bằng, là, được, ra')}\s*${anyOf('bao nhiêu, mấy')}`
const END = new RegExp(String.raw`\s*(?:=\s*\??|${HOW_MUCH}|\?)\s*(?:vậy|thế|ạ|nhỉ)?\s*\??\s*$`, 'i')

/** Signs that the reader of functions doesn't know stand in for their numbers: free letters. */
const LETTERS = [...'bcdfghk']

/** Sums, fractions, powers, roots, percentages: whatever a calculator is asked. */
export function solveArithmetic(text: string): AssistantCard | null {
  const typed = text.replace(LEAD, '').replace(END, '').trim()
  if (!/\d/.test(typed) || /=/.test(typed)) return null
  const values: Record<string, Expr> = {}
  const signs: Record<string, Expr> = {}
  const standIn = (value: Expr, latex: string): string => {
    const letter = LETTERS[Object.keys(values).length]
    if (!letter) throw new SyntaxError('too many signs')
    values[letter] = value
    signs[letter] = name(latex)
    return `(${letter})`
  }
  const plain = plainNumbers(typed)
    // "2x3" may be a power that lost its height.
    .replace(/(?<=\d\d)x(?=\d\d)/gi, '*')
    .replace(/(?<!\p{L})([CA])\s*\(\s*(\d+)\s*[,;]\s*(\d+)\s*\)/giu, (_, letter, one, other) => {
      const choice = chosen(letter.toUpperCase(), Number(one), Number(other))
      return standIn(number(rational(choice.value)), choice.sign)
    })
    .replace(/(\d+)\s*!/g, (_, n) => standIn(number(rational(factorial(Number(n)))), `${n}!`))
    // Nobody at school takes the sine of 30 radians.
    .replace(/(sin|cos|tan|cot)\s*(\(?)\s*(\d{2,3})(?=\s*(?:[-+*/)=]|$))/gi, '$1$2 $3°')
    .replace(
      /(\d+(?:,\d+)?)\s*(?:°|(?:độ|do)(?!\p{L}))/giu,
      (_, n) => `(${n}*${standIn(DEGREE, '^{\\circ}')})`,
    )
    .replace(/%\s*(?:của|cua)(?!\p{L})/giu, () => `*${standIn(PER_CENT, '\\%')}*`)
    .replace(/%/g, () => `*${standIn(PER_CENT, '\\%')}`)
    .replace(/(?<=\d\s*):(?=\s*[\d(])/g, '/')
  const read = readExpression(plain, Object.keys(values))
  if (!children(read).length || (read.type === 'negate' && !children(read.arg).length)) return null
  const shown = expressionLatex(asTyped(substitute(read, signs)))
  const expr = substitute(read, values)
  const exact = exactValue(expr)
  const value = exact ? toNumber(exact) : calculated(expr)
  const result = exact ? shownRational(exact, /\d,\d|%/.test(typed)) : shownNumber(value)
  if (!Number.isFinite(value) || !isDefinedAt(expr, 0))
    return { text: 'Phép tính này không có nghĩa.', math: shown }
  // "1/3" is told in decimals, for its fraction stands there already.
  const { digits, isAll } = inDigits(value)
  const formula =
    result.isExact && result.latex !== shown
      ? `${shown}=${result.latex}`
      : `${shown}${isAll ? '=' : '\\approx '}${rounded(value)}`
  return {
    text: `${isAll ? '=' : '≈'} ${digits}`,
    math: formula,
    acts: [
      { act: 'insertMath', arg: formula, label: 'Chèn vào bài' },
      { act: 'copy', arg: digits, label: 'Chép kết quả' },
    ],
  }
}

const DEGREE = binary('/', name('pi'), number(180))
const PER_CENT = number(rational(1, 100))

/** Who types decimals wants to read them. */
function shownRational(value: Rational, inDecimals: boolean): Shown {
  const isShort = 10n ** 9n % value.d === 0n && Math.abs(toNumber(value)) < 1e9
  const latex = inDecimals && isShort ? decimalLatex(toNumber(value)) : rationalLatex(value)
  if (latex.length > MOST_DIGITS || (inDecimals && !isShort))
    return { latex: rounded(toNumber(value)), isExact: false }
  return { latex, isExact: true }
}

/** A number to read aloud, and whether that is all of it. */
function inDigits(value: number): { digits: string; isAll: boolean } {
  const size = Math.abs(value)
  if (size >= 1e15 || (size && size < 1e-6)) return { digits: inWords(rounded(value)), isAll: false }
  const places = size < 1 ? 6 : 4
  const told = Number(value.toFixed(places))
  return {
    digits: formatNumber(told, places).replace(/,0*$|(,\d*?)0+$/, '$1'),
    isAll: Math.abs(told - value) <= 1e-13 * Math.max(1, size),
  }
}

/** As a calculator gives it, but without its rounding where there is no value: the tangent of 90°. */
function calculated(expr: Expr): number {
  try {
    return limit(expr, 0, 'at')
  } catch (error) {
    if (error instanceof NoLimit) return Number.NaN
    throw error
  }
}

/** The fraction that a calculation comes to; null when it has roots and the like, or would fill pages. */
function exactValue(expr: Expr): Rational | null {
  if (expr.type === 'number') return expr.value
  if (expr.type === 'negate') {
    const value = exactValue(expr.arg)
    return value && negate(value)
  }
  if (expr.type !== 'binary') return null
  const left = exactValue(expr.left)
  if (!left) return null
  if (expr.op === '^') {
    const exponent = constantExponent(expr.right)
    if (exponent?.d !== 1n || (isZero(left) && exponent.n <= 0n)) return null
    const digits = Math.max(String(left.n).length, String(left.d).length) * Math.abs(Number(exponent.n))
    return digits > 10 * MOST_DIGITS ? null : power(left, Number(exponent.n))
  }
  const right = exactValue(expr.right)
  if (!right || (expr.op === '/' && isZero(right))) return null
  return { '+': add, '-': subtract, '*': multiply, '/': divide }[expr.op](left, right)
}
