/** A request that hasn't come back for so long doesn't keep the next one waiting. */
const PATIENCE_MS = 10_000

interface Polling {
  /** Asks now, whatever is on its way. */
  refresh(): Promise<void>
  stop(): void
}

interface PollOptions<Reply> {
  ask: () => Promise<Reply>
  /** Gets the replies in the order of their requests: one that comes late is left out. */
  take: (reply: Reply) => void
  everyMs: number
  isPaused?: () => boolean
}

/** Asks at once, and again and again until it is stopped. */
export function poll<Reply>({ ask, take, everyMs, isPaused }: PollOptions<Reply>): Polling {
  let asked = 0
  let taken = 0
  let askedAt = 0
  let isStopped = false
  const refresh = async () => {
    const turn = ++asked
    askedAt = performance.now()
    const reply = await ask()
    if (isStopped || turn < taken) return
    taken = turn
    take(reply)
  }
  const timer = setInterval(() => {
    const isWaiting = taken < asked && performance.now() - askedAt < PATIENCE_MS
    if (!isWaiting && !isPaused?.()) refresh()
  }, everyMs)
  refresh()
  return {
    refresh,
    stop() {
      isStopped = true
      clearInterval(timer)
    },
  }
}
