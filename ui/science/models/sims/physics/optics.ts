import { formatDecimal } from '../../../../common/numbers'
import {
  drawArrow,
  drawBox,
  drawCanvasLabel,
  drawDisc,
  drawLine,
  paintPath,
  type Spot,
} from '../../canvas/drawing'
import { choice, simulation } from '../simulation'

const degreesOf = (radians: number) => (radians * 180) / Math.PI
const radiansOf = (degrees: number) => (degrees * Math.PI) / 180

const [RED, BLUE, GREEN] = ['#dc2626', '#1d4ed8', '#15803d']

/** Behind the boundary; null when all light is thrown back. */
function refracted(n1: number, n2: number, degrees: number): number | null {
  const sine = (n1 / n2) * Math.sin(radiansOf(degrees))
  return sine > 1 ? null : degreesOf(Math.asin(sine))
}

export const RefractionSim = simulation({
  start: { n1: 1, n2: 1.5, i: 40 },
  pace: () => 0,
  side({ n1, n2, i }) {
    const r = refracted(n1, n2, i)
    const limit = n1 > n2 && formatDecimal(degreesOf(Math.asin(n2 / n1)), 1)
    return [
      { slider: 'n1', label: 'Chiết suất môi trường tới n₁', min: 1, max: 2.4, step: 0.01 },
      { slider: 'n2', label: 'Chiết suất môi trường khúc xạ n₂', min: 1, max: 2.4, step: 0.01 },
      { slider: 'i', label: 'Góc tới i', min: 0, max: 89, unit: '°' },
      { tells: 'n₁ sin i = n₂ sin r' },
      { tells: r === null ? '*Phản xạ toàn phần!*' : `r = *${formatDecimal(r, 1)}°*` },
      ...(limit ? [{ tells: `i_{gh} = arcsin(n₂/n₁) = *${limit}°*` }] : []),
      {
        buttons: [
          { label: 'Không khí → nước', set: { n1: 1, n2: 1.33 } },
          { label: 'Thủy tinh → không khí', set: { n1: 1.5, n2: 1 } },
        ],
      },
    ]
  },
  draw(ctx, w, h, { n1, n2, i }) {
    const o: Spot = [w / 2, h / 2]
    const reach = 0.42 * Math.min(w, h)
    const denser = (n: number) => `rgb(37 99 235 / ${0.05 + 0.12 * (n - 1)})`
    drawBox(ctx, [0, 0], w, o[1], { fill: denser(n1) })
    drawBox(ctx, [0, o[1]], w, o[1], { fill: denser(n2) })
    drawLine(ctx, [0, o[1]], [w, o[1]])
    drawLine(ctx, [o[0], o[1] - reach - 10], [o[0], o[1] + reach + 10], {
      color: '#555',
      width: 1,
      dash: [6, 5],
    })
    drawCanvasLabel(ctx, `n₁ = ${formatDecimal(n1)}`, [20, 24], { size: 17, bold: true })
    drawCanvasLabel(ctx, `n₂ = ${formatDecimal(n2)}`, [20, h - 24], { size: 17, bold: true })

    const r = refracted(n1, n2, i)
    const [angle, behind] = [radiansOf(i), radiansOf(r ?? 0)]
    const ray = (side: number, share: number): Spot => [
      o[0] + side * share * reach * Math.sin(angle),
      o[1] - share * reach * Math.cos(angle),
    ]
    drawLine(ctx, ray(-1, 1), o, { color: RED, width: 3 })
    drawArrow(ctx, ray(-1, 1), ray(-1, 0.45), RED, 3)
    ctx.globalAlpha = r === null ? 1 : 0.25
    drawArrow(ctx, o, ray(1, 1), RED, 3)
    ctx.globalAlpha = 1
    const arc = (from: number, to: number, color: string) => {
      ctx.beginPath()
      ctx.arc(...o, 50, from, to)
      paintPath(ctx, { color })
    }
    const up = -Math.PI / 2
    if (i) {
      arc(up - angle, up, BLUE)
      drawCanvasLabel(ctx, 'i', [o[0] - 68 * Math.sin(angle / 2), o[1] - 68 * Math.cos(angle / 2)], {
        color: BLUE,
        size: 18,
        italic: true,
        align: 'center',
      })
    }
    if (r === null) {
      drawCanvasLabel(ctx, 'PHẢN XẠ TOÀN PHẦN', [o[0], o[1] + 0.55 * reach], {
        color: RED,
        size: 22,
        bold: true,
        align: 'center',
      })
      return
    }
    drawArrow(ctx, o, [o[0] + reach * Math.sin(behind), o[1] + reach * Math.cos(behind)], RED, 3)
    if (!r) return
    arc(-up - behind, -up, GREEN)
    drawCanvasLabel(ctx, 'r', [o[0] + 68 * Math.sin(behind / 2), o[1] + 68 * Math.cos(behind / 2)], {
      color: GREEN,
      size: 18,
      italic: true,
      align: 'center',
    })
  },
})

