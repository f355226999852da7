import { useRef, useState } from 'react'
import { askText } from '../../common/ask'
import { notify } from '../../common/notice'
import type { SheetCommand, SheetCommandContext } from '../commands/command'
import { searchSheetCommands } from '../commands/search'
import { cellSelection } from '../grid/selection'
import { cellAddress, columnLetters, rangeText } from '../values/addresses'
import { colour, editWith, runSheetAction, setCell, showChart, style, toggle, transform } from './actions'
import { commitEdit, focusSheet, select, selectedBox } from './desk'
import { selectNamed } from './finding'
import { formulaBelow, formulaRight } from './results'
import { keepFocus } from './Toolbar'

function contextFor({ label }: SheetCommand, typed: string): SheetCommandContext {
  commitEdit()
  const sel = selectedBox()
  const first = `$${columnLetters(sel.c0)}$`
  return {
    sel,
    colRange: (column) => rangeText({ ...sel, c0: column, c1: column }),
    fixedRange: `${first}${sel.r0 + 1}:${first}${sel.r1 + 1}`,
    a: cellAddress,
    ask: (question) => askText({ title: label, ...question }),
    notify,
    style,
    toggle,
    setCell,
    editWith,
    formulaBelow,
    formulaRight,
    transform,
    colour,
    showChart,
    run: runSheetAction,
    typed,
  }
}

/** Whatever the teacher wants done, found by typing it. */
export function CommandBox() {
  const [typed, setTyped] = useState('')
  const [isOpen, setOpen] = useState(false)
  const [marked, setMarked] = useState(0)
  const list = useRef<HTMLDivElement>(null)
  const commands = isOpen ? searchSheetCommands(typed) : []

  const leave = () => {
    setOpen(false)
    setTyped('')
    setMarked(0)
    focusSheet()
  }
  const run = async (command: SheetCommand | undefined) => {
    if (!command) return
    leave()
    const named = command.isOfColumn ? selectNamed(typed) : null
    await command.run(contextFor(command, typed))
    // The end of a long column may lie far below what the teacher looks at.
    if (named) select(cellSelection(named.r0, named.c0))
  }
  const mark = (place: number) => {
    const next = Math.max(0, Math.min(commands.length - 1, place))
    setMarked(next)
    list.current?.querySelectorAll('button')[next]?.scrollIntoView({ block: 'nearest' })
  }
  return (
    <search className="sheet-commands">
      <input
        type="text"
        role="combobox"
        aria-expanded={isOpen}
        aria-controls="sheet-command-list"
        aria-label="Thầy/cô muốn làm gì?"
        placeholder="Thầy/cô muốn làm gì? Gõ tiếng Việt, vd: tính tổng · gộp ô · tô đỏ điểm dưới 5 · đọc số thành chữ · tính tuổi   (Ctrl+K)"
        autoComplete="off"
        value={typed}
        onFocus={() => setOpen(true)}
        onBlur={() => setOpen(false)}
        onChange={({ target }) => {
          setTyped(target.value)
          setMarked(0)
          setOpen(true)
        }}
        onKeyDown={(event) => {
          if (event.nativeEvent.isComposing) return
          if (event.key === 'ArrowDown') mark(marked + 1)
          else if (event.key === 'ArrowUp') mark(marked - 1)
          else if (event.key === 'Enter') run(commands[marked])
          else if (event.key === 'Escape') leave()
          else return
          event.preventDefault()
        }}
      />
      {isOpen && (
        <div
          id="sheet-command-list"
          role="listbox"
          className="sheet-command-list"
          ref={list}
          tabIndex={-1}
          onMouseDown={keepFocus}
        >
          {!typed.trim() && <p className="hint">Hay dùng · chọn vùng ô trước rồi gõ việc cần làm</p>}
          {commands.map((command, i) => (
            <button
              key={command.id}
              type="button"
              role="option"
              className="plain"
              tabIndex={-1}
              aria-selected={i === marked}
              onPointerMove={() => setMarked(i)}
              onClick={() => run(command)}
            >
              <small>{command.group}</small>
              <span>
                {command.label}
                {command.hint && <span className="hint">{command.hint}</span>}
              </span>
              {command.keys && <kbd>{command.keys}</kbd>}
            </button>
          ))}
          {!commands.length && (
            <p>
              Chưa hiểu "{typed}" – thử gõ ngắn hơn, vd: <i>tổng, sắp xếp, lọc, gộp, màu, biểu đồ</i>
            </p>
          )}
        </div>
      )}
    </search>
  )
}
