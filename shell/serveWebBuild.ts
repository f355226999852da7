import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { pathOf, sendFile } from './host/staticFiles'

/** Always tried first: a browser keeps the user's documents and settings by address. */
const PORT = 4280

/** Where there is no screen, the program is used from a browser. */
export async function serveWebBuild(folder: string): Promise<void> {
  const server = createServer((request, response) => {
    sendFile(folder, pathOf(request), response).catch(() => response.destroy())
  })
  const listen = (port: number) =>
    new Promise<void>((resolve, reject) => {
      server.once('error', reject).listen(port, 'localhost', resolve)
    })
  await listen(PORT).catch(() => listen(0))
  const { port } = server.address() as AddressInfo
  console.log(`Máy này không có màn hình. Mở bản web bằng trình duyệt: http://localhost:${port}/`)
  await new Promise((resolve) => server.on('close', resolve))
}
