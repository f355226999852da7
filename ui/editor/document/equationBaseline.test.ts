import { expect, test } from 'vitest'
import { pictureBaselineMm, svgBaselineMm } from './equationBaseline'

const text = (y: number, size = 12) =>
  `<text x="3" y="${y}" fill="#000" dominant-baseline="alphabetic" style="font-family:'Euclid';font-size:${size}px;">x</text>`
const svg = (...texts: string[]) => `<svg viewBox="0 0 100 50">${texts.join('')}</svg>`

test.each([
  ['one line with a small exponent', svg(text(40), text(30, 7)), 2],
  ['a window that does not start at 0', svg(text(30)).replace('0 0 100', '0 -10 100'), 2],
  ['two lines', svg(text(20), text(40)), null],
  ['a baseline in the upper part', svg(text(10)), null],
  ['no text', svg('<line x1="0"/>'), null],
  ['no view box', text(40), null],
])('the baseline of %s', (_, picture, depth) => {
  expect(svgBaselineMm(picture, 10)).toBe(depth)
})

test('a picture whose address is damaged has no baseline, and raises nothing', () => {
  const src = `data:image/svg+xml;base64,${btoa(svg(text(40)))}`
  expect(pictureBaselineMm(src, 10)).toBe(2)
  expect(pictureBaselineMm(`${src}*`, 10)).toBeNull()
})
