import type { ReadCell, ReadSheet } from '../../common/workbook/readWorkbook'
import { reckon } from '../formula/computer'
import { FormulaEngine } from '../formula/engine'
import { CYCLE, errorInFile, FormulaError, NOT_FOUND } from '../formula/errors'
import { FormulaCell } from '../formula/formulaCell'
import type { Value } from '../formula/operands'
import { patternOf } from '../formula/parse'
import { boxBetween } from '../formula/place'
import { type Grid, isSubtotal, Ranges } from '../formula/ranges'
import type { SheetCell, SheetModel } from '../values/sheet'
import { typedValue } from '../values/shown'

/** A failure comes as its number, and as "#N/A". */
export const isFailure = ({ value, text }: ReadCell): boolean =>
  typeof value === 'number' && /^#[A-Z]/.test(text)

/** What a formula gave when the file was stored. */
export const resultInFile = (read: ReadCell): NonNullable<SheetCell['last']> =>
  isFailure(read) ? read.text : read.isDate ? (read.serial ?? 0) : read.value

function valueInFile(read: ReadCell | undefined, cell: SheetCell | undefined): Value {
  if (!read || !cell?.v) return null
  if (cell.v[0] !== '=') return typedValue(cell)
  const result = resultInFile(read)
  return (typeof result === 'string' && errorInFile(result)) || result
}

/** The cells as they are in the file: formulas with the values that they had there. */
class FileGrid implements Grid {
  readonly height: number
  readonly width: number
  readonly #rows: readonly (readonly Value[])[]

  constructor(
    readonly sheet: SheetModel,
    read: ReadSheet,
  ) {
    this.height = sheet.cells.length
    this.width = sheet.cols
    this.#rows = sheet.cells.map((cells, row) =>
      (cells ?? []).map((cell, column) => valueInFile(read.rows[row]?.[column], cell)),
    )
  }

  at(row: number, column: number): Value {
    return this.#rows[row]?.[column] ?? null
  }

  isPassedOver = (row: number, column: number): boolean => isSubtotal(this.sheet.cells[row]?.[column]?.v)
}

/** Files hold 15 digits; the last ones come out differently in every program. */
const CLOSE = 1e-12

/** "1,234.5" and "1.234,5", TRUE and ĐÚNG: what Excel writes in its own language is no other value. */
const inOneLanguage = (text: string) =>
  text
    .replace(/[.,](?=\d)/g, '.')
    .replace(/\bTRUE\b/g, 'ĐÚNG')
    .replace(/\bFALSE\b/g, 'SAI')

function isSame(own: Value, file: Value): boolean {
  // What failed is told apart only where nothing was found: IFNA asks for that.
  if (own instanceof FormulaError && file instanceof FormulaError)
    return (own === NOT_FOUND) === (file === NOT_FOUND)
  if (own instanceof FormulaError || file instanceof FormulaError) return false
  if (typeof own === 'number' && typeof file === 'number')
    return Math.abs(own - file) <= CLOSE * Math.max(Math.abs(own), Math.abs(file), 0.1)
  return own === file || inOneLanguage(String(own)) === inOneLanguage(String(file))
}

/** Comparing a file may take so many milliseconds. */
const PATIENCE = 10_000

export interface Compared {
  sheet: SheetModel
  /** Formulas that there was no time for. */
  unchecked: number
}

/**
 * No value changes by opening a file: a formula that gives something else here than in the file keeps what it gave
 * there. Each is reckoned with the file's own values, so that one that differs makes no others differ. Only what
 * follows the clock is new on every day.
 */
export function keepResults(sheet: SheetModel, read: ReadSheet): Compared {
  const end = performance.now() + PATIENCE
  const grid = new FileGrid(sheet, read)
  const ranges = new Ranges(grid)
  let unchecked = 0
  const isKept = (cell: SheetCell, row: number, column: number): boolean => {
    const own = read.rows[row]?.[column]
    if (cell.v[0] !== '=' || cell.last !== undefined || own?.formula === undefined || own.isUnreckoned)
      return false
    if (performance.now() > end) {
      unchecked++
      return false
    }
    const formula = patternOf(cell.v.slice(1), row, column)
    if (formula.isVolatile) return false
    const areas = formula.ranges.map(([from, to]) => ranges.take(boxBetween(from, to, row, column)))
    return !isSame(reckon(grid, new FormulaCell(row, column, formula, areas)), grid.at(row, column))
  }
  const compared = withKept(sheet, read, isKept)
  if (unchecked) return { sheet: compared, unchecked }
  // In a circle each fits the next one, and still none can be reckoned.
  const engine = new FormulaEngine(compared)
  return {
    sheet: withKept(
      compared,
      read,
      (cell, row, column) => cell.v[0] === '=' && engine.at(row, column) === CYCLE,
    ),
    unchecked,
  }
}

function withKept(
  sheet: SheetModel,
  read: ReadSheet,
  isKept: (cell: SheetCell, row: number, column: number) => boolean,
): SheetModel {
  const cells = sheet.cells.map((cells, row) =>
    cells?.map((cell, column) => {
      const own = read.rows[row]?.[column]
      return cell && own && isKept(cell, row, column) ? keptFormula(own, cell) : cell
    }),
  )
  return { ...sheet, cells }
}

/** The formula as it came, with the value that it had. */
const keptFormula = (read: ReadCell, { s }: SheetCell): SheetCell => ({
  ...stillFormula(read),
  ...(s && { s }),
})

export const stillFormula = (read: ReadCell): SheetCell => ({
  v: `=${read.formula}`,
  last: resultInFile(read),
  ...(read.isArray && { isArray: true }),
})
