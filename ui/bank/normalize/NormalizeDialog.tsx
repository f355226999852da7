import { useDeferredValue, useMemo, useState } from 'react'
import { tell } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import type { EditorHtml } from '../../editor/document/types'
import { chooseFiles } from '../../shell/fileChooser'
import { platformApi } from '../../shell/platformApi'
import { AskWithKey } from '../ai/AskWithKey'
import { createAsker } from '../ai/asker'
import { ChatLinks, CopyPrompt } from '../ai/CopyPrompt'
import { openPageSource } from '../aiImport/pages/pageSource'
import { QuestionHtml } from '../screen/QuestionHtml'
import { EXAM_PROMPT } from './examPrompt'
import { countParts, examTextToHtml, picturesOf } from './examText'
import './normalize.css'

interface NormalizeDialogProps {
  /** The open document; its pictures find their places again. */
  html: EditorHtml
  onDone: (html: EditorHtml) => void
  onClose: () => void
}

/** So much of what was copied last tells an AI where to go on. */
const LAST_WORDS = 200

/** An exam whose formulas are pictures is copied by an AI, with formulas and figures that can be edited. */
export default function NormalizeDialog({ html, onDone, onClose }: NormalizeDialogProps) {
  const [asker] = useState(createAsker)
  const [text, setText] = useState('')
  const pictures = useMemo(() => picturesOf(html), [html])
  // A long exam takes a moment to be read: the typing doesn't wait for it.
  const settled = useDeferredValue(text)
  const result = useMemo(() => (settled.trim() ? examTextToHtml(settled, pictures) : ''), [settled, pictures])

  async function read() {
    const files = await chooseFiles({ accept: '.pdf,application/pdf,image/*', multiple: true })
    const opened = await Promise.all(files.map((file) => openPageSource(file).catch(() => null)))
    const sources = opened.filter((source) => source !== null)
    if (sources.length < files.length)
      return void tell(
        'Có file chưa mở được',
        'File phải là PDF hoặc ảnh, không bị hỏng và không có mật khẩu.',
      )
    if (!files.length) return
    let copied = ''
    await asker.run(
      sources.map(({ content }) => content),
      () =>
        copied
          ? `${EXAM_PROMPT}\n\nPHẦN ĐÃ CHÉP kết thúc bằng: "${copied.trim().slice(-LAST_WORDS)}". Lần này chỉ chép tiếp ngay sau đó đến hết.`
          : EXAM_PROMPT,
      (reply) => {
        const { isCut } = countParts(reply)
        copied = `${copied}\n${withoutMark(reply)}`.trim()
        setText(copied)
        return isCut
      },
    )
  }

  return (
    <Dialog
      className="normalize"
      isFull
      title="Gõ lại đề bằng AI"
      onClose={onClose}
      footer={
        <>
          <span className="hint">Nội dung đang soạn được thay bằng bản này; Ctrl+Z để quay lại.</span>
          <span className="spacer" />
          <CancelButton onClick={onClose} />
          <button
            type="button"
            className={result || !platformApi.aiText ? 'primary' : ''}
            disabled={!result}
            onClick={() => onDone(result)}
          >
            Đưa vào bài
          </button>
        </>
      }
    >
      <div className="ways">
        <p>
          Đề có công thức là ảnh hoặc bị lỗi: AI gõ lại thành công thức, bảng biến thiên, đồ thị sửa được. Đề
          Word thì lưu thành PDF trước.
        </p>
        {platformApi.aiText && (
          <AskWithKey
            asker={asker}
            label="Chọn file để AI đọc"
            hasRead={!!result}
            progress="AI đang chép, thường mất 1–3 phút…"
            onStart={read}
          />
        )}
        <ol>
          <li>
            {platformApi.aiText && 'Hoặc tự hỏi: '}
            <CopyPrompt prompt={EXAM_PROMPT} />
          </li>
          <li>
            Mở <ChatLinks />; tải lên file đề, dán lời nhắc (Ctrl+V) rồi gửi.
          </li>
          <li>Dán câu trả lời vào đây. Đề dài thì nhắn “tiếp” cho AI, dán phần sau vào cuối ô.</li>
        </ol>
        <textarea
          aria-label="Câu trả lời của AI"
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
        {text.trim() && <Counts text={text} pictures={pictures.length} />}
      </div>
      <div className="preview">
        {result ? <QuestionHtml html={result} /> : <p className="hint">Đề được chép lại hiện ở đây.</p>}
      </div>
    </Dialog>
  )
}

const withoutMark = (reply: string): string =>
  reply.replace(/^\s*(?:```[a-z]*|\[CÒN TIẾP[^\]\n]*\])\s*$/gim, '')

function Counts({ text, pictures }: { text: string; pictures: number }) {
  const found = countParts(text)
  return (
    <p role="status">
      <b>{found.questions}</b> câu
      {found.pictures > 0 &&
        (pictures
          ? ` · lấy lại ${Math.min(found.pictures, pictures)} hình từ bài đang mở`
          : ` · ${found.pictures} ảnh chụp cần chèn sau, ở chỗ tô vàng`)}
      {found.isCut && <b className="warning"> · Đề còn tiếp: dán thêm phần sau</b>}
    </p>
  )
}
