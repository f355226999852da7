import type { SvgBox } from './formulaBoxes'
import { latexBox } from './latexSvg'
import { svgArrow, svgDocument, svgLine } from './svg'
import type { CellPosition, TablePoint, VariationTableModel } from './types'

const FONT_SIZE = 16
const ROW = 32
const VALUE_ROW = 96
const COLUMN = 70
const PADDING = 8
const ARROW_ROOM = 30
const LINE = { width: 1 }
/** Half the distance between the two strokes of a double bar. */
const BAR = 1.75
/** Room between a bar and the value beside it. */
const BESIDE = BAR + 4

const DEFAULT_LABELS = { variation: ['x', "y'", 'y'], sign: ['x', "f'(x)"] }

const LEVELS: Record<CellPosition, number> = { top: 1, mid: 0.5, bottom: 0 }

/** One end of the curve at a point: how high it lies (0 bottom, 1 top) and the value written there. */
interface Anchor {
  level: number
  box: SvgBox | null
  /** Where the value stands: over the x value, or beside a bar or a gap. */
  side: 'left' | 'centre' | 'right'
}

const cell = (latex: string): SvgBox | null => (latex.trim() ? latexBox(latex, FONT_SIZE) : null)

const heightOf = (box: SvgBox | null): number => (box ? box.ascent + box.descent : 0)
const tallest = (boxes: (SvgBox | null)[]): number => Math.max(0, ...boxes.map(heightOf))

/** Texts of one line stand on a common baseline; fractions are centred. */
function drawCentred(box: SvgBox | null, x: number, y: number): string {
  if (!box) return ''
  const baseline = heightOf(box) > 1.3 * FONT_SIZE ? (box.ascent - box.descent) / 2 : 0.33 * FONT_SIZE
  return box.draw(x - box.width / 2, y + baseline)
}

/** The bar goes down through the value row: the function itself has no value there. */
const barred = (point: TablePoint): boolean => point.split || (point.d === '||' && !point.y.trim())

/** The curve runs through the point without a value being given. */
const passes = (point: TablePoint): boolean => !barred(point) && !point.y.trim()

/**
 * The heights of the values. A value between two rising (or two falling) stretches lies on the way,
 * whatever its own position says, so that no arrow between them lies flat.
 */
function levelsOf({ points, intervals }: VariationTableModel): number[] {
  const levels = points.map((point) => LEVELS[point.pos] ?? 0.5)
  const onTheWay = (i: number) =>
    i < points.length - 1 &&
    !barred(points[i]) &&
    intervals[i].trend !== 'none' &&
    intervals[i].trend === intervals[i - 1].trend
  for (let i = 1; i < points.length - 1; i++) {
    if (!onTheWay(i)) continue
    let end = i
    while (onTheWay(end)) end++
    for (let k = i; k < end; k++) {
      const share = (k - i + 1) / (end - i + 1)
      levels[k] = intervals[i].trend === 'up' ? share : 1 - share
    }
    i = end
  }
  return levels
}

/** Both ends of the curve at each point. An end without a value lies where the arrow needs it. */
function anchorsOf(model: VariationTableModel): { into: Anchor; from: Anchor }[] {
  const { points, intervals } = model
  const levels = levelsOf(model)
  return points.map((point, i) => {
    const [before, after] = [intervals[i - 1], i < points.length - 1 ? intervals[i] : undefined]
    const isBarred = barred(point)
    const value = isBarred ? null : cell(point.y)
    if (value) {
      const side = before?.gap ? 'right' : after?.gap ? 'left' : 'centre'
      const anchor: Anchor = { level: levels[i], box: value, side }
      return { into: anchor, from: anchor }
    }
    const [left, right] = isBarred ? [cell(point.yL), cell(point.yR)] : [null, null]
    return {
      into: { level: left ? LEVELS[point.posL] : before?.trend === 'up' ? 1 : 0, box: left, side: 'left' },
      from: { level: right ? LEVELS[point.posR] : after?.trend === 'up' ? 0 : 1, box: right, side: 'right' },
    }
  })
}

/** How far a value reaches to one side of its column's middle. */
function reach({ box, side }: Anchor, direction: 'left' | 'right'): number {
  if (side === 'centre') return (box?.width ?? 0) / 2
  return side === direction ? (box?.width ?? 0) + BESIDE : 0
}

/** Slanted strokes over a stretch where the function is not defined. */
function hatching(left: number, top: number, right: number, bottom: number): string {
  const height = bottom - top
  let strokes = ''
  for (let foot = left - height + 7; foot < right; foot += 7) {
    const [x1, x2] = [Math.max(foot, left), Math.min(foot + height, right)]
    strokes += svgLine(x1, bottom - (x1 - foot), x2, bottom - (x2 - foot), { width: 0.6 })
  }
  return strokes
}

const doubleBar = (x: number, top: number, bottom: number): string =>
  svgLine(x - BAR, top, x - BAR, bottom, LINE) + svgLine(x + BAR, top, x + BAR, bottom, LINE)

