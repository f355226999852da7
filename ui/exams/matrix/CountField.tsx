interface CountFieldProps {
  name: string
  value: number
  most: number
  least?: number
  /** Nothing stands for none. */
  isQuiet?: boolean
  isWrong?: boolean
  onChange: (count: number) => void
}

/** How many questions are wanted. */
export const CountField = ({ name, value, most, least = 0, isQuiet, isWrong, onChange }: CountFieldProps) => (
  <input
    type="number"
    aria-label={name}
    aria-invalid={isWrong}
    min={least}
    max={most}
    value={isQuiet && !value ? '' : value}
    onFocus={(event) => event.target.select()}
    onChange={(event) =>
      onChange(Math.max(least, Math.min(most, Math.round(event.target.valueAsNumber) || 0)))
    }
  />
)
