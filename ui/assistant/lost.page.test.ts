import { expect, test } from 'vitest'
import { lostWatcher, setOffersHelp } from './lost'

test('help is offered to who undoes again and again, once in five minutes, and not when it is unwanted', () => {
  const hear = lostWatcher()
  const undo = (from: number, step: number) =>
    Array.from({ length: 7 }, (_, i) => hear('undo', 1000 * (from + i * step))).filter(Boolean).length
  expect(undo(0, 5)).toBe(0)
  expect(undo(100, 1)).toBe(1)
  expect(undo(200, 1)).toBe(0)
  expect(undo(500, 1)).toBe(1)
  setOffersHelp(false)
  expect(undo(900, 1)).toBe(0)
  setOffersHelp(true)
})
