import type { KeyboardEvent } from 'react'
import { flushSync } from 'react-dom'
import { activeSheet } from '../book/sheetBook'
import { onDesk, select, setDesk, stepFrom } from '../screen/desk'
import { cellAddress, rangeText } from '../values/addresses'
import { placeToPoint } from './pointing'
import { boxOf, cellSelection, isOneCell } from './selection'

/** The field of the cell that is being typed in, or the line above the sheet. */
export type TypingField = HTMLInputElement | HTMLTextAreaElement

/** What a formula has before and behind the reference that comes next. */
export type Around = readonly [before: string, after: string]

const caretOf = (field: TypingField) => field.selectionStart ?? field.value.length

/** Undefined where no reference can stand. */
export function formulaAround(field: TypingField): Around | undefined {
  const { edit } = onDesk()
  if (edit?.sheet !== activeSheet().id) return undefined
  const caret = caretOf(field)
  const start = placeToPoint(edit.text, caret, edit.pointed)
  return start === null ? undefined : [edit.text.slice(0, start), edit.text.slice(caret)]
}

/** The selected cells come into the formula, with the caret behind them. */
export function writeReference(field: TypingField, [before, after]: Around): void {
  const { edit, selection } = onDesk()
  if (!edit) return
  const sheet = activeSheet()
  const box = boxOf(sheet, selection)
  const reference = isOneCell(sheet, box) ? cellAddress(box.r0, box.c0) : rangeText(box)
  const [start, end] = [before.length, before.length + reference.length]
  flushSync(() => setDesk({ edit: { ...edit, text: before + reference + after, pointed: { start, end } } }))
  field.setSelectionRange(end, end)
}

/** An arrow goes from cell to cell, with Shift over several; false where it belongs to the text. */
export function pointByKey(
  event: KeyboardEvent,
  field: TypingField,
  [rows, columns]: readonly [number, number],
): boolean {
  const around = formulaAround(field)
  if (!around) return false
  event.preventDefault()
  const { edit, selection } = onDesk()
  // Each reference is looked for from the cell that is being typed in.
  const isNext = around[0].length === caretOf(field)
  const { r0, c0, r1, c1 } = isNext && edit ? cellSelection(edit.row, edit.column) : selection
  const [row, column] = stepFrom([r1, c1], rows, columns)
  select(event.shiftKey ? { r0, c0, r1: row, c1: column } : { r0: row, c0: column, r1: row, c1: column })
  writeReference(field, around)
  return true
}
