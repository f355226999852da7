import {
  drawBox,
  drawCanvasLabel,
  drawDisc,
  drawLine,
  drawPath,
  paintPath,
  type Spot,
} from '../../canvas/drawing'
import { choice, simulation } from '../simulation'

type Plan = 'dv' | 'tv'

/** Paints around the middle of the cell, which is one unit from its upper and lower border. */
type Paint = (ctx: CanvasRenderingContext2D, clock: number) => void

interface Organelle {
  name: string
  note: string
  /** In which cells it is drawn: how, and where its label points. */
  parts: Partial<Record<Plan, { at: Spot; paint: Paint }>>
}

const THIN = 0.016

function oval(ctx: CanvasRenderingContext2D, [x, y]: Spot, rx: number, ry: number, angle = 0): void {
  ctx.beginPath()
  ctx.ellipse(x, y, rx, ry, angle, 0, 2 * Math.PI)
}

/** Paints something as if it lay level at the middle. */
function placed(ctx: CanvasRenderingContext2D, [x, y]: Spot, angle: number, paint: () => void): void {
  ctx.save()
  ctx.translate(x, y)
  ctx.rotate(angle)
  paint()
  ctx.restore()
}

const mitochondria =
  (...places: readonly [x: number, y: number, angle: number][]): Paint =>
  (ctx) => {
    for (const [x, y, angle] of places)
      placed(ctx, [x, y], angle, () => {
        oval(ctx, [0, 0], 0.21, 0.1)
        paintPath(ctx, { fill: '#fdba74', color: '#c2410c', width: 1.6 * THIN })
        const folds = Array.from({ length: 9 }, (_, i): Spot => [-0.145 + 0.036 * i, i % 2 ? 0.05 : -0.05])
        drawPath(ctx, folds, { color: '#c2410c', width: THIN })
      })
  }

const chloroplasts =
  (...places: readonly [x: number, y: number, angle: number][]): Paint =>
  (ctx) => {
    for (const [x, y, angle] of places)
      placed(ctx, [x, y], angle, () => {
        oval(ctx, [0, 0], 0.2, 0.105)
        paintPath(ctx, { fill: '#4ade80', color: '#15803d', width: 1.6 * THIN })
        for (const away of [-0.11, -0.035, 0.04, 0.115])
          drawBox(ctx, [away - 0.02, -0.045], 0.035, 0.09, { fill: '#166534' }, 0.01)
      })
  }

/** Sheets around a nucleus. */
const reticulum =
  ([x, y]: Spot, nearest: number, from: number, to: number): Paint =>
  (ctx) => {
    for (let j = 0; j < 4; j++) {
      ctx.beginPath()
      ctx.arc(x, y, nearest + 0.062 * j, from + 0.06 * j, to - 0.06 * j)
      paintPath(ctx, { color: '#c026d3', width: 2 * THIN })
    }
  }

const nucleus =
  (at: Spot, radius: number): Paint =>
  (ctx) => {
    drawDisc(ctx, at, radius, '#ddd6fe', { color: '#7c3aed', width: 1.8 * THIN })
    drawDisc(ctx, [at[0] + 0.05, at[1] - 0.04], 0.3 * radius, '#7c3aed')
  }

const golgi =
  ([x, y]: Spot): Paint =>
  (ctx) => {
    for (let j = 0; j < 4; j++) {
      ctx.beginPath()
      ctx.arc(x, y + 0.3, 0.2 + 0.056 * j, 1.25 * Math.PI, 1.75 * Math.PI)
      paintPath(ctx, { color: '#0891b2', width: 2.4 * THIN })
    }
  }

const ribosomes =
  (places: readonly Spot[]): Paint =>
  (ctx) => {
    for (const at of places) drawDisc(ctx, at, 0.026, '#1e293b')
  }

const block = (rx: number, ry: number, corner: number, fill: string, color: string, width: number): Paint => {
  const look = { fill, color, width: width * THIN }
  return (ctx) => drawBox(ctx, [-rx, -ry], 2 * rx, 2 * ry, look, corner)
}

