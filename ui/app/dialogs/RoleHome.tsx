import { useEffect, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { formatDecimal } from '../../common/numbers'
import { type PracticeResult, readResults } from '../../exams/practice/records'
import { THESIS_TEMPLATES, type ThesisTemplate } from '../../latex/templates/theses'

interface RoleHomeProps {
  onBlank: () => void
  onOpen: () => void
  /** For pupils; students have outgrown it. */
  onPractice?: () => void
  /** For students. */
  onThesis?: (template: ThesisTemplate) => void
  onClose: () => void
}

const told = (results: readonly PracticeResult[]): string => {
  const mean = results.reduce((sum, { on10 }) => sum + on10, 0) / results.length
  return results.length
    ? `Em đã làm ${results.length} đề, điểm trung bình ${formatDecimal(mean)}`
    : 'Đề Toán mới mỗi lần, chấm điểm ngay'
}

/** Where pupils and students start. */
export default function RoleHome({ onBlank, onOpen, onPractice, onThesis, onClose }: RoleHomeProps) {
  const [results, setResults] = useState<readonly PracticeResult[]>([])
  useEffect(() => {
    // Without them the tile only says less.
    if (onPractice) readResults().then(setResults, () => {})
  }, [onPractice])
  return (
    <Dialog title="Hôm nay em làm gì?" width={520} onClose={onClose}>
      <div className="tiles">
        <button type="button" data-autofocus onClick={onBlank}>
          <Icon name="new" size={32} />
          <strong>Tài liệu mới</strong>
          <span className="hint">Trang trắng để ghi bài, làm bài</span>
        </button>
        <button type="button" onClick={onOpen}>
          <Icon name="open" size={32} />
          <strong>Mở tài liệu</strong>
          <span className="hint">File đã lưu hoặc file Word</span>
        </button>
        {onPractice && (
          <button type="button" onClick={onPractice}>
            <Icon name="pupil" size={32} />
            <strong>Ôn tập Toán</strong>
            <span className="hint">{told(results)}</span>
          </button>
        )}
      </div>
      {onThesis && (
        <section className="theses">
          <h3>Chọn mẫu khóa luận – luận văn</h3>
          {THESIS_TEMPLATES.map((template) => (
            <button key={template.id} type="button" className="plain" onClick={() => onThesis(template)}>
              <Icon name={template.icon} size={22} />
              <span>
                <strong>{template.name}</strong>
                <span className="hint">{template.desc}</span>
              </span>
            </button>
          ))}
        </section>
      )}
    </Dialog>
  )
}
