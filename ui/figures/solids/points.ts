import type { SolidPoint } from '../types'
import { between, cross, dot, isNear, length, middle, minus, plus, scaled, type Vector } from './vector'

const weighted = (points: Vector[], weights: number[]): Vector => {
  const sum = weights.reduce((total, weight) => total + weight, 0)
  return points.reduce((at, point, i) => plus(at, point, weights[i] / sum), [0, 0, 0] as Vector)
}

/** Squares of the sides that lie opposite to the corners. */
const oppositeSides = ([a, b, c]: Vector[]): number[] =>
  [minus(b, c), minus(c, a), minus(a, b)].map((side) => dot(side, side))

function circumcentre(triangle: Vector[]): Vector {
  const [a, b, c] = oppositeSides(triangle)
  return weighted(triangle, [a * (b + c - a), b * (c + a - b), c * (a + b - c)])
}

/** The foot of the perpendicular from a point to a line or, with a third point, a plane. */
function footOf(from: Vector, [a, b, c]: Vector[]): Vector {
  const away = minus(from, a)
  if (!c) {
    const line = minus(b, a)
    return plus(a, line, dot(away, line) / dot(line, line))
  }
  const normal = cross(minus(b, a), minus(c, a))
  return plus(from, normal, -dot(away, normal) / dot(normal, normal))
}

function meeting([a, b, ...others]: Vector[]): Vector | null {
  const line = minus(b, a)
  const [c, d, e] = others
  // Of two lines, the second is seen as a plane that stands upright on the plane of both.
  const normal = e ? cross(minus(d, c), minus(e, c)) : cross(minus(d, c), cross(line, minus(d, c)))
  const slope = dot(line, normal)
  if (Math.abs(slope) < 1e-9 * (length(line) * length(normal) || 1)) return null
  const at = plus(a, line, dot(minus(c, a), normal) / slope)
  return e || isNear(at, footOf(at, [c, d])) ? at : null
}

const centreOf = (corners: Vector[]): Vector | null =>
  corners.length === 4 ? meeting([corners[0], corners[2], corners[1], corners[3]]) : middle(corners)

/** Where a line meets a plane through a point, of which the others tell a perpendicular line or what is parallel. */
function sliced([a, b, through, c, d, e, f]: Vector[]): Vector | null {
  const line = minus(b, a)
  const normal = e ? cross(minus(d, c), f ? minus(f, e) : minus(e, c)) : minus(d, c)
  const slope = dot(line, normal)
  return Math.abs(slope) < 1e-9 ? null : plus(a, line, dot(minus(through, a), normal) / slope)
}

/** The place of a point made from others; null when there is none, as for lines that don't meet. */
export function constructed({ rule, ratio = 0.5 }: SolidPoint, of: Vector[]): Vector | null {
  switch (rule) {
    case 'mid':
    case 'on':
      return between(of[0], of[1], ratio)
    case 'centroid':
      return middle(of)
    case 'centre':
      return centreOf(of)
    case 'circumcentre':
      return circumcentre(of)
    case 'orthocentre':
      // On the line of Euler, as far beyond the centroid as twice the way there.
      return between(circumcentre(of), middle(of.slice(0, 3)), 3)
    case 'incentre':
      return weighted(of.slice(0, 3), oppositeSides(of).map(Math.sqrt))
    case 'foot':
      return footOf(of[0], of.slice(1))
    case 'meet':
      return meeting(of)
    case 'slice':
      return sliced(of)
    default:
      return null
  }
}

export const onCircle = (centre: Vector, radius: number, turn: number): Vector =>
  plus(centre, scaled([Math.cos(turn * 2 * Math.PI), Math.sin(turn * 2 * Math.PI), 0], radius))
