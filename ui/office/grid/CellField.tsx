import type { ClipboardEvent, KeyboardEvent, Ref } from 'react'
import {
  cancelEdit,
  commitEdit,
  editAnchor,
  endRow,
  goAlong,
  onDesk,
  openCommands,
  setDesk,
  useDesk,
} from '../screen/desk'
import type { Frame } from './geometry'
import { pointByKey, type TypingField } from './references'

interface CellFieldProps {
  ref: Ref<HTMLTextAreaElement>
  /** The cell that it lies over, in the window of the grid. */
  frame: Frame
  onKeyDown: (event: KeyboardEvent<HTMLTextAreaElement>) => void
  onCopy: (event: ClipboardEvent) => void
  onPaste: (event: ClipboardEvent) => void
}

/** Letters that are typed into a formula are no Vietnamese. */
export const isFormula = (text: string | undefined): true | undefined =>
  text?.startsWith('=') ? true : undefined

/** How many rows and columns on each arrow goes. */
export const ARROWS: Record<string, readonly [rows: number, columns: number]> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
}

/** Keys of a cell that is being typed in; false for one that the field takes itself. */
export function pressInEdit(event: KeyboardEvent): boolean {
  // The key belongs to the word that an input method is still making.
  if (event.nativeEvent.isComposing) return true
  const step = event.shiftKey ? -1 : 1
  const edit = onDesk().edit
  // Marks go in from cell to cell, and formulas point at cells.
  const arrow = edit?.isQuick && !event.ctrlKey ? ARROWS[event.key] : undefined
  if (event.key === 'Enter' && event.altKey) document.execCommand('insertText', false, '\n')
  else if (event.key === 'Enter') endRow(step)
  else if (event.key === 'Tab') goAlong(step)
  else if (event.key === 'F1' || (event.ctrlKey && event.code === 'KeyK')) openCommands()
  else if (event.key === 'Escape') cancelEdit()
  else if (isFormula(edit?.text))
    return arrow ? pointByKey(event, event.currentTarget as TypingField, arrow) : false
  // With Shift an input method chooses what it writes anew.
  else if (arrow && !event.shiftKey) commitEdit(...arrow)
  else return false
  event.preventDefault()
  return true
}

/**
 * It always has the focus and lies unseen over the chosen cell. So the first letter is typed into a real field, as
 * input methods need it, and only then the field shows.
 */
export function CellField({ ref, frame, onKeyDown, onCopy, onPaste }: CellFieldProps) {
  const text = useDesk(({ edit }) => edit?.text)
  const isEditing = text !== undefined
  return (
    <textarea
      ref={ref}
      className={isEditing ? 'sheet-field editing' : 'sheet-field'}
      aria-label="Ô đang chọn"
      data-autofocus
      data-noime={isFormula(text)}
      autoComplete="off"
      rows={1}
      value={text ?? ''}
      style={{ left: frame.left, top: frame.top, minWidth: frame.width, minHeight: frame.height }}
      onChange={({ target }) => {
        const { edit } = onDesk()
        if (edit) setDesk({ edit: { ...edit, text: target.value } })
        else editAnchor(target.value, true)
      }}
      onKeyDown={(event) => {
        if (!onDesk().edit) onKeyDown(event)
        else if (!pressInEdit(event)) event.stopPropagation()
      }}
      onPointerDown={() => {
        const { edit } = onDesk()
        if (edit) setDesk({ edit: { ...edit, isQuick: false } })
      }}
      onBlur={({ relatedTarget }) => {
        // The line above the sheet goes on with the same text.
        if (!(relatedTarget instanceof Element && relatedTarget.matches('.sheet-formula input'))) commitEdit()
      }}
      onCopy={onCopy}
      onCut={onCopy}
      onPaste={onPaste}
    />
  )
}
