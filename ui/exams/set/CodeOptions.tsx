import { CodeInput } from '../../common/CodeInput'
import { Icon } from '../../common/Icon'
import { NumberInput } from '../../common/NumberInput'
import type { QuestionType } from '../../editor/questions/questionType'
import type { ParsedQuestion } from '../reading/types'
import { codeAt, type ExamSetOptions } from './buildSet'
import { LARGEST_MARKABLE_CODE, SET_LIMITS } from './setOptions'

interface CodeOptionsProps {
  questions: readonly ParsedQuestion[]
  missing: number
  /** The labels of questions whose answers don't agree, or may still be seen on the papers. */
  doubtful: readonly string[]
  options: ExamSetOptions
  onChange: (options: ExamSetOptions) => void
  folder: string
  /** The folder that is made when the field is left empty. */
  shownFolder: string
  onFolder: (name: string) => void
  disabled: boolean
  onFillIn: () => void
}

const TYPES: [QuestionType, string][] = [
  ['tn', 'trắc nghiệm'],
  ['ds', 'đúng – sai'],
  ['tln', 'trả lời ngắn'],
  ['tl', 'tự luận'],
]

const LISTED = 12

/** Step ②: how many codes, and how they differ. */
export function CodeOptions(props: CodeOptionsProps) {
  const { questions, missing, doubtful, options, onChange, shownFolder, disabled } = props
  const counts = TYPES.map(([type, name]) => [
    questions.filter((question) => question.type === type).length,
    name,
  ])
  const choiceQuestions = questions.filter(({ type }) => type === 'tn')
  const essays = questions.filter(({ type }) => type === 'tl').length
  const count = options.variants * options.codesPer
  const last = codeAt(options, count - 1)

  const flag = (key: 'shuffleQ' | 'shuffleOpts' | 'answerKey', text: string) => (
    <label className="check">
      <input
        type="checkbox"
        checked={options[key]}
        onChange={(event) => onChange({ ...options, [key]: event.target.checked })}
      />
      {text}
    </label>
  )
  return (
    <fieldset className="options" disabled={disabled}>
      <p>
        Đề có <b>{questions.length}</b> câu
        {counts.map(([number, name]) => (number ? ` · ${number} ${name}` : ''))}. Nhận ra đáp án{' '}
        {choiceQuestions.filter(({ answer }) => answer).length}/{choiceQuestions.length} câu trắc nghiệm;{' '}
        {questions.filter(({ bank }) => bank).length} câu có trong Kho đề.
      </p>
      <Stepper
        label="Số đề khác nhau"
        help="1 = chỉ đề này. 2 trở lên: thêm đề tương tự, mỗi câu thay bằng câu cùng dạng, cùng chuyên đề, cùng mức độ lấy từ Kho đề"
        value={options.variants}
        most={SET_LIMITS.variants}
        onChange={(variants) => onChange({ ...options, variants })}
      />
      <Stepper
        label="Số mã mỗi đề"
        help="Mỗi đề đảo thành bao nhiêu mã"
        value={options.codesPer}
        most={SET_LIMITS.codesPer}
        onChange={(codesPer) => onChange({ ...options, codesPer })}
      />
      {flag('shuffleQ', 'Đảo thứ tự câu (trong từng phần I, II, III…)')}
      {options.shuffleQ && essays > 0 && (
        <small className="hint">
          Câu tự luận giữ thứ tự của đề gốc để khớp hướng dẫn chấm
          {essays === questions.length && '; cả đề là tự luận nên các mã của một đề giống nhau'}.
        </small>
      )}
      {flag('shuffleOpts', 'Đảo phương án A, B, C, D (đáp án tự tính lại)')}
      {flag('answerKey', 'Kèm file đáp án tất cả mã đề')}
      <div className="fields">
        <span>
          Mã đề bắt đầu từ
          <CodeInput
            aria-label="Mã đề bắt đầu từ"
            most={9}
            value={options.startCode}
            onChange={(startCode) => onChange({ ...options, startCode })}
          />
        </span>
        <label className="folder">
          Tên thư mục <input value={props.folder} onChange={(event) => props.onFolder(event.target.value)} />
        </label>
      </div>
      <p className="summary">
        Sẽ tạo{' '}
        <b>
          {count} mã đề ({options.startCode}–{last})
        </b>
        {options.answerKey && ' + file đáp án'} + đề gốc, lưu chung vào thư mục “{shownFolder}”. Mã{' '}
        {options.startCode} giữ nguyên thứ tự đề gốc.
      </p>
      {Number(last) > LARGEST_MARKABLE_CODE && (
        <p className="warning">
          <Icon name="warning" size={16} /> Phiếu trả lời chỉ có 3 ô mã đề: học sinh không tô được mã trên{' '}
          {LARGEST_MARKABLE_CODE}, phiếu của các mã đó không chấm được.
        </p>
      )}
      {doubtful.length > 0 && (
        <p className="warning">
          <Icon name="warning" size={16} /> {doubtful.length === 1 ? 'Câu' : 'Các câu'}{' '}
          {doubtful.slice(0, LISTED).join(', ')}
          {doubtful.length > LISTED && '…'} cần xem lại: đáp án ghi chưa khớp, hoặc đề của học sinh còn dấu
          đáp án.{' '}
          <button type="button" onClick={props.onFillIn}>
            Xem lại
          </button>
        </p>
      )}
      {missing > 0 && (
        <p className="warning">
          <Icon name="warning" size={16} /> Còn {missing} câu chưa có đáp án – bảng đáp án sẽ để “…” ở câu đó.{' '}
          <button type="button" onClick={props.onFillIn}>
            Điền ngay
          </button>
        </p>
      )}
    </fieldset>
  )
}

interface StepperProps {
  label: string
  help: string
  value: number
  most: number
  onChange: (value: number) => void
}

function Stepper({ label, help, value, most, onChange }: StepperProps) {
  return (
    <div className="stepper">
      <span>
        {label}
        <small className="hint">{help}</small>
      </span>
      <button
        type="button"
        aria-label={`Bớt: ${label}`}
        disabled={value <= 1}
        onClick={() => onChange(value - 1)}
      >
        −
      </button>
      <NumberInput aria-label={label} least={1} most={most} value={value} onChange={onChange} />
      <button
        type="button"
        aria-label={`Thêm: ${label}`}
        disabled={value >= most}
        onClick={() => onChange(value + 1)}
      >
        +
      </button>
    </div>
  )
}