const membraneOfAnimal: Paint = (ctx, clock) => {
  const outline = Array.from({ length: 90 }, (_, i): Spot => {
    const angle = (i / 45) * Math.PI
    const reach = 1 + 0.03 * Math.sin(5 * angle + clock)
    return [1.2 * reach * Math.cos(angle), 0.95 * reach * Math.sin(angle)]
  })
  drawPath(ctx, outline, { fill: '#fef9c3', color: '#92400e', width: 2 * THIN, closed: true })
}

const ANIMAL_NUCLEUS: Spot = [-0.12, 0]
const PLANT_NUCLEUS: Spot = [-0.76, -0.42]
const FREE_IN_ANIMAL: Spot[] = [
  [-0.7, -0.1],
  [-0.85, 0.08],
  [-0.6, 0.12],
  [-0.15, -0.5],
  [0.05, -0.62],
  [0.2, -0.5],
  [0.35, -0.72],
  [0.9, 0.05],
  [0.75, -0.02],
  [0.95, -0.15],
  [-0.1, 0.62],
  [0.08, 0.74],
  [0.2, 0.6],
  [-0.28, 0.75],
]
const FREE_IN_PLANT: Spot[] = [
  [-0.4, -0.66],
  [-0.3, -0.6],
  [-0.33, -0.72],
  [0.42, -0.7],
  [0.5, -0.62],
  [0.35, 0.68],
  [0.45, 0.62],
  [0.42, 0.74],
  [0.98, 0.32],
  [0.9, 0.26],
]

/** From the outside to the inside, as they are painted. */
const ORGANELLES: readonly Organelle[] = [
  {
    name: 'Thành tế bào',
    note: 'Bằng cellulose, giữ hình dạng và bảo vệ tế bào thực vật.',
    parts: { tv: { at: [-0.4, -0.98], paint: block(1.2, 1, 0.12, '#bbf7d0', '#15803d', 4) } },
  },
  {
    name: 'Màng sinh chất',
    note: 'Bao bọc tế bào, kiểm soát các chất ra vào (thấm chọn lọc).',
    parts: {
      dv: { at: [0.85, -0.66], paint: membraneOfAnimal },
      tv: { at: [0.6, -0.91], paint: block(1.13, 0.93, 0.09, '#f0fdf4', '#92400e', 2) },
    },
  },
  {
    name: 'Nhân',
    note: 'Chứa vật chất di truyền (DNA), điều khiển mọi hoạt động sống của tế bào.',
    parts: {
      dv: { at: [-0.04, -0.12], paint: nucleus(ANIMAL_NUCLEUS, 0.28) },
      tv: { at: [-0.66, -0.55], paint: nucleus(PLANT_NUCLEUS, 0.24) },
    },
  },
  {
    name: 'Lục lạp',
    note: 'Chứa diệp lục, thực hiện quang hợp.',
    parts: {
      tv: {
        at: [0.1, -0.72],
        paint: chloroplasts([0.02, -0.72, 0.1], [0.88, -0.55, 1.1], [-0.78, 0.62, 0.4]),
      },
    },
  },
  {
    name: 'Không bào',
    note: 'Chứa nước, muối khoáng, chất dự trữ; tế bào thực vật có không bào trung tâm lớn.',
    parts: {
      tv: {
        at: [0.35, -0.1],
        paint(ctx) {
          oval(ctx, [0.16, 0], 0.54, 0.52)
          paintPath(ctx, { fill: '#bfdbfecc', color: '#2563eb', width: 1.6 * THIN })
        },
      },
    },
  },
  {
    name: 'Ti thể',
    note: '“Nhà máy năng lượng”: hô hấp tế bào, tạo ATP.',
    parts: {
      dv: { at: [0.68, -0.36], paint: mitochondria([0.62, -0.36, -0.5], [-0.62, 0.5, 0.4]) },
      tv: { at: [0.94, 0.02], paint: mitochondria([0.92, 0, 1.5], [-0.22, 0.74, 0]) },
    },
  },
  {
    name: 'Lưới nội chất',
    note: 'Tổng hợp protein (lưới nội chất hạt) và lipid (lưới nội chất trơn), vận chuyển chất.',
    parts: {
      dv: { at: [0.28, 0.24], paint: reticulum(ANIMAL_NUCLEUS, 0.34, -0.55, 1.35) },
      tv: { at: [-0.6, 0.08], paint: reticulum(PLANT_NUCLEUS, 0.31, 0.95, 2.1) },
    },
  },
  {
    name: 'Bộ máy Golgi',
    note: 'Thu nhận, biến đổi, đóng gói và phân phối sản phẩm.',
    parts: {
      dv: { at: [0.72, 0.36], paint: golgi([0.66, 0.42]) },
      tv: { at: [0.84, 0.53], paint: golgi([0.78, 0.6]) },
    },
  },
  {
    name: 'Ribosome',
    note: 'Nơi tổng hợp protein.',
    parts: {
      dv: { at: [0.2, 0.6], paint: ribosomes(FREE_IN_ANIMAL) },
      tv: { at: [0.45, 0.62], paint: ribosomes(FREE_IN_PLANT) },
    },
  },
  {
    name: 'Trung thể',
    note: 'Hình thành thoi phân bào ở tế bào động vật.',
    parts: {
      dv: {
        at: [-0.5, -0.5],
        paint(ctx) {
          const look = { fill: '#86efac', color: '#15803d', width: THIN }
          drawBox(ctx, [-0.6, -0.62], 0.07, 0.2, look, 0.01)
          drawBox(ctx, [-0.5, -0.5], 0.2, 0.07, look, 0.01)
        },
      },
    },
  },
]

