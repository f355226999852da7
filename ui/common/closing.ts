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

export const isStoringLeft = (): boolean => all.some((work) => work.isWaiting())

export async function storeWhatIsLeft(): Promise<void> {
  await Promise.all(all.filter((work) => work.isWaiting()).map((work) => work.store()))
}
