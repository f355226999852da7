import { useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { editBook } from '../book/classBook'
import { classLike, isNextYear, movePupils, testsWithMarks } from '../book/movePupils'
import { classSizes, distinctClassNames, distinctNames, pupilsOf } from '../book/pupils'
import type { BookClass } from '../book/types'
import { useBook } from './screen'
import './dialogs.css'

interface MoveDialogProps {
  cls: BookClass
  ids: readonly string[]
  onClose: () => void
  onDone: (count: number, className: string) => void
}

const NEW = ''
const NAMED = 4

/** Moves pupils to another class. */
export function MoveDialog({ cls, ids, onClose, onDone }: MoveDialogProps) {
  const book = useBook()
  const others = book.classes.filter(({ id }) => id !== cls.id)
  const [to, setTo] = useState(others[0]?.id ?? NEW)
  const [newName, setNewName] = useState('')
  const target = others.find(({ id }) => id === to) ?? classLike(cls, newName.trim())
  const isNewYear = isNextYear(cls, target)
  const [chosen, setWithMarks] = useState<boolean>()
  const withMarks = chosen ?? !isNewYear
  const nameOf = distinctNames(pupilsOf(book, cls.id))
  const names = ids.flatMap((id) => {
    const pupil = book.students.find((one) => one.id === id)
    return pupil ? nameOf(pupil) || '(chưa có tên)' : []
  })
  const sizeOf = classSizes(book)
  const classNames = distinctClassNames(book)
  const tests = testsWithMarks(book, cls.id, ids).length
  const { name } = target

  const move = () => {
    if (!name) return
    editBook((book) =>
      movePupils(to === NEW ? { ...book, classes: [...book.classes, target] } : book, {
        ids,
        from: cls.id,
        to: target.id,
        withMarks,
      }),
    )
    onDone(ids.length, name)
  }
  return (
    <Dialog
      title="Chuyển lớp"
      width={520}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="submit" form="move-pupils" className="primary" disabled={!name}>
            Chuyển lớp
          </button>
        </>
      }
    >
      <form
        id="move-pupils"
        onSubmit={(event) => {
          event.preventDefault()
          move()
        }}
      >
        <p>
          Chuyển{' '}
          {ids.length === 1 ? (
            <b>{names[0]}</b>
          ) : (
            <>
              <b>{ids.length} học sinh</b> ({names.slice(0, NAMED).join(', ')}
              {names.length > NAMED && '…'})
            </>
          )}{' '}
          từ lớp <b>{cls.name}</b> sang:
        </p>
        <div className="class-choices">
          {others.map(({ id }) => (
            <label key={id} className="check">
              <input type="radio" name="to" checked={to === id} onChange={() => setTo(id)} />
              {classNames.get(id)} <small>{sizeOf(id)} em</small>
            </label>
          ))}
          <label className="check">
            <input type="radio" name="to" checked={to === NEW} onChange={() => setTo(NEW)} />
            Lớp mới:
            <input
              type="text"
              placeholder="Tên lớp"
              data-autofocus={!others.length || undefined}
              value={newName}
              onFocus={() => setTo(NEW)}
              onChange={(event) => setNewName(event.target.value)}
            />
          </label>
        </div>
        <label className="check">
          <input
            type="checkbox"
            checked={withMarks}
            onChange={(event) => setWithMarks(event.target.checked)}
          />
          Mang theo điểm {tests ? `${tests} bài kiểm tra` : 'các bài kiểm tra'} đã có ở lớp cũ
        </label>
        <p className="hint">
          Mã học sinh, ngày sinh, phụ huynh và các cột tự thêm đi theo sang lớp mới, nên điểm thi online vẫn
          về đúng em. Lịch sử điểm danh các buổi cũ giữ ở lớp cũ.
          {isNewYear &&
            ` Học phí năm học ${cls.year} ghi vào một cột riêng, lớp ${name || 'mới'} thu từ đầu.`}
        </p>
      </form>
    </Dialog>
  )
}
