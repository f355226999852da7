import { type KeyboardEvent, useState } from 'react'

interface NumberFieldProps {
  title: string
  value: number
  least: number
  most: number
  step: number
  onChange: (value: number) => void
}

/** A number with buttons; what is typed is kept within its limits when the field is left, not while it is typed. */
export function NumberField({ title, value, least, most, step, onChange }: NumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null)
  const set = (next: number) => onChange(Math.min(most, Math.max(least, Math.round(next))))
  const take = () => {
    const next = typed === null || !typed.trim() ? Number.NaN : Number(typed.replace(',', '.'))
    setTyped(null)
    if (Number.isFinite(next) && next !== value) set(next)
  }
  const keyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    if (event.key === 'Enter') take()
    const way = { ArrowUp: step, ArrowDown: -step }[event.key]
    if (!way) return
    event.preventDefault()
    setTyped(null)
    set(value + way)
  }
  return (
    <span className="number-field">
      <button
        type="button"
        className="plain"
        title="Nhỏ hơn"
        disabled={value <= least}
        onClick={() => set(value - step)}
      >
        −
      </button>
      <input
        title={title}
        aria-label={title}
        inputMode="numeric"
        value={typed ?? String(value)}
        onFocus={(event) => event.target.select()}
        onChange={(event) => setTyped(event.target.value)}
        onBlur={take}
        onKeyDown={keyDown}
      />
      <button
        type="button"
        className="plain"
        title="Lớn hơn"
        disabled={value >= most}
        onClick={() => set(value + step)}
      >
        +
      </button>
    </span>
  )
}
