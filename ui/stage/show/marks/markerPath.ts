import { fnv32 } from '../../../common/fnv'
import type { LessonMarkKind } from '../../script/types'

export interface Box {
  x: number
  y: number
  w: number
  h: number
}

/** The red pen around a text, as a hand draws it: the same mark trembles the same way each time. */
export function markerPath(kind: LessonMarkKind, { x, y, w, h }: Box, id: string): string {
  const off = (k: number, most: number) => most * ((fnv32(id + k) % 1000) / 1000 - 0.5)
  const middle = x + w / 2
  if (kind === 'underline')
    return (
      `M${x - 6} ${y + h + 4 + off(1, 3)}Q${middle} ${y + h + 10 + off(2, 4)} ${x + w + 8} ${y + h + 3 + off(3, 3)}` +
      `M${x + 4} ${y + h + 10 + off(4, 2)}Q${middle} ${y + h + 14} ${x + w - 4} ${y + h + 9 + off(5, 2)}`
    )
  if (kind === 'box')
    return (
      `M${x - 9 + off(1, 4)} ${y - 9}L${x + w + 9} ${y - 9 + off(2, 4)}L${x + w + 9 + off(3, 4)} ${y + h + 9}` +
      `L${x - 9} ${y + h + 9 + off(4, 4)}L${x - 9 + off(5, 3)} ${y - 15}`
    )
  if (kind === 'cross')
    return `M${x - 4} ${y + 2}L${x + w + 4} ${y + h - 2}M${x + w + 2} ${y}L${x - 2} ${y + h + 2}`
  if (kind === 'arrow') {
    const [tipX, tipY] = [x + w + 8, y + h / 2]
    return (
      `M${tipX + 80} ${y - 44}Q${tipX + 70} ${tipY - 6} ${tipX} ${tipY}` +
      `M${tipX} ${tipY}l14 -10M${tipX} ${tipY}l16 6`
    )
  }
  const start = -2.4 + off(1, 0.5)
  const wobble = off(2, 3)
  const points = Array.from({ length: 35 }, (_, i) => {
    const angle = start + (i / 34) * 2.15 * Math.PI
    const reach = 1 + 0.06 * Math.sin(0.9 * i + wobble) + (0.07 * i) / 34
    const px = middle + (w / 2 + 16) * reach * Math.cos(angle)
    const py = y + h / 2 + (h / 2 + 11) * reach * Math.sin(angle)
    return `${px.toFixed(1)} ${py.toFixed(1)}`
  })
  return `M${points.join('L')}`
}
