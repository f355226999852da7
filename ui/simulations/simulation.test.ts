import { expect, test } from 'vitest'
import { type PupilGuess, ranked, readParams, withGuess } from './simulation'

test('guesses count as pupils say them, and the nearest comes first', () => {
  const said = [8, 12.5, 11, 7.5]
  const guesses = said.reduce<readonly PupilGuess[]>((all, v, i) => withGuess(all, `${i}`, '', v), [])
  expect(guesses.map(({ name, v }) => [name, v])).toEqual([
    ['Bạn 1', 8],
    ['Bạn 2', 12.5],
    ['Bạn 3', 11],
    ['Bạn 4', 7.5],
  ])
  expect(ranked(guesses, 10).map(({ v }) => v)).toEqual([11, 8, 12.5, 7.5])
})

test('sliders are taken from a page only where they make sense', () => {
  const params = [{ id: 'x', min: '0', max: 6, step: 0 }, { id: 'y', min: 0 }, null, { min: 1, max: 2 }]
  expect(readParams(params)).toEqual([{ id: 'x', label: 'x', min: 0, max: 6, step: 1, value: 0, unit: '' }])
})
