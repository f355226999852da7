import { arrow, box, circle, dot, inked, line, PALE, type Spot, STEEL, shape, THIN } from './lines'
import { letters, quantity } from './names'

/** A fixed surface. Its hatching lies below a line drawn to the right, left of one drawn down, and so on round. */
export function hatched(x1: number, y1: number, x2: number, y2: number): string {
  const length = Math.hypot(x2 - x1, y2 - y1)
  const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length]
  let strokes = ''
  for (let at = 9; at <= length; at += 10) {
    const [x, y] = [x1 + ux * at, y1 + uy * at]
    strokes += line(x, y, x - ux * 7 - uy * 8, y - uy * 7 + ux * 8, THIN)
  }
  return line(x1, y1, x2, y2) + strokes
}

/** A spring keeps its number of coils however long it is drawn. */
export function spring(x1: number, y1: number, x2: number, y2: number, half = 8, coils = 9): string {
  const length = Math.hypot(x2 - x1, y2 - y1)
  const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length]
  const at = (along: number, side: number): Spot => [x1 + ux * along - uy * side, y1 + uy * along + ux * side]
  const step = (length - 16) / (2 * coils)
  const bends = Array.from({ length: 2 * coils }, (_, i) => at(8 + step * (i + 0.5), i % 2 ? half : -half))
  return shape([at(0, 0), at(8, 0), ...bends, at(length - 8, 0), at(length, 0)])
}

export const FORCES = { weight: '#1d4ed8', support: '#15803d', pull: '#b91c1c' }

/** A force from the spot where it acts, with its letter beside the tip. */
export function force(
  x: number,
  y: number,
  dx: number,
  dy: number,
  latex: string,
  colour = FORCES.pull,
  side = 1,
) {
  const length = Math.hypot(dx, dy)
  const [nx, ny] = [(-dy / length) * 14 * side, (dx / length) * 14 * side]
  return (
    inked(colour, arrow(x, y, x + dx, y + dy, 2.2)) +
    quantity(latex, x + dx * 0.85 + nx, y + dy * 0.85 + ny + 5, colour)
  )
}

/** A length between two places, with its letter on the side to the right of the way from one to the other. */
export function span(x1: number, y1: number, x2: number, y2: number, latex: string, away = 14): string {
  const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2]
  const length = Math.hypot(x2 - x1, y2 - y1)
  return (
    arrow(x, y, x1, y1, THIN) +
    arrow(x, y, x2, y2, THIN) +
    quantity(latex, x - ((y2 - y1) / length) * away, y + ((x2 - x1) / length) * away + 5)
  )
}

export const weight = (x: number, y: number, letter = ''): string =>
  box(x - 20, y, 40, 30, STEEL) + (letter && quantity(letter, x, y + 20))

export const pulley = (x: number, y: number): string =>
  circle(x, y, 25, PALE) + circle(x, y, 20, '#fff', THIN) + dot(x, y)

/** A spring balance with a load; its ring hangs at `top`. */
export function springBalance(x: number, top: number, newtons: number): string {
  const zero = top + 44
  const pointer = zero + 14 * newtons
  const scale = [0, 1, 2, 3, 4, 5].map(
    (n) =>
      line(x, zero + 14 * n, x + 7, zero + 14 * n, THIN) +
      letters(n, x + 15, zero + 14 * n + 5, { size: 14 }),
  )
  return (
    circle(x, top + 8, 7) +
    box(x - 25, top + 15, 50, 112, '#fffbeb', 4) +
    letters('N', x + 13, top + 32, { size: 14 }) +
    scale.join('') +
    spring(x - 12, top + 15, x - 12, pointer, 6, 5) +
    inked('#b91c1c', line(x - 17, pointer, x - 1, pointer, 2.2)) +
    line(x - 12, pointer, x - 12, balanceHook(top, newtons))
  )
}
/** The height at which a load hangs, 12 to the left of the middle. */
export const balanceHook = (top: number, newtons: number): number => top + 140 + 14 * newtons
