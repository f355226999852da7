import type { Matrix } from '../../../ui/common/matrix'

/** In degrees, and longer by two factors. */
export const turned = (angle: number, wide: number, high: number): Matrix => {
  const [c, s] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
  return [c * wide, -s * wide, s * high, c * high, 0, 0]
}

/** A number as a drawing needs it. */
export const short = (n: number): string => (Number.isFinite(n) ? String(Math.round(n * 1000) / 1000) : '0')

export const pointAt = ([a, b, c, d, e, f]: Matrix, x: number, y: number): string =>
  `${short(a * x + c * y + e)} ${short(b * x + d * y + f)}`

/** Points of a line or curve, x and y in turn. */
export const pointsAt = (matrix: Matrix, points: readonly number[]): string =>
  [0, 2, 4]
    .filter((i) => i < points.length)
    .map((i) => pointAt(matrix, points[i], points[i + 1]))
    .join(' ')
