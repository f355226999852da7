import type { Path } from '../document/nodes'

/** A piece of text that only tells the answer. */
export interface Cut {
  path: Path
  from: number
  to: number
  /** With the formula that ends the line. */
  isFormula?: boolean
  /** What stood there before. */
  text?: string
}

/** What is typed into a question. */
export interface Typed {
  /** Several when they don't agree. */
  answers: string[]
  cuts: Cut[]
}
