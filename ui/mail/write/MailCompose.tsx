import './letter.css'
import type { Editor } from '@tiptap/core'
import { useRef, useState } from 'react'
import { agree } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { insertHtmlAtCaret } from '../../editor/document/insert'
import { leaveSelectedBlock } from '../../editor/document/leaveBlock'
import type { EditorHtml } from '../../editor/document/types'
import { MAIL_ADDRESS_SUFFIX } from '../address'
import type { MailDraft } from '../drafts'
import { handwritingFontCss } from '../handwriting'
import { keepLetter } from '../keptLetter'
import { mailApi } from '../mailApi'
import { mailbox, showList, useMailbox } from '../mailbox'
import type { LetterPaper } from '../paper'
import { storeFont } from '../storedFont'
import { isWritten, personName } from '../texts'
import { FontChoice } from './FontChoice'
import { LetterFiles, MAIL_ATTACHMENT_LIMIT, sizeOf, TOO_MUCH } from './LetterFiles'
import { Recipients } from './Recipients'

export interface GetDocument {
  getDocHtml: () => EditorHtml
  getDocFile: () => { name: string; text: string } | null
}

interface MailComposeProps extends GetDocument {
  draft: MailDraft
  Paper: LetterPaper
}

const SENDING = 'Đang mã hóa và gửi…'
const EMPTY_LETTER = {
  title: 'Gửi thư trống?',
  text: 'Thư chưa có tiêu đề, nội dung hay file đính kèm.',
  yes: 'Vẫn gửi',
  no: 'Viết tiếp',
  isLoss: true,
}
const LONGEST_BODY = 3.8 * 1024 * 1024

