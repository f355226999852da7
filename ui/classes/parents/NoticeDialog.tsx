import { useState } from 'react'
import { DateInput } from '../../common/DateInput'
import { CancelButton, Dialog } from '../../common/Dialog'
import { todayIso } from '../../common/dates'
import { newId } from '../../common/newId'
import { notify } from '../../common/notice'
import { editBook } from '../book/classBook'
import { distinctClassNames } from '../book/pupils'
import type { BookNotice, ClassBook } from '../book/types'
import { useBook } from '../screen/screen'
import { parentsPage } from '../sync/links'

/** What was written last and not sent yet: a press beside the dialog loses nothing. */
let draft: BookNotice | null = null

export const newNotice = (): BookNotice =>
  draft ?? { id: newId(), title: '', body: '', date: todayIso(), cls: [], pin: false }

/** In its place; one that is new, or that the phone has deleted meanwhile, stands first. */
const withNotice = (book: ClassBook, notice: BookNotice): ClassBook => {
  const notices = book.notices ?? []
  const isKnown = notices.some(({ id }) => id === notice.id)
  return {
    ...book,
    notices: isKnown
      ? notices.map((other) => (other.id === notice.id ? notice : other))
      : [notice, ...notices],
  }
}

export function NoticeDialog({ notice: before, onClose }: { notice: BookNotice; onClose: () => void }) {
  const { classes, notices = [] } = useBook()
  const [notice, setNotice] = useState(before)
  const [isNew] = useState(() => !notices.some(({ id }) => id === before.id))
  const { title, body, date, cls, pin } = notice
  const isEmpty = !title.trim() && !body.trim()
  const set = (patch: Partial<BookNotice>) => {
    const next = { ...notice, ...patch }
    setNotice(next)
    if (isNew) draft = next
  }
  const save = () => {
    if (isEmpty) return
    editBook((book) => withNotice(book, { ...notice, title: title.trim(), body: body.trim() }))
    if (isNew) draft = null
    notify(parentsPage.isOn() ? 'Đã lưu, trang phụ huynh tự cập nhật sau ít giây' : 'Đã lưu thông báo')
    parentsPage.hurry()
    onClose()
  }
  return (
    <Dialog
      className="notice-dialog"
      title={isNew ? 'Thông báo mới' : 'Sửa thông báo'}
      width={620}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="submit" form="notice" className="primary" disabled={isEmpty}>
            {isNew ? 'Đăng thông báo' : 'Lưu thay đổi'}
          </button>
        </>
      }
    >
      <form
        id="notice"
        onSubmit={(event) => {
          event.preventDefault()
          save()
        }}
      >
        <label className="field">
          Tiêu đề
          <input
            type="text"
            data-autofocus
            placeholder="VD: Lịch nghỉ Tết Dương lịch"
            value={title}
            onChange={(event) => set({ title: event.target.value })}
          />
        </label>
        <label className="field">
          Nội dung
          <textarea
            rows={5}
            placeholder="VD: Trung tâm nghỉ ngày 01/01, học bù vào Chủ nhật 04/01. Kính báo quý phụ huynh."
            value={body}
            onChange={(event) => set({ body: event.target.value })}
          />
        </label>
        <div className="line">
          <label className="check">
            Ngày
            <DateInput value={date} onChange={(date) => set({ date })} />
          </label>
          <label className="check">
            <input type="checkbox" checked={pin} onChange={(event) => set({ pin: event.target.checked })} />
            Quan trọng, ghim đầu trang
          </label>
        </div>
        <fieldset>
          <legend>Gửi cho</legend>
          <button type="button" aria-pressed={!cls.length} onClick={() => set({ cls: [] })}>
            Toàn trung tâm
          </button>
          {[...distinctClassNames({ classes })].map(([id, name]) => (
            <button
              key={id}
              type="button"
              aria-pressed={cls.includes(id)}
              onClick={() =>
                set({ cls: cls.includes(id) ? cls.filter((other) => other !== id) : [...cls, id] })
              }
            >
              Lớp {name}
            </button>
          ))}
        </fieldset>
      </form>
    </Dialog>
  )
}
