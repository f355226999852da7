import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { secretStore } from '../../secrets'
import { keyHandlers } from './keyHandlers'
import { liveError, progressOf, rateMeter, readLines } from './progress'
import { liveTarget } from './target'

/** A computer without a keyring. */
const open = { encrypt: async () => null, decrypt: async () => null }

test('a stream knows its server and its key, wherever they were typed', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-live-'))
  const keys = secretStore<string>(join(folder, 'keys.json'), open)
  // Any program that ends well stands for the encoder.
  process.env.QOR_FFMPEG = process.platform === 'win32' ? 'hostname' : 'true'
  const place = async (live: Parameters<typeof liveTarget>[0]) => {
    const target = await liveTarget(live, keys)
    return typeof target === 'string' ? target : [target.server, target.key]
  }
  expect(await place({ server: 'http://a.example/live' })).toContain('rtmp://')
  expect(await place({ platform: 'custom' })).toContain('rtmp://')
  expect(await place({ server: 'rtmp://a.example/live' })).toContain('Chưa có khóa luồng')
  expect(await place({ server: 'rtmp://a.example/live/abcd-efgh-ijkl//' })).toEqual([
    'rtmp://a.example/live',
    'abcd-efgh-ijkl',
  ])
  expect(await place({ server: 'ftp://a.example', key: ' ab\ncd ' })).toContain('rtmp://')
  expect(await place({ server: 'RTMPS://a.example/live/' })).toEqual(['RTMPS://a.example/live', 'abcd'])

  const { recLiveKeys, recLiveKeySet, recLiveKeyDel } = keyHandlers(keys)
  expect(await recLiveKeySet('YouTube', 'x')).toBe(false)
  expect(await recLiveKeySet('youtube', '1234-5678')).toBe(true)
  await recLiveKeyDel('custom')
  expect(await recLiveKeys()).toEqual({ youtube: '••••5678' })
  delete process.env.QOR_FFMPEG
  await rm(folder, { recursive: true })
})

test('the rate is what was sent since the last line', () => {
  const times = [0, 2000, 4000]
  const measure = rateMeter(() => times.shift()!)
  const rates: (number | undefined)[] = []
  const read = readLines((line) => {
    const sent = progressOf(line)
    rates.push(sent ? measure(sent).kbps : undefined)
  })
  read(
    'frame=   60 fps= 30 q=-1.0 size=    1000kB time=00:00:02 bitrate=4096.0kbits/s speed=   1x  \rframe=  ',
  )
  read('120 fps= 30 size=    1250KiB time=00:00:04 bitrate=2560.0kbits/s speed=0.98x\r[flv] late\n')
  expect(rates).toEqual([4096, 1024, undefined])
})

test.each([
  ['rtmp://127.0.0.1/live: Connection refused', 'Không kết nối được'],
  ['[rtmp] Server error: Already publishing', 'đang được dùng ở nơi khác'],
  ['rtmp://a.example/SECRET-KEY: Operation not permitted', 'ngắt kết nối'],
  ['SECRET-KEY is odd', 'Phát trực tiếp bị dừng'],
])('the fault "%s" is told in words that help, and without a key', (line, said) => {
  expect(liveError(['frame rate odd', line])).toContain(said)
  expect(liveError([line])).not.toContain('SECRET')
})
