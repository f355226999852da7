import { afterAll, beforeAll } from 'vitest'
import { startScreen } from './harness'

/** Gives the tests of a file a screen that nobody sees; `close` ends before it goes what was shown on it. */
export function withScreen(close?: () => unknown): void {
  let stop: () => void
  beforeAll(async () => {
    stop = await startScreen()
  })
  afterAll(async () => {
    await close?.()
    stop()
  })
}
