import { type DragEvent, useMemo, useState } from 'react'
import { agree } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { useStore } from '../../common/store'
import { chooseFiles } from '../../shell/fileChooser'
import type { SheetBook } from '../book'
import type { OmrClassList } from '../classList'
import { exportResults, savePictures } from '../grading/exports'
import {
  fittingKeySet,
  type GradedPhoto,
  gradeAll,
  missingAnswers,
  pupilMarks,
  summarize,
} from '../grading/grade'
import {
  addPhotos,
  MOST_PHOTOS,
  photos,
  readWaiting,
  rememberEntered,
  removePhotos,
  stopReading,
} from '../grading/photos'
import type { Results } from '../grading/results'
import { nameOfSet } from '../keySets'
import { formatScore, type OmrKeySet } from '../score'
import type { KeySets } from './keys'
import { PhotoTable } from './PhotoTable'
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

const MOST_NAMED = 3

const WITH_ESSAYS =
  'Đề có tự luận: thầy/cô xuất Excel, điền điểm tự luận, rồi dán cột Tổng vào Bảng điểm của lớp.'

const namesOf = (pupils: readonly { name: string }[]): string => pupils.map(({ name }) => name).join(', ')

/** Makes a lesson of what most pupils had wrong. */
export type WriteLesson = (set: OmrKeySet, graded: readonly GradedPhoto[]) => Promise<void>

