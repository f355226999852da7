import { createServer, type IncomingHttpHeaders } from 'node:http'
import type { AddressInfo } from 'node:net'
import { gunzipSync } from 'node:zlib'

export interface Received {
  path: string
  headers: IncomingHttpHeaders
  // biome-ignore lint/suspicious/noExplicitAny: whatever the client under test sent
  body: any
}

export interface LocalServer {
  address: string
  received: Received[]
  /** What it answers: a status and a body, or the address that a redirect names; null never answers. */
  answer: (request: Received) => [status: number, body: unknown] | null
  close(): void
}

/** A small server on this machine that stands for a service on the network. */
export async function startLocalServer(
  answer: LocalServer['answer'] = () => [200, {}],
): Promise<LocalServer> {
  const received: Received[] = []
  const server = createServer(async (request, response) => {
    const chunks: Buffer[] = []
    for await (const chunk of request) chunks.push(chunk)
    const packed = Buffer.concat(chunks)
    const text = (request.headers['content-encoding'] === 'gzip' ? gunzipSync(packed) : packed).toString()
    const asked = { path: request.url ?? '', headers: request.headers, body: text ? JSON.parse(text) : null }
    received.push(asked)
    const reply = local.answer(asked)
    if (!reply) return
    const [status, body] = reply
    if (body instanceof Uint8Array) response.setHeader('Content-Type', 'image/png')
    response.writeHead(status, status >= 300 && status < 400 ? { Location: String(body) } : {})
    response.end(typeof body === 'string' || body instanceof Uint8Array ? body : JSON.stringify(body))
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const local: LocalServer = {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    received,
    answer,
    close() {
      server.close()
      server.closeAllConnections()
    },
  }
  return local
}
