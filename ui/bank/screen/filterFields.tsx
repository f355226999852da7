import { type ComponentProps, useId } from 'react'
import { formatNumber } from '../../common/numbers'

interface Chip<Value> {
  value: Value
  name: string
  count?: number
}

interface ChipSetProps<Value> {
  title: string
  chips: Chip<Value>[]
  inputOf: (value: Value) => ComponentProps<'input'>
}

const ChipSet = <Value extends string | number>({ title, chips, inputOf }: ChipSetProps<Value>) => (
  <fieldset className="chips">
    <legend>{title}</legend>
    {chips.map(({ value, name, count }) => (
      <label key={value}>
        <input {...inputOf(value)} />
        <span>
          {name} {count !== undefined && <small>{formatNumber(count)}</small>}
        </span>
      </label>
    ))}
  </fieldset>
)

interface OneOfProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: Value
  onChoose: (value: Value) => void
}

/** One of several, also by the arrow keys. */
export function OneOf<Value extends string | number>({ chosen, onChoose, ...set }: OneOfProps<Value>) {
  const name = useId()
  const inputOf = (value: Value) => ({
    type: 'radio',
    name,
    checked: value === chosen,
    onChange: () => onChoose(value),
  })
  return <ChipSet {...set} inputOf={inputOf} />
}

interface ChipsProps<Value> {
  title: string
  chips: Chip<Value>[]
  chosen: readonly Value[]
  onToggle: (values: Value[]) => void
}

/** Any of several. */
export function Chips<Value extends string>({ chosen, onToggle, ...set }: ChipsProps<Value>) {
  const inputOf = (value: Value): ComponentProps<'input'> => ({
    type: 'checkbox',
    checked: chosen.includes(value),
    onChange: ({ target }) =>
      onToggle(target.checked ? [...chosen, value] : chosen.filter((other) => other !== value)),
  })
  return <ChipSet {...set} inputOf={inputOf} />
}

export interface ChoiceProps {
  title: string
  none: string
  value: string
  options: { value: string; name: string; count: number }[]
  onChoose: (value: string) => void
}

export function Choice({ title, none, value, options, onChoose }: ChoiceProps) {
  return (
    <select aria-label={title} title={title} value={value} onChange={(event) => onChoose(event.target.value)}>
      <option value="">{none}</option>
      {options.map((option) => (
        <option key={option.value} value={option.value}>
          {option.name} ({formatNumber(option.count)})
        </option>
      ))}
    </select>
  )
}