/** Where a letter is written, on a sheet like the document's own. */
export function MailCompose({ draft, Paper, getDocHtml, getDocFile }: MailComposeProps) {
  const [letter, setLetter] = useState(draft)
  const [query, setQuery] = useState('')
  /** About the people, and about all else: each stands where it can be mended. */
  const [toError, setToError] = useState('')
  const [error, setError] = useState('')
  const [isSending, setSending] = useState(false)
  const { current: way } = useRef({ isSending: false, isStopped: false })
  const busy = useMailbox((state) => state.busy)
  const editor = useRef<Editor>(null)
  const latest = useRef(letter)
  latest.current = letter
  const written = (): MailDraft => ({
    ...latest.current,
    html: editor.current?.getHTML() ?? latest.current.html,
  })

  const change = (patch: Partial<MailDraft>) => {
    latest.current = { ...latest.current, ...patch }
    setLetter(latest.current)
    keepLetter(written)
  }

  const ready = (opened: Editor) => {
    editor.current = opened
    opened.on('update', () => keepLetter(written))
    if (draft.to.length) opened.commands.focus('start')
  }

  const close = async () => {
    const isEmpty = editor.current?.isEmpty && !letter.files.length
    const isAgreed =
      isEmpty ||
      (await agree({
        title: 'Bỏ thư đang soạn?',
        text: 'Nội dung và file đính kèm của thư sẽ mất.',
        yes: 'Bỏ thư',
        no: 'Soạn tiếp',
        isLoss: true,
      }))
    if (!isAgreed) return
    if (way.isSending) {
      if (!(await mailApi!.stop())) return notify('Thư đã đến máy chủ nên không dừng được nữa.')
      way.isStopped = true
    }
    leave()
  }

  const send = async (trusted: string[] = []) => {
    const { html, to, ...rest } = written()
    const toFault = query.trim()
      ? 'Chọn người nhận trong danh sách gợi ý (hoặc bấm Enter).'
      : to.length
        ? ''
        : `Gõ họ tên hoặc địa chỉ ${MAIL_ADDRESS_SUFFIX} của người nhận.`
    const fault =
      sizeOf(rest.files) > MAIL_ATTACHMENT_LIMIT
        ? TOO_MUCH
        : html.length > LONGEST_BODY
          ? 'Nội dung thư quá lớn (hình ảnh nhiều) – hãy gửi ảnh bằng file đính kèm.'
          : ''
    setToError(toFault)
    setError(fault)
    if (toFault) document.getElementById('letter-to')?.focus()
    if (toFault || fault) return
    const isEmpty = !rest.subject.trim() && !rest.files.length && !isWritten({ html, font: '' })
    if (isEmpty && !trusted.length && !(await agree(EMPTY_LETTER))) return
    setSending(true)
    way.isSending = true
    mailbox.set({ busy: SENDING })
    const reply = await finishBeforeClosing(
      mailApi!.send({ ...rest, html, to: to.map(({ mid }) => mid), subject: rest.subject.trim(), trusted }),
    ).catch((failure) => ({
      ok: false as const,
      error: reasonOf(failure, 'Gửi không được.'),
      newKeys: undefined,
    }))
    way.isSending = false
    mailbox.set({ busy: '' })
    // Another letter may be written by now.
    if (way.isStopped) return
    setSending(false)
    if (reply.ok) {
      leave()
      mailbox.set({ folder: 'sent', selected: null, query: '' })
      await showList()
      notify(
        reply.kept
          ? 'Đã gửi thư.'
          : 'Đã gửi thư, nhưng máy này không cất được bản sao. Thầy/cô xem ổ đĩa còn chỗ trống không.',
      )
    } else if (reply.newKeys?.length) {
      const names = reply.newKeys.map((person) => personName(person, person.mid)).join(', ')
      const isAgreed = await agree({
        title: 'Hộp thư của người nhận đã đổi khóa',
        text: `${names} vừa cài lại phần mềm hoặc đổi máy. Nếu chưa nghe nói gì, thầy/cô nên gọi điện hỏi trước khi gửi đề.`,
        yes: 'Vẫn gửi',
        no: 'Để sau',
        isLoss: true,
      })
      if (isAgreed) await send(reply.newKeys.map(({ pub }) => pub))
    } else setError(reply.error || 'Gửi không được.')
  }

  const insertDocument = () => {
    const into = editor.current!
    leaveSelectedBlock(into)
    insertHtmlAtCaret(into, getDocHtml())
  }

  return (
    <Dialog
      className="letter"
      isFull
      title="Soạn thư"
      onClose={close}
      tools={
        <span className="hint">
          <Icon name="lock" size={15} /> Nội dung và file được mã hóa trên máy này trước khi gửi
        </span>
      }
    >
      {/* What is typed once the letter is on its way would go nowhere. */}
      <div className="letter-main" inert={isSending}>
        <div className="letter-head">
          <label htmlFor="letter-to">Tới</label>
          <Recipients
            people={letter.to}
            query={query}
            onPeople={(to) => change({ to })}
            onQuery={setQuery}
            onError={setToError}
          />
          {toError && (
            <p className="error" role="alert">
              {toError}
            </p>
          )}
          <label htmlFor="letter-subject">Tiêu đề</label>
          <input
            type="text"
            id="letter-subject"
            maxLength={200}
            placeholder="Vd: Gửi đề kiểm tra giữa kì Toán 11"
            value={letter.subject}
            onChange={({ target }) => change({ subject: target.value })}
          />
        </div>
        <Paper
          html={draft.html}
          placeholder="Viết thư… Công thức gõ thẳng như y=x^2+1 rồi cách, hoặc gõ $ để mở ô công thức"
          font={handwritingFontCss(letter.font)}
          onReady={ready}
        />
      </div>
      <aside className="letter-side">
        <div className="letter-more" inert={isSending}>
          <LetterFiles
            files={letter.files}
            getDocFile={getDocFile}
            onInsertDocument={insertDocument}
            onFiles={(files) => change({ files })}
            onError={setError}
          />
          <FontChoice
            font={letter.font}
            onChoose={(font) => {
              storeFont(font)
              change({ font })
            }}
          />
        </div>
        <div className="letter-send">
          {error && (
            <p className="error" role="alert">
              {error}
            </p>
          )}
          {isSending && <p className="hint">{busy || SENDING}</p>}
          <button type="button" className="primary" disabled={isSending} onClick={() => send()}>
            <Icon name="send" size={18} /> {isSending ? 'Đang gửi…' : 'Gửi thư'}
          </button>
        </div>
      </aside>
    </Dialog>
  )
}

/** The letter is sent or given up: nothing of it is kept. */
function leave(): void {
  keepLetter(null)
  mailbox.set({ draft: null })
}
