import type { SolidModel, SolidPoint } from '../types'
import type { Line, Plane, RightAngle } from './body'
import { constructed, onCircle } from './points'
import { between, cross, dot, isNear, length, middle, minus, plus, scaled, unit, type Vector } from './vector'

/** Whether a line lies on another; the same line twice would fill the gaps of its dashes. */
const covers = ([a, b]: Line, part: Line): boolean =>
  part.every((end) => length(minus(end, a)) + length(minus(end, b)) - length(minus(a, b)) < 1e-6)

const ringOf = (corners: Vector[]): Line[] =>
  corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]])

function planeThrough([a, b, c]: Vector[], inside: Vector): Plane {
  const normal = unit(cross(minus(b, a), minus(c, a)))
  const limit = dot(normal, a)
  return dot(normal, inside) < limit ? { normal, limit } : { normal: scaled(normal, -1), limit: -limit }
}

/** A solid while it is put together. */
export class Draft {
  readonly points = new Map<string, Vector>()
  readonly dots = new Set<string>()
  readonly rightAngles: RightAngle[] = []
  readonly sections: Vector[][] = []
  lines: Line[] = []
  sides: Plane[] = []
  private edges: Line[] = []

  constructor(
    readonly model: SolidModel,
    readonly base: string[],
  ) {}

  name(names: string[], places: Vector[]) {
    for (const [i, name] of names.entries()) this.points.set(name, places[i])
  }

  line(a: Vector, b: Vector) {
    if (isNear(a, b) || this.lines.some((line) => covers(line, [a, b]))) return
    this.lines = [...this.lines.filter((line) => !covers([a, b], line)), [a, b]]
  }

  /** Sets the sides of a solid without hollows; those of a curved surface have no edges. */
  close(sides: Vector[][], { curved = false } = {}) {
    const inside = middle(sides.flat())
    this.sides = sides.map((side) => planeThrough(side, inside))
    this.edges = sides.flatMap(ringOf)
    if (!curved) for (const [a, b] of this.edges) this.line(a, b)
  }

  /** Places the points that are made from others, as far as those are known by now; `radius` is that of a circle's points. */
  construct(radius: (centre: Vector) => number = () => 0) {
    for (const point of this.model.points) {
      const parts = (point.of.length ? point.of : this.base).map((name) => this.points.get(name)!)
      if (this.points.has(point.name) || parts.includes(undefined!)) continue
      const place = this.onRound(point, parts[0], radius) ?? constructed(point, parts)
      if (!place?.every(Number.isFinite)) continue
      this.points.set(point.name, place)
      this.dots.add(point.name)
      this.explain(point, place, parts)
    }
  }

  private onRound({ rule, ratio = 0 }: SolidPoint, centre: Vector, radius: (centre: Vector) => number) {
    if (rule === 'rim') return onCircle(centre, radius(centre), ratio)
    return rule === 'cut' ? plus(centre, [0, 0, ratio * radius(centre)]) : null
  }

  /** The lines by which a constructed point is recognised. */
  private explain({ rule, ratio = 0 }: SolidPoint, place: Vector, parts: Vector[]) {
    if (rule === 'on' && ratio > 1) this.line(parts[0], place)
    if (rule === 'centroid') this.line(parts[0], middle(parts.slice(1)))
    if (rule === 'centre' && parts.length === 4) for (const i of [0, 1]) this.line(parts[i], parts[i + 2])
    if (rule === 'foot') {
      this.line(parts[0], place)
      this.rightAngle(place, parts[0], parts.slice(1))
    }
    if (rule === 'meet' && parts.length === 4)
      for (const [a, b] of [parts.slice(0, 2), parts.slice(2)]) {
        const way = minus(b, a)
        const ratio = dot(minus(place, a), way) / dot(way, way)
        this.line(between(a, b, Math.min(0, ratio)), between(a, b, Math.max(1, ratio)))
      }
  }

  /** Marks the right angle between a height and one of some lines from its foot: a drawn one that is seen well. */
  rightAngle(foot: Vector, top: Vector, ends: Vector[]) {
    const arms = ends.filter((end) => !isNear(end, foot))
    const drawn = arms.filter((end) => this.lines.some((line) => covers(line, [foot, end])))
    const width = (end: Vector) => unit(minus(end, foot))[0]
    const [arm] = (drawn.length ? drawn : arms).sort((a, b) => width(b) - width(a))
    if (!arm) return
    this.line(foot, arm)
    this.rightAngles.push([foot, top, arm])
  }

  /** Draws what joins named points. */
  join() {
    const { segments, sections = [] } = this.model
    const places = (names: string[]) => names.map((name) => this.points.get(name)).filter((place) => !!place)
    for (const [a, b] of segments.map(places)) if (a && b) this.line(a, b)
    for (const names of sections) this.cut(places(names))
  }

  /** The outline in which a plane cuts the solid. */
  private cut([a, b, c]: Vector[]) {
    if (!c) return
    const normal = unit(cross(minus(b, a), minus(c, a)))
    const corners: Vector[] = []
    for (const [from, to] of this.edges) {
      const [p, q] = [from, to].map((end) => dot(minus(end, a), normal))
      if (Math.abs(p - q) < 1e-9 || p * q > 1e-12) continue
      const corner = between(from, to, p / (p - q))
      if (!corners.some((other) => isNear(other, corner))) corners.push(corner)
    }
    if (corners.length < 3) return
    const centre = middle(corners)
    const right = minus(corners[0], centre)
    const up = cross(normal, right)
    const turn = (corner: Vector) =>
      Math.atan2(dot(minus(corner, centre), up), dot(minus(corner, centre), right))
    corners.sort((p, q) => turn(p) - turn(q))
    for (const [from, to] of ringOf(corners)) this.line(from, to)
    this.sections.push(corners)
  }
}
