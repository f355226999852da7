import { Dropdown } from '../../../common/Dropdown'
import { BODY_BOX } from '../deck'
import { isLine } from '../Shape'
import { type ChosenProps, Colour, Slider, Toggle } from './fields'
import { TextControls } from './TextControls'

/** What only an element of this type has. */
export function OwnControls(props: ChosenProps) {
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
          <span className="hint">Bấm đúp để sửa công thức</span>
        </>
      )
    case 'sticker':
      return <span className="hint">Kéo góc để phóng to</span>
    case 'video':
      return <span className="hint">Video tự chạy khi trình chiếu</span>
  }
}
