import { Dropdown } from '../../common/Dropdown'
import { Icon } from '../../common/Icon'
import { BarButton, type BarButtonProps } from './BarButton'
import { BODY_BOX, type ElementStyle, SLIDE_H, SLIDE_W, type Slide, type SlideElement } from './deck'
import type { LayerStep } from './editing'
import { NumberField } from './NumberField'
import { isLine } from './Shape'
import type { SlideTheme } from './themes'
import { COLOURS, FONTS, TEXT_GROUNDS, TRANSITIONS } from './vocabulary'
import './contextBar.css'

interface ContextBarProps {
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

/** What can be changed on the chosen element, or on the slide. */
export function ContextBar(props: ContextBarProps) {
  const { element, slide, theme, onEffects, onGround } = props
  if (!element) {
    const transition = TRANSITIONS.find(([id]) => id === slide.trans)?.[1]
    return (
      <div className="context-bar">
        <button type="button" className="plain" onClick={onGround}>
          <i className="swatch" style={{ background: slide.bg ?? theme.bg }} /> Nền trang
        </button>
        <button type="button" className="plain" onClick={onEffects}>
          <Icon name="effects" size={16} /> Chuyển trang: {transition}
        </button>
        <span className="hint">
          Bấm vào một thành phần để chỉnh · kéo để di chuyển · giữ Alt để không căn dóng
        </span>
      </div>
    )
  }
  return (
    <div key={element.id} className="context-bar">
      <OwnControls {...props} element={element} />
      <hr />
      <CommonControls {...props} element={element} />
    </div>
  )
}

type ChosenProps = ContextBarProps & { element: SlideElement }

const Toggle = (props: BarButtonProps) => <BarButton iconSize={17} {...props} />

interface SliderProps {
  name: string
  value: number
  least: number
  most: number
  step?: number
  show?: (value: number) => string
  onChange: (value: number) => void
}

const Slider = ({ name, value, least, most, step = 1, show = String, onChange }: SliderProps) => (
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

interface ColourProps {
  name: string
  field: 'color' | 'fill' | 'stroke'
  otherwise: string
  s: ElementStyle
  onStyle: ContextBarProps['onStyle']
}

function Colour({ name, field, otherwise, s, onStyle }: ColourProps) {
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
          <div>
            {COLOURS.map((colour) => (
              <button
                key={colour}
                type="button"
                className="swatch"
                title={colour}
                aria-label={colour}
                aria-pressed={value === colour}
                style={{ background: colour }}
                onClick={() => {
                  onStyle({ [field]: colour })
                  close()
                }}
              />
            ))}
          </div>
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

const ALIGN = { left: 'center', center: 'right', right: 'left' } as const

function TextControls({ element: { s }, theme, onStyle }: ChosenProps) {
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
            <div>
              {TEXT_GROUNDS.map((ground) => (
                <button
                  key={ground}
                  type="button"
                  className="swatch"
                  aria-label={ground}
                  aria-pressed={s.bgText === ground}
                  style={{ background: ground }}
                  onClick={() => onStyle({ bgText: ground })}
                />
              ))}
            </div>
            <button type="button" onClick={() => onStyle({ bgText: undefined })}>
              Không nền
            </button>
          </div>
        )}
      </Dropdown>
    </>
  )
}

