/** Filled in by the build: the files of this version and its fingerprint. */
declare const FILES: string[]
declare const VERSION: string
declare const self: ServiceWorkerGlobalScope

/** The least of the worker's own world that is used here. */
interface WorkerEvent extends Event {
  waitUntil(done: Promise<unknown>): void
}
interface WorkerFetch extends WorkerEvent {
  request: Request
  respondWith(response: Promise<Response>): void
}
interface ServiceWorkerGlobalScope {
  registration: { scope: string }
  clients: { claim(): Promise<void> }
  addEventListener(type: 'install' | 'activate', listener: (event: WorkerEvent) => void): void
  addEventListener(type: 'fetch', listener: (event: WorkerFetch) => void): void
}

/** Each folder of a site has a store of its own: the program may lie in several, and beside others. */
const { scope } = self.registration
const STORE = `${scope} ${VERSION}`

/** Every file is kept at the first visit, so that the program works without a network from then on. */
self.addEventListener('install', (event) => {
  // The page alone has the same name in every version: the browser may still hold an older one.
  const files = [new Request('./', { cache: 'reload' }), ...FILES]
  event.waitUntil(caches.open(STORE).then((cache) => cache.addAll(files)))
})

/** Runs when no page of the version before is open any more. */
self.addEventListener('activate', (event) => {
  const begin = async () => {
    for (const name of await caches.keys())
      if (name.startsWith(`${scope} `) && name !== STORE) await caches.delete(name)
    // The page of the first visit, too, has screens that it hasn't loaded yet.
    await self.clients.claim()
  }
  event.waitUntil(begin())
})

self.addEventListener('fetch', (event) => {
  const { method, url } = event.request
  if (method !== 'GET' || new URL(url).origin !== location.origin) return
  const find = async () => {
    const store = await caches.open(STORE)
    return store.match(url.replace(/\/index\.html(?=$|[?#])/, '/'), { ignoreSearch: true })
  }
  event.respondWith(find().then((kept) => kept ?? fetch(event.request)))
})

export type {}
