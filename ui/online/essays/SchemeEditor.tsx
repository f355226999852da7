import { memo, useMemo, useRef, useState } from 'react'
import { QuestionHtml } from '../../bank/screen/QuestionHtml'
import { tell } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { formatDecimal } from '../../common/numbers'
import { readPictureFile } from '../../common/pictures'
import {
  type EssayExam,
  type EssayPart,
  type EssayQuestion,
  type EssayStep,
  isSame,
  partPoints,
  questionName,
  questionPoints,
  schemeProblems,
  schemeWarnings,
  stepCount,
} from './essayExam'
import { PointsField } from './PointsField'
import { keyResults } from './typed'
import './scheme.css'

const FIGURE_PX = 340

const replaced = <Item,>(items: readonly Item[], at: number, item: Item): Item[] =>
  items.map((other, i) => (i === at ? item : other))

/** What was earned or added up, beside what the exam says. */
function Sum({ have, want }: { have: number; want: number }) {
  const isWrong = want > 0 && !isSame(have, want)
  return (
    <span className={isWrong ? 'sum error' : 'sum'}>
      {formatDecimal(have)}
      {want > 0 && ` / ${formatDecimal(want)}`} điểm
    </span>
  )
}

/** The key results follow the text until the teacher writes others. */
const withText = (step: EssayStep, text: string): EssayStep => {
  const isOwn = keyResults(step.text).join() !== step.keys.join()
  return { ...step, text, html: '', keys: isOwn ? step.keys : keyResults(text) }
}

interface StepRowProps {
  step: EssayStep
  number: number
  onChange: (step: EssayStep) => void
  onRemove: () => void
}

function StepRow({ step, number, onChange, onRemove }: StepRowProps) {
  const { text, html, points, keys } = step
  const [isOpen, setOpen] = useState(false)
  return (
    <li className="step">
      <b>{number}</b>
      <div className="words">
        {html && !isOpen ? (
          <button type="button" className="plain" title="Bấm để sửa chữ AI đọc" onClick={() => setOpen(true)}>
            <QuestionHtml html={html} />
          </button>
        ) : (
          <textarea
            ref={(field) => {
              if (isOpen) field?.focus()
            }}
            aria-label={`Bước ${number}: nội dung AI đọc`}
            title="Nội dung AI đọc, công thức gõ như √(x), (a)/(b), x^2"
            value={text}
            onBlur={() => setOpen(false)}
            onChange={(event) => onChange(withText(step, event.target.value))}
          />
        )}
      </div>
      <PointsField
        label={`Bước ${number}: điểm`}
        value={points}
        onChange={(points) => onChange({ ...step, points })}
      />
      <input
        type="text"
        className="keys"
        aria-label={`Bước ${number}: kết quả then chốt`}
        title="Kết quả then chốt, cách nhau bằng dấu chấm phẩy: máy dò trong bài làm khi chưa có AI"
        placeholder="vd: x=-1"
        // Typed as it is: the results are told apart when the field is left.
        defaultValue={keys.join(' ; ')}
        key={keys.join(' ; ')}
        onBlur={(event) => {
          const typed = event.target.value.split(/;(?![^{(]*[})])/).map((key) => key.trim())
          if (typed.join() !== keys.join()) onChange({ ...step, keys: typed.filter(Boolean) })
        }}
      />
      <IconButton icon="trash" title={`Xóa bước ${number}`} onClick={onRemove} />
    </li>
  )
}

