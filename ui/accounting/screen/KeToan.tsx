import './accounting.css'
import { Dialog } from '../../common/Dialog'
import { AcctShell } from './AcctShell'
import type { OpenDocument } from './context'
import { lockDesk, useDesk } from './desk'
import { AcctLockScreen } from './LockScreen'

interface KeToanProps {
  onDocument: OpenDocument
  onClose: () => void
}

/** The books of a small firm. */
export default function KeToan({ onDocument, onClose }: KeToanProps) {
  const isOpen = useDesk((desk) => desk.session !== null)
  const leave = async () => {
    if (await lockDesk()) onClose()
  }
  if (isOpen) return <AcctShell onDocument={onDocument} onClose={leave} />
  return (
    <Dialog className="accounting" isFull title="Kế toán doanh nghiệp" onClose={onClose}>
      <AcctLockScreen />
    </Dialog>
  )
}
