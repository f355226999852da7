import type { ReactNode } from 'react'
import { NumberInput } from '../../common/NumberInput'
import { formatNumber } from '../../common/numbers'
import { type TemplateDef, type TemplateParams, withGrade } from './params'

interface FormProps {
  template: TemplateDef
  params: TemplateParams
  grades: string[]
  subjects: readonly string[]
  onChange: (params: TemplateParams) => void
}

type TextField = 'dept' | 'school' | 'year' | 'grade' | 'code' | 'title'
type NumberField = 'minutes' | 'n1' | 'n2' | 'n3' | 'n4'

/** What the chosen template wants to know. */
export function TemplateForm({ template, params, grades, subjects, onChange }: FormProps) {
  const text = (name: TextField, label: string, rest = {}) => (
    <label className="field">
      {label}
      <input
        type="text"
        value={params[name]}
        onChange={({ target: { value } }) =>
          onChange(name === 'grade' ? withGrade(params, value) : { ...params, [name]: value })
        }
        {...rest}
      />
    </label>
  )
  const number = (name: NumberField, label: string, least: number, most: number) => (
    <label className="field">
      {label}
      <NumberInput
        placeholder="0"
        empty={least ? undefined : 0}
        least={least}
        most={most}
        unit={name === 'minutes' ? 'phút' : 'câu'}
        value={params[name]}
        onChange={(value) => onChange({ ...params, [name]: value })}
      />
    </label>
  )

  if (template.sat)
    return (
      <>
        {text('school', 'Trường / Trung tâm')}
        {text('title', 'Tiêu đề (tiếng Anh)')}
        <div className="fields">
          {text('year', 'Năm học')}
          {number('n2', 'Số module', 1, 4)}
          {number('minutes', 'Phút / module', 0, 180)}
        </div>
        <Counts title="Số câu mỗi module">
          {number('n1', 'Multiple-choice (A–D)', 0, 50)}
          {number('n3', 'Student-produced response', 0, 50)}
        </Counts>
        <p className="hint">
          Mỗi module để trống sẵn chỗ soạn: gõ “1.” + dấu cách là tự hiện A) B) C) D); câu điền đáp án thì xóa
          4 dòng phương án đi. Có Directions, Reference (công thức), trang Answer Key ({params.n1 + params.n3}{' '}
          câu mỗi module).
        </p>
      </>
    )

  const { fontPt, marginMm } = template.page
  const margins = [marginMm.top, marginMm.right, marginMm.bottom, marginMm.left].map((mm) =>
    formatNumber(mm / 10),
  )
  return (
    <>
      {template.exam && text('dept', 'Sở / Phòng')}
      {text('school', 'Trường')}
      {text('title', template.exam ? 'Tên kì kiểm tra' : 'Tiêu đề')}
      <SubjectField params={params} subjects={subjects} onChange={onChange} />
      <div className={template.exam ? 'fields short' : 'fields'}>
        {text('grade', 'Lớp', { list: 'template-grades', placeholder: 'Gõ tùy ý: 10, 12A1, SAT…' })}
        {template.exam && text('year', 'Năm học')}
        {template.exam && text('code', 'Mã đề')}
        {template.exam && number('minutes', 'Phút', 0, 180)}
      </div>
      <datalist id="template-grades">
        {grades.map((grade) => (
          <option key={grade} value={grade} />
        ))}
      </datalist>
      {template.exam && (
        <Counts title="Số câu mỗi phần">
          {number('n1', 'Phần I – Nhiều lựa chọn', 0, 50)}
          {number('n2', 'Phần II – Đúng – Sai', 0, 50)}
          {number('n3', 'Phần III – Trả lời ngắn', 0, 50)}
          {number('n4', 'Tự luận', 0, 50)}
        </Counts>
      )}
      <p className="hint">
        {`Khổ A4 • Times New Roman ${fontPt} • Lề ${margins.join('–')} cm (trên–phải–dưới–trái) • Đánh số trang khi xuất PDF`}
      </p>
    </>
  )
}

/** Only for who teaches several. */
export const SubjectField = ({
  params,
  subjects,
  onChange,
}: Pick<FormProps, 'params' | 'subjects' | 'onChange'>) =>
  subjects.length > 1 && (
    <label className="field">
      Môn
      <select
        value={params.subject}
        onChange={(event) => onChange({ ...params, subject: event.target.value })}
      >
        {subjects.map((subject) => (
          <option key={subject}>{subject}</option>
        ))}
      </select>
    </label>
  )

const Counts = ({ title, children }: { title: string; children: ReactNode }) => (
  <fieldset>
    <legend>{title}</legend>
    <div className="fields pairs">{children}</div>
  </fieldset>
)
