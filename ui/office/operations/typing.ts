import { parseMoney } from '../../common/money'
import { typedNumber } from '../../common/numbers'
import { foldText } from '../../common/vietnamese'
import { parseRange } from '../values/addresses'
import { cellAt, editCells, type SheetCell, type SheetModel } from '../values/sheet'
import { formOf, isYear, typedValue } from '../values/shown'
import type { TypedCell } from './contents'
import { rowBelowTitles } from './titles'

const HIGHEST_MARK = 10
/** Rows of a column that tell what stands in it. */
const READ_ROWS = 500

const MARKS =
  /\b(?:diem|d?dg ?gtx|gk|ck|giua ki|cuoi ki|giua ky|cuoi ky|mieng|15 ?(?:p|phut)|1 tiet|d?tb|hk ?[12i]+)\b/

/** "6.125" and "6,125", which elsewhere are thousands. */
const THREE_DECIMALS = /^\s*(\d|10)[.,](\d{3})\s*$/

/** What tells that a column holds marks, where none of its numbers is above 10. */
function signOfMarks(sheet: SheetModel, row: number, column: number): 'title' | 'fraction' | null {
  const start = sheet.freeze || (rowBelowTitles(sheet) ?? 0)
  let hasFraction = false
  for (let at = start; at < Math.min(sheet.cells.length, start + READ_ROWS); at++) {
    const cell = cellAt(sheet, at, column)
    if (at === row || !cell || cell.v[0] === '=' || THREE_DECIMALS.test(cell.v)) continue
    const value = typedValue(cell)
    if (typeof value !== 'number') continue
    if (value < 0 || value > HIGHEST_MARK) return null
    hasFraction ||= !Number.isInteger(value)
  }
  const isTitled = sheet.cells
    .slice(Math.max(0, row - READ_ROWS), row)
    .some((cells) => MARKS.test(foldText(cells?.[column]?.v ?? '')))
  return isTitled ? 'title' : hasFraction ? 'fraction' : null
}

/** "500k" and "1tr5", which no formula could add up. */
const SAID_AMOUNT = /^\s*\d[\d.,]*\s*(?:k|ngh?ìn|ngàn|tr|triệu|t[ỷỉ])\s*(?:\d*|rưỡi)\s*$/iu
const LEAST_AMOUNT = 1000
const AMOUNTS = /\b(?:tien|phi|luong|phu cap|thuong|don gia|gia (?:ban|mua)|da nop|con no|von)\b/

/** Whether a column is titled so, or other amounts stand in it. */
const holdsAmounts = (sheet: SheetModel, row: number, column: number): boolean =>
  sheet.cells.slice(0, READ_ROWS).some((cells, at) => {
    const cell = at === row ? undefined : cells?.[column]
    const value = cell && typedValue(cell)
    return typeof value === 'number'
      ? value >= LEAST_AMOUNT
      : !!value && AMOUNTS.test(foldText(String(value)))
  })

/**
 * Whether "2000" is a price here and no year: the title says so, or the nearest number above that could be either.
 * Years may be titles too, so what stands below tells nothing. `prices` are those found before.
 */
function isPrice(sheet: SheetModel, row: number, column: number, prices: ReadonlySet<SheetCell>): boolean {
  const isFilled = (at: number) => sheet.cells[at]?.some((cell) => cell?.v)
  let isBelowAmount = false
  for (let at = row - 1; at >= Math.max(0, row - READ_ROWS) && isFilled(at); at--) {
    const cell = cellAt(sheet, at, column)
    if (!cell?.v || cell.v[0] === '=') continue
    if (prices.has(cell)) return true
    const value = typedValue(cell)
    if (typeof value !== 'number') {
      const title = foldText(String(value))
      const isAmounts = AMOUNTS.test(title) && !isAcrossColumns(sheet, at, column)
      return (isBelowAmount || isAmounts) && !/\bnam\b/.test(title)
    }
    if (value < LEAST_AMOUNT || isBelowAmount) continue
    if (isYear(cell.v) || formOf(cell) === 'date') return false
    isBelowAmount = true
  }
  return isBelowAmount
}

/** The title of several columns, which may have years as their own. */
const isAcrossColumns = ({ merges = [] }: SheetModel, row: number, column: number): boolean =>
  merges.some((range) => {
    const box = parseRange(range)
    return box?.r0 === row && box.c0 === column && box.c1 > column
  })

/** Without its dot it would look like a year. */
const asAmount = (typed: string): string => (isYear(typed) ? typed.trim().replace(/^\d/, '$&.') : typed)

/**
 * How a sheet keeps what someone types or pastes: 6.125 is a mark among marks, 500k and 2000 are amounts among amounts.
 */
export function typedReader(sheet: SheetModel): (typed: TypedCell) => string {
  const known = new Map<number, ReturnType<typeof signOfMarks>>()
  const prices = new Set<SheetCell>()
  const isMark = ({ r, c, v }: TypedCell): boolean => {
    if (!known.has(c)) known.set(c, signOfMarks(sheet, r, c))
    // Among other small numbers "1.250" is a thousand and more: no fraction is written with a last 0.
    return known.get(c) === 'title' || (known.get(c) === 'fraction' && !/0\s*$/.test(v))
  }
  return (typed) => {
    if (SAID_AMOUNT.test(typed.v) && holdsAmounts(sheet, typed.r, typed.c))
      return asAmount(typedNumber(parseMoney(typed.v) ?? 0))
    const cell = cellAt(sheet, typed.r, typed.c)
    const isText = cell?.s?.fmt === 'text'
    if (isYear(typed.v) && !isText && isPrice(sheet, typed.r, typed.c, prices)) {
      if (cell) prices.add(cell)
      return asAmount(typed.v)
    }
    const [, whole, decimals] = THREE_DECIMALS.exec(typed.v) ?? []
    const value = Number(`${whole}.${decimals}`)
    return whole && value <= HIGHEST_MARK && isMark(typed) ? typedNumber(value) : typed.v
  }
}

/** The same for all texts of a sheet that came as typed. */
export const readAllTyped = (sheet: SheetModel): SheetModel =>
  editCells(sheet, (put) => {
    const read = typedReader(sheet)
    sheet.cells.forEach((cells, r) => {
      cells?.forEach((cell, c) => {
        const v = cell && read({ r, c, v: cell.v })
        if (v !== cell?.v) put(r, c, { ...cell, v: v! })
      })
    })
  })

/** An apostrophe at the front says that all behind it is a text, as everywhere; it isn't part of it. */
function markedText(v: string): SheetCell {
  const text = v.slice(1)
  // A space keeps it from being a formula.
  if (text[0] === '=') return { v: ` ${text}` }
  return typedValue({ v: text }) === text ? { v: text } : { v: text, s: { fmt: 'text' } }
}

/** Writes what someone typed into one cell, which keeps its look. */
export function typeCell(sheet: SheetModel, typed: TypedCell): SheetModel {
  const old = cellAt(sheet, typed.r, typed.c)
  // A text that stays is no change, so a formula that came with a file keeps its value.
  if ((old?.v ?? '') === typed.v) return sheet
  const { v, s } = /^'./.test(typed.v) ? markedText(typed.v) : { v: typedReader(sheet)(typed), s: undefined }
  const lines = v.includes('\n') ? { wrap: true } : undefined
  const look = old?.s || s || lines ? { ...old?.s, ...s, ...lines } : undefined
  return editCells(sheet, (put) =>
    put(typed.r, typed.c, v || look ? { v, ...(look && { s: look }) } : undefined),
  )
}
