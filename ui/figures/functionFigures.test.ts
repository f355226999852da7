import { expect, test } from 'vitest'
import { buildGraph, buildVariation, compileFunction } from './functionModel'
import { emptyPoint } from './functions/tableModel'
import { renderFigureSvg, renderGraphSvg, renderVariationTableSvg } from './render'
import type { FigureModel, GraphModel, TablePoint, VariationTableModel } from './types'

const count = (svg: string, part: string): number => svg.split(part).length - 1
const ARROW = '<polygon'
const CURVE = 'fill="none" stroke="currentColor" stroke-width="1.8"'

const point = (x: string, rest: Partial<TablePoint> = {}): TablePoint => ({ ...emptyPoint(x), ...rest })

/** A table as other programs hand it over: the curve passes 0 without a value, and 1 is not in the domain. */
const foreign: VariationTableModel = {
  kind: 'variation',
  labels: [],
  points: [
    point('-\\infty', { y: '$-\\infty$', pos: 'bottom' }),
    point('$0$'),
    point('1', { d: '||', split: true, yL: '+\\infty', posL: 'top', yR: '2', posR: 'top' }),
    point('+\\infty', { y: '\\text{không rõ}', pos: 'bottom' }),
  ],
  intervals: [
    { d: '+', trend: 'none' },
    { d: '+', trend: 'none' },
    { d: '-', trend: 'down' },
  ],
}

test('a table is drawn to the usual measures', () => {
  const { svg, width, height } = renderVariationTableSvg(buildVariation(compileFunction('x^3-3x')))
  expect(height).toBe(32 + 32 + 96)
  expect(svg).toContain(`viewBox="0 0 ${width} 160"`)
  expect(count(svg, ARROW)).toBe(3)
})

test('a model that no person makes isn’t drawn', () => {
  const angles = Array.from({ length: 100_000 }, (_, value) => ({ latex: 'x', value }))
  expect(() => renderFigureSvg({ kind: 'unitCircle', widthMm: 70, angles } as FigureModel)).toThrow(
    RangeError,
  )
  const points = Array.from({ length: 100_000 }, () => point('1'))
  expect(() => renderVariationTableSvg({ ...foreign, points })).toThrow(RangeError)
})

test('arrows run on through points without a value', () => {
  expect(count(renderVariationTableSvg(foreign).svg, ARROW)).toBe(2)
  expect(() => renderVariationTableSvg({ ...foreign, points: [] })).toThrow()
})

test('a curve is never joined across a pole', () => {
  const curves = (text: string) => count(renderGraphSvg(buildGraph(compileFunction(text))), CURVE)
  expect([curves('(2x+1)/(x-1)'), curves('1/x^2'), curves('sqrt(x^2-1)'), curves('x^3')]).toEqual([
    2, 2, 2, 1,
  ])
})

test('every drawing loads as a picture of its own', async () => {
  const graph: GraphModel = {
    ...buildGraph(compileFunction('e^x')),
    label: '(C) & <D>',
    widthMm: 50,
    expr2: '2x(x-1)',
    shade: { from: 0, to: 1 },
  }
  expect(renderGraphSvg(graph)).toMatch(/class="graph-svg"[^>]* viewBox="0 0 340 \d+" style="width:50mm/)
  for (const svg of [renderVariationTableSvg(foreign).svg, renderGraphSvg(graph)]) {
    const picture = new Image()
    picture.src = `data:image/svg+xml;utf8,${encodeURIComponent(svg)}`
    await picture.decode()
    expect(picture.naturalWidth).toBeGreaterThan(100)
  }
})
