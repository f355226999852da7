import { mkdtemp } from 'node:fs/promises'
import { connect, createServer, type Server } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { beforeEach, expect, test, vi } from 'vitest'
import { beFirst, placeOf, readKey } from './singleInstance'

let userData: string
beforeEach(async () => {
  userData = await mkdtemp(join(tmpdir(), 'tesselo-first-'))
})

test('of several starts at once one is the first, and is handed the files of the others', async () => {
  const handedOver = vi.fn(async () => {})
  const starts = ['/đề/Đề 1.mathdoc', '/đề/Đề 2.mathdoc', undefined].map((file) =>
    beFirst(userData, file, handedOver),
  )
  expect((await Promise.all(starts)).sort()).toEqual([false, false, true])
  await vi.waitFor(() => expect(handedOver).toHaveBeenCalledTimes(2))
  expect(await beFirst(userData, '/đề/Đề 3.mathdoc', handedOver)).toBe(false)
  await vi.waitFor(() => expect(handedOver).toHaveBeenLastCalledWith('/đề/Đề 3.mathdoc'))

  // While the first is ending, it takes no file.
  handedOver.mockRejectedValueOnce(new Error('ending'))
  expect(await beFirst(userData, '/đề/Đề 4.mathdoc', handedOver)).toBe(false)
  await vi.waitFor(() => expect(handedOver).toHaveBeenLastCalledWith('/đề/Đề 4.mathdoc'))
  expect(handedOver).toHaveBeenCalledTimes(5)
})

const place = async () => placeOf(userData, await readKey(userData))

test('a program that has ended, however it did, leaves its place to exactly one of those that start next', async () => {
  for (let round = 0; round < 10; round++) {
    const places = await Promise.all(Array.from({ length: 10 }, place))
    // Each finds nobody there.
    await Promise.all(places.map((mine) => mine.find()))
    const starts = await Promise.all(
      places.map(async (mine, i): Promise<Server | null> => {
        // Some are held up between looking and taking, as on a busy computer.
        await wait(i % 3)
        const server = createServer()
        return (await mine.take(server)) ? server : null
      }),
    )
    const first = starts.filter((server) => server !== null)
    expect(first).toHaveLength(1)
    await new Promise((resolve) => first[0].close(resolve))
  }
})

test('who doesn’t know the key hands over nothing, and is told of when he holds the place', async () => {
  const handedOver = vi.fn(async () => {})
  const hold = async (server: Server) => {
    const held = await place()
    await held.find()
    expect(await held.take(server)).toBe(true)
    return server
  }
  const squatter = await hold(createServer((other) => other.end('taken\n')))
  await expect(beFirst(userData, undefined, handedOver, 300)).rejects.toThrow('chiếm chỗ')
  squatter.close()

  // Nor does a program that hangs leave the next start without a word.
  const silent = await hold(createServer((other) => other.resume()))
  await expect(beFirst(userData, undefined, handedOver, 300)).rejects.toThrow('không trả lời')
  silent.close()

  expect(await beFirst(userData, undefined, handedOver)).toBe(true)
  const address = await (await place()).find()
  const stranger = connect(address, () => stranger.write('1\n["proof","/etc/passwd"]\n')).on('data', () => {})
  await new Promise((resolve) => stranger.on('close', resolve))
  expect(handedOver).not.toHaveBeenCalled()
})
