import { formatDecimal } from '../../../common/numbers'
import type { Member } from '../../../figures/functionModel'
import { curvePieces, type Plane } from '../../../figures/graphCurve'
import { drawBox, drawCanvasLabel, drawDisc, drawLine, drawPath, type Spot } from '../canvas/drawing'

/** "3", "1,50" */
export const formatGraphNumber = (x: number): string =>
  Math.abs(x - Math.round(x)) < 1e-9
    ? formatDecimal(x)
    : (Math.round(x * 100) / 100 + 0).toFixed(2).replace('.', ',')

/** The distance of the lines behind a graph: 1, 2 or 5 times a power of ten, as many as are good to read. */
export function gridStep(width: number): number {
  const power = 10 ** (Math.ceil(Math.log10(width / 4)) - 1)
  const times = width / power
  return power * (times > 30 ? 5 : times > 14 ? 2 : 1)
}

export interface Rectangles {
  from: number
  to: number
  n: number
}

/** The rectangles under a curve, each as high as the curve in its middle. */
export function riemann(f: Member['f'], { from, to, n }: Rectangles) {
  const width = (to - from) / n
  return Array.from({ length: n }, (_, i) => ({
    x: from + i * width,
    width,
    height: f(from + (i + 0.5) * width),
  })).filter(({ height }) => Number.isFinite(height))
}

const GRID = { color: '#e3e9ee', width: 1 }
const AXIS = { color: '#333', width: 1.4 }
const CURVE = '#c62828'
const TANGENT = '#2e7d32'
const AREA = '#3d6fb6'
const LETTERS = { italic: true, size: 17 }

/** Where it touches, and how steep it is. */
export interface Tangent {
  x: number
  y: number
  slope: number
}

interface GraphPicture {
  /** None while its text isn't understood. */
  fn: Member | null
  zoom: number
  tangent: Tangent | null
  rectangles: Rectangles | null
}

/** Both axes have the same unit, and cross in the middle. */
export function drawGraph(
  ctx: CanvasRenderingContext2D,
  w: number,
  h: number,
  { fn, zoom, tangent, rectangles }: GraphPicture,
): void {
  const width = 12 / zoom
  const unit = w / width
  const [x0, y0] = [w / 2, h / 2]
  const px = (x: number) => x0 + x * unit
  const py = (y: number) => y0 - y * unit

  const step = gridStep(width)
  const lines = (half: number) => {
    const last = Math.floor(half / unit / step)
    return Array.from({ length: 2 * last + 1 }, (_, i) => (i - last) * step)
  }
  const [columns, rows] = [lines(x0), lines(y0)]
  for (const x of columns) drawLine(ctx, [px(x), 0], [px(x), h], GRID)
  for (const y of rows) drawLine(ctx, [0, py(y)], [w, py(y)], GRID)
  drawLine(ctx, [0, y0], [w, y0], AXIS)
  drawLine(ctx, [x0, 0], [x0, h], AXIS)

  const digits = Math.max(0, -Math.floor(Math.log10(step)))
  const tick = { size: 13, color: '#444' }
  for (const x of columns)
    if (x && Math.abs(px(x) - x0) < x0 - 16)
      drawCanvasLabel(ctx, formatDecimal(x, digits), [px(x), y0 + 12], { ...tick, align: 'center' })
  for (const y of rows)
    if (y && Math.abs(py(y) - y0) < y0 - 12)
      drawCanvasLabel(ctx, formatDecimal(y, digits), [x0 + 6, py(y)], tick)
  drawCanvasLabel(ctx, 'x', [w - 12, y0 - 13], LETTERS)
  drawCanvasLabel(ctx, 'y', [x0 - 18, 12], LETTERS)
  drawCanvasLabel(ctx, 'O', [x0 - 18, y0 + 13], LETTERS)

  if (fn) {
    if (rectangles) {
      const look = { fill: '#3d6fb638', color: AREA, width: 1 }
      for (const { x, width: side, height } of riemann(fn.f, rectangles))
        drawBox(ctx, [px(x), py(Math.max(0, height))], side * unit, Math.abs(height) * unit, look)
    }
    const plane: Plane = { height: h, px, py }
    const view = { xmin: -width / 2, xmax: width / 2, ymin: -y0 / unit, ymax: y0 / unit }
    const range = fn.interval && { from: fn.interval.from.x, to: fn.interval.to.x }
    for (const piece of curvePieces(fn.f, { ...view, range }, plane))
      drawPath(ctx, piece, { color: CURVE, width: 2.6 })
  }

  if (!tangent) return
  const touched: Spot = [px(tangent.x), py(tangent.y)]
  const at = (x: number): Spot => [px(x), py(tangent.y + tangent.slope * (x - tangent.x))]
  drawLine(ctx, at(-width / 2), at(width / 2), { color: TANGENT, width: 2 })
  drawLine(ctx, touched, [touched[0], y0], { color: TANGENT, width: 1, dash: [4, 4] })
  drawDisc(ctx, touched, 5, TANGENT)
}
