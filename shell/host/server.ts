import { randomBytes } from 'node:crypto'
import { createServer, type Server as HttpServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { basename, join } from 'node:path'
import { dirname } from 'node:path/posix'
import { pathOf, sendFile, sendPart, typeOf } from './staticFiles'

/** The engine maps this name to our port, so the pages keep one origin, and with it their data, for ever. */
export const HOST = 'tesselo.localhost'
export const ORIGIN = `http://${HOST}`

/** What begins like this asks something of the shell. */
export const DOOR = '/door/'

export interface Server {
  http: HttpServer
  port: number
  /** So long no page's scripts run, though all are being loaded. */
  letScriptsRun(): void
  /** Shows bytes of ours under an address that nobody can guess, until the next are shown. */
  show(name: string, bytes: Uint8Array): string
  /** Lets players read the files of a folder; answers the address of each, which nobody can guess. */
  share(folder: string): (file: string) => string
  close(): void
}

/** The loopback server behind our windows. It stands before the engine starts, so it loads nothing large. */
export async function startServer(folder: string, send = sendFile): Promise<Server> {
  let shown: { path: string; bytes: Uint8Array } | undefined
  const shared = new Map<string, string>()
  let letScriptsRun = () => {}
  const scriptsMayRun = new Promise<void>((resolve) => {
    letScriptsRun = resolve
  })

  async function serveFile(request: IncomingMessage, response: ServerResponse) {
    const path = pathOf(request)
    if (path === shown?.path) {
      return response.writeHead(200, { 'Content-Type': typeOf(path) }).end(shown.bytes)
    }
    const place = shared.get(dirname(path))
    if (place) await sendPart(join(place, basename(path)), request, response)
    else await send(folder, path, response, scriptsMayRun)
  }

  const http = createServer((request, response) => {
    if (request.url?.startsWith(DOOR)) return
    serveFile(request, response).catch((error) => {
      console.error(error)
      response.destroy()
    })
  })
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject).listen(0, '127.0.0.1', resolve)
  })

  return {
    http,
    port: (http.address() as AddressInfo).port,
    letScriptsRun,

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
      http.close()
      http.closeAllConnections()
    },
  }
}
