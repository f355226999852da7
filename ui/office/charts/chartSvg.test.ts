import { expect, test } from 'vitest'
import { FormulaEngine } from '../formula/engine'
import { sheetOfRows } from '../testing/sheet'
import { parseRange } from '../values/addresses'
import { chartSvg, type SheetChartKind } from './chartSvg'

const draw = (kind: SheetChartKind, rows: string[][], range: string) => {
  const svg = chartSvg(kind, parseRange(range)!, new FormulaEngine(sheetOfRows(rows)))
  return svg === null ? null : new DOMParser().parseFromString(svg, 'image/svg+xml')
}

test('bars stand on zero and hang below it, and texts stay texts', () => {
  const chart = draw(
    'bar',
    [
      ['', 'Lãi <lỗ>'],
      ['A & B', '5'],
      ['', '-5'],
      ['x', 'Vắng'],
    ],
    'A1:B4',
  )!
  expect(chart.querySelector('parsererror')).toBeNull()
  const bars = [...chart.querySelectorAll('rect[rx]')].map((bar) =>
    ['y', 'height'].map((name) => bar.getAttribute(name)),
  )
  expect(bars).toEqual([
    ['20', '117'],
    ['137', '117'],
    ['137', '0'],
  ])
  expect(chart.documentElement.textContent).toContain('A & B')
  expect(chart.documentElement.textContent).toContain('Lãi <lỗ>')
})

test('the longest number of the axis is whole', () => {
  const chart = draw(
    'bar',
    [
      ['', 'Tiền'],
      ['T9', '12295420'],
    ],
    'A1:B2',
  )!
  const largest = [...chart.querySelectorAll('text')].find((text) => text.textContent === '12.295.420')!
  const pen = new OffscreenCanvas(1, 1).getContext('2d')!
  pen.font = '11px Arial'
  expect(Number(largest.getAttribute('x'))).toBeGreaterThan(pen.measureText('12.295.420').width)
})

test('a pie tells shares, and one value alone fills it', () => {
  const texts = (values: string[]) =>
    [
      ...draw('pie', [['', 'n'], ...values.map((value, i) => [`m${i}`, value])], 'A1:B9')!.querySelectorAll(
        'text',
      ),
    ].map((text) => text.textContent)
  expect(texts(['3', '0', '1'])).toEqual(['75%', '25%', 'm0 (3)', 'm1 (0)', 'm2 (1)'])
  expect(texts(['0', '7'])[0]).toBe('100%')
})

test('without labels or numbers there is no chart', () => {
  expect(draw('bar', [['a', 'b']], 'A1:B1')).toBeNull()
  expect(draw('line', [['a'], ['b']], 'A1:A2')).toBeNull()
})
