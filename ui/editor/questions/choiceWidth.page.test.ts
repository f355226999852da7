import { expect, test } from 'vitest'
import { MM_PER_PX } from '../document/lengths'
import { typesetLatex } from '../math/typeset'
import '../page/content.css'
import { estimateChoiceWidthMm, pickChoiceColumns } from './choiceWidth'
import { fitChoiceColumns } from './fitChoiceColumns'

const widthOf = (html: string) => {
  const cell = document.createElement('div')
  cell.innerHTML = html
  return estimateChoiceWidthMm(cell)
}

test.each([
  '<p>Cường độ quang hợp luôn tỉ lệ thuận với nhau.</p>',
  'WWW, 14,75% và "ABC" – Điện Biên Phủ',
  ...[
    'x+3\\ln\\left(x-1\\right)+C',
    '\\left(-\\infty;-1\\right)\\cup\\left(3;+\\infty\\right)',
    '\\dfrac{x+1}{-1}=\\dfrac{y+1}{-4}=\\dfrac{z+1}{5}',
    '\\int_0^1 f(x)\\,dx\\Rightarrow x_{1}^{2}\\text{ với mọi }x',
    '\\begin{cases}x=1+2t\\\\y=2\\end{cases}',
  ].map((latex) => `<span data-latex="${latex}"></span>`),
])('a choice is as wide as it will be typeset: %s', async (html) => {
  const line = document.body.appendChild(document.createElement('span'))
  line.className = 'doc-content'
  line.style.cssText = 'display: inline-block; white-space: nowrap'
  line.innerHTML = html
  const formula = line.querySelector<HTMLElement>('[data-latex]')
  if (formula) formula.innerHTML = typesetLatex(formula.dataset.latex!)
  formula?.querySelector('.katex-mathml')?.remove()
  line.getBoundingClientRect()
  await document.fonts.ready
  const width = line.getBoundingClientRect().width * MM_PER_PX
  line.remove()
  expect(widthOf(html) / width).toBeGreaterThan(0.93)
  expect(widthOf(html) / width).toBeLessThan(1.07)
})

test('a choice is as wide as its pictures and tables', () => {
  expect(widthOf('<img style="width:12.50mm;height:5mm">')).toBe(12.5)
  expect(widthOf('<img width="100">')).toBeCloseTo(26.46)
  expect(widthOf('<img style="max-width:9mm">')).toBe(30)
  expect(widthOf('<table><tbody><tr><td>x</td></tr></tbody></table>')).toBe(170)
})

test.each([
  [[10, 35], 4],
  [[10, 37], 2],
  [[77, 1], 2],
  [[79, 1], 1],
])('choices %j mm wide stand in %i columns', (widths, columns) => {
  expect(pickChoiceColumns(widths)).toBe(columns)
})

test.each([
  [91, 'c4'],
  [92, 'c2'],
  [194, 'c2'],
  [195, 'c1'],
])('choices on the screen, the longest %i pixels wide, stand in columns %s', (width, columns) => {
  const root = document.body.appendChild(document.createElement('div'))
  const item = (width: number) =>
    `<span class="tx-chi" style="white-space: normal;"><i style="display: inline-block; width: ${width / 2}px"></i><i style="display: inline-block; width: ${width / 2}px"></i></span>`
  root.innerHTML = `<div class="tx-choices auto c1" style="width: 400px; zoom: 1.5">${item(20)}${item(width)}</div>`
  const before = root.querySelector('.tx-chi')!.outerHTML
  fitChoiceColumns(root)
  expect(root.firstElementChild!.className).toBe(`tx-choices auto ${columns}`)
  expect(root.querySelector('.tx-chi')!.outerHTML).toBe(before)
  root.remove()
})
