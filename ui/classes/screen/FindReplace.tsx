import { useMemo, useState } from 'react'
import { CancelButton, Dialog } from '../../common/Dialog'
import { notify } from '../../common/notice'
import { editBook } from '../book/classBook'
import { PUPIL_FIELDS } from '../book/pupilFields'
import { REPLACED_FIELDS, type Replacement, replaceInBook } from '../book/replace'
import type { BookClass } from '../book/types'
import { useBook } from './screen'
import './dialogs.css'

const COLUMNS: readonly [Replacement['column'], string][] = [
  ['all', 'Tất cả cột + tên lớp'],
  ['class', 'Chỉ tên lớp'],
  ...[...REPLACED_FIELDS, 'code' as const].map((field): (typeof COLUMNS)[number] => [
    field,
    PUPIL_FIELDS[field].title,
  ]),
]

/** "12 ô và 1 tên lớp" */
const countText = (cells: number, names: number) => `${cells} ô${names ? ` và ${names} tên lớp` : ''}`

/** Replaces a text in a class or in the whole book. */
export function FindReplace({ cls, onClose }: { cls: BookClass; onClose: () => void }) {
  const book = useBook()
  const [what, setWhat] = useState<Replacement>({
    find: '',
    by: '',
    column: 'all',
    classId: cls.id,
    isWhole: false,
  })
  const set = (patch: Partial<Replacement>) => setWhat({ ...what, ...patch })
  const scope = book.classes.filter(({ id }) => !what.classId || id === what.classId)
  const own = new Set(scope.flatMap(({ cols }) => cols.map(({ name }) => name.trim()).filter(Boolean)))
  const { cells, names } = useMemo(() => replaceInBook(book, what), [book, what])
  const isAny = cells + names > 0

  const replace = () => {
    if (!isAny) return
    editBook((book) => replaceInBook(book, what).book)
    notify(`Đã thay ${countText(cells, names)}. Đổi lại: Ctrl+Z.`)
    onClose()
  }
  return (
    <Dialog
      title="Tìm và thay thế"
      width={520}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="submit" form="find-replace" className="primary" disabled={!isAny}>
            Thay thế
          </button>
        </>
      }
    >
      <form
        id="find-replace"
        className="form-grid"
        onSubmit={(event) => {
          event.preventDefault()
          replace()
        }}
      >
        <p className="hint wide">
          Ví dụ đổi tên lớp “12A1” thành “12A2”, hoặc sửa một chữ ở cả cột – không phải gõ lại từng em.
        </p>
        <label className="field">
          Tìm
          <input
            type="text"
            data-autofocus
            placeholder="VD: 12A1"
            value={what.find}
            onChange={(event) => set({ find: event.target.value })}
          />
        </label>
        <label className="field">
          Thay bằng
          <input
            type="text"
            placeholder="VD: 12A2"
            value={what.by}
            onChange={(event) => set({ by: event.target.value })}
          />
        </label>
        <label className="field">
          Trong cột
          <select
            value={what.column}
            onChange={(event) => set({ column: event.target.value as Replacement['column'] })}
          >
            {COLUMNS.map(([value, title]) => (
              <option key={value} value={value}>
                {title}
              </option>
            ))}
            {[...own].map((name) => (
              <option key={`own:${name}`} value={`own:${name}`}>
                {name}
              </option>
            ))}
          </select>
        </label>
        <label className="field">
          Phạm vi
          <select value={what.classId} onChange={(event) => set({ classId: event.target.value })}>
            <option value={cls.id}>Lớp {cls.name}</option>
            <option value="">Cả trung tâm ({book.classes.length} lớp)</option>
          </select>
        </label>
        <label className="check wide">
          <input
            type="checkbox"
            checked={what.isWhole}
            onChange={(event) => set({ isWhole: event.target.checked })}
          />
          Chỉ thay khi khớp nguyên ô (không thay chữ nằm giữa câu)
        </label>
        <p className="wide" role="status">
          {!what.find && 'Gõ chữ cần tìm.'}
          {what.find && (isAny ? `Sẽ thay ${countText(cells, names)}.` : `Không tìm thấy “${what.find}”.`)}
        </p>
      </form>
    </Dialog>
  )
}
