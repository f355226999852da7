import { type PointerEvent, useRef } from 'react'
import { Icon } from '../../common/Icon'

interface CurtainProps {
  /** How far it is open, as a fraction of the page's width; 0 hangs at the top of what is seen. */
  top: number
  onChange: (top: number) => void
}

/** Hides the page below it; its handle opens it bit by bit. */
export function Curtain({ top, onChange }: CurtainProps) {
  const box = useRef<HTMLDivElement>(null)
  const drag = (event: PointerEvent) => {
    if (!event.buttons) return
    const page = box.current!.parentElement!.getBoundingClientRect()
    const lowest = (page.height - 30) / page.width
    onChange(Math.min(lowest, Math.max(0, (event.clientY - page.top) / page.width)))
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hides
    <div
      ref={box}
      className="curtain ui"
      style={{ top: `calc(${top} * 210mm)` }}
      onMouseDown={(event) => {
        event.preventDefault()
        event.stopPropagation()
      }}
    >
      <button
        type="button"
        title="Kéo xuống để mở dần"
        onPointerDown={(event) => event.currentTarget.setPointerCapture(event.pointerId)}
        onPointerMove={drag}
      >
        <Icon name="down" size={18} /> Kéo rèm
      </button>
    </div>
  )
}
