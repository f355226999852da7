import { expect, test } from 'vitest'
import { reckon } from './reckon'

test.each([
  ['2+3*4^2/8', '8'],
  ['-2^2', '-4'],
  ['2**3**2', '512'],
  ['3pt-1.5pt', '1.5'],
  ['1<2 && 2<1 ? 7 : 8', '8'],
  ['round(2.345,2)+max(1,2,3)', '5.35'],
  ['cosd(60)', '0.5'],
  ['atand(1,1)', '45'],
  ['1/0', '0'],
  ['((((', '0'],
])('%s is %s', (text, value) => expect(reckon(text)).toBe(value))
