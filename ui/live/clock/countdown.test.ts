import { expect, test } from 'vitest'
import { begin, leftAt, pauseOrGoOn, showTime } from './countdown'

test('the time left is the clock’s, however seldom anybody looks', () => {
  const clock = begin(45, 1000)
  if (clock.is === 'choosing') throw new Error()
  expect(showTime(leftAt(clock, 1000))).toBe('45:00')
  expect(showTime(leftAt(clock, 1000 + 44 * 60_000 + 59_001))).toBe('00:01')
  expect(leftAt(clock, 1000 + 50 * 60_000)).toBe(0)

  // Five minutes of pause count for nothing.
  const paused = pauseOrGoOn(clock, 61_000)
  const later = pauseOrGoOn(paused, 361_000)
  expect(later).toMatchObject({ is: 'running', endsAt: 361_000 + 44 * 60_000 })
})
