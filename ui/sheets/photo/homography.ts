import type { Point } from '../layout'

/** A view of a plane: nine numbers, row by row, that lead from a point of the sheet to one of its photo. */
export type Homography = readonly number[]

/** Gauss and Jordan's way; null when there is no single solution. */
function solveLinear(rows: number[][]): number[] | null {
  const n = rows.length
  for (let k = 0; k < n; k++) {
    let pivot = k
    for (let i = k + 1; i < n; i++) if (Math.abs(rows[i][k]) > Math.abs(rows[pivot][k])) pivot = i
    if (Math.abs(rows[pivot][k]) < 1e-12) return null
    ;[rows[k], rows[pivot]] = [rows[pivot], rows[k]]
    for (let i = 0; i < n; i++) {
      const factor = rows[i][k] / rows[k][k]
      if (i !== k && factor) for (let j = k; j <= n; j++) rows[i][j] -= factor * rows[k][j]
    }
  }
  return rows.map((row, i) => row[n] / row[i])
}

/** The view in which four points are seen at four others; null when three of them lie in a line. */
export function homographyFrom(from: readonly Point[], to: readonly Point[]): Homography | null {
  const rows = from.flatMap(({ x, y }, i) => {
    const { x: u, y: v } = to[i]
    return [
      [x, y, 1, 0, 0, 0, -u * x, -u * y, u],
      [0, 0, 0, x, y, 1, -v * x, -v * y, v],
    ]
  })
  const solution = solveLinear(rows)
  return solution && [...solution, 1]
}

export function project(h: Homography, x: number, y: number): Point {
  const t = h[6] * x + h[7] * y + h[8]
  return { x: (h[0] * x + h[1] * y + h[2]) / t, y: (h[3] * x + h[4] * y + h[5]) / t }
}
