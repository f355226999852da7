import { useMemo, useState } from 'react'
import { CopyPrompt, GEMINI } from '../../bank/ai/CopyPrompt'
import { Choice } from '../../common/Choice'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { writeSetting } from '../../shell/settings'
import { type AskedQuestion, buildLessonPrompt, teacherName } from '../script/prompt'
import { compose, readPasted } from './aiWork'
import { setFault, useDesk } from './desk'
import { useKeys } from './keys'
import { ClaudeKey, GeminiKey } from './ProviderKeys'
import { StopButton } from './StopButton'
import { promptOptions, useTeacher } from './teacherSettings'

export function ScriptStep({ questions }: { questions: readonly AskedQuestion[] }) {
  const settings = useTeacher()
  const keys = useKeys()
  const busy = useDesk((state) => state.busy)
  const note = useDesk((state) => state.note)
  const progress = useDesk((state) => state.progress)
  const [provider, setProvider] = useState(aiProvider)
  const [reply, setReply] = useState('')
  const prompt = useMemo(
    () => buildLessonPrompt(questions, promptOptions(settings, note)),
    [questions, settings, note],
  )
  const by = provider === 'claude' ? ' bằng Claude' : ''
  const count = questions.length

  return (
    <div className="teacher-columns">
      {platformApi.aiText && (
        <section className="teacher-card">
          <h3>Cách 1 – Soạn tự động</h3>
          <Choice
            label="AI soạn bài"
            options={[
              ['gemini', 'Gemini (miễn phí)'],
              ['claude', 'Claude (khóa riêng)'],
            ]}
            chosen={provider}
            disabled={!!busy}
            onChoose={(chosen) => {
              writeSetting('qor.teacher.ai', chosen)
              setProvider(chosen)
              setFault('')
            }}
          />
          {provider === 'claude' ? <ClaudeKey /> : <GeminiKey />}
          <button
            type="button"
            className="primary teacher-big"
            disabled={!!busy || !keys[provider] || !count}
            onClick={() => compose(questions)}
          >
            {busy === 'script' ? <span className="spinner" /> : <Icon name="ai" size={19} />}
            {busy === 'script'
              ? progress ||
                `${teacherName(settings.who)} đang soạn bài ${count} câu${by}… (30–${by ? 120 : 90} giây)`
              : `Soạn kịch bản ${count} câu${by}`}
          </button>
          {busy === 'script' && <StopButton />}
          {!count && <p className="hint">Thầy/cô chọn câu ở ① trước.</p>}
        </section>
      )}
      <section className="teacher-card">
        <h3>Cách 2 – Dùng Gemini / ChatGPT trên web</h3>
        <ol>
          <li>
            Bấm <strong>Sao chép lời nhắc</strong>, mở{' '}
            <a href={GEMINI} target="_blank" rel="noreferrer">
              Gemini
            </a>{' '}
            (chọn mô hình mạnh nhất), dán và gửi.
          </li>
          <li>
            Sao chép toàn bộ câu trả lời, dán vào ô dưới → <strong>Đọc kịch bản</strong>.
          </li>
        </ol>
        <div>
          <CopyPrompt prompt={prompt} /> <span className="hint">{formatNumber(prompt.length)} ký tự</span>
        </div>
        <textarea
          rows={7}
          value={reply}
          aria-label="Câu trả lời của AI"
          placeholder="Dán câu trả lời của AI vào đây…"
          onChange={(event) => setReply(event.target.value)}
        />
        <button
          type="button"
          className={platformApi.aiText ? '' : 'primary'}
          disabled={!reply.trim() || !count || !!busy}
          onClick={async () => {
            if (await readPasted(reply, questions)) setReply('')
          }}
        >
          Đọc kịch bản
        </button>
      </section>
    </div>
  )
}
