import type { ReactNode } from 'react'
import { Dialog } from '../../common/Dialog'
import { Empty } from '../../common/Empty'
import { type ProgrammeBank, useProgrammeBank } from './useProgrammeBank'
import '../dossier/dossier.css'

interface BankScreenProps {
  title: string
  /** Leads to the bank, where questions come in. */
  onBank: () => void
  onClose: () => void
  /** Whether there is anything to draw from; when left out, questions of the school programme. */
  isReady?: (bank: ProgrammeBank) => boolean
  /** The screen, once there are questions to draw from. */
  children: (bank: ProgrammeBank) => ReactNode
}

const hasProgramme = ({ courses }: ProgrammeBank) => courses.length > 0

/** A screen that makes documents of the bank's questions; until it can, it says why. */
export function BankScreen({ title, onBank, onClose, isReady = hasProgramme, children }: BankScreenProps) {
  const bank = useProgrammeBank()
  if (bank && isReady(bank)) return children(bank)
  return (
    <Dialog className="dossier" isFull title={title} onClose={onClose}>
      {!bank || bank.error ? (
        <p className="empty">{bank?.error ?? 'Đang mở kho…'}</p>
      ) : (
        <Empty icon="books" title="Kho đề chưa có câu nào được gán chủ đề">
          <p>Câu hỏi ở đây lấy từ Kho đề. Thầy/cô nhập đề Word cũ vào kho trước, phần mềm tự gán chủ đề.</p>
          <button type="button" className="primary" data-autofocus onClick={onBank}>
            Mở Kho đề
          </button>
        </Empty>
      )}
    </Dialog>
  )
}
