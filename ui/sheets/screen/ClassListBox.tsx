import { type ReactNode, useState } from 'react'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { linesPassedOver, type OmrClassList, parseClassText } from '../classList'

interface ClassListBoxProps {
  list: OmrClassList | null
  /** False when it couldn't be stored. */
  onChange: (list: OmrClassList | null) => boolean
  bookClasses: ReactNode
}

const SAMPLE = `Dán từ Excel 2 cột: Số báo danh  |  Họ và tên
vd:
000001\tNguyễn Văn An
000002\tTrần Thị Bình`

/** The pupils whose names belong to the candidate numbers. */
export function ClassListBox({ list, onChange, bookClasses }: ClassListBoxProps) {
  const [text, setText] = useState('')
  const save = (typed: string) => {
    const rows = parseClassText(typed)
    if (!rows.length) return notify('Không đọc được dòng nào (cần cột số báo danh và họ tên).')
    const isStored = onChange({ name: '', rows })
    const missing = linesPassedOver(typed)
    // They are corrected among the others: the next list takes the place of this one.
    setText(missing.length ? typed : '')
    const read = `Đã nhận ${rows.length} học sinh`
    if (!isStored) notify(`${read}, nhưng máy không còn chỗ để giữ danh sách cho lần sau.`)
    else if (!missing.length) notify(`${read}.`)
    else notify(`${read}. Chưa rõ số báo danh của “${missing.join('”, “').slice(0, 120)}”.`)
  }
  return (
    <section className="class-list">
      <h3>
        <Icon name="student" size={18} /> Danh sách lớp
      </h3>
      <p className="hint">
        Để hiện họ tên theo số báo danh{list && ` – đang có ${list.rows.length}\u00a0học sinh`}
      </p>
      {bookClasses}
      <textarea
        rows={5}
        aria-label="Danh sách lớp"
        placeholder={SAMPLE}
        value={text}
        onChange={({ target }) => setText(target.value)}
        onPaste={(event) => {
          const pasted = event.clipboardData.getData('text/plain')
          if (text || !parseClassText(pasted).length) return
          event.preventDefault()
          save(pasted)
        }}
      />
      <div className="row">
        <button type="button" disabled={!text.trim()} onClick={() => save(text)}>
          Lưu danh sách
        </button>
        {list && (
          <button type="button" className="danger" onClick={() => onChange(null)}>
            Xóa danh sách
          </button>
        )}
      </div>
    </section>
  )
}
