import type { Box } from '../values/addresses'
import type { FormulaCell } from './formulaCell'
import type { Block, Value } from './operands'

/** What ranges read from. */
export interface Grid {
  /** Rows below and columns beyond are empty. */
  height: number
  width: number
  at(row: number, column: number): Value
  /** Subtotals pass over what a filter hides, and over each other. */
  isPassedOver(row: number, column: number): boolean
}

/** Whether a cell holds a subtotal of its own. */
export const isSubtotal = (text: string | undefined): boolean => /^=.*\bSUBTOTAL\(/i.test(text ?? '')

/** A range of the sheet; formulas that name the same one share it. */
export class Area implements Block {
  readonly rows: number
  readonly columns: number
  /** Formulas that read it. */
  readonly readers: FormulaCell[] = []
  /** The change that it heard of last. */
  change = 0
  #answers: Map<string, unknown> | undefined

  constructor(
    readonly grid: Grid,
    readonly box: Box,
  ) {
    this.rows = box.r1 - box.r0 + 1
    this.columns = box.c1 - box.c0 + 1
  }

  at(row: number, column: number): Value {
    return row < this.rows && column < this.columns
      ? this.grid.at(this.box.r0 + row, this.box.c0 + column)
      : null
  }

  part(row: number, column: number, rows: number, columns: number): Area {
    const [r0, c0] = [this.box.r0 + row, this.box.c0 + column]
    return new Area(this.grid, { r0, c0, r1: r0 + rows - 1, c1: c0 + columns - 1 })
  }

  each(visit: (value: Exclude<Value, null>, index: number) => void): void {
    const { r0, c0 } = this.box
    const bottom = Math.min(this.rows, this.grid.height - r0)
    const right = Math.min(this.columns, this.grid.width - c0)
    for (let row = 0; row < bottom; row++)
      for (let column = 0; column < right; column++) {
        const value = this.grid.at(r0 + row, c0 + column)
        if (value !== null) visit(value, row * this.columns + column)
      }
  }

  once<Result>(question: string, answer: () => Result): Result {
    this.#answers ??= new Map()
    if (!this.#answers.has(question)) this.#answers.set(question, answer())
    return this.#answers.get(question) as Result
  }

  forget(): void {
    this.#answers = undefined
  }
}

/** Of 2 rows or columns and up to a million: the power of two that a length fits into. */
const levelOf = (length: number) => (length <= 1 ? 0 : 32 - Math.clz32(length - 1))

/** Ranges that are about as tall and as wide, by the squares of that size that they touch. */
interface Level {
  tall: number
  wide: number
  squares: Map<number, Area[]>
}

/** One small number for a place: those of this size are found quickest. Columns from 1024 on are always empty. */
const placeKey = (row: number, column: number): number => row * 1024 + column
const LAST_COLUMN = 1023

/**
 * All ranges of a sheet, by what they hold. Each stands in the squares of its own size that it touches, so that a
 * changed cell finds its ranges without a look at the others.
 */
export class Ranges {
  readonly #byName = new Map<string, Area>()
  readonly #levels: Level[] = []

  constructor(readonly grid: Grid) {}

  take(box: Box): Area {
    const name = `${box.r0},${box.c0},${box.r1},${box.c1}`
    const known = this.#byName.get(name)
    if (known) return known
    const area = new Area(this.grid, box)
    this.#byName.set(name, area)
    const { tall, wide, squares } = this.#levelOf(area)
    for (let row = box.r0 >> tall; row <= box.r1 >> tall; row++)
      for (let column = box.c0 >> wide; column <= Math.min(box.c1, LAST_COLUMN) >> wide; column++) {
        const key = placeKey(row, column)
        const areas = squares.get(key)
        if (areas) areas.push(area)
        else squares.set(key, [area])
      }
    return area
  }

  #levelOf({ rows, columns }: Area): Level {
    const [tall, wide] = [levelOf(rows), levelOf(columns)]
    const known = this.#levels.find((level) => level.tall === tall && level.wide === wide)
    if (known) return known
    const level: Level = { tall, wide, squares: new Map() }
    this.#levels.push(level)
    return level
  }

  /** Every range that holds the cell. */
  eachWith(row: number, column: number, visit: (area: Area) => void): void {
    for (const { tall, wide, squares } of this.#levels) {
      const areas = squares.get(placeKey(row >> tall, column >> wide))
      if (!areas) continue
      for (const area of areas) {
        const { r0, c0, r1, c1 } = area.box
        if (row >= r0 && row <= r1 && column >= c0 && column <= c1) visit(area)
      }
    }
  }
}
