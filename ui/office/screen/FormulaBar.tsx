import type { RefObject } from 'react'
import { activeSheet, useSheetBook } from '../book/sheetBook'
import { isFormula, pressInEdit } from '../grid/CellField'
import { boxOf, isOneCell } from '../grid/selection'
import { cellAddress, rangeText } from '../values/addresses'
import { cellAt } from '../values/sheet'
import { commitEdit, editAnchor, onDesk, setDesk, useDesk } from './desk'

/** Where the selection is, and what was typed into its first cell. */
export function FormulaBar({ field }: { field: RefObject<HTMLTextAreaElement | null> }) {
  const sheet = useSheetBook(activeSheet)
  const selection = useDesk((desk) => desk.selection)
  const edit = useDesk((desk) => desk.edit)
  const box = boxOf(sheet, selection)
  const cell = cellAt(sheet, selection.r0, selection.c0)
  const text = edit?.text ?? cell?.v ?? ''
  return (
    <div className="sheet-formula">
      <output title="Ô hoặc vùng đang chọn">
        {isOneCell(sheet, box) ? cellAddress(selection.r0, selection.c0) : rangeText(box)}
      </output>
      <span aria-hidden>ƒx</span>
      <input
        type="text"
        aria-label="Nội dung ô đang chọn"
        data-noime={isFormula(text)}
        autoComplete="off"
        value={text}
        onFocus={() => {
          if (!onDesk().edit) editAnchor()
        }}
        onChange={({ target }) => {
          const { edit: open } = onDesk()
          if (open) setDesk({ edit: { ...open, text: target.value } })
          else editAnchor(target.value)
        }}
        onKeyDown={(event) => {
          if (pressInEdit(event)) field.current?.focus({ preventScroll: true })
        }}
        onBlur={({ relatedTarget }) => {
          if (relatedTarget !== field.current) commitEdit()
        }}
      />
      {!edit && cell?.last !== undefined && (
        <small className="hint">Đứng yên: kết quả lấy từ file, không tự tính lại</small>
      )}
    </div>
  )
}
