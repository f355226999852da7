import { useDeferredValue, useEffect, useMemo, useRef } from 'react'
import { IconButton } from '../../common/IconButton'
import { activeSheet, showSheet, useSheetBook } from '../book/sheetBook'
import { Sum } from '../functions/aggregates'
import { boxOf, isOneCell } from '../grid/selection'
import { hiddenRows, rowsOf } from '../operations/visible'
import { columnLetters } from '../values/addresses'
import { formatCellValue } from '../values/shown'
import { runSheetAction } from './actions'
import { commitEdit, engineOf, setDesk, useDesk } from './desk'
import { deleteSheet, renameSheet } from './sheetSteps'
import { keepFocus } from './Toolbar'

/** The sheets, and what can be said of the selection in a word. */
export function SheetTabs() {
  const sheets = useSheetBook((book) => book.sheets) ?? []
  const active = useSheetBook(activeSheet)
  const tabs = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the sheet
  useEffect(() => {
    tabs.current
      ?.querySelector('[aria-selected="true"]')
      ?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [active.id])
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a press only leaves the focus where it is
    <footer className="sheet-foot" onMouseDown={keepFocus}>
      <div ref={tabs} className="sheet-tabs" role="tablist" aria-label="Trang tính">
        {sheets.map(({ id, name }) => (
          <button
            key={id}
            type="button"
            role="tab"
            className="plain"
            aria-selected={id === active.id}
            title={`${name} (bấm đúp để đổi tên)`}
            onClick={() => {
              commitEdit()
              showSheet(id)
            }}
            onDoubleClick={() => renameSheet(id)}
          >
            {name}
          </button>
        ))}
      </div>
      <IconButton icon="plus" title="Thêm trang tính" onClick={() => setDesk({ dialog: 'new' })} />
      {sheets.length > 0 && <IconButton icon="trash" title="Xóa trang tính này" onClick={deleteSheet} />}
      <FilterNote />
      <QuickFigures />
      <span className="sheet-hint hint">
        Gõ = để viết công thức (vd =SUM(B2:B10)). Dấu phân cách đối số: , hoặc ;
      </span>
    </footer>
  )
}

function FilterNote() {
  const sheet = useSheetBook(activeSheet)
  useDesk((desk) => desk.computed)
  if (!sheet.filter) return null
  return (
    <button type="button" title="Bấm để bỏ lọc" onClick={() => runSheetAction('unfilter')}>
      Đang lọc cột {columnLetters(sheet.filter.col)} – ẩn {hiddenRows(engineOf(sheet), true).size} hàng · Bỏ
      lọc
    </button>
  )
}

/** Count, sum and mean of what is selected. */
function QuickFigures() {
  const sheet = useSheetBook(activeSheet)
  // A drawn selection doesn't wait for it.
  const selection = useDeferredValue(useDesk((desk) => desk.selection))
  const computed = useDesk((desk) => desk.computed)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the values
  const figures = useMemo(() => {
    const engine = engineOf(sheet)
    const box = boxOf(sheet, selection)
    const sum = new Sum()
    let count = 0
    for (const row of rowsOf({ ...box, r1: Math.min(box.r1, engine.height - 1) }, hiddenRows(engine, true)))
      for (let column = box.c0; column <= box.c1; column++) {
        const value = engine.known(row, column) ?? null
        if (value !== null && value !== '') count++
        if (typeof value === 'number') sum.add(value)
      }
    if (count < 2 || isOneCell(sheet, box)) return ''
    const mean = sum.count && Number(sum.mean.toFixed(3))
    return sum.count
      ? `Đếm: ${count} · Tổng: ${formatCellValue(sum.total)} · TB: ${formatCellValue(mean)}`
      : `Đếm: ${count}`
  }, [sheet, selection, computed])
  return figures && <output className="sheet-figures">{figures}</output>
}
