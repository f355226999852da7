import { Icon } from '../../common/Icon'
import { BarButton, type BarButtonProps } from './BarButton'
import { TextSize } from './TextSize'

const Action = ({ children, ...props }: BarButtonProps) => (
  <BarButton iconSize={18} {...props}>
    {children && <span>{children}</span>}
  </BarButton>
)

interface EditorHeaderProps {
  title: string
  count: number
  isNumbered: boolean
  onNumbered: (isNumbered: boolean) => void
  undo?: () => void
  redo?: () => void
  onSave: () => void
  onRebuild: () => void
  onPrint: () => void
  onWheel?: () => void
  onGroup?: () => void
  onVideo: () => void
  onSim: () => void
  /** One is pinned to this slide. */
  hasSim: boolean
  onPresent: (from: 'start' | 'here') => void
  onClose: () => void
}

/** What is done with the slides as a whole. */
export function EditorHeader(props: EditorHeaderProps) {
  const { title, count, isNumbered, onNumbered, onWheel, onGroup, onPresent } = props
  return (
    <header>
      <Action icon="backward" title="Về trang soạn bài (Esc)" onClick={props.onClose}>
        Soạn bài
      </Action>
      <div className="deck-name">
        <strong>{title || 'Bài trình chiếu'}</strong>
        <span>{count} trang · lưu cùng tài liệu</span>
      </div>
      <Action icon="undo" title="Hoàn tác (Ctrl+Z)" onClick={props.undo} />
      <Action icon="redo" title="Làm lại (Ctrl+Y)" onClick={props.redo} />
      <Action
        icon="save"
        title="Lưu bài cùng trang chiếu, video và bộ câu hỏi (Ctrl+S)"
        onClick={props.onSave}
      />
      <Action icon="refresh" title="Tạo lại trang chiếu từ bài soạn" onClick={props.onRebuild}>
        Lấy lại
      </Action>
      <Action icon="pdf" title="Lưu các trang chiếu thành PDF" onClick={props.onPrint}>
        PDF
      </Action>
      <label className="check" title="Hiện số trang ở góc">
        <input type="checkbox" checked={isNumbered} onChange={(event) => onNumbered(event.target.checked)} />
        Số trang
      </label>
      <TextSize />
      <span className="spacer" />
      {onWheel && (
        <Action icon="wheel" title="Dò bài: vòng quay gọi tên học sinh và chọn câu hỏi" onClick={onWheel}>
          Dò bài
        </Action>
      )}
      {onGroup && (
        <Action
          icon="classes"
          title="Hoạt động nhóm: chiếu mã QR của một đề thi online cho các nhóm"
          onClick={onGroup}
        >
          Nhóm
        </Action>
      )}
      <Action
        icon="video"
        title="Video mở đầu: viết kịch bản, gắn video vào đầu bài chiếu"
        onClick={props.onVideo}
      >
        Video mở đầu
      </Action>
      <Action
        icon="science"
        isOn={props.hasSim}
        title="Mô phỏng: mở một mô phỏng rồi ghim vào trang đang chọn"
        onClick={props.onSim}
      >
        Mô phỏng
      </Action>
      <button
        type="button"
        className="from-here"
        title="Chiếu từ trang này (Shift+F5)"
        onClick={() => onPresent('here')}
      >
        Từ trang này
      </button>
      <button
        type="button"
        className="primary"
        title="Trình chiếu từ đầu (F5)"
        onClick={() => onPresent('start')}
      >
        <Icon name="play" size={17} /> Trình chiếu
      </button>
    </header>
  )
}
