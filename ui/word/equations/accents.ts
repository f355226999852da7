import { quadraticPoints, rectangle, strokePolygon } from './delimiters'
import type { EquationAtom } from './equationAtom'
import type { DrawOp } from './equationBox'

/** The sign over a formula from `left` to `right` whose ink reaches up to `over`, and its own top. */
export function accentShape(
  accent: (EquationAtom & { kind: 'acc' })['accent'],
  left: number,
  right: number,
  over: number,
  size: number,
): { operations: DrawOp[]; top: number } {
  const thickness = 0.035 * size
  const width = right - left
  const centre = (left + right) / 2
  const polygon = (...points: [x: number, y: number][]): DrawOp => ({
    kind: 'polygon',
    points: points.map(([x, y]) => ({ x, y })),
  })
  switch (accent) {
    case 'vec': {
      const y = -(over + 0.14 * size)
      const head = 0.17 * size
      const half = 0.075 * size
      const shaft = rectangle(left, y - thickness / 2, right - 0.6 * head, y + thickness / 2)
      const tip = polygon(
        [right, y],
        [right - head, y - half],
        [right - 0.75 * head, y],
        [right - head, y + half],
      )
      return { operations: [shaft, tip], top: -y + half }
    }
    case 'bar': {
      const y = -(over + 0.1 * size)
      return {
        operations: [rectangle(left, y - thickness / 2, right, y + thickness / 2)],
        top: -y + thickness,
      }
    }
    case 'hat': {
      const y = -(over + 0.06 * size)
      const height = 0.14 * size
      const half = Math.min(width / 2, 0.3 * size + 0.25 * width)
      const hat = polygon(
        [centre - half, y],
        [centre, y - height],
        [centre + half, y],
        [centre + half - 1.2 * thickness, y],
        [centre, y - height + 1.3 * thickness],
        [centre - half + 1.2 * thickness, y],
      )
      return { operations: [hat], top: -y + height }
    }
    case 'tilde': {
      const y = -(over + 0.12 * size)
      const height = 0.05 * size
      const wave = Array.from({ length: 17 }, (_, i) => ({
        x: left + (width * i) / 16,
        y: y - height * Math.sin((2 * Math.PI * i) / 16),
      }))
      return { operations: [strokePolygon(wave, () => thickness)], top: -y + height + thickness }
    }
    case 'arc': {
      const y = -(over + 0.06 * size)
      const height = Math.min(0.16 * size, 0.18 * width)
      const curve = quadraticPoints({ x: left, y }, { x: centre, y: y - 2 * height }, { x: right, y }, 20)
      const stroke = strokePolygon(curve, (i) => 0.012 * size + 0.025 * size * Math.sin((Math.PI * i) / 20))
      return { operations: [stroke], top: -y + height + thickness }
    }
    case 'dot': {
      const y = -(over + 0.12 * size)
      const radius = 0.045 * size
      const circle = Array.from({ length: 12 }, (_, i): [number, number] => [
        centre + radius * Math.cos((Math.PI * i) / 6),
        y + radius * Math.sin((Math.PI * i) / 6),
      ])
      return { operations: [polygon(...circle)], top: -y + radius }
    }
  }
}
