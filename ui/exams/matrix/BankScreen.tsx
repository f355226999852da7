import type { ReactNode } from 'react'
import { Dialog } from '../../common/Dialog'
import { type ProgrammeBank, useProgrammeBank } from './useProgrammeBank'
import '../dossier/dossier.css'

interface BankScreenProps {
  title: string
  onClose: () => void
  /** The screen, once there are questions to draw from. */
  children: (bank: ProgrammeBank) => ReactNode
}

/** A screen that makes documents of the bank's questions; until it can, it says why. */
export function BankScreen({ title, onClose, children }: BankScreenProps) {
  const bank = useProgrammeBank()
  if (bank?.courses.length) return children(bank)
  return (
    <Dialog className="full-window dossier" title={title} width={100_000} onClose={onClose}>
      <p className="nothing">
        {!bank
          ? 'Đang mở kho…'
          : (bank.error ??
            'Kho đề chưa có câu nào được gán chủ đề. Thầy/cô nhập thêm đề Word vào Kho đề trước.')}
      </p>
    </Dialog>
  )
}
