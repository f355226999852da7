import { cross, minus, plus, type Spot } from './geometry'
import {
  angleLooks,
  type Definition,
  type Demand,
  define,
  free,
  freeBeside,
  inRatio,
  parallel,
  perpendicular,
  type Side,
  type Sketch,
} from './sketch'

/** A polygon as the text tells it. */
export interface Shape {
  /** "tam giac", "hinh thang" and so on, without tone marks. */
  kind: string
  names: string[]
  /** The corners with a right angle. */
  right: string[]
  /** The corner between the equal sides of a triangle; any corner of an isosceles trapezoid. */
  tip?: string
  isRegular?: boolean
  isObtuse?: boolean
  isAcute?: boolean
  /** The longer, or lower, of the parallel sides of a trapezoid. */
  below?: Side
  /** A right triangle lies on its hypotenuse when its height is drawn. */
  hasHeight?: boolean
}

/** Usual places of the corners: the first on top, the others from left to right. */
const TRIANGLES = {
  any: [
    [1.8, 4.5],
    [0, 0],
    [6, 0],
  ],
  obtuse: [
    [1.9, 2.1],
    [0, 0],
    [6, 0],
  ],
  isosceles: [
    [2.4, 4.8],
    [0, 0],
    [4.8, 0],
  ],
  regular: [
    [2.5, 4.33],
    [0, 0],
    [5, 0],
  ],
  right: [
    [0, 0],
    [0, 3.6],
    [4.8, 0],
  ],
  rightIsosceles: [
    [0, 0],
    [0, 4],
    [4, 0],
  ],
  onHypotenuse: [
    [2.16, 2.88],
    [0, 0],
    [6, 0],
  ],
  isoscelesOnHypotenuse: [
    [3, 3],
    [0, 0],
    [6, 0],
  ],
} satisfies Record<string, Spot[]>

/** Left and right end of the upper side, then of the lower side. */
const QUADS: Record<string, Spot[]> = {
  'hinh vuong': [
    [0, 4],
    [4, 4],
    [0, 0],
    [4, 0],
  ],
  'hinh chu nhat': [
    [0, 3.4],
    [5.6, 3.4],
    [0, 0],
    [5.6, 0],
  ],
  'hinh binh hanh': [
    [1.4, 3.3],
    [6.6, 3.3],
    [0, 0],
    [5.2, 0],
  ],
  'hinh thang': [
    [1.3, 3.4],
    [4.6, 3.4],
    [0, 0],
    [6.4, 0],
  ],
  'hinh thang can': [
    [1.4, 3.4],
    [4.6, 3.4],
    [0, 0],
    [6, 0],
  ],
  'hinh thang vuong': [
    [0, 3.4],
    [3.5, 3.4],
    [0, 0],
    [5.6, 0],
  ],
  'tu giac': [
    [0.9, 3.9],
    [4.8, 4.6],
    [0, 0],
    [6.2, 0],
  ],
}
const RHOMBUS: Spot[] = [
  [3, 4],
  [6, 2],
  [3, 0],
  [0, 2],
]

const polygon = (count: number): Spot[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = Math.PI * (0.5 - (2 * i) / count + (count % 2 ? 0 : 1 / count))
    return [3 * Math.cos(angle), 3 * Math.sin(angle)]
  })

interface Template {
  corners: Map<string, Spot>
  /** The side that lies level. */
  level: Side
}

function triangleForm({ right, tip, isRegular, isObtuse, hasHeight }: Shape): keyof typeof TRIANGLES {
  if (isRegular) return 'regular'
  if (!right.length) return tip ? 'isosceles' : isObtuse ? 'obtuse' : 'any'
  if (hasHeight) return tip ? 'isoscelesOnHypotenuse' : 'onHypotenuse'
  return tip ? 'rightIsosceles' : 'right'
}

function triangleTemplate(shape: Shape): Template {
  const { names, right, tip } = shape
  const first = right[0] ?? tip ?? names[0]
  const [left, other] = names.filter((name) => name !== first)
  const form = triangleForm(shape)
  const spots = TRIANGLES[form]
  const isStanding = form === 'right' || form === 'rightIsosceles'
  return {
    corners: new Map([first, left, other].map((name, i) => [name, spots[i] as Spot])),
    level: [isStanding ? first : left, other],
  }
}

/** The first corner always stands on the left. */
function quadTemplate({ kind, names, right, tip, below = [names[2], names[3]] }: Shape): Template {
  if (kind === 'hinh thoi')
    return { corners: new Map(names.map((name, i) => [name, RHOMBUS[i]])), level: [names[3], names[1]] }
  const form = kind === 'hinh thang' ? `${kind}${right.length ? ' vuong' : tip ? ' can' : ''}` : kind
  const [upLeft, upRight, downLeft, downRight] = QUADS[form] ?? QUADS['tu giac']
  const [first, next, opposite, last] = names
  const isLow = below.includes(first)
  const isNextLevel = isLow === below.includes(next)
  const [level, upright] = isNextLevel ? [next, last] : [last, next]
  const corners = new Map([
    [first, isLow ? downLeft : upLeft],
    [level, isLow ? downRight : upRight],
    [upright, isLow ? upLeft : downLeft],
    [opposite, isLow ? upRight : downRight],
  ])
  return { corners, level: isLow ? [first, level] : [upright, opposite] }
}

