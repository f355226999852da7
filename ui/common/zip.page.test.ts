import { unzipSync } from 'fflate'
import { expect, test, vi } from 'vitest'
import { zipFiles } from './zip'

test('files come back from the archive, also those that went into another one before', async () => {
  const shared = new TextEncoder().encode('phương trình '.repeat(50))
  const png = new Uint8Array([137, 80, 78, 71])
  await zipFiles({ shared })
  const archive = await zipFiles({ 'word/công thức.bin': shared, 'a.png': png, empty: new Uint8Array() })
  expect(unzipSync(archive)).toEqual({ 'word/công thức.bin': shared, 'a.png': png, empty: new Uint8Array() })
  expect(archive.length).toBeLessThan(shared.length)
})

test('a computer whose clock has lost its time can still export', async () => {
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  const archive = await zipFiles({ a: new Uint8Array([1]) }, new Date())
  vi.useRealTimers()
  expect(unzipSync(archive)).toEqual({ a: new Uint8Array([1]) })
})
