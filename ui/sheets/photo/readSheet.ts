import { type OmrBubble, sheetGeometry } from '../geometry'
import { decodeLayoutCode, type OmrLayout, type Point, STRIP_Y, stripCellX } from '../layout'
import { type OmrMark, readGroups } from '../readOut'
import type { GrayImage } from './grayImage'
import { inkOf } from './paper'
import { PX_PER_MM, straighten } from './straighten'

export type SheetReading =
  { sheet: GrayImage; layout: OmrLayout; marks: Record<string, OmrMark> } | { error: string }

/** Places to look at, in millimetres around a centre. */
type Pattern = readonly Point[]

const circle = (radius: number, count: number): Pattern =>
  Array.from({ length: count }, (_, k) => {
    const angle = (k / count) * 2 * Math.PI
    return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) }
  })

function grid(reach: number, count: number, isInside = (_: Point) => true): Pattern {
  const steps = Array.from({ length: 2 * count + 1 }, (_, i) => ((i - count) / count) * reach)
  return steps.flatMap((y) => steps.map((x) => ({ x, y }))).filter(isInside)
}

const disk = (radius: number) => grid(radius, 5, ({ x, y }) => Math.hypot(x, y) <= radius * 1.001)

const INSIDE = disk(1.24)
const HALVES = circle(1, 8).map((side) => INSIDE.filter(({ x, y }) => x * side.x + y * side.y > 0.1))
/** A printed circle, and the paper around it. */
const CIRCLE = { line: circle(2, 28), around: circle(2.84, 20) }
const ROUGH_CIRCLE = { line: circle(2, 12), around: circle(2.84, 10) }
const CELL = grid(0.8, 2)

type Ink = (x: number, y: number, pattern: Pattern) => number

/** Tells the mean darkness of a pattern around a place of the sheet. */
function inkReader(sheet: GrayImage): Ink {
  const ink = inkOf(sheet)
  const { w, h } = sheet
  return (x, y, pattern) => {
    let sum = 0
    for (const offset of pattern) {
      const px = Math.min(w - 2, Math.max(0, (x + offset.x) * PX_PER_MM - 0.5))
      const py = Math.min(h - 2, Math.max(0, (y + offset.y) * PX_PER_MM - 0.5))
      const [left, top] = [px | 0, py | 0]
      const [fx, fy] = [px - left, py - top]
      const i = top * w + left
      const upper = ink[i] + (ink[i + 1] - ink[i]) * fx
      const lower = ink[i + w] + (ink[i + w + 1] - ink[i + w]) * fx
      sum += upper + (lower - upper) * fy
    }
    return sum / pattern.length
  }
}

const NOWHERE = { x: 0, y: 0 }

/** The shift within `reach` with the highest score. */
function bestShift(
  reach: number,
  step: number,
  score: (shift: Point) => number,
  around: Point = NOWHERE,
): Point & { score: number } {
  let best = { ...around, score: Number.NEGATIVE_INFINITY }
  const steps = Math.round(reach / step)
  for (let j = -steps; j <= steps; j++) {
    for (let i = -steps; i <= steps; i++) {
      const shift = { x: around.x + i * step, y: around.y + j * step }
      const found = score(shift)
      if (found > best.score) best = { ...shift, score: found }
    }
  }
  return best
}

/** The cells of the strip at the sheet's foot; null when black and white can't be told apart. */
function readStrip(ink: Ink): number[] | null {
  // Folds in the paper shift each cell its own way.
  const cells = Array.from({ length: 22 }, (_, i) => {
    const x = stripCellX(i)
    return bestShift(1.6, 0.4, (shift) => ink(x + shift.x, STRIP_Y + shift.y, CELL)).score
  })
  const sorted = cells.toSorted((a, b) => a - b)
  const gaps = sorted.slice(1).map((cell, i) => cell - sorted[i])
  const widest = Math.max(...gaps)
  const lightest = sorted[gaps.indexOf(widest) + 1]
  return widest < 0.15 ? null : cells.map((cell) => Number(cell >= lightest))
}

/** How clearly a printed circle is seen at a place: dark on it, light around it. */
const clarityAt = (ink: Ink, x: number, y: number, { line, around } = CIRCLE) =>
  ink(x, y, line) - 0.5 * ink(x, y, around)

