import { columnIndex, columnLetters, LAST_ROW } from '../values/addresses'
import { WRONG_REFERENCE } from './errors'

/** A cell as a formula names it, counted from 0. */
export interface Address {
  row: number
  column: number
  /** With a "$" before it: it stays when the formula is copied. */
  isRowFixed: boolean
  isColumnFixed: boolean
}

/** Quoted texts and names come first, so that nothing within them passes for a cell. Whole columns have no rows. */
const REFERENCES =
  /"(?:[^"]|"")*(?:"|$)|'(?:[^']|'')*'|(?<![\p{L}\d_.$])(?:(\$?)([a-z]{1,3})(\$?)(\d+)(?::(\$?)([a-z]{1,3})(\$?)(\d+))?|(\$?[a-z]{1,3}:\$?[a-z]{1,3}))(?![\p{L}\d_.!]|\s*\()/giu

const address = (
  fixedColumn: string,
  letters: string,
  fixedRow: string,
  digits: string | number,
): Address => ({
  row: Number(digits) - 1,
  column: columnIndex(letters.toUpperCase()),
  isRowFixed: fixedRow !== '',
  isColumnFixed: fixedColumn !== '',
})

export const addressText = ({ row, column, isRowFixed, isColumnFixed }: Address): string =>
  `${isColumnFixed ? '$' : ''}${columnLetters(column)}${isRowFixed ? '$' : ''}${row + 1}`

/** The cells of "B:B": all of them, however many rows come in or go. */
export const withRows = (columns: string): string =>
  columns.replace(/^(.*):(.*)$/, `$1$$1:$2$$${LAST_ROW + 1}`)

const withoutRows = (range: string): string =>
  range.replace(new RegExp(`^(\\$?[A-Z]+)\\$1:(\\$?[A-Z]+)\\$${LAST_ROW + 1}$`), '$1:$2')

export const referenceText = (from: Address, to: Address): string =>
  withoutRows(`${addressText(from)}:${addressText(to)}`)

const SHEET_BEFORE = /(?:'((?:[^']|'')+)'|([\p{L}_][\p{L}\d_.]*))!$/u

/** The name of the other sheet that a reference at this place is on. */
function sheetBefore(formula: string, at: number): string | undefined {
  if (formula[at - 1] !== '!') return undefined
  const [, quoted, word = ''] = SHEET_BEFORE.exec(formula.slice(0, at)) ?? []
  return quoted?.replaceAll("''", "'") ?? word
}

/** The formula with another text for each cell and range that it names; all else stays as typed. */
export const replaceReferences = (
  formula: string,
  replace: (from: Address, to: Address | undefined, otherSheet: string | undefined) => string,
): string =>
  formula.replace(
    REFERENCES,
    (
      written,
      dollar,
      letters,
      dollarRow,
      digits,
      toDollar,
      toLetters,
      toDollarRow,
      toDigits,
      columns,
      at,
    ) => {
      const otherSheet = sheetBefore(formula, at)
      if (columns) {
        const [start, end] = columns.split(':').map((name: string) => /(\$?)(.+)/.exec(name)!.slice(1))
        const [from, to] = [address(start[0], start[1], '$', '1'), address(end[0], end[1], '$', LAST_ROW + 1)]
        return withoutRows(replace(from, to, otherSheet))
      }
      if (letters === undefined) return written
      const to = toLetters === undefined ? undefined : address(toDollar, toLetters, toDollarRow, toDigits)
      return replace(address(dollar, letters, dollarRow, digits), to, otherSheet)
    },
  )

/** How a cell that is gone stands in the formulas that named it. */
const LOST = WRONG_REFERENCE.code

/** A formula as it reads when copied so many rows and columns further; a text stays as it is. */
export function shiftFormula(text: string, rows: number, columns: number): string {
  if (text[0] !== '=' || (!rows && !columns)) return text
  const shifted = (from: Address): string => {
    const row = from.row + (from.isRowFixed ? 0 : rows)
    const column = from.column + (from.isColumnFixed ? 0 : columns)
    return row < 0 || column < 0 ? LOST : addressText({ ...from, row, column })
  }
  return replaceReferences(text, (from, to) => {
    const [start, end] = [shifted(from), to && shifted(to)]
    return start === LOST || end === LOST ? LOST : end ? `${start}:${end}` : start
  })
}

export type Axis = 'row' | 'column'

/** What became of rows or columns that moved. */
export interface Moves {
  /** Null for one that is gone. */
  place(place: number): number | null
  /** Of those from `first` to `last`; null when all are gone. */
  span(first: number, last: number): readonly [first: number, last: number] | null
}

/** A formula as it reads when the cells that it names have moved: those of its own sheet, or of another one. */
export function followFormula(text: string, axis: Axis, moves: Moves, movedSheet?: string): string {
  if (text[0] !== '=') return text
  return replaceReferences(text, (from, to, otherSheet) => {
    const write = (start: Address, end?: Address) => addressText(start) + (end ? `:${addressText(end)}` : '')
    if (otherSheet?.toLowerCase() !== movedSheet?.toLowerCase()) return write(from, to)
    if (!to) {
      const place = moves.place(from[axis])
      return place === null ? LOST : write({ ...from, [axis]: place })
    }
    if (axis === 'row' && from.row === 0 && to.row === LAST_ROW) return write(from, to)
    const isTurned = from[axis] > to[axis]
    const span = isTurned ? moves.span(to[axis], from[axis]) : moves.span(from[axis], to[axis])
    if (!span) return LOST
    const [first, last] = isTurned ? [span[1], span[0]] : span
    return write({ ...from, [axis]: first }, { ...to, [axis]: last })
  })
}
