import { Dropdown } from '../../../common/Dropdown'
import { FONTS, TEXT_GROUNDS } from '../vocabulary'
import { type ChosenProps, Colour, Slider, Swatches, Toggle } from './fields'
import { NumberField } from './NumberField'

const ALIGN = { left: 'center', center: 'right', right: 'left' } as const

export function TextControls({ element: { s }, theme, onStyle }: ChosenProps) {
  const { align = 'left', lh = 1.25, size = 24 } = s
  const isKnown = FONTS.some(([, family]) => family === s.font)
  return (
    <>
      <select
        title="Phông chữ"
        value={isKnown ? s.font : ''}
        onChange={(event) => onStyle({ font: event.target.value || theme.font })}
      >
        {!isKnown && <option value="">Phông chủ đề</option>}
        {FONTS.map(([name, family]) => (
          <option key={name} value={family} style={{ fontFamily: family }}>
            {name}
          </option>
        ))}
      </select>
      <NumberField
        title="Cỡ chữ"
        value={size}
        least={6}
        most={200}
        step={2}
        onChange={(next) => onStyle({ size: next })}
      />
      <Colour name="Màu chữ" field="color" otherwise={theme.text} s={s} onStyle={onStyle} />
      <Toggle title="Đậm" icon="bold" isOn={s.bold === true} onClick={() => onStyle({ bold: !s.bold })} />
      <Toggle
        title="Nghiêng"
        icon="italic"
        isOn={s.italic === true}
        onClick={() => onStyle({ italic: !s.italic })}
      />
      <Toggle
        title="Gạch chân"
        icon="underline"
        isOn={s.underline === true}
        onClick={() => onStyle({ underline: !s.underline })}
      />
      <Toggle title="Căn lề (bấm để đổi)" icon={align} onClick={() => onStyle({ align: ALIGN[align] })} />
      <Dropdown title="Giãn dòng, nền chữ" button="Giãn dòng">
        {() => (
          <div className="colours">
            <Slider
              name="Giãn dòng"
              value={lh}
              least={0.9}
              most={2.4}
              step={0.05}
              show={(value) => value.toFixed(2).replace('.', ',')}
              onChange={(next) => onStyle({ lh: next }, 'lines')}
            />
            <span>Nền chữ</span>
            <Swatches colours={TEXT_GROUNDS} chosen={s.bgText} onPick={(bgText) => onStyle({ bgText })} />
            <button type="button" onClick={() => onStyle({ bgText: undefined })}>
              Không nền
            </button>
          </div>
        )}
      </Dropdown>
    </>
  )
}
