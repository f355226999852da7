import { useEffect, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { Icon, type IconName } from '../../common/Icon'
import { formatDecimal } from '../../common/numbers'
import { type PracticeResult, readResults } from '../../exams/practice/records'
import { LATEX_THESES, type ThesisTemplate, TYPED_THESES } from '../../latex/templates/theses'

interface RoleHomeProps {
  onBlank: () => void
  onOpen: () => void
  /** For pupils; students have outgrown it. */
  onPractice?: () => void
  thesis?: ThesesProps
  onClose: () => void
}

/** For students. */
interface ThesesProps {
  onTemplate: (template: ThesisTemplate) => void
  onWordToLatex: () => void
  onLatexToWord: () => void
}

const told = (results: readonly PracticeResult[]): string => {
  const mean = results.reduce((sum, { on10 }) => sum + on10, 0) / results.length
  return results.length
    ? `Em đã làm ${results.length} đề, điểm trung bình ${formatDecimal(mean)}`
    : 'Đề Toán mới mỗi lần, chấm điểm ngay'
}

/** Where pupils and students start. */
export default function RoleHome({ onBlank, onOpen, onPractice, thesis, onClose }: RoleHomeProps) {
  const [results, setResults] = useState<readonly PracticeResult[]>([])
  useEffect(() => {
    // Without them the tile only says less.
    if (onPractice) readResults().then(setResults, () => {})
  }, [onPractice])
  return (
    <Dialog title="Hôm nay em làm gì?" width={760} onClose={onClose}>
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
      {thesis && <Theses {...thesis} />}
    </Dialog>
  )
}

const Row = ({
  icon,
  name,
  desc,
  onClick,
}: {
  icon: IconName
  name: string
  desc: string
  onClick: () => void
}) => (
  <button type="button" className="plain" onClick={onClick}>
    <Icon name={icon} size={22} />
    <span>
      <strong>{name}</strong>
      <span className="hint">{desc}</span>
    </span>
  </button>
)

const Theses = ({ onTemplate, onWordToLatex, onLatexToWord }: ThesesProps) => (
  <section className="theses">
    <h3>Chọn mẫu khóa luận – luận văn</h3>
    <div>
      <h4>Soạn như Word</h4>
      {TYPED_THESES.map((template) => (
        <Row key={template.id} {...template} onClick={() => onTemplate(template)} />
      ))}
      <Row
        icon="code"
        name="Word → LaTeX"
        desc="Chọn file Word, nhận mã LaTeX và trang in bên cạnh"
        onClick={onWordToLatex}
      />
    </div>
    <div>
      <h4>Soạn bằng LaTeX</h4>
      {LATEX_THESES.map((template) => (
        <Row key={template.id} {...template} onClick={() => onTemplate(template)} />
      ))}
      <Row
        icon="word"
        name="LaTeX → Word"
        desc="Chọn file .tex, xem trước rồi xuất file Word có công thức sửa được"
        onClick={onLatexToWord}
      />
    </div>
  </section>
)
