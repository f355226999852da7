import { formatDecimal } from '../../../../common/numbers'
import { drawArrow, drawBox, drawCanvasLabel, drawDisc, drawPath, type Spot } from '../../canvas/drawing'
import { simulation } from '../simulation'

const G = 9.8

interface Throw {
  /** Of the start, in m/s. */
  vx: number
  vy: number
  /** How long it flies, how far and how high. */
  time: number
  range: number
  top: number
}

function thrown(speed: number, degrees: number, height: number): Throw {
  const angle = (degrees * Math.PI) / 180
  const [vx, vy] = [speed * Math.cos(angle), speed * Math.sin(angle)]
  const time = (vy + Math.sqrt(vy * vy + 2 * G * height)) / G
  return { vx, vy, time, range: vx * time, top: height + (vy * vy) / (2 * G) }
}

const GROUND = 74
/** Of the ball on the ground, in seconds of the clock. */
const REST = 1.2

export const ProjectileSim = simulation({
  start: { v0: 20, a: 45, h0: 0 },
  side({ v0, a, h0 }) {
    const { time, range, top } = thrown(v0, a, h0)
    return [
      { slider: 'v0', label: 'Vận tốc đầu v₀', min: 5, max: 40, unit: ' m/s' },
      { slider: 'a', label: 'Góc ném α', min: 0, max: 85, unit: '°' },
      { slider: 'h0', label: 'Độ cao ban đầu h', min: 0, max: 40, unit: ' m' },
      { tells: `Thời gian bay: *${formatDecimal(time)}* s` },
      { tells: `Tầm xa L = *${formatDecimal(range)}* m` },
      { tells: `Độ cao cực đại H = *${formatDecimal(top)}* m` },
      { hint: 'Theo phương ngang: chuyển động đều. Theo phương đứng: rơi tự do (g = 9,8 m/s²).' },
    ]
  },
  draw(ctx, w, h, { v0, a, h0 }, t) {
    const { vx, vy, time, range, top } = thrown(v0, a, h0)
    const ground = h - GROUND
    // Arrows stay in the picture: to the right of the landing, and within the ground below it.
    const arrow = Math.min(3, (GROUND - 14) / Math.max(vy, G * time - vy, 1))
    const left = 50
    const right = 46 + arrow * vx
    const scale = Math.min((w - left - right) / Math.max(range, 10), (ground - 56) / Math.max(top, 3))
    const at = (seconds: number): Spot => [
      left + vx * seconds * scale,
      ground - (h0 + vy * seconds - (G * seconds * seconds) / 2) * scale,
    ]
    drawBox(ctx, [0, ground], w, GROUND, { fill: '#bbf7d0' })
    if (h0) drawBox(ctx, [20, ground - h0 * scale], 30, h0 * scale, { fill: '#a8a29e' })
    drawPath(
      ctx,
      Array.from({ length: 101 }, (_, i) => at((i / 100) * time)),
      { color: '#64748b', dash: [6, 5] },
    )
    const flown = Math.min((1.2 * t) % (time + REST), time)
    const ball = at(flown)
    drawDisc(ctx, ball, 10, '#ea580c', { color: '#9a3412', width: 1.5 })
    const [dx, dy] = [vx * arrow, -(vy - G * flown) * arrow]
    const [x, y] = ball
    drawArrow(ctx, ball, [x + dx, y], '#2563eb')
    drawArrow(ctx, ball, [x, y + dy], '#15803d')
    drawArrow(ctx, ball, [x + dx, y + dy], '#dc2626', 2.5)
    drawCanvasLabel(ctx, 'v_{x}', [x + dx + 6, y], { color: '#2563eb' })
    if (Math.abs(dy) > 6) drawCanvasLabel(ctx, 'v_{y}', [x - 24, y + dy], { color: '#15803d' })
    drawCanvasLabel(ctx, `L = ${formatDecimal(range, 1)} m`, [left + (range * scale) / 2, ground + 26], {
      color: '#166534',
      bold: true,
      align: 'center',
      halo: null,
    })
  },
})
