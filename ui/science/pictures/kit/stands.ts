import { around, vessel } from './glass'
import { area, box, circle, GLOW, inked, line, PALE, type Spot, STEEL, shape, soft } from './lines'

/** From the tip of a lamp's flame down to the table. */
const LAMP_HEIGHT = 96

const drop = (x: number, tip: number, height: number, half: number): Spot[] =>
  soft(
    [
      [x, tip],
      [x + half * 0.7, tip + height * 0.45],
      [x + half, tip + height * 0.75],
      [x, tip + height],
      [x - half, tip + height * 0.75],
      [x - half * 0.7, tip + height * 0.45],
    ],
    true,
  )

const flame = (x: number, tip: number): string =>
  area(drop(x, tip, 32, 8), GLOW) + area(drop(x, tip + 14, 17, 4), '#fef08a', 0)

/** A spirit lamp under what the tip of its flame touches. */
export function lamp(x: number, tip: number, isLit = true): string {
  const y = (height: number) => tip + height
  const glass = soft([
    [9, y(42)],
    [10, y(48)],
    [25, y(58)],
    [30, y(72)],
    [27, y(90)],
    [22, y(LAMP_HEIGHT)],
  ])
  return (
    vessel(around(x, glass), y(66), '#e0e7ff') +
    shape(`M${x} ${y(30)}V${y(66)}q0 14 10 20`, 'none', 3) +
    box(x - 9, y(36), 18, 8, STEEL) +
    box(x - 4, y(28), 8, 8, '#fff') +
    (isLit ? flame(x, tip) : '')
  )
}

/** A ring on three legs with a gauze at this height; a burning lamp fits under it. */
export const tripod = (x: number, y: number, half = 42): string =>
  line(x, y + 4, x, y + LAMP_HEIGHT - 6) +
  line(x - half, y + 4, x - half - 7, y + LAMP_HEIGHT, 2.4) +
  line(x + half, y + 4, x + half + 7, y + LAMP_HEIGHT, 2.4) +
  box(x - half - 3, y + 2, 2 * half + 6, 4, STEEL, 1) +
  line(x - half - 6, y, x + half + 6, y, 2, '3 2')

/** A heavy plate with a rod; arms reach from it to `length`, to the left with a negative one. */
export const stand = (
  x: number,
  foot: number,
  height: number,
  ...arms: [y: number, length: number][]
): string =>
  box(x - 1.5, foot - height, 3, height - 7, STEEL) +
  box(x - 24, foot - 7, 90, 7, STEEL, 1) +
  arms
    .map(([y, length]) => line(x, y, x + length, y, 3) + box(x - 5, y - 5, 10, 10, PALE) + circle(x, y, 1.5))
    .join('')

/** Its thread rises out of the bulb up to a height. */
export const thermometer = (x: number, top: number, foot: number, level: number): string =>
  box(x - 4, top, 8, foot - top - 6, '#fff', 4) +
  inked('#dc2626', line(x, level, x, foot - 6, 2.4)) +
  circle(x, foot - 6, 6, '#dc2626')

/** Jaws around a neck or tube of this width, on the end of an arm that comes from the left. */
export const clamp = (x: number, y: number, width: number): string =>
  shape(`M${x + width / 2} ${y - 5}H${x - width / 2}V${y + 5}H${x + width / 2}`, 'none', 3.4)

/** A funnel is open above and below. */
const FUNNEL_HEIGHT = 90
export const funnel = (x: number, top: number): string =>
  [-1, 1]
    .map((side) =>
      shape([
        [x + 38 * side, top],
        [x + 35 * side, top + 3],
        [x + 5 * side, top + 42],
        [x + 4 * side, top + FUNNEL_HEIGHT],
      ]),
    )
    .join('')
/** Folded paper lies against the glass, its edge below the rim. */
export const paperWall = (x: number, top: number): Spot[] =>
  around(x, [
    [28, top + 9],
    [2, top + 42],
  ])
export const filterPaper = (x: number, top: number): string => shape(paperWall(x, top), '#fef3c7')
