import type { Block, Value } from './operands'
import type { Formula } from './parse'

export type Progress = 'waiting' | 'computing' | 'done'

/** A cell with a formula, while its sheet is reckoned. */
export class FormulaCell {
  progress: Progress = 'waiting'
  /** The last one stays to be shown until there is a new one. */
  value: Value | undefined
  /** The cell has another text now. */
  isGone = false
  /** It needs its own value: the formula at which the circle was found to close. */
  circle: FormulaCell | null = null
  /** Among the formulas that are being computed. */
  place = 0

  constructor(
    readonly row: number,
    readonly column: number,
    readonly formula: Formula,
    readonly ranges: readonly Block[],
    /** As long as the cells that it names in its own row are empty it gives nothing. */
    readonly waits = false,
  ) {}
}
