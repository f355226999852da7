import type { Operand, Value } from './operands'

/** A function of the library, and what it is given. */
export interface FormulaFunction {
  least: number
  most: number
  /** The arguments, by place, that come as ranges; all others come as single values. */
  blocks: 'all' | readonly number[]
  /** Asks what a value is: a failure among its arguments is one answer more, not the end. */
  asksForErrors?: boolean
  /** What is reckoned with ranges in its arguments comes value by value: A1:A9*B1:B9. */
  reckonsWithMany?: boolean
  run(args: readonly Operand[]): Operand
}

export type FunctionTable = Record<string, FormulaFunction>

const ANY_NUMBER = 255

/** A function of single values; those from `least` on may be missing. */
export const ofValues = (
  least: number,
  most: number,
  run: (...values: Value[]) => Operand,
): FormulaFunction => ({
  least,
  most,
  blocks: [],
  run: (values) => run(...(values as Value[])),
})

/** A function of any number of ranges and values. */
export const ofAll = (run: (operands: readonly Operand[]) => Operand): FormulaFunction => ({
  least: 1,
  most: ANY_NUMBER,
  blocks: 'all',
  run,
})
