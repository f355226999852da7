import type { Exact } from './exact'
import * as exact from './exact'

/** A number as the calculator knows it: exactly, while that is possible, and always as a decimal. */
export interface Value {
  x: number
  exact: Exact | null
}

/** Its message is what the display shows. */
export class CalculatorError extends Error {}

export const mathError = () => new CalculatorError('Math ERROR')
export const syntaxError = () => new CalculatorError('Syntax ERROR')

export const exactly = (known: Exact): Value => ({ x: exact.toNumber(known), exact: known })
export const whole = (n: number): Value => ({ x: n || 0, exact: exact.whole(n) })
export const ZERO = whole(0)

export const about = (x: number): Value => ({ x, exact: null })

/** What functions give is whole when only the last digit of the engine's arithmetic says otherwise. */
export function nearly(x: number): Value {
  const round = Math.round(x)
  return Math.abs(x) < 1e9 && Math.abs(x - round) <= 1e-14 * Math.abs(x) ? whole(round) : about(x)
}

const either = (known: Exact | null | undefined, x: () => number): Value =>
  known ? exactly(known) : about(x())

const both = (a: Value, b: Value, work: (a: Exact, b: Exact) => Exact | null) =>
  a.exact && b.exact && work(a.exact, b.exact)

/** Numbers that differ in their last digit alone cancel each other. */
function plain(a: number, b: number): number {
  const sum = a + b
  return Math.abs(sum) <= 4e-15 * Math.max(Math.abs(a), Math.abs(b)) ? 0 : sum
}

export const add = (a: Value, b: Value): Value => either(both(a, b, exact.add), () => plain(a.x, b.x))

export const negative = (a: Value): Value => ({ x: -a.x || 0, exact: a.exact && exact.negative(a.exact) })

export const multiply = (a: Value, b: Value): Value => either(both(a, b, exact.multiply), () => a.x * b.x)

export function divide(a: Value, b: Value): Value {
  if (b.x === 0) throw mathError()
  const inverse = b.exact && exact.inverse(b.exact)
  return either(inverse && a.exact && exact.multiply(a.exact, inverse), () => a.x / b.x)
}

/** The whole number that a value is; null when it is none. */
const wholeNumber = ({ x }: Value): number | null =>
  Number.isInteger(x) && Math.abs(x) <= Number.MAX_SAFE_INTEGER ? x : null

function finite(x: number): number {
  if (Number.isNaN(x)) throw mathError()
  return x
}

export function power(a: Value, b: Value): Value {
  if (a.x === 0 && b.x <= 0) throw mathError()
  const times = wholeNumber(b)
  if (times !== null) return either(a.exact && exact.power(a.exact, times), () => a.x ** times)
  const half = wholeNumber(add(b, b))
  if (half !== null && a.x >= 0) return power(squareRoot(a), whole(half))
  return nearly(finite(a.x ** b.x))
}

export function squareRoot(a: Value): Value {
  if (a.x < 0) throw mathError()
  return either(a.exact && exact.squareRoot(a.exact), () => Math.sqrt(a.x))
}

export function root(index: Value, a: Value): Value {
  const times = wholeNumber(index)
  if (index.x === 0) throw mathError()
  if (a.x < 0 && times !== null && times % 2) return negative(root(index, negative(a)))
  if (times === 2) return squareRoot(a)
  const known = times !== null && times > 0 && times < 1000 && a.exact ? exact.rootOf(a.exact, times) : null
  return known ? exactly(known) : nearly(finite(times === 3 ? Math.cbrt(a.x) : a.x ** (1 / index.x)))
}

const LARGEST_FACTORIAL = 170

export function factorial(a: Value): Value {
  const n = wholeNumber(a)
  if (n === null || n < 0 || n > LARGEST_FACTORIAL) throw mathError()
  let product = 1n
  for (let i = 2n; i <= n; i++) product *= i
  return exactly(exact.fraction(product))
}

function chosen(a: Value, b: Value): [n: number, r: number] {
  const [n, r] = [wholeNumber(a), wholeNumber(b)]
  if (n === null || r === null || r < 0 || r > n) throw mathError()
  return [n, r]
}

const MANY = 10n ** 309n

/** nPr: r factors from n down. */
export function permutations(a: Value, b: Value): Value {
  const [n, r] = chosen(a, b)
  let product = 1n
  for (let i = 0; i < r; i++) {
    product *= BigInt(n - i)
    if (product > MANY) throw mathError()
  }
  return exactly(exact.fraction(product))
}

export function combinations(a: Value, b: Value): Value {
  const [n, r] = chosen(a, b)
  let count = 1n
  for (let i = 1; i <= Math.min(r, n - r); i++) {
    count = (count * BigInt(n - i + 1)) / BigInt(i)
    if (count > MANY) throw mathError()
  }
  return exactly(exact.fraction(count))
}

export function logarithm(a: Value, base: Value): Value {
  if (a.x <= 0 || base.x <= 0 || base.x === 1) throw mathError()
  if (base.x === 10) return nearly(Math.log10(a.x))
  return nearly(base.x === 2 ? Math.log2(a.x) : Math.log(a.x) / Math.log(base.x))
}

export function naturalLogarithm(a: Value): Value {
  if (a.x <= 0) throw mathError()
  return nearly(Math.log(a.x))
}
