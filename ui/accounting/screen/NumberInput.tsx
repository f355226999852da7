import { useEffect, useState } from 'react'
import { parseMoney } from '../../common/money'
import { formatNumber, parseNumber } from '../../common/numbers'

interface AcctNumberInputProps {
  value: number
  title?: string
  placeholder?: string
  className?: string
  isMain?: boolean
  disabled?: boolean
  /** The field is of per cent: whoever types "5%" means 5. */
  isPercent?: boolean
  onChange: (value: number) => void
}

const amountIn = (typed: string, isPercent = false): number =>
  (isPercent ? parseNumber(typed.replace('%', '')) : parseMoney(typed)) ?? 0

const written = (value: number) => (value ? formatNumber(value) : '')

/** A number as it is typed; it is written out when the field is left. */
export function AcctNumberInput(props: AcctNumberInputProps) {
  const { value, title, placeholder, className = '', isMain, disabled, isPercent, onChange } = props
  const [text, setText] = useState(() => written(value))
  // Another amount came from elsewhere; what was typed for this one stays.
  useEffect(() => {
    setText((typed) => (Math.abs(amountIn(typed, isPercent) - value) > 1e-9 ? written(value) : typed))
  }, [value, isPercent])
  return (
    <input
      type="text"
      inputMode="decimal"
      className={`number ${className}`}
      title={title}
      placeholder={placeholder}
      disabled={disabled}
      data-autofocus={isMain || undefined}
      value={text}
      onFocus={(event) => event.target.select()}
      onBlur={() => setText(written(value))}
      onChange={(event) => {
        setText(event.target.value)
        onChange(amountIn(event.target.value, isPercent))
      }}
    />
  )
}
