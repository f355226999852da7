import { randomBytes } from 'node:crypto'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { basename, dirname } from 'node:path/posix'
import { WebSocket, WebSocketServer } from 'ws'
import type { Event, Handlers, Service } from '../../bridge/request'
import { LARGE_MESSAGE, pack, packedLength, unpack } from '../../bridge/wire'
import { sendFile, sendPart, typeOf } from './staticFiles'

/** The engine maps this name to our port, so the pages keep one origin, and with it their data, for ever. */
export const HOST = 'tesselo.localhost'
export const ORIGIN = `http://${HOST}`

/** One page's way to the shell: only who holds the key comes in, and only to the requests of its service. */
export interface Door {
  key: string
  /** False when the page isn't there to hear it. */
  tell<Payload>(event: Event<Payload>, payload: Payload): boolean
  close(): void
}

interface OpenDoor {
  handlers: Map<string, (...args: unknown[]) => unknown>
  socket?: WebSocket
  /** Large messages for the page, waiting to be fetched. */
  parked: Map<string, Uint8Array[]>
}

export interface Server {
  port: number
  openDoor<S extends Service>(service: S, handlers: Handlers<S>): Door
  /** Shows bytes of ours under an address that nobody can guess, until the next are shown. */
  show(name: string, bytes: Uint8Array): string
  /** Lets players read the files of a folder; answers the address of each, which nobody can guess. */
  share(folder: string): (file: string) => string
  close(): void
}

const LARGE = '/door/large/'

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

/**
 * The loopback server behind our windows. No page's scripts run before `keyLies` ready for the first.
 */
export async function startServer(folder: string, keyLies: Promise<unknown>): Promise<Server> {
  const doors = new Map<string, OpenDoor>()
  let shown: { path: string; bytes: Uint8Array } | undefined
  const shared = new Map<string, string>()

  async function answer(door: OpenDoor, name: string, args: unknown[]): Promise<unknown> {
    const handler = door.handlers.get(name)
    if (!handler) throw new Error(`No request "${name}" for this page`)
    // An argument left out travels as null.
    return handler(...args.map((arg) => arg ?? undefined))
  }

  function send(door: OpenDoor, message: unknown): boolean {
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

  async function receive(door: OpenDoor, packed: Buffer<ArrayBuffer>) {
    const [id, name, args] = unpack(packed) as [number, string, unknown[]]
    try {
      send(door, [id, await answer(door, name, args)])
    } catch (error) {
      console.error(name, error)
      send(door, [id, null, String(error)])
    }
  }

  async function serveDoor(request: IncomingMessage, response: ServerResponse) {
    const door = doors.get(String(request.headers['shell-key']))
    if (!door) return response.writeHead(403).end()
    const path = request.url ?? ''
    if (path.startsWith('/door/parked/')) {
      const id = path.slice('/door/parked/'.length)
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

  async function serveFile(request: IncomingMessage, response: ServerResponse) {
    const path = decodeURIComponent(new URL(request.url ?? '/', ORIGIN).pathname)
    if (path === shown?.path) {
      return response.writeHead(200, { 'Content-Type': typeOf(path) }).end(shown.bytes)
    }
    const place = shared.get(dirname(path))
    if (place) await sendPart(join(place, basename(path)), request, response)
    else await sendFile(folder, path, response, keyLies)
  }

  const server = createServer((request, response) => {
    const serve = request.url?.startsWith('/door/') ? serveDoor : serveFile
    serve(request, response).catch((error) => {
      console.error(error)
      response.destroy()
    })
  })

  const sockets = new WebSocketServer({ noServer: true, maxPayload: 2 * LARGE_MESSAGE })
  server.on('upgrade', (request, stream, head) => {
    const door = doors.get(String(request.headers['sec-websocket-protocol']))
    if (!door || request.headers.origin !== ORIGIN) return stream.destroy()
    sockets.handleUpgrade(request, stream, head, async (socket) => {
      if (request.url?.startsWith(LARGE)) {
        return receive(door, await receiveLarge(socket, Number(request.url.slice(LARGE.length))))
      }
      door.socket = socket
      socket.on('message', (data) => receive(door, data as Buffer<ArrayBuffer>))
    })
  })

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(0, '127.0.0.1', resolve)
  })

  return {
    port: (server.address() as AddressInfo).port,

    openDoor(service, handlers) {
      const key = randomBytes(24).toString('hex')
      const door: OpenDoor = { handlers: new Map(), parked: new Map() }
      for (const [method, { kind, name }] of Object.entries(service)) {
        if (kind === 'request') door.handlers.set(name, handlers[method as keyof typeof handlers])
      }
      doors.set(key, door)
      return {
        key,
        tell: (event, payload) => send(door, [event.name, payload]),
        close() {
          doors.delete(key)
          door.socket?.terminate()
        },
      }
    },

    show(name, bytes) {
      shown = { path: `/shown/${randomBytes(16).toString('hex')}/${name}`, bytes }
      return `${ORIGIN}${shown.path}`
    },

    share(folder) {
      const path = `/shared/${randomBytes(16).toString('hex')}`
      shared.set(path, folder)
      return (file) => `${ORIGIN}${path}/${file}`
    },

    close() {
      server.close()
      server.closeAllConnections()
    },
  }
}
