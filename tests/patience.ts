import { vi } from 'vitest'

/** What a test waits for may take longer than a second on a busy computer. */
const { waitFor } = vi
vi.waitFor = (check, options) =>
  waitFor(check, { timeout: 60_000, ...(typeof options === 'number' ? { timeout: options } : options) })
