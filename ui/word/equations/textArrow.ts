import type { ArrowSign } from './equationAtom'
import { type DrawOp, emptyBox, type LayoutBox, place } from './equationBox'

/** Parts of the font size. */
const AXIS = 0.25
const PEN = 0.04
const HEAD = 0.2
const HALF_HEAD = 0.09

/** An arrow that is as long as what stands above and below it. */
export function textArrow(sign: ArrowSign, above: LayoutBox, below: LayoutBox, size: number): LayoutBox {
  const width = Math.max(above.width, below.width, 0.8 * size) + 0.5 * size
  const box = { ...emptyBox(true), width }
  const axis = -AXIS * size
  const heads = [...sign]
  heads.forEach((head, i) => {
    const y = axis + (i - (heads.length - 1) / 2) * 0.2 * size
    box.operations.push(arrow(head, width, y, size))
  })

  const room = (heads.length > 1 ? 0.2 : 0.1) * size
  const up = room - axis
  const down = room + axis + below.ascent
  place(box, above, (width - above.width) / 2, -up - above.descent)
  place(box, below, (width - below.width) / 2, down)
  box.ascent = box.inkAscent = up + (above.width && above.descent + above.ascent)
  box.descent = below.width && down + below.descent
  return box
}

/** A line with a head at its end, or at both; harpoons have half a head, on the outer side. */
function arrow(sign: string, width: number, y: number, size: number): DrawOp {
  const pen = (PEN * size) / 2
  const half = HALF_HEAD * size
  const [above, below] = [sign === '↽' ? pen : half, sign === '⇀' ? pen : half]
  const shaft: [x: number, y: number][] = [
    [0, y - pen],
    [width, y - pen],
    [width, y + pen],
    [0, y + pen],
  ]
  const neck = HEAD * size
  if ('←↔↽'.includes(sign)) {
    shaft[0] = [neck, y - pen]
    shaft.splice(3, 1, [neck, y + pen], [neck, y + below], [0, y], [neck, y - above])
  }
  if ('→↔⇀'.includes(sign)) {
    const end = width - neck
    shaft.splice(1, 2, [end, y - pen], [end, y - above], [width, y], [end, y + below], [end, y + pen])
  }
  return { kind: 'polygon', points: shaft.map(([x, y]) => ({ x, y })) }
}
