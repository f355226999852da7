import type { KeyboardEvent } from 'react'
import { activeSheet } from '../book/sheetBook'
import { ARROWS } from '../grid/CellField'
import { edgeCell } from '../grid/selection'
import { cellAt, type SheetModel, usedRange } from '../values/sheet'
import { runSheetAction, toggle } from './actions'
import { editAnchor, endRow, goAlong, onDesk, openCommands, select, setDesk, stepFrom } from './desk'
import { autoSum } from './results'
import { redo, undo } from './sheetSteps'

function selectUsed(): void {
  const { rows, cols } = usedRange(activeSheet())
  select({ r0: 0, c0: 0, r1: Math.max(0, rows - 1), c1: Math.max(0, cols - 1) })
}

function openOrEndRow(): void {
  const { rowStart, isRowTyped, selection } = onDesk()
  if (rowStart !== null && (isRowTyped || !cellAt(activeSheet(), selection.r0, selection.c0)?.v)) endRow(1)
  else editAnchor()
}

/** By the letter, whatever the input method makes of the key. */
const WITH_CTRL: Record<string, () => unknown> = {
  KeyZ: undo,
  KeyY: redo,
  KeyK: openCommands,
  KeyA: selectUsed,
  KeyD: () => runSheetAction('filldown'),
  KeyR: () => runSheetAction('fillright'),
  KeyF: () => runSheetAction('find'),
  KeyH: () => runSheetAction('replace'),
  KeyB: () => toggle('b'),
  KeyI: () => toggle('i'),
  KeyU: () => toggle('u'),
}

const PLAIN: Record<string, () => unknown> = {
  F1: openCommands,
  F2: () => editAnchor(),
  Enter: openOrEndRow,
  Delete: () => runSheetAction('clear'),
  Backspace: () => runSheetAction('clear'),
}

/** Where a key takes the selection. */
function moved(event: KeyboardEvent, sheet: SheetModel) {
  const { r0, c0, r1, c1 } = onDesk().selection
  const step = ARROWS[event.key]
  const keepsAnchor = event.shiftKey
  if (event.key === 'Home') return [event.ctrlKey ? 0 : r1, 0, keepsAnchor] as const
  if (event.key === 'PageDown' || event.key === 'PageUp') {
    const rows = event.key === 'PageDown' ? 20 : -20
    return [...stepFrom([r1, c1], rows, 0), keepsAnchor] as const
  }
  if (!step) return undefined
  const from = keepsAnchor ? ([r1, c1] as const) : ([r0, c0] as const)
  const to = event.ctrlKey ? edgeCell(sheet, from, ...step) : stepFrom(from, ...step)
  return [...to, keepsAnchor] as const
}

/** Keys of the sheet while no cell is being typed in. Letters go on into the field. */
export function pressKey(event: KeyboardEvent, sheet: SheetModel): void {
  if (event.nativeEvent.isComposing) return
  const take = () => {
    event.preventDefault()
    event.stopPropagation()
  }
  const run = event.ctrlKey || event.metaKey ? WITH_CTRL[event.code] : PLAIN[event.key]
  if (event.altKey) {
    if (event.key === '=' || event.code === 'Equal') {
      take()
      autoSum()
    }
    return
  }
  if (run) {
    take()
    run()
    return
  }
  const { selection, chart } = onDesk()
  // Elsewhere it chooses the row: here it must not put a blank in the place of a name.
  if (event.key === ' ' && event.shiftKey) {
    take()
    return
  }
  if (event.key === 'Escape') {
    take()
    if (chart) setDesk({ chart: null })
    else select({ ...selection, r1: selection.r0, c1: selection.c0 })
    return
  }
  if (event.key === 'Tab') {
    take()
    goAlong(event.shiftKey ? -1 : 1)
    return
  }
  const to = moved(event, sheet)
  if (!to) return
  take()
  const [row, column, keepsAnchor] = to
  select(keepsAnchor ? { ...selection, r1: row, c1: column } : { r0: row, c0: column, r1: row, c1: column })
}
