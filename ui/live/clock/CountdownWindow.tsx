import { useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'
import { begin, CHOICES, CHOOSING, type Countdown as Clock, leftAt, pauseOrGoOn, showTime } from './countdown'
import { ringAt } from './ring'
import './countdown.css'

const TICK_MS = 200
const LAST_MS = 10_000

interface CountdownProps {
  clock: Clock
  onChange: (clock: Clock) => void
  onClose: () => void
}

/** Counts down before the class and rings at the end. */
export default function CountdownWindow({ clock, onChange, onClose }: CountdownProps) {
  const [now, setNow] = useState(() => performance.now())
  const isRunning = clock.is === 'running'

  useEffect(() => {
    if (!isRunning) return
    const silence = ringAt(leftAt(clock, performance.now()))
    const timer = setInterval(() => setNow(performance.now()), TICK_MS)
    return () => {
      clearInterval(timer)
      silence()
    }
  }, [isRunning, clock])

  const change = (next: Clock) => {
    setNow(performance.now())
    onChange(next)
  }
  const left = clock.is === 'choosing' ? Infinity : leftAt(clock, now)

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys stay with the board while its buttons are pressed
    <div
      className={`countdown ui ${left > LAST_MS ? '' : left ? 'last' : 'over'}`}
      onMouseDown={(event) => event.preventDefault()}
    >
      <button type="button" className="plain close" title="Đóng" onClick={onClose}>
        <Icon name="close" size={18} />
      </button>
      {clock.is === 'choosing' ? (
        <>
          <p>Đếm ngược:</p>
          <div className="choices">
            {CHOICES.map((minutes) => (
              <button key={minutes} type="button" onClick={() => change(begin(minutes, performance.now()))}>
                {minutes} phút
              </button>
            ))}
          </div>
        </>
      ) : (
        <>
          <output>{left ? showTime(left) : 'HẾT GIỜ'}</output>
          <div className="left">
            <i style={{ width: `${(left / clock.totalMs) * 100}%` }} />
          </div>
          <div className="choices">
            <button
              type="button"
              disabled={!left}
              onClick={() => change(pauseOrGoOn(clock, performance.now()))}
            >
              {isRunning ? 'Tạm dừng' : 'Tiếp tục'}
            </button>
            <button type="button" onClick={() => change(CHOOSING)}>
              Đặt lại
            </button>
          </div>
        </>
      )}
    </div>
  )
}
