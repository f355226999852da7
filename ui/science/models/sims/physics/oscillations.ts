import { formatDecimal } from '../../../../common/numbers'
import {
  drawArrow,
  drawBox,
  drawCanvasLabel,
  drawLine,
  drawPath,
  paintPath,
  type Spot,
} from '../../canvas/drawing'
import { simulation } from '../simulation'

const TURN = 2 * Math.PI
const BLUE = '#1d4ed8'

/** How the angle went in the last three periods. */
function drawCourse(ctx: CanvasRenderingContext2D, w: number, h: number, phase: number): void {
  const [x0, y0] = [0.58 * w, 0.5 * h]
  drawArrow(ctx, [x0, y0], [x0 + 0.38 * w, y0])
  drawArrow(ctx, [x0, y0 + 0.18 * h], [x0, y0 - 0.18 * h])
  drawCanvasLabel(ctx, 't', [x0 + 0.38 * w - 8, y0 + 16], { italic: true })
  drawCanvasLabel(ctx, 'α', [x0 - 16, y0 - 0.18 * h], { italic: true })
  const first = Math.max(0, phase - 3 * TURN)
  const course = Array.from({ length: 201 }, (_, k): Spot => {
    const at = (k / 200) * 3 * TURN
    return [x0 + (k / 200) * 0.38 * w, y0 - 0.15 * h * Math.cos(first + at)]
  })
  const seen = Math.ceil(((phase - first) / (3 * TURN)) * 200)
  drawPath(ctx, course.slice(0, seen + 1), { color: BLUE, width: 2.4 })
}

export const PendulumSim = simulation({
  start: { l: 1, a0: 10, g: 9.8 },
  pace: ({ l, g }) => Math.sqrt(g / l),
  side({ l, g }) {
    const period = TURN * Math.sqrt(l / g)
    return [
      { slider: 'l', label: 'Chiều dài ℓ', min: 0.2, max: 2, step: 0.05, unit: ' m' },
      { slider: 'a0', label: 'Biên độ góc α₀', min: 2, max: 20, unit: '°' },
      { slider: 'g', label: 'g', min: 1.6, max: 11, step: 0.1, unit: ' m/s²' },
      { tells: `T = 2π√(ℓ/g) = *${formatDecimal(period, 3)}* s` },
      { tells: `f = *${formatDecimal(1 / period, 3)}* Hz` },
      { hint: 'Biên độ góc nhỏ (α₀ ≤ 10°): dao động điều hòa, chu kì không phụ thuộc khối lượng.' },
    ]
  },
  draw(ctx, w, h, { l, a0 }, phase) {
    const degrees = a0 * Math.cos(phase)
    const angle = (degrees * Math.PI) / 180
    const [x, y]: Spot = [0.3 * w, 40]
    const length = (h - 110) * (0.28 + 0.36 * l)
    const bob: Spot = [x + length * Math.sin(angle), y + length * Math.cos(angle)]
    drawBox(ctx, [x - 80, 30], 160, 10, { fill: '#78716c' })
    drawLine(ctx, [x, y], [x, y + length + 26], { color: '#888', width: 1, dash: [6, 5] })
    drawLine(ctx, [x, y], bob)
    ctx.beginPath()
    ctx.arc(x, y, 60, Math.PI / 2, Math.PI / 2 - angle, angle > 0)
    paintPath(ctx, { color: BLUE })
    const shade = ctx.createRadialGradient(bob[0] - 5, bob[1] - 6, 2, ...bob, 16)
    shade.addColorStop(0, '#fecaca')
    shade.addColorStop(1, '#b91c1c')
    ctx.beginPath()
    ctx.arc(...bob, 16, 0, TURN)
    ctx.fillStyle = shade
    ctx.fill()
    drawCanvasLabel(ctx, `α = ${formatDecimal(degrees, 1)}°`, [x + 30, 112], { color: BLUE })
    drawCanvasLabel(ctx, 'ℓ', [(x + bob[0]) / 2 - 16, (y + bob[1]) / 2 + 24], {
      size: 18,
      bold: true,
      align: 'center',
    })
    drawCourse(ctx, w, h, phase)
  },
})