/** A variation or sign table as textbooks print it. Throws on a model without a stretch of x. */
export function renderVariationTableSvg(model: VariationTableModel): {
  svg: string
  width: number
  height: number
} {
  const { points, intervals } = model
  const last = (points?.length ?? 0) - 1
  if (last < 1 || !(intervals?.length >= last)) throw new Error('Bảng cần ít nhất hai giá trị của x.')

  const variation = model.kind !== 'sign'
  const texts = model.labels?.length ? model.labels : DEFAULT_LABELS[variation ? 'variation' : 'sign']
  const labels = texts.slice(0, variation ? 3 : 2).map(cell)
  const xs = points.map((point) => cell(point.x))
  const ends = variation ? anchorsOf(model) : []

  // All columns are as wide as the widest neighbours need.
  const halfX = xs.map((box) => (box?.width ?? 0) / 2)
  const needed = points.slice(1).map((_, i) => {
    const values = variation ? reach(ends[i].from, 'right') + reach(ends[i + 1].into, 'left') + ARROW_ROOM : 0
    return Math.max(halfX[i] + halfX[i + 1] + 14, values)
  })
  const step = Math.ceil(Math.max(COLUMN, ...needed))
  const labelWidth = Math.ceil(Math.max(44, ...labels.map((box) => (box?.width ?? 0) + 2 * PADDING)))
  const margin = (i: number, side: 'left' | 'right') =>
    PADDING +
    Math.max(14, halfX[i], variation ? reach(side === 'left' ? ends[i].into : ends[i].from, side) : 0)
  const first = labelWidth + margin(0, 'left')
  const column = (i: number) => first + i * step
  const width = Math.ceil(column(last) + margin(last, 'right'))

  const signTop = Math.max(ROW, Math.ceil(tallest([labels[0], ...xs]) + 8))
  const valueTop = signTop + Math.max(ROW, Math.ceil(tallest([labels[1]]) + 8))
  const tallestValue = tallest(ends.flatMap(({ into, from }) => [into.box, from.box]))
  const height = valueTop + (variation ? Math.max(VALUE_ROW, Math.ceil(2.4 * tallestValue + 24)) : 0)
  const signMiddle = (signTop + valueTop) / 2

  let drawing =
    drawCentred(labels[0], labelWidth / 2, signTop / 2) +
    drawCentred(labels[1], labelWidth / 2, signMiddle) +
    drawCentred(labels[2] ?? null, labelWidth / 2, (valueTop + height) / 2)

  points.forEach((point, i) => {
    const [before, after] = [intervals[i - 1], i < last ? intervals[i] : undefined]
    drawing += drawCentred(xs[i], column(i), signTop / 2)
    const aside = before?.gap ? 9 : after?.gap ? -9 : 0
    if (point.d === '0') drawing += drawCentred(cell('0'), column(i) + aside, signMiddle)
    const barTop = point.d === '||' ? signTop : valueTop
    const barEnd = variation && barred(point) ? height : valueTop
    if (barEnd > barTop) drawing += doubleBar(column(i), barTop, barEnd)
    if (!after) return
    drawing += drawCentred(cell(after.d), column(i) + step / 2, signMiddle)
    if (after.gap) drawing += hatching(column(i), signTop, column(i + 1), height)
  })

  if (variation) {
    const middle = ({ box, level }: Anchor) => {
      const half = PADDING + Math.max(heightOf(box), 0.7 * FONT_SIZE) / 2
      return height - half + (valueTop + 2 * half - height) * level
    }
    const place = (anchor: Anchor, i: number) => {
      const aside = (anchor.box?.width ?? 0) / 2 + BESIDE
      const shift = { left: -aside, centre: 0, right: aside }[anchor.side]
      return drawCentred(anchor.box, column(i) + shift, middle(anchor))
    }
    points.forEach((_, i) => {
      drawing += place(ends[i].into, i)
      if (ends[i].from !== ends[i].into) drawing += place(ends[i].from, i)
    })
    for (const { from, to } of runsOf(model, ends)) {
      const [start, end] = [ends[from].from, ends[to].into]
      const [x1, x2] = [column(from) + reach(start, 'right') + 5, column(to) - reach(end, 'left') - 5]
      drawing += svgArrow(x1, middle(start), x2, middle(end), LINE)
    }
  }

  const frame =
    `<rect x="0.5" y="0.5" width="${width - 1}" height="${height - 1}" fill="none" stroke="currentColor"/>` +
    svgLine(labelWidth + 0.5, 0, labelWidth + 0.5, height, LINE) +
    svgLine(0, signTop + 0.5, width, signTop + 0.5, LINE) +
    (variation ? svgLine(0, valueTop + 0.5, width, valueTop + 0.5, LINE) : '')
  return { svg: svgDocument({ width, height }, drawing + frame), width, height }
}

/** The arrows, each from one written value to the next: a point without a value doesn't end one. */
function runsOf({ points, intervals }: VariationTableModel, ends: { into: Anchor; from: Anchor }[]) {
  const runs: { from: number; to: number }[] = []
  for (let from = 0; from < points.length - 1; ) {
    const trends = new Set([intervals[from].trend])
    let to = from + 1
    while (to < points.length - 1 && passes(points[to]) && !intervals[to].gap) {
      const trend = intervals[to].trend
      if (trend !== 'none' && trends.has(trend === 'up' ? 'down' : 'up')) break
      trends.add(trend)
      to++
    }
    // Without a trend the two values tell: the curve leads from one to the other, level when they are alike.
    const [start, end] = [ends[from].from, ends[to].into]
    const told = start.box && end.box && start.level !== 0.5 && end.level !== 0.5
    if (!intervals[from].gap && (trends.has('up') || trends.has('down') || told)) runs.push({ from, to })
    from = to
  }
  return runs
}
