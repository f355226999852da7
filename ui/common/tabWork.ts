import { newId } from './newId'

/** A page that is loaded anew may come a moment before the old one has let go. */
const LETTING_GO_MS = 1000

/** While a tab is open it holds its name, so that no other takes its work for something that was left. */
function hold(lock: string, signal?: AbortSignal): Promise<boolean> {
  const options = signal ? { signal } : { ifAvailable: true }
  return new Promise((resolve) => {
    navigator.locks
      .request(lock, options, (held) => {
        resolve(held !== null)
        return held && new Promise(() => {})
      })
      .catch(() => resolve(false))
  })
}

/** The name under which a tab stores work of which there is one for each tab. */
export interface TabWork {
  /** That of what this tab has stored, else of what a closed one has left, else a new one. */
  find(): Promise<string>
  /** The one that was found. */
  name(): Promise<string>
}

/** `readNames` tells all that is stored; `only` is the name where tabs can't be told apart. */
export function workOfTab(area: string, only: string, readNames: () => Promise<string[]>): TabWork {
  let own = ''
  let finding: Promise<string> | undefined

  async function search(): Promise<string> {
    // A page that came over an open line has no locks.
    if (!navigator.locks) return only
    const left = await readNames()
    if (left.includes(own)) return own
    const before = sessionStorage.getItem(area)
    if (before && before !== own && left.includes(before)) {
      if (await hold(`${area} ${before}`, AbortSignal.timeout(LETTING_GO_MS))) return before
    }
    for (const name of left) if (await hold(`${area} ${name}`)) return name
    if (own) return own
    const name = newId()
    await hold(`${area} ${name}`)
    return name
  }

  function find(): Promise<string> {
    const found = search().then((name) => {
      own = name
      sessionStorage.setItem(area, name)
      return name
    })
    finding = found
    found.catch(() => {
      if (finding === found) finding = undefined
    })
    return found
  }

  return { find, name: () => finding ?? find() }
}
