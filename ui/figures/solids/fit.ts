import { readNumber } from '../numbers'
import { solve } from '../solve'
import type { SolidModel, SolidPoint } from '../types'
import { givenIn, POINT, pointNames, SEGMENT } from '../wording'
import { type Relation, readAngles, readLengths, readRelations } from '../wordingSizes'
import { buildBody } from './build'
import { angleIs, type Ends, type Fact, inRatio, perpendicular, way } from './facts'
import { presetOf } from './presets'
import { readSlimness } from './readRound'
import { RADII } from './round'
import { cross, dot, length, minus, unit, type Vector } from './vector'

/** Of two lines on the ground. */
const parallel = (a: Ends, b: Ends): Fact => ({
  needs: [...a, ...b],
  error: (at) => cross(unit(way(at, a)), unit(way(at, b)))[2],
})

const sidesOf = (names: string[]): Ends[] => names.map((name, i) => [name, names[(i + 1) % names.length]])

/** What the shape of the base promises. */
function shapeFacts({ quad, tri, at = [] }: SolidModel, base: string[]): Fact[] {
  const [first, ...others] = sidesOf(base)
  const equal = others.map((side) => inRatio(side, first))
  if (base.length === 3) {
    const corner = base.includes(at[0]) ? at[0] : base[0]
    const [left, right] = base.filter((name) => name !== corner).map((end) => [corner, end])
    if (tri === 'deu') return equal
    return [
      ...(tri.startsWith('vuong') ? [perpendicular(left, right)] : []),
      ...(tri.endsWith('can') ? [inRatio(left, right)] : []),
    ]
  }
  const [a, b, c, d] = base
  if (quad.startsWith('thang')) {
    const [from, to] = at.length ? at : [a, d]
    const beside = sidesOf(base).find((side) => side.includes(from) && !side.includes(to))!
    const [start] = beside.filter((name) => name !== from)
    const [end] = base.filter((name) => ![from, to, start].includes(name))
    return [
      parallel([from, to], [start, end]),
      ...(quad === 'thang-vuong' ? [perpendicular([from, to], [from, start])] : []),
      ...(quad === 'thang-can' ? [inRatio([from, start], [to, end])] : []),
    ]
  }
  if (quad === 'thuong') return []
  return [
    parallel([a, b], [d, c]),
    parallel([b, c], [a, d]),
    ...(quad === 'vuong' || quad === 'thoi' ? [inRatio([a, b], [b, c])] : []),
    ...(quad === 'vuong' || quad === 'chu-nhat' ? [perpendicular([a, b], [b, c])] : []),
  ]
}

/** "nửa lục giác đều": three equal sides below the double one. */
function halfHexagon(wording: string, { quad, at = [] }: SolidModel, base: string[]): Fact[] {
  if (quad !== 'thang-can' || !/nua (?:hinh )?luc giac deu/.test(wording)) return []
  return sidesOf(base)
    .filter((side) => !at.every((end) => side.includes(end)))
    .map((side) => inRatio(at, side, 2))
}

const LINE = `(?:duong thang |canh )?(?:${SEGMENT}|canh ben)(?![A-Za-z'])`
const PLANE = `(?:mat phang |mat |mp )?(?:(?:day )?\\((?:${POINT}){3,}\\)|day|ben)`
const SIZE = '(?<size>\\d+(?:[.,]\\d+)?) ?(?:°|do\\b)'
const SLOPE = [
  `(?:goc|nhi dien) (?:giua|tao boi) (?:hai (?:duong thang|mat phang) )?(?<one>${LINE}|${PLANE}) va (?<two>${LINE}|${PLANE}) (?:bang |la |= )+${SIZE}`,
  `(?<one>${LINE}|${PLANE}) (?:hop|tao) voi (?<two>${LINE}|${PLANE}) (?:mot )?goc (?:bang |= )?${SIZE}`,
].map((form) => new RegExp(form, 'g'))

const DIHEDRAL = new RegExp(
  `nhi dien \\[ ?(${POINT}) ?[,;] ?(${POINT}) ?(${POINT}) ?[,;] ?(${POINT}) ?\\] ?(?:bang |la |= )*${SIZE}`,
  'g',
)

/** "góc nhị diện [S, BC, A] bằng 60°" */
const dihedralFacts = (wording: string): Fact[] =>
  [...wording.matchAll(DIHEDRAL)].map(([, one, from, to, other, size]) => ({
    needs: [one, from, to, other],
    error(at) {
      const [edge, up, down] = [to, one, other].map((end) => way(at, [from, end]))
      return (
        dot(unit(cross(edge, up)), unit(cross(edge, down))) - Math.cos((readNumber(size) * Math.PI) / 180)
      )
    },
  }))

/** Whether a text gives an angle in a way that isn't understood: any solid could be wrong. */
function hasUnreadAngle(wording: string): boolean {
  const rest = [...SLOPE, DIHEDRAL].reduce((text, form) => text.replace(form, ''), wording)
  const unread = readAngles(rest).reduce((text, angle) => text.replace(angle.text, ''), rest)
  return /\d ?(?:°|do\b(?! dai))/.test(unread)
}

