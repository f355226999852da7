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

const making = new Set<Promise<unknown>>()

/** A file that is being made, an exam on its way to the web: the window asks before it closes over it. */
export function finishBeforeClosing<Result>(work: Promise<Result>): Promise<Result> {
  making.add(work)
  const end = () => making.delete(work)
  work.then(end, end)
  return work
}

export const isMaking = (): boolean => making.size > 0

/** Settles when all is there, or has failed, that is being made now. */
export const whenMade = (): Promise<unknown> => Promise.allSettled(making)

export const isStoringLeft = (): boolean => all.some((work) => work.isWaiting())

export async function storeWhatIsLeft(): Promise<void> {
  await Promise.all(all.filter((work) => work.isWaiting()).map((work) => work.store()))
}
