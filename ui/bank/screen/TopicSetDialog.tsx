import { useState } from 'react'
import { agree } from '../../common/ask'
import { CancelButton, Dialog } from '../../common/Dialog'
import { SAT_MATH_TOPICS } from '../topicSets/satTopics'
import { parseTopicSetText, type TopicSet, topicSetText } from '../topicSets/topicSets'
import './bankDialogs.css'
import './topicSets.css'

interface TopicSetDialogProps {
  /** Null for a new one. */
  set: TopicSet | null
  /** False when it couldn't be stored. */
  onSave: (set: TopicSet) => boolean
  onClose: () => void
}

const EXAMPLE = {
  vi: `Hàm số
[Tính đơn điệu]
[Cực trị]
Hình học không gian
[Góc và khoảng cách]`,
  en: `Algebra
[Linear equations in one variable]
[Linear functions]
Advanced Math
[Nonlinear functions]`,
}

/** A teacher's own list of topics, typed or pasted as text. */
export function TopicSetDialog({ set, onSave, onClose }: TopicSetDialogProps) {
  const [name, setName] = useState(set?.name ?? '')
  const [lang, setLang] = useState(set?.lang ?? 'vi')
  const [text, setText] = useState(() => topicSetText(set?.groups ?? []))
  const groups = parseTopicSetText(text)

  async function leave() {
    const isAgreed =
      text === topicSetText(set?.groups ?? []) ||
      (await agree({
        title: 'Bỏ phần vừa gõ?',
        text: 'Bộ chủ đề này chưa được lưu.',
        yes: 'Bỏ',
        no: 'Gõ tiếp',
        isLoss: true,
      }))
    if (isAgreed) onClose()
  }

  function fillWithSat() {
    setText(SAT_MATH_TOPICS)
    setLang('en')
    if (!name.trim()) setName('SAT Math')
  }

  function save() {
    const stored = onSave({
      id: set?.id ?? crypto.randomUUID().slice(0, 8),
      createdAt: set?.createdAt ?? Date.now(),
      name: name.trim() || 'Bộ chủ đề',
      lang,
      groups,
    })
    if (stored) onClose()
  }

  return (
    <Dialog
      className="bank-dialog topic-set"
      title={set ? 'Sửa bộ chủ đề' : 'Tạo bộ chủ đề'}
      width={860}
      onClose={leave}
      footer={
        <>
          <button type="button" className="plain" onClick={fillWithSat}>
            Dùng mẫu SAT Math (19 chủ đề)
          </button>
          <span className="spacer" />
          <CancelButton onClick={leave} />
          <button type="button" className="primary" disabled={!groups.length} onClick={save}>
            Lưu bộ chủ đề
          </button>
        </>
      }
    >
      <div className="halves">
        <div>
          <label className="field">
            Tên bộ
            <input
              value={name}
              placeholder="Ví dụ: Chuyên đề lớp 12"
              onChange={(event) => setName(event.target.value)}
            />
          </label>
          <label className="field">
            Tài liệu
            <select value={lang} onChange={(event) => setLang(event.target.value as TopicSet['lang'])}>
              <option value="vi">Tiếng Việt</option>
              <option value="en">Tiếng Anh</option>
            </select>
          </label>
          <label className="field">
            Mỗi dòng một nhóm, chủ đề của nhóm để trong [ ]
            <textarea
              rows={11}
              value={text}
              placeholder={EXAMPLE[lang]}
              onChange={(event) => setText(event.target.value)}
            />
          </label>
        </div>
        <section aria-label="Các chủ đề đọc được" className="topics">
          {groups.map((group, i) => (
            <div key={i}>
              {group.name && <b>{group.name}</b>}
              <ul>
                {group.topics.map((topic) => (
                  <li key={topic}>{topic}</li>
                ))}
              </ul>
            </div>
          ))}
          {!groups.length && <p className="hint">Thầy/cô gõ hoặc dán danh sách ở bên trái.</p>}
        </section>
      </div>
    </Dialog>
  )
}
