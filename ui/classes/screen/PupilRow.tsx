import { memo } from 'react'
import { IconButton } from '../../common/IconButton'
import { editBook } from '../book/classBook'
import { newStudentCode } from '../book/codes'
import { changePupil } from '../book/pupils'
import { attendanceStats, formatMark, scoreClass, weightedAverage } from '../book/scores'
import type { BookClass, BookLesson, BookStudent, BookTest } from '../book/types'
import type { RosterColumn } from './columns'
import { PupilCell } from './PupilCell'

interface PupilRowProps {
  pupil: BookStudent
  index: number
  cls: BookClass
  columns: readonly RosterColumn[]
  /** Of the class. */
  lessons: BookLesson[]
  tests: readonly BookTest[]
  isPicked: boolean
  isDouble: boolean
  pick: (id: string, isPicked: boolean) => void
  addPupil: (below: string) => void
  remove: (pupils: readonly BookStudent[]) => void
  move: (id: string) => void
  write: (id: string) => void
}

/** Drawn again only when something in it has changed. */
export const PupilRow = memo(function PupilRow(props: PupilRowProps) {
  const { pupil, index, columns, lessons, tests, isPicked, isDouble } = props
  const { id, name, code } = pupil
  const { P: excused, K: unexcused } = attendanceStats({ lessons }, pupil)
  const average = weightedAverage(tests, id)
  const giveCode = () => {
    if (!code && name.trim())
      editBook((book) =>
        changePupil(book, id, (now) => ({ code: now.code || newStudentCode(book, now.name) })),
      )
  }
  return (
    <tr aria-rowindex={index + 1} data-pupil={id} aria-selected={isPicked}>
      <td className="number">
        <input
          type="checkbox"
          aria-label={`Chọn ${name}`}
          checked={isPicked}
          onChange={(event) => props.pick(id, event.target.checked)}
        />
      </td>
      <td className="number">{index + 1}</td>
      {columns.map((column) => (
        <PupilCell key={column.key} pupil={pupil} column={column} isDouble={isDouble} onNameLeft={giveCode} />
      ))}
      <td title={`${excused} có phép · ${unexcused} không phép`}>
        {excused + unexcused > 0 ? (
          <span className={unexcused ? 'badge bad' : 'badge'}>
            {[excused && `${excused} P`, unexcused && `${unexcused} K`].filter(Boolean).join(' · ')}
          </span>
        ) : (
          '—'
        )}
      </td>
      <td className={`mark ${scoreClass(average)}`}>{formatMark(average)}</td>
      <td className="row-buttons">
        <IconButton icon="plus" title="Chèn học sinh bên dưới" onClick={() => props.addPupil(id)} />
        <IconButton icon="move" title="Chuyển sang lớp khác" onClick={() => props.move(id)} />
        <IconButton icon="notice" title="Thông báo cho phụ huynh" onClick={() => props.write(id)} />
        <IconButton icon="trash" title="Xóa học sinh" onClick={() => props.remove([pupil])} />
      </td>
    </tr>
  )
})
