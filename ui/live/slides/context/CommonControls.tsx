import { Dropdown } from '../../../common/Dropdown'
import { SLIDE_H, SLIDE_W, type SlideElement } from '../deck'
import type { LayerStep } from '../editing'
import { type ChosenProps, Slider, Toggle } from './fields'

const LAYERS: readonly [LayerStep, string][] = [
  [2, 'Lên trên cùng'],
  [1, 'Lên một lớp'],
  [-1, 'Xuống một lớp'],
  [-2, 'Xuống dưới cùng'],
]
const MARGIN = 40

/** What every element has. */
export function CommonControls({
  element,
  onStyle,
  onElement,
  onLayer,
  onCopy,
  onDelete,
  onEffects,
}: ChosenProps) {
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
