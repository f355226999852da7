import { faults } from '../../bridge/faults'
import type { Api, Service } from '../../bridge/request'
import { LARGE_MESSAGE, pack, packedLength, unpack } from '../../bridge/wire'
import { keepFaults } from './keepFaults'
import { fetchLarge, sendLarge } from './largeMessages'

declare global {
  interface Window {
    /** Laid into our own pages by the shell before any script runs: the key to its door. */
    shellKey?: string
    /** Beside the key of the first page: the answers to what it asks first, by the requests' names. */
    shellAnswers?: Record<string, unknown>
  }
}

interface Door<S extends Service> {
  api: Api<S>
  /** The methods of another service behind the same door. */
  also<Other extends Service>(service: Other): Api<Other>
  /** Calls a request while the page stands still. */
  callNow(request: { name: string }, ...args: unknown[]): unknown
}

/** The way to the shell and its answers to one service; null where there is no shell (the web build). */
export function connect<S extends Service>(service: S): Door<S> | null {
  const key = window.shellKey ?? ''
  if (!key) return null
  delete window.shellKey
  const answers = new Map(Object.entries(window.shellAnswers ?? {}))
  delete window.shellAnswers

  const waiting = new Map<number, { resolve(answer: unknown): void; reject(error: Error): void }>()
  const listeners = new Map<string, Set<(payload: unknown) => void>>()
  // A page that is loaded anew begins behind the last one's numbers, whose answers may still come.
  let calls = Date.now()
  let socket = open()

  /** A line that broke (a computer that slept) is laid anew; what was asked over it stays without an answer. */
  function open(): Promise<WebSocket> {
    const opening = new WebSocket(`ws://${location.host}/door`, key)
    opening.binaryType = 'arraybuffer'
    opening.onmessage = receive
    return new Promise((resolve) => {
      opening.onopen = () => resolve(opening)
      opening.onclose = () => {
        for (const call of waiting.values()) call.reject(new Error('The shell is gone'))
        waiting.clear()
        socket = new Promise((wait) => setTimeout(wait, 500)).then(open)
        resolve(socket)
      }
    })
  }

  async function receive({ data }: MessageEvent<string | ArrayBuffer>) {
    // A text names a large message that lies ready to be fetched.
    const packed = typeof data === 'string' ? await fetchLarge(data, key) : new Uint8Array(data)
    const [to, value, failure] = unpack(packed) as [number | string, unknown, string?]
    if (typeof to === 'string') {
      for (const listener of listeners.get(to) ?? []) listener(value)
      return
    }
    const call = waiting.get(to)
    waiting.delete(to)
    if (failure) call?.reject(new Error(failure))
    else call?.resolve(value)
  }

  async function call(name: string, args: unknown[]): Promise<unknown> {
    if (answers.has(name)) {
      const answer = answers.get(name)
      answers.delete(name)
      return answer
    }
    const line = await socket
    const id = ++calls
    return new Promise((resolve, reject) => {
      waiting.set(id, { resolve, reject })
      const pieces = pack([id, name, args])
      if (packedLength(pieces) < LARGE_MESSAGE) line.send(new Blob(pieces))
      else sendLarge(pieces, key).catch(reject)
    })
  }

  function listen(name: string, listener: (payload: unknown) => void): () => void {
    const all = listeners.get(name) ?? new Set()
    listeners.set(name, all.add(listener))
    return () => all.delete(listener)
  }

  const methodsOf = <Named extends Service>(named: Named): Api<Named> =>
    Object.fromEntries(
      Object.entries(named).map(([method, { kind, name }]) => [
        method,
        kind === 'request'
          ? (...args: unknown[]) => call(name, args)
          : (listener: (payload: unknown) => void) => listen(name, listener),
      ]),
    ) as Api<Named>

  keepFaults(methodsOf(faults).keepFault)
  return {
    api: methodsOf(service),
    also: methodsOf,
    callNow({ name }, ...args) {
      const request = new XMLHttpRequest()
      request.open('POST', '/door/now', false)
      request.setRequestHeader('shell-key', key)
      request.send(JSON.stringify([name, args]))
      return JSON.parse(request.responseText)
    },
  }
}
