import { NumberInput } from '../../common/NumberInput'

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

/** How many questions are wanted; none where nothing stands. */
export const CountField = ({ name, value, most, least = 0, isQuiet, isWrong, onChange }: CountFieldProps) => (
  <NumberInput
    aria-label={name}
    aria-invalid={isWrong}
    placeholder={isQuiet ? undefined : '0'}
    empty={least ? undefined : 0}
    least={least}
    most={most}
    value={value}
    onChange={onChange}
  />
)
