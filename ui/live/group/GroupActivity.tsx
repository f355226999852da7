import type { Editor } from '@tiptap/core'
import { useEffect, useRef, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { formatMomentDay } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import type { EditorDoc } from '../../editor/document/types'
import { type ExamToAsk, examToAsk } from '../../exams/reading/examToAsk'
import { GameBoard } from '../../online/game/GameBoard'
import PublishDialog from '../../online/publish/PublishDialog'
import { QrProjector } from '../../online/QrProjector'
import { ServicePicture } from '../../online/ServicePicture'
import { EXAMS_CHANGED, loadOnlineExams, type OnlineExamEntry } from '../../service/onlineExams'
import { newExam, offeredExams } from './groupExams'
import './groupActivity.css'

export interface GroupActivityProps {
  editor: Editor
  /** Of the lesson: a new exam takes it. */
  title: string
  /** Exams that the slides take along. */
  attached: readonly OnlineExamEntry[]
  onAttach: (exam: OnlineExamEntry) => void
  onDetach: (code: string) => void
  onResults: (code?: string) => void
  onClose: () => void
}

const PLAYS = { solo: 'Cá nhân', class: 'Cả lớp', team: 'Theo đội' } as const

const describe = ({ code, count, game, created }: OnlineExamEntry): string =>
  [
    `Mã ${code}`,
    `${count} câu`,
    game
      ? `${game.title}, ${PLAYS[game.play].toLowerCase()}${game.teams ? ` (${game.teams} đội)` : ''}`
      : 'Thi trắc nghiệm',
    `tạo ${formatMomentDay(created)}`,
  ].join(' · ')

/** Starts an exam or game that was made before, in the middle of a lesson. */
export default function GroupActivity({
  editor,
  title,
  attached,
  onAttach,
  onDetach,
  onResults,
  onClose,
}: GroupActivityProps) {
  const [stored, setStored] = useState(loadOnlineExams)
  const [sought, setSought] = useState('')
  const [shown, setShown] = useState<{ exam: OnlineExamEntry; as: 'game' | 'qr' } | null>(null)
  const [asked, setAsked] = useState<ExamToAsk | null>(null)
  /** What there was before a new exam was asked for: none of these is it. */
  const before = useRef<ReadonlySet<string> | null>(null)
  const attach = useRef(onAttach)
  attach.current = onAttach

  useEffect(() => {
    const follow = () => {
      setStored(loadOnlineExams())
      const made = before.current && newExam(before.current)
      if (!made) return
      before.current = null
      attach.current(made)
    }
    window.addEventListener(EXAMS_CHANGED, follow)
    return () => window.removeEventListener(EXAMS_CHANGED, follow)
  }, [])

  const isAttached = ({ code }: OnlineExamEntry) => attached.some((exam) => exam.code === code)
  const start = (exam: OnlineExamEntry, as: 'game' | 'qr') => {
    if (!isAttached(exam)) onAttach(exam)
    setShown({ exam, as })
  }
  const create = async () => {
    const found = await examToAsk(editor.getJSON() as EditorDoc, editor.schema)
    if (!found.questions.length) return notify('Bài đang soạn chưa có câu hỏi để tạo đề.')
    before.current = new Set(loadOnlineExams().map(({ code }) => code))
    setAsked(found)
  }

  if (asked)
    return (
      <PublishDialog
        {...asked}
        title={title}
        onResults={onResults}
        onClose={() => {
          before.current = null
          setAsked(null)
        }}
      />
    )

  const offered = offeredExams(stored, attached, sought)
  const own = offered.filter(isAttached)
  const others = offered.filter((exam) => !isAttached(exam))
  const list = (exams: readonly OnlineExamEntry[]) =>
    exams.map((exam) => (
      <li key={exam.code}>
        {exam.game ? <ServicePicture named={exam.game.icon} size={26} /> : <Icon name="exam" size={26} />}
        <div>
          <strong>{exam.title || 'Đề thi online'}</strong>
          <span className="hint">{describe(exam)}</span>
        </div>
        <button
          type="button"
          aria-pressed={isAttached(exam)}
          title={
            isAttached(exam)
              ? 'Đang gắn vào bài – bấm để bỏ'
              : 'Gắn đề vào bài: lưu cùng file, dạy lần sau / máy khác bấm chạy luôn'
          }
          onClick={() => (isAttached(exam) ? onDetach(exam.code) : onAttach(exam))}
        >
          <Icon name="attach" size={16} /> {isAttached(exam) ? 'Đã gắn' : 'Gắn vào bài'}
        </button>
        {exam.game && (
          <button
            type="button"
            className="primary"
            title="Phòng chờ + QR, các nhóm vào xong bấm Bắt đầu, bảng điểm chạy trực tiếp"
            onClick={() => start(exam, 'game')}
          >
            <Icon name="flag" size={16} /> Bắt đầu thi đua
          </button>
        )}
        <button type="button" className={exam.game ? '' : 'primary'} onClick={() => start(exam, 'qr')}>
          <Icon name="qr" size={16} /> Chiếu mã QR
        </button>
        <button type="button" title="Ai đã nộp, điểm, câu sai nhiều" onClick={() => onResults(exam.code)}>
          <Icon name="chart" size={16} /> Kết quả
        </button>
      </li>
    ))

  return (
    <>
      <Dialog title="Hoạt động nhóm" width={980} className="group-activity" onClose={onClose}>
        <p className="hint">
          Chọn đề thi online đã tạo sẵn – chiếu QR cho các nhóm quét và thi. Đóng là quay lại bài giảng.
        </p>
        <div className="group-search">
          <input
            type="search"
            data-autofocus
            placeholder="Tìm theo tên đề hoặc mã…"
            value={sought}
            onChange={(event) => setSought(event.target.value)}
          />
          <button
            type="button"
            title="Chưa có đề phù hợp: tạo nhanh đề thi online từ câu hỏi trong bài"
            onClick={create}
          >
            <Icon name="plus" size={17} /> Tạo đề mới từ bài này
          </button>
        </div>
        {own.length > 0 && (
          <h3>
            Đề của bài này <span className="hint">– lưu trong file bài, mang sang máy khác vẫn mở được</span>
          </h3>
        )}
        <ul>{list(own)}</ul>
        {others.length > 0 && (
          <h3>
            Đề khác trên máy này <span className="hint">– bấm Bắt đầu / Chiếu QR là tự gắn vào bài</span>
          </h3>
        )}
        <ul>{list(others)}</ul>
        {!offered.length && (
          <p className="hint">
            {stored.length || attached.length
              ? 'Không có đề nào khớp.'
              : 'Thầy/cô chưa tạo đề thi online nào. Bấm “Tạo đề mới từ bài này”, nên chọn chơi theo đội.'}
          </p>
        )}
      </Dialog>
      {shown?.as === 'game' && (
        <GameBoard
          exam={shown.exam}
          onClose={() => setShown(null)}
          onResults={() => onResults(shown.exam.code)}
        />
      )}
      {shown?.as === 'qr' && <QrProjector {...shown.exam} onClose={() => setShown(null)} />}
    </>
  )
}
