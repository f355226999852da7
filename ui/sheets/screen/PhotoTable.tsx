import { memo } from 'react'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import type { OmrClassList } from '../classList'
import { type Grade, gradeOf } from '../grading/grade'
import { nameOf } from '../grading/owners'
import { type Photo, takeOut } from '../grading/photos'
import { formatScore, type OmrKeySet } from '../score'

interface PhotoTableProps {
  list: readonly Photo[]
  keySet: OmrKeySet | null
  classList: OmrClassList | null
  doubled: ReadonlySet<string>
  reviewed: number | null
  onReview: (id: number) => void
}

const TITLES = [
  '#',
  'Chữ viết trên phiếu',
  'SBD',
  'Họ tên',
  'Mã đề',
  'P.I',
  'P.II',
  'P.III',
  'Điểm',
  'Tình trạng',
  '',
]

/** A row for every photo; those that were read open by a press. */
export function PhotoTable({ list, keySet, classList, doubled, reviewed, onReview }: PhotoTableProps) {
  return (
    <div className="photo-table">
      <table>
        <thead>
          <tr>
            {TITLES.map((title) => (
              <th key={title}>{title}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {list.map((photo, i) => {
            const grade = photo.status === 'read' ? gradeOf(photo, keySet, classList) : null
            return (
              <Row
                key={photo.id}
                place={i + 1}
                photo={photo}
                grade={grade}
                name={grade ? nameOf(classList, grade.answers.sbd) : ''}
                isDoubled={!!grade && doubled.has(grade.answers.sbd)}
                isOpen={photo.id === reviewed}
                onReview={onReview}
              />
            )
          })}
        </tbody>
      </table>
    </div>
  )
}

interface RowProps {
  place: number
  photo: Photo
  grade: Grade | null
  name: string
  isDoubled: boolean
  isOpen: boolean
  onReview: (id: number) => void
}

const Row = memo(({ place, photo, grade, name, isDoubled, isOpen, onReview }: RowProps) => {
  const state = `${photo.status} ${grade?.needsReview ? 'needs-review' : ''} ${isOpen ? 'is-open' : ''}`
  const remove = (
    <td>
      {photo.status !== 'reading' && (
        <IconButton
          icon="close"
          title="Bỏ ảnh này khỏi danh sách"
          onClick={(event) => {
            event.stopPropagation()
            takeOut(photo.id)
          }}
        />
      )}
    </td>
  )
  if (photo.status !== 'read' || !grade)
    return (
      <tr className={state}>
        <td>{place}</td>
        <td>{photo.file}</td>
        <td colSpan={8}>
          {photo.status === 'waiting' && 'chờ…'}
          {photo.status === 'reading' && (
            <>
              <span className="spinner" /> đang đọc…
            </>
          )}
          {photo.status === 'failed' && <span className="error">{photo.error}</span>}
        </td>
        {remove}
      </tr>
    )
  const { answers, score } = grade
  const { key, n, c1, s2, c3, total } = score
  return (
    <tr className={state} onClick={() => onReview(photo.id)}>
      <td>{place}</td>
      <td>
        <img src={photo.namePicture} alt={photo.file} title={photo.file} />
      </td>
      <td>
        <b className={isDoubled ? 'error' : ''}>{answers.sbd || '?'}</b>
      </td>
      <td>{name}</td>
      <td>{answers.made}</td>
      <td>{key && `${c1}/${n[0]}`}</td>
      <td>{key && formatScore(s2)}</td>
      <td>{key && `${c3}/${n[2]}`}</td>
      <td className="total">{key && formatScore(total)}</td>
      <td>
        <button type="button" className="plain status" title="Xem phiếu và sửa">
          <Status grade={grade} isReviewed={photo.isReviewed} isDoubled={isDoubled} />
        </button>
      </td>
      {remove}
    </tr>
  )
})

type StatusProps = Pick<RowProps, 'isDoubled'> & { grade: Grade; isReviewed: boolean }

function Status({ grade: { score, issues, answers }, isReviewed, isDoubled }: StatusProps) {
  const places = issues.length + (score.codeMismatch ? 1 : 0)
  if (!score.key)
    return (
      <span className="doubt">
        <Icon name="warning" size={16} />{' '}
        {score.codeMismatch ? `không có đáp án mã ${answers.made || '?'}` : 'chưa có đáp án'}
      </span>
    )
  if (isDoubled)
    return (
      <span className="doubt">
        <Icon name="warning" size={16} /> trùng số báo danh
      </span>
    )
  if (isReviewed || !places)
    return (
      <span className="sure">
        <Icon name="check" size={16} /> {isReviewed && 'đã xem lại'}
      </span>
    )
  return (
    <span className="doubt">
      <Icon name="warning" size={16} /> xem lại {places} chỗ
    </span>
  )
}
