import { useState } from 'react'
import { agree } from '../../common/ask'
import { formatNumber } from '../../common/numbers'
import { useStore } from '../../common/store'
import { platformApi } from '../../shell/platformApi'
import { AskWithKey } from '../ai/AskWithKey'
import { buildAiImportPrompt } from '../ai/aiPrompt'
import type { AiImportContext } from '../ai/aiQuestions'
import { ChatLinks, CopyPrompt } from '../ai/CopyPrompt'
import { useBankState } from '../screen/bankScreen'
import { addReply, aiImport, useAiImport } from './aiImport'
import { askAi, documentAsker } from './askAi'
import { attachFigures } from './attachFigures'

/** Two ways to the same answer: with the teacher's own key, or by hand in the browser. */
export function AskStep({ context }: { context: AiImportContext }) {
  return (
    <div className="halves">
      {platformApi.aiText && <WithKey />}
      <ByHand context={context} />
      <Report />
    </div>
  )
}

function WithKey() {
  const sets = useBankState((state) => state.sets)
  const files = useAiImport(({ sources }) => sources.length)
  const count = useAiImport(({ items }) => items.length)
  return (
    <section>
      <h3>Phần mềm hỏi AI</h3>
      <p>
        Gemini đọc {files ? `${formatNumber(files)} file` : 'tài liệu'} bằng khóa AI của thầy/cô, tự đọc tiếp
        cho đến hết đề.
      </p>
      <AskWithKey
        asker={documentAsker}
        label={count ? 'Đọc tiếp' : 'Đọc bằng AI'}
        progress={
          count ? `Đã đọc ${formatNumber(count)} câu, đang đọc tiếp…` : 'AI đang đọc, thường mất 1–3 phút…'
        }
        disabled={!files}
        hasRead={count > 0}
        onStart={() => askAi(sets)}
      />
      {!files && <p className="hint">Thầy/cô chọn file PDF hoặc ảnh ở bước trước.</p>}
    </section>
  )
}

function ByHand({ context }: { context: AiImportContext }) {
  const [text, setText] = useState('')

  function read(reply: string) {
    const { added } = addReply(reply, context)
    void attachFigures()
    setText(added ? '' : reply)
  }

  return (
    <section>
      <h3>Thầy/cô tự hỏi AI</h3>
      <ol>
        <li>
          <CopyPrompt prompt={buildAiImportPrompt(context)} />
        </li>
        <li>
          Mở <ChatLinks />; tải lên file đề{context.pairFiles && ' và file đáp án'}, dán lời nhắc (Ctrl+V) rồi
          gửi.
        </li>
        <li>
          Sao chép câu trả lời của AI rồi dán vào đây:
          <textarea
            aria-label="Câu trả lời của AI"
            rows={4}
            value={text}
            onChange={(event) => setText(event.target.value)}
            onPaste={(event) => {
              // The rest of a long answer is read as soon as it comes.
              const pasted = event.clipboardData.getData('text/plain')
              if (text || !pasted.trim()) return
              event.preventDefault()
              read(pasted)
            }}
          />
          {text.trim() && (
            <button type="button" onClick={() => read(text)}>
              Đọc kết quả
            </button>
          )}
        </li>
      </ol>
    </section>
  )
}

/** What the last answer brought. */
function Report() {
  const report = useAiImport((state) => state.report)
  const count = useAiImport(({ items }) => items.length)
  const isRunning = useStore(documentAsker.store, (state) => state.isRunning)
  if (!report) return null
  const { added, next, errors } = report

  async function startAnew() {
    const isAgreed = await agree({
      title: `Bỏ ${formatNumber(count)} câu đã đọc?`,
      text: 'Các câu này chưa được lưu vào Kho đề.',
      yes: 'Bỏ hết',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (isAgreed) aiImport.set({ items: [], report: null })
  }

  return (
    <div className={`report ${added ? '' : 'faulty'}`} role="status">
      <div>
        {added > 0 && (
          <p>
            <b>Đã đọc {formatNumber(count)} câu</b>
            {added < count && `, phần vừa rồi thêm ${formatNumber(added)} câu`}.
          </p>
        )}
        {errors.map((error) => (
          <p key={error}>{error}</p>
        ))}
        {next && !isRunning && (
          <p>
            AI báo còn câu từ số <b>{next}</b>: thầy/cô nhắn <b>tiếp</b> cho AI rồi dán phần mới vào ô trên.
          </p>
        )}
      </div>
      {count > 0 && !isRunning && (
        <button type="button" className="plain" onClick={startAnew}>
          Làm lại từ đầu
        </button>
      )}
    </div>
  )
}
