import { expect, test } from 'vitest'
import { LOWER_KEYS, UPPER_KEYS } from './keys'
import { displayAfter, pressesOf } from './pressing'

const FACES = new Set([...UPPER_KEYS, ...LOWER_KEYS].map(({ id }) => id))

test.each([
  ['2 + 3', '2 + 3 =', '2+3', '5'],
  ['3,5 × 2 =', '3 . 5 × 2 =', '3.5×2', '7'],
  [
    'X x^ 3 ▶ − 3 X + 1 EQ 0 SOLVE =',
    'ALPHA ) x^ 3 ▶ − 3 ALPHA ) + 1 ALPHA CALC 0 SHIFT CALC =',
    'X^3−3X+1=0',
    '1',
  ],
  ['∫ x² dx =', '∫ x²  =', '∫(²dx', '9'],
  ['1 2 DEL AC sqrt 9', '1 2 DEL AC √ 9 =', '√(9', '3'],
])('"%s" presses the keys of the calculator', (keys, pressed, typed, result) => {
  const { presses } = pressesOf({ keys: keys.split(' ') })
  expect(presses.map(({ key }) => key ?? '').join(' ')).toBe(pressed)
  expect(presses.filter(({ key }) => key && !FACES.has(key))).toEqual([])
  expect(displayAfter(presses, { result })).toMatchObject({ typed, result, pending: '' })
})

test('a calculation keeps its time, and tells its result only at the end', () => {
  const { presses, length } = pressesOf({ keys: ['2', '+'] })
  expect([...presses.map(({ at }) => at), length]).toEqual([350, 580, 910, 1440])
  const calc = { expr: '2+0', result: '2' }
  expect(displayAfter(presses.slice(0, -1), calc)).toMatchObject({ typed: '2+', expr: '', result: '' })
  expect(displayAfter(presses, calc)).toMatchObject(calc)
})
