import { agree, askText } from '../../common/ask'
import { editBook } from '../book/classBook'
import type { BookClass, BookColumn } from '../book/types'
import { addColumn, removeColumn, renameColumn } from './columns'

/** What asks the teacher before it changes a class's own columns. */
export async function addOwnColumn(cls: BookClass): Promise<void> {
  const name = await askText({
    title: 'Thêm cột',
    label: 'Tên cột (ví dụ: Chuyên cần, Vở ghi, Hạnh kiểm, Tháng 9)',
    button: 'Thêm cột',
  })
  if (name) editBook((book) => addColumn(book, cls.id, name))
}

export async function renameOwnColumn(cls: BookClass, { id, name }: BookColumn): Promise<void> {
  const next = await askText({ title: 'Đổi tên cột', label: 'Tên cột', value: name, button: 'Đổi tên' })
  if (next) editBook((book) => renameColumn(book, cls.id, id, next))
}

export async function removeOwnColumn(cls: BookClass, { id, name }: BookColumn): Promise<void> {
  const isAgreed = await agree({
    title: 'Xóa cột',
    text: `Xóa cột "${name}" và toàn bộ dữ liệu trong cột?`,
    yes: 'Xóa cột',
    isLoss: true,
  })
  if (isAgreed) editBook((book) => removeColumn(book, cls.id, id))
}