const LABEL = 16

export const CellStructureSim = simulation({
  start: { plan: 'dv', hasNames: true as boolean, chosen: null as string | null },
  side(values) {
    const { plan, hasNames, chosen } = values
    const note = ORGANELLES.find(({ name }) => name === chosen)?.note
    return [
      choice(values, 'plan', [
        ['dv', 'Tế bào động vật'],
        ['tv', 'Tế bào thực vật'],
      ]),
      { check: 'Hiện chú thích', isOn: hasNames, set: { hasNames: !hasNames } },
      { hint: 'Bấm để làm nổi bật' },
      {
        buttons: ORGANELLES.filter(({ parts }) => parts[plan as Plan]).map(({ name }) => ({
          label: name,
          isOn: name === chosen,
          set: { chosen: name === chosen ? null : name },
        })),
      },
      ...(note ? [{ tells: note }] : []),
    ]
  },
  draw(ctx, w, h, { plan, hasNames, chosen }, clock) {
    const names = 130
    const unit = Math.min((w - (hasNames ? names + 50 : 30)) / 2.5, (h - 24) / 2.1)
    const [x0, y0] = [16 + 1.22 * unit, h / 2]
    const shown = ORGANELLES.flatMap(({ name, parts }) => {
      const part = parts[plan as Plan]
      return part ? [{ name, ...part }] : []
    })
    ctx.save()
    ctx.translate(x0, y0)
    ctx.scale(unit, unit)
    for (const { name, paint } of shown) {
      if (name === chosen) {
        ctx.shadowColor = '#facc15'
        ctx.shadowBlur = 26
      }
      paint(ctx, clock)
      // One glow alone is too faint for the last row.
      for (let again = 0; again < 3 && name === chosen; again++) paint(ctx, clock)
      ctx.shadowBlur = 0
    }
    ctx.restore()
    if (!hasNames) return
    const step = (h - 2 * LABEL - 16) / (shown.length - 1)
    for (const [i, { name, at }] of shown.toSorted((a, b) => a.at[1] - b.at[1]).entries()) {
      const isChosen = name === chosen
      const from: Spot = [x0 + at[0] * unit, y0 + at[1] * unit]
      const to: Spot = [w - names - 8, LABEL + 8 + i * step]
      const color = isChosen ? '#a16207' : '#475569'
      drawLine(ctx, from, to, { color: isChosen ? '#eab308' : color, width: isChosen ? 2.5 : 1.2 })
      drawDisc(ctx, from, 3, color)
      drawCanvasLabel(ctx, name, [w - names, to[1]], {
        size: LABEL,
        bold: true,
        color: isChosen ? color : '#111',
      })
    }
  },
})
