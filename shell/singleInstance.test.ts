import { mkdtemp } from 'node:fs/promises'
import { connect, createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { beforeEach, expect, test, vi } from 'vitest'
import { addressOf, beFirst, readKey } from './singleInstance'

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

test('another user, who doesn’t know the key, hands over nothing and is told of when he holds the place', async () => {
  const handedOver = vi.fn(async () => {})
  const address = addressOf(await readKey(userData))
  const squatter = createServer((other) => other.end('taken\n')).listen(address)
  await expect(beFirst(userData, undefined, handedOver, 300)).rejects.toThrow('chiếm chỗ')
  squatter.close()

  // Nor does a program that hangs leave the next start without a word.
  const silent = createServer((other) => other.resume()).listen(address)
  await expect(beFirst(userData, undefined, handedOver, 300)).rejects.toThrow('không trả lời')
  silent.close()

  expect(await beFirst(userData, undefined, handedOver)).toBe(true)
  const stranger = connect(address, () => stranger.write('1\n["proof","/etc/passwd"]\n')).on('data', () => {})
  await new Promise((resolve) => stranger.on('close', resolve))
  expect(handedOver).not.toHaveBeenCalled()
})
