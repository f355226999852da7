/** Work that one window has to itself: another would write its older state over ours. */
export interface OneWindow {
  /** True when no other window has it; it is this one's from then on. */
  take(): Promise<boolean>
  /** Other windows may have it. */
  leave(): void
}

export function oneWindow(name: string): OneWindow {
  let giveFree: (() => void) | null = null
  return {
    take: () =>
      new Promise((resolve) => {
        // A page that came over an open line has no locks.
        if (giveFree || !navigator.locks) return resolve(true)
        navigator.locks.request(name, { ifAvailable: true }, (lock) => {
          resolve(!!lock)
          if (lock) return new Promise<void>((free) => (giveFree = free))
        })
      }),
    leave() {
      giveFree?.()
      giveFree = null
    },
  }
}
