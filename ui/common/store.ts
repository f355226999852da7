import { useSyncExternalStore } from 'react'

/** One plain record that changes by patches and tells its listeners. */
export interface Store<T extends object> {
  get(): Readonly<T>
  set(patch: Partial<T>): void
  subscribe(listener: () => void): () => void
}

export function createStore<T extends object>(initial: T): Store<T> {
  let state = initial
  const listeners = new Set<() => void>()
  return {
    get: () => state,
    set(patch) {
      if (!Object.entries(patch).some(([key, value]) => !Object.is(value, state[key as keyof T]))) return
      state = { ...state, ...patch }
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

/** Renders again only when the selected value changes; select values that live in the state, not new objects. */
export const useStore = <T extends object, S>(store: Store<T>, select: (state: Readonly<T>) => S): S =>
  useSyncExternalStore(store.subscribe, () => select(store.get()))
