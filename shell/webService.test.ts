import { mkdtemp, readFile, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type LocalServer, startLocalServer } from './testing/localServer'
import { createExamCall, createPictureCall, type ExamCall, serviceUrl } from './webService'

let server: LocalServer
let userData: string
let examCall: ExamCall

const useWebsite = (website: string) =>
  writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website }))

beforeAll(async () => {
  server = await startLocalServer()
  userData = await mkdtemp(join(tmpdir(), 'tesselo-service-'))
  await useWebsite(server.address)
  examCall = createExamCall(userData)
})
afterAll(() => server.close())

test('a call carries the body and this machine’s code, and brings the reply', async () => {
  server.answer = () => [200, { ok: true, code: 'A1' }]
  expect(await examCall('exam-create', { title: 'Đề 1' })).toEqual({ ok: true, code: 'A1' })
  const { headers, body, path } = server.received.at(-1)!
  expect(path).toMatch(/^\/corvano-editor\/.*exam-create$/)
  expect(headers['content-encoding']).toBe('gzip')
  expect(body).toEqual({
    title: 'Đề 1',
    mid: expect.stringMatching(/^([A-HJ-NP-Z2-9]{4}-){2}[A-HJ-NP-Z2-9]{4}$/),
  })
})

test.each<[string, ReturnType<LocalServer['answer']>, Record<string, unknown>]>([
  ['text before the reply', [200, 'Warning: x\n{"ok":true,"n":1}'], { ok: true, n: 1 }],
  ['a refusal in words', [200, { ok: false, error: 'Hết hạn.' }], { ok: false, error: 'Hết hạn.' }],
  [
    'a body too large for the host',
    [413, '<h1>Too large</h1>'],
    { ok: false, error: 'Đề quá nặng so với giới hạn của hosting – thử tạo đề ít câu hơn.' },
  ],
  [
    'a way to someone else',
    [307, '/elsewhere'],
    { ok: false, error: expect.stringMatching(/^Máy chủ lỗi \(mã 307\)/) },
  ],
  ['another status', [500, 'Oops'], { ok: false, error: expect.stringMatching(/^Máy chủ lỗi \(mã 500\)/) }],
  [
    'a broken reply',
    [200, '{"ok":tr'],
    { ok: false, error: expect.stringMatching(/^Máy chủ lỗi \(mã 200\)/) },
  ],
])('%s', async (_what, reply, expected) => {
  server.answer = () => reply
  expect(await examCall('exam-stats', {})).toEqual(expected)
  expect(server.received.at(-1)!.path).not.toBe('/elsewhere')
})

test('a picture comes from the service alone', async () => {
  const picture = createPictureCall(userData)
  server.answer = ({ path }) => [
    path === '/a.png' ? 200 : 307,
    path === '/a.png' ? Buffer.of(1, 2) : '/a.png',
  ]
  expect(await picture('/a.png')).toEqual({ type: 'image/png', data: Buffer.of(1, 2) })
  expect(await picture('/elsewhere')).toBeNull()
  const asked = server.received.length
  expect(await picture('https://elsewhere.example/a.png')).toBeNull()
  // Another program on this computer isn't the service.
  expect(await picture('http://127.0.0.1:9/a.png')).toBeNull()
  expect(await picture(`${server.address.replace('127.0.0.1', 'localhost')}/a.png`)).toBeNull()
  expect(server.received).toHaveLength(asked)
})

test('no reply in time', async () => {
  server.answer = () => null
  const reply = await createExamCall(userData, { timeout: 200 })('exam-stats', {})
  expect(reply).toEqual({ ok: false, offline: true, error: 'Hết thời gian chờ máy chủ.' })
})

test.each([
  ['<style>a{b:c}</style>Bad gateway', '<style>a{b:c}</style>Bad gateway'],
  ['Warning: x {"ok":true,"subs":[{"name":"An"', 'Warning: x '],
])(
  'an unreadable reply is kept for whoever looks into it, though not what it tells of pupils',
  async (reply, kept) => {
    server.answer = () => [502, reply]
    await examCall('exam-stats', {})
    expect(await readFile(join(userData, 'exam-error.txt'), 'utf8')).toBe(kept)
  },
)

test('no network, a wrong action and a foreign address are told apart', async () => {
  expect(await examCall('../x', {})).toEqual({ ok: false, error: 'Sai chức năng.' })
  await useWebsite('http://127.0.0.1:1')
  expect(await examCall('exam-stats', {})).toEqual({
    ok: false,
    offline: true,
    error: 'Không kết nối được mạng. Thầy/cô kiểm tra Internet rồi thử lại.',
  })
  await useWebsite('https://elsewhere.example')
  expect(await examCall('exam-stats', {})).toEqual({ ok: false, error: 'Địa chỉ máy chủ không hợp lệ.' })
  await useWebsite('')
  expect(await examCall('exam-stats', {})).toMatchObject({ error: expect.stringContaining('chưa nối') })
})

test.each([
  ['https://maker.example', true],
  ['https://api.maker.example/base/', true],
  ['http://maker.example', false],
  ['https://notmaker.example', false],
  ['https://maker.example.evil.example', false],
  ['file:///etc/passwd', false],
  [undefined, false],
])('the maker’s service is at %s: %s', (website, allowed) => {
  expect(serviceUrl(website, 'https://maker.example', '/x') !== null).toBe(allowed)
})
