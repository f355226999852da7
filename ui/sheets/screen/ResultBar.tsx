import { useState } from 'react'
import { agree } from '../../common/ask'
import { formatDateVn, isoDay } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { useStore } from '../../common/store'
import type { SheetBook } from '../book'
import { keepNumbers } from '../classList'
import { exportResults, savePictures } from '../grading/exports'
import { countOutdated, type GradedPhoto, pupilMarks } from '../grading/grade'
import { photos, rememberEntered, removePhotos } from '../grading/photos'
import type { Results } from '../grading/results'
import { formatScore, type OmrKeySet } from '../score'
import { cleanExamTitle } from '../sheet'

/** Makes a lesson of what most pupils had wrong. */
export type WriteLesson = (set: OmrKeySet, graded: readonly GradedPhoto[]) => Promise<void>

interface ResultBarProps {
  results: Results
  book: SheetBook | null
  onLesson: WriteLesson
  /** Asks for the class that the sheets need, and about answers that don't fit; false when marks can't be entered yet. */
  mayEnter: () => Promise<boolean>
}

const MOST_NAMED = 3

const WITH_ESSAYS =
  'Đề có tự luận: thầy/cô xuất Excel, điền điểm tự luận, rồi dán cột Tổng vào Bảng điểm của lớp.'

const namesOf = (pupils: readonly { name: string }[]): string => pupils.map(({ name }) => name).join(', ')

