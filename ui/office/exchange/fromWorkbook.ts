import { formatDateVn } from '../../common/dates'
import { typedNumber } from '../../common/numbers'
import type { ReadCell, ReadSheet } from '../../common/workbook/readWorkbook'
import { isUnderstood } from '../formula/engine'
import { withoutNames } from '../formula/otherSheets'
import { patternOf } from '../formula/parse'
import { readAllTyped } from '../operations/typing'
import { rangeText } from '../values/addresses'
import {
  type CellStyle,
  MAX_COLUMNS,
  MAX_ROWS,
  newSheet,
  type SheetCell,
  type SheetModel,
  type SheetRow,
} from '../values/sheet'
import { isYear, typedValue } from '../values/shown'
import { type Compared, isFailure, keepResults, stillFormula } from './fileValues'
import { formOfFormat, isTime, styleOf } from './looks'
import { ruleFromFile } from './rules'

const [PADDING, PER_LETTER] = [5, 7]

/** Codes and phone numbers, which a number would lose its first 0 or its last digits of. */
const IS_CODE = /^0\d+$|^\d{16,}$/

/** A text as it stands in its cell: none that only looks like a number turns into one. */
function textCell(text: string, isTyped: boolean): SheetCell {
  if (!text) return { v: '' }
  // A space keeps it from being a formula.
  const v = text[0] === '=' ? ` ${text}` : text
  const staysText = isTyped ? !IS_CODE.test(v) : typedValue({ v }) === v
  return staysText ? { v } : { v, s: { fmt: 'text' } }
}

function valueCell(read: ReadCell, isTyped: boolean): SheetCell {
  const { value, isDate, serial, text, look } = read
  if (typeof value === 'number' && isTime(look?.format)) return { v: text, s: { fmt: 'text' } }
  if (isDate) return { v: Number.isInteger(serial) ? formatDateVn(String(value)) : typedNumber(serial ?? 0) }
  if (typeof value === 'number') return { v: isFailure(read) ? text : typedNumber(value) }
  return typeof value === 'boolean' ? { v: value ? '=ĐÚNG' : '=SAI' } : textCell(value, isTyped)
}

/** A formula that isn't understood here keeps the value that it had. */
function formulaCell(read: ReadCell, row: number, column: number): SheetCell {
  const v = `=${read.formula?.replace(/_xlfn\.(?:_xlws\.)?/g, '')}`
  const isOurs = !read.isArray && isUnderstood(patternOf(v.slice(1), row, column).calls)
  return isOurs || read.isUnreckoned ? { v } : stillFormula(read)
}

/** `isTyped` for a CSV file, whose texts are what someone would type. */
/** Names don't go along, the cells that they stand for do. */
const withPlainFormulas = (read: ReadSheet): ReadSheet => ({
  ...read,
  rows: read.rows.map((row) =>
    row.map((cell) =>
      cell?.formula ? { ...cell, formula: withoutNames(cell.formula, read.names, read.name) } : cell,
    ),
  ),
})

function fromSheet(read: ReadSheet, isTyped: boolean): Compared {
  const styles = new Map<string, CellStyle>()
  /** Cells that look alike share one record. */
  const shared = (style: CellStyle | undefined) => {
    if (!style) return undefined
    const key = JSON.stringify(style)
    const known = styles.get(key) ?? style
    styles.set(key, known)
    return known
  }
  const toCell = (cell: ReadCell | undefined, row: number, column: number): SheetCell | undefined => {
    if (!cell) return undefined
    const plain = cell.formula !== undefined ? formulaCell(cell, row, column) : valueCell(cell, isTyped)
    const isText = typeof cell.value === 'string' && !cell.isDate
    const isPlainYear = cell.look?.format === '0' && isYear(String(cell.value))
    const form = (isText && cell.value) || isPlainYear ? undefined : formOfFormat(cell.look?.format)
    // A number in a cell for texts goes on being one.
    const s = shared(styleOf(cell.look, plain.s?.fmt ?? (form === 'text' && !isText ? undefined : form)))
    return plain.v || s ? { ...plain, s } : undefined
  }
  const cells = read.rows.map((row, i): SheetRow => row.map((cell, j) => toCell(cell, i, j)))
  const width = Math.max(0, ...cells.map((row) => row.length))
  const sheet: SheetModel = {
    ...newSheet(read.name),
    cells,
    rows: Math.min(MAX_ROWS, Math.max(60, cells.length + 9)),
    cols: Math.min(MAX_COLUMNS, Math.max(14, width + 1)),
    merges: read.merges.map(({ top, left, bottom, right }) =>
      rangeText({ r0: top, c0: left, r1: bottom, c1: right }),
    ),
    colW: Object.fromEntries(
      read.widths.flatMap((letters, column) =>
        letters === undefined ? [] : [[column, Math.round(letters * PER_LETTER + PADDING)]],
      ),
    ),
    freeze: read.frozen,
    cf: read.rules.flatMap((rule) => ruleFromFile(rule) ?? []),
  }
  return keepResults(isTyped ? readAllTyped(sheet) : sheet, read)
}

export const fromWorkbook = (sheets: readonly ReadSheet[], isTyped: boolean): Compared[] =>
  sheets.map((sheet) => fromSheet(sheet.names.size ? withPlainFormulas(sheet) : sheet, isTyped))
