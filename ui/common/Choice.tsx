import type { ReactNode } from 'react'
import './choice.css'

interface ChoiceProps<Id extends string | number> {
  label: string
  options: readonly (readonly [id: Id, name: ReactNode, title?: string])[]
  chosen: Id
  disabled?: boolean
  onChoose: (id: Id) => void
}

/** A few possibilities side by side, of which one holds. */
export const Choice = <Id extends string | number>({
  label,
  options,
  chosen,
  disabled,
  onChoose,
}: ChoiceProps<Id>) => (
  <fieldset className="choice">
    <legend>{label}</legend>
    {options.map(([id, name, title]) => (
      <button
        key={id}
        type="button"
        title={title}
        aria-pressed={id === chosen}
        disabled={disabled}
        onClick={() => onChoose(id)}
      >
        {name}
      </button>
    ))}
  </fieldset>
)
