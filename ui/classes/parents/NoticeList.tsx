import { useState } from 'react'
import { ask } from '../../common/ask'
import { formatDateVn } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { useStore } from '../../common/store'
import { editBook } from '../book/classBook'
import { distinctClassNames } from '../book/pupils'
import type { BookNotice, ClassBook } from '../book/types'
import { useBook } from '../screen/screen'
import { parentsPage } from '../sync/links'
import { NoticeDialog, newNotice } from './NoticeDialog'

const inOrder = (a: BookNotice, b: BookNotice) =>
  Number(b.pin) - Number(a.pin) || (a.date < b.date ? 1 : a.date > b.date ? -1 : 0)

function readersOf({ cls }: BookNotice, book: ClassBook): string {
  if (!cls.length) return 'Toàn trung tâm'
  const known = distinctClassNames(book)
  const names = cls.flatMap((id) => known.get(id) ?? [])
  return names.length ? `Lớp ${names.join(', ')}` : 'Lớp đã xóa, không ai thấy'
}

async function remove({ id }: BookNotice): Promise<void> {
  const answer = await ask({
    title: 'Xóa thông báo',
    text: 'Xóa thông báo này? Phụ huynh cũng không thấy nữa.',
    buttons: ['Xóa', 'Hủy'],
    isLoss: true,
  })
  if (answer === 0)
    editBook((book) => ({ ...book, notices: book.notices?.filter((notice) => notice.id !== id) }))
}

/** What the centre tells all parents, or those of some classes. */
export function NoticeList() {
  const book = useBook()
  const isOn = useStore(parentsPage.view, ({ state }) => state === 'on')
  const [open, setOpen] = useState<BookNotice | null>(null)
  const notices = (book.notices ?? []).toSorted(inOrder)
  return (
    <section className="column notices">
      <div className="head">
        <h3>Thông báo ({notices.length})</h3>
        <button type="button" onClick={() => setOpen(newNotice())}>
          <Icon name="plus" size={18} /> Thông báo mới
        </button>
      </div>
      {!notices.length && (
        <p className="hint">
          Chưa có thông báo. Lịch nghỉ, lịch học bù, lời nhắc… hiện ở đầu trang của phụ huynh.
        </p>
      )}
      {notices.length > 0 && !isOn && <p className="hint">Trang tra cứu đang tắt nên phụ huynh chưa thấy.</p>}
      {notices.map((notice) => (
        <article key={notice.id}>
          <h4>
            {notice.pin && <Icon name="pin" size={16} />} {notice.title || '(không tiêu đề)'}
          </h4>
          <small>
            {formatDateVn(notice.date)} · {readersOf(notice, book)}
          </small>
          {notice.body && <p>{notice.body}</p>}
          <span className="buttons">
            <IconButton icon="edit" title="Sửa thông báo" onClick={() => setOpen(notice)} />
            <IconButton icon="trash" title="Xóa thông báo" onClick={() => remove(notice)} />
          </span>
        </article>
      ))}
      {open && <NoticeDialog notice={open} onClose={() => setOpen(null)} />}
    </section>
  )
}
