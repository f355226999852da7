import type { ReactNode } from 'react'
import { CancelButton, Dialog } from '../../../common/Dialog'

interface RecordPanelProps {
  title: string
  children: ReactNode
  onSave: () => void
  onClose: () => void
}

/** The fields of one partner or item. */
export const RecordPanel = ({ title, children, onSave, onClose }: RecordPanelProps) => (
  <Dialog
    title={title}
    width={560}
    className="acct-record"
    onClose={onClose}
    footer={
      <>
        <CancelButton onClick={onClose} />
        <button type="button" className="primary" onClick={onSave}>
          Lưu
        </button>
      </>
    }
  >
    <div className="acct-fields">{children}</div>
  </Dialog>
)
