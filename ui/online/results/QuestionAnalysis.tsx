import { Fragment, memo, useMemo, useState } from 'react'
import { QuestionHtml } from '../../bank/screen/QuestionHtml'
import { fromOutside, type OutsideHtml } from '../../common/outsideHtml'
import type { QuestionType } from '../../editor/questions/questionType'
import type { ExamStats } from '../../service/actions'
import { AnswerField } from '../AnswerField'
import { ownWordsIn } from '../onlineQuestions'
import { percent, type QuestionStats } from './stats'

interface QuestionProps {
  label: string
  html: OutsideHtml
  type: QuestionType
}

/** A question with its content behind its label. */
export const Question = memo(({ label, html, type }: QuestionProps) => {
  const [isOpen, setOpen] = useState(false)
  const shown = useMemo(() => (isOpen ? html : ownWordsIn(html, type)), [html, type, isOpen])
  return (
    <div className={`question ${isOpen ? 'open' : ''}`}>
      <button
        type="button"
        className="plain"
        aria-expanded={isOpen}
        title={isOpen ? 'Thu gọn' : 'Xem cả câu'}
        onClick={() => setOpen(!isOpen)}
      >
        <b>{label}</b>
      </button>
      <QuestionHtml html={shown} />
    </div>
  )
})

const MOST_PICKS = 4

/** How pupils have answered, the right choice in bold. */
export function GivenAnswers({ question }: { question: QuestionStats }) {
  const { type, key, part, blank, of, picks } = question
  const notes = [
    !key && 'Chưa có đáp án – chưa chấm',
    part > 0 && `Đúng một phần: ${percent(part, of)}%`,
    blank > 0 && `Bỏ trống: ${blank}`,
    picks.length > 0 && `${type === 'tn' ? 'Học sinh chọn' : 'Đáp số sai hay gặp'}: `,
  ]
  return (
    <small className="notes">
      {notes.filter(Boolean).join(' · ')}
      {picks.slice(0, MOST_PICKS).map(({ answer, count }, i) => (
        <Fragment key={answer}>
          {i > 0 && ', '}
          {answer === key ? (
            <b>
              {answer} ({count})
            </b>
          ) : (
            `${answer} (${count})`
          )}
        </Fragment>
      ))}
    </small>
  )
}

interface QuestionAnalysisProps {
  exam: ExamStats['exam']
  questions: readonly QuestionStats[]
  /** New keys, not yet sent. */
  keys: Readonly<Record<string, string>>
  /** How many choices or statements each question has. */
  counts: ReadonlyMap<string, number>
  onKey: (id: string, key: string) => void
}

const rateOf = ({ right, of }: QuestionStats) => percent(right, of)
const colourOf = (rate: number) => (rate < 40 ? 'bad' : rate < 70 ? 'middling' : 'good')

/** How each question went, the worst first, and its key to correct. */
export function QuestionAnalysis({ exam, questions, keys, counts, onKey }: QuestionAnalysisProps) {
  // New results leave each question in its place: somebody is reading it, or typing its key.
  const [order] = useState(() =>
    questions
      .toSorted((a, b) => Number(!a.key) - Number(!b.key) || rateOf(a) - rateOf(b))
      .map(({ id }) => id),
  )
  const contents = new Map(exam.questions.map(({ id, html }) => [id, html]))
  const byId = new Map(questions.map((question) => [question.id, question]))
  const shown = order.flatMap((id) => byId.get(id) ?? [])
  return (
    <>
      <p className="hint">
        Sắp từ câu cả lớp sai nhiều nhất. Bấm vào câu để xem nội dung; sửa đáp án ngay tại đây nếu đáp án gốc
        bị sai – mọi bài nộp được chấm lại.
      </p>
      <ol className="analysis">
        {shown.map((question) => {
          const { id, type, label, key, of } = question
          const rate = rateOf(question)
          return (
            <li key={id}>
              <Question label={label} type={type} html={contents.get(id) ?? fromOutside('')} />
              <div className="rate" title="Tỉ lệ làm đúng">
                <span className={`bar ${colourOf(rate)}`}>
                  <span style={{ width: `${rate}%` }} />
                </span>
                <b>{of ? `${rate}%` : '–'}</b>
              </div>
              <AnswerField
                question={{ type, answer: keys[id] ?? key, count: counts.get(id) ?? 4 }}
                onChange={(changed) => onKey(id, changed)}
              />
              <GivenAnswers question={question} />
            </li>
          )
        })}
      </ol>
    </>
  )
}
