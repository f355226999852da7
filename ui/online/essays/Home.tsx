import { agree } from '../../common/ask'
import { copyText } from '../../common/copyText'
import { formatMomentDay } from '../../common/dates'
import { Icon, type IconName } from '../../common/Icon'
import { type OnlineExamEntry, removeOnlineExam } from '../../service/onlineExams'
import type { EssayExam } from './essayExam'
import './home.css'

interface SourceProps {
  icon: IconName
  title: string
  text: string
  isMain?: boolean
  disabled?: boolean
  onClick: () => void
}

const Source = ({ icon, title, text, isMain, disabled, onClick }: SourceProps) => (
  <button type="button" disabled={disabled} data-autofocus={isMain || undefined} onClick={onClick}>
    <Icon name={icon} size={28} />
    <span>
      <b>{title}</b>
      <small>{text}</small>
    </span>
  </button>
)

async function remove({ title, code }: OnlineExamEntry): Promise<void> {
  const isMeant = await agree({
    title: `Bỏ đề “${title}” khỏi danh sách?`,
    text: 'Bài làm trên web vẫn còn, nhưng máy này không mở lại được nữa: học sinh nộp thêm thầy/cô sẽ không thấy.',
    yes: 'Bỏ khỏi danh sách',
    no: 'Giữ lại',
    isLoss: true,
  })
  if (isMeant) removeOnlineExam(code)
}

interface HomeProps {
  exams: readonly OnlineExamEntry[]
  /** The exam that was being prepared. */
  draft: EssayExam | null
  /** What is being read. */
  busy: string
  onWord: () => void
  onAi: () => void
  onDocument: () => void
  onSample: () => void
  onDraft: () => void
  onResults: (code: string) => void
}

/** Where an essay exam comes from, and those that were published. */
export function Home({ exams, draft, busy, onResults, ...ways }: HomeProps) {
  return (
    <main className="essay-home">
      <p>
        Nhập đề có hướng dẫn chấm, xem lại thang điểm rồi đưa lên mạng. Học sinh gõ lời giải hoặc chụp bài làm
        trên giấy, AI chấm từng bước, thầy/cô quyết định điểm cuối cùng.
      </p>
      <div className="sources">
        <Source
          icon="word"
          isMain
          title={busy || 'Nhập đề Word'}
          text="Đề và hướng dẫn chấm trong một file: bảng Câu – Nội dung – Điểm, hoặc các dòng có điểm ở cuối."
          disabled={!!busy}
          onClick={ways.onWord}
        />
        <Source
          icon="ai"
          title="Soạn bằng AI"
          text="Đề PDF hoặc ảnh chụp: AI chép đề, giải chi tiết và chia điểm từng bước."
          onClick={ways.onAi}
        />
        <Source
          icon="edit"
          title="Lấy đề đang mở"
          text="Đề tự luận trong trang soạn, có phần hướng dẫn chấm."
          onClick={ways.onDocument}
        />
      </div>
      <button type="button" onClick={ways.onSample}>
        <Icon name="docx" size={16} /> Lưu đề mẫu (Word) để xem cách trình bày
      </button>
      {draft && (
        <section className="draft">
          <span>
            <b>{draft.title}</b>
            <small>Đang soạn, chưa đưa lên mạng · {draft.questions.length} câu</small>
          </span>
          <button type="button" className="primary" onClick={ways.onDraft}>
            Soạn tiếp
          </button>
        </section>
      )}
      <h3>Đề đã đưa lên</h3>
      {!exams.length && <p className="hint">Chưa có đề nào.</p>}
      <ul>
        {exams.map((exam) => (
          <li key={exam.code}>
            <span>
              <b>{exam.title}</b>
              <small>
                Mã {exam.code} · {exam.count} câu · {formatMomentDay(exam.created)}
              </small>
            </span>
            <button type="button" onClick={() => onResults(exam.code)}>
              <Icon name="results" size={17} /> Bài làm và chấm
            </button>
            <button
              type="button"
              title={`Chép link ${exam.url}`}
              onClick={() => copyText(exam.url, 'Đã chép đường link.')}
            >
              <Icon name="copy" size={17} />
            </button>
            <button type="button" title="Bỏ khỏi danh sách trên máy này" onClick={() => remove(exam)}>
              <Icon name="trash" size={17} />
            </button>
          </li>
        ))}
      </ul>
    </main>
  )
}
