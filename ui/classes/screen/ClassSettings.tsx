/*
 * Shows the settings of one class next to the details of the teacher that all classes share. There
 * is no save button: each change to a text goes straight into the book or its settings, and the
 * fields show what comes back. The school year needs more than its text, so the class as it was on
 * entering a field is kept and handed to beginYear on leaving it. New codes and removal ask first
 * and then build a new book from the current one.
 */
import { useRef } from 'react'
import { agree, askText } from '../../common/ask'
import { firstYearOf } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { notify } from '../../common/notice'
import { editBook, editInOneStep, editSettings } from '../book/classBook'
import { codeGiver } from '../book/codes'
import { beginYear } from '../book/movePupils'
import { changeClass } from '../book/pupils'
import type { BookClass, ClassBook } from '../book/types'
import { addOwnColumn, removeOwnColumn } from './columnActions'
import { renameColumn } from './columns'
import { type PanelProps, useBook } from './screen'
import './settings.css'

/**
 * The order here is the order on the screen. Each field name serves both to read the setting and
 * to write it, so it has to be a key of the settings that holds a text.
 */
const TEACHER: readonly { field: 'school' | 'teacher' | 'phone'; label: string; hint?: string }[] = [
  { field: 'school', label: 'Tên trường', hint: 'Trường THPT …' },
  { field: 'teacher', label: 'Giáo viên' },
  { field: 'phone', label: 'Điện thoại liên hệ' },
]

const CLASS: readonly { field: 'name' | 'year' | 'subject'; label: string; hint?: string }[] = [
  { field: 'name', label: 'Tên lớp' },
  { field: 'year', label: 'Năm học', hint: '2026-2027' },
  { field: 'subject', label: 'Môn học', hint: 'Toán' },
]

/**
 * The code giver is made from the pupils of every class, with their old codes, before any code is
 * replaced. Pupils of other classes pass through as the same objects.
 */
function renewCodes(book: ClassBook, classId: string): ClassBook {
  const giveCode = codeGiver(book.students)
  return {
    ...book,
    students: book.students.map((pupil) =>
      pupil.classId === classId ? { ...pupil, code: giveCode(pupil.name) } : pupil,
    ),
  }
}

/**
 * Takes the class out together with its pupils, lessons and tests, so that no record is left
 * pointing to a missing class. Any further list of records with a classId would have to be
 * filtered here too.
 */
function withoutClass(book: ClassBook, classId: string): ClassBook {
  const isOther = (record: { classId: string }) => record.classId !== classId
  return {
    ...book,
    classes: book.classes.filter(({ id }) => id !== classId),
    students: book.students.filter(isOther),
    lessons: book.lessons.filter(isOther),
    tests: book.tests.filter(isOther),
  }
}

async function removeClass({ id, name }: BookClass): Promise<void> {
  const typed = await askText({
    title: `Xóa lớp ${name}`,
    label: `Gõ "${name}" để xóa lớp và toàn bộ học sinh, điểm, điểm danh`,
    button: 'Xóa lớp',
  })
  // Cancelling ends quietly, while a wrong name gets a notice.
  if (typed === null) return
  // The stored name is trimmed for the comparison, so a class saved as "10A " is removed by typing
  // "10A".
  if (typed !== name.trim()) return notify('Tên gõ vào không khớp nên lớp vẫn còn nguyên.')
  editBook((book) => withoutClass(book, id))
  notify(`Đã xóa lớp ${name}.`)
}

export function ClassSettings({ cls }: PanelProps) {
  const { settings } = useBook()
  /** As it was before something was typed. */
  const last = useRef(cls)
  // Runs on leaving any of the three class fields, not only the year. By then the new year is
  // already in the book, and the ref still has the class from before the typing.
  function settleYear() {
    const before = last.current
    let isNew = false
    editInOneStep((book) => {
      const next = beginYear(book, cls.id, before)
      // Relies on beginYear handing back the very same object when there is nothing to do, and on
      // the edit running at once, since isNew is read right after it.
      isNew = next !== book
      return next
    })
    // Explained only when moving forward, as from 2025-2026 to 2026-2027. Going back to an earlier
    // year gives no message.
    if (isNew && firstYearOf(cls.year) > firstYearOf(before.year))
      notify(
        `Năm học mới tính học phí, điểm và điểm danh từ đầu. Của năm ${before.year} vẫn giữ, hiện lại khi đổi về năm học ấy; học phí cũ còn xem được ở một cột riêng.`,
      )
  }
  async function askForCodes() {
    const isAgreed = await agree({
      title: 'Cấp lại mã',
      text: 'Cấp mã mới cho toàn bộ học sinh lớp này?',
      yes: 'Cấp mã mới',
      isLoss: true,
    })
    if (!isAgreed) return
    // Works on the book as it is after the answer, not as it was when the question opened.
    editBook((book) => renewCodes(book, cls.id))
    notify('Đã cấp mã mới.')
  }
  return (
    <div className="class-settings">
      <section>
        <h3>Thông tin chung (in trên thông báo)</h3>
        {TEACHER.map(({ field, label, hint }) => (
          <label key={field} className="field">
            {label}
            <input
              type="text"
              placeholder={hint}
              value={settings[field]}
              onChange={(event) => editSettings({ [field]: event.target.value })}
            />
          </label>
        ))}
      </section>
      <section>
        <h3>Lớp {cls.name}</h3>
        {CLASS.map(({ field, label, hint }) => (
          <label key={field} className="field">
            {label}
            <input
              type="text"
              placeholder={hint}
              value={cls[field]}
              onFocus={() => {
                // Taken on entering the field because every keystroke brings a new cls; on
                // leaving, the old year could no longer be read from it.
                last.current = cls
              }}
              onBlur={settleYear}
              onChange={(event) => {
                const text = event.target.value
                editBook((book) => changeClass(book, cls.id, () => ({ [field]: text })))
              }}
            />
          </label>
        ))}
        <h4>Cột tự nhập</h4>
        {cls.cols.map((column) => (
          <div key={column.id} className="own-column">
            <input
              type="text"
              aria-label="Tên cột"
              value={column.name}
              onChange={(event) => {
                const text = event.target.value
                editBook((book) => renameColumn(book, cls.id, column.id, text))
              }}
            />
            <IconButton icon="trash" title="Xóa cột" onClick={() => removeOwnColumn(cls, column)} />
          </div>
        ))}
        <button type="button" onClick={() => addOwnColumn(cls)}>
          <Icon name="plus" size={16} /> Thêm cột
        </button>
      </section>
      <section>
        <h3>Mã học sinh</h3>
        <p className="hint">
          Cấp lại mã cho cả lớp (mã cũ hết hiệu lực ở các đề thi tạo sau). Dùng khi lỡ để lộ mã.
        </p>
        <button type="button" onClick={askForCodes}>
          <Icon name="renumber" size={18} /> Cấp lại mã cả lớp
        </button>
        <h3>Xóa lớp</h3>
        <button type="button" className="danger" onClick={() => removeClass(cls)}>
          <Icon name="trash" size={18} /> Xóa lớp {cls.name}
        </button>
      </section>
    </div>
  )
}
