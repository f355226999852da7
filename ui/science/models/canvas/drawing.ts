/** Paints a picture of `w` by `h` pixels. */
export type Draw = (ctx: CanvasRenderingContext2D, w: number, h: number) => void

export type Spot = readonly [x: number, y: number]

export interface Stroke {
  /** Black, unless there is an area to fill. */
  color?: string
  width?: number
  dash?: number[]
  /** Of the area within. */
  fill?: string
  closed?: boolean
}

/** Paints whatever path the context holds. */
export function paintPath(
  ctx: CanvasRenderingContext2D,
  { fill, color = fill ? undefined : '#111', width = 2, dash = [] }: Stroke,
): void {
  if (fill) {
    ctx.fillStyle = fill
    ctx.fill()
  }
  if (!color) return
  ctx.strokeStyle = color
  ctx.lineWidth = width
  ctx.setLineDash(dash)
  ctx.stroke()
  ctx.setLineDash([])
}

export function drawPath(
  ctx: CanvasRenderingContext2D,
  points: readonly Spot[],
  { closed, ...look }: Stroke = {},
): void {
  ctx.beginPath()
  for (const [x, y] of points) ctx.lineTo(x, y)
  if (closed) ctx.closePath()
  paintPath(ctx, look)
}

export const drawLine = (ctx: CanvasRenderingContext2D, from: Spot, to: Spot, look?: Stroke): void =>
  drawPath(ctx, [from, to], look)

export function drawBox(
  ctx: CanvasRenderingContext2D,
  [x, y]: Spot,
  width: number,
  height: number,
  look: Stroke,
  corner = 0,
): void {
  ctx.beginPath()
  ctx.roundRect(x, y, width, height, corner)
  paintPath(ctx, look)
}

export function drawDisc(
  ctx: CanvasRenderingContext2D,
  [x, y]: Spot,
  radius: number,
  fill: string,
  look: Stroke = {},
): void {
  ctx.beginPath()
  ctx.arc(x, y, radius, 0, 2 * Math.PI)
  paintPath(ctx, { fill, ...look })
}

export function drawArrow(
  ctx: CanvasRenderingContext2D,
  [x1, y1]: Spot,
  [x2, y2]: Spot,
  color = '#111',
  width = 2,
): void {
  const length = Math.hypot(x2 - x1, y2 - y1)
  if (length < 1) return
  const head = Math.min(6 + 2 * width, length)
  const angle = Math.atan2(y2 - y1, x2 - x1)
  const corner = (side: number): Spot => [
    x2 - head * Math.cos(angle + side * 0.4),
    y2 - head * Math.sin(angle + side * 0.4),
  ]
  // The shaft ends within the head, whose tip stays sharp.
  const shaft: Spot = [x2 - 0.8 * head * Math.cos(angle), y2 - 0.8 * head * Math.sin(angle)]
  drawLine(ctx, [x1, y1], shaft, { color, width })
  drawPath(ctx, [[x2, y2], corner(1), corner(-1)], { fill: color })
}

interface LabelLook {
  color?: string
  size?: number
  align?: 'left' | 'center' | 'right'
  bold?: boolean
  italic?: boolean
  /** What the letters stand out from; none on a ground of one colour. */
  halo?: string | null
}

const FONTS = '"Segoe UI", "Noto Sans", "Liberation Sans", Arial, sans-serif'
const MARGIN = 5

/** "v_{y}" has its y below the line. */
const piecesOf = (text: string) => text.split(/_\{(.+?)\}/).map((piece, i) => ({ piece, isLow: i % 2 === 1 }))

/** A text centred on its height; near the border it moves inwards, so that none is ever cut. */
export function drawCanvasLabel(
  ctx: CanvasRenderingContext2D,
  text: string,
  [x, y]: Spot,
  { color = '#111', size = 16, align = 'left', bold, italic, halo = '#fffd' }: LabelLook = {},
): void {
  const fontOf = (isLow: boolean) =>
    `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${isLow ? 0.72 * size : size}px ${FONTS}`
  const pieces = piecesOf(text).map(({ piece, isLow }) => {
    ctx.font = fontOf(isLow)
    return { piece, isLow, width: ctx.measureText(piece).width }
  })
  const width = pieces.reduce((sum, each) => sum + each.width, 0)
  const { a: scale } = ctx.getTransform()
  const [right, bottom] = [ctx.canvas.width / scale - MARGIN, ctx.canvas.height / scale - MARGIN]
  const start = x - width * { left: 0, center: 0.5, right: 1 }[align]
  let at = Math.max(MARGIN, Math.min(right - width, start))
  const middle = Math.max(MARGIN + size / 2, Math.min(bottom - size / 2, y))
  ctx.textBaseline = 'middle'
  ctx.textAlign = 'left'
  ctx.lineJoin = 'round'
  for (const each of pieces) {
    const line = middle + (each.isLow ? 0.3 * size : 0)
    ctx.font = fontOf(each.isLow)
    if (halo) {
      ctx.strokeStyle = halo
      ctx.lineWidth = 0.3 * size
      ctx.strokeText(each.piece, at, line)
    }
    ctx.fillStyle = color
    ctx.fillText(each.piece, at, line)
    at += each.width
  }
}
