import { expect, test } from 'vitest'
import { typedExpression } from '../../../figures/functions/expression'
import { gridStep } from './graphPicture'
import { angleAsPiFraction, angleTo, trigValues } from './trigCircle'

test('the lines behind a graph are as many at any zoom', () => {
  expect([4, 12, 15, 36.6].map(gridStep)).toEqual([0.5, 1, 2, 5])
  for (let width = 1e-3; width < 1e6; width *= 1.3) {
    const lines = width / gridStep(width)
    expect(lines).toBeGreaterThan(3.9)
    expect(lines).toBeLessThan(15.1)
  }
})

test.each([
  [0, '0'],
  [15, 'π/12'],
  [150, '5π/6'],
  [180, 'π'],
  [270, '3π/2'],
  [360, '2π'],
  [37.3, '0,651'],
])('%d° is %s', (degrees, text) => {
  expect(angleAsPiFraction(degrees)).toBe(text)
})

test.each([
  [44, true, 45],
  [358, true, 0],
  [44, false, 44],
  [200, false, 200],
])('M pulled to %d°, special angles %s', (degrees, isSnapping, angle) => {
  const radians = (degrees * Math.PI) / 180
  expect(angleTo(Math.cos(radians), -Math.sin(radians), isSnapping)).toBeCloseTo(angle, 9)
})

test('there is no tangent at 90°, no cotangent at 180°', () => {
  expect(trigValues(90)).toEqual({ sin: 1, cos: 0, tan: null, cot: 0 })
  expect(trigValues(180)).toMatchObject({ sin: 0, cot: null })
})

test('a stored logarithm is typed as teachers type it', () => {
  expect(typedExpression('3*x^2-log(2*x)+log(x,10)')).toBe('3x^2-ln(2x)+log(x,10)')
})
