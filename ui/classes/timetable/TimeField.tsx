import { useState } from 'react'
import { readTime, shownTime } from './week'

interface TimeFieldProps {
  label: string
  value: string
  onChange(time: string): void
}

/** Takes a time as teachers write it; what is none gives the old one back. */
export function TimeField({ label, value, onChange }: TimeFieldProps) {
  const [typed, setTyped] = useState<string | null>(null)
  const leave = () => {
    const time = readTime(typed ?? '')
    if (time && time !== value) onChange(time)
    setTyped(null)
  }
  return (
    <input
      type="text"
      className="time"
      aria-label={label}
      placeholder="17h00"
      value={typed ?? shownTime(value)}
      onFocus={(event) => event.target.select()}
      onChange={(event) => setTyped(event.target.value)}
      onBlur={leave}
      onKeyDown={(event) => {
        if (event.key === 'Enter') leave()
        if (event.key !== 'Escape' || typed === null) return
        event.preventDefault()
        setTyped(null)
      }}
    />
  )
}
