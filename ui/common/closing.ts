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

const STORE_AFTER_MS = 1000

/** Stores what a state holds a moment after each change, and before the window closes. */
export function storeChanges(
  state: { subscribe(listener: () => void): unknown },
  { isWaiting, store }: StoredLater,
): void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const storeNow = () => {
    clearTimeout(timer)
    return store()
  }
  storeBeforeClosing({ isWaiting, store: storeNow })
  state.subscribe(() => {
    clearTimeout(timer)
    // The next change tries again; so does the closing window, which tells why it fails.
    if (isWaiting()) timer = setTimeout(() => storeNow().catch(() => {}), STORE_AFTER_MS)
  })
}

export const isStoringLeft = (): boolean => all.some((work) => work.isWaiting())

export async function storeWhatIsLeft(): Promise<void> {
  await Promise.all(all.filter((work) => work.isWaiting()).map((work) => work.store()))
}
