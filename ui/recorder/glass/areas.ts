import type { RecArea } from '../../../bridge/recorder'

export interface Place {
  x: number
  y: number
}

/** The box between two corners, in whole pixels. */
export function boxOf(a: Place, b: Place): RecArea {
  const [x, y] = [Math.floor(Math.min(a.x, b.x)), Math.floor(Math.min(a.y, b.y))]
  return { x, y, w: Math.ceil(Math.max(a.x, b.x)) - x, h: Math.ceil(Math.max(a.y, b.y)) - y }
}

export const grown = ({ x, y, w, h }: RecArea, by: number): RecArea => ({
  x: x - by,
  y: y - by,
  w: w + 2 * by,
  h: h + 2 * by,
})

export function common(a: RecArea, b: RecArea): RecArea | null {
  const [x, y] = [Math.max(a.x, b.x), Math.max(a.y, b.y)]
  const [w, h] = [Math.min(a.x + a.w, b.x + b.w) - x, Math.min(a.y + a.h, b.y + b.h) - y]
  return w > 0 && h > 0 ? { x, y, w, h } : null
}

export const around = (a: RecArea, b: RecArea): RecArea =>
  boxOf(
    { x: Math.min(a.x, b.x), y: Math.min(a.y, b.y) },
    { x: Math.max(a.x + a.w, b.x + b.w), y: Math.max(a.y + a.h, b.y + b.h) },
  )

/** An area without another one, as up to four areas. */
function without(whole: RecArea, hole: RecArea): RecArea[] {
  const inner = common(whole, hole)
  if (!inner) return [whole]
  const { x, y, w, h } = whole
  const [right, bottom] = [inner.x + inner.w, inner.y + inner.h]
  return [
    { x, y, w, h: inner.y - y },
    { x, y: bottom, w, h: y + h - bottom },
    { x, y: inner.y, w: inner.x - x, h: inner.h },
    { x: right, y: inner.y, w: x + w - right, h: inner.h },
  ].filter((part) => part.w > 0 && part.h > 0)
}

/** Where it shows that a box with an edge has become another one. */
export function changedParts(before: RecArea, after: RecArea, edge: number): RecArea[] {
  const both = common(before, after)
  const inside = both && grown(both, -edge)
  return inside && inside.w > 0 && inside.h > 0 ? without(around(before, after), inside) : [before, after]
}
