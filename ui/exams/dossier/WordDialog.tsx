import { type ReactNode, useState } from 'react'
import { tell } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { reasonOf } from '../../common/reason'

interface WordDialogProps {
  title: string
  /** What the file is about to hold. */
  status: ReactNode
  /** The main button. */
  button: string
  isReady: boolean
  make: () => Promise<unknown>
  /** Told when it fails: the title, and what to try when no reason is known. */
  failure: readonly [title: string, advice: string]
  onClose: () => void
  children: ReactNode
}

/** A screen that writes one Word file; it stays while it does. */
export function WordDialog(props: WordDialogProps) {
  const { title, status, button, isReady, make, failure, onClose, children } = props
  const [isBusy, setBusy] = useState(false)
  const write = async () => {
    setBusy(true)
    try {
      await make()
    } catch (error) {
      await tell(failure[0], reasonOf(error, failure[1]))
    } finally {
      setBusy(false)
    }
  }
  return (
    <Dialog
      className="dossier"
      isFull
      title={title}
      onClose={isBusy ? undefined : onClose}
      footer={
        <>
          <span className="spacer" role="status">
            {status}
          </span>
          <button type="button" className="primary" disabled={isBusy || !isReady} onClick={write}>
            <Icon name="word" size={18} /> {isBusy ? 'Đang tạo…' : button}
          </button>
        </>
      }
    >
      {children}
    </Dialog>
  )
}
