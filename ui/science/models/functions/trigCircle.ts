import { formatDecimal } from '../../../common/numbers'
import { drawCanvasLabel, drawDisc, drawLine, paintPath, type Spot } from '../canvas/drawing'

const SPECIAL = [0, 30, 45, 60, 90, 120, 135, 150, 180, 210, 225, 240, 270, 300, 315, 330, 360]
const SNAP = 4

/** The angle of a place seen from the middle, where y grows downwards; near a special angle it is that one. */
export function angleTo(dx: number, dy: number, isSnapping: boolean): number {
  const angle = (Math.atan2(-dy, dx) * 180) / Math.PI
  const turned = angle < 0 ? angle + 360 : angle
  const special = isSnapping ? SPECIAL.find((each) => Math.abs(each - turned) < SNAP) : undefined
  return (special ?? turned) % 360
}

/** "5π/6", or radians for an angle that has no such name. */
export function angleAsPiFraction(degrees: number): string {
  for (const part of [1, 2, 3, 4, 6, 12]) {
    const times = (degrees * part) / 180
    const whole = Math.round(times)
    if (Math.abs(times - whole) > 1e-6) continue
    if (!whole) return '0'
    return `${whole === 1 ? '' : whole}π${part === 1 ? '' : `/${part}`}`
  }
  return formatDecimal((degrees * Math.PI) / 180, 3)
}

export interface TrigValues {
  sin: number
  cos: number
  /** Null where there is none. */
  tan: number | null
  cot: number | null
}

export function trigValues(degrees: number): TrigValues {
  const angle = (degrees * Math.PI) / 180
  const exact = (value: number) => (Math.abs(value) < 1e-9 ? 0 : value)
  const [sin, cos] = [exact(Math.sin(angle)), exact(Math.cos(angle))]
  return { sin, cos, tan: cos ? sin / cos : null, cot: sin ? cos / sin : null }
}

export const COLOURS = { sin: '#c62828', cos: '#1565c0', tan: '#2e7d32' }

export function drawTrigCircle(
  ctx: CanvasRenderingContext2D,
  w: number,
  h: number,
  degrees: number,
  hasTangents: boolean,
): void {
  const angle = (degrees * Math.PI) / 180
  const { sin, cos, tan } = trigValues(degrees)
  // With tangents there is room for that of 60°.
  const radius = (hasTangents ? 0.275 : 0.36) * Math.min(w, h)
  const centre: Spot = [w / 2, h / 2]
  const [cx, cy] = centre
  const m: Spot = [cx + radius * cos, cy - radius * sin]
  const reach = radius + 40
  const axis = { color: '#333', width: 1.3 }
  const name = (text: string, dx: number, dy: number) =>
    drawCanvasLabel(ctx, text, [cx + dx, cy + dy], { italic: true, size: 17, color: '#333', align: 'center' })

  drawLine(ctx, [cx - reach, cy], [cx + reach, cy], axis)
  drawLine(ctx, [cx, cy - reach], [cx, cy + reach], axis)
  ctx.beginPath()
  ctx.arc(cx, cy, radius, 0, 2 * Math.PI)
  paintPath(ctx, { color: '#333' })

  if (hasTangents && tan !== null && Math.abs(cos) > 0.02) {
    const t: Spot = [cx + radius, cy - radius * tan]
    const look = { color: COLOURS.tan, width: 1.2 }
    drawLine(ctx, [cx + radius, 0], [cx + radius, h], look)
    drawLine(ctx, centre, t, { ...look, dash: [3, 3] })
    drawLine(ctx, [cx + radius, cy], t, { color: COLOURS.tan, width: 4 })
    drawDisc(ctx, t, 4, COLOURS.tan)
    drawCanvasLabel(ctx, 'tan', [t[0] + 9, t[1] - 6], { italic: true, size: 17, color: COLOURS.tan })
  }

  ctx.beginPath()
  ctx.arc(cx, cy, 34, 0, -angle, true)
  paintPath(ctx, { color: '#ef6c00', width: 2.4 })
  drawLine(ctx, centre, m, { width: 1.8 })
  drawLine(ctx, m, [m[0], cy], { color: COLOURS.cos, width: 1.2, dash: [5, 4] })
  drawLine(ctx, m, [cx, m[1]], { color: COLOURS.sin, width: 1.2, dash: [5, 4] })
  drawLine(ctx, centre, [m[0], cy], { color: COLOURS.cos, width: 4 })
  drawLine(ctx, centre, [cx, m[1]], { color: COLOURS.sin, width: 4 })

  name('cos', reach - 4, -14)
  name('sin', 20, 6 - reach)
  name('O', -12, 14)
  name('A', radius + 12, 15)
  name("A'", -radius - 14, 15)
  name('B', 13, -radius - 12)
  name("B'", 14, radius + 14)
  drawDisc(ctx, m, 7, '#111')
  drawDisc(ctx, m, 3, '#fff')
  drawCanvasLabel(ctx, 'M', [m[0] + (cos >= 0 ? 20 : -20), m[1] + (sin >= 0 ? -16 : 16)], {
    italic: true,
    bold: true,
    size: 19,
    align: 'center',
  })
}
