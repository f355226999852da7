import { type CSSProperties, type MouseEvent, useLayoutEffect, useRef } from 'react'
import { typesetLatex } from '../../editor/math/typeset'
import { LAYER_WIDTH, type LiveItem } from './boardData'

const SMALLEST_PICTURE = 0.08
const LARGEST_PICTURE = 0.95

/** In hundredths of the surface's width. */
const placed = ({ x, y, size, kind, color }: LiveItem): CSSProperties => ({
  left: `${x * 100}cqw`,
  top: `${y * 100}cqw`,
  color,
  ...(kind === 'img'
    ? { width: `${size * 100}cqw` }
    : { fontSize: `${(size / LAYER_WIDTH) * 100 * (kind === 'math' ? 1.15 : 1)}cqw` }),
})

interface ItemViewProps {
  item: LiveItem
  onEdit: (event: MouseEvent) => void
  onSize: (size: number) => void
}

/** A text, formula or picture that lies on a surface. */
export function ItemView({ item, onEdit, onSize }: ItemViewProps) {
  const box = useRef<HTMLDivElement>(null)
  const resize = useRef(onSize)
  resize.current = onSize

  // React's own wheel listeners can't keep the page from scrolling (React 19.3, github.com/react/react/issues/22794).
  useLayoutEffect(() => {
    if (item.kind !== 'img') return
    const element = box.current!
    const turn = (event: WheelEvent) => {
      event.preventDefault()
      event.stopPropagation()
      const size = event.deltaY < 0 ? item.size * 1.08 : item.size / 1.08
      resize.current(Math.min(LARGEST_PICTURE, Math.max(SMALLEST_PICTURE, size)))
    }
    element.addEventListener('wheel', turn, { passive: false })
    return () => element.removeEventListener('wheel', turn)
  }, [item.kind, item.size])

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it is edited with the tools of the board
    <div
      ref={box}
      className={`ink-item ${item.kind}`}
      data-item={item.id}
      style={placed(item)}
      title={
        item.kind === 'img' ? 'Chọn “Chọn” để kéo · Tẩy để xóa · lăn chuột để phóng to, thu nhỏ' : undefined
      }
      onDoubleClick={onEdit}
    >
      {item.kind === 'text' && item.content}
      {item.kind === 'math' && (
        // biome-ignore lint/security/noDangerouslySetInnerHtml: made by the typesetter, which escapes its source
        <span dangerouslySetInnerHTML={{ __html: typesetLatex(item.content) }} />
      )}
      {item.kind === 'img' && <img src={item.content} alt="" draggable={false} />}
    </div>
  )
}

/** A text while it is typed: Enter or a press elsewhere ends it, Shift+Enter begins a new line. */
export function TextField({ item, onDone }: { item: LiveItem; onDone: (text: string) => void }) {
  const field = useRef<HTMLTextAreaElement>(null)
  useLayoutEffect(() => {
    field.current!.focus({ preventScroll: true })
    field.current!.select()
  }, [])
  return (
    <textarea
      ref={field}
      className="ink-item text"
      style={placed(item)}
      defaultValue={item.content}
      aria-label="Chữ trên bảng"
      onPointerDown={(event) => event.stopPropagation()}
      onBlur={(event) => onDone(event.target.value)}
      onKeyDown={(event) => {
        const isSaving = event.ctrlKey && event.code === 'KeyS'
        if (isSaving) event.currentTarget.blur()
        else event.stopPropagation()
        if ((event.key === 'Enter' && !event.shiftKey) || event.key === 'Escape') {
          event.preventDefault()
          event.currentTarget.blur()
        }
      }}
    />
  )
}
