import * as exact from './exact'
import { divide, exactly, mathError, nearly, negative, type Value, whole } from './values'

export type AngleUnit = 'degrees' | 'radians'

const ROOT = (n: number) =>
  exactly(exact.multiply(exact.squareRoot(exact.whole(n))!, exact.fraction(1n, 2n))!)

/** The sines that are taught as exact numbers. */
const SINES = new Map([
  [0, whole(0)],
  [30, ROOT(1)],
  [45, ROOT(2)],
  [60, ROOT(3)],
  [90, whole(1)],
])

const turned = (degrees: number) => ((degrees % 360) + 360) % 360

function knownSine(degrees: number): Value | undefined {
  const angle = turned(degrees)
  if (angle >= 180) {
    const opposite = knownSine(angle - 180)
    return opposite && negative(opposite)
  }
  return SINES.get(angle > 90 ? 180 - angle : angle)
}

const RADIAN = 180 / Math.PI

/** In degrees; an angle in radians that only rounding keeps from a taught one is that. */
function inDegrees({ x, exact: known }: Value, unit: AngleUnit): number {
  if (unit === 'degrees') return x
  const degrees = x * RADIAN
  const taught = Math.round(degrees / 15) * 15
  // A typed number such as 3,14 is no part of π.
  const isTyped = known !== null && known.length > 0
  return !isTyped && Math.abs(degrees - taught) <= 1e-13 * Math.max(1, Math.abs(degrees)) ? taught : degrees
}

const computed = (work: (radians: number) => number, { x }: Value, unit: AngleUnit) =>
  nearly(work(unit === 'degrees' ? turned(x) / RADIAN : x))

export const sine = (a: Value, unit: AngleUnit): Value =>
  knownSine(inDegrees(a, unit)) ?? computed(Math.sin, a, unit)

export const cosine = (a: Value, unit: AngleUnit): Value =>
  knownSine(inDegrees(a, unit) + 90) ?? computed(Math.cos, a, unit)

export function tangent(a: Value, unit: AngleUnit): Value {
  const angle = inDegrees(a, unit)
  const [top, bottom] = [knownSine(angle), knownSine(angle + 90)]
  if (bottom?.x === 0) throw mathError()
  return top && bottom ? divide(top, bottom) : computed(Math.tan, a, unit)
}

/** The angle of a sine, cosine or tangent. */
export function arc(work: (x: number) => number, { x }: Value, unit: AngleUnit): Value {
  const radians = work(x)
  if (Number.isNaN(radians)) throw mathError()
  return nearly(unit === 'degrees' ? radians * RADIAN : radians)
}