/** Photos come in, marks go out. */
export function GradePhotos({ keys, classList, book, onLesson, onTab }: GradePhotosProps) {
  const { sets, current, choose } = keys
  const list = useStore(photos, (state) => state.list)
  const isReading = useStore(photos, (state) => state.isReading)
  const isStopped = useStore(photos, (state) => state.isStopped)
  const [isOver, setOver] = useState(false)
  const [isSaving, setSaving] = useState(false)
  const [reviewed, setReviewed] = useState<number | null>(null)
  const graded = useMemo(() => gradeAll(list, current), [list, current])
  const summary = useMemo(() => summarize(graded), [graded])
  const fitting = useMemo(
    () => (current && !isReading ? fittingKeySet(list, current, sets) : null),
    [list, current, sets, isReading],
  )
  const results: Results = { graded, summary, set: current, classList }

  const take = (files: readonly File[]) => {
    if (!files.length) return
    if (list.length + files.length > MOST_PHOTOS)
      notify(
        `Danh sách giữ nhiều nhất ${MOST_PHOTOS} phiếu. Thầy/cô xuất kết quả rồi xóa bớt trước khi thêm ảnh.`,
      )
    else if (!addPhotos(files)) notify('Không có file ảnh nào (JPG, PNG).')
    else if (!current) notify('Chưa có đáp án – vẫn đọc phiếu, nhập đáp án sau sẽ tự chấm lại.')
  }
  const choosePhotos = async (folder: boolean) =>
    take(await chooseFiles({ accept: 'image/*,.heic,.heif', multiple: true, folder }))
  const drop = (event: DragEvent) => {
    event.preventDefault()
    setOver(false)
    take([...event.dataTransfer.files])
  }
  const save = async (write: (results: Results) => Promise<void>) => {
    setSaving(true)
    await write(results).catch((error) => notify(reasonOf(error, 'Chưa lưu được. Thầy/cô thử lại.')))
    setSaving(false)
  }
  const enterMarks = async () => {
    if (!book || !current) return
    if (current.tl) return notify(WITH_ESSAYS)
    if (!classList) {
      notify('Thầy/cô chọn lớp trước, để biết phiếu nào của em nào.')
      return onTab('keys')
    }
    const isAgreed =
      !fitting ||
      (await agree({
        title: 'Ghi điểm theo đáp án này?',
        text: `Phần lớn phiếu khớp với đáp án khác: “${nameOfSet(fitting, sets)}”.`,
        yes: 'Vẫn ghi',
        no: 'Quay lại',
      }))
    if (!isAgreed) return
    const { marks, taken, missing } = pupilMarks(graded, summary, classList, current.id)
    const unknown = marks.size + taken.length ? book.takeMarks(current, [...marks.values()], taken) : []
    rememberEntered(current.id, marks)
    const open = graded.length - marks.size
    const left = [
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
    })
    if (isAgreed) removePhotos(new Set(list.map(({ id }) => id)))
  }

  const waiting = list.filter(({ status }) => status === 'waiting').length
  const failed = list.filter(({ status }) => status === 'failed').length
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
      <div className="key-line">
        <label>
          Đáp án:{' '}
          <select value={current?.id ?? ''} onChange={(event) => choose(event.target.value)}>
            {!current && <option value="">— chưa có —</option>}
            {sets.map((set) => (
              <option key={set.id} value={set.id}>
                {nameOfSet(set, sets)} · {set.codes.length} mã ({set.codes.map(({ code }) => code).join(', ')}
                )
              </option>
            ))}
          </select>
        </label>
        <button type="button" onClick={() => onTab('keys')}>
          {current ? 'Sửa / thêm đáp án' : 'Nhập đáp án'}
        </button>
      </div>
      {current && <MissingAnswers set={current} onFill={() => onTab('keys')} />}
      {fitting && (
        <p className="doubt missing-answers">
          <Icon name="warning" size={18} /> Phần lớn phiếu khớp với đáp án khác: “{nameOfSet(fitting, sets)}”.
          <button type="button" onClick={() => choose(fitting.id)}>
            Chấm theo đáp án đó
          </button>
        </p>
      )}

      <div className="drop-zone">
        <p>
          <Icon name="image" size={list.length ? 22 : 40} />
          <span>
            <b>Kéo – thả ảnh chụp phiếu vào đây</b> (chọn nhiều ảnh cùng lúc được)
          </span>
        </p>
        <div className="row">
          <button
            type="button"
            className={list.length ? '' : 'primary'}
            data-autofocus
            onClick={() => choosePhotos(false)}
          >
            <Icon name="image" size={18} /> Chọn ảnh…
          </button>
          <button type="button" onClick={() => choosePhotos(true)}>
            <Icon name="open" size={18} /> Chọn cả thư mục…
          </button>
          {isReading && waiting > 0 && (
            <button type="button" disabled={isStopped} onClick={stopReading}>
              <Icon name="stop" size={18} /> {isStopped ? 'Đang dừng…' : 'Dừng'}
            </button>
          )}
          {!isReading && waiting > 0 && (
            <button type="button" onClick={readWaiting}>
              <Icon name="refresh" size={18} /> Đọc tiếp {waiting} ảnh
            </button>
          )}
        </div>
        <p className="hint">
          Mẹo chụp: đặt phiếu trên mặt bàn tối màu, chụp thẳng từ trên xuống, thấy đủ 6 ô vuông đen, không để
          bóng tay che.
        </p>
      </div>

      {list.length > 0 && (
        <>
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
              graded.length > 0 && <span className="sure">Không có chỗ nghi ngờ</span>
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
            <span className="spacer" />
            <button
              type="button"
              disabled={!graded.length || isReading || isSaving}
              onClick={() => save(savePictures)}
            >
              <Icon name="image" size={18} /> Lưu ảnh đối chiếu
            </button>
            <button
              type="button"
              className={graded.length && !isReading && (!book || current?.tl) ? 'primary' : ''}
              disabled={!graded.length || isSaving}
              onClick={() => save(exportResults)}
            >
              <Icon name="table" size={18} /> Xuất Excel kết quả
            </button>
            <button
              type="button"
              disabled={!graded.length || isReading || isSaving || !current}
              title="Những câu nhiều học sinh làm sai thành bài dạy: F5 để dạy trên bảng, F6 để trình chiếu"
              onClick={() => current && save(() => onLesson(current, graded))}
            >
              <Icon name="teach" size={18} /> Soạn bài chữa
            </button>
            {book && (
              <button
                type="button"
                className={graded.length && !isReading && !current?.tl ? 'primary' : ''}
                disabled={!graded.length || isReading || !current}
                title={current?.tl ? WITH_ESSAYS : 'Vào Bảng điểm của lớp; chấm lại thì ghi lại'}
                onClick={enterMarks}
              >
                <Icon name="classes" size={18} /> Ghi điểm vào sổ lớp
              </button>
            )}
            <button type="button" className="danger" disabled={isReading || isSaving} onClick={clear}>
              <Icon name="trash" size={18} /> Xóa hết
            </button>
          </div>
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
          isDoubled={summary.doubled.has(open.grade.answers.sbd)}
          onShow={setReviewed}
          onClose={() => setReviewed(null)}
        />
      )}
    </section>
  )
}

function MissingAnswers({ set, onFill }: { set: OmrKeySet; onFill: () => void }) {
  const gaps = set.codes.flatMap((code) => {
    const missing = missingAnswers(code)
    return missing ? `mã ${code.code} thiếu ${missing} câu` : []
  })
  if (!gaps.length) return null
  return (
    <p className="doubt missing-answers">
      <Icon name="warning" size={18} /> Đáp án còn thiếu: {gaps.join('; ')} – câu thiếu đáp án sẽ không ai
      được điểm.
      <button type="button" onClick={onFill}>
        Bổ sung
      </button>
    </p>
  )
}
