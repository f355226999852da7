import { memo, useMemo, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { formatDecimal, formatDuration } from '../../common/numbers'
import type { QuestionType } from '../../editor/questions/questionType'
import type { ExamStats, ExamSubmission, OnlineExamSettings } from '../../service/actions'
import { scoreOn10 } from '../../service/scores'
import { shownAnswer } from '../onlineQuestions'
import { hasMark, inOrder, isHandedIn, isMarked, outcome, type PupilOrder, shownScore } from './stats'

/** After its time a page may still send what was written. */
const GRACE_SECONDS = 120

/** What a row shows, as plain texts: whoever has the same as before isn't drawn again. */
interface PupilRow {
  id: string
  place: number
  name: string
  cls: string
  score: string
  band: string
  right: string
  time: string
  leaves: number
  state: 'done' | 'late' | 'waits' | 'writing' | 'gone'
}

const bandOf = (score: number) => (score >= 8 ? 'g8' : score >= 6.5 ? 'g6' : score >= 5 ? 'g5' : 'g0')

function rowOf(
  sub: ExamSubmission,
  place: number,
  now: number,
  exam: { settings: OnlineExamSettings; marked: number; all: number },
): PupilRow {
  const { id, name, cls, started, submitted = 0, leaves = 0, late, deadline, detail, answers } = sub
  const isDone = isHandedIn(sub)
  const right = Object.keys(detail).filter((question) => outcome(sub, question) === 'right').length
  return {
    id,
    place,
    name,
    cls,
    leaves,
    score: isDone ? shownScore(sub, exam.settings) : '–',
    band: hasMark(sub) ? bandOf(scoreOn10(sub)) : '',
    right: isDone ? `${right}/${exam.marked}` : `${Object.keys(answers).length}/${exam.all} câu`,
    time: formatDuration((isDone ? submitted : now) - started),
    state: isDone
      ? sub.waits
        ? 'waits'
        : late
          ? 'late'
          : 'done'
      : deadline && now > deadline + GRACE_SECONDS
        ? 'gone'
        : 'writing',
  }
}

const STATES = {
  done: 'Đã nộp',
  late: 'Nộp muộn',
  waits: 'Chờ chấm',
  writing: 'đang làm',
  gone: 'Bỏ dở',
}

const Row = memo(
  ({ row: { id, place, name, cls, score, band, right, time, leaves, state } }: { row: PupilRow }) => (
    <tr data-id={id} className={state}>
      <td>{place}</td>
      <td>
        <button type="button" className="plain">
          {name || '(không ghi tên)'}
        </button>
      </td>
      <td>{cls}</td>
      <td className={`score ${band}`}>{score}</td>
      <td>{right}</td>
      <td>{time}</td>
      <td className={leaves >= 3 ? 'fault' : ''}>{leaves > 0 && `${leaves} lần`}</td>
      <td>{STATES[state]}</td>
    </tr>
  ),
  ({ row: before }, { row }) =>
    (Object.keys(row) as (keyof PupilRow)[]).every((name) => row[name] === before[name]),
)

const TITLES = ['#', 'Họ và tên', 'Lớp', 'Điểm', 'Đúng', 'Thời gian', 'Rời màn hình', 'Trạng thái']

interface PupilTableProps {
  stats: ExamStats
  subs: readonly ExamSubmission[]
  order: PupilOrder
  labels: ReadonlyMap<string, string>
}

export function PupilTable({ stats, subs, order, labels }: PupilTableProps) {
  const [openId, setOpenId] = useState<string | null>(null)
  const { exam, now = Date.now() / 1000 } = stats
  const rows = useMemo(() => {
    const { settings, questions } = exam
    const counts = { settings, marked: questions.filter(isMarked).length, all: questions.length }
    return inOrder(subs, order).map((sub, i) => rowOf(sub, i + 1, now, counts))
  }, [exam, subs, order, now])
  const open = openId === null ? undefined : subs.find(({ id }) => id === openId)
  return (
    <>
      <table className="pupils">
        <thead>
          <tr>
            {TITLES.map((title) => (
              <th key={title}>{title}</th>
            ))}
          </tr>
        </thead>
        {/* biome-ignore lint/a11y/useKeyWithClickEvents: each row has a button for the keys */}
        <tbody onClick={({ target }) => setOpenId((target as Element).closest('tr')?.dataset.id ?? null)}>
          {rows.map((row) => (
            <Row key={row.id} row={row} />
          ))}
        </tbody>
      </table>
      {!rows.length && (
        <p className="empty hint">Chưa có học sinh nào vào làm. Bấm “Chiếu QR” để cả lớp quét mã.</p>
      )}
      {open && <PupilDialog sub={open} exam={exam} labels={labels} onClose={() => setOpenId(null)} />}
    </>
  )
}

const clock = (seconds: number) =>
  new Date(seconds * 1000).toLocaleTimeString('vi-VN', { hour: '2-digit', minute: '2-digit' })

/** What a pupil has written; essays may be answered part by part. */
function givenText(type: QuestionType, answer: unknown): string {
  if (type === 'ds') return shownAnswer(type, answer)
  const parts = answer && typeof answer === 'object' ? Object.values(answer) : [answer ?? '']
  return parts.join('\n').trim()
}

interface PupilDialogProps {
  sub: ExamSubmission
  exam: ExamStats['exam']
  labels: ReadonlyMap<string, string>
  onClose: () => void
}

/** What one pupil has answered. */
function PupilDialog({ sub, exam, labels, onClose }: PupilDialogProps) {
  const { name, cls, started, submitted = 0, leaves = 0 } = sub
  const isDone = isHandedIn(sub)
  const [own, on10] = [shownScore(sub, exam.settings), formatDecimal(scoreOn10(sub))]
  const score = sub.waits
    ? 'chờ chấm tự luận'
    : exam.settings.sat
      ? `${own} điểm SAT`
      : `${own} điểm${own === on10 ? '' : ` (thang 10: ${on10})`}`
  const about = [
    `Vào làm lúc ${clock(started)}`,
    isDone && `nộp lúc ${clock(submitted)} (${formatDuration(submitted - started)})`,
    leaves > 0 && `rời màn hình ${leaves} lần`,
  ]
  return (
    <Dialog
      className="pupil-answers"
      title={`${name}${cls && ` – ${cls}`} · ${isDone ? score : 'đang làm'}`}
      width={760}
      onClose={onClose}
    >
      <p className="hint">{about.filter(Boolean).join(' · ')}</p>
      <ul>
        {exam.questions.map(({ id, type, answer }) => (
          <li key={id} className={type === 'tl' ? 'essay' : (isDone && outcome(sub, id)) || ''}>
            <small>{labels.get(id)}</small>
            <b>{givenText(type, sub.answers[id]) || '—'}</b>
            {type !== 'tl' && <small>ĐA: {shownAnswer(type, answer) || '?'}</small>}
          </li>
        ))}
      </ul>
    </Dialog>
  )
}
