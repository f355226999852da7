import { area, inked, line, oval, type Spot, shape, soft, THIN, turned } from './lines'

export const [RED_ORIGIN, BLUE_ORIGIN] = ['#dc2626', '#2563eb']
export const [LEAF, FLESH, CELL, NUCLEUS] = ['#86efac', '#fecaca', '#fef9c3', '#c4b5fd']

/** A soft outline, the same on every call: its radius swings a little on the way round. */
export const blob = (x: number, y: number, rx: number, ry: number, swing = 0.05, phase = 0): Spot[] =>
  soft(
    Array.from({ length: 12 }, (_, i): Spot => {
      const turn = (i * Math.PI) / 6
      const reach = 1 + swing * Math.sin(3 * turn + phase)
      return [x + rx * reach * Math.cos(turn), y + ry * reach * Math.sin(turn)]
    }),
    true,
  )

/** A mitochondrion among other parts of a cell. */
export const mitochondrion = (x: number, y: number, angle = 0): string =>
  oval(x, y, 17, 8, '#fdba74', angle) +
  turned(angle, x, y, shape(`M${x - 12} ${y}l4 -4l4 8l4 -8l4 8l4 -8l4 4`, 'none', THIN))

export const chloroplast = (x: number, y: number, angle = 0): string =>
  oval(x, y, 15, 8, '#4ade80', angle) +
  turned(angle, x, y, line(x - 9, y - 2, x + 9, y - 2, THIN) + line(x - 9, y + 2, x + 9, y + 2, THIN))

/** Two equal chromatids that touch only in the middle. */
export const doubleChromosome = (x: number, y: number, half: number, colour: string, angle = 0): string => {
  const side = (way: number) =>
    shape(
      `M${x + way * half * 0.62} ${y - half}Q${x - way * half * 0.2} ${y} ${x + way * half * 0.62} ${y + half}`,
      'none',
      4,
    )
  return inked(colour, turned(angle, x, y, side(1) + side(-1)))
}
/** A single one, pulled by its middle: to the left, or right with a negative length. */
export const pulledChromosome = (x: number, y: number, half: number, colour: string, way: number): string =>
  inked(
    colour,
    shape(
      `M${x - way * half} ${y - half * 0.6}Q${x + way * half * 0.9} ${y} ${x - way * half} ${y + half * 0.6}`,
      'none',
      4,
    ),
  )

export const petal = (spots: readonly Spot[], fill: string): string => area(soft(spots, true), fill)

/** Blood poor in oxygen, and rich. */
export const [POOR, RICH] = ['#60a5fa', '#f87171']

/** A soft tube of the body along a path. */
export const duct = (path: string, fill: string, width = 12): string =>
  shape(path, 'none', width + 3) + inked(fill, shape(path, 'none', width))
