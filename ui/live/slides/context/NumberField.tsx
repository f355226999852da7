import { NumberInput } from '../../../common/NumberInput'

interface NumberFieldProps {
  title: string
  value: number
  least: number
  most: number
  step: number
  onChange: (value: number) => void
}

/** A number with buttons. */
export function NumberField({ title, value, least, most, step, onChange }: NumberFieldProps) {
  const set = (next: number) => onChange(Math.min(most, Math.max(least, Math.round(next))))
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
      <NumberInput
        title={title}
        aria-label={title}
        waits
        least={least}
        most={most}
        step={step}
        value={value}
        onChange={onChange}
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
