import type { Expression, Reference } from './parse'

const DAYS = ['TODAY', 'NOW', 'DATE', 'EDATE', 'EOMONTH']

/** Formulas name each other in long chains, and sometimes in circles. */
const DEEPEST = 12

/** Whether a formula gives a day: a deadline is a day some days after another, a span between two days is none. */
export function givesDay(
  expression: Expression,
  isDayAt: (cell: Reference, depth: number) => boolean,
  depth: number,
): boolean {
  if (depth > DEEPEST) return false
  const isDay = (part: Expression | undefined) => !!part && givesDay(part, isDayAt, depth + 1)
  switch (expression.kind) {
    case 'cell':
      return isDayAt(expression.cell, depth + 1)
    case 'range':
      return isDayAt(expression.from, depth + 1)
    case 'operation':
      return (
        (expression.operator === '+' || expression.operator === '-') &&
        isDay(expression.left) !== isDay(expression.right) &&
        (expression.operator === '+' || isDay(expression.left))
      )
    case 'call':
      if (DAYS.includes(expression.name)) return true
      if (expression.name === 'IF') return isDay(expression.args[1]) || isDay(expression.args[2])
      return ['MAX', 'MIN', 'IFERROR', 'IFNA'].includes(expression.name) && isDay(expression.args[0])
    default:
      return false
  }
}
