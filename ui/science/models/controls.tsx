import type { ReactNode } from 'react'
import { formatDecimal } from '../../common/numbers'
import './controls.css'

interface ParamSliderProps {
  label: ReactNode
  v: number
  set: (value: number) => void
  min: number
  max: number
  step?: number
  unit?: string
  /** The value as it is told. */
  shown?: string
}

export const ParamSlider = ({
  label,
  v,
  set,
  min,
  max,
  step = 1,
  unit = '',
  shown = formatDecimal(v) + unit,
}: ParamSliderProps) => (
  <label className="param-slider">
    <span>
      {label} = <b>{shown}</b>
    </span>
    <input
      type="range"
      min={min}
      max={max}
      step={step}
      value={v}
      onChange={({ target }) => set(target.valueAsNumber)}
    />
  </label>
)

interface ChoiceButtonsProps {
  choices: readonly { label: string; isOn?: boolean; choose: () => void }[]
}

export const ChoiceButtons = ({ choices }: ChoiceButtonsProps) => (
  <div className="choice-buttons">
    {choices.map(({ label, isOn, choose }) => (
      <button key={label} type="button" aria-pressed={isOn} onClick={choose}>
        {label}
      </button>
    ))}
  </div>
)

interface CheckProps {
  label: string
  v: boolean
  set: (value: boolean) => void
}

export const Check = ({ label, v, set }: CheckProps) => (
  <label className="check">
    <input type="checkbox" checked={v} onChange={() => set(!v)} />
    {label}
  </label>
)
