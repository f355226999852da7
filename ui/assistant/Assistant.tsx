import { useDeferredValue, useMemo, useRef, useState } from 'react'
import { Dialog } from '../common/Dialog'
import { Formula } from '../editor/math/Formula'
import { findHelp, type Help, indexHelp } from './findHelp'
import { isProblem, type Solution, solve } from './solve'
import { isRequest } from './wording'
import './assistant.css'

interface AssistantProps {
  /** All that the user's role can do. */
  helps: readonly Help[]
  onRun: (id: string) => void
  /** Shows where its button is. */
  onPoint: (id: string) => void
  /** Puts a formula into the text. */
  onInsert: (latex: string) => void
  onClose: () => void
}

/** To begin with; each role sees those that it has an answer to. */
const EXAMPLES = [
  { id: 'codes', text: 'Làm sao tạo mã đề?' },
  { id: 'omr', text: 'Chấm phiếu trắc nghiệm bằng ảnh' },
  { id: 'variationTable', text: 'Bảng biến thiên ở đâu?' },
  { id: 'forms', text: 'Mẫu công văn ở đâu?' },
  { id: 'cashBook', text: 'Ghi quỹ lớp ở đâu?' },
  { id: 'docx', text: 'Làm sao xuất file Word?' },
  { id: 'variationTable', text: 'Giải 2x^2 - 5x + 2 = 0' },
]

export default function Assistant({ helps, onRun, onPoint, onInsert, onClose }: AssistantProps) {
  const [text, setText] = useState('')
  const input = useRef<HTMLInputElement>(null)
  const answers = useRef<HTMLUListElement>(null)
  const index = useMemo(() => indexHelp(helps), [helps])
  const asked = useDeferredValue(text)
  const solution = useMemo(() => solve(asked), [asked])
  const found = useMemo(
    () => (asked.trim() && !isProblem(asked) ? findHelp(index, asked) : []),
    [index, asked],
  )

  const send = () => {
    const [first] = findHelp(index, text)
    if (first?.isRoom && first.isReady && isRequest(text)) onRun(first.id)
    else answers.current?.querySelector('button')?.focus()
  }

  return (
    <Dialog title="Trợ lý" width={640} className="assistant" onClose={onClose}>
      <form
        onSubmit={(event) => {
          event.preventDefault()
          send()
        }}
      >
        <input
          ref={input}
          data-autofocus
          aria-label="Thầy/cô cần làm gì?"
          placeholder="Thầy/cô cần làm gì? Gõ có dấu hay không dấu đều được"
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
      </form>
      {!asked.trim() && (
        <div className="assistant-examples">
          {EXAMPLES.filter(({ id }) => helps.some((help) => help.id === id)).map((example) => (
            <button
              key={example.text}
              type="button"
              onClick={() => {
                setText(example.text)
                input.current?.focus()
              }}
            >
              {example.text}
            </button>
          ))}
        </div>
      )}
      <ul ref={answers} className="assistant-answers" aria-live="polite">
        {solution && <Solved {...solution} onInsert={onInsert} />}
        {found.map((help, place) => (
          <Answer key={help.id} help={help} isFirst={!place} onRun={onRun} onPoint={onPoint} />
        ))}
      </ul>
      {asked.trim() && !found.length && !solution && (
        <p className="hint" role="status">
          {isProblem(asked)
            ? 'Bài này trợ lý chưa giải chắc được. Hiện trợ lý giải phương trình, bất phương trình đa thức và phân thức của x, ví dụ: x^2 - 5x + 6 = 0.'
            : 'Chưa rõ Thầy/cô cần việc gì. Thầy/cô thử gọi tên việc ấy, ví dụ “trộn đề” hay “xuất Word”.'}
        </p>
      )}
    </Dialog>
  )
}

function Solved({ steps, answer, onInsert }: Solution & Pick<AssistantProps, 'onInsert'>) {
  return (
    <li>
      <div>
        {steps.map((step) => (
          <Formula key={step} latex={step} />
        ))}
        <b>
          <Formula latex={answer} />
        </b>
      </div>
      <button type="button" className="primary" onClick={() => onInsert(answer)}>
        Chèn vào bài
      </button>
    </li>
  )
}

interface AnswerProps extends Pick<AssistantProps, 'onRun' | 'onPoint'> {
  help: Help
  isFirst: boolean
}

function Answer({ help, isFirst, onRun, onPoint }: AnswerProps) {
  const { id, name, use, place, key, isRoom, isReady } = help
  return (
    <li>
      <div>
        <b>{name}</b>
        {use && <span className="assistant-use">{use}</span>}
        <small>
          {place.join(' → ')}
          {key && <kbd>{key}</kbd>}
          {!isReady && ' Chưa dùng được ở chỗ con trỏ đang đứng.'}
        </small>
      </div>
      {isReady && (
        <button type="button" className={isFirst ? 'primary' : ''} onClick={() => onRun(id)}>
          {isRoom ? 'Mở' : 'Làm ngay'}
        </button>
      )}
      {place.length > 0 && (
        <button type="button" title="Chỉ nút này trên màn hình" onClick={() => onPoint(id)}>
          Chỉ chỗ
        </button>
      )}
    </li>
  )
}