function PartBox({ part, onChange }: { part: EssayPart; onChange: (part: EssayPart) => void }) {
  const { label, steps, want } = part
  const setSteps = (steps: EssayStep[]) => onChange({ ...part, steps })
  return (
    <section className="part" aria-label={label ? `Ý ${label}` : 'Hướng dẫn chấm'}>
      <h4>
        {label ? `Ý ${label})` : 'Hướng dẫn chấm'} <Sum have={partPoints(part)} want={label ? want : 0} />
      </h4>
      {steps.length > 0 && (
        <p className="step heads">
          <span />
          <span>Nội dung bước (AI đọc)</span>
          <span>Điểm</span>
          <span>Kết quả then chốt</span>
        </p>
      )}
      <ol>
        {steps.map((step, i) => (
          <StepRow
            key={i}
            step={step}
            number={i + 1}
            onChange={(step) => setSteps(replaced(steps, i, step))}
            onRemove={() => setSteps(steps.filter((_, other) => other !== i))}
          />
        ))}
      </ol>
      <button
        type="button"
        className="plain"
        onClick={() => setSteps([...steps, { text: '', html: '', points: 0.25, keys: [] }])}
      >
        <Icon name="plus" size={16} /> Thêm bước
      </button>
    </section>
  )
}

interface QuestionBoxProps {
  question: EssayQuestion
  at: number
  onChange: (at: number, change: (question: EssayQuestion) => EssayQuestion) => void
}

const QuestionBox = memo(({ question, at, onChange }: QuestionBoxProps) => {
  const { id, html, want, parts } = question
  const file = useRef<HTMLInputElement>(null)
  async function addPicture(chosen: File | undefined) {
    const picture = chosen && (await readPictureFile(chosen))
    if (picture)
      onChange(at, (question) => ({
        ...question,
        html: `${question.html}<p style="text-align: center"><img src="${picture.src}" width="${Math.min(FIGURE_PX, picture.width)}"></p>`,
      }))
    else if (chosen) tell('Không đọc được ảnh', 'Thầy/cô chọn ảnh PNG hoặc JPG khác.')
  }
  return (
    <section className="question" aria-label={questionName(id, at)}>
      <header>
        <h3>{questionName(id, at)}</h3>
        <Sum have={questionPoints(question)} want={want} />
        <span className="spacer" />
        <button type="button" className="plain" onClick={() => file.current?.click()}>
          <Icon name="image" size={16} /> Thêm hình
        </button>
        <input
          ref={file}
          type="file"
          accept="image/*"
          hidden
          onChange={(event) => {
            addPicture(event.target.files?.[0])
            event.target.value = ''
          }}
        />
      </header>
      <QuestionHtml html={html} />
      {parts.map((part, i) => (
        <PartBox
          key={part.label}
          part={part}
          onChange={(part) =>
            onChange(at, (question) => ({ ...question, parts: replaced(question.parts, i, part) }))
          }
        />
      ))}
    </section>
  )
})

interface SchemeEditorProps {
  exam: EssayExam
  onChange: (change: (exam: EssayExam) => EssayExam) => void
}

/** The exam with its marking scheme, step by step, and what is wrong with it. */
export function SchemeEditor({ exam, onChange }: SchemeEditorProps) {
  const problems = useMemo(() => [...schemeProblems(exam), ...exam.notes], [exam])
  const warnings = useMemo(() => schemeWarnings(exam), [exam])
  const change = useRef(onChange)
  change.current = onChange
  const changeQuestion = useRef<QuestionBoxProps['onChange']>((at, edit) =>
    change.current((exam) => ({
      ...exam,
      questions: exam.questions.map((question, i) => (i === at ? edit(question) : question)),
    })),
  )
  return (
    <main className="scheme">
      <ul className="checks" aria-label="Kiểm tra thang điểm">
        {!problems.length && (
          <li className="good">
            <Icon name="check" size={16} /> Đủ hướng dẫn chấm cho {exam.questions.length} câu ·{' '}
            {stepCount(exam)} bước chấm
          </li>
        )}
        {problems.map((problem) => (
          <li key={problem} className="error">
            <Icon name="close" size={16} /> {problem}
          </li>
        ))}
        {warnings.map((warning) => (
          <li key={warning}>
            <Icon name="warning" size={16} /> {warning}
          </li>
        ))}
      </ul>
      {exam.questions.map((question, i) => (
        <QuestionBox key={question.id} question={question} at={i} onChange={changeQuestion.current} />
      ))}
    </main>
  )
}
