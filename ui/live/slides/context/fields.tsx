import { Dropdown } from '../../../common/Dropdown'
import { BarButton, type BarButtonProps } from '../BarButton'
import type { ElementStyle, Slide, SlideElement } from '../deck'
import type { LayerStep } from '../editing'
import type { SlideTheme } from '../themes'
import { COLOURS } from '../vocabulary'

export interface ContextBarProps {
  element?: SlideElement
  slide: Slide
  theme: SlideTheme
  onStyle: (style: Partial<ElementStyle>, gesture?: string) => void
  onElement: (change: Partial<SlideElement>) => void
  onLayer: (step: LayerStep) => void
  onCopy: () => void
  onDelete: () => void
  onEffects: () => void
  onGround: () => void
}

/** With an element chosen. */
export type ChosenProps = ContextBarProps & { element: SlideElement }

export const Toggle = (props: BarButtonProps) => <BarButton iconSize={17} {...props} />

interface SliderProps {
  name: string
  value: number
  least: number
  most: number
  step?: number
  show?: (value: number) => string
  onChange: (value: number) => void
}

export const Slider = ({ name, value, least, most, step = 1, show = String, onChange }: SliderProps) => (
  <label className="slider">
    {name} <output>{show(value)}</output>
    <input
      type="range"
      min={least}
      max={most}
      step={step}
      value={value}
      onChange={(event) => onChange(event.target.valueAsNumber)}
    />
  </label>
)

interface SwatchesProps {
  colours: readonly string[]
  chosen?: string
  onPick: (colour: string) => void
}

export const Swatches = ({ colours, chosen, onPick }: SwatchesProps) => (
  <div>
    {colours.map((colour) => (
      <button
        key={colour}
        type="button"
        className="swatch"
        aria-label={colour}
        aria-pressed={chosen === colour}
        style={{ background: colour }}
        onClick={() => onPick(colour)}
      />
    ))}
  </div>
)

interface ColourProps {
  name: string
  field: 'color' | 'fill' | 'stroke'
  otherwise: string
  s: ElementStyle
  onStyle: ContextBarProps['onStyle']
}

export function Colour({ name, field, otherwise, s, onStyle }: ColourProps) {
  const value = s[field] ?? otherwise
  const none = field === 'color' ? undefined : 'none'
  const picked = /^#[\da-f]{6}/i.exec(value)?.[0] ?? /^#[\da-f]{6}/i.exec(otherwise)?.[0] ?? '#0f172a'
  return (
    <Dropdown
      title={name}
      button={
        field === 'color' ? (
          <b className="sample-letter" style={{ borderColor: value }}>
            A
          </b>
        ) : (
          <i
            className={`swatch ${value === 'none' ? 'none' : ''}`}
            style={value === 'none' ? undefined : { background: value }}
          />
        )
      }
    >
      {(close) => (
        <div className="colours">
          <span>{name}</span>
          <Swatches
            colours={COLOURS}
            chosen={value}
            onPick={(colour) => {
              onStyle({ [field]: colour })
              close()
            }}
          />
          <button type="button" onClick={() => onStyle({ [field]: none })}>
            {field === 'color' ? 'Màu của chủ đề' : 'Không màu'}
          </button>
          <label className="check">
            Màu khác
            <input
              type="color"
              value={picked}
              onChange={(event) => onStyle({ [field]: event.target.value }, `colour ${field}`)}
            />
          </label>
        </div>
      )}
    </Dropdown>
  )
}
