import type { ReactNode } from 'react'

interface ChoiceProps<Id extends string | number> {
  label: string
  options: readonly (readonly [id: Id, name: ReactNode])[]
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
  <fieldset className="teacher-choice">
    <legend>{label}</legend>
    {options.map(([id, name]) => (
      <button
        key={id}
        type="button"
        aria-pressed={id === chosen}
        disabled={disabled}
        onClick={() => onChoose(id)}
      >
        {name}
      </button>
    ))}
  </fieldset>
)
