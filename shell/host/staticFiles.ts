import { open, readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, posix } from 'node:path'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
  '.pfb': 'application/octet-stream',
  '.wasm': 'application/wasm',
  '.pdf': 'application/pdf',
  '.zip': 'application/zip',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
  '.mov': 'video/quicktime',
}

export const typeOf = (path: string): string | undefined => TYPES[extname(path)]

/** Where a request leads; nowhere when its address is none. */
export function pathOf({ url = '' }: IncomingMessage): string {
  try {
    return decodeURIComponent(/^[^?#]*/.exec(url)![0])
  } catch {
    return ''
  }
}

/**
 * Sends a file of a folder; nothing outside it, and no kind of file that the program doesn't serve. A page
 * stays open at its end until `pageMayEnd`: so long none of its scripts runs, though all are being loaded.
 */
export async function sendFile(
  folder: string,
  path: string,
  response: ServerResponse,
  pageMayEnd?: Promise<unknown>,
): Promise<void> {
  const file = path.endsWith('/') ? `${path}index.html` : path
  const type = typeOf(file)
  const inside = posix.normalize(file) === file && !file.includes('\\')
  const bytes = type && inside && (await readFile(join(folder, file)).catch(() => null))
  if (!bytes) {
    response.writeHead(404).end()
    return
  }
  response.writeHead(200, {
    'Content-Type': type,
    // Built files carry a fingerprint of their content in their names.
    'Cache-Control': file.startsWith('/assets/') ? 'max-age=31536000, immutable' : 'no-cache',
    'X-Content-Type-Options': 'nosniff',
  })
  response.write(bytes)
  if (file.endsWith('.html')) await pageMayEnd
  response.end()
}

/** A player that has enough for now leaves its line open, and the engine has six of them for all. */
const LARGEST_PART = 2 * 1024 * 1024

/** Sends the part of a long file that is asked for, or its beginning: players ask for the rest as they go. */
export async function sendPart(path: string, request: IncomingMessage, response: ServerResponse) {
  const file = await open(path).catch(() => undefined)
  if (!file) return response.writeHead(404).end()
  try {
    const { size } = await file.stat()
    const [, from = '0', to = ''] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? []
    const start = Number(from)
    const end = Math.min(size, start + LARGEST_PART, Number(to || size) + 1)
    if (start >= end) return response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end()
    const part = Buffer.allocUnsafe(end - start)
    const { bytesRead } = await file.read(part, 0, part.length, start)
    response.writeHead(206, {
      'Content-Type': typeOf(path),
      'Content-Length': bytesRead,
      'Content-Range': `bytes ${start}-${start + bytesRead - 1}/${size}`,
      'Accept-Ranges': 'bytes',
      'Cache-Control': 'no-store',
    })
    return response.end(part.subarray(0, bytesRead))
  } finally {
    await file.close()
  }
}
