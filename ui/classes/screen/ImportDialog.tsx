import { useState } from 'react'
import { agree } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import { formatDateVn } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { editBook } from '../book/classBook'
import { foldClassName } from '../book/texts'
import type { BookClass } from '../book/types'
import { importIntoClass, pupilsLeaving, unclearRows } from '../exchange/mergeClassList'
import type { ClassList } from '../exchange/readClassList'
import { tellUnclear } from './importing'
import { useBook } from './screen'
import './dialogs.css'

const SHOWN_ROWS = 8
const SHOWN_EXTRAS = 3
const NAMED = 10

interface ImportDialogProps {
  cls: BookClass
  list: ClassList
  onClose: () => void
}

/** Shows what was read of a file before it comes into the class. */
export function ImportDialog({ cls, list, onClose }: ImportDialogProps) {
  const book = useBook()
  const { rows, extraCols, title, warn } = list
  const [columns, setColumns] = useState(extraCols)
  const [isWhole, setWhole] = useState(false)
  const shownExtras = columns.slice(0, SHOWN_EXTRAS)
  const isOther = title !== '' && foldClassName(title) !== foldClassName(cls.name)

  async function take() {
    const leaving = isWhole ? pupilsLeaving(book, cls.id, rows) : []
    if (leaving.length) {
      const names = leaving.slice(0, NAMED).map(({ name }) => name || '(chưa có tên)')
      const more = leaving.length > NAMED ? ` và ${leaving.length - NAMED} em nữa` : ''
      const isAgreed = await agree({
        title: 'Có em không còn trong danh sách mới',
        text: `${leaving.length} em sẽ bị xóa khỏi lớp cùng điểm, điểm danh và học phí: ${names.join(', ')}${more}.`,
        yes: 'Xóa các em này',
      })
      if (!isAgreed) return
    }
    const unclear = unclearRows(book, cls.id, rows)
    const ids = leaving.map(({ id }) => id)
    editBook((book) => importIntoClass(book, cls.id, { rows, columns, ...(isWhole && { leaving: ids }) }))
    onClose()
    notify(`Đã nhập ${rows.length} học sinh vào lớp ${cls.name}.`)
    await tellUnclear(unclear)
  }

  return (
    <Dialog
      title={`Nhập danh sách vào lớp ${cls.name}`}
      width={860}
      className="import-dialog"
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="button" className="primary" data-autofocus onClick={take}>
            Nhập {rows.length} học sinh
          </button>
        </>
      }
    >
      {isOther && (
        <p className="warning">
          <Icon name="warning" size={18} /> Tiêu đề trong file ghi lớp {title}, thầy/cô đang mở lớp {cls.name}
          .
        </p>
      )}
      {warn.map((text) => (
        <p key={text} className="warning">
          <Icon name="warning" size={18} /> {text}
        </p>
      ))}
      <div className="preview">
        <table>
          <thead>
            <tr>
              {['#', 'Họ và tên', 'Ngày sinh', 'Giới tính', 'Phụ huynh', 'SĐT', ...shownExtras].map(
                (text) => (
                  <th key={text}>{text}</th>
                ),
              )}
            </tr>
          </thead>
          <tbody>
            {rows.slice(0, SHOWN_ROWS).map(({ name, dob, gender, parent, phone, extra }, i) => (
              <tr key={i}>
                <td>{i + 1}</td>
                <td>
                  <b>{name}</b>
                </td>
                <td>{formatDateVn(dob)}</td>
                <td>{gender}</td>
                <td>{parent}</td>
                <td>{phone}</td>
                {shownExtras.map((column) => (
                  <td key={column}>{extra[column]}</td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
        {rows.length > SHOWN_ROWS && <p className="hint">… và {rows.length - SHOWN_ROWS} em nữa</p>}
      </div>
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
      <p className="hint">Em nào chưa có mã trong file sẽ được cấp mã học sinh tự động.</p>
    </Dialog>
  )
}
