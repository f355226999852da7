import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { TOO_SLOW } from '../../../bridge/recorder'
import { secretStore } from '../../secrets'
import { keyHandlers } from './keyHandlers'
import { liveError, progressOf, readLines, streamMeter } from './progress'
import { openStream } from './stream'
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

test('the rate is what was sent since the last line, and a stream that comes late is noticed', () => {
  const times = [0, 2000, 9000]
  const measure = streamMeter(() => times.shift()!)
  const stats: unknown[] = []
  const read = readLines((line) => {
    const sent = progressOf(line)
    stats.push(sent && measure(sent))
  })
  read(
    'frame=   60 fps= 30 q=-1.0 size=    1000kB time=00:00:02 bitrate=4096.0kbits/s speed=   1x  \rframe=  ',
  )
  read('120 fps= 30 size=    1875KiB time=00:00:04.00 bitrate=2560.0kbits/s speed=0.98x\r[flv] late\n')
  expect(stats).toEqual([{ kbps: 4096, behind: 0 }, { kbps: 1024, behind: 5 }, null])
})

test('a computer that is too slow to stream says so, and its copy lacks nothing', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-slow-'))
  // It only manages the copy.
  const program = join(folder, 'ffmpeg')
  await writeFile(program, '#!/bin/sh\ncase "$*" in *mp4*) cat;; *) exec sleep 60;; esac', { mode: 0o755 })
  vi.stubEnv('QOR_FFMPEG', program)
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'performance'] })
  const path = join(folder, 'Live.mp4')
  const onStat = vi.fn()
  const stream = await openStream({
    target: { pf: 'custom', server: 'rtmp://a.example/live', key: 'abcd', enc: 'libx264', save: true },
    request: { ext: 'mp4', w: 2, h: 2, mime: 'video/x-matroska;codecs=avc1,opus', audio: true, fps: 30 },
    path,
    userData: folder,
    onStat,
  })
  const piece = new Uint8Array(100_000)
  expect(await stream.append(piece)).toBe('')
  vi.advanceTimersByTime(30_000)
  expect(onStat.mock.lastCall?.[0]).toMatchObject({ ended: TOO_SLOW })
  expect(await stream.append(piece)).toBe('')
  await stream.append(piece)
  expect(await stream.close(false)).toBe(TOO_SLOW)
  expect((await readFile(path)).length).toBe(300_000)
  vi.useRealTimers()
  vi.unstubAllEnvs()
  await rm(folder, { recursive: true })
})

test.each([
  ['rtmp://127.0.0.1/live: Connection refused', 'Không kết nối được'],
  ['[rtmp] Server error: Already publishing', 'đang được dùng ở nơi khác'],
  ['rtmp://a.example/SECRET-KEY: Operation not permitted', 'ngắt kết nối'],
  ['SECRET-KEY is odd', 'Phát trực tiếp bị dừng'],
])('the fault "%s" is told in words that help, and without a key', (line, said) => {
  expect(liveError(['frame rate odd', line])).toContain(said)
  expect(liveError([line])).not.toContain('SECRET')
  // Who was on air until now has the right key.
  expect(liveError(['av_interleaved_write_frame(): Connection reset by peer'], true)).toContain(
    'mạng Internet',
  )
})
