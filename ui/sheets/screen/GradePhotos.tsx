import { type DragEvent, useMemo, useState } from 'react'
import { agree } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { useStore } from '../../common/store'
import type { SheetBook } from '../book'
import type { OmrClassList } from '../classList'
import { fittingKeySet, gradeAll, summarize } from '../grading/grade'
import { addPhotos, MOST_PHOTOS, photos, putBack } from '../grading/photos'
import { nameOfSet } from '../keySets'
import { GradingKey } from './GradingKey'
import type { KeySets } from './keys'
import { PhotoDrop } from './PhotoDrop'
import { PhotoTable } from './PhotoTable'
import { ResultBar, type WriteLesson } from './ResultBar'
import { SheetReview } from './SheetReview'
import type { GradingTab } from './tabs'
import './gradePhotos.css'

interface GradePhotosProps {
  keys: KeySets
  classList: OmrClassList | null
  book: SheetBook | null
  onLesson: WriteLesson
  onTab: (tab: GradingTab) => void
}

/** Photos come in, marks go out. */
export function GradePhotos({ keys, classList, book, onLesson, onTab }: GradePhotosProps) {
  const { sets, current } = keys
  const { list, isReading, takenOut } = useStore(photos, (state) => state)
  const [isOver, setOver] = useState(false)
  const [reviewed, setReviewed] = useState<number | null>(null)
  const graded = useMemo(() => gradeAll(list, current, classList), [list, current, classList])
  const summary = useMemo(() => summarize(graded), [graded])
  const fitting = useMemo(
    () => (current && !isReading ? fittingKeySet(list, current, sets) : null),
    [list, current, sets, isReading],
  )
  const toKeys = () => onTab('keys')

  const take = (files: readonly File[]) => {
    if (!files.length) return
    if (list.length + files.length > MOST_PHOTOS)
      notify(
        `Danh sách giữ nhiều nhất ${MOST_PHOTOS} phiếu. Thầy/cô xuất kết quả rồi xóa bớt trước khi thêm ảnh.`,
      )
    else if (!addPhotos(files)) notify('Không có file ảnh nào (JPG, PNG).')
    else if (!current) notify('Chưa có đáp án – vẫn đọc phiếu, nhập đáp án sau sẽ tự chấm lại.')
  }
  const drop = (event: DragEvent) => {
    event.preventDefault()
    setOver(false)
    take([...event.dataTransfer.files])
  }
  const mayEnter = async () => {
    if (!classList) {
      notify('Thầy/cô chọn lớp trước, để biết phiếu nào của em nào.')
      toKeys()
      return false
    }
    return (
      !fitting ||
      agree({
        title: 'Ghi điểm theo đáp án này?',
        text: `Phần lớn phiếu khớp với đáp án khác: “${nameOfSet(fitting, sets)}”.`,
        yes: 'Vẫn ghi',
        no: 'Quay lại',
      })
    )
  }

  const open = graded.find(({ photo }) => photo.id === reviewed)
  return (
    <section
      className={`tab-page grade-page ${list.length ? '' : 'unused'} ${isOver ? 'over' : ''}`}
      role="tabpanel"
      onDragOver={(event) => {
        event.preventDefault()
        setOver(true)
      }}
      onDragLeave={(event) =>
        event.currentTarget.contains(event.relatedTarget as Node | null) || setOver(false)
      }
      onDrop={drop}
    >
      <GradingKey keys={keys} fitting={fitting} onEdit={toKeys} />
      <PhotoDrop onFiles={take} />
      {takenOut && (
        <p className="doubt missing-answers" role="status">
          Đã bỏ phiếu “{takenOut.photo.file}” khỏi danh sách.
          <button type="button" onClick={putBack}>
            <Icon name="undo" size={16} /> Lấy lại
          </button>
        </p>
      )}
      {list.length > 0 && (
        <>
          <ResultBar
            results={{ graded, summary, set: current, classList }}
            book={book}
            onLesson={onLesson}
            mayEnter={mayEnter}
          />
          <PhotoTable
            list={list}
            keySet={current}
            classList={classList}
            doubled={summary.doubled}
            reviewed={reviewed}
            onReview={setReviewed}
          />
        </>
      )}
      {open && (
        <SheetReview
          one={open}
          all={graded}
          keySet={current}
          classList={classList}
          doubled={summary.doubled}
          onShow={setReviewed}
          onClose={() => setReviewed(null)}
        />
      )}
    </section>
  )
}