/** Real springs are too fast to be watched. */
const SLOWED = 0.35
const [KINETIC, POTENTIAL] = ['#dc2626', '#2563eb']

export const SpringSim = simulation({
  start: { k: 100, m: 0.25, a: 5 },
  pace: ({ k, m }) => SLOWED * Math.sqrt(k / m),
  side({ k, m, a }) {
    const speed = Math.sqrt(k / m)
    return [
      { slider: 'k', label: 'Độ cứng k', min: 20, max: 200, step: 5, unit: ' N/m' },
      { slider: 'm', label: 'Khối lượng m', min: 0.05, max: 1, step: 0.05, unit: ' kg' },
      { slider: 'a', label: 'Biên độ A', min: 1, max: 10, unit: ' cm' },
      { tells: `ω = √(k/m) = *${formatDecimal(speed)}* rad/s` },
      { tells: `T = 2π√(m/k) = *${formatDecimal(TURN / speed, 3)}* s` },
      { tells: `W = ½kA² = *${formatDecimal((k * (a / 100) ** 2) / 2, 4)}* J` },
      { hint: `Hình chạy chậm lại, bằng ${formatDecimal(SLOWED)} lần tốc độ thật.` },
    ]
  },
  draw(ctx, w, h, { k, m, a }, phase) {
    const y = 0.36 * h
    const scale = 0.03 * w
    const x = 0.5 * w + scale * a * Math.cos(phase)
    drawBox(ctx, [26, y - 70], 14, 110, { fill: '#78716c' })
    drawBox(ctx, [26, y + 36], w - 40, 6, { fill: '#78716c' })
    const left = x - 36
    const coil = Array.from(
      { length: 15 },
      (_, i): Spot => [40 + ((i + 1) / 16) * (left - 40), y + (i % 2 ? 14 : -14)],
    )
    drawPath(ctx, [[40, y], ...coil, [left, y]], { color: '#475569', width: 2.4 })
    drawBox(ctx, [left, y - 32], 72, 68, { fill: '#2563eb' }, 4)
    drawCanvasLabel(ctx, 'm', [x, y + 2], {
      color: '#fff',
      size: 22,
      bold: true,
      align: 'center',
      halo: null,
    })
    for (const [name, place] of [
      ['−A', -a],
      ['O', 0],
      ['+A', a],
    ] as const) {
      const at = 0.5 * w + place * scale
      drawLine(ctx, [at, y + 46], [at, y + 66], { color: '#555', width: 1, dash: [4, 4] })
      drawCanvasLabel(ctx, name, [at, y + 78], { align: 'center', size: a < 2 ? 12 : 16 })
    }
    // The fastest are drawn shorter, so that they stay in the picture.
    const top = a * Math.sqrt(k / m)
    const speed = -top * Math.sin(phase)
    const tip = x + speed * Math.min(0.08 * scale, (0.18 * w) / top)
    drawArrow(ctx, [x, y - 50], [tip, y - 50], '#15803d', 3)
    drawCanvasLabel(ctx, 'v', [tip + (speed < 0 ? -14 : 8), y - 50], { color: '#15803d', bold: true })

    const stretched = Math.cos(phase) ** 2
    for (const [i, [name, color, share]] of (
      [
        ['Động năng', KINETIC, 1 - stretched],
        ['Thế năng', POTENTIAL, stretched],
      ] as const
    ).entries()) {
      const middle = 0.72 * h + 34 * i
      drawBox(ctx, [0.25 * w, middle - 10], 0.5 * w, 20, { fill: '#e5e7eb' }, 4)
      drawBox(ctx, [0.25 * w, middle - 10], 0.5 * w * share, 20, { fill: color }, 4)
      drawCanvasLabel(ctx, name, [0.25 * w - 10, middle], { color, align: 'right' })
    }
    drawCanvasLabel(ctx, 'Cơ năng không đổi: W_{đ} + W_{t} = W', [0.25 * w, 0.72 * h + 68])
  },
})