interface Image {
  /** From the lens, in centimetres; below zero on the side of the object. */
  distance: number
  /** Below zero when upside down. */
  times: number
}

/** Null when the rays leave the lens side by side. */
function imageOf(focal: number, distance: number): Image | null {
  if (distance === focal) return null
  const image = (distance * focal) / (distance - focal)
  return { distance: image, times: -image / distance }
}

/** So many centimetres are seen on each side of the lens. */
const SEEN = 55
const [RAY, IMAGE] = ['#d97706', '#7c3aed']

export const LensSim = simulation({
  start: { kind: 'hoi', f: 10, d: 25 },
  pace: () => 0,
  side(values) {
    const { kind, f, d } = values
    const image = imageOf(kind === 'hoi' ? f : -f, d)
    const size = image && Math.abs(image.times)
    return [
      choice(values, 'kind', [
        ['hoi', 'Thấu kính hội tụ'],
        ['phan', 'Thấu kính phân kì'],
      ]),
      { slider: 'f', label: 'Tiêu cự |f|', min: 5, max: 20, unit: ' cm' },
      { slider: 'd', label: 'Khoảng cách vật d', min: 2, max: 50, step: 0.5, unit: ' cm' },
      { tells: '1/f = 1/d + 1/d′' },
      ...(image && size
        ? [
            { tells: `d′ = *${formatDecimal(image.distance)} cm*` },
            { tells: `k = −d′/d = *${formatDecimal(image.times)}*` },
            {
              tells: `Ảnh *${image.distance > 0 ? 'thật, ngược chiều' : 'ảo, cùng chiều'}*, ${size > 1 ? 'lớn hơn' : size < 1 ? 'nhỏ hơn' : 'bằng'} vật`,
            },
          ]
        : [{ tells: 'd′ = *∞ (ảnh ở vô cực)*' }]),
    ]
  },
  draw(ctx, w, h, { kind, f, d }) {
    const isConverging = kind === 'hoi'
    const focal = isConverging ? f : -f
    const image = imageOf(focal, d)
    const scale = (0.45 * w) / SEEN
    const [x0, y0] = [w / 2, 0.52 * h]
    const half = Math.min(130, 0.42 * h)
    const isSeen = image !== null && Math.abs(image.distance) < SEEN
    // The object shrinks when its image would leave the picture.
    const size = Math.min(50, isSeen ? (0.85 * half) / Math.abs(image.times) : 50)
    const place = (distance: number, height: number): Spot => [x0 + distance * scale, y0 - height]

    drawLine(ctx, [10, y0], [w - 10, y0], { color: '#555', width: 1.5 })
    const end = isConverging ? 1 : -1
    for (const way of [-1, 1]) {
      const tip = y0 + way * half
      drawLine(ctx, [x0, y0], [x0, tip], { color: '#2563eb', width: 3 })
      for (const side of [-9, 9])
        drawLine(ctx, [x0, tip], [x0 + side, tip - way * end * 12], { color: '#2563eb', width: 3 })
    }
    for (const side of [-1, 1]) {
      drawDisc(ctx, place(side * f, 0), 4, '#111')
      // A real image hangs below the axis.
      const height = side > 0 && image && image.distance > 0 ? 18 : -18
      drawCanvasLabel(ctx, side === end ? 'F′' : 'F', place(side * f, height), { align: 'center', size: 17 })
    }
    drawCanvasLabel(ctx, 'O', [x0 + 9, y0 + 16], { size: 17 })

    const b = place(-d, size)
    const onLens: Spot = [x0, y0 - size]
    const far = 2000
    /** Through the lens at this height and on, falling by this much for each pixel. */
    const leaving = ([, y]: Spot, fall: number, way: number): Spot => [x0 + way * far, y + way * fall * far]
    const ray = { color: RAY, width: 1.8 }
    const [first, second] = [size / (focal * scale), size / (d * scale)]
    drawLine(ctx, b, onLens, ray)
    drawLine(ctx, onLens, leaving(onLens, first, 1), ray)
    drawLine(ctx, b, leaving([x0, y0], second, 1), ray)
    if (image && image.distance < 0) {
      const back = { ...ray, dash: [6, 5] }
      drawLine(ctx, onLens, leaving(onLens, first, -1), back)
      if (isConverging) drawLine(ctx, b, leaving([x0, y0], second, -1), back)
    }

    drawArrow(ctx, place(-d, 0), b, RED, 3)
    drawCanvasLabel(ctx, 'A', place(-d, -16), { align: 'center', color: RED })
    drawCanvasLabel(ctx, 'B', place(-d, size + 12), { align: 'center', color: RED })
    if (!isSeen) return
    const height = size * image.times
    ctx.globalAlpha = image.distance < 0 ? 0.7 : 1
    drawArrow(ctx, place(image.distance, 0), place(image.distance, height), IMAGE, 3)
    ctx.globalAlpha = 1
    drawCanvasLabel(ctx, 'A′B′', [place(image.distance, 0)[0] + 8, y0 - height / 2], { color: IMAGE })
  },
})
