import type { BuiltFigure } from '../patterns/buildFrom'
import type { SceneModel } from '../plane/scene'
import { solidPlaces } from '../solids'
import { cross, dot, length, minus, unit, type Vector } from '../solids/vector'
import type { SolidModel } from '../types'

/** Where the named points of a figure stand. */
export const placesIn = ({ type, data }: BuiltFigure): Map<string, Vector> =>
  type === 'solid'
    ? solidPlaces(data as SolidModel)
    : new Map((data as SceneModel).points.map(({ name, x, y }) => [name, [x, y, 0]]))

/** How far a fact is from being true, as a part of the lengths that it speaks of. */
export function errorOf(fact: string, places: Map<string, Vector>): number {
  const [left, sign, right, other = right] = fact.split(' ')
  const spots = (names: string): Vector[] =>
    names.match(/[A-Z]['\d]?/g)!.map((name) => {
      const place = places.get(name)
      if (!place) throw new Error(`The figure has no point ${name}.`)
      return place
    })
  const way = (names: string) => {
    const [a, b] = spots(names)
    return minus(b, a)
  }
  const size = (names: string) => length(way(names))
  /** Of the first point from the line of the others. */
  const aside = () => length(cross(unit(way(right)), way(left + right))) / size(right)
  switch (sign) {
    case '⊥':
      return Math.max(
        ...spots(right)
          .slice(1)
          .map((end) => Math.abs(dot(unit(way(left)), unit(minus(end, spots(right)[0]))))),
      )
    case '∥':
      return length(cross(unit(way(left)), unit(way(right))))
    case '∈':
      return (size(left + right) + size(left + right.match(/[A-Z]['\d]?/g)![1])) / size(right) - 1
    case 'on':
      return aside()
    case '∉':
      return Number(aside() < 0.05)
    case '<':
      return Number(size(left) > 0.95 * size(right))
    case '>':
      return Number(size(left) < 1.05 * size(right))
  }
  if (!right.endsWith('°'))
    return Math.abs(size(left) / size(other) / (other === right ? 1 : Number(right)) - 1)
  const [a, corner, b] = spots(left)
  const [u, v] = [minus(a, corner), minus(b, corner)]
  return Math.abs(Math.atan2(length(cross(u, v)), dot(u, v)) - (Number.parseFloat(right) * Math.PI) / 180)
}
