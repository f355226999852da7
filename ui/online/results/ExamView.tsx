import { type ReactNode, useMemo, useState } from 'react'
import { agree } from '../../common/ask'
import { safeFileName } from '../../common/fileNames'
import { Icon, type IconName } from '../../common/Icon'
import { notify } from '../../common/notice'
import { plainAddress } from '../../common/QrCode'
import { Tabs } from '../../common/Tabs'
import { buildXlsx } from '../../common/workbook/buildXlsx'
import type { EditorHtml } from '../../editor/document/types'
import type { CorrectOpen } from '../../exams/reading/correctExam'
import type { ExamChange, ExamStats } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import { isGone, type OnlineExamEntry, removeOnlineExam } from '../../service/onlineExams'
import { openAddress } from '../../shell/openAddress'
import { platformApi } from '../../shell/platformApi'
import { ClassChoice } from '../ClassChoice'
import { GameBoard } from '../game/GameBoard'
import { QrProjector } from '../QrProjector'
import { RefusalNote, RetryNote } from '../RetryNote'
import { CorrectionTab, useFixRate } from './CorrectionTab'
import { correctionsOf, offerCorrections } from './correctSources'
import { KeyBar } from './KeyBar'
import { PupilTable } from './PupilTable'
import { QuestionAnalysis } from './QuestionAnalysis'
import { resultSheets } from './resultsWorkbook'
import { SummaryCards } from './SummaryCards'
import {
  classesOf,
  distinctPupils,
  inOrder,
  isMarked,
  ofClass,
  type PupilOrder,
  questionLabels,
  questionStats,
  toCorrect,
} from './stats'
import { useResults } from './useResults'

const STATES: Record<ExamStats['exam']['state'], [name: string, look: string]> = {
  open: ['Đang mở', 'good'],
  closed: ['Đã đóng', 'bad'],
  ended: ['Hết giờ mở', 'bad'],
  notyet: ['Chưa đến giờ mở', 'middling'],
}

const ORDERS: Record<PupilOrder, string> = { score: 'Điểm', name: 'Tên', time: 'Giờ nộp' }

type Tab = 'pupils' | 'questions' | 'correction'

interface ExamViewProps {
  entry: OnlineExamEntry
  isLive: boolean
  /** New keys, not yet sent. */
  keys: Readonly<Record<string, string>>
  onKeys: (keys: Record<string, string>) => void
  onWord: (html: EditorHtml, name: string) => void
  onEssay: (code: string) => void
  onDocument: (html: EditorHtml) => void
  correctOpen: CorrectOpen
}

