import { memo } from 'react'
import type { LiveStroke } from './boardData'
import { HIGHLIGHT_OPACITY, lineWidth, strokePath } from './strokePath'

/** A finished stroke. It never changes, so it is drawn once. */
export const StrokeShape = memo(({ stroke }: { stroke: LiveStroke }) => {
  const { line, head } = strokePath(stroke)
  return (
    <g
      stroke={stroke.color}
      strokeWidth={lineWidth(stroke)}
      opacity={stroke.tool === 'hl' ? HIGHLIGHT_OPACITY : undefined}
    >
      <path d={line} />
      {head && <path d={head} fill={stroke.color} stroke="none" />}
    </g>
  )
})

const keys = new WeakMap<LiveStroke, number>()
let last = 0

/** Tells strokes apart while others before them come and go. */
export function strokeKey(stroke: LiveStroke): number {
  const key = keys.get(stroke) ?? ++last
  keys.set(stroke, key)
  return key
}