function templateOf(shape: Shape): Template {
  const { names } = shape
  if (names.length === 3) return triangleTemplate(shape)
  if (names.length === 4) return quadTemplate(shape)
  const spots = polygon(names.length)
  const low = Math.floor(names.length / 2)
  return { corners: new Map(names.map((name, i) => [name, spots[i]])), level: [names[low + 1], names[low]] }
}

export const sidesOf = (names: string[]): Side[] =>
  names.map((name, i) => [name, names[(i + 1) % names.length]])

/** The two neighbours of a corner. */
export function armsOf(names: string[], corner: string): Side {
  const i = names.indexOf(corner)
  return [names.at(i - 1)!, names[(i + 1) % names.length]]
}

const angleOf = (names: string[], corner: string): [string, string, string] => {
  const [a, b] = armsOf(names, corner)
  return [a, corner, b]
}

/** Sides of equal length that the shape promises. */
export function equalSides({ kind, names, tip, isRegular, below }: Shape): Side[] {
  const sides = sidesOf(names)
  if (isRegular || kind === 'hinh vuong' || kind === 'hinh thoi') return sides
  if (!tip) return []
  if (names.length === 3) return armsOf(names, tip).map((end) => [tip, end])
  return sides.filter((side) => !isBase(side, names, below))
}

function isBase([a, b]: Side, names: string[], below: Side = [names[2], names[3]]): boolean {
  return below.includes(a) === below.includes(b)
}

function demandsOf(shape: Shape): Demand[] {
  const { kind, names, right, isRegular } = shape
  const [a, b, c, d] = names
  const [first, ...others] = equalSides(shape)
  const demands = others.map((side) => inRatio(side, first))
  if (names.length === 4) {
    const bases = sidesOf(names).filter((side) => isBase(side, names, shape.below))
    if (kind === 'hinh thang') demands.push(parallel(bases[0], bases[1]))
    else if (kind !== 'tu giac') demands.push(parallel([a, b], [d, c]), parallel([b, c], [a, d]))
  }
  if (kind === 'hinh vuong' || kind === 'hinh chu nhat') demands.push(perpendicular([a, b], [b, c]))
  if (names.length > 4 && isRegular)
    // The sides are equal; equal diagonals make the polygon regular.
    for (const [i, name] of names.entries())
      if (i) demands.push(inRatio([name, names[(i + 2) % names.length]], [names[0], names[2]]))
  for (const corner of right) {
    const [left, other] = armsOf(names, corner)
    demands.push(perpendicular([corner, left], [corner, other]))
  }
  if (shape.isAcute) for (const corner of names) demands.push(angleLooks(angleOf(names, corner), 'acute'))
  if (shape.isObtuse) demands.push(angleLooks(angleOf(names, names[0]), 'obtuse'))
  return demands
}

/** Beside two known corners, on the other side of them than the figure that they belong to. */
function beside(sketch: Sketch, [a, b]: Side, template: Template, name: string): Definition {
  const [from, to, spot] = [a, b, name].map((corner) => template.corners.get(corner)!)
  const [way, off] = [minus(to, from), minus(spot, from)]
  const size = way[0] ** 2 + way[1] ** 2
  const along = (way[0] * off[0] + way[1] * off[1]) / size
  const aside = cross(way, off) / size
  const other = sketch.polygons.find((names) => names.includes(a) && names.includes(b))
  const inner = other?.find((corner) => corner !== a && corner !== b)
  const definition = freeBeside(a, b, along, aside)
  return {
    ...definition,
    needs: inner ? [a, b, inner] : [a, b],
    place(at, [u, v]) {
      const way = minus(at(b), at(a))
      // Above the two corners when nothing is there yet.
      const isTakenLeft = inner ? cross(way, minus(at(inner), at(a))) > 0 : way[0] < 0
      return definition.place(at, [u, isTakenLeft === aside > 0 ? -v : v])
    },
  }
}

/** Puts a polygon into the figure: corners that are new get their usual places, and everything said of it holds. */
export function addShape(sketch: Sketch, shape: Shape, holds: boolean): void {
  const { names } = shape
  const template = templateOf(shape)
  const known = names.filter((name) => sketch.definitions.has(name))
  const others = sketch.polygons.length
  for (const name of names.filter((corner) => !known.includes(corner))) {
    const spot = template.corners.get(name)!
    if (known.length > 1) define(sketch, name, beside(sketch, [known[0], known[1]], template, name))
    else if (known.length) {
      const from = template.corners.get(known[0])!
      define(sketch, name, {
        needs: [known[0]],
        free: [...minus(spot, from)],
        place: (at, [x, y]) => plus(at(known[0]), [x, y]),
      })
    } else define(sketch, name, free(spot[0] + 8 * others, spot[1]))
  }
  if (!known.length && !sketch.level) sketch.level = template.level
  sketch.polygons.push(names)
  for (const side of sidesOf(names)) sketch.strokes.push([...side])
  if (!holds) return
  sketch.demands.push(...demandsOf(shape))
  const equal = equalSides(shape)
  if (equal.length) sketch.equal.push(equal)
  for (const corner of shape.right) sketch.rightAngles.push(angleOf(names, corner))
}
