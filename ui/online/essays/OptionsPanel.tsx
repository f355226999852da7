import { NumberInput } from '../../common/NumberInput'
import type { EssayOptions } from './publishEssay'

const CHOICES: readonly [keyof EssayOptions, string][] = [
  ['needClass', 'Bắt buộc nhập lớp'],
  ['oneTry', 'Mỗi học sinh làm một lần'],
  ['showScore', 'Nộp xong cho xem điểm và nhận xét của AI'],
  ['showKey', 'Cho xem hướng dẫn chấm từng bước sau khi nộp'],
]

interface OptionsPanelProps {
  title: string
  onTitle: (title: string) => void
  options: EssayOptions
  onChange: (options: EssayOptions) => void
}

/** How the exam is held. */
export const OptionsPanel = ({ title, onTitle, options, onChange }: OptionsPanelProps) => (
  <aside className="settings">
    <label className="field">
      Tên đề
      <input type="text" value={title} onChange={(event) => onTitle(event.target.value)} />
    </label>
    <label className="check">
      Thời gian làm bài
      <NumberInput
        least={5}
        most={600}
        unit="phút"
        value={options.minutes}
        onChange={(minutes) => onChange({ ...options, minutes })}
      />
      phút
    </label>
    <label className="field">
      Trường / lớp ôn
      <input
        type="text"
        placeholder="THCS …"
        value={options.school}
        onChange={(event) => onChange({ ...options, school: event.target.value })}
      />
    </label>
    <div>
      {CHOICES.map(([name, label]) => (
        <label key={name} className="check">
          <input
            type="checkbox"
            checked={!!options[name]}
            onChange={(event) => onChange({ ...options, [name]: event.target.checked })}
          />
          {label}
        </label>
      ))}
    </div>
    <details>
      <summary>AI chấm thế nào?</summary>
      <p className="hint">
        Máy chủ có AI: chấm như giám khảo, đúng bước nào cho điểm bước đó, cách khác đúng vẫn được điểm, kèm
        nhận xét từng ý.
      </p>
      <p className="hint">
        Chưa có AI: máy dò kết quả then chốt trong bài làm để cho điểm tạm; ý chứng minh chờ thầy/cô chấm.
      </p>
    </details>
  </aside>
)
