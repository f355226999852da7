import { randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { WebSocket, WebSocketServer } from 'ws'
import { faults } from '../../bridge/faults'
import type { Event, Handlers, Service } from '../../bridge/request'
import { LARGE_MESSAGE, pack, packedLength, unpack } from '../../bridge/wire'
import { DOOR, ORIGIN, type Server } from './server'

/** One page's way to the shell: only who holds the key comes in, and only to the requests of its service. */
export interface Door {
  key: string
  /** False when the page isn't there to hear it. */
  tell<Payload>(event: Event<Payload>, payload: Payload): boolean
  /** Finds the answers to what the page is going to ask first. */
  askAhead(...requests: { name: string }[]): void
  /** Those that are there by now, as JSON by the requests' names: they go into the page, which then needn't ask. */
  takeAnswers(): string
  /** Opens it to the requests of another service too. */
  add<S extends Service>(service: S, handlers: Handlers<S>): void
  close(): void
}

export type OpenDoor = <S extends Service>(service: S, handlers: Handlers<S>) => Door

interface OpenedDoor {
  handlers: Map<string, (...args: unknown[]) => unknown>
  socket?: WebSocket
  /** Large messages for the page, waiting to be fetched. */
  parked: Map<string, Uint8Array[]>
  /** What was asked ahead; the JSON is there once the answer is, unless that is large. */
  ahead: Map<string, { answer: Promise<unknown>; json?: string }>
}

const LONGEST_FAULT = 2000

const LARGE = `${DOOR}large/`
const PARKED = `${DOOR}parked/`

/** A large message, whose parts come one after another; each is acknowledged. */
function receiveLarge(socket: WebSocket, length: number): Promise<Buffer<ArrayBuffer>> {
  const packed = Buffer.allocUnsafeSlow(length)
  let at = 0
  return new Promise((resolve) => {
    socket.on('message', (part: Buffer) => {
      at += part.copy(packed, at)
      if (at < length) return socket.send('')
      socket.close()
      resolve(packed)
    })
  })
}

/** The doors of a server whose pages may ask something of the shell. */
export function createDoors({ http }: Server, keepFault: (told: string) => void): OpenDoor {
  const doors = new Map<string, OpenedDoor>()

  async function answer(door: OpenedDoor, name: string, args: unknown[]): Promise<unknown> {
    const asked = door.ahead.get(name)
    if (asked) {
      door.ahead.delete(name)
      return asked.answer
    }
    const handler = door.handlers.get(name)
    if (!handler) throw new Error(`No request "${name}" for this page`)
    // An argument left out travels as null.
    return handler(...args.map((arg) => arg ?? undefined))
  }

  function send(door: OpenedDoor, message: unknown): boolean {
    if (door.socket?.readyState !== WebSocket.OPEN) return false
    const pieces = pack(message)
    if (packedLength(pieces) < LARGE_MESSAGE) {
      door.socket.send(Buffer.concat(pieces))
    } else {
      const id = randomBytes(8).toString('hex')
      door.parked.set(id, pieces)
      door.socket.send(id)
    }
    return true
  }

  async function receive(door: OpenedDoor, packed: Buffer<ArrayBuffer>) {
    const [id, name, args] = unpack(packed) as [number, string, unknown[]]
    try {
      send(door, [id, await answer(door, name, args)])
    } catch (error) {
      console.error(name, error)
      send(door, [id, null, (error instanceof Error && error.message) || String(error)])
    }
  }

  async function serveDoor(request: IncomingMessage, response: ServerResponse) {
    const door = doors.get(String(request.headers['shell-key']))
    if (!door) return response.writeHead(403).end()
    const path = request.url ?? ''
    if (path.startsWith(PARKED)) {
      const id = path.slice(PARKED.length)
      const pieces = door.parked.get(id) ?? []
      door.parked.delete(id)
      // Without "no-store" the engine would write it to its cache on the disk.
      response.writeHead(200, { 'Content-Length': packedLength(pieces), 'Cache-Control': 'no-store' })
      for (const piece of pieces) response.write(piece)
      return response.end()
    }
    const chunks: Buffer[] = []
    for await (const chunk of request) chunks.push(chunk)
    // The page stands still until this answer comes.
    const [name, args] = JSON.parse(Buffer.concat(chunks).toString())
    response.end(JSON.stringify(await answer(door, name, args)))
  }

  http.on('request', (request, response) => {
    if (!request.url?.startsWith(DOOR)) return
    serveDoor(request, response).catch((error) => {
      console.error(error)
      response.destroy()
    })
  })

  const sockets = new WebSocketServer({ noServer: true, maxPayload: 2 * LARGE_MESSAGE })
  http.on('upgrade', (request, stream, head) => {
    const door = doors.get(String(request.headers['sec-websocket-protocol']))
    // While somebody works on the page, it asks another listener for what has changed.
    if (!door && http.listenerCount('upgrade') > 1) return
    if (!door || request.headers.origin !== ORIGIN) return stream.destroy()
    sockets.handleUpgrade(request, stream, head, async (socket) => {
      if (request.url?.startsWith(LARGE)) {
        return receive(door, await receiveLarge(socket, Number(request.url.slice(LARGE.length))))
      }
      door.socket = socket
      socket.on('message', (data) => receive(door, data as Buffer<ArrayBuffer>))
    })
  })

  return (service, handlers) => {
    const key = randomBytes(24).toString('hex')
    const door: OpenedDoor = { handlers: new Map(), parked: new Map(), ahead: new Map() }
    const add: Door['add'] = (added, answers) => {
      for (const [method, { kind, name }] of Object.entries(added)) {
        if (kind === 'request') door.handlers.set(name, answers[method as keyof typeof answers])
      }
    }
    add(service, handlers)
    add(faults, {
      keepFault(told) {
        keepFault(told.replace(/\s+/g, ' ').slice(0, LONGEST_FAULT))
        return true
      },
    })
    doors.set(key, door)
    return {
      key,
      add,
      tell: (event, payload) => send(door, [event.name, payload]),
      askAhead(...requests) {
        for (const { name } of requests) {
          const asked: { answer: Promise<unknown>; json?: string } = { answer: answer(door, name, []) }
          door.ahead.set(name, asked)
          asked.answer.then(
            (value) => {
              const [, json, ...arrays] = pack(value)
              if (!arrays.length && json.length < LARGE_MESSAGE) asked.json = Buffer.from(json).toString()
            },
            () => {},
          )
        }
      },
      takeAnswers() {
        const ready = [...door.ahead].filter(([, { json }]) => json !== undefined)
        for (const [name] of ready) door.ahead.delete(name)
        return `{${ready.map(([name, { json }]) => `${JSON.stringify(name)}:${json}`)}}`
      },
      close() {
        doors.delete(key)
        door.socket?.terminate()
      },
    }
  }
}
