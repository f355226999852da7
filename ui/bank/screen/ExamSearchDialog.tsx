import { useEffect, useMemo, useState } from 'react'
import { VList } from 'virtua'
import type { RadarHit, RadarProgress } from '../../../bridge/radar'
import { CancelButton, Dialog } from '../../common/Dialog'
import { formatMomentDay } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { phrasePattern } from '../../common/vietnamese'
import { type DocxFileEntry, docxOnDisk } from '../../shell/pickDocxFiles'
import { platformApi } from '../../shell/platformApi'
import { useBank } from './bankScreen'
import { type FoundFiles, placesOf, searchExams, subjectChoices, subjectName } from './examSearch'
import './bankDialogs.css'

interface ExamSearchDialogProps {
  onPick: (files: DocxFileEntry[]) => void
  onClose: () => void
}

const FAULT = 'Thầy/cô thử lại, hoặc tự chọn thư mục.'

/** The height of a line, in pixels; thousands of exams may be found. */
const ROW = 32

/** The main button comes when all is found. */
const focus = (button: HTMLElement | null) => button?.focus()

/** Exams that lie anywhere on the computer, to be taken into the bank. */
export function ExamSearchDialog({ onPick, onClose }: ExamSearchDialogProps) {
  const { subjects } = useBank()
  /** Null for the whole computer. */
  const [roots, setRoots] = useState<readonly string[] | null>(null)
  const [progress, setProgress] = useState<RadarProgress | null>(null)
  const [found, setFound] = useState<FoundFiles | null>(null)
  const [error, setError] = useState('')
  const [search, setSearch] = useState('')
  const [subject, setSubject] = useState(0)
  const [grade, setGrade] = useState('')
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set())

  useEffect(() => {
    const work = new AbortController()
    const end = (found: FoundFiles, reason = '') => {
      if (work.signal.aborted) return
      setFound(found)
      setError(reason)
    }
    setFound(null)
    setProgress(null)
    searchExams(roots, setProgress, work.signal).then(end, (error) =>
      end({ exams: [], old: [] }, reasonOf(error, FAULT)),
    )
    return () => work.abort()
  }, [roots])

  const exams = found?.exams
  const places = useMemo(() => placesOf(exams ?? []), [exams])
  const choices = useMemo(() => subjectChoices(exams ?? [], subjects), [exams, subjects])
  const grades = [...new Set(exams?.flatMap(({ grade }) => grade ?? []))].sort(
    (a, b) => Number(a) - Number(b),
  )
  const shown = useMemo(() => {
    const pattern = phrasePattern(search)
    const { has } = choices[subject] ?? choices[0]
    return (exams ?? []).filter(
      (exam) => has(exam) && (!grade || exam.grade === grade) && pattern.test(exam.path),
    )
  }, [exams, choices, subject, grade, search])
  const picked = shown
    .filter(({ path }) => !leftOut.has(path))
    .flatMap((exam) => (exam.answers ? [exam, exam.answers] : exam))

  const tick = (paths: readonly string[], on: boolean) => {
    const next = new Set(leftOut)
    for (const path of paths) {
      if (on) next.delete(path)
      else next.add(path)
    }
    setLeftOut(next)
  }

  async function choosePlace() {
    const chosen = await platformApi.radarPick!()
    if (chosen.length) setRoots(chosen)
  }

  return (
    <Dialog
      className="bank-dialog bank-files"
      title="Radar tìm đề"
      width={820}
      onClose={onClose}
      footer={
        <>
          <button type="button" className="plain" onClick={choosePlace}>
            <Icon name="open" size={18} /> Tìm ở ổ đĩa, thư mục khác
          </button>
          <span className="spacer" />
          <CancelButton onClick={onClose} />
          {exams && exams.length > 0 && (
            <button
              type="button"
              className="primary"
              ref={focus}
              disabled={!picked.length}
              onClick={() => onPick(picked.map(docxOnDisk))}
            >
              Nhập {formatNumber(picked.length)} file
            </button>
          )}
        </>
      }
    >
      {!exams && <Searching progress={progress} />}
      {error && (
        <p className="error" role="alert">
          Chưa tìm được: {error}
        </p>
      )}
      {exams && !exams.length && !error && <p>Chưa thấy file Word nào là đề thi hay bài tập ở đây.</p>}
      {exams && exams.length > 0 && (
        <>
          <div className="tools">
            <input
              type="search"
              aria-label="Tìm tên file, thư mục"
              placeholder="Tìm tên file, thư mục…"
              value={search}
              onChange={(event) => setSearch(event.target.value)}
            />
            <select
              aria-label="Môn"
              value={subject}
              onChange={(event) => setSubject(Number(event.target.value))}
            >
              {choices.map(({ name, count }, i) => (
                <option key={name} value={i}>
                  {name} ({formatNumber(count)})
                </option>
              ))}
            </select>
            <select aria-label="Lớp" value={grade} onChange={(event) => setGrade(event.target.value)}>
              <option value="">Mọi lớp</option>
              {grades.map((grade) => (
                <option key={grade} value={grade}>
                  Lớp {grade}
                </option>
              ))}
            </select>
          </div>
          {shown.length > 0 ? (
            <label className="check">
              <input
                type="checkbox"
                checked={shown.every(({ path }) => !leftOut.has(path))}
                onChange={(event) =>
                  tick(
                    shown.map(({ path }) => path),
                    event.target.checked,
                  )
                }
              />
              <span>
                Chọn cả <b>{formatNumber(shown.length)}</b> đề
              </span>
            </label>
          ) : (
            <p>Không có đề nào như vậy.</p>
          )}
          <VList className="found-exams" data={shown} style={{ height: shown.length * ROW }}>
            {(exam) => {
              const { path, name, questions, subject, grade, mtime, answers } = exam
              return (
                <label key={path} className="file-row">
                  <input
                    type="checkbox"
                    checked={!leftOut.has(path)}
                    onChange={(event) => tick([path], event.target.checked)}
                  />
                  <span className="name" title={path}>
                    {name} <small>{places.get(exam)}</small>
                  </span>
                  {answers && <small title={answers.path}>kèm file đáp án</small>}
                  <small>
                    {subjectName(subject)}
                    {grade && ` · lớp ${grade}`}
                  </small>
                  <span className="number">{formatNumber(questions)} câu</span>
                  <span className="number">{formatMomentDay(mtime)}</span>
                </label>
              )
            }}
          </VList>
        </>
      )}
      {found && found.old.length > 0 && <OldFiles files={found.old} />}
    </Dialog>
  )
}