/** How the grading stands, and where its marks may go. */
export function ResultBar({ results, book, onLesson, mayEnter }: ResultBarProps) {
  const { graded, summary, set, classList } = results
  const { list, isReading } = useStore(photos, (state) => state)
  const [isSaving, setSaving] = useState(false)
  const failed = list.filter(({ status }) => status === 'failed').length
  const outdated = set ? countOutdated(graded, set.id) : 0

  const save = async (write: (results: Results) => Promise<void>) => {
    setSaving(true)
    await write(results).catch((error) => notify(reasonOf(error, 'Chưa lưu được. Thầy/cô thử lại.')))
    setSaving(false)
  }
  const enterMarks = async () => {
    if (!book || !set) return
    if (set.tl) return notify(WITH_ESSAYS)
    if (!(await mayEnter()) || !classList) return
    const { marks, taken, ofOthers, missing } = pupilMarks(graded, summary, classList, set.id)
    const isTheirs =
      !ofOthers.length ||
      (await agree({
        title: `Chuyển điểm sang ${classList.name ? `lớp ${classList.name}` : 'danh sách đang chọn'}?`,
        text: `Các phiếu này đã ghi điểm cho em ${namesOf(ofOthers.slice(0, MOST_NAMED))}${ofOthers.length > MOST_NAMED ? '…' : ''}, không có trong lớp đang chọn. Nếu vẫn là bài của các em ấy, thầy/cô chọn lại lớp ở bước ② Đáp án.`,
        yes: 'Chuyển điểm',
        no: 'Giữ điểm cũ',
        isLoss: true,
      }))
    if (!isTheirs) return
    const doubtful = graded.filter(({ photo, grade }) => grade.needsReview && marks.has(photo.id)).length
    const isAgreed =
      !doubtful ||
      (await agree({
        title: `Còn ${doubtful} phiếu cần xem lại`,
        text: 'Điểm của các em đó có thể chưa đúng. Thầy/cô bấm vào từng phiếu được đánh dấu để xem.',
        yes: 'Vẫn ghi tất cả',
        no: 'Xem lại trước',
        isLoss: true,
      }))
    if (!isAgreed) return
    // Parents read it.
    const title =
      cleanExamTitle(set.title) || `Kiểm tra ${formatDateVn(isoDay(new Date(set.created))).slice(0, 5)}`
    const exam = { id: set.id, title }
    const unknown = marks.size + taken.length ? book.takeScores(exam, [...marks.values()], taken) : []
    rememberEntered(set.id, marks)
    keepNumbers(classList)
    const open = graded.length - marks.size
    const left = [
      doubtful && `trong đó ${doubtful} phiếu còn chỗ cần xem lại`,
      open && `${open} phiếu chưa rõ của em nào hoặc chưa có đáp án`,
      unknown.length && `sổ lớp không có em ${namesOf(unknown)}`,
      taken.length && `đã bỏ điểm ghi nhầm của em ${namesOf(taken)}`,
      missing.length > MOST_NAMED && `${missing.length} em chưa có phiếu`,
      missing.length && missing.length <= MOST_NAMED && `chưa có phiếu của em ${namesOf(missing)}`,
    ].filter(Boolean)
    const entered = `Đã ghi điểm ${marks.size - unknown.length} em vào Bảng điểm`
    notify(left.length ? `${entered}; ${left.join('; ')}.` : `${entered}.`)
  }
  const clear = async () => {
    const isAgreed = await agree({
      title: 'Xóa danh sách bài đã chấm?',
      text: 'Mọi điểm và chỗ đã sửa tay trong danh sách sẽ mất. Ảnh gốc trên máy vẫn còn.',
      yes: 'Xóa hết',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (isAgreed) removePhotos(new Set(list.map(({ id }) => id)))
  }

  return (
    <div className="summary" role="status">
      <span>
        Đã đọc{' '}
        <b>
          {graded.length}/{list.length}
        </b>{' '}
        phiếu
      </span>
      {failed > 0 && <span className="error">{failed} ảnh không đọc được</span>}
      {summary.needReview > 0 ? (
        <span className="doubt">{summary.needReview} phiếu cần xem lại</span>
      ) : (
        graded.length > 0 && !summary.doubled.size && <span className="sure">Không có chỗ nghi ngờ</span>
      )}
      {summary.doubled.size > 0 && (
        <span className="error">
          {summary.doubled.size > MOST_NAMED
            ? `Trùng ${summary.doubled.size} SBD: phiếu của hai lớp thì thầy/cô chấm từng lớp một`
            : `Trùng SBD: ${[...summary.doubled].join(', ')}`}
        </span>
      )}
      {summary.average !== null && (
        <span>
          Điểm TB: <b>{formatScore(summary.average)}</b>
        </span>
      )}
      {outdated > 0 && <span className="doubt">{outdated} em có điểm mới, chưa ghi vào sổ lớp</span>}
      <span className="spacer" />
      <button type="button" className="danger" disabled={isReading || isSaving} onClick={clear}>
        <Icon name="trash" size={18} /> Xóa hết
      </button>
      <button
        type="button"
        disabled={!graded.length || isReading || isSaving}
        onClick={() => save(savePictures)}
      >
        <Icon name="image" size={18} /> Lưu ảnh đối chiếu
      </button>
      <button
        type="button"
        className={graded.length && !isReading && (!book || set?.tl) ? 'primary' : ''}
        disabled={!graded.length || isSaving}
        onClick={() => save(exportResults)}
      >
        <Icon name="table" size={18} /> Xuất Excel kết quả
      </button>
      <button
        type="button"
        disabled={!graded.length || isReading || isSaving || !set}
        title="Những câu nhiều học sinh làm sai thành bài dạy: F5 để dạy trên bảng, F6 để trình chiếu"
        onClick={() => set && save(() => onLesson(set, graded))}
      >
        <Icon name="teach" size={18} /> Soạn bài chữa
      </button>
      {book && (
        <button
          type="button"
          className={graded.length && !isReading && !set?.tl ? 'primary' : ''}
          disabled={!graded.length || isReading || !set}
          title={set?.tl ? WITH_ESSAYS : 'Vào Bảng điểm của lớp; chấm lại thì ghi lại'}
          onClick={enterMarks}
        >
          <Icon name="classes" size={18} /> Ghi điểm vào sổ lớp
        </button>
      )}
    </div>
  )
}
