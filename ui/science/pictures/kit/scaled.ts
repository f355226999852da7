import { around, liquid, ticks, vessel } from './glass'
import { box, PALE, type Spot, STEEL, shape, soft } from './lines'
import { letters } from './names'

/** A measuring cylinder, 1.5 high for each cm³. */
export function cylinder(x: number, volume: number, colour: string, content = ''): string {
  const y = (cubic: number) => 200 - 1.5 * cubic
  const wall: Spot[] = [
    [x - 32, 26],
    [x - 25, 36],
    [x - 25, 200],
    [x + 25, 200],
    [x + 25, 32],
    [x + 28, 29],
  ]
  const numbers = [20, 40, 60, 80, 100].map((each) => letters(each, x + 30, y(each) + 5, { align: 'start' }))
  return (
    vessel(wall, y(volume), colour) +
    content +
    box(x - 36, 200, 72, 7, PALE, 2) +
    ticks(x + 25, 200, 50, 10, -8) +
    numbers.join('')
  )
}

/** A tap is open when its handle lies along the tube. */
export const tap = (x: number, y: number, isOpen = false): string =>
  box(x - 9, y - 5, 18, 10, '#fff', 2) +
  (isOpen ? box(x - 2.5, y - 12, 5, 24, STEEL, 2) : box(x + 9, y - 2.5, 16, 5, STEEL, 2))

/** From the top of a burette to its tip. */
const BURETTE_HEIGHT = 226
/** A burette holds 25 mL and counts from the top down what has left it. */
export function burette(x: number, top: number, used: number, colour: string, isOpen = false): string {
  const zero = top + 24
  const wall = around(x, [
    [12, top],
    [9, top + 3],
    [9, top + 164],
    [3, top + 176],
    [3, top + 206],
    [1.6, top + BURETTE_HEIGHT],
  ])
  return (
    vessel(wall, zero + 5 * used, colour) +
    ticks(x + 9, zero, zero + 125, 25, -6) +
    [0, 5, 10, 15, 20, 25].map((n) => letters(n, x + 14, zero + 5 * n + 5, { align: 'start' })).join('') +
    tap(x, top + 190, isOpen)
  )
}

/** A pear-shaped funnel with a tap in its stem. */
export const TAP_BELOW_TOP = 166
export const pearWall = (x: number, top: number): Spot[] =>
  around(x, [
    [11, top],
    [8, top + 3],
    ...soft([
      [8, top + 22],
      [24, top + 42],
      [36, top + 76],
      [27, top + 116],
      [8, top + 146],
      [3.5, top + 154],
    ]),
    [3.5, top + 212],
  ])

/** Liquids in a pear-shaped funnel above its tap, from the top one down. */
export const layers = (
  wall: readonly Spot[],
  floor: number,
  ...parts: [level: number, colour: string][]
): string =>
  parts.map(([level, colour], i) => liquid(wall, level, colour, parts[i + 1]?.[0] ?? floor)).join('') +
  shape(wall)
