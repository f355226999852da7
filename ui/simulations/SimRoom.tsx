import { useEffect, useState } from 'react'
import { Dialog } from '../common/Dialog'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { useStore } from '../common/store'
import type { DocQuestion } from '../exams/reading/docQuestions'
import { LiveHints } from './LiveHints'
import { getSimById, loadSims, saveSim } from './library'
import { NewSim } from './NewSim'
import { SimList } from './SimList'
import { type Pin, SimPlayer } from './SimPlayer'
import type { SimRecord } from './simulation'
import { repairSim, simWork, withoutNumber } from './work'
import './simRoom.css'

interface SimRoomProps {
  /** Those of the open document: each may become a simulation. */
  questions?: readonly DocQuestion[]
  /** A problem to make one of. */
  problem?: string
  /** Opens at once. */
  openId?: string
  pin?: Pin
  /** Has the co-teacher say something; settles when it was said. */
  speak?: (text: string) => Promise<unknown>
  onClose: () => void
}

interface Opened {
  sim: SimRecord
  /** It comes into the library once it has started. */
  isNew?: boolean
  /** When it fails, the AI that wrote it mends it by itself, once. */
  mayRepair?: boolean
}

/** Problems from life that move: the class guesses a number, then sees. */
export default function SimRoom({ questions = [], problem, openId, pin, speak, onClose }: SimRoomProps) {
  const [opened, setOpened] = useState<Opened | null>(null)
  const [isFinding, setFinding] = useState(!!openId)
  const made = useStore(simWork, (state) => state.made)

  useEffect(() => {
    loadSims()
    if (problem) simWork.set({ problem: withoutNumber(problem) })
  }, [problem])

  useEffect(() => {
    if (!openId) return
    const missing = () => notify('⚠ Không tìm thấy mô phỏng đã ghim.')
    getSimById(openId)
      .then((sim) => (sim ? setOpened({ sim }) : missing()), missing)
      .finally(() => setFinding(false))
  }, [openId])

  // What the AI has written shows itself, but never in place of another that the class is looking at.
  useEffect(() => {
    if (!made || (opened && opened.sim.id !== made.instead)) return
    setOpened({ ...made, isNew: true })
    simWork.set({ made: null })
  }, [made, opened])

  // The class doesn't see the library on the way.
  if (isFinding) return null
  if (opened) {
    const { sim, isNew, mayRepair } = opened
    const keep = () => {
      setOpened({ ...opened, isNew: false })
      saveSim(sim).catch((error) => notify(reasonOf(error, 'Chưa lưu được mô phỏng vào thư viện.')))
    }
    const repair = (error: string) => {
      setOpened({ ...opened, mayRepair: false })
      repairSim(sim, error)
    }
    return (
      <SimPlayer
        sim={sim}
        pin={pin}
        speak={speak}
        onReady={isNew ? keep : undefined}
        onFault={mayRepair ? repair : undefined}
        onLibrary={() => setOpened(null)}
        onClose={onClose}
      />
    )
  }
  return (
    <Dialog isFull title="Phòng mô phỏng" className="sim-room" onClose={onClose}>
      <div className="sim-choice">
        <NewSim questions={questions} onOpen={(sim) => setOpened({ sim, isNew: true })} />
        <div>
          <SimList onOpen={(sim) => setOpened({ sim })} />
          <LiveHints hasVoice={!!speak} />
        </div>
      </div>
    </Dialog>
  )
}
