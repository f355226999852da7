/** x → ax + cy + e, y → bx + dy + f. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]

export const UNMOVED: Matrix = [1, 0, 0, 1, 0, 0]

export const moved = (x: number, y: number): Matrix => [1, 0, 0, 1, x, y]

/** In degrees, and longer by two factors. */
export const turned = (angle: number, wide: number, high: number): Matrix => {
  const [c, s] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
  return [c * wide, -s * wide, s * high, c * high, 0, 0]
}

/** First the second, then the first. */
export const times = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
]

/** How much longer lines become. */
export const scaleOf = ([a, b, c, d]: Matrix): number => Math.sqrt(Math.abs(a * d - b * c)) || 1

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