/** Where bubbles that lie together are really seen: folds shift them by up to half their distance. */
function align(ink: Ink, bubbles: readonly OmrBubble[]): Point {
  const every = Math.ceil(bubbles.length / 16)
  const some = bubbles.filter((_, i) => i % every === 0)
  const rough = bestShift(2.4, 0.4, ({ x, y }) => {
    let sum = 0
    for (const bubble of some) sum += clarityAt(ink, bubble.x + x, bubble.y + y, ROUGH_CIRCLE)
    // Of two places that look alike, the nearer.
    return sum / some.length - 0.01 * Math.hypot(x, y)
  })
  const fine = ({ x, y }: Point) => {
    let sum = 0
    for (const bubble of some) sum += clarityAt(ink, bubble.x + x, bubble.y + y)
    return sum
  }
  return bestShift(0.3, 0.1, fine, rough)
}

interface Measured {
  bubble: OmrBubble
  shift: Point
  /** The darkness inside. */
  all: number
  /** How much darker its darkest half is than the empty bubbles around it. */
  stain: number
  /** How clearly the circles around here are seen. */
  clarity: number
}

const NEAR_MM = 11

/** The value below which this part of them lies. */
const quantile = (values: readonly number[], part: number): number =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length * part)]

function measure(ink: Ink, bubbles: readonly OmrBubble[]): Measured[] {
  const shift = align(ink, bubbles)
  const seen = bubbles.map((bubble) => {
    const [x, y] = [bubble.x + shift.x, bubble.y + shift.y]
    const half = Math.max(...HALVES.map((pattern) => ink(x, y, pattern)))
    return { bubble, x, y, half, circle: clarityAt(ink, x, y) }
  })
  return seen.map(({ bubble, x, y, half, circle }) => {
    const near = seen.filter((other) => Math.hypot(other.x - x, other.y - y) < NEAR_MM)
    const circles = near.map((other) => other.circle)
    // Half of them may be filled.
    const empty = quantile(
      near.map((other) => other.half),
      0.25,
    )
    const clarity = Math.min(circle, quantile(circles, 0.5))
    return { bubble, shift, all: ink(x, y, INSIDE), stain: half - empty, clarity }
  })
}

/** Parts of the way from an empty bubble to a full one, as this pupil fills them. */
const EMPTY = 0.2
const FAINTEST = 0.1
const NOISE_LIMIT = 5
const FULL = 0.68
/** A circle that is paler than this part of the others is hidden by a lamp's light or a fold. */
const HIDDEN = 0.4

/** Compares the bubbles with each other: pupils press their pencils and lamps light the sheets differently. */
function judge(bubbles: readonly Measured[], layout: OmrLayout): Record<string, OmrMark> {
  const darkness = bubbles.map(({ all }) => all)
  const empty = quantile(darkness, 0.5)
  const filled = darkness.filter((all) => all > empty + 0.2)
  const full = filled.length < 5 ? empty + 0.5 : Math.max(empty + 0.3, quantile(filled, 0.5))
  const usual = quantile(
    bubbles.map(({ clarity }) => clarity),
    0.5,
  )
  const stains = bubbles.map(({ stain }) => stain)
  // Of the empty bubbles two thirds differ no more than this.
  const noise = quantile(stains, 0.5) - quantile(stains, 0.16)
  const faintest = Math.min(EMPTY, Math.max(FAINTEST, (NOISE_LIMIT * noise) / (full - empty)))

  const stateOf = ({ all, stain, clarity }: Measured, isBlank: boolean): OmrMark['state'] => {
    if (all - empty > FULL * (full - empty)) return 'on'
    const depth = stain / (full - empty)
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

/** A photo with more doubtful answers than this part of all is worth another try, not a look at each of them. */
const MOST_DOUBTS = 0.4

/** Reads a photo of a filled sheet. */
export function readSheet(photo: GrayImage): SheetReading {
  const sheet = straighten(photo)
  if ('error' in sheet) return sheet
  const ink = inkReader(sheet)
  const strip = readStrip(ink)
  if (!strip)
    return {
      error:
        'Dải mã ô nhỏ ở chân phiếu bị mờ / bị che – không biết phiếu có bao nhiêu câu. Chụp lại rõ phần chân phiếu.',
    }
  const layout = decodeLayoutCode(strip)
  if (!layout)
    return {
      error:
        'Không đọc được mã cấu trúc ở chân phiếu (phiếu cũ hoặc bị che). Hãy dùng phiếu in từ phần mềm và chụp đủ chân phiếu.',
    }
  const bubbles = sheetGeometry(layout).sets.flatMap((set) => measure(ink, set))
  const marks = judge(bubbles, layout)
  const groups = readGroups(marks, {}, layout)
  if (groups.filter(({ issue }) => issue).length > MOST_DOUBTS * groups.length)
    return {
      error: 'Ảnh quá mờ, bị lóa hoặc phiếu bị gấp. Hãy vuốt phẳng phiếu rồi chụp lại cho rõ nét.',
    }
  return { sheet, layout, marks }
}
