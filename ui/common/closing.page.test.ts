/*
 * Checks with faked timers, set back after each test, that `storeChanges` also stores during
 * steady typing.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { storeChanges } from './closing'
import { createStore } from './store'

afterEach(() => vi.useRealTimers())

test('what somebody writes without a pause is stored meanwhile', async () => {
  vi.useFakeTimers()
  const letter = createStore({ text: '' })
  let stored = ''
  storeChanges(letter, {
    isWaiting: () => letter.get().text !== stored,
    async store() {
      stored = letter.get().text
    },
  })
  for (let i = 0; i < 60; i++) {
    letter.set({ text: `${letter.get().text}a` })
    await vi.advanceTimersByTimeAsync(200)
  }
  // Letters come every 200 ms, so the pause of a second never does. The five-second limit stores
  // 25 letters, then 50.
  expect(stored.length).toBeGreaterThan(30)
})
