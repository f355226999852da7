import { DIVIDED_BY_ZERO, FormulaError, WRONG_NUMBER, WRONG_VALUE } from '../formula/errors'
import { type FunctionTable, ofAll, ofValues } from '../formula/functionTable'
import {
  add,
  finite,
  isBlock,
  isClose,
  isTrue,
  type Operand,
  power,
  toNumber,
  type Value,
  wholeAbove,
  wholeBelow,
} from '../formula/operands'

const towardsZero = (value: number) => Math.sign(value) * wholeBelow(Math.abs(value))

/** Rounds the number's size at a decimal place, and gives it its sign again. */
const rounded = (round: (size: number) => number) =>
  ofValues(1, 2, (value, digits = 0) => {
    const number = toNumber(value)
    const places = towardsZero(toNumber(digits))
    // A power of ten below 1 is never exact, so it divides instead.
    const scale = 10 ** Math.abs(places)
    const size = Math.abs(number)
    const moved = places < 0 ? size / scale : size * scale
    if (!Number.isFinite(moved)) return number
    const whole = round(moved)
    return finite(Math.sign(number) * (places < 0 ? whole * scale : whole / scale))
  })

const halfUp = (size: number): number => {
  const below = Math.floor(size)
  const half = below + 0.5
  return size >= half || isClose(size, half) ? below + 1 : below
}

/** Multiples of a step; step and number point the same way. */
const toStep = (round: (count: number) => number, allowsNone: boolean) =>
  ofValues(1, 2, (value, step = 1) => {
    const [number, size] = [toNumber(value), toNumber(step)]
    if (number === 0 || (size === 0 && allowsNone)) return 0
    if (size === 0 || (number > 0 && size < 0)) throw WRONG_VALUE
    return finite(round(number / size) * size)
  })

function truths(operands: readonly Operand[]): boolean[] {
  const found: boolean[] = []
  for (const operand of operands) {
    if (isBlock(operand))
      operand.each((value) => {
        if (value instanceof FormulaError) throw value
        if (typeof value !== 'string') found.push(isTrue(value))
      })
    else if (typeof operand === 'string') throw WRONG_VALUE
    else found.push(isTrue(operand))
  }
  if (!found.length) throw WRONG_VALUE
  return found
}

export const ARITHMETIC: FunctionTable = {
  ROUND: rounded(halfUp),
  ROUNDUP: rounded(wholeAbove),
  ROUNDDOWN: rounded(wholeBelow),
  TRUNC: rounded(wholeBelow),
  INT: ofValues(1, 1, (value) => wholeBelow(toNumber(value))),
  ABS: ofValues(1, 1, (value) => Math.abs(toNumber(value))),
  SQRT: ofValues(1, 1, (value) => {
    const number = toNumber(value)
    if (number < 0) throw WRONG_NUMBER
    return Math.sqrt(number)
  }),
  POWER: ofValues(2, 2, (base, exponent) => power(toNumber(base), toNumber(exponent))),
  MOD: ofValues(2, 2, (value, divisor) => {
    const [number, by] = [toNumber(value), toNumber(divisor)]
    if (by === 0) throw DIVIDED_BY_ZERO
    return add(number, -by * wholeBelow(number / by))
  }),
  PI: ofValues(0, 0, () => Math.PI),
  CEILING: toStep(wholeAbove, true),
  FLOOR: toStep(wholeBelow, false),
  AND: ofAll((operands) => truths(operands).every(Boolean)),
  OR: ofAll((operands) => truths(operands).some(Boolean)),
  // As LibreOffice writes them.
  TRUE: ofValues(0, 0, () => true),
  FALSE: ofValues(0, 0, () => false),
  NOT: ofValues(1, 1, (value: Value) => !isTrue(value)),
}
