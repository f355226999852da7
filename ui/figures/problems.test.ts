import { expect, test } from 'vitest'
import type { BuiltFigure } from './patterns/buildFrom'
import { BUILT_IN_PACK } from './patterns/builtInPack'
import { suggestFigure } from './patterns/suggest'
import type { SceneModel } from './plane/scene'
import { buildBody } from './solids/build'
import { cross, dot, length, minus, unit, type Vector } from './solids/vector'
import { FUNCTION_PROBLEMS, PLANE_PROBLEMS, SOLID_PROBLEMS } from './testing/problems'
import type { GraphModel, SolidModel, VariationTableModel } from './types'

const suggested = (question: string): BuiltFigure => {
  const figure = suggestFigure(question, BUILT_IN_PACK)
  if (!figure) throw new Error('No figure is offered.')
  return figure
}

function valuesOfX({ type, data }: BuiltFigure): string {
  if (type === 'graph') {
    const { range } = data as GraphModel
    return range ? `${Number(range.from.toFixed(2))} → ${Number(range.to.toFixed(2))}` : 'ℝ'
  }
  return (data as VariationTableModel).points
    .map(({ x }) =>
      x
        .replace(/\\dfrac\{(.*?)\}\{(.*?)\}/, '$1/$2')
        .replace('\\pi', 'π')
        .replace('\\infty', '∞'),
    )
    .join(', ')
}

test.each(FUNCTION_PROBLEMS)('%s', (question, x) => {
  expect(valuesOfX(suggested(question))).toBe(x)
})

test.each([
  ['hai đồ thị hàm số $y = x^2 - 2x$ và $y = x$', '0 → 3', 'x'],
  ['các đường y = ln x, y = 0, x = e', '1 → 2.72', undefined],
  ['đồ thị hàm số $y=\\frac{x-1}{x+2}$, trục hoành và trục tung', '0 → 1', undefined],
  ['parabol (P): y = 4 - x² và đường thẳng d: y = -x + 2', '-1 → 2', '-x+2'],
])('the area bounded by %s', (borders, reach, second) => {
  const { shade, expr2 } = suggested(`Tính diện tích hình phẳng giới hạn bởi ${borders}.`).data as GraphModel
  expect([`${Number(shade!.from.toFixed(2))} → ${Number(shade!.to.toFixed(2))}`, expr2]).toEqual([
    reach,
    second,
  ])
})

test.each([
  'Cho hàm số y = x^2 có đồ thị (C). Tính diện tích hình phẳng giới hạn bởi (C), trục hoành và x = 1.',
  'Tính diện tích hình phẳng giới hạn bởi đồ thị hàm số y = x^2, y = x và y = 2x.',
])('an area isn’t drawn with only some of its borders: %s', (question) => {
  expect(suggestFigure(question, BUILT_IN_PACK)).toBeNull()
})

const placesIn = ({ type, data }: BuiltFigure): Map<string, Vector> =>
  type === 'solid'
    ? buildBody(data as SolidModel)!.points
    : new Map((data as SceneModel).points.map(({ name, x, y }) => [name, [x, y, 0]]))

/** How far a fact is from being true, as a part of the lengths that it speaks of. */
function errorOf(fact: string, places: Map<string, Vector>): number {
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

test.each([...PLANE_PROBLEMS, ...SOLID_PROBLEMS])('%s', (question, facts) => {
  const places = placesIn(suggested(question))
  expect(facts.split(', ').filter((fact) => errorOf(fact, places) > 1e-3)).toEqual([])
})
