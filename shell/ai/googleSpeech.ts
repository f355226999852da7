import { createSign } from 'node:crypto'
import type { AiFailure, AiSpeech } from '../../bridge/ai'
import { askJson, fail, refusal } from './http'

const DEFAULT_BASE = 'https://texttospeech.googleapis.com'
const RATE = 24_000

/** The part of a service account's key file that is used. */
export interface ServiceAccount {
  type: 'service_account'
  client_email: string
  private_key: string
  token_uri?: string
}

export function readServiceAccount(text: string): ServiceAccount | null {
  const read = JSON.parse(text)
  const complete = read?.type === 'service_account' && read.client_email && read.private_key
  return complete ? read : null
}

const base64url = (data: string | Buffer) => Buffer.from(data).toString('base64url')

/** An access token for an hour, in exchange for a signed statement. */
export async function fetchToken(
  account: ServiceAccount,
): Promise<{ token: string; expires: number } | AiFailure> {
  const now = Math.floor(Date.now() / 1000)
  const url = account.token_uri ?? 'https://oauth2.googleapis.com/token'
  const claims = {
    iss: account.client_email,
    scope: 'https://www.googleapis.com/auth/cloud-platform',
    aud: url,
    iat: now,
    exp: now + 3600,
  }
  const statement = `${base64url('{"alg":"RS256","typ":"JWT"}')}.${base64url(JSON.stringify(claims))}`
  let signature: Buffer
  try {
    signature = createSign('RSA-SHA256').update(statement).sign(account.private_key)
  } catch {
    return fail('Khóa trong file tài khoản dịch vụ bị hỏng. Thầy/cô tải lại file từ Google Cloud.')
  }
  const reply = await askJson(
    url,
    {},
    {
      grant_type: 'urn:ietf:params:oauth:grant-type:jwt-bearer',
      assertion: `${statement}.${base64url(signature)}`,
    },
    30_000,
  )
  if ('failure' in reply) return reply.failure
  const { access_token, expires_in } = (reply.body ?? {}) as { access_token?: string; expires_in?: number }
  if (!access_token) return fail(`Google từ chối tài khoản dịch vụ này (mã ${reply.status}).`)
  return { token: access_token, expires: performance.now() + ((expires_in ?? 3600) - 60) * 1000 }
}

/** `headers` carry whichever proof of identity there is. */
export async function googleSpeak(
  speech: { text: string; voice: string; rate?: number },
  headers: Record<string, string>,
): Promise<AiSpeech> {
  const base = process.env.QOR_GCLOUD_TTS_BASE || DEFAULT_BASE
  const reply = await askJson(`${base}/v1/text:synthesize`, headers, {
    input: { text: speech.text },
    // A voice's name begins with its language: vi-VN-…
    voice: { languageCode: speech.voice.split('-').slice(0, 2).join('-'), name: speech.voice },
    audioConfig: { audioEncoding: 'LINEAR16', sampleRateHertz: RATE, speakingRate: speech.rate ?? 1 },
  })
  if ('failure' in reply) return reply.failure
  const audio = (reply.body as { audioContent?: string } | null)?.audioContent
  if (reply.status === 200 && audio)
    return { ok: true, pcm: withoutWavHeader(audio), rate: RATE, model: speech.voice }

  const reason = JSON.stringify(reply.body)
  if (reason.includes('BILLING')) return fail('Dự án Google Cloud chưa bật thanh toán.')
  if (reason.includes('SERVICE_DISABLED')) return fail('Dự án Google Cloud chưa bật dịch vụ Text-to-Speech.')
  if (reply.status === 429) return fail('Google báo vượt hạn mức (429). Thử lại sau ít phút.')
  const refusedKey = [401, 403].includes(reply.status) || reason.includes('API_KEY_INVALID')
  return refusal('Google Cloud', reply.status, refusedKey)
}

/** The samples of a WAV file, whose header ends with the word "data" and their length. */
function withoutWavHeader(base64: string): string {
  const wav = Buffer.from(base64, 'base64')
  const data = wav.subarray(0, 4).toString() === 'RIFF' ? wav.indexOf('data') + 8 : 0
  return wav.subarray(data).toString('base64')
}