const OldFiles = ({ files }: { files: readonly RadarHit[] }) => (
  <details>
    <summary>
      {formatNumber(files.length)} file Word đời cũ (.doc) chưa xem được. File nào là đề thì thầy/cô mở trong
      Word, lưu thành .docx rồi tìm lại.
    </summary>
    <VList className="found-exams" data={files} style={{ height: files.length * ROW }}>
      {({ path }) => (
        <div key={path} className="file-row">
          <span className="name" title={path}>
            {path}
          </span>
        </div>
      )}
    </VList>
  </details>
)

/** First the folders are walked, then each file is looked at. */
function Searching({ progress }: { progress: RadarProgress | null }) {
  const isLooking = progress !== null && 'i' in progress
  return (
    <>
      <p role="status">
        <span className="spinner" />{' '}
        {isLooking
          ? `Đang xem file nào là đề: ${formatNumber(progress.i)}/${formatNumber(progress.n)}`
          : `Đang tìm file Word trên máy: ${formatNumber(progress?.found ?? 0)} file`}
      </p>
      {isLooking && <progress value={progress.i} max={progress.n} />}
      <p className="hint current">{progress && 'dir' in progress ? progress.dir : ''}</p>
      <div>
        <button
          type="button"
          title="Chỉ lấy những gì đã tìm được"
          onClick={() => void platformApi.radarStop!()}
        >
          <Icon name="stop" size={17} /> {isLooking ? 'Dừng' : 'Thôi tìm, xem các file này'}
        </button>
      </div>
    </>
  )
}
