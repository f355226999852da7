import { useState } from 'react'
import { formatDecimal } from '../../common/numbers'
import { parsePoints } from './essayExam'

const STEP = 0.25

interface PointsFieldProps {
  label: string
  value: number
  max?: number
  onChange: (points: number) => void
}

/** Points with a decimal comma or point; the arrows go by quarters. */
export function PointsField({ label, value, max = Number.POSITIVE_INFINITY, onChange }: PointsFieldProps) {
  const [typed, setTyped] = useState<string | null>(null)
  const change = (points: number) => onChange(Math.min(Math.max(points, 0), max))
  return (
    <input
      type="text"
      inputMode="decimal"
      className="points"
      aria-label={label}
      title={`${label} – phím ↑ ↓ tăng giảm 0,25`}
      value={typed ?? formatDecimal(value)}
      onFocus={(event) => event.target.select()}
      onChange={(event) => {
        setTyped(event.target.value)
        change(parsePoints(event.target.value))
      }}
      onBlur={() => setTyped(null)}
      onKeyDown={(event) => {
        const way = { ArrowUp: STEP, ArrowDown: -STEP }[event.key]
        if (!way) return
        event.preventDefault()
        setTyped(null)
        change(value + way)
      }}
    />
  )
}
