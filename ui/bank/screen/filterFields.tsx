import { type ReactNode, useId } from 'react'
import { formatNumber } from '../../common/numbers'

interface Chip<Value> {
  value: Value
  name: string
  count?: number
}

interface OneOfProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: Value
  onChoose: (value: Value) => void
}

const ChipText = ({ name, count }: { name: ReactNode; count?: number }) => (
  <span>
    {name} {count !== undefined && <small>{formatNumber(count)}</small>}
  </span>
)

/** One of several, also by the arrow keys. */
export function OneOf<Value extends string | number>({ title, chips, chosen, onChoose }: OneOfProps<Value>) {
  const name = useId()
  return (
    <fieldset className="chips">
      <legend>{title}</legend>
      {chips.map((chip) => (
        <label key={chip.value}>
          <input
            type="radio"
            name={name}
            checked={chip.value === chosen}
            onChange={() => onChoose(chip.value)}
          />
          <ChipText {...chip} />
        </label>
      ))}
    </fieldset>
  )
}

interface ChipsProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: readonly Value[]
  onToggle: (values: Value[]) => void
}

/** Any of several. */
export function Chips<Value extends string>({ title, chips, chosen, onToggle }: ChipsProps<Value>) {
  return (
    <fieldset className="chips">
      <legend>{title}</legend>
      {chips.map((chip) => (
        <label key={chip.value}>
          <input
            type="checkbox"
            checked={chosen.includes(chip.value)}
            onChange={(event) =>
              onToggle(
                event.target.checked
                  ? [...chosen, chip.value]
                  : chosen.filter((value) => value !== chip.value),
              )
            }
          />
          <ChipText {...chip} />
        </label>
      ))}
    </fieldset>
  )
}

export interface ChoiceProps {
  title: string
  none: string
  value: string
  options: { value: string; name: string; count: number }[]
  /** What no option stands for. */
  rest?: string
  onChoose: (value: string) => void
}

export function Choice({ title, none, value, options, rest, onChoose }: ChoiceProps) {
  return (
    <select aria-label={title} title={title} value={value} onChange={(event) => onChoose(event.target.value)}>
      <option value="">{none}</option>
      {options.map((option) => (
        <option key={option.value} value={option.value}>
          {option.name} ({formatNumber(option.count)})
        </option>
      ))}
      {rest && <option disabled>{rest}</option>}
    </select>
  )
}
