import { useState } from 'react'
import { ChatLinks, CopyPrompt } from '../../bank/ai/CopyPrompt'
import { CancelButton, Dialog } from '../../common/Dialog'
import { AI_GRADES, type AiRequest, essayPrompt, readAiEssay } from './aiEssay'
import type { EssayExam } from './essayExam'
import './aiEssay.css'

interface AiEssayDialogProps {
  onClose: () => void
  onDone: (exam: EssayExam) => void
}

/** An exam on paper or as a PDF, copied and solved by an AI chat of the teacher's. */
export function AiEssayDialog({ onClose, onDone }: AiEssayDialogProps) {
  const [request, setRequest] = useState<AiRequest>({ grade: AI_GRADES[0], hasKey: false, note: '' })
  const [reply, setReply] = useState('')
  const [fault, setFault] = useState('')
  const change = (part: Partial<AiRequest>) => setRequest({ ...request, ...part })
  function read() {
    const exam = readAiEssay(reply)
    if (typeof exam === 'string') setFault(exam)
    else onDone(exam)
  }
  return (
    <Dialog
      title="Soạn đề tự luận bằng AI"
      className="ai-essay"
      width={680}
      onClose={onClose}
      footer={
        <>
          {fault && (
            <span className="error" role="alert">
              {fault}
            </span>
          )}
          <span className="spacer" />
          <CancelButton onClick={onClose} />
          <button type="button" className="primary" disabled={!reply.trim()} onClick={read}>
            Đọc kết quả
          </button>
        </>
      }
    >
      <div className="options">
        <label className="check">
          Cấp học
          <select
            value={request.grade}
            onChange={(event) => change({ grade: event.target.value as AiRequest['grade'] })}
          >
            {AI_GRADES.map((grade) => (
              <option key={grade}>{grade}</option>
            ))}
          </select>
        </label>
        <label className="check">
          <input
            type="checkbox"
            checked={request.hasKey}
            onChange={(event) => change({ hasKey: event.target.checked })}
          />
          File có sẵn lời giải hoặc hướng dẫn chấm
        </label>
        <input
          type="text"
          aria-label="Lưu ý thêm cho AI"
          placeholder="Lưu ý thêm cho AI (không bắt buộc)"
          value={request.note}
          onChange={(event) => change({ note: event.target.value })}
        />
      </div>
      <ol>
        <li>
          Lấy lời nhắc: <CopyPrompt prompt={essayPrompt(request)} />
        </li>
        <li>
          Mở <ChatLinks />, đính kèm file đề (PDF hoặc ảnh){request.hasKey && ' và đáp án'}, dán lời nhắc rồi
          gửi.
        </li>
        <li>
          Sao chép toàn bộ câu trả lời của AI, dán vào đây:
          <textarea
            rows={6}
            data-autofocus
            aria-label="Câu trả lời của AI"
            value={reply}
            onChange={(event) => {
              setReply(event.target.value)
              setFault('')
            }}
          />
        </li>
      </ol>
    </Dialog>
  )
}
