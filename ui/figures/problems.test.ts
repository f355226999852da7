import { expect, test } from 'vitest'
import { compileFunction } from './functionModel'
import { compile } from './functions/evaluate'
import { parseExpression } from './functions/expression'
import type { BuiltFigure } from './patterns/buildFrom'
import { BUILT_IN_PACK } from './patterns/builtInPack'
import { suggestFigure } from './patterns/suggest'
import { errorOf, placesIn } from './testing/facts'
import { FUNCTION_PROBLEMS, PLANE_PROBLEMS, SOLID_PROBLEMS } from './testing/problems'
import type { GraphModel, VariationTableModel } from './types'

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
  const { data, source } = suggested(`Tính diện tích hình phẳng giới hạn bởi ${borders}.`)
  const { shade, expr, expr2 } = data as GraphModel
  // Its dialog reads the first curve again.
  expect(compileFunction(source).f(2.5)).toBeCloseTo(compile(parseExpression(expr))(2.5))
  expect([`${Number(shade!.from.toFixed(2))} → ${Number(shade!.to.toFixed(2))}`, expr2]).toEqual([
    reach,
    second,
  ])
})

test('curves that belong into one picture are both there, and cross', () => {
  const { data } = suggested('Cho (P): y = x² và d: y = x + 2. Vẽ (P) và d trên cùng hệ trục tọa độ.')
  expect(data).toMatchObject({
    expr2: 'x+2',
    marks: [
      { x: -1, y: 1 },
      { x: 2, y: 4 },
    ],
  })
})

test.each([
  'Cho hàm số y = x^2 có đồ thị (C). Tính diện tích hình phẳng giới hạn bởi (C), trục hoành và x = 1.',
  'Tính diện tích hình phẳng giới hạn bởi đồ thị hàm số y = x^2, y = x và y = 2x.',
])('an area isn’t drawn with only some of its borders: %s', (question) => {
  expect(suggestFigure(question, BUILT_IN_PACK)).toBeNull()
})

test.each([...PLANE_PROBLEMS, ...SOLID_PROBLEMS])('%s', (question, facts) => {
  const places = placesIn(suggested(question))
  expect(facts.split(', ').filter((fact) => errorOf(fact, places) > 1e-3)).toEqual([])
})