function OwnControls(props: ChosenProps) {
  const { element, theme, onStyle, onElement } = props
  const { type, shape, s } = element
  const shadow = (
    <Toggle
      title="Bóng đổ"
      icon="shadow"
      isOn={s.shadow === true}
      onClick={() => onStyle({ shadow: !s.shadow })}
    >
      Bóng
    </Toggle>
  )
  switch (type) {
    case 'text':
      return <TextControls {...props} />
    case 'shape':
      return (
        <>
          {!isLine(shape) && (
            <Colour name="Màu tô" field="fill" otherwise="#3b82f6" s={s} onStyle={onStyle} />
          )}
          <Colour name="Màu viền" field="stroke" otherwise="#0f172a" s={s} onStyle={onStyle} />
          <Dropdown title="Độ dày viền, bo góc" button="Nét">
            {() => (
              <div className="colours">
                <Slider
                  name="Độ dày nét"
                  value={s.sw ?? 0}
                  least={0}
                  most={20}
                  onChange={(sw) => onStyle({ sw, ...(sw && !s.stroke && { stroke: '#0f172a' }) }, 'line')}
                />
                {shape === 'round' && (
                  <Slider
                    name="Bo góc"
                    value={s.radius ?? 40}
                    least={0}
                    most={200}
                    onChange={(radius) => onStyle({ radius }, 'radius')}
                  />
                )}
              </div>
            )}
          </Dropdown>
          {shadow}
        </>
      )
    case 'image':
      return (
        <>
          <Dropdown title="Bo góc" button="Bo góc">
            {() => (
              <div className="colours">
                <Slider
                  name="Bo góc"
                  value={s.radius ?? 0}
                  least={0}
                  most={300}
                  onChange={(radius) => onStyle({ radius }, 'radius')}
                />
              </div>
            )}
          </Dropdown>
          {shadow}
        </>
      )
    case 'doc':
      return (
        <>
          <Toggle
            title="Đặt nội dung trên thẻ trắng (rõ hơn trên nền tối)"
            icon="page"
            isOn={s.card === true}
            onClick={() => onStyle({ card: !s.card })}
          >
            Thẻ trắng
          </Toggle>
          {!s.card && <Colour name="Màu chữ" field="color" otherwise={theme.text} s={s} onStyle={onStyle} />}
          <Toggle title="Đưa về vùng nội dung chuẩn" onClick={() => onElement({ ...BODY_BOX, rot: 0 })}>
            Vừa trang
          </Toggle>
        </>
      )
    case 'math':
      return (
        <>
          <Colour name="Màu công thức" field="color" otherwise={theme.text} s={s} onStyle={onStyle} />
          <span className="hint">Nhấp đúp để sửa công thức</span>
        </>
      )
    case 'sticker':
      return <span className="hint">Kéo góc để phóng to</span>
    case 'video':
      return <span className="hint">Video tự chạy khi trình chiếu</span>
  }
}

const LAYERS: readonly [LayerStep, string][] = [
  [2, 'Lên trên cùng'],
  [1, 'Lên một lớp'],
  [-1, 'Xuống một lớp'],
  [-2, 'Xuống dưới cùng'],
]
const MARGIN = 40

function CommonControls({ element, onStyle, onElement, onLayer, onCopy, onDelete, onEffects }: ChosenProps) {
  const { w, h, s, anim, locked } = element
  const places: [string, Partial<SlideElement>][] = [
    ['Trái', { x: MARGIN }],
    ['Giữa ngang', { x: Math.round((SLIDE_W - w) / 2) }],
    ['Phải', { x: SLIDE_W - w - MARGIN }],
    ['Trên', { y: MARGIN }],
    ['Giữa dọc', { y: Math.round((SLIDE_H - h) / 2) }],
    ['Dưới', { y: SLIDE_H - h - MARGIN }],
  ]
  return (
    <>
      <Dropdown title="Độ trong suốt" button="Độ mờ">
        {() => (
          <div className="colours">
            <Slider
              name="Độ trong suốt"
              value={Math.round((s.opacity ?? 1) * 100)}
              least={10}
              most={100}
              show={(value) => `${value}%`}
              onChange={(value) => onStyle({ opacity: value / 100 }, 'opacity')}
            />
          </div>
        )}
      </Dropdown>
      <Dropdown title="Vị trí, lớp" button="Vị trí">
        {() => (
          <div className="places">
            <span>Lớp</span>
            {LAYERS.map(([step, name]) => (
              <button key={step} type="button" onClick={() => onLayer(step)}>
                {name}
              </button>
            ))}
            <span>Căn trên trang</span>
            {places.map(([name, place]) => (
              <button key={name} type="button" onClick={() => onElement(place)}>
                {name}
              </button>
            ))}
            <button type="button" disabled={!element.rot} onClick={() => onElement({ rot: 0 })}>
              Bỏ xoay
            </button>
          </div>
        )}
      </Dropdown>
      <Toggle title="Hiệu ứng xuất hiện" icon="effects" isOn={anim !== undefined} onClick={onEffects}>
        Hiệu ứng
      </Toggle>
      <Toggle
        title={locked ? 'Mở khóa' : 'Khóa (không kéo nhầm)'}
        icon={locked ? 'lock' : 'unlock'}
        isOn={locked === true}
        onClick={() => onElement({ locked: !locked })}
      />
      <Toggle title="Nhân bản (Ctrl+D)" icon="duplicate" onClick={onCopy} />
      <Toggle title="Xóa (Delete)" icon="trash" onClick={onDelete} />
    </>
  )
}