/** One exam: how it stands, who has handed in, and what went wrong. */
export function ExamView(props: ExamViewProps) {
  const { entry, isLive, keys, onKeys, onWord, onEssay, onDocument, correctOpen } = props
  const { code, token, title, url } = entry
  const { stats, counts, fault, refresh } = useResults(entry, isLive)
  const [refusal, setRefusal] = useState('')
  const [tab, setTab] = useState<Tab>('pupils')
  const [cls, setCls] = useState('')
  const [order, setOrder] = useState<PupilOrder>('score')
  const [fixRate, setFixRate] = useFixRate()
  const [projected, setProjected] = useState<'code' | 'board' | null>(null)
  const [isBusy, setBusy] = useState(false)

  const shown = useMemo(() => {
    if (!stats) return null
    const { exam } = stats
    const subs = distinctPupils(ofClass(stats.subs, cls))
    const labels = questionLabels(exam.questions, !!exam.settings.keep)
    return { subs, labels, questions: questionStats(exam.questions, subs, labels) }
  }, [stats, cls])

  async function update(change: ExamChange, done: string): Promise<boolean> {
    setBusy(true)
    setRefusal('')
    const reply = await callExamApi('exam-update', { code, token, ...change })
    setBusy(false)
    if (reply.ok) notify(done)
    else setRefusal(reply.error || 'Chưa gửi được. Thầy/cô thử lại.')
    await refresh()
    return reply.ok
  }

  async function remove() {
    const isAgreed = await agree({
      title: `Xóa đề ${code}?`,
      text: 'Đề và toàn bộ bài làm của học sinh trên trang web sẽ mất.',
      yes: 'Xóa đề',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (!isAgreed) return
    const reply = await callExamApi('exam-delete', { code, token })
    if (reply.ok || isGone(reply.error)) removeOnlineExam(code)
    else setRefusal(reply.error || 'Chưa xóa được. Thầy/cô thử lại.')
  }

  async function saveWorkbook() {
    if (!stats || !shown) return
    const { subs, labels, questions } = shown
    await platformApi.saveBinary({
      suggestedName: safeFileName(`Ket qua ${code} - ${title}`, ''),
      ext: 'xlsx',
      filterName: 'Bảng tính Excel',
      data: await buildXlsx(resultSheets(stats.exam, inOrder(subs, order), labels, questions)),
    })
  }

  if (!stats || !shown)
    return (
      <main className="exam-view">
        {fault ? (
          <RetryNote text={fault} onRetry={refresh} />
        ) : (
          <p className="empty hint">Đang tải kết quả…</p>
        )}
        {isGone(fault) && (
          <button type="button" className="forget" onClick={() => removeOnlineExam(code)}>
            Bỏ đề này khỏi danh sách
          </button>
        )}
      </main>
    )
  const { exam } = stats
  const { subs, labels, questions } = shown
  const [state, look] = STATES[exam.state]
  const classes = classesOf(stats.subs)
  const marked = exam.questions.filter(isMarked).length
  const worst = toCorrect(questions, fixRate)
  const tabs = [
    { id: 'pupils', icon: 'classes', title: `Học sinh (${subs.length})` },
    { id: 'questions', icon: 'chart', title: `Phân tích từng câu (${marked})` },
    { id: 'correction', icon: 'edit', title: `Phiếu chữa bài (${worst.length})` },
  ] as const
  return (
    <main className="exam-view">
      <header>
        <div className="about">
          <h3>{title}</h3>
          <p>
            Mã đề <b>{code}</b> <span className={`state ${look}`}>{state}</span>{' '}
            {exam.settings.duration ? `${exam.settings.duration} phút` : 'không giới hạn giờ'}
            <span className="way">
              {' · '}
              <button type="button" className="plain link" onClick={() => openAddress(url)}>
                {plainAddress(url)}
              </button>
            </span>
          </p>
        </div>
        {entry.essay && (
          <Tool icon="essay" onClick={() => onEssay(code)}>
            Chấm từng bước
          </Tool>
        )}
        {entry.game && (
          <Tool icon="trophy" onClick={() => setProjected('board')}>
            Bảng xếp hạng
          </Tool>
        )}
        <Tool icon="qr" onClick={() => setProjected('code')}>
          Chiếu QR
        </Tool>
        <Tool
          icon={exam.status ? 'lock' : 'unlock'}
          disabled={isBusy}
          onClick={() =>
            exam.status
              ? update({ status: 0 }, 'Đã đóng đề – học sinh không vào làm được nữa.')
              : update({ status: 1 }, 'Đã mở lại đề.')
          }
        >
          {exam.status ? 'Đóng đề' : 'Mở lại'}
        </Tool>
        <Tool icon="toExcel" onClick={saveWorkbook}>
          Xuất Excel
        </Tool>
        <Tool icon="refresh" title="Tải kết quả mới ngay" onClick={refresh} />
        <Tool icon="trash" title="Xóa đề cùng các bài làm" onClick={remove} />
      </header>
      {refusal && <RefusalNote text={refusal} onSeen={() => setRefusal('')} />}
      {fault && <RetryNote text={fault} onRetry={refresh} />}
      {stats.unread && (
        <p className="note" role="alert">
          Máy chủ gửi sai dạng {stats.unread} bài làm nên chưa đọc được các bài đó.
        </p>
      )}
      {!entry.essay && stats.subs.some(({ waits }) => waits) && (
        <p className="note">
          Đề có câu tự luận máy không chấm, nên điểm chưa tự vào sổ lớp: thầy/cô cộng điểm tự luận rồi gõ vào
          Bảng điểm.
        </p>
      )}
      <SummaryCards subs={subs}>
        <ClassChoice classes={classes} value={cls} onChange={setCls} />
      </SummaryCards>
      <div className="tabs">
        <Tabs label="Phần của kết quả" tabs={tabs} open={tab} onOpen={setTab} />
        {tab === 'pupils' && (
          <label className="hint">
            Xếp theo{' '}
            <select value={order} onChange={(event) => setOrder(event.target.value as PupilOrder)}>
              {Object.entries(ORDERS).map(([id, name]) => (
                <option key={id} value={id}>
                  {name}
                </option>
              ))}
            </select>
          </label>
        )}
      </div>
      <KeyBar
        questions={exam.questions}
        labels={labels}
        keys={keys}
        counts={counts}
        isBusy={isBusy}
        onCancel={() => onKeys({})}
        onSave={async (answers) => {
          const corrections = correctionsOf(entry, exam.questions, keys)
          if (!(await update({ answers }, 'Đã lưu đáp án và chấm lại toàn bộ bài.'))) return
          onKeys({})
          await offerCorrections(corrections, correctOpen)
        }}
      />
      <div className="panel">
        {tab === 'pupils' && <PupilTable stats={stats} subs={subs} order={order} labels={labels} />}
        {tab === 'questions' && (
          <QuestionAnalysis
            key={`${cls}|${questions.some(({ of }) => of)}`}
            exam={exam}
            questions={questions}
            keys={keys}
            counts={counts}
            onKey={(id, key) => onKeys({ ...keys, [id]: key })}
          />
        )}
        {tab === 'correction' && (
          <CorrectionTab
            exam={exam}
            questions={worst}
            handedIn={questions[0]?.of ?? 0}
            cls={cls}
            fixRate={fixRate}
            onFixRate={setFixRate}
            onWord={onWord}
            onDocument={onDocument}
          />
        )}
      </div>
      {projected === 'code' && (
        <QrProjector url={url} code={code} title={title} onClose={() => setProjected(null)} />
      )}
      {projected === 'board' && <GameBoard exam={entry} onClose={() => setProjected(null)} />}
    </main>
  )
}

interface ToolProps {
  icon: IconName
  title?: string
  disabled?: boolean
  onClick: () => unknown
  children?: ReactNode
}

const Tool = ({ icon, title, disabled, onClick, children }: ToolProps) => (
  <button type="button" title={title} aria-label={title} disabled={disabled} onClick={() => onClick()}>
    <Icon name={icon} size={17} /> {children}
  </button>
)
