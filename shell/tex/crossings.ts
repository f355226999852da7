/** Four points, x and y in turn: begin, two that pull, end. */
type Curve = readonly number[]

/** Part of a curve, and where on the whole it lies. */
interface Piece {
  points: Curve
  from: number
  length: number
}

/** In points of print. */
const NEAR = 0.01
const SAME = 0.1
const MOST_STEPS = 200_000
const MOST_FOUND = 200

function halves({ points, from, length }: Piece): Piece[] {
  const middle = (p: Curve, q: Curve) => [(p[0] + q[0]) / 2, (p[1] + q[1]) / 2]
  const [a, b, c, d] = [0, 2, 4, 6].map((i) => points.slice(i, i + 2))
  const [ab, bc, cd] = [middle(a, b), middle(b, c), middle(c, d)]
  const [left, right] = [middle(ab, bc), middle(bc, cd)]
  const half = middle(left, right)
  return [
    { points: [...a, ...ab, ...left, ...half], from, length: length / 2 },
    { points: [...half, ...right, ...cd, ...d], from: from + length / 2, length: length / 2 },
  ]
}

function box({ points }: Piece) {
  const [xs, ys] = [0, 1].map((first) => [0, 2, 4, 6].map((i) => points[i + first]))
  return { left: Math.min(...xs), right: Math.max(...xs), low: Math.min(...ys), high: Math.max(...ys) }
}

/**
 * Where two curves cross, as commands of TeX in the order in which TikZ itself finds the points. `numbers` are both
 * curves; TikZ's own search needs more room than this TeX has.
 */
export function crossings(numbers: readonly number[]): string {
  const found: { x: number; y: number; times: [number, number] }[] = []
  let steps = 0

  function search(a: Piece, b: Piece, isSwapped: boolean) {
    const [one, other] = [box(a), box(b)]
    const isApart =
      one.right < other.left || other.right < one.left || one.high < other.low || other.high < one.low
    if (steps++ > MOST_STEPS || isApart) return
    const size = Math.max(
      one.right - one.left,
      one.high - one.low,
      other.right - other.left,
      other.high - other.low,
    )
    if (size < NEAR) {
      const [first, second] = [a, b].map(({ from, length }) => from + length / 2)
      found.push({
        x: (one.left + one.right + other.left + other.right) / 4,
        y: (one.low + one.high + other.low + other.high) / 4,
        times: isSwapped ? [second, first] : [first, second],
      })
      return
    }
    for (const half of halves(b)) search(half, a, !isSwapped)
  }

  const whole = (points: Curve): Piece => ({ points, from: 0, length: 1 })
  search(whole(numbers.slice(0, 8)), whole(numbers.slice(8, 16)), false)
  return found
    .filter(({ x, y }, i) => !found.slice(0, i).some((other) => Math.hypot(other.x - x, other.y - y) < SAME))
    .slice(0, MOST_FOUND)
    .map(({ x, y, times }) => `\\figcrossing${[x, y, ...times].map((n) => `{${n.toFixed(5)}}`).join('')}`)
    .join('')
}
