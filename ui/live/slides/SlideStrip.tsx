import { useLayoutEffect, useRef, useState } from 'react'
import { Icon } from '../../common/Icon'
import type { DeckLook } from './bodies'
import type { Slide } from './deck'
import { SlideThumb } from './SlideView'
import './slideStrip.css'

const WIDTH = 150

interface SlideStripProps {
  slides: readonly Slide[]
  look: DeckLook
  index: number
  onGo: (index: number) => void
  onCopy: (index: number) => void
  onDelete: (index: number) => void
  onAdd: () => void
  onMove: (from: number, to: number) => void
}

/** All slides in a row; one is dragged onto another to take its place. */
export function SlideStrip({ slides, look, index, onGo, onCopy, onDelete, onAdd, onMove }: SlideStripProps) {
  const row = useRef<HTMLDivElement>(null)
  const [dragged, setDragged] = useState<number | null>(null)
  const [target, setTarget] = useState<number | null>(null)
  const letGo = () => {
    setDragged(null)
    setTarget(null)
  }
  /** On which side of the slide that it is held over the dragged one will stand. */
  const landing = (i: number) =>
    dragged === null || target !== i || dragged === i
      ? undefined
      : dragged < i
        ? 'lands-after'
        : 'lands-before'
  useLayoutEffect(() => {
    row.current!.children[index]?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [index])
  return (
    <div ref={row} className="slide-strip">
      {slides.map((slide, i) => (
        // biome-ignore lint/a11y/noStaticElementInteractions: dragged by the hand; its button goes to the slide
        <div
          key={slide.id}
          aria-current={i === index || undefined}
          draggable
          className={landing(i)}
          onDragStart={() => setDragged(i)}
          onDragOver={(event) => {
            event.preventDefault()
            setTarget(i)
          }}
          onDragLeave={({ currentTarget, relatedTarget }) =>
            currentTarget.contains(relatedTarget as Node | null) || setTarget(null)
          }
          onDragEnd={letGo}
          onDrop={() => {
            if (dragged !== null && dragged !== i) onMove(dragged, i)
            letGo()
          }}
        >
          <button type="button" className="plain" title={slide.label} onClick={() => onGo(i)}>
            <SlideThumb slide={slide} look={look} width={WIDTH} />
          </button>
          <span>{i + 1}</span>
          <span className="slide-tools">
            <button type="button" title="Nhân bản trang (Ctrl+D)" onClick={() => onCopy(i)}>
              <Icon name="duplicate" size={14} />
            </button>
            <button type="button" title="Xóa trang" onClick={() => onDelete(i)}>
              <Icon name="trash" size={14} />
            </button>
          </span>
        </div>
      ))}
      <button type="button" className="add-slide" title="Thêm trang" onClick={onAdd}>
        <Icon name="plus" />
      </button>
    </div>
  )
}
