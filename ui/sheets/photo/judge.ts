import { sheetGeometry } from '../geometry'
import type { OmrLayout } from '../layout'
import type { OmrMark } from '../readOut'
import { type Measured, quantile } from './bubbles'

/** Parts of the way from an empty bubble to a full one, as this pupil fills them. */
const EMPTY = 0.2
const FAINTEST = 0.1
const NOISE_LIMIT = 5
const FULL = 0.68
/** A circle that is paler than this part of the others is hidden by a lamp's light or a fold. */
const HIDDEN = 0.4

/** Compares the bubbles with each other: pupils press their pencils and lamps light the sheets differently. */
export function judge(bubbles: readonly Measured[], layout: OmrLayout): Record<string, OmrMark> {
  const darkness = bubbles.map(({ all }) => all)
  const empty = quantile(darkness, 0.5)
  const filled = darkness.filter((all) => all > empty + 0.2)
  const full = filled.length < 5 ? empty + 0.5 : Math.max(empty + 0.3, quantile(filled, 0.5))
  const usual = quantile(
    bubbles.map(({ clarity }) => clarity),
    0.5,
  )
  const emptyHalf = quantile(
    bubbles.map(({ half }) => half),
    0.5,
  )
  /** How much darker it is than empty ones; those around it may all be filled. */
  const stainOf = ({ half, paper }: Measured) => half - Math.min(paper, emptyHalf)
  const stains = bubbles.map(stainOf)
  // Of the empty bubbles two thirds differ no more than this.
  const noise = quantile(stains, 0.5) - quantile(stains, 0.16)
  const faintest = Math.min(EMPTY, Math.max(FAINTEST, (NOISE_LIMIT * noise) / (full - empty)))

  const stateOf = (bubble: Measured, isBlank: boolean): OmrMark['state'] => {
    const { all, clarity } = bubble
    if (all - empty > FULL * (full - empty)) return 'on'
    const depth = stainOf(bubble) / (full - empty)
    // Where the print is pale, the pencil is too.
    const trace = depth / Math.min(1, Math.max(HIDDEN, clarity / usual))
    if (trace > EMPTY && depth > faintest) return 'unsure'
    return clarity < HIDDEN * usual || trace > (isBlank ? faintest : EMPTY) ? 'trace' : 'off'
  }
  const measured = new Map(bubbles.map((bubble) => [bubble.bubble.id, bubble]))
  const marks = sheetGeometry(layout).groups.flatMap((group) => {
    const own = group.bubbles.map(({ id }) => measured.get(id)!)
    // Who seems to have left out an answer may have a very light hand.
    const isBlank = own.every((bubble) => ['off', 'trace'].includes(stateOf(bubble, false)))
    return own.map((bubble): [string, OmrMark] => {
      const { all, shift } = bubble
      return [bubble.bubble.id, { v: all, state: stateOf(bubble, isBlank), dx: shift.x, dy: shift.y }]
    })
  })
  return Object.fromEntries(marks)
}
