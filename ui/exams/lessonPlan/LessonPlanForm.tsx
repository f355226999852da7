import { type KeyboardEvent, useEffect, useId, useMemo, useState } from 'react'
import { AskWithKey } from '../../bank/ai/AskWithKey'
import { createAsker } from '../../bank/ai/asker'
import { ChatLinks, CopyPrompt } from '../../bank/ai/CopyPrompt'
import { NumberInput } from '../../common/NumberInput'
import { notify } from '../../common/notice'
import type { EditorDoc } from '../../editor/document/types'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { BOOKS, type LessonDetails, NO_LESSON, type Teacher, type TemplateParams } from '../templates/params'
import { SubjectField } from '../templates/TemplateForm'
import { lessonPrompt, type PlanRead, readPlan } from './askForPlan'
import { lessonDocument } from './lessonDocument'

interface LessonPlanFormProps {
  params: TemplateParams
  teacher: Teacher
  onChange: (params: TemplateParams) => void
  /** An AI has written the plan. */
  onPlan: (plan: EditorDoc) => void
}

type Programme = typeof import('./programme')

const MOST_PERIODS = 8

/** What a lesson plan needs to know, and an AI to write all of it. */
export function LessonPlanForm({ params, teacher, onChange, onPlan }: LessonPlanFormProps) {
  const { title, grade, subject = 'Toán', lesson = NO_LESSON } = params
  const [programme, setProgramme] = useState<Programme | null>(null)
  const [asker] = useState(() =>
    createAsker(() => ({ json: true, pro: true, provider: aiProvider(), temp: 0.5 })),
  )
  const [error, setError] = useState('')
  const topicsId = useId()
  const topics = useMemo(() => programme?.topicsOfGrade(subject, grade) ?? [], [programme, subject, grade])

  useEffect(() => {
    import('./programme').then(setProgramme, () => {})
  }, [])
  // An answer that comes when nobody waits for it any more is dropped.
  useEffect(() => asker.stop, [asker])

  const change = (changed: Partial<TemplateParams>) => {
    const next = { ...params, ...changed }
    const aims = programme?.aimsOf(next.title, next.subject ?? subject, next.grade) ?? []
    onChange({ ...next, lesson: { ...(next.lesson ?? lesson), aims } })
  }
  const changeLesson = (changed: Partial<LessonDetails>) => change({ lesson: { ...lesson, ...changed } })

  const take = ({ plan, isCut }: PlanRead) => {
    onPlan(lessonDocument(params, plan))
    if (isCut) notify('AI trả lời bị đứt quãng: phần cuối giáo án có thể còn thiếu.')
  }

  const ask = () =>
    asker.run(
      [],
      () => lessonPrompt(params),
      (reply) => {
        const read = readPlan(reply, params)
        if (!read) return { error: 'AI chưa trả lời đúng mẫu giáo án. Thầy/cô bấm soạn lại.' }
        take(read)
        return false
      },
    )

  /** In the field of wishes Enter asks, instead of making an empty frame. */
  const keyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
    event.preventDefault()
    event.stopPropagation()
    if (platformApi.aiText && title.trim() && !asker.store.get().isRunning) ask()
  }

  const paste = (reply: string) => {
    const read = readPlan(reply, params)
    if (read) take(read)
    else
      setError(
        reply.trim() && 'Chưa thấy giáo án. Thầy/cô dán nguyên câu trả lời của AI, từ dấu { đến dấu }.',
      )
  }

  const text = (label: string, value: string, onText: (value: string) => void, rest = {}) => (
    <label className="field">
      {label}
      <input type="text" value={value} onChange={(event) => onText(event.target.value)} {...rest} />
    </label>
  )

  return (
    <>
      {text('Tên bài dạy', title, (title) => change({ title }), {
        list: topicsId,
        placeholder: 'Gõ hoặc chọn trong chương trình',
      })}
      <datalist id={topicsId}>
        {topics.map(({ id, name }) => (
          <option key={id} value={name} />
        ))}
      </datalist>
      <SubjectField params={params} subjects={teacher.subjects} onChange={change} />
      <div className="fields">
        {text('Lớp', grade, (grade) => change({ grade }))}
        <label className="field">
          Số tiết
          <NumberInput
            least={1}
            most={MOST_PERIODS}
            unit="tiết"
            value={lesson.periods}
            onChange={(periods) => changeLesson({ periods })}
          />
        </label>
      </div>
      <label className="field">
        Bộ sách
        <select value={lesson.book} onChange={(event) => changeLesson({ book: event.target.value })}>
          {BOOKS.map((book) => (
            <option key={book}>{book}</option>
          ))}
        </select>
      </label>
      <fieldset className="by-ai">
        <legend>Nhờ AI soạn trọn bài</legend>
        {text('Yêu cầu thêm', lesson.wishes, (wishes) => changeLesson({ wishes }), {
          placeholder: 'Ví dụ: có trò chơi khởi động, dùng GeoGebra',
          onKeyDown: keyDown,
        })}
        {!title.trim() && <p className="hint">Thầy/cô nhập tên bài dạy trước.</p>}
        {platformApi.aiText && (
          <AskWithKey
            isExtra
            asker={asker}
            label="Soạn bằng AI"
            progress="AI đang soạn, khoảng 1 phút…"
            disabled={!title.trim()}
            onStart={ask}
          />
        )}
        {title.trim() && (
          <details>
            <summary>{platformApi.aiText ? 'Không có khóa AI?' : 'Hỏi AI trên web'}</summary>
            <CopyPrompt prompt={lessonPrompt(params)} />
            <p>
              Dán lời nhắc vào <ChatLinks /> rồi gửi. Sao chép câu trả lời và dán vào đây:
            </p>
            <textarea
              aria-label="Câu trả lời của AI"
              rows={2}
              onChange={(event) => paste(event.target.value)}
            />
            {error && (
              <p className="error" role="alert">
                {error}
              </p>
            )}
          </details>
        )}
      </fieldset>
      {text('Trường', params.school, (school) => change({ school }))}
      {text('Giáo viên', lesson.teacher, (teacher) => changeLesson({ teacher }), {
        placeholder: 'Họ và tên',
      })}
    </>
  )
}
