import { notify } from './notice'
import { reasonOf } from './reason'

/** Something that is stored by itself, though a moment later. */
export interface StoredLater {
  isWaiting(): boolean
  /** Throws a Vietnamese text when it can't be stored. */
  store(): Promise<void>
}

const all: StoredLater[] = []

/** The window closes only when this is stored, without a question. */
export function storeBeforeClosing(work: StoredLater): void {
  all.push(work)
}

/** Waits for a pause, though not for long. */
const STORE_AFTER_MS = 1000
const STORE_WITHIN_MS = 5000
/** Until the next try, when the disk was full. */
const AGAIN_MS = 60_000

const failing = new Set<StoredLater>()

/** Stores by itself: what can't be stored is told, and tried again until it can. */
export async function storeNow(work: StoredLater): Promise<void> {
  try {
    await work.store()
  } catch (error) {
    if (failing.has(work)) return
    failing.add(work)
    notify(reasonOf(error, 'Phần mềm chưa lưu được dữ liệu. Thầy/cô xem ổ đĩa còn chỗ trống không.'))
    setTimeout(() => {
      failing.delete(work)
      if (work.isWaiting()) storeNow(work)
    }, AGAIN_MS)
  }
}

/** Stores what a state holds a moment after each change, and before the window closes. */
export function storeChanges(
  state: { subscribe(listener: () => void): unknown },
  { isWaiting, store }: StoredLater,
): void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let waitsSince: number | undefined
  const work: StoredLater = {
    isWaiting,
    store() {
      clearTimeout(timer)
      waitsSince = undefined
      return store()
    },
  }
  storeBeforeClosing(work)
  state.subscribe(() => {
    clearTimeout(timer)
    if (!isWaiting()) return
    const now = performance.now()
    waitsSince ??= now
    timer = setTimeout(() => storeNow(work), Math.min(STORE_AFTER_MS, waitsSince + STORE_WITHIN_MS - now))
  })
}

export const isStoringLeft = (): boolean => all.some((work) => work.isWaiting())

export async function storeWhatIsLeft(): Promise<void> {
  await Promise.all(all.filter((work) => work.isWaiting()).map((work) => work.store()))
}
