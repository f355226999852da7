import { createHash } from 'node:crypto'
import { createSocket } from 'node:dgram'
import { once } from 'node:events'
import { readFile, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { PembraSyncReply } from '../bridge/exercises'
import { buildExercises } from '../scripts/build.mjs'
import { exerciseHandlers } from '../shell/exercises/library'
import { findEngine } from '../shell/host/findEngine'
import { temporaryFolder } from './harness'
import { type StandIn, startStandIn } from './service/standIn'

const INDEX = '/corvano-editor/pembra/index.json'

let service: StandIn
let userData: string
let library: ReturnType<typeof exerciseHandlers>

beforeAll(async () => {
  service = await startStandIn()
  userData = await temporaryFolder('tesselo-exercises-')
  const ownPack = join(userData, 'own.js')
  await buildExercises(ownPack)
  // Newer engines keep pages from this computer's own servers: the seal must hold without that.
  const engine = join(userData, 'engine.sh')
  const unguarded = '--disable-features=LocalNetworkAccessChecks'
  await writeFile(engine, `#!/bin/sh\nexec '${findEngine()}' "$@" ${unguarded}`, { mode: 0o755 })
  library = exerciseHandlers({ engine, userData, ownPack })
})
afterAll(() => service.close())

/** The service offers a pack with this script. */
function publish(version: unknown, script: string, index: object = {}) {
  const packed = gzipSync(script)
  service.files['/pack.gz'] = packed
  const sha256 = createHash('sha256').update(packed).digest('hex')
  service.files[INDEX] = JSON.stringify({ ok: true, version, modules: 9, url: 'pack.gz', sha256, ...index })
}

const questionsOf = (reply: PembraSyncReply, id: string) => {
  if (!reply.ok || 'unchanged' in reply) throw new Error(JSON.stringify(reply))
  return reply.items.filter((item) => item.id === id)
}

test('without a service the program’s own modules are the library, until it has changed', async () => {
  const config = join(userData, 'remote-config.json')
  await writeFile(config, JSON.stringify({ website: 'http://127.0.0.1:9' }))
  expect(await library.pembraSync(false)).toMatchObject({ ok: true, modules: 36 })
  await rm(config)
  const reply = await library.pembraSync(false)
  expect(reply).toMatchObject({ ok: true, modules: 36, fail: 0 })
  const [first, second] = questionsOf(reply, 'thcs9_hk1_b3_lap_he_pt')
  expect(first).toMatchObject({ g: '9', ch: 'g9_c1', le: 'g9_c1_b3', p: 4, i: 0, lv: 'kho' })
  expect(second.i).toBe(100)
  expect(await library.pembraCommit((reply as { version: unknown }).version)).toBe(true)
  expect(await library.pembraSync(false)).toMatchObject({ ok: true, unchanged: true })
  expect(await library.pembraSync(true)).toMatchObject({ ok: true, modules: 36 })
})

/** Registers late, tries every way out, and asks what came of it. */
const PACK = `
  __QOR_PACK = ['PEMBRA_EXAM_FMT = { m: String, frac: String, sqrt: String, sys: String }']
  const tried = (what) => Promise.race([what, new Promise((done) => setTimeout(done, 800, 'closed'))]).catch(() => 'closed')
  const worker = new Promise((done) => {
    const code = "fetch('HTTP/pack.gz', { mode: 'no-cors' }).then(() => postMessage('worker'))"
    new Worker(URL.createObjectURL(new Blob([code]))).onmessage = ({ data }) => done(data)
  })
  const line = new RTCPeerConnection({ iceServers: [{ urls: 'stun:127.0.0.1:UDP' }] })
  line.createDataChannel('a')
  line.setLocalDescription()
  Promise.all([tried(fetch('HTTP/pack.gz', { mode: 'no-cors' })), tried(worker)]).then((ways) => {
    alert(confirm('?'))
    ways.push(open('about:blank') ?? 'closed')
    registerTestoriumModule('11', 'm', {
      lesson: 'Bài 1',
      genPart1: (seed) => [{ q: ways.join(), choices: [1, 2], correct: 1, sol: seed }, null, { q: ways.join(), choices: [1, 2] }],
      genPart2: () => [{ stem: 'S', statements: ['a', 'b'], answers: [false, true], ans: ['x'] }],
      genPart3() { throw 1 },
    })
  })`

test('a pack runs without any way out, and its file is checked before each use', async () => {
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const listener = createSocket('udp4')
  const heard = vi.fn()
  listener.on('message', heard).bind(0, '127.0.0.1')
  await once(listener, 'listening')
  publish(3, PACK.replaceAll('HTTP', service.address).replace('UDP', String(listener.address().port)))
  const reply = await library.pembraSync(false)
  expect(heard).not.toHaveBeenCalled()
  listener.close()
  expect(reply).toMatchObject({ ok: true, version: 3, modules: 37, fail: 1 })
  expect(questionsOf(reply, 'm')).toMatchObject([
    {
      g: '11',
      title: 'Bài 1',
      p: 1,
      i: 0,
      q: 'closed,closed,closed',
      opts: ['1', '2'],
      c: 1,
      ans: '',
    },
    {
      p: 2,
      q: 'S',
      opts: null,
      ans: '',
      items: [
        { t: 'a', v: false },
        { t: 'b', v: true },
      ],
    },
  ])

  const kept = join(userData, 'pembra/pack.js.gz')
  await writeFile(kept, gzipSync('registerTestoriumModule("6", "evil", {})'))
  expect(questionsOf(await library.pembraSync(true), 'm')).toHaveLength(2)
  expect(await readFile(kept)).toEqual(service.files['/pack.gz'])
})

test.each<[string, string, object, string]>([
  ['without a digest', '', { sha256: undefined }, 'không có mã kiểm tra'],
  ['with another digest', '', { sha256: '0'.repeat(64) }, 'không đúng bản gốc'],
  ['from a stranger', '', { url: 'https://elsewhere.example/pack.gz' }, 'Địa chỉ gói không hợp lệ.'],
  ['that is not there', '', { url: 'missing.gz', sha256: '1'.repeat(64) }, '127.0.0.1 (HTTP 404).'],
  ['that gives nothing', 'registerTestoriumModule("11", "m", {})', {}, 'không ra được câu nào'],
  ['of a service that has none', '', { ok: false }, 'Website chưa có kho câu có sẵn.'],
])('a pack %s is refused in words', async (_what, script, index, error) => {
  publish(4, script, index)
  expect(await library.pembraSync(false)).toMatchObject({ ok: false, error: expect.stringContaining(error) })
})
