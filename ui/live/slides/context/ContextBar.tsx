import { Icon } from '../../../common/Icon'
import { TRANSITIONS } from '../vocabulary'
import { CommonControls } from './CommonControls'
import type { ContextBarProps } from './fields'
import { OwnControls } from './OwnControls'
import './contextBar.css'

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
