import type { SvgBox } from './formulaBoxes'
import { latexBox } from './latexSvg'

export type Spot = readonly [x: number, y: number]
export type Stroke = readonly [Spot, Spot]

export interface Place {
  left: number
  top: number
  right: number
  bottom: number
}

/** How much of a stroke runs through a rectangle, as a part of its length. */
export function throughPlace([[x1, y1], [x2, y2]]: Stroke, { left, top, right, bottom }: Place): number {
  let [from, to] = [0, 1]
  for (const [start, way, low, high] of [
    [x1, x2 - x1, left, right],
    [y1, y2 - y1, top, bottom],
  ]) {
    if (Math.abs(way) < 1e-9) {
      if (start < low || start > high) return 0
      continue
    }
    const [a, b] = [(low - start) / way, (high - start) / way]
    from = Math.max(from, Math.min(a, b))
    to = Math.min(to, Math.max(a, b))
  }
  return Math.max(0, to - from)
}

export const overlap = (a: Place, b: Place): boolean =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom

const DIRECTIONS = Array.from({ length: 16 }, (_, i) => [
  Math.cos((i * Math.PI) / 8),
  Math.sin((i * Math.PI) / 8),
])

const nameLatex = (name: string): string => name.replace(/\d+$/, '_{$&}')

export interface PlacedLabels {
  svg: string
  places: Place[]
}

/** Writes the names of points beside them, off every line and each other, outwards where there is a choice. */
export function placeLabels(
  points: readonly { name: string; at: Spot }[],
  strokes: Stroke[],
  size: number,
): PlacedLabels {
  const centre = [0, 1].map((i) => points.reduce((sum, { at }) => sum + at[i], 0) / points.length)
  const places: Place[] = []
  let svg = ''
  for (const { name, at } of points) {
    const box = latexBox(nameLatex(name), size)
    const out = [at[0] - centre[0], at[1] - centre[1]]
    const reach = Math.hypot(out[0], out[1]) || 1
    const far = Math.max(box.width, box.ascent + box.descent) + size
    const around = { left: at[0] - far, right: at[0] + far, top: at[1] - far, bottom: at[1] + far }
    const near = strokes.filter((stroke) => throughPlace(stroke, around))
    let best = { cost: Number.POSITIVE_INFINITY, place: {} as Place }
    for (const gap of [0.22, 0.6])
      for (const [dx, dy] of DIRECTIONS) {
        const place = placeBeside(at, box, dx, dy, gap * size)
        const outwards = (dx * out[0] + dy * out[1]) / reach
        let cost = gap * 3 - outwards
        for (const other of places) if (overlap(place, other)) cost += 20
        for (const stroke of near) {
          if (cost >= best.cost) break
          const part = throughPlace(stroke, place)
          if (part)
            cost += 4 + (part * Math.hypot(stroke[1][0] - stroke[0][0], stroke[1][1] - stroke[0][1])) / size
        }
        if (cost < best.cost) best = { cost, place }
      }
    places.push(best.place)
    svg += box.draw(best.place.left + 1, best.place.bottom - 1 - box.descent)
  }
  return { svg, places }
}

/** The rectangle of a text that touches a circle around a point from outside. */
function placeBeside(
  [x, y]: Spot,
  { width, ascent, descent }: SvgBox,
  dx: number,
  dy: number,
  gap: number,
): Place {
  const [halfWidth, halfHeight] = [width / 2 + 1, (ascent + descent) / 2 + 1]
  // The middle of the text lies where its rectangle just clears the gap in this direction.
  const middleX =
    x + dx * gap + Math.sign(Math.round(dx * 100)) * halfWidth * Math.min(1, Math.abs(dx) * 1.42)
  const middleY =
    y + dy * gap + Math.sign(Math.round(dy * 100)) * halfHeight * Math.min(1, Math.abs(dy) * 1.42)
  return {
    left: middleX - halfWidth,
    right: middleX + halfWidth,
    top: middleY - halfHeight,
    bottom: middleY + halfHeight,
  }
}
