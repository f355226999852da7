import { memo, useEffect, useRef } from 'react'
import type { SolidModel } from '../../figures/types'
import { RealWorldModel } from '../models/RealWorldModel'
import { renderStepSolidView } from '../script/figures'
import type { ShownFigure } from './board'
import { drawingOf } from './drawings'

const FRAME_MS = 40

/** A solid that keeps turning, so that its depth is seen. */
function SpinningSolid({ solid }: { solid: SolidModel }) {
  const box = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const began = performance.now()
    let shown = Number.NEGATIVE_INFINITY
    let frame = requestAnimationFrame(function draw(now) {
      frame = requestAnimationFrame(draw)
      if (now - shown < FRAME_MS) return
      shown = now
      const t = (now - began) / 1000
      box.current!.innerHTML = renderStepSolidView(solid, 25 + 14 * t, 18 + 8 * Math.sin(0.5 * t))
    })
    return () => cancelAnimationFrame(frame)
  }, [solid])
  return <div ref={box} className="stage-drawing stage-solid" />
}

const Drawing = memo(({ type, src }: Extract<ShownFigure, { fig: object }>['fig']) => {
  const drawn = drawingOf(type, src)
  if (typeof drawn !== 'string') return <SpinningSolid solid={drawn} />
  // biome-ignore lint/security/noDangerouslySetInnerHtml: drawn by us
  return <div className="stage-drawing" dangerouslySetInnerHTML={{ __html: drawn }} />
})

/** What the step draws; figures that can't be drawn were left out before. */
export function FigureBox({ shown }: { shown: ShownFigure }) {
  return (
    <figure className="stage-figure">
      <figcaption>{'model' in shown ? '🎬 Mô hình thực tế' : '📐 Dựng hình'}</figcaption>
      {'model' in shown ? (
        <RealWorldModel spec={shown.model} isSolved={shown.isSolved} />
      ) : (
        <Drawing key={shown.fig.src} {...shown.fig} />
      )}
    </figure>
  )
}
