import {
  type ClipboardEvent,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { copiedCells } from './copiedCells'
import { type CellTexts, type Place, useCellRange } from './useCellRange'
import './grid.css'

/** Of every row, as in `grid.css`. */
const ROW = 34
/** Drawn above and below what is in view, so that a key never meets a row that isn't there. */
const MORE = 4

export interface RowTableHandle {
  /** Brings a row into view and the focus into its cell. */
  focusCell(row: number, cell: number): void
}

interface RowTableProps<Row> {
  ref?: Ref<RowTableHandle>
  className?: string
  rows: readonly Row[]
  /** Of the columns, in pixels. */
  widths: readonly number[]
  /** The row of titles. */
  head: ReactNode
  /** Draws a `tr` with its key. */
  children: (row: Row, index: number) => ReactNode
  /** A last row that stays in view. */
  foot?: ReactNode
  /** In place of rows, when there are none. */
  empty: string
  /** For a table of fields. */
  texts?: CellTexts
  /** Enter in the last row. */
  onEnd?: (cell: number) => void
}

/** A table of fields of which only the rows in view are drawn. Enter and the arrows go from field to field. */
export function RowTable<Row>(props: RowTableProps<Row>) {
  const { ref, className = '', rows, widths, head, children, foot, empty, texts, onEnd } = props
  const frame = useRef<HTMLDivElement>(null)
  const [view, setView] = useState({ from: 0, to: 24 })
  const wanted = useRef<(Place & { isToEdit: boolean }) | null>(null)
  /** Where Tab began to go through a row: Enter then goes there in the next one, as in a spreadsheet. */
  const began = useRef<number | null>(null)
  /** The cell that had the focus last: keys come back to it when it was left or scrolled away. */
  const last = useRef<Place | null>(null)
  /** Where the mouse was pressed. */
  const pressed = useRef<Place | null>(null)
  const chosen = useCellRange(frame, texts)

  const measure = () => {
    const { scrollTop, clientHeight } = frame.current!
    const from = Math.max(0, Math.floor(scrollTop / ROW) - MORE)
    const to = Math.ceil((scrollTop + clientHeight) / ROW) + MORE
    const focused = frame.current!.querySelector('tr[aria-rowindex]:focus-within')
    const row = focused ? rowOf(focused) : from
    // Its field goes with it, and the keys would go nowhere.
    if (row < from || row >= to) frame.current!.focus({ preventScroll: true })
    setView((before) => (before.from === from && before.to === to ? before : { from, to }))
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: it measures what stands on the page
  useLayoutEffect(() => {
    const watcher = new ResizeObserver(measure)
    watcher.observe(frame.current!)
    return () => watcher.disconnect()
  }, [])

  // So does that of a row which Ctrl+Z takes away.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only then a row may be gone
  useLayoutEffect(() => {
    if (last.current && document.activeElement === document.body)
      frame.current!.focus({ preventScroll: true })
  }, [rows.length])

  const fieldAt = ({ row, cell }: Place) =>
    frame.current!.querySelector<HTMLElement>(
      `tbody tr[aria-rowindex="${row + 1}"] > :nth-child(${cell + 1}) :is(input, select, button)`,
    )

  const focusCell = (row: number, cell: number, isToEdit = false) => {
    const field = fieldAt({ row, cell })
    if (field) {
      enter(field, isToEdit)
      return
    }
    // It is drawn first.
    wanted.current = { row, cell, isToEdit }
    frame.current!.scrollTop = (row - 3) * ROW
    measure()
  }
  useImperativeHandle(ref, () => ({ focusCell }))
  useLayoutEffect(() => {
    const { current: cell } = wanted
    const field = cell && fieldAt(cell)
    if (!field) return
    wanted.current = null
    enter(field, cell.isToEdit)
  })

  /** A key that met the table itself goes on from the cell that was left. */
  const returnToCell = (event: KeyboardEvent) => {
    if (!last.current || !rows.length) return
    const { cell } = last.current
    const row = chosen.start ?? Math.min(last.current.row, rows.length - 1)
    if (chosen.press(event, row, cell) || !isForCell(event)) return
    if (/^(Arrow|Page|Home|End)/.test(event.key)) event.preventDefault()
    focusCell(row, cell, event.key === 'F2')
  }

  const goAside = (event: KeyboardEvent, row: number, from: number, step: number) => {
    for (let cell = from + step; step && cell >= 0 && cell < widths.length; cell += step) {
      const next = fieldAt({ row, cell })
      if (!next) continue
      event.preventDefault()
      began.current = null
      next.focus()
      return
    }
  }

  const moveFrom = (place: HTMLTableCellElement, event: KeyboardEvent) => {
    const field = event.target as HTMLElement
    const { cellIndex } = place
    const isText = field instanceof HTMLInputElement && field.type === 'text'
    // The arrows would choose another value in passing; Alt and an arrow still opens the list.
    const isCell = isText || field.matches('select')
    const focused = rowOf(place.parentElement!)
    /** With Shift the cells on the way are chosen; all else goes on from the first of them. */
    const isChoosing = event.shiftKey && event.key !== 'Enter' && !isTyped(event)
    const row = isChoosing ? focused : (chosen.start ?? focused)
    if (isCell && chosen.press(event, row, cellIndex)) return
    const go = (next: number, cell: number) => {
      if (isChoosing) chosen.extend(row, next, cell)
      else chosen.clear()
      focusCell(next, cell)
    }
    // The program keeps this key from the engine, too.
    const isToEdit = isText && event.key === 'F2'
    if (isToEdit || (row !== focused && isTyped(event))) focusCell(row, cellIndex, isToEdit)
    if (event.defaultPrevented || event.nativeEvent.isComposing) return
    const page = Math.floor(frame.current!.clientHeight / ROW) - 2
    const jump = isCell ? jumpFrom(event, row, rows.length, page) : null
    if (jump !== null) {
      event.preventDefault()
      go(jump, cellIndex)
      return
    }
    if (event.ctrlKey) return
    if (event.key === 'Escape') {
      // It leaves the field first; the next one leaves the screen.
      event.preventDefault()
      chosen.clear()
      frame.current!.focus()
      return
    }
    if (event.key === 'Tab' && isCell) began.current ??= cellIndex
    const isEnter = event.key === 'Enter' && !field.matches('button')
    const isDown = isEnter ? !event.shiftKey : isCell && event.key === 'ArrowDown'
    const isUp = isEnter ? event.shiftKey : isCell && event.key === 'ArrowUp'
    if (!isDown && !isUp) {
      if (isCell) goAside(event, row, cellIndex, sideStep(field, event.key))
      return
    }
    event.preventDefault()
    const next = row + (isDown ? 1 : -1)
    const cell = (isEnter ? began.current : null) ?? cellIndex
    began.current = null
    if (next >= 0 && next < rows.length) go(next, cell)
    else if (isDown && isEnter) {
      field.blur()
      field.focus()
      onEnd?.(cell)
    }
  }

  const move = (event: KeyboardEvent) => {
    const field = event.target as HTMLElement
    const title = field.closest('th')
    const place = field.closest('td')
    if (field === frame.current) returnToCell(event)
    else if (title && event.key === 'ArrowDown' && rows.length) {
      event.preventDefault()
      focusCell(0, title.cellIndex)
    } else if (place && !event.altKey) moveFrom(place, event)
  }

  const paste = (event: ClipboardEvent) => {
    const cells = copiedCells(event.clipboardData.getData('text/plain'))
    // A field would run several together.
    if (chosen.paste(cells, placeOf(event.target))) event.preventDefault()
  }

  const press = ({ target, shiftKey }: MouseEvent) => {
    began.current = null
    const place = placeOf(target)
    pressed.current = place
    if (shiftKey && place && last.current?.cell === place.cell)
      chosen.extend(last.current.row, place.row, place.cell)
    else chosen.clear()
  }
  const draw = ({ target, buttons }: MouseEvent) => {
    const [start, place] = [pressed.current, placeOf(target)]
    if (buttons === 1 && start && place && start.row !== place.row)
      chosen.extend(start.row, place.row, start.cell)
  }

  const { from } = view
  const to = Math.min(rows.length, view.to)
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys belong to the fields in it
    <div
      ref={frame}
      className={`row-table ${className}`}
      tabIndex={-1}
      onScroll={measure}
      onKeyDown={move}
      onFocus={({ target }) => {
        const place = target.closest('td')
        if (!place) return
        last.current = { row: rowOf(place.parentElement!), cell: place.cellIndex }
        chosen.focus(last.current.row, last.current.cell)
      }}
      onMouseDown={press}
      onMouseOver={draw}
      // A text that is drawn by the mouse would go into another cell.
      onDragStart={(event) => event.preventDefault()}
      onInput={chosen.clear}
      onCopy={chosen.copy}
      onCut={chosen.copy}
      onPaste={paste}
    >
      <table style={{ width: widths.reduce((sum, width) => sum + width, 0) }} aria-rowcount={rows.length}>
        <colgroup>
          {widths.map((width, i) => (
            <col key={i} style={{ width }} />
          ))}
        </colgroup>
        <thead>{head}</thead>
        <tbody>
          {from > 0 && <tr style={{ height: Math.min(from, rows.length) * ROW }} />}
          {rows.slice(from, to).map((row, i) => children(row, from + i))}
          {to < rows.length && <tr style={{ height: (rows.length - to) * ROW }} />}
          {!rows.length && (
            <tr>
              <td className="no-row" colSpan={widths.length}>
                {empty}
              </td>
            </tr>
          )}
        </tbody>
        {foot && <tfoot>{foot}</tfoot>}
      </table>
    </div>
  )
}

/** The place of a text cell. */
function placeOf(target: EventTarget): Place | null {
  const cell = (target as Element).closest<HTMLTableCellElement>('td:has(> input[type=text])')
  return cell && { row: rowOf(cell.parentElement!), cell: cell.cellIndex }
}

const rowOf = (row: Element): number => Number(row.ariaRowIndex) - 1

/** Whether a key that met the table itself is meant for the cell that was left. */
const isForCell = ({ key, code, ctrlKey, altKey }: KeyboardEvent): boolean =>
  !altKey && !/^(Escape|Control|Shift|Alt|Meta)$/.test(key) && (!ctrlKey || code === 'KeyV')

/** The next letter takes the place of a cell's text, or stands behind it. */
function enter(field: HTMLElement, isToEdit: boolean): void {
  field.focus()
  if (!(field instanceof HTMLInputElement) || field.type !== 'text') return
  if (isToEdit) field.setSelectionRange(field.value.length, field.value.length)
  else field.select()
}

/** Other input methods than the page's own tell no letter. */
const isTyped = ({ key, ctrlKey }: KeyboardEvent): boolean =>
  !ctrlKey && (key.length === 1 || key === 'Process')

/** The row to which a key goes over many others; null for other keys. */
function jumpFrom({ key, ctrlKey }: KeyboardEvent, row: number, count: number, page: number): number | null {
  const last = count - 1
  const rows: Record<string, number | undefined> = ctrlKey
    ? { ArrowUp: 0, Home: 0, ArrowDown: last, End: last }
    : { PageUp: Math.max(0, row - page), PageDown: Math.min(last, row + page) }
  return rows[key] ?? null
}

/** Left and right leave a field where its text ends, when all of it is selected, and always when it is one letter. */
function sideStep(field: HTMLElement, key: string): number {
  const { selectionStart = 0, selectionEnd = 0, value } = field as HTMLInputElement
  const isWhole =
    field.matches('select') || value.length < 2 || (selectionStart === 0 && selectionEnd === value.length)
  if (key === 'ArrowLeft') return isWhole || selectionEnd === 0 ? -1 : 0
  if (key === 'ArrowRight') return isWhole || selectionStart === value.length ? 1 : 0
  return 0
}
