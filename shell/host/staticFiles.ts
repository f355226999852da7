import { readFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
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
  '.woff': 'font/woff',
  '.ttf': 'font/ttf',
  '.pfb': 'application/octet-stream',
  '.wasm': 'application/wasm',
  '.pdf': 'application/pdf',
  '.glb': 'model/gltf-binary',
}

export const typeOf = (path: string): string | undefined => TYPES[extname(path)]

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
