import { useId, useMemo, useState } from 'react'
import { AskWithKey } from '../bank/ai/AskWithKey'
import { ChatLinks, CopyPrompt } from '../bank/ai/CopyPrompt'
import { Icon } from '../common/Icon'
import { useStore } from '../common/store'
import { questionPlainText } from '../editor/math/questionText'
import type { DocQuestion } from '../exams/reading/docQuestions'
import { chooseFiles } from '../shell/fileChooser'
import { platformApi } from '../shell/platformApi'
import type { SimRecord } from './simulation'
import { makeSim, pastedSim, simAsker, simPrompt, simWork, withoutNumber } from './work'

const EXAMPLE =
  'Ví dụ: Một tấm tôn hình chữ nhật 80 cm × 50 cm, cắt ở 4 góc 4 hình vuông bằng nhau rồi gấp thành thùng không nắp. Cạnh hình vuông cắt bỏ bằng bao nhiêu để thể tích thùng lớn nhất?'

const SHORTEST_PROBLEM = 15
const SHOWN_OF_QUESTION = 90

const problemOf = ({ html }: DocQuestion) => withoutNumber(questionPlainText(html))

interface NewSimProps {
  questions: readonly DocQuestion[]
  onOpen: (sim: SimRecord) => void
}

/** Any problem becomes a simulation: the AI writes it, here or in its chat. */
export function NewSim({ questions, onOpen }: NewSimProps) {
  const { problem, wish } = useStore(simWork, (state) => state)
  const [pasted, setPasted] = useState('')
  const [fault, setFault] = useState('')
  const fieldId = useId()
  const problems = useMemo(() => questions.map(problemOf), [questions])
  const isShort = problem.trim().length < SHORTEST_PROBLEM

  const take = (text: string, name?: string) => {
    const sim = pastedSim(text, problem, name)
    if (typeof sim === 'string') return setFault(sim)
    onOpen(sim)
  }
  const takeFile = async () => {
    const [file] = await chooseFiles({ accept: '.html,.htm,.txt' })
    if (file) take(await file.text(), file.name.replace(/\.\w+$/, ''))
  }

  return (
    <section className="sim-new">
      <h3>Biến một bài toán thành mô phỏng</h3>
      {!!problems.length && (
        <select
          aria-label="Lấy đề từ bài đang soạn"
          value=""
          onChange={({ target }) => simWork.set({ problem: problems[Number(target.value)] })}
        >
          <option value="">— Lấy đề từ bài đang soạn ({problems.length} câu) —</option>
          {problems.map((text, i) => (
            <option key={i} value={i}>
              Câu {i + 1}: {text.replace(/\s+/g, ' ').slice(0, SHOWN_OF_QUESTION)}
            </option>
          ))}
        </select>
      )}
      <textarea
        rows={6}
        aria-label="Bài toán"
        value={problem}
        placeholder={EXAMPLE}
        onChange={({ target }) => simWork.set({ problem: target.value })}
      />
      <label className="field" htmlFor={fieldId}>
        Dặn thêm AI (không bắt buộc)
        <input
          id={fieldId}
          type="text"
          value={wish}
          placeholder="Ví dụ: cho học sinh đoán số lít; vẽ xe máy thay ô tô…"
          onChange={({ target }) => simWork.set({ wish: target.value })}
        />
      </label>
      {platformApi.aiText && (
        <AskWithKey
          isExtra
          asker={simAsker}
          label="Để AI dựng mô phỏng"
          progress="AI đang dựng, thường 1–3 phút…"
          disabled={isShort}
          onStart={() => makeSim(problem, wish)}
        />
      )}
      <details open={!platformApi.aiText}>
        <summary>Hoặc tự nhờ AI trên web, không cần khóa</summary>
        <ol>
          <li>
            {isShort ? (
              'Chọn câu hoặc gõ đề ở trên, rồi sao chép lời nhắc.'
            ) : (
              <CopyPrompt prompt={simPrompt(problem, wish)} />
            )}
          </li>
          <li>
            Dán vào <ChatLinks />, chọn bản mạnh nhất rồi gửi.
          </li>
          <li>
            Chép toàn bộ mã AI trả về, dán vào đây:
            <textarea
              rows={3}
              aria-label="Mã AI trả về"
              value={pasted}
              placeholder="<!DOCTYPE html>…"
              onChange={({ target }) => setPasted(target.value)}
            />
          </li>
        </ol>
        <div className="sim-paste">
          <button type="button" disabled={!pasted.trim()} onClick={() => take(pasted)}>
            ▶ Dùng mã này
          </button>
          <button type="button" onClick={takeFile}>
            <Icon name="open" size={17} /> Mở file .html
          </button>
        </div>
        {fault && (
          <p className="error" role="alert">
            {fault}
          </p>
        )}
      </details>
    </section>
  )
}
