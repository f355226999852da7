import type { GraphModel } from '../types'
import { compile, type RealFunction, realOrNaN } from './evaluate'
import { type Expr, FunctionError, writeExpression } from './expression'
import { expressionLatex } from './expressionLatex'
import type { Interval } from './interval'
import { asymptoteAt, NoLimit } from './limits'
import { isOutside, type Study, studyVariation } from './study'

interface Span {
  low: number
  high: number
}

const spanOf = (values: number[]): Span => ({ low: Math.min(...values), high: Math.max(...values) })
const sizeOf = ({ low, high }: Span): number => high - low
const widened = ({ low, high }: Span, by: number): Span => ({ low: low - by, high: high + by })

/** Widened around its middle to at least a size. */
const atLeast = (span: Span, size: number): Span => widened(span, Math.max(0, size - sizeOf(span)) / 2)

const inHalves = (value: number, round: (x: number) => number): number => round(value * 2) / 2 + 0

/** A function that can't be studied still has a graph, only without marks. */
function studyOrNothing(expr: Expr, interval: Interval): Study {
  try {
    return studyVariation(expr, interval)
  } catch (error) {
    if (error instanceof FunctionError) return { points: [], stretches: [] }
    throw error
  }
}

function asymptotes(expr: Expr, { points }: Study): Pick<GraphModel, 'hAsym' | 'slantAsym'> {
  const f = realOrNaN(compile(expr))
  const known = points.map(({ x }) => x).filter(Number.isFinite)
  /** (x² − 1)/(x + 1) is a line itself, which approaches nothing; 3^x − 2 soon can't be told from its asymptote. */
  const runsOn = ({ a, b }: { a: number; b: number }, end: number) => {
    const side = Math.sign(end)
    const last = side * Math.max(0, ...known.map((x) => side * x))
    return [0.1, 1.3, 2.9].every((away) => {
      const x = last + side * away
      return Math.abs(f(x) - a * x - b) < 1e-9
    })
  }
  const lines = [points[0], points.at(-1)].flatMap((point) => {
    if (!point || Number.isFinite(point.x)) return []
    try {
      const line = asymptoteAt(expr, point.x)
      return line && !runsOn(line, point.x) ? [line] : []
    } catch (error) {
      if (error instanceof NoLimit) return []
      throw error
    }
  })
  const distinct = lines.filter(
    (line, i) =>
      !lines.slice(0, i).some((other) => Math.abs(other.a - line.a) + Math.abs(other.b - line.b) < 1e-9),
  )
  const slanted = distinct.filter(({ a }) => Math.abs(a) > 1e-9)
  return {
    hAsym: distinct.filter((line) => !slanted.includes(line)).map(({ b }) => b),
    ...(slanted.length && { slantAsym: slanted }),
  }
}

/** The part of the plane that shows what is worth seeing, with equal units on both axes wherever that fits a page. */
function windowOf(
  f: RealFunction,
  study: Study,
  vAsym: number[],
  hAsym: number[],
  marks: GraphModel['marks'],
  interval: Interval,
  fixed: boolean,
): { x: Span; y: Span } {
  const finite = study.points.filter(({ x }) => Number.isFinite(x))
  const bounded = fixed && Number.isFinite(interval.from.x) && Number.isFinite(interval.to.x)
  const core = spanOf([0, ...finite.map(({ x }) => x), ...marks.map(({ x }) => x)])
  const room = vAsym.length ? 4 : 2
  let x = bounded
    ? widened(core, Math.max(0.5, 0.2 * sizeOf(core)))
    : widened(core, Math.max(room, 0.5 * sizeOf(core)))

  const values = finite.flatMap(({ value }) => (value ? [value.value] : []))
  const nearby = [-0.5, 0.5]
    .map((shift) => f((core.low + core.high) / 2 + shift * (1.2 + sizeOf(core))))
    .filter((v) => Math.abs(v) < 8)
  // Beside a pole every height occurs, so the values near by say nothing there.
  const heights = spanOf([
    0,
    ...values,
    ...marks.map(({ y }) => y),
    ...hAsym,
    ...(vAsym.length ? [] : nearby),
  ])
  const above = bounded ? 0.15 : 0.35
  let y = widened(heights, Math.max(vAsym.length ? 3.5 : bounded ? 0.8 : 1.5, above * sizeOf(heights)))

  if (sizeOf(y) < 0.6 * sizeOf(x)) y = atLeast(y, 0.6 * sizeOf(x))
  else if (!bounded && sizeOf(y) > 1.4 * sizeOf(x) && sizeOf(y) < 3 * sizeOf(x))
    x = atLeast(x, sizeOf(y) / 1.4)
  return { x, y }
}

