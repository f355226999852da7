/** A countdown reckons with the time that has passed: a covered window gets a tick a minute. */
export type Countdown =
  | { is: 'choosing' }
  | { is: 'running'; totalMs: number; endsAt: number }
  | { is: 'paused'; totalMs: number; leftMs: number }

export const CHOOSING: Countdown = { is: 'choosing' }
export const CHOICES = [1, 3, 5, 10, 15, 45] as const

export const begin = (minutes: number, now: number): Countdown => ({
  is: 'running',
  totalMs: minutes * 60_000,
  endsAt: now + minutes * 60_000,
})

export const leftAt = (clock: Exclude<Countdown, { is: 'choosing' }>, now: number): number =>
  Math.max(0, clock.is === 'paused' ? clock.leftMs : clock.endsAt - now)

export function pauseOrGoOn(clock: Countdown, now: number): Countdown {
  if (clock.is === 'choosing' || !leftAt(clock, now)) return clock
  const { totalMs } = clock
  return clock.is === 'running'
    ? { is: 'paused', totalMs, leftMs: leftAt(clock, now) }
    : { is: 'running', totalMs, endsAt: now + clock.leftMs }
}

/** "04:59", each second for as long as it lasts. */
export function showTime(ms: number): string {
  const seconds = Math.ceil(ms / 1000)
  return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':')
}
