import { createHash } from 'node:crypto'
import { connect, createServer } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

const TAKEN = 'taken'

/**
 * Makes this the user's one running program. When another runs already, it is handed the file and the
 * answer is false.
 */
export async function beFirst(
  userData: string,
  file: string | undefined,
  /** Fails when this program is ending: then the other one takes its place. */
  onHandedOver: (file: string | undefined) => Promise<unknown>,
): Promise<boolean> {
  // Both kinds of address end with their program, however it ends, and only one of two starts gets it.
  const name = `tesselo-${createHash('sha256').update(userData).digest('hex').slice(0, 16)}`
  const address = process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : `\0${name}`

  const listen = () =>
    new Promise<boolean>((resolve) => {
      const server = createServer((other) => {
        let path = ''
        other.on('error', () => {})
        other.setEncoding('utf8').on('data', (text) => {
          path += text
          if (!path.endsWith('\0')) return
          onHandedOver(path.slice(0, -1) || undefined).then(
            () => other.end(TAKEN),
            () => other.destroy(),
          )
        })
      })
      server.on('error', () => resolve(false)).listen(address, () => resolve(true))
      server.unref()
    })

  const handOver = () =>
    new Promise<boolean>((resolve) => {
      let answer = ''
      const other = connect(address, () => other.write(`${file ?? ''}\0`))
      other.setEncoding('utf8').on('data', (text) => {
        answer += text
      })
      other.on('error', () => {}).on('close', () => resolve(answer === TAKEN))
    })

  // The other program may be ending just now.
  for (let tries = 0; tries < 100; tries++) {
    if (await listen()) return true
    if (await handOver()) return false
    await wait(100)
  }
  return true
}
