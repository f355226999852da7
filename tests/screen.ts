import { afterAll, beforeAll } from 'vitest'
import { startScreen } from './harness'

/** Gives the tests of a file a screen that nobody sees; `close` ends what else they have started. */
export function withScreen(close?: () => unknown): void {
  let stop: () => Promise<void>
  beforeAll(async () => {
    stop = await startScreen()
  })
  afterAll(async () => {
    await stop()
    await close?.()
  })
}
