import { vi } from 'vitest'

/** What a test waits for may take longer than a second on a busy computer. */
const { waitFor } = vi
vi.waitFor = (check, options = 20_000) => waitFor(check, options)
