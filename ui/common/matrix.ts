/** As in SVG: x' = a·x + c·y + e, y' = b·x + d·y + f. */
export type Matrix = [a: number, b: number, c: number, d: number, e: number, f: number]

export const IDENTITY: Matrix = [1, 0, 0, 1, 0, 0]

/** The matrix that applies the last one first. */
export const multiply = (...matrices: Matrix[]): Matrix =>
  matrices.reduce(([a, b, c, d, e, f], [a2, b2, c2, d2, e2, f2]) => [
    a * a2 + c * b2,
    b * a2 + d * b2,
    a * c2 + c * d2,
    b * c2 + d * d2,
    a * e2 + c * f2 + e,
    b * e2 + d * f2 + f,
  ])

export const move = (x: number, y: number): Matrix => [1, 0, 0, 1, x, y]

export const matrixText = (matrix: Matrix): string =>
  `matrix(${matrix.map((value) => Math.round(value * 10_000) / 10_000).join(' ')})`

/** How much larger a line comes out. */
export const scaleOf = ([a, b, c, d]: Matrix): number => Math.sqrt(Math.abs(a * d - b * c)) || 1
