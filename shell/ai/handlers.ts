import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { AiFailure, AiSpeech, AiTextRequest, ai } from '../../bridge/ai'
import type { Handlers } from '../../bridge/request'
import type { Dialogs } from '../host/dialogs'
import { LockedSecret, maskKey, type Protection, secretStore } from '../secrets'
import { claude } from './claude'
import { type GeminiModels, gemini } from './gemini'
import { fetchToken, googleSpeak, readServiceAccount, type ServiceAccount } from './googleSpeech'
import { fail } from './http'

const missingKey = (name: string): AiFailure => ({ ok: false, error: `Chưa có khóa ${name}.`, needKey: true })

/** The JSON object in an answer, without the words that some models put around it. */
function onlyJson(text: string): string {
  const object = text.slice(text.indexOf('{'), text.lastIndexOf('}') + 1)
  try {
    JSON.parse(object)
    return object
  } catch {
    return text
  }
}

/** There is a key, of which nothing can be shown. */
const LOCKED_MASK = '••••'

/** A key that is locked just now isn't missing: its user would look for it in vain. */
async function orLocked<Answer>(answer: Promise<Answer>): Promise<Answer | AiFailure> {
  try {
    return await answer
  } catch (error) {
    if (error instanceof LockedSecret) return fail(error.message)
    throw error
  }
}

/** Keys are stored and used here; a page gets answers and masks. */
export function aiHandlers(userData: string, dialogs: Dialogs, protection: Protection): Handlers<typeof ai> {
  const keys = secretStore<'gemini' | 'claude' | 'google' | 'account'>(
    join(userData, 'ai-keys.json'),
    protection,
  )

  let models: GeminiModels | undefined
  let claudeModel: string | undefined
  let token: { token: string; expires: number } | undefined

  /** Gemini with the stored key and the models it may use, found once for each key. */
  async function openGemini() {
    const key = await keys.get('gemini')
    if (!key) return missingKey('Gemini')
    const service = gemini(key)
    const found = models ?? (await service.findModels())
    if ('ok' in found) return found
    models = found
    return { service, models }
  }

  async function askClaude(ask: AiTextRequest) {
    const key = await keys.get('claude')
    if (!key) return missingKey('Claude')
    const service = claude(key)
    const model = claudeModel ?? (await service.findModel())
    if (typeof model !== 'string') return model
    claudeModel = model
    return service.text(ask, model)
  }

  async function askGemini(ask: AiTextRequest) {
    const open = await openGemini()
    return 'ok' in open ? open : open.service.text(ask, open.models)
  }

  async function readAccount(): Promise<ServiceAccount | null> {
    const stored = await keys.get('account')
    return stored ? readServiceAccount(stored) : null
  }

  async function speakAsGoogle(speech: { text: string; voice: string; rate?: number }): Promise<AiSpeech> {
    const account = await readAccount()
    if (account) {
      if (!token || token.expires < performance.now()) {
        const fetched = await fetchToken(account)
        if ('ok' in fetched) return fetched
        token = fetched
      }
      return googleSpeak(speech, { Authorization: `Bearer ${token.token}` })
    }
    const key = (await keys.get('google')) ?? (await keys.get('gemini'))
    return key ? googleSpeak(speech, { 'x-goog-api-key': key }) : missingKey('Google Cloud')
  }

  const mask = (name: 'gemini' | 'claude' | 'google') => keys.get(name).then(maskKey, () => LOCKED_MASK)

  return {
    async aiText(ask) {
      const answer = await orLocked(
        ask.provider === 'claude' && !ask.files?.length ? askClaude(ask) : askGemini(ask),
      )
      return answer.ok && ask.json ? { ...answer, text: onlyJson(answer.text) } : answer
    },

    async aiTts(speech) {
      const open = await orLocked(openGemini())
      return 'ok' in open ? open : open.service.speak(speech, open.models)
    },

    aiGtts: (speech) => orLocked(speakAsGoogle(speech)),

    aiKey: () => mask('gemini'),
    async aiKeySet(key) {
      await keys.set('gemini', key.trim())
      models = undefined
      return true
    },
    async aiTest() {
      models = undefined
      const open = await orLocked(openGemini())
      if ('ok' in open) return open
      return { ok: true, text: open.models.text.slice(0, 3), tts: open.models.speech.slice(0, 3) }
    },

    aiCKey: () => mask('claude'),
    async aiCKeySet(key) {
      await keys.set('claude', key.trim())
      claudeModel = undefined
      return true
    },
    async aiCTest() {
      const answer = await orLocked(askClaude({ prompt: 'Ping' }))
      return answer.ok ? { ok: true, text: answer.model } : answer
    },

    async aiGKey() {
      const email = await readAccount().then(
        (account) => account?.client_email,
        () => LOCKED_MASK,
      )
      if (email === LOCKED_MASK) return email
      if (email) return `📄 ${email.slice(0, 4)}…${email.slice(email.indexOf('@'))}`
      return mask('google')
    },
    async aiGKeySet(key) {
      await keys.set('google', key.trim())
      return true
    },

    async aiGsaImport() {
      const [path] = await dialogs.openFiles({
        title: 'Chọn file khóa tài khoản dịch vụ Google Cloud (.json)',
        filters: [{ name: 'JSON', extensions: ['json'] }],
      })
      if (!path) return { ok: false }
      let text: string
      let account: ServiceAccount | null
      try {
        text = await readFile(path, 'utf8')
        account = readServiceAccount(text)
      } catch {
        return fail('Không đọc được file .json.')
      }
      if (!account) {
        return fail(
          'Đây không phải file khóa tài khoản dịch vụ (cần file .json có "type": "service_account").',
        )
      }
      const fetched = await fetchToken(account)
      if ('ok' in fetched) return fetched
      token = fetched
      await keys.set('account', text)
      return { ok: true, email: account.client_email }
    },
    async aiGsaDel() {
      token = undefined
      await keys.set('account', '')
      return true
    },
  }
}
