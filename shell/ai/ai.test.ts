import { generateKeyPairSync } from 'node:crypto'
import { mkdtemp, readFile, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { Dialogs } from '../host/dialogs'
import type { Protection } from '../secrets'
import { type LocalServer, startLocalServer } from '../testing/localServer'
import { aiHandlers } from './handlers'

/** Stands for the system's own encryption: turns every bit around. */
const flip = async (bytes: Buffer) => Buffer.from(bytes.map((byte) => byte ^ 255))
const protection: Protection = { encrypt: flip, decrypt: flip }

const MODELS = [
  'gemini-2.0-flash',
  'gemini-2.5-pro',
  'gemini-2.5-flash',
  'gemini-2.5-flash-preview-tts',
  'embedding-1',
]
const modelList = {
  models: MODELS.map((name) => ({ name: `models/${name}`, supportedGenerationMethods: ['generateContent'] })),
}
const gemini = (...parts: object[]) => ({ candidates: [{ content: { parts } }] })
const wav = Buffer.concat([Buffer.from('RIFF....WAVEfmt ....data....'), Buffer.from([1, 2, 3, 4])])

let server: LocalServer
let userData: string
let chosenFile: string
let ai: ReturnType<typeof aiHandlers>

/** The list of models is always there; everything else answers as the test says. */
const answer = (status: number, body: unknown) => {
  server.answer = ({ path }) => (path.startsWith('/v1beta/models?') ? [200, modelList] : [status, body])
}

beforeAll(async () => {
  server = await startLocalServer()
  for (const name of ['QOR_GEMINI_BASE', 'QOR_CLAUDE_BASE', 'QOR_GCLOUD_TTS_BASE'])
    vi.stubEnv(name, server.address)
})
afterAll(() => {
  server.close()
  vi.unstubAllEnvs()
})
beforeEach(async () => {
  userData = await mkdtemp(join(tmpdir(), 'tesselo-ai-'))
  chosenFile = join(userData, 'account.json')
  ai = aiHandlers(userData, { openFiles: async () => [chosenFile] } as unknown as Dialogs, protection)
})

test('without keys every request says which one is missing', async () => {
  const missing = (name: string) => ({ ok: false, error: `Chưa có khóa ${name}.`, needKey: true })
  expect(await ai.aiText({ prompt: 'x' })).toEqual(missing('Gemini'))
  expect(await ai.aiText({ prompt: 'x', provider: 'claude' })).toEqual(missing('Claude'))
  expect(await ai.aiTts({ text: 'x', voice: 'Kore' })).toEqual(missing('Gemini'))
  expect(await ai.aiGtts({ text: 'x', voice: 'vi-VN-A' })).toEqual(missing('Google Cloud'))
  expect(await ai.aiTest()).toEqual(missing('Gemini'))
})

test('keys are sealed in their file and leave the shell as masks', async () => {
  await ai.aiKeySet('  AIza-secret-1234 ')
  await ai.aiCKeySet('sk-ant-9876')
  expect([await ai.aiKey(), await ai.aiCKey(), await ai.aiGKey()]).toEqual(['••••1234', '••••9876', ''])
  const stored = await readFile(join(userData, 'ai-keys.json'), 'utf8')
  expect(JSON.parse(stored).gemini.e).toBe(true)
  expect(stored).not.toContain(Buffer.from('AIza-secret-1234').toString('base64').slice(0, 16))

  const nextStart = aiHandlers(userData, {} as Dialogs, protection)
  expect(await nextStart.aiKey()).toBe('••••1234')
  await nextStart.aiKeySet('')
  expect(await nextStart.aiKey()).toBe('')
})

test('Gemini is asked with the key in a header, the best model first', async () => {
  await ai.aiKeySet('k')
  answer(200, gemini({ text: 'thinking', thought: true }, { text: 'Xin ' }, { text: 'chào' }))
  expect(await ai.aiText({ prompt: 'Chào' })).toEqual({
    ok: true,
    text: 'Xin chào',
    model: 'gemini-2.5-flash',
  })
  const { path, headers, body } = server.received.at(-1)!
  expect(path).toBe('/v1beta/models/gemini-2.5-flash:generateContent')
  expect(headers['x-goog-api-key']).toBe('k')
  expect(body.generationConfig.temperature).toBe(0.85)

  const strong = await ai.aiText({
    prompt: 'x',
    pro: true,
    temp: 0.3,
    provider: 'claude',
    files: [{ mime: 'application/pdf', data: new Uint8Array([1, 2]) }],
  })
  expect(strong).toMatchObject({ ok: true, model: 'gemini-2.5-pro' })
  expect(server.received.at(-1)!.body).toMatchObject({
    contents: [{ parts: [{ inlineData: { mimeType: 'application/pdf', data: 'AQI=' } }, { text: 'x' }] }],
    generationConfig: { temperature: 0.3 },
  })
  expect(await ai.aiTest()).toEqual({
    ok: true,
    text: ['gemini-2.5-flash', 'gemini-2.5-pro', 'gemini-2.0-flash'],
    tts: ['gemini-2.5-flash-preview-tts'],
  })
})

test('a busy model hands over to the next', async () => {
  await ai.aiKeySet('k')
  server.answer = ({ path }) => {
    if (path.includes('?')) return [200, modelList]
    return path.includes('2.5') ? [429, {}] : [200, gemini({ text: 'ok' })]
  }
  expect(await ai.aiText({ prompt: 'x' })).toEqual({ ok: true, text: 'ok', model: 'gemini-2.0-flash' })
})

test.each<[string, number, unknown, string]>([
  [
    'a refused key',
    400,
    { error: { details: [{ reason: 'API_KEY_INVALID' }] } },
    'Khóa Gemini không dùng được',
  ],
  ['no quota left', 429, {}, 'Gemini báo vượt hạn mức (429). Thử lại sau ít phút.'],
  ['a broken answer', 200, '{"candi', 'Gemini trả lời không đọc được'],
  ['a way to someone else', 307, '/elsewhere', 'Gemini không nhận yêu cầu này (mã 307)'],
  ['an empty answer', 200, { candidates: [] }, 'Gemini trả lời không đọc được'],
])('Gemini: %s', async (_what, status, body, error) => {
  await ai.aiKeySet('k')
  answer(status, body)
  expect(await ai.aiText({ prompt: 'x' })).toEqual({ ok: false, error: expect.stringContaining(error) })
  expect(server.received.at(-1)!.path).not.toBe('/elsewhere')
})

test('asked for JSON, only the JSON comes back', async () => {
  await ai.aiKeySet('k')
  await ai.aiCKeySet('c')
  answer(200, gemini({ text: 'Đây là kết quả: {"a":{"b":1}} Chúc thầy cô vui!' }))
  expect(await ai.aiText({ prompt: 'x', json: true })).toMatchObject({ text: '{"a":{"b":1}}' })
  server.answer = ({ path }) =>
    path.startsWith('/v1/models')
      ? [200, { data: [{ id: 'claude-haiku-9' }, { id: 'claude-sonnet-9' }] }]
      : [200, { content: [{ type: 'text', text: '```json\n{"a":2}\n```' }] }]
  expect(await ai.aiText({ prompt: 'x', json: true, provider: 'claude' })).toEqual({
    ok: true,
    text: '{"a":2}',
    model: 'claude-sonnet-9',
  })
  expect(server.received.at(-1)!.headers['x-api-key']).toBe('c')
  expect(await ai.aiCTest()).toEqual({ ok: true, text: 'claude-sonnet-9' })
  server.answer = () => [401, {}]
  expect(await ai.aiText({ prompt: 'x', provider: 'claude' })).toEqual({
    ok: false,
    error: 'Khóa Claude không dùng được. Thầy/cô kiểm tra lại khóa.',
  })
})

test('speech comes as plain samples', async () => {
  await ai.aiKeySet('k')
  answer(200, gemini({ inlineData: { mimeType: 'audio/L16;rate=16000', data: 'AQI=' } }))
  expect(await ai.aiTts({ text: 'Chào', voice: 'Kore', style: 'Đọc chậm.' })).toMatchObject({
    pcm: 'AQI=',
    rate: 16000,
  })
  expect(server.received.at(-1)!.body.contents[0].parts).toEqual([{ text: 'Đọc chậm:\n\nChào' }])

  answer(200, { audioContent: wav.toString('base64') })
  expect(await ai.aiGtts({ text: 'Chào', voice: 'vi-VN-Wavenet-A' })).toMatchObject({
    pcm: 'AQIDBA==',
    rate: 24000,
  })
  expect(server.received.at(-1)!.body).toMatchObject({
    voice: { languageCode: 'vi-VN', name: 'vi-VN-Wavenet-A' },
    audioConfig: { speakingRate: 1 },
  })
  answer(429, {})
  expect(await ai.aiGtts({ text: 'x', voice: 'vi-VN-A' })).toEqual({
    ok: false,
    error: 'Google báo vượt hạn mức (429). Thử lại sau ít phút.',
  })
})

test('a service account is checked, tried and then used', async () => {
  await writeFile(chosenFile, '{"type":"other"}')
  expect(await ai.aiGsaImport()).toEqual({
    ok: false,
    error: 'Đây không phải file khóa tài khoản dịch vụ (cần file .json có "type": "service_account").',
  })
  await writeFile(chosenFile, 'not json')
  expect(await ai.aiGsaImport()).toEqual({ ok: false, error: 'Không đọc được file .json.' })

  const { privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 })
  const account = {
    type: 'service_account',
    client_email: 'giongdoc@truong.iam.gserviceaccount.com',
    private_key: privateKey.export({ type: 'pkcs8', format: 'pem' }),
    token_uri: `${server.address}/token`,
  }
  await writeFile(chosenFile, JSON.stringify(account))
  server.answer = () => [400, { error: 'invalid_grant' }]
  expect(await ai.aiGsaImport()).toMatchObject({ ok: false })
  expect(await ai.aiGKey()).toBe('')

  server.answer = ({ path }) =>
    path === '/token' ? [200, { access_token: 'T1', expires_in: 3600 }] : [200, { audioContent: 'AQI=' }]
  expect(await ai.aiGsaImport()).toEqual({ ok: true, email: account.client_email })
  expect(await ai.aiGKey()).toBe('📄 gion…@truong.iam.gserviceaccount.com')
  expect(await ai.aiGtts({ text: 'x', voice: 'vi-VN-A' })).toMatchObject({ ok: true })
  expect(server.received.at(-1)!.headers.authorization).toBe('Bearer T1')
})
