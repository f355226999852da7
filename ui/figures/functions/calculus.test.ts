import { expect, test } from 'vitest'
import { compileFunction } from '../functionModel'
import { integral, tangentSlope } from './calculus'
import { parseExpression } from './expression'
import { expressionLatex } from './expressionLatex'

test.each([
  ['sin(2*x)', '\\sin 2x'],
  ['sin((6*x)^2)', '\\sin\\left(\\left(6x\\right)^{2}\\right)'],
  ['sin(14/5*x)', '\\sin\\left(\\dfrac{14}{5}x\\right)'],
  ['sin(x/2)', '\\sin\\dfrac{x}{2}'],
  ['sin(x*sqrt(x))', '\\sin\\left(x\\sqrt{x}\\right)'],
])('the sine of all of it: %s', (text, latex) => {
  expect(expressionLatex(parseExpression(text))).toBe(latex)
})

test.each([
  ['x^2', 1, 2],
  ['x|x|', 0, 0],
  ['|x|', 0, null],
  ['sqrt x', 0, null],
  ['1/x', 0, null],
])('the tangent of %s at %d', (text, x, slope) => {
  expect(tangentSlope(compileFunction(text).node, x)).toBe(slope)
})

test.each([
  ['x^2', 0, 2, 8 / 3],
  ['log x', 1, 10, 10 - 9 / Math.LN10],
  ['|x|', -1, 1, 1],
  ['sqrt x', -1, 1, null],
  ['1/x', 0, 2, null],
  ['1/(3x-1)', 0, 2, null],
  ['tan x', 0, 2, null],
])('the integral of %s from %d to %d', (text, from, to, area) => {
  const found = integral(compileFunction(text).node, from, to)
  if (area === null) expect(found).toBeNull()
  else expect(found).toBeCloseTo(area, 5)
})
