import { type ReactNode, useState } from 'react'
import { agree, tell } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import type { EditorHtml } from '../../editor/document/types'
import { platformApi } from '../../shell/platformApi'
import { bankHydrate } from '../bank'
import { buildDocument } from '../papers'
import type { BankQuestion, BankQuestionMeta } from '../record'
import { afterDeletion } from './afterDeletion'
import { useAiWriter, writeSolutions } from './aiWriter'
import { useBank } from './bankScreen'
import type { OpenDialog } from './openDialog'
import { typesText } from './quickPaper'

interface SelectionBarProps {
  chosen: readonly BankQuestionMeta[]
  pickAt: number | null
  onInsert: (html: EditorHtml) => void
  onOnline?: (questions: BankQuestion[]) => void
  onOpen: (dialog: OpenDialog) => void
}

/** What can be done with the picked questions. */
export function SelectionBar({ chosen, pickAt, onInsert, onOnline, onOpen }: SelectionBarProps) {
  const bank = useBank()
  const [solutions, setSolutions] = useState(false)
  const isWriting = useAiWriter(({ writing }) => writing.size > 0)
  const count = chosen.length
  const unsolved = chosen.filter(({ solution }) => !solution)

  async function insert(startAt: number) {
    try {
      const questions = await bankHydrate([...chosen])
      onInsert(buildDocument(questions, { startAt, solutions, markAnswer: true }))
    } catch (error) {
      await tell('Chưa chèn được', reasonOf(error, 'Thầy/cô thử lại; nếu vẫn vậy, chèn ít câu hơn mỗi lần.'))
    }
  }

  const publish = (take: (questions: BankQuestion[]) => void) =>
    bankHydrate([...chosen]).then(take, (error) =>
      tell('Chưa đọc được các câu', reasonOf(error, 'Thầy/cô thử lại; nếu vẫn vậy, chọn ít câu hơn.')),
    )

  async function remove() {
    const isAgreed = await agree({
      title: `Xóa ${formatNumber(count)} câu đã chọn khỏi kho?`,
      text: afterDeletion(chosen),
      yes: 'Xóa',
      no: 'Giữ lại',
      isLoss: true,
    })
    if (isAgreed) await bank.remove(chosen.map(({ id }) => id))
  }

  if (pickAt !== null)
    return (
      <Bar>
        <span>
          Đã chọn <b>{formatNumber(count)}</b> câu – chèn vào bài từ <b>Câu {pickAt}</b>
          {count > 1 && ` đến Câu ${pickAt + count - 1}`}
        </span>
        <label className="check">
          <input
            type="checkbox"
            checked={solutions}
            onChange={(event) => setSolutions(event.target.checked)}
          />
          Kèm lời giải
        </label>
        <button type="button" className="primary" onClick={() => insert(pickAt)}>
          <Icon name="plus" size={18} /> Chèn {formatNumber(count)} câu vào bài
        </button>
      </Bar>
    )
  return (
    <Bar>
      <span>
        Đã chọn <b>{formatNumber(count)}</b> câu
        <small>{typesText(chosen)}</small>
      </span>
      <button type="button" className="primary" onClick={() => onOpen('picked')}>
        <Icon name="new" size={18} /> Tạo tài liệu
      </button>
      <button
        type="button"
        title="Chèn các câu vào bài đang soạn, tại con trỏ"
        onClick={() => onOpen('insert')}
      >
        <Icon name="plus" size={18} /> Chèn vào bài
      </button>
      {onOnline && (
        <button
          type="button"
          title="Học sinh làm các câu này bằng điện thoại, như bài thi hoặc trò chơi"
          onClick={() => publish(onOnline)}
        >
          <Icon name="online" size={18} /> Thi online
        </button>
      )}
      <button type="button" title="Gán chủ đề và mức độ cho các câu đã chọn" onClick={() => onOpen('assign')}>
        <Icon name="tag" size={18} /> Gán chủ đề
      </button>
      {platformApi.aiText && unsolved.length > 0 && (
        <button
          type="button"
          disabled={isWriting}
          title="AI viết lời giải cho các câu đã chọn còn thiếu lời giải"
          onClick={() => writeSolutions(bank, unsolved)}
        >
          <Icon name="ai" size={18} /> AI giải ({formatNumber(unsolved.length)})
        </button>
      )}
      <button type="button" className="danger" title="Xóa các câu đã chọn khỏi kho" onClick={remove}>
        <Icon name="trash" size={18} />
      </button>
    </Bar>
  )
}

const Bar = ({ children }: { children: ReactNode }) => (
  <section className="selection-bar" aria-label="Các câu đã chọn">
    {children}
  </section>
)
