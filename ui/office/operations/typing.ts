import { typedNumber } from '../../common/numbers'
import { foldText } from '../../common/vietnamese'
import { cellAt, editCells, type SheetCell, type SheetModel } from '../values/sheet'
import { typedValue } from '../values/shown'
import type { TypedCell } from './contents'
import { rowBelowTitles } from './titles'

const HIGHEST_MARK = 10
/** Rows of a column that tell what stands in it. */
const READ_ROWS = 500

const MARKS =
  /\b(?:diem|d?dg ?gtx|gk|ck|giua ki|cuoi ki|giua ky|cuoi ky|mieng|15 ?(?:p|phut)|1 tiet|d?tb|hk ?[12i]+)\b/

/** "6.125" and "6,125", which elsewhere are thousands. */
const THREE_DECIMALS = /^\s*(\d|10)[.,](\d{3})\s*$/

/** Whether a column holds marks: none of its numbers is above 10, and its title or a fraction among them tells it. */
function isMarkColumn(sheet: SheetModel, row: number, column: number): boolean {
  const start = sheet.freeze || (rowBelowTitles(sheet) ?? 0)
  let hasFraction = false
  for (let at = start; at < Math.min(sheet.cells.length, start + READ_ROWS); at++) {
    const cell = cellAt(sheet, at, column)
    if (at === row || !cell || cell.v[0] === '=' || THREE_DECIMALS.test(cell.v)) continue
    const value = typedValue(cell)
    if (typeof value !== 'number') continue
    if (value < 0 || value > HIGHEST_MARK) return false
    hasFraction ||= !Number.isInteger(value)
  }
  const isTitled = sheet.cells
    .slice(Math.max(0, row - READ_ROWS), row)
    .some((cells) => MARKS.test(foldText(cells?.[column]?.v ?? '')))
  return hasFraction || isTitled
}

/** What someone typed, as his cell keeps it: 6.125 is a mark among marks. */
export function readTyped(sheet: SheetModel, { r, c, v }: TypedCell): string {
  const [, whole, decimals] = THREE_DECIMALS.exec(v) ?? []
  const value = Number(`${whole}.${decimals}`)
  return whole && value <= HIGHEST_MARK && isMarkColumn(sheet, r, c) ? typedNumber(value) : v
}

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
  const { v, s } = /^'./.test(typed.v) ? markedText(typed.v) : { v: readTyped(sheet, typed), s: undefined }
  const look = old?.s || s ? { ...old?.s, ...s } : undefined
  return editCells(sheet, (put) =>
    put(typed.r, typed.c, v || look ? { v, ...(look && { s: look }) } : undefined),
  )
}
