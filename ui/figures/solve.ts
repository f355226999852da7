/** Solves a small system of equations; columns of `rows` are the unknowns, followed by the right side. */
function linear(rows: number[][]): number[] {
  const size = rows.length
  for (let i = 0; i < size; i++) {
    const pivot = rows.slice(i).reduce((best, row, k) => {
      return Math.abs(row[i]) > Math.abs(rows[best][i]) ? i + k : best
    }, i)
    ;[rows[i], rows[pivot]] = [rows[pivot], rows[i]]
    for (let k = i + 1; k < size; k++) {
      const factor = rows[k][i] / rows[i][i]
      for (let j = i; j <= size; j++) rows[k][j] -= factor * rows[i][j]
    }
  }
  const result: number[] = []
  for (let i = size - 1; i >= 0; i--)
    result[i] =
      rows[i].slice(i + 1, size).reduce((rest, value, k) => rest - value * result[i + 1 + k], rows[i][size]) /
      rows[i][i]
  return result
}

const sumOfSquares = (values: number[]): number => values.reduce((sum, value) => sum + value * value, 0)

/**
 * Values near the start for which all errors vanish; null when there are none.
 * Each step is the shortest one possible, so whatever the errors leave free stays as it was.
 */
export function solve(start: number[], errorsOf: (values: number[]) => number[]): number[] | null {
  let values = start
  let errors = errorsOf(values)
  let size = sumOfSquares(errors)
  let damping = 1e-4
  for (let round = 0; round < 80 && size > 1e-22; round++) {
    const slopes = values.map((_, i) => {
      const moved = errorsOf(values.map((value, k) => (k === i ? value + 1e-6 : value)))
      return moved.map((error, k) => (error - errors[k]) / 1e-6)
    })
    if (!slopes.flat().every(Number.isFinite)) return null
    const system = errors.map((error, i) => [
      ...errors.map((_, k) =>
        slopes.reduce((sum, slope) => sum + slope[i] * slope[k], i === k ? damping : 0),
      ),
      error,
    ])
    const pull = linear(system)
    const next = values.map(
      (value, i) => value - slopes[i].reduce((sum, slope, k) => sum + slope * pull[k], 0),
    )
    const nextErrors = errorsOf(next)
    const nextSize = sumOfSquares(nextErrors)
    if (nextSize < size) {
      ;[values, errors, size] = [next, nextErrors, nextSize]
      damping = Math.max(damping / 10, 1e-13)
    } else {
      damping *= 10
      if (!(damping < 1e6)) break
    }
  }
  return size < 1e-14 ? values : null
}
