import { createHmac, randomBytes } from 'node:crypto'
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { connect, createServer, type Socket } from 'node:net'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import { setTimeout as wait } from 'node:timers/promises'
import { openPlace, type Place } from './place'

const TAKEN = 'taken'
const LONGEST_SILENCE_MS = 2_000
const LONGEST_MESSAGE = 100_000

/** What only this user's programs know. On Windows their address is open to everybody on the computer. */
export async function readKey(userData: string): Promise<Buffer> {
  const path = join(userData, 'instance.key')
  await mkdir(userData, { recursive: true })
  // Of two starts one makes it, perhaps just now; one that stays empty is made anew.
  await writeFile(path, randomBytes(32), { flag: 'wx', mode: 0o600 }).catch((error) => {
    if (error.code !== 'EEXIST') throw error
  })
  for (let tries = 0; tries < 50; tries++) {
    const key = await readFile(path)
    if (key.length === 32) return key
    await wait(20)
  }
  await rm(path)
  return readKey(userData)
}

const sign = (key: Buffer, ...parts: string[]): string =>
  createHmac('sha256', key).update(JSON.stringify(parts)).digest('hex')

export const placeOf = (userData: string, key: Buffer): Promise<Place> =>
  openPlace(userData, `tesselo-${sign(key, 'address').slice(0, 16)}`)

const newNumber = () => randomBytes(16).toString('hex')

/** Lines one after another; raises an error when the other end says nothing, or too much. */
function linesOf(socket: Socket): () => Promise<string> {
  socket.on('data', () => socket.bytesRead > LONGEST_MESSAGE && socket.destroy())
  const reader = createInterface({ input: socket })
  // Otherwise whoever waits for a line of a broken talk waits for ever.
  socket.on('close', () => reader.close())
  const lines = reader[Symbol.asyncIterator]()
  return async () => {
    const { value, done } = await lines.next()
    if (done) throw new Error('The other program has gone')
    return value
  }
}

export async function isRunning(userData: string): Promise<boolean> {
  const place = await placeOf(userData, await readKey(userData))
  const other = connect(await place.find())
  return new Promise((resolve) => {
    const answer = (is: boolean) => () => {
      other.destroy()
      resolve(is)
    }
    other.on('connect', answer(true)).on('error', answer(false))
  })
}

/**
 * Makes this the user's one running program. When another runs already, it is handed the file and the
 * answer is false. Raises an error with a text for the user when someone else holds the program's place.
 */
export async function beFirst(
  userData: string,
  file: string | undefined,
  /** Fails when this program is ending: then the other one takes its place. */
  onHandedOver: (file: string | undefined) => Promise<unknown>,
  longestEndMs = 15_000,
): Promise<boolean> {
  const key = await readKey(userData)
  const place = await placeOf(userData, key)

  /** Each end proves that it knows the key, without telling it. */
  async function take(other: Socket): Promise<void> {
    const nextLine = linesOf(other)
    const number = newNumber()
    other.write(`${sign(key, 'first', await nextLine())} ${number}\n`)
    const [proof, path] = JSON.parse(await nextLine())
    if (proof !== sign(key, 'file', number, path)) throw new Error('A foreign program')
    await onHandedOver(path || undefined)
    other.end(`${TAKEN}\n`)
  }

  const takePlace = () => {
    const server = createServer((other) => {
      other.on('error', () => {})
      take(other).catch(() => other.destroy())
    })
    server.unref()
    return place.take(server)
  }

  /** Whether the program that runs has taken the file; null when none runs. */
  async function handOver(): Promise<boolean | null> {
    const other = connect(await place.find())
    let isNobodyThere = false
    other.on('error', ({ code }: NodeJS.ErrnoException) => {
      isNobodyThere = code === 'ECONNREFUSED' || code === 'ENOENT'
    })
    const silence = setTimeout(() => other.destroy(), LONGEST_SILENCE_MS)
    try {
      const nextLine = linesOf(other)
      const number = newNumber()
      other.write(`${number}\n`)
      const [proof, theirs] = (await nextLine()).split(' ')
      if (proof !== sign(key, 'first', number)) return false
      // From here on it may take its time: its window is perhaps just opening.
      clearTimeout(silence)
      const path = file ?? ''
      other.write(`${JSON.stringify([sign(key, 'file', theirs, path), path])}\n`)
      return (await nextLine()) === TAKEN
    } catch {
      return isNobodyThere ? null : false
    } finally {
      clearTimeout(silence)
      other.destroy()
    }
  }

  const end = performance.now() + longestEndMs
  while (performance.now() < end) {
    // Asked first, since Wine lets several programs listen in one place.
    const isTaken = await handOver()
    if (isTaken) return false
    if (isTaken === null && (await takePlace())) return true
    // The other program may be ending just now.
    await wait(100)
  }
  throw new Error(
    'Phần mềm đang chạy nhưng không trả lời, hoặc một chương trình khác chiếm chỗ của nó. Thầy/cô khởi động lại máy rồi mở lại phần mềm.',
  )
}
