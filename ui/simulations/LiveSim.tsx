import { useEffect, useRef, useState } from 'react'
import { Dialog } from '../common/Dialog'
import { Icon } from '../common/Icon'
import { notify } from '../common/notice'
import { useStore } from '../common/store'
import { Guesses } from './Guesses'
import { createGuessGame } from './guessGame'
import { getSimById } from './library'
import { pressSimKey } from './pressSimKey'
import { SimPanel } from './SimPanel'
import { SimScreen } from './SimScreen'
import type { SimRecord } from './simulation'
import { namesOf, useGuessing } from './useGuessing'
import './simRoom.css'

interface LiveSimProps {
  id: string
  /** Seconds that the class gets to guess. */
  sec: number
  /** Has the co-teacher say something; settles when it was said. */
  speak: (text: string) => Promise<unknown>
  /** The lesson goes on, whatever became of the simulation. */
  onDone: () => void
}

const MISSING_MS = 300

/** A simulation that runs by itself in a lesson of the co-teacher. */
export default function LiveSim({ id, onDone, ...game }: LiveSimProps) {
  const [sim, setSim] = useState<SimRecord>()
  const done = useRef(onDone)
  done.current = onDone

  useEffect(() => {
    let timer = 0
    const missing = () => {
      notify('⚠ Không tìm thấy mô phỏng đã gắn (có thể đã bị xóa) – giảng tiếp.')
      timer = window.setTimeout(() => done.current(), MISSING_MS)
    }
    getSimById(id).then((found) => (found ? setSim(found) : missing()), missing)
    return () => clearTimeout(timer)
  }, [id])

  return sim && <Played {...game} sim={sim} onDone={() => done.current()} />
}

function Played({ sim, sec, speak, onDone }: Omit<LiveSimProps, 'id'> & { sim: SimRecord }) {
  const guessing = useGuessing(sim)
  const latest = useRef(guessing)
  latest.current = guessing
  const { page, meta, setOver } = guessing
  const { state } = page
  const [game] = useState(() =>
    createGuessGame({ question: meta.cau_hoi_doan, sec, speak, run: () => latest.current.run(), onDone }),
  )
  const { phase, left } = useStore(game.state, (all) => all)
  const [hasPanel, setHasPanel] = useState(true)

  useEffect(() => game.close, [game])
  useEffect(() => {
    if (state === 'ready') game.begin()
    if (state === 'done') game.tell(latest.current.page.result, namesOf(latest.current.ranking))
    if (state === 'error') {
      notify('⚠ Mô phỏng lỗi – giảng tiếp.')
      game.fail()
    }
  }, [state, game])
  const isWaiting = phase === 'ask' || phase === 'guess'
  useEffect(() => setOver(isWaiting ? 'question' : null), [isWaiting, setOver])

  const shown = isWaiting ? { ...guessing, run: game.runNow } : guessing
  const keys = {
    ...guessing.keys,
    enter: shown.run,
    r: shown.run,
    h: () => setHasPanel(!hasPanel),
  }

  return (
    <Dialog
      isFull
      title={sim.title}
      className="sim-player"
      onClose={game.finish}
      onKeyDown={(event) => pressSimKey(event, keys)}
      tools={
        <div className="sim-tools">
          {isWaiting && (
            <button type="button" title="Hết giờ đoán, chạy mô phỏng ngay (Enter)" onClick={game.runNow}>
              <Icon name="skip" size={17} /> Chạy luôn
            </button>
          )}
          <button type="button" title="Bỏ qua, giảng tiếp (Esc)" onClick={game.finish}>
            <Icon name="forward" size={17} /> Giảng tiếp
          </button>
        </div>
      }
    >
      <SimScreen guessing={guessing} left={left}>
        <p>Lớp mình giảng tiếp nhé.</p>
      </SimScreen>
      {hasPanel && (
        <SimPanel guessing={shown}>
          <Guesses {...guessing.list} />
        </SimPanel>
      )}
    </Dialog>
  )
}
