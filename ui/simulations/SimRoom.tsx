import { useState } from 'react'
import { Dialog } from '../common/Dialog'
import { BUILTIN_SIMS } from './builtIn'
import { SimPlayer } from './SimPlayer'
import type { SimRecord } from './simulation'
import './simRoom.css'

/** Problems from life that move: the class guesses a number, then sees. */
export default function SimRoom({ onClose }: { onClose: () => void }) {
  const [open, setOpen] = useState<SimRecord | null>(null)
  if (open) return <SimPlayer sim={open} onLibrary={() => setOpen(null)} onClose={onClose} />
  return (
    <Dialog isFull title="Phòng mô phỏng" className="sim-room" onClose={onClose}>
      <div className="sim-choice">
        <p>Toán thực tế – thấy tận mắt: cả lớp đoán một con số, rồi chạy thử.</p>
        <ul className="sim-library">
          {BUILTIN_SIMS.map((sim) => (
            <li key={sim.id}>
              <button type="button" onClick={() => setOpen(sim)}>
                <small>{sim.meta.kien_thuc}</small>
                <strong>{sim.title}</strong>
                <span className="sim-open">▶ Mở</span>
              </button>
            </li>
          ))}
        </ul>
      </div>
    </Dialog>
  )
}
