import { compile, type RealFunction, realOrNaN } from './evaluate'
import type { Expr } from './expression'
import { limit, NoLimit, type Side } from './limits'
import { breaksBetween } from './study'

function sideLimit(expr: Expr, x: number, side: Side): number {
  try {
    return limit(expr, x, side)
  } catch (error) {
    if (error instanceof NoLimit) return Number.NaN
    throw error
  }
}

/** The slope of the tangent at a point; null where there is none: in a gap, at a corner, or where it is upright. */
export function tangentSlope(
  fn: { f: RealFunction; df: RealFunction; dNode: Expr },
  x: number,
): number | null {
  const slope = fn.df(x)
  if (Number.isFinite(slope)) return slope
  if (!Number.isFinite(fn.f(x))) return null
  const [left, right] = [sideLimit(fn.dNode, x, 'left'), sideLimit(fn.dNode, x, 'right')]
  return Math.abs(left - right) <= 1e-9 * Math.max(1, Math.abs(left)) ? left : null
}

/** Near a pole the values are far beyond this. */
const ENDLESS = 1e9
const SLICES = 2000

/** The integral from one number to a larger one; null when the function isn't continuous between them. */
export function integral(expr: Expr, from: number, to: number): number | null {
  const f = realOrNaN(compile(expr))
  const isBroken = (x: number) => !(Math.abs(f(x)) < ENDLESS)
  if ([from, to, ...breaksBetween(expr, from, to)].some(isBroken)) return null
  const width = (to - from) / SLICES
  let sum = f(from) + f(to)
  for (let i = 1; i < SLICES; i++) sum += (i % 2 ? 4 : 2) * f(from + i * width)
  return Number.isFinite(sum) ? (sum * width) / 3 : null
}