/** "góc giữa SC và (ABCD) bằng 45°", "mặt bên tạo với đáy góc 60°" */
function slopeFacts(wording: string, base: string[], edge: string): Fact[] {
  const namesOf = (words: string): string[] => {
    if (/canh ben/.test(words)) return pointNames(edge)
    if (/ben$/.test(words)) return [...pointNames(edge), base[1]]
    return /day$/.test(words) ? base : pointNames(words.replace(/[a-z() ]/g, ''))
  }
  /** Along a line, across a plane. */
  const wayOf = (at: (name: string) => Vector, names: string[]): Vector => {
    const [a, b, c] = names
    return unit(c ? cross(way(at, [a, b]), way(at, [a, c])) : way(at, [a, b]))
  }
  return SLOPE.flatMap((form) => [...wording.matchAll(form)]).map(({ groups }) => {
    const [one, two] = [namesOf(groups!.one), namesOf(groups!.two)]
    const angle = (readNumber(groups!.size) * Math.PI) / 180
    const isMixed = one.length > 2 !== two.length > 2
    return {
      needs: [...one, ...two],
      error: (at) =>
        Math.abs(dot(wayOf(at, one), wayOf(at, two))) - (isMixed ? Math.sin(angle) : Math.cos(angle)),
    }
  })
}

/** "góc BAD bằng 60°"; of a corner of the base its name is enough. */
function angleFacts(wording: string, base: string[]): Fact[] {
  return readAngles(wording).flatMap(({ of, degrees }) => {
    const i = of.length === 1 ? base.indexOf(of[0]) : -1
    const corner = i < 0 ? of : [base.at(i - 1)!, of[0], base[(i + 1) % base.length]]
    return corner.length === 3 ? [angleIs(corner, degrees)] : []
  })
}

const relationFact = ({ how, sides: [a, b], times }: Relation): Fact =>
  how === 'ratio' ? inRatio(a, b, times) : how === 'parallel' ? parallel(a, b) : perpendicular(a, b)

/** "tam giác SAB đều", "mặt bên SAB là tam giác vuông cân tại S" */
function triangleFacts(wording: string): Fact[] {
  const form = `(?<names>(?:${POINT}){3})\\)?(?: la(?: mot)?(?: tam giac)?)? (?<kind>deu|vuong can|vuong|can)\\b(?! goc)(?: (?:tai|o) (?:dinh )?(?<at>${POINT}))?`
  return [...wording.matchAll(new RegExp(form, 'g'))].flatMap(({ groups }) => {
    const names = pointNames(groups!.names)
    const { kind, at = names[0] } = groups!
    return names.includes(at)
      ? shapeFacts({ tri: kind.replace(' ', '-'), at: [at] } as SolidModel, names)
      : []
  })
}

/** "cạnh đáy bằng 2a", "hình vuông cạnh a", "chiều cao bằng 3": lengths that are told without their ends. */
function withEnds(wording: string, { preset, foot }: SolidModel, base: string[], edge: string): string {
  const upright = foot?.[1] ? foot.join('') : preset.startsWith('chop') ? null : edge
  const isBox = /^hop/.test(preset) && base.length === 4
  const told: [string, string | null][] = [
    [
      `(?:canh day|(?:vuong|thoi|deu)(?: [A-Z']+)?(?: tam ${POINT})?,? (?:co )?(?:do dai )?canh)`,
      base[0] + base[1],
    ],
    ['canh ben', edge],
    ['chieu dai', isBox ? base[1] + base[2] : null],
    ['chieu rong', isBox ? base[0] + base[1] : null],
    ['(?:chieu cao|duong cao)(?: cua [a-z ]+)?', upright],
  ]
  return told.reduce(
    (text, [words, ends]) =>
      ends
        ? text.replace(
            new RegExp(`\\b${words} (?:deu |cung |co do dai )*(?:bang |la )?(?=[\\d√a-z(])(?![a-z]{2})`, 'g'),
            `, ${ends} = `,
          )
        : text,
    wording,
  )
}

/** The side that runs from left to right on paper goes on doing so. */
function levelled(values: number[], start: readonly number[], corners: number): number[] {
  const side = (from: readonly number[], i: number): [number, number] => {
    const next = (i + 1) % corners
    return [from[2 * next] - from[2 * i], from[2 * next + 1] - from[2 * i + 1]]
  }
  const level = Array.from({ length: corners }, (_, i) => i).find((i) => Math.abs(side(start, i)[1]) < 1e-6)
  const [right, away] = level === undefined ? [1, 0] : side(values, level)
  const turn = -Math.atan(away / right)
  const turned = values.slice()
  for (let i = 0; i <= corners; i++) {
    const [x, y] = values.slice(2 * i)
    turned[2 * i] = x * Math.cos(turn) - y * Math.sin(turn)
    turned[2 * i + 1] = x * Math.sin(turn) + y * Math.cos(turn)
  }
  return turned.map((value) => Math.round(value * 1e5) / 1e5)
}

