import { POINT, pointNames, readAngles, readLengths, readRelations } from '../../wording'
import {
  addSquare,
  angleIs,
  angleLooks,
  define,
  inRatio,
  measured,
  parallel,
  type Side,
  type Sketch,
  shorter,
} from '../sketch'
import { cornerOf } from './readLines'
import { all, amountOf, ONE, SIDE } from './words'

/** How an amount is printed. */
export type Shown = (text: string) => string

/** Sizes and relations that the wording gives. */
export function readData(sketch: Sketch, given: string, shown: Shown): void {
  for (const length of readLengths(given)) {
    const { value, unit, text } = amountOf(length)
    sketch.demands.push(measured(length.of, value, unit))
    sketch.lengths.push({ of: length.of, text: shown(text) })
  }
  for (const { of, degrees } of readAngles(given)) {
    const angle = of.length === 3 ? (of as [string, string, string]) : cornerOf(sketch, of[0])
    if (!angle) continue
    sketch.demands.push(angleIs(angle, degrees))
    if (degrees === 90) sketch.rightAngles.push(angle)
    else sketch.angles.push({ of: angle, arcs: 1, text: `${String(degrees).replace('.', ',')}°` })
  }
  for (const { groups } of all(
    given,
    `goc (?<of>(?:${POINT}){3}|${POINT})(?![A-Za-z]) (?:la goc |la )?(?<size>nhon|tu|vuong)(?! goc)\\b`,
  )) {
    const names = pointNames(groups!.of)
    const angle = names.length === 3 ? (names as [string, string, string]) : cornerOf(sketch, names[0])
    if (!angle) continue
    if (groups!.size === 'vuong') {
      sketch.demands.push(angleIs(angle, 90))
      sketch.rightAngles.push(angle)
    } else sketch.demands.push(angleLooks(angle, groups!.size === 'tu' ? 'obtuse' : 'acute'))
  }
  const pair = (a: string, b: string) => [pointNames(a), pointNames(b)] as unknown as [Side, Side]
  for (const { how, sides, times } of readRelations(given)) {
    if (how === 'parallel') sketch.demands.push(parallel(...sides))
    else if (how === 'perpendicular') addSquare(sketch, ...sides)
    else {
      sketch.demands.push(inRatio(...sides, times))
      if (times === 1) sketch.equal.push(sides)
    }
  }
  for (const { groups } of all(
    given,
    `(?<a>${SIDE}) ?(?<sign>[<>]|(?:nho|lon|ngan|dai|be) hon) ?(?=(?<b>${SIDE}))`,
  )) {
    const [a, b] = pair(groups!.a, groups!.b)
    sketch.demands.push(/>|lon|dai/.test(groups!.sign) ? shorter(b, a) : shorter(a, b))
  }
  for (const { groups } of all(
    given,
    `(?<a>${SIDE}) va (?<b>${SIDE}) cat nhau (?:tai|o) trung diem (?<middle>${ONE})`,
  ))
    for (const [from, to] of pair(groups!.a, groups!.b)) {
      const halves: [Side, Side] = [
        [from, groups!.middle],
        [groups!.middle, to],
      ]
      sketch.demands.push(inRatio(...halves))
      sketch.equal.push(halves)
    }
}

const NUMBER = '-?\\d+(?:,\\d+)?'

/** "Trong mặt phẳng Oxy, cho A(1;2), B(-2;1)": the points stand where they are told to. */
export function readCoordinates(sketch: Sketch, wording: string): void {
  const told = all(wording, `(?<name>${ONE}) ?=? ?\\((?<x>${NUMBER}) ?[;,] ?(?<y>${NUMBER})\\)`)
  if (!told.length) return
  for (const { groups } of told) {
    const [x, y] = [groups!.x, groups!.y].map((value) => Number(value.replace(',', '.')))
    define(sketch, groups!.name, { needs: [], place: () => [x, y] })
  }
  sketch.plotted = told.map(({ groups }) => groups!.name)
  define(sketch, 'O', { needs: [], place: () => [0, 0] })
}
