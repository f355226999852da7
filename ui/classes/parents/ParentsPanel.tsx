import { editSettings } from '../book/classBook'
import type { BookSettings } from '../book/types'
import { useBook } from '../screen/screen'
import { pageColumns, pageInWords, shownColumns } from '../sync/classPage'
import { NoticeList } from './NoticeList'
import { PageState } from './PageState'
import './parents.css'

/** The page on which parents look up their child: what stands on it, and whether it can be reached. */
export function ParentsPanel() {
  return (
    <div className="parents">
      <div className="column">
        <PageState />
        <ShownColumns />
        <Centre />
      </div>
      <NoticeList />
    </div>
  )
}

function ShownColumns() {
  const book = useBook()
  const shown = shownColumns(book)
  const { sent, kept } = pageInWords(book)
  const toggle = (key: string) =>
    editSettings({ tcShow: shown.includes(key) ? shown.filter((other) => other !== key) : [...shown, key] })
  return (
    <section>
      <h3>Phụ huynh được xem</h3>
      {pageColumns(book).map(({ name, columns }) => (
        <fieldset key={name}>
          <legend>{name}</legend>
          {columns.map(({ key, name }) => (
            <label key={key} className="check">
              <input type="checkbox" checked={shown.includes(key)} onChange={() => toggle(key)} /> {name}
            </label>
          ))}
        </fieldset>
      ))}
      <p className="hint">
        <b>Gửi lên web của mỗi em:</b> {sent.join(', ')}. Thông báo và đầu trang luôn hiện.
      </p>
      <p className="hint">
        <b>Không gửi:</b> {kept.join(', ')}.
      </p>
    </section>
  )
}

const CENTRE = [
  { field: 'center', label: 'Tên trung tâm', hint: 'VD: Lớp Toán cô Hà' },
  { field: 'phone', label: 'Số điện thoại liên hệ', hint: '' },
  { field: 'centerNote', label: 'Dòng giới thiệu ngắn', hint: 'VD: Ôn thi vào 10 · Luyện thi THPT' },
] as const satisfies readonly { field: keyof BookSettings; label: string; hint: string }[]

function Centre() {
  const { settings } = useBook()
  return (
    <section>
      <h3>Đầu trang</h3>
      {CENTRE.map(({ field, label, hint }) => (
        <label key={field} className="field">
          {label}
          <input
            type="text"
            placeholder={(field === 'center' && settings.school) || hint}
            value={settings[field] ?? ''}
            onChange={(event) => editSettings({ [field]: event.target.value })}
          />
        </label>
      ))}
      <p className="hint">Tên thầy/cô ở thẻ Cài đặt cũng hiện cho phụ huynh.</p>
    </section>
  )
}