/** A base whose sides cross has the lengths of a text too. */
const isConvex = (corners: readonly [number, number][]): boolean => {
  const turns = corners.map(([x, y], i) => {
    const [[x1, y1], [x2, y2]] = [1, 2].map((step) => corners[(i + step) % corners.length])
    return Math.sign((x1 - x) * (y2 - y1) - (y1 - y) * (x2 - x1))
  })
  return new Set(turns).size === 1
}

/** How high a solid may rise over its base and still be seen well. */
const LOWEST = 0.2
const HIGHEST = 2.2

/** How often the radius may go into the height of a round solid. */
const FLATTEST = 0.4
const SLIMMEST = 6

/** The solid with its vertices where the text's lengths and angles put them; null when they contradict each other. */
export function fitted(model: SolidModel, wording: string): SolidModel | null {
  const { preset } = model
  if (preset === 'non' || preset === 'tru') {
    const slimness = readSlimness(wording, preset)
    if (!slimness) return model
    return slimness < FLATTEST || slimness > SLIMMEST
      ? null
      : { ...model, top: [0, 0, slimness * RADII[preset]] }
  }
  const isPrism = presetOf(preset)?.form === 'prism'
  const body = buildBody(model)
  if (!body || /^lap-phuong|^tu-dien-deu|-n$/.test(preset)) return model
  const { names } = model
  const tip = isPrism
    ? names[names.length / 2]
    : (names.find((name) => body.points.get(name)![2] > 1e-6) ?? names[0])
  const base = isPrism ? names.slice(0, names.length / 2) : names.filter((name) => name !== tip)
  const edge = (isPrism ? base[0] : tip) + (isPrism ? tip : base[0])
  const told = withEnds(givenIn(wording), model, base, edge)

  if (hasUnreadAngle(told)) return null

  const facts = [
    ...readLengths(told).map(
      ({ of, value, text }): Fact => ({
        needs: of,
        error: (at) => Math.log(length(way(at, of)) / value),
        unit: /[a-z](?!m)/.exec(text)?.[0] ?? '',
      }),
    ),
    ...readRelations(told).map(relationFact),
    ...angleFacts(told, base),
    // "tam giác SAB đều cạnh a" has lost its "đều" in what is told with ends.
    ...triangleFacts(givenIn(wording)),
    ...slopeFacts(told, base, edge),
    ...dihedralFacts(told),
    ...halfHexagon(told, model, base),
  ].filter(({ needs }) => needs.every((name) => body.points.has(name)))
  if (!facts.length) return model
  // What is no more than the usual form of the preset gives way to the text.
  const shape: SolidModel = preset === 'tu-dien-vuong' ? { ...model, tri: 'vuong', at: [base[0]] } : model
  facts.push(...shapeFacts(shape, base))

  const units = [...new Set(facts.flatMap(({ unit: own }) => own ?? []))]
  const top = isPrism ? minus(body.points.get(tip)!, body.points.get(base[0])!) : body.points.get(tip)!
  // A foot of which the text says no more than its edge stands where the lengths put it.
  const sliding = model.points.find(
    ({ name, rule }) =>
      name === model.foot?.[1] && /^(?:mid|on)$/.test(rule) && !new RegExp(`${name}(?![a-z])`).test(wording),
  )
  const start = [
    ...base.flatMap((name) => body.points.get(name)!.slice(0, 2)),
    ...top,
    ...(sliding ? [sliding.ratio ?? 0.5] : []),
  ]
  const slid = (point: SolidPoint, ratio: number): SolidPoint =>
    point === sliding && Math.abs(ratio - 0.5) > 1e-4 ? { ...point, rule: 'on', ratio } : point
  const modelAt = (values: number[]): SolidModel => ({
    ...model,
    points: model.points.map((point) => slid(point, values[2 * base.length + 3])),
    corners: base.map((_, i) => [values[2 * i], values[2 * i + 1]]),
    top: values.slice(2 * base.length, 2 * base.length + 3) as [number, number, number],
  })
  const errorsAt = (values: number[]) => {
    const points = buildBody(modelAt(values))?.points
    const at = (name: string): Vector => points?.get(name) ?? [Number.NaN, 0, 0]
    return facts.map(
      ({ error, unit: own }) =>
        error(at) - (own === undefined ? 0 : values[start.length + units.indexOf(own)]),
    )
  }
  const at = (name: string) => body.points.get(name)!
  const scales = units.map((own) => facts.find((fact) => fact.unit === own)!.error(at))
  const values = solve([...start, ...scales], errorsAt)
  if (!values) return null
  const { corners, points, top: rise } = modelAt(levelled(values, start, base.length))
  if (!isConvex(corners!)) return null
  return { ...model, corners, points, top: rise }
}

/** The solid as high as it can be seen well. */
export function legible(model: SolidModel): SolidModel {
  const { corners, top } = model
  if (!corners || !top) return model
  const width = Math.max(...corners.flatMap((a) => corners.map((b) => Math.hypot(a[0] - b[0], a[1] - b[1]))))
  const height = Math.min(HIGHEST * width, Math.max(LOWEST * width, Math.abs(top[2])))
  return { ...model, top: [top[0], top[1], height] }
}
