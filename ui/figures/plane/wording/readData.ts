import { readNumber } from '../../numbers'
import { POINT, pointNames } from '../../wording'
import { readAngles, readLengths, readRelations } from '../../wordingSizes'
import { armsOf, sidesOf } from '../shapes'
import {
  addSquare,
  angleIs,
  angleLooks,
  angleTimes,
  define,
  inRatio,
  measured,
  measuredAway,
  parallel,
  type Side,
  type Sketch,
  sameRatio,
  shorter,
} from '../sketch'
import { cornerOf } from './readLines'
import { all, amountOf, ONE, readAmount, SIDE } from './words'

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
  for (const read of SHAPE_DATA) read(sketch, given)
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

/** "góc A = 2 góc D" */
function readAngleTimes(sketch: Sketch, given: string): void {
  const angle = `goc ((?:${POINT}){3}|${POINT})(?![A-Za-z])`
  for (const [, m, one, n, other] of all(given, `(\\d?) ?${angle} ?(?:=|bang) ?(\\d?) ?(?:lan )?${angle}`)) {
    const [a, b] = [one, other].map((name) => (name.length > 2 ? pointNames(name) : cornerOf(sketch, name)))
    if (a && b) sketch.demands.push(angleTimes(a, b, Number(n || 1) / Number(m || 1)))
  }
}

/** "khoảng cách từ A đến BC bằng 3" */
function readDistances(sketch: Sketch, given: string): void {
  for (const [, from, to, size] of all(
    given,
    `khoang cach tu (${ONE}) den [a-z ]*(${SIDE}) (?:la|bang) ([^,;.]+)`,
  )) {
    const amount = readAmount(size)
    if (amount)
      sketch.demands.push(measuredAway(from, pointNames(to) as unknown as Side, amount.value, amount.unit))
  }
}

/** "sin B = 3/5" */
function readRatiosOfAngles(sketch: Sketch, given: string): void {
  for (const [, how, name, top, bottom = '1'] of all(
    given,
    `(sin|cos|tan|cot) ?(?:goc )?(${POINT})(?![A-Za-z]) ?= ?(\\d+(?:,\\d+)?)(?:\\/(\\d+))?`,
  )) {
    const of = cornerOf(sketch, name)
    const value = readNumber(`${top}/${bottom}`)
    const size = {
      sin: Math.asin(value),
      cos: Math.acos(value),
      tan: Math.atan(value),
      cot: Math.atan(1 / value),
    }[how]
    if (of && size) sketch.demands.push(angleIs(of, (size * 180) / Math.PI))
  }
}

/** "tam giác ABC đồng dạng với tam giác DEF" */
function readSameTriangles(sketch: Sketch, given: string): void {
  const triangle = `((?:${POINT}){3})(?![A-Za-z])`
  const same = `${triangle} (?:va (?:tam giac )?${triangle} )?(dong dang|bang nhau|bang)(?: voi)?(?: (?:tam giac )?${triangle})?`
  for (const [, one, beside, how, behind] of all(given, same)) {
    const other = beside ?? behind
    if (!other) continue
    const [a, b] = [one, other].map((names) => sidesOf(pointNames(names)))
    const [, told] = /ti so[^=]*?(?:k ?= ?|la |bang )(\d+(?:\/\d+)?)/.exec(given) ?? []
    const [top, bottom = '1'] = (told ?? '1').split('/')
    for (const [i, side] of a.entries())
      if (how !== 'dong dang' || told) sketch.demands.push(inRatio(side, b[i], Number(top) / Number(bottom)))
      else if (i) sketch.demands.push(sameRatio([side, b[i]], [a[0], b[0]]))
  }
}

/** "AC là đường chéo lớn" */
function readDiagonals(sketch: Sketch, given: string): void {
  for (const [, long, size] of all(given, `(${SIDE}) la duong cheo (lon|nho)`)) {
    const one = pointNames(long) as unknown as Side
    const whole = sketch.polygons.findLast(
      (corners) => corners.length === 4 && one.every((end) => corners.includes(end)),
    )
    const other = whole?.filter((name) => !one.includes(name)) as Side | undefined
    if (other) sketch.demands.push(size === 'lon' ? shorter(other, one) : shorter(one, other))
  }
}

/** "đường chéo vuông góc với cạnh bên" of a trapezium without names */
function readSquareDiagonal(sketch: Sketch, given: string): void {
  const names = sketch.polygons.at(-1) ?? []
  if (names.length === 4 && /duong cheo vuong goc (?:voi )?canh ben/.test(given)) {
    const [left, right] = sketch.level ?? [names[2], names[3]]
    const top = names.find((name) => name !== left && armsOf(names, name).includes(right))!
    addSquare(sketch, [left, top], [top, right])
    sketch.strokes.push([left, top])
  }
}

/** "ba cạnh có độ dài 3, 4, 5" */
function readThreeSides(sketch: Sketch, given: string): void {
  const names = sketch.polygons.at(-1) ?? []
  const sizes =
    /ba canh (?:co do dai )?(?:lan luot )?(?:la |bang )?(\d[^,;]*)[,;] ?(\d[^,;]*)(?:[,;]| va) ?(\d[^,;]*)/.exec(
      given,
    )
  for (const [i, side] of sidesOf(names).entries()) {
    const amount = names.length === 3 && sizes && readAmount(sizes[i + 1])
    if (!amount) continue
    sketch.demands.push(measured(side, amount.value, amount.unit))
    sketch.lengths.push({ of: side, text: amount.text })
  }
}

/** What is told of whole shapes, with names or without. */
const SHAPE_DATA = [
  readAngleTimes,
  readDistances,
  readRatiosOfAngles,
  readSameTriangles,
  readDiagonals,
  readSquareDiagonal,
  readThreeSides,
]

const NUMBER = '-?\\d+(?:,\\d+)?'

/** "Trong mặt phẳng Oxy, cho A(1;2), B(-2;1)": the points stand where they are told to. */
export function readCoordinates(sketch: Sketch, wording: string): void {
  const told = all(wording, `(?<name>${ONE}) ?=? ?\\((?<x>${NUMBER}) ?[;,] ?(?<y>${NUMBER})\\)`)
  if (!told.length) return
  for (const { groups } of told) {
    const [x, y] = [groups!.x, groups!.y].map(readNumber)
    define(sketch, groups!.name, { needs: [], place: () => [x, y] })
  }
  sketch.plotted = told.map(({ groups }) => groups!.name)
  define(sketch, 'O', { needs: [], place: () => [0, 0] })
}
