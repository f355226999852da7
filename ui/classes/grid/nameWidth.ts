const LEAST = 220
const MOST = 340
/** Of a letter, and of the cell around them. */
const LETTER = 8
const MARGIN = 20

/** How wide a column of names is, in pixels: what tells a pupil from a namesake stands at their end. */
export const nameWidth = (names: readonly string[]): number =>
  Math.min(
    MOST,
    names.reduce((width, { length }) => Math.max(width, MARGIN + LETTER * length), LEAST),
  )
