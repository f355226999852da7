import { CancelButton } from '../../common/Dialog'

interface InsertButtonsProps {
  /** The figure stands in the document already. */
  isEdit: boolean
  isReady: boolean
  onInsert: () => void
  onCancel: () => void
}

/** The foot of every dialog that makes a figure. */
export const InsertButtons = ({ isEdit, isReady, onInsert, onCancel }: InsertButtonsProps) => (
  <>
    <CancelButton onClick={onCancel} />
    <button
      type="button"
      className="primary"
      title="Đưa hình vào bài (Ctrl+Enter)"
      disabled={!isReady}
      onClick={onInsert}
    >
      {isEdit ? 'Cập nhật' : 'Chèn'}
    </button>
  </>
)
