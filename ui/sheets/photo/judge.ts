import { sheetGeometry } from '../geometry'
import type { OmrLayout } from '../layout'
import type { OmrMark } from '../readOut'
import { type Measured, quantile } from './bubbles'

/** Parts of the way from an empty bubble to a full one, as this pupil fills them. */
const EMPTY = 0.2
const FAINTEST = 0.1
const NOISE_LIMIT = 5
const FULL = 0.68
/** In a group without another mark also half a bubble is filled, as long as that half is dark: what was rubbed out is pale all over. */
const FULL_ALONE = 0.4
const DARK_HALF = 0.75
/** A line so far around a bubble circles it. */
const RINGED = 0.7
/** So much of a line is seen when it was drawn on the printed circle, and the others in the group have far less. */
const HUGGED = 0.45
/** A line through a bubble is darker in one half than in all of it; what was filled is even. */
const UNEVEN = 1.25
/** So many answers that are circled or ticked are this pupil's way to answer, not a slip. */
const LEAST_SIGNS = 4
const USUAL_SIGNS = 0.25
/** Where the printed circles are seen less clearly, nothing can be said of lines and light pencils. */
const CLEAR = 0.05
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
  const isClear = usual > CLEAR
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

  const filledPart = ({ all }: Measured) => (all - empty) / (full - empty)
  const darkestHalf = ({ half }: Measured) => (half - emptyHalf) / (full - empty)
  const stateOf = (bubble: Measured, isBlank: boolean): OmrMark['state'] => {
    const { clarity, ring } = bubble
    if (filledPart(bubble) > FULL) return 'on'
    const depth = stainOf(bubble) / (full - empty)
    // Where the print is pale, the pencil is too.
    const trace = depth / Math.min(1, Math.max(HIDDEN, clarity / usual))
    if ((trace > EMPTY && depth > faintest) || ring > RINGED) return 'unsure'
    return clarity < HIDDEN * usual || trace > (isBlank ? faintest : EMPTY) ? 'trace' : 'off'
  }
  const measured = new Map(bubbles.map((bubble) => [bubble.bubble.id, bubble]))
  const groups = sheetGeometry(layout).groups.map((group) => {
    const own = group.bubbles.map(({ id }) => measured.get(id)!)
    // Who seems to have left out an answer may have a very light hand.
    const isBlank = own.every((bubble) => ['off', 'trace'].includes(stateOf(bubble, false)))
    const states = own.map((bubble) => stateOf(bubble, isBlank))
    const [first, second] = own.map(({ ring }) => ring).sort((a, b) => b - a)
    const isHugged = !states.some((state) => state !== 'off') && first > HUGGED && first > 2 * second
    if (isHugged) states[own.findIndex(({ ring }) => ring === first)] = 'trace'
    const marked = own.filter((_, i) => states[i] !== 'off')
    const [alone] = marked.length === 1 ? marked : []
    if (isClear && alone && filledPart(alone) > FULL_ALONE && darkestHalf(alone) > DARK_HALF)
      states[own.indexOf(alone)] = 'on'
    return { own, states, isHugged }
  })

  /** Who circles, ticks or crosses the bubbles has marked in each group one more than all others. */
  const signOf = ({ own, states }: (typeof groups)[number]): number => {
    if (states.includes('on')) return -1
    const ringed = own.flatMap(({ ring }, i) => (ring > RINGED ? i : []))
    const marked = ringed.length ? ringed : states.flatMap((state, i) => (state === 'unsure' ? i : []))
    return marked.length === 1 ? marked[0] : -1
  }
  const signs = groups.map(signOf)
  const count = signs.filter((sign) => sign >= 0).length
  const answered = groups.filter(({ states }) => states.some((state) => state !== 'off')).length
  if (isClear && count >= LEAST_SIGNS && count > USUAL_SIGNS * answered)
    for (const [i, group] of groups.entries()) {
      if (signs[i] >= 0) group.states = group.states.map((_, j) => (j === signs[i] ? 'sign' : 'off'))
      else if (group.isHugged)
        group.states = group.states.map((state) => (state === 'trace' ? 'unsure' : state))
    }

  const marked = groups.flatMap(({ own, states }) => own.filter((_, i) => states[i] === 'on'))
  const evenness = marked.map(({ half, all }) => (half - emptyHalf) / (all - empty))
  if (isClear && marked.length >= LEAST_SIGNS && quantile(evenness, 0.5) > UNEVEN)
    for (const group of groups) group.states = group.states.map((state) => (state === 'on' ? 'sign' : state))

  return Object.fromEntries(
    groups.flatMap(({ own, states }) =>
      own.map(({ bubble, all, shift }, i): [string, OmrMark] => [
        bubble.id,
        { v: all, state: states[i], dx: shift.x, dy: shift.y },
      ]),
    ),
  )
}
