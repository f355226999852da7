import { type FormEvent, useState } from 'react'
import { agree } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { editBook } from '../book/classBook'
import type { BookClass } from '../book/types'
import { importIntoClass, pupilsLeaving, unclearRows } from '../exchange/mergeClassList'
import { tickedMonths, withPaidTicks } from '../exchange/ticks'
import {
  type ChosenList,
  classNamed,
  importNewClass,
  importSeveral,
  isOfOthers,
  otherClassNamed,
  proposeName,
  tellUnclear,
} from './importing'
import { ListPreview } from './ListPreview'
import { useBook } from './screen'
import './dialogs.css'

const NAMED = 10
const SHOWN_CLASSES = 12

interface ImportDialogProps {
  /** The class on view; none in an empty book. */
  cls?: BookClass
  chosen: ChosenList
  onClose: () => void
  onShow: (classId: string) => void
}

/** Shows what was read of a file before it comes into the book: into the class on view, a new one, or several. */
export function ImportDialog({ cls, chosen, onClose, onShow }: ImportDialogProps) {
  const book = useBook()
  const { fileName } = chosen
  const { extraCols, title, classes } = chosen.list
  const ticked = tickedMonths(chosen.list.rows, extraCols)
  // Our own files know every pupil's code, and our signs.
  const [isTickPaid, setTickPaid] = useState(() => !chosen.list.rows.some(({ code }) => code))
  const rows = isTickPaid ? withPaidTicks(chosen.list.rows, ticked) : chosen.list.rows
  const list = { ...chosen.list, rows }
  const isSeveral = isOfOthers(list, cls)
  const [columns, setColumns] = useState(extraCols)
  const [name, setName] = useState(() => proposeName(list, fileName))
  const [isWhole, setWhole] = useState(false)
  const other = cls && !isSeveral ? otherClassNamed(list, cls) : ''
  const [isAsTitled, setAsTitled] = useState(true)
  /** Missing while the class is still to be made. */
  const into = cls && other && isAsTitled ? classNamed(book, list, cls) : cls

  async function take(event: FormEvent) {
    event.preventDefault()
    if (isSeveral) {
      onClose()
      const id = await importSeveral({ ...list, extraCols: columns })
      if (id) onShow(id)
    } else if (into) await takeInto(into)
    else {
      onClose()
      onShow(importNewClass(cls ? title || cls.name : name.trim(), list, columns))
    }
  }

  async function takeInto(cls: BookClass) {
    const leaving = isWhole ? pupilsLeaving(book, cls.id, rows) : []
    if (leaving.length) {
      const names = leaving.slice(0, NAMED).map(({ name }) => name || '(chưa có tên)')
      const more = leaving.length > NAMED ? ` và ${leaving.length - NAMED} em nữa` : ''
      const isAgreed = await agree({
        title: 'Có em không còn trong danh sách mới',
        text: `${leaving.length} em sẽ bị xóa khỏi lớp cùng điểm, điểm danh và học phí: ${names.join(', ')}${more}.`,
        yes: 'Xóa các em này',
        isLoss: true,
      })
      if (!isAgreed) return
    }
    const unclear = unclearRows(book, cls.id, rows)
    const ids = leaving.map(({ id }) => id)
    editBook((book) => importIntoClass(book, cls.id, { rows, columns, ...(isWhole && { leaving: ids }) }))
    onClose()
    onShow(cls.id)
    notify(`Đã nhập ${rows.length} học sinh vào lớp ${cls.name}.`)
    await tellUnclear(unclear)
  }

  const more = classes.length > SHOWN_CLASSES ? '…' : ''
  const [heading, button] = isSeveral
    ? ['Nhập danh sách nhiều lớp', 'Tách thành từng lớp']
    : cls
      ? [other ? 'Nhập danh sách' : `Nhập danh sách vào lớp ${cls.name}`, `Nhập ${rows.length} học sinh`]
      : ['Nhập danh sách', 'Tạo lớp']
  return (
    <Dialog
      title={heading}
      width={860}
      className="import-dialog"
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button
            type="submit"
            form="import-list"
            className="primary"
            data-autofocus={isSeveral || cls ? '' : undefined}
            disabled={!isSeveral && !cls && !name.trim()}
          >
            {button}
          </button>
        </>
      }
    >
      <form id="import-list" onSubmit={take}>
        {isSeveral && (
          <p>
            File có {rows.length} học sinh thuộc {classes.length} lớp (
            {classes.slice(0, SHOWN_CLASSES).join(', ')}
            {more}). Lớp đã có sẽ được thêm học sinh mới, em đã có thì được bổ sung thông tin.
          </p>
        )}
        {!isSeveral && !cls && (
          <label className="field">
            Đọc được {rows.length} học sinh. Tên lớp?
            <input data-autofocus value={name} onChange={({ target }) => setName(target.value)} />
          </label>
        )}
        {cls && other && (
          <fieldset className="whose">
            <legend className="warning">
              <Icon name="warning" size={18} /> Danh sách này của lớp nào?
            </legend>
            <label className="check">
              <input type="radio" name="class" checked={isAsTitled} onChange={() => setAsTitled(true)} />
              Lớp {other}, như file ghi
            </label>
            <label className="check">
              <input type="radio" name="class" checked={!isAsTitled} onChange={() => setAsTitled(false)} />
              Lớp {cls.name} {cls.year && `năm học ${cls.year}`} đang mở
            </label>
          </fieldset>
        )}
        <ListPreview list={list} columns={columns} withClasses={isSeveral} />
        {extraCols.length > 0 && (
          <fieldset>
            <legend>Thêm các cột khác trong file:</legend>
            {extraCols.map((column) => (
              <label key={column} className="check">
                <input
                  type="checkbox"
                  checked={columns.includes(column)}
                  onChange={({ target }) =>
                    setColumns(
                      extraCols.filter((other) =>
                        other === column ? target.checked : columns.includes(other),
                      ),
                    )
                  }
                />
                {column}
              </label>
            ))}
          </fieldset>
        )}
        {ticked.some((column) => columns.includes(column)) && (
          <fieldset>
            <legend className="warning">
              <Icon name="warning" size={18} /> Dấu x ở cột {ticked.join(', ')} nghĩa là gì?
            </legend>
            <label className="check">
              <input type="radio" name="tick" checked={isTickPaid} onChange={() => setTickPaid(true)} />
              Đã đóng học phí (sổ lớp ghi R)
            </label>
            <label className="check">
              <input type="radio" name="tick" checked={!isTickPaid} onChange={() => setTickPaid(false)} />
              Chưa đóng (sổ lớp ghi X)
            </label>
          </fieldset>
        )}
        {!isSeveral && into && (
          <fieldset>
            <label className="check">
              <input type="radio" name="mode" checked={!isWhole} onChange={() => setWhole(false)} />
              Thêm vào danh sách hiện có (em đã có thì bổ sung thông tin)
            </label>
            <label className="check">
              <input type="radio" name="mode" checked={isWhole} onChange={() => setWhole(true)} />
              Thay toàn bộ danh sách lớp (em còn trong file giữ nguyên điểm và điểm danh)
            </label>
          </fieldset>
        )}
        <p className="hint">Em nào chưa có mã trong file sẽ được cấp mã học sinh tự động.</p>
      </form>
    </Dialog>
  )
}