/** The two points by which a straight line is drawn: on the axes, or the origin and the one at 1. */
function straightMarks(f: RealFunction): GraphModel['marks'] {
  const [start, slope] = [f(0), f(1) - f(0)]
  const isStraight = [-7.3, 2.9, 11.7].every((x) => Math.abs(f(x) - start - slope * x) < 1e-9)
  if (!isStraight || !slope) return []
  return [{ x: 0, y: start }, start ? { x: -start / slope, y: 0 } : { x: 1, y: slope }]
}

/** "cos 0" is reckoned from multiples of π, which miss the axis by a hair. */
const snapped = (value: number): number => (Math.abs(value) < 1e-9 ? 0 : value)

/** The graph of an expression on an interval; `fixed` means that somebody asked for this interval. */
export function graphModel(expr: Expr, interval: Interval, fixed: boolean): GraphModel {
  const f = realOrNaN(compile(expr))
  const study = studyOrNothing(expr, interval)
  const { points, stretches } = study
  const vAsym = points
    .filter((point) =>
      [point.left, point.right].some(
        (side) => side && Number.isFinite(point.x) && !Number.isFinite(side.value),
      ),
    )
    .map(({ x }) => x)
  const turning = points.flatMap((point, i) => {
    const [before, after] = [stretches[i - 1], stretches[i]]
    const turns = before && after && before.sign * after.sign < 0
    // The curve also has a point to show where it ends, unless that is only the end of one period.
    const ends =
      !(before?.defined && after?.defined) &&
      (fixed || (point.x !== interval.from.x && point.x !== interval.to.x))
    return point.value && !isOutside(interval, point.x) && (turns || ends)
      ? [{ x: snapped(point.x), y: snapped(point.value.value) }]
      : []
  })
  const marks = turning.length || fixed ? turning : straightMarks(f)
  const holes = points.flatMap(({ x, value, left, right }) => {
    const isHole = Number.isFinite(x) && (!value || isOutside(interval, x))
    const limits = isHole ? [left, right].flatMap((side) => side?.value ?? []) : []
    return [...new Set(limits)].filter(Number.isFinite).map((y) => ({ x, y }))
  })
  const lines = asymptotes(expr, study)
  const view = windowOf(f, study, vAsym, lines.hAsym, marks, interval, fixed)
  // Outside a single period the curve goes on, and so do its asymptotes.
  const period = fixed ? Number.POSITIVE_INFINITY : interval.to.x - interval.from.x
  const repeated = Number.isFinite(period)
    ? [-2, -1, 0, 1, 2]
        .flatMap((k) => vAsym.map((x) => x + k * period))
        .filter((x) => x > view.x.low && x < view.x.high)
    : vAsym
  return {
    expr: writeExpression(expr),
    latex: expressionLatex(expr),
    xmin: inHalves(view.x.low, Math.floor),
    xmax: inHalves(view.x.high, Math.ceil),
    ymin: inHalves(view.y.low, Math.floor),
    ymax: inHalves(view.y.high, Math.ceil),
    marks,
    ...(holes.length && { holes }),
    vAsym: repeated.filter((x, i) => repeated.findIndex((other) => Math.abs(other - x) < 1e-9) === i),
    ...lines,
    ...(fixed && { range: { from: interval.from.x, to: interval.to.x } }),
  }
}
