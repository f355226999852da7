/** Steps are halved so often at most. */
const ROUNDS = 7
/** And the stretch itself: each part of a curve of many waves has few. */
const DEEPEST = 6

/**
 * The area below a smooth curve to nearly all digits of a double, by points that gather at both ends (tanh-sinh): an
 * upright tangent there, as of √x at 0, does no harm.
 */
export function areaBelow(f: (x: number) => number, from: number, to: number, depth = 0): number {
  const at = (t: number): number => {
    const u = (Math.PI / 2) * Math.sinh(t)
    // The distance to the nearer end keeps its digits where x itself would lose them.
    const distance = (to - from) / (1 + Math.exp(2 * Math.abs(u)))
    const x = u < 0 ? from + distance : to - distance
    const value = x > from && x < to ? (f(x) * (Math.PI / 2) * Math.cosh(t)) / Math.cosh(u) ** 2 : 0
    return Number.isFinite(value) ? value : 0
  }
  let step = 1
  let sum = at(0)
  for (let t = 1; t <= 4; t++) sum += at(t) + at(-t)
  let area = Number.NaN
  for (let round = 0; round < ROUNDS; round++) {
    step /= 2
    for (let t = step; t <= 4; t += 2 * step) sum += at(t) + at(-t)
    const before = area
    area = (sum * step * (to - from)) / 2
    if (Math.abs(area - before) <= 1e-13 * Math.max(Math.abs(area), 1e-3)) return area
  }
  if (depth >= DEEPEST) return area
  const middle = (from + to) / 2
  return areaBelow(f, from, middle, depth + 1) + areaBelow(f, middle, to, depth + 1)
}
