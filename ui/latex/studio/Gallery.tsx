import { Dialog } from '../../common/Dialog'
import { Icon, type IconName } from '../../common/Icon'
import { withUnits } from '../../common/numbers'
import { LATEX_TEMPLATES, type LatexTemplate } from '../templates/documents'

interface GalleryProps {
  onTemplate: (template: LatexTemplate) => void
  onDocument: () => void
  onFile: () => void
  onClose: () => void
}

interface CardProps {
  icon: IconName
  name: string
  desc: string
  onClick: () => void
}

const Card = ({ icon, name, desc, onClick }: CardProps) => (
  <button type="button" onClick={onClick}>
    <Icon name={icon} size={26} />
    <span>
      <strong>{name}</strong>
      <span className="hint">{withUnits(desc)}</span>
    </span>
  </button>
)

/** Where a text in LaTeX begins. */
export const Gallery = ({ onTemplate, onDocument, onFile, onClose }: GalleryProps) => (
  <Dialog title="Chọn mẫu tài liệu" width={920} onClose={onClose}>
    <div className="studio-gallery">
      <Card
        icon="move"
        name="Từ bài đang soạn"
        desc="Chuyển nội dung trang soạn chính thành mã LaTeX"
        onClick={onDocument}
      />
      <Card
        icon="open"
        name="Mở file .tex có sẵn"
        desc="File soạn bằng MiKTeX, TeXstudio, Overleaf…"
        onClick={onFile}
      />
      {LATEX_TEMPLATES.map((template) => (
        <Card key={template.id} {...template} onClick={() => onTemplate(template)} />
      ))}
    </div>
  </Dialog>
)
