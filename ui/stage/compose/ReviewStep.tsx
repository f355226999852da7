import { memo, useCallback, useState } from 'react'
import { QuestionHtml } from '../../bank/screen/QuestionHtml'
import { Icon } from '../../common/Icon'
import { editScriptStep, insertStep, type ScriptPart } from '../script/editScript'
import { teacherName } from '../script/prompt'
import { estimateLessonMinutes, flattenLessonScript } from '../script/timeline'
import type { LessonStep } from '../script/types'
import { changeLesson, showStep, useLesson } from './desk'
import { StepEditor } from './StepEditor'
import { TypedField } from './TypedField'
import { useTeacher } from './teacherSettings'

interface SectionProps {
  title: string
  part: ScriptPart
  steps: readonly LessonStep[]
  question?: string
  onRemove: (part: ScriptPart, index: number, step: LessonStep) => void
}

const ScriptSection = memo(({ title, part, steps, question, onRemove }: SectionProps) => (
  <section className="teacher-part">
    <h3>{title}</h3>
    {question && (
      <div className="teacher-asked">
        <QuestionHtml html={question} />
      </div>
    )}
    <ol>
      {steps.map((step, i) => (
        <StepEditor key={i} part={part} index={i} step={step} onRemove={onRemove} />
      ))}
    </ol>
    <button
      type="button"
      onClick={() =>
        changeLesson((script) => editScriptStep(script, part, steps.length, { say: '', emo: 'normal' }))
      }
    >
      <Icon name="plus" size={16} /> Thêm bước
    </button>
  </section>
))

interface Removed {
  part: ScriptPart
  index: number
  step: LessonStep
}

/** The teacher reads what the AI wrote, and has the last word. */
export function ReviewStep() {
  const { lesson, qhtml } = useLesson()
  const { who, pace, target, wait } = useTeacher()
  const [removed, setRemoved] = useState<Removed | null>(null)
  const minutes = estimateLessonMinutes(lesson, pace)
  const waiting = lesson.wait ? wait : 0

  const remove = useCallback((part: ScriptPart, index: number, step: LessonStep) => {
    changeLesson((script) => editScriptStep(script, part, index, null))
    setRemoved({ part, index, step })
  }, [])
  const bringBack = () => {
    const { part, index, step } = removed!
    changeLesson((script) => insertStep(script, part, index, step))
    setRemoved(null)
  }

  return (
    <div className="teacher-review">
      {target >= 20 && minutes + wait < 0.75 * target && (
        <p className="teacher-warning">
          Kịch bản mới khoảng {minutes + wait} phút, ngắn hơn mục tiêu {target} phút. Quay lại ② bấm soạn lại,
          hoặc chọn thêm câu ở ①.
        </p>
      )}
      <header>
        <TypedField
          className="teacher-title"
          aria-label="Tên buổi live"
          value={lesson.title}
          onChange={(title) => changeLesson((script) => ({ ...script, title }))}
        />
        <span className="hint">
          ≈ {minutes} phút giảng{waiting > 0 && ` + ${waiting} phút chờ`} ·{' '}
          {flattenLessonScript(lesson).length} bước
        </span>
        {removed && (
          <button type="button" onClick={bringBack}>
            <Icon name="undo" size={16} /> Lấy lại bước vừa xóa
          </button>
        )}
        <button type="button" className="primary" onClick={() => showStep('voice')}>
          Tiếp: giọng & lên lớp →
        </button>
      </header>
      <p className="hint">
        Đọc lại lời giải thật kỹ – {teacherName(who)} nói đúng những gì ghi ở đây. Ô Nói là lời đọc (không
        viết công thức), ô Bảng là dòng ghi lên bảng (công thức trong $…$).
      </p>
      <ScriptSection title="Mở màn" part="intro" steps={lesson.intro} onRemove={remove} />
      {lesson.qs.map(({ q, title, steps }, i) => (
        <ScriptSection
          key={i}
          title={`Câu ${q}${title && ` – ${title}`}`}
          part={i}
          steps={steps}
          question={qhtml[q - 1]}
          onRemove={remove}
        />
      ))}
      <ScriptSection title="Kết thúc" part="outro" steps={lesson.outro} onRemove={remove} />
    </div>
  )
}
