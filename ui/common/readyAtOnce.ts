/**
 * Loads a module for a component. Once it is there the answer comes at once, not a turn later: the component is shown
 * before the next key arrives.
 */
export function readyAtOnce<T>(load: () => Promise<T>): () => Promise<T> {
  let loaded: T | undefined
  return () =>
    loaded
      ? // biome-ignore lint/suspicious/noThenProperty: answering like a promise is its purpose
        ({ then: (use: (module: T) => void) => use(loaded!) } as Promise<T>)
      : load().then((module) => {
          loaded = module
          return module
        })
}
