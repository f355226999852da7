import { useEffect, useState } from 'react'
import { agree } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { formatMoment } from '../../common/dates'
import { Empty } from '../../common/Empty'
import { Icon } from '../../common/Icon'
import type { EditorHtml } from '../../editor/document/types'
import type { CorrectOpen } from '../../exams/reading/correctExam'
import { KnowledgeMap } from '../gaps/KnowledgeMap'
import { PublishButton } from '../PublishButton'
import { ExamView } from './ExamView'
import { useOnlineExams } from './useResults'
import '../online.css'
import './results.css'

export interface ExamResultsProps {
  /** The exam to begin with; the newest when left out. */
  code?: string
  /** Begins with the map of what the classes can't do yet. */
  isMap?: boolean
  /** Writes a Word file. */
  onWord: (html: EditorHtml, name: string) => void
  /** Shows the papers of an essay exam, which are marked step by step. */
  onEssay: (code: string) => void
  /** Makes an exam of the open document. */
  onPublish: () => void
  /** Opens a document of its own. */
  onDocument: (html: EditorHtml) => void
  correctOpen: CorrectOpen
  onClose: () => void
}

/** The online exams published from this computer, with their results as they come in. */
export default function ExamResults({
  code,
  isMap = false,
  onWord,
  onEssay,
  onPublish,
  onDocument,
  correctOpen,
  onClose,
}: ExamResultsProps) {
  const exams = useOnlineExams()
  const [wanted, setWanted] = useState(code)
  const [isLive, setLive] = useState(true)
  const [isMapOpen, setMapOpen] = useState(isMap)
  /** New keys by exam, until they are sent: another exam may be looked at meanwhile. */
  const [keys, setKeys] = useState<Record<string, Record<string, string>>>({})
  const exam = exams.find((one) => one.code === wanted) ?? exams[0]
  useEffect(() => {
    if (code) setWanted(code)
  }, [code])

  /** Every way out of here asks about new keys first. */
  const leaving =
    <T extends unknown[]>(go: (...args: T) => void) =>
    async (...args: T) => {
      if (Object.values(keys).some((changed) => Object.keys(changed).length)) {
        const isGiven = await agree({
          title: 'Đáp án vừa sửa chưa lưu',
          text: 'Đóng lại thì các bài nộp vẫn chấm theo đáp án cũ.',
          yes: 'Bỏ sửa',
          no: 'Quay lại lưu',
          isLoss: true,
        })
        if (!isGiven) return
      }
      go(...args)
    }

  return (
    <Dialog
      className="exam-results"
      isFull
      title="Kết quả thi online"
      onClose={leaving(onClose)}
      tools={
        <>
          <span className="hint">{exams.length} đề đã tạo</span>
          <span className="spacer" />
          <label className="check" title="Tự tải kết quả mới mỗi 8 giây">
            <input type="checkbox" checked={isLive} onChange={(event) => setLive(event.target.checked)} />
            Cập nhật trực tiếp
          </label>
          <button
            type="button"
            className="plain"
            title="Gom nhiều bài thi: em nào hổng chủ đề nào + phiếu luyện tập riêng cho từng em"
            disabled={!exams.length}
            onClick={() => setMapOpen(true)}
          >
            <Icon name="gaps" size={18} /> Bản đồ hổng kiến thức
          </button>
        </>
      }
    >
      {exam ? (
        <div className="columns">
          <nav className="exam-list" aria-label="Các đề đã tạo">
            {exams.map(({ code, title, count, created, game }) => (
              <button
                key={code}
                type="button"
                className="plain"
                aria-current={code === exam.code}
                data-autofocus={code === exam.code || undefined}
                onClick={() => setWanted(code)}
              >
                <b>
                  {game && <Icon name="game" size={15} />} {title}
                </b>
                <small>
                  {code} · {count} câu · {formatMoment(created)}
                </small>
              </button>
            ))}
          </nav>
          <ExamView
            key={exam.code}
            entry={exam}
            isLive={isLive}
            keys={keys[exam.code] ?? {}}
            onKeys={(changed) => setKeys((keys) => ({ ...keys, [exam.code]: changed }))}
            onWord={onWord}
            onEssay={onEssay}
            onDocument={leaving(onDocument)}
            correctOpen={correctOpen}
          />
        </div>
      ) : (
        <Empty icon="online" title="Chưa có đề online nào">
          <p>Thầy/cô giao một đề, học sinh làm trên điện thoại. Điểm của từng em, từng câu hiện ở đây.</p>
          <PublishButton onPublish={onPublish} />
        </Empty>
      )}
      {isMapOpen && (
        <KnowledgeMap
          exams={exams}
          onWord={onWord}
          onPublish={leaving(onPublish)}
          onDocument={leaving(onDocument)}
          onClose={() => (isMap ? onClose() : setMapOpen(false))}
        />
      )}
    </Dialog>
  )
}
