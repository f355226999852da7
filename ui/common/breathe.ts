/** Longer than this, and a user would feel the page hesitate. */
const SLICE_MS = 16

/**
 * For long work: `const breathe = breather()`, and `await breathe()` after each step. When the page has waited
 * for long enough it answers its user; what waits here then goes on before other work begins.
 */
export function breather(): () => Promise<void> | undefined {
  let busySince = performance.now()
  return () => {
    if (performance.now() - busySince < SLICE_MS) return undefined
    return yieldToPage().then(() => {
      busySince = performance.now()
    })
  }
}

/** Lets the page answer its user first. */
export const yieldToPage = (): Promise<void> =>
  'scheduler' in globalThis ? scheduler.yield() : new Promise((resolve) => setTimeout(resolve))
