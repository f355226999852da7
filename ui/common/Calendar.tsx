import { type KeyboardEvent, useState } from 'react'
import { formatDateVn, todayIso } from './dates'
import { IconButton } from './IconButton'
import './calendar.css'

const WEEK = ['T2', 'T3', 'T4', 'T5', 'T6', 'T7', 'CN']

const two = (value: number) => String(value).padStart(2, '0')

interface CalendarProps {
  /** "2027-01-05" or "2027-01", or nothing. */
  value: string
  ofMonths: boolean
  onPick: (value: string) => void
}

/** The days of a month, or the months of a year. */
export function Calendar({ value, ofMonths, onPick }: CalendarProps) {
  const [shown, setShown] = useState(() => {
    const [year = 0, month = 1] = (value || todayIso()).split('-').map(Number)
    return { year, month }
  })
  const { year, month } = shown
  const turn = (step: number) => {
    const first = new Date(year, month - 1 + step * (ofMonths ? 12 : 1))
    setShown({ year: first.getFullYear(), month: first.getMonth() + 1 })
  }
  const columns = ofMonths ? 3 : 7
  /** Up and down keep the column. */
  const move = (event: KeyboardEvent<HTMLElement>) => {
    const step = { ArrowDown: columns, ArrowUp: -columns }[event.key]
    if (!step) return
    const buttons = [...event.currentTarget.querySelectorAll('button')]
    buttons[buttons.indexOf(event.target as HTMLButtonElement) + step]?.focus()
    event.preventDefault()
    event.stopPropagation()
  }
  const button = (name: string, own: string, title?: string, column?: number) => (
    <button
      key={own}
      type="button"
      className={todayIso().startsWith(own) ? 'plain today' : 'plain'}
      style={{ gridColumnStart: column }}
      title={title}
      aria-pressed={own === value}
      onClick={() => onPick(own)}
    >
      {name}
    </button>
  )
  const days = new Date(year, month, 0).getDate()
  const firstColumn = ((new Date(year, month - 1).getDay() + 6) % 7) + 1
  return (
    <div className="calendar">
      <header>
        <IconButton icon="backward" title={ofMonths ? 'Năm trước' : 'Tháng trước'} onClick={() => turn(-1)} />
        <strong>{ofMonths ? `Năm ${year}` : `Tháng ${month}/${year}`}</strong>
        <IconButton icon="forward" title={ofMonths ? 'Năm sau' : 'Tháng sau'} onClick={() => turn(1)} />
      </header>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys belong to the buttons in it */}
      <div style={{ gridTemplateColumns: `repeat(${columns}, 1fr)` }} onKeyDown={move}>
        {ofMonths
          ? Array.from({ length: 12 }, (_, i) => button(`Tháng ${i + 1}`, `${year}-${two(i + 1)}`))
          : [
              ...WEEK.map((day) => <small key={day}>{day}</small>),
              ...Array.from({ length: days }, (_, i) => {
                const day = `${year}-${two(month)}-${two(i + 1)}`
                return button(String(i + 1), day, formatDateVn(day), i ? undefined : firstColumn)
              }),
            ]}
      </div>
    </div>
  )
}
