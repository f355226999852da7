import { useState } from 'react'
import { agree } from '../../common/ask'
import { DateInput } from '../../common/DateInput'
import { CancelButton, Dialog } from '../../common/Dialog'
import { formatDateVn } from '../../common/dates'
import { editBook } from '../book/classBook'
import type { BookTest } from '../book/types'
import { useBook } from './screen'
import './dialogs.css'

interface TestDialogProps {
  test: BookTest
  isNew: boolean
  onClose: () => void
}

/** A test's title, day and weight. */
export function TestDialog({ test, isNew, onClose }: TestDialogProps) {
  const [title, setTitle] = useState(test.title)
  const [date, setDate] = useState(test.date)
  const [weight, setWeight] = useState(test.weight || 1)
  // It would lie among the marks of the year before, which aren't shown.
  const begins = useBook().classes.find(({ id }) => id === test.classId)?.begins ?? ''
  const isReady = title.trim() !== '' && date !== '' && date >= begins

  const save = () => {
    const fields = { title: title.trim(), date, weight }
    editBook((book) => ({
      ...book,
      tests: isNew
        ? [...book.tests, { ...test, ...fields }]
        : book.tests.map((other) => (other.id === test.id ? { ...other, ...fields } : other)),
    }))
    onClose()
  }
  const remove = async () => {
    const isAgreed = await agree({
      title: 'Xóa bài kiểm tra',
      text: `Xóa bài "${test.title}" và toàn bộ điểm?`,
      yes: 'Xóa bài',
      isLoss: true,
    })
    if (!isAgreed) return
    editBook((book) => ({ ...book, tests: book.tests.filter(({ id }) => id !== test.id) }))
    onClose()
  }
  return (
    <Dialog
      title={isNew ? 'Thêm bài kiểm tra' : 'Sửa bài kiểm tra'}
      width={460}
      onClose={onClose}
      footer={
        <>
          {!isNew && (
            <button type="button" className="danger" onClick={remove}>
              Xóa bài
            </button>
          )}
          <span className="spacer" />
          <CancelButton onClick={onClose} />
          <button type="submit" form="test-fields" className="primary" disabled={!isReady}>
            Lưu
          </button>
        </>
      }
    >
      <form
        id="test-fields"
        className="form-grid"
        onSubmit={(event) => {
          event.preventDefault()
          if (isReady) save()
        }}
      >
        <label className="field wide">
          Tên bài
          <input
            type="text"
            data-autofocus
            value={title}
            onFocus={(event) => event.target.select()}
            onChange={(event) => setTitle(event.target.value)}
          />
        </label>
        <label className="field">
          Ngày
          <DateInput value={date} onChange={setDate} />
        </label>
        <label className="field">
          Hệ số
          <select value={weight} onChange={(event) => setWeight(Number(event.target.value))}>
            {[1, 2, 3].map((value) => (
              <option key={value} value={value}>
                Hệ số {value}
              </option>
            ))}
          </select>
        </label>
        {date !== '' && date < begins && (
          <p className="hint wide">
            Năm học này của lớp bắt đầu ngày {formatDateVn(begins)}. Bài của năm trước thì thầy/cô đổi Năm học
            ở Cài đặt rồi thêm.
          </p>
        )}
        {test.kind === 'online' && (
          <p className="hint wide">Bài thi online mã {test.examCode} – điểm tự cập nhật khi lấy điểm.</p>
        )}
      </form>
    </Dialog>
  )
}
