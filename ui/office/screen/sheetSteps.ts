import { agree, askText } from '../../common/ask'
import { notify } from '../../common/notice'
import { activeSheet, changeSheets, sheetBook, takeStep } from '../book/sheetBook'
import { cellSelection } from '../grid/selection'
import type { SheetModel } from '../values/sheet'
import { commitEdit, select, setDesk } from './desk'

export async function renameSheet(id = activeSheet().id): Promise<void> {
  const sheet = sheetBook().sheets?.find((each) => each.id === id)
  if (!sheet) return
  const name = await askText({
    title: 'Đổi tên trang tính',
    label: 'Tên trang tính',
    value: sheet.name,
    button: 'Đổi tên',
  })
  const { sheets } = sheetBook()
  if (name && sheets)
    changeSheets(
      sheets.map((each) => (each.id === id ? { ...each, name } : each)),
      id,
      'đổi tên trang tính',
    )
}

export async function deleteSheet(): Promise<void> {
  const { id, name } = activeSheet()
  const yes = await agree({ title: 'Xóa trang tính', text: `Xóa trang tính "${name}"?`, yes: 'Xóa' })
  const left = sheetBook().sheets?.filter((sheet) => sheet.id !== id)
  if (!yes || !left) return
  changeSheets(left, left[0]?.id ?? '', `xóa trang tính "${name}"`)
  if (!left.length) setDesk({ dialog: 'new' })
}

/** Two sheets of one name can't be told apart. The number of "Lớp 10" is no count, that of "Trang tính 1" is one. */
function withOwnName(sheets: readonly SheetModel[], sheet: SheetModel): SheetModel {
  const isCounted = /^Trang tính \d+$/.test(sheet.name)
  const isTaken = (name: string) => sheets.some((other) => other.name === name)
  let { name } = sheet
  for (let n = 2; isTaken(name); n++) name = isCounted ? `Trang tính ${n}` : `${sheet.name} (${n})`
  return { ...sheet, name }
}

export function addSheets(added: readonly SheetModel[], done: string): void {
  commitEdit()
  let sheets = sheetBook().sheets ?? []
  for (const sheet of added) sheets = [...sheets, withOwnName(sheets, sheet)]
  changeSheets(sheets, added[0].id, done)
  setDesk({ dialog: null })
  select(cellSelection(0, 0))
}

function step(isForth: boolean): void {
  commitEdit()
  const done = takeStep(isForth)
  if (done) notify(isForth ? `Đã làm lại: ${done}` : `Đã hoàn tác: ${done} (Ctrl+Y để làm lại)`)
}

export const undo = (): void => step(false)
export const redo = (): void => step(true)
