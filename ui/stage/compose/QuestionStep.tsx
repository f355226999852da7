import { QuestionHtml } from '../../bank/screen/QuestionHtml'
import { Choice } from '../../common/Choice'
import { Empty } from '../../common/Empty'
import type { DocQuestion } from '../../exams/reading/docQuestions'
import { teacherName } from '../script/prompt'
import { setNote, useDesk } from './desk'
import { GRADES, setTeacher, TARGETS, useTeacher, WAITS } from './teacherSettings'

interface QuestionStepProps {
  questions: readonly DocQuestion[]
  chosen: ReadonlySet<number>
  onChoose: (chosen: ReadonlySet<number>) => void
  onNext: () => void
}

const TYPE_BADGES: Record<string, string> = { tn: 'TN', ds: 'Đ/S', tln: 'TLN' }
/** More than these fill no lesson of half an hour. */
const MANY = 10

export const WHO = [
  ['thay', 'Thầy Pembra'],
  ['co', 'Cô Pembra'],
] as const

const minutes = (counts: readonly number[]) =>
  counts.map((count) => [count, count ? `${count} phút` : 'Không'] as const)

export function QuestionStep({ questions, chosen, onChoose, onNext }: QuestionStepProps) {
  const settings = useTeacher()
  const note = useDesk((state) => state.note)
  const { who, accent, pace, grade, target, wait } = settings
  const toggle = (i: number) => {
    const next = new Set(chosen)
    if (!next.delete(i)) next.add(i)
    onChoose(next)
  }
  if (!questions.length)
    return (
      <Empty icon="exam" title="Đề đang soạn chưa có câu nào">
        <p>Thầy/cô mở hoặc soạn đề (Câu 1., Câu 2.…) rồi mở lại {teacherName(who)}.</p>
      </Empty>
    )
  const fits = (each: number, least: number) => Math.max(least, Math.round((target - wait) / each))
  return (
    <div className="teacher-columns">
      <section className="teacher-card">
        <header>
          <h3>Câu hỏi từ đề đang soạn</h3>
          <span className="hint">
            {chosen.size}/{questions.length} câu
          </span>
          <button type="button" className="plain" onClick={() => onChoose(new Set(questions.keys()))}>
            Chọn hết
          </button>
          <button type="button" className="plain" onClick={() => onChoose(new Set())}>
            Bỏ hết
          </button>
        </header>
        {chosen.size > MANY && <p className="hint">💡 Một buổi dạy 20–30 phút nên chọn khoảng 5–8 câu.</p>}
        <ul className="teacher-questions">
          {questions.map(({ id, html, type }, i) => (
            <li key={id}>
              <label>
                <input type="checkbox" checked={chosen.has(i)} onChange={() => toggle(i)} />
                <span className="teacher-badge">
                  Câu {i + 1} · {TYPE_BADGES[type] ?? 'TL'}
                </span>
                <QuestionHtml html={html} />
              </label>
            </li>
          ))}
        </ul>
      </section>
      <section className="teacher-card">
        <h3>Buổi dạy</h3>
        <Choice label="Người dạy" options={WHO} chosen={who} onChoose={(who) => setTeacher({ who })} />
        <Choice
          label="Giọng vùng miền"
          options={[
            ['bac', 'Giọng Bắc'],
            ['nam', 'Giọng miền Nam'],
          ]}
          chosen={accent}
          onChoose={(accent) => setTeacher({ accent })}
        />
        <label className="teacher-line">
          Học sinh
          <select value={grade} onChange={(event) => setTeacher({ grade: event.target.value })}>
            {GRADES.map((one) => (
              <option key={one}>{one}</option>
            ))}
          </select>
        </label>
        <Choice
          label="Thời lượng buổi dạy"
          options={minutes(TARGETS)}
          chosen={target}
          onChoose={(target) => setTeacher({ target })}
        />
        <Choice
          label="Chờ học sinh vào"
          options={minutes(WAITS)}
          chosen={wait}
          onChoose={(wait) => setTeacher({ wait })}
        />
        <Choice
          label="Tốc độ giảng"
          options={[
            ['cham', 'Chậm rãi'],
            ['vua', 'Vừa'],
          ]}
          chosen={pace}
          onChoose={(pace) => setTeacher({ pace })}
        />
        {target >= 20 && (
          <p className="hint">
            Giảng kỹ: mỗi câu đọc đề – hỏi HS – nhắc lại lý thuyết – giải từng bước – bấm máy kiểm tra – bẫy –
            mẹo – câu tương tự. Chọn khoảng {fits(7, 2)}–{fits(5, 3)} câu cho vừa {target} phút.
          </p>
        )}
        <label className="field">
          Dặn thêm {teacherName(who)} (không bắt buộc)
          <textarea
            rows={3}
            value={note}
            placeholder="VD: ôn thi TN THPT, nhấn mạnh mẹo bấm máy Casio, chọc vui lớp 12A1…"
            onChange={(event) => setNote(event.target.value)}
          />
        </label>
        <button type="button" className="primary" disabled={!chosen.size} onClick={onNext}>
          Tiếp: soạn kịch bản →
        </button>
      </section>
    </div>
  )
}
