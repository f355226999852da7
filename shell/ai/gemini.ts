import type { AiFailure, AiSpeech, AiText, AiTextRequest } from '../../bridge/ai'
import { askJson, fail, LONG_TIMEOUT_MS, type Reply, refusal } from './http'

const DEFAULT_BASE = 'https://generativelanguage.googleapis.com'

/** Models to try one after another before the failure is told. */
const MOST_TRIES = 4

interface Model {
  name: string
  supportedGenerationMethods?: string[]
}

interface Answer {
  candidates?: {
    content?: {
      parts?: { text?: string; thought?: boolean; inlineData?: { mimeType: string; data: string } }[]
    }
  }[]
}

export interface GeminiModels {
  text: string[]
  speech: string[]
}

const partsOf = (reply: Reply) =>
  (reply.status === 200 && (reply.body as Answer | null)?.candidates?.[0]?.content?.parts) || []

/** Newer versions first, finished ones before previews, and of equals the middle size: quick and good. */
function rank(name: string): number {
  const version = Number(/gemini-(\d+(\.\d+)?)/.exec(name)?.[1] ?? 0)
  const size = name.includes('lite') ? 2 : name.includes('pro') ? 1 : 0
  return -version * 100 + size * 10 + (/preview|exp/.test(name) ? 5 : 0)
}

/** One address and key of Gemini. */
export function gemini(key: string, base = process.env.QOR_GEMINI_BASE || DEFAULT_BASE) {
  const headers = { 'x-goog-api-key': key }
  const refused = (reply: Reply): AiFailure =>
    'failure' in reply
      ? reply.failure
      : refusal(
          'Gemini',
          reply.status,
          reply.status === 401 ||
            reply.status === 403 ||
            JSON.stringify(reply.body).includes('API_KEY_INVALID'),
        )

  /** What this key may use, best first. */
  async function findModels(): Promise<GeminiModels | AiFailure> {
    const reply = await askJson(`${base}/v1beta/models?pageSize=1000`, headers, undefined, 30_000)
    const models = reply.status === 200 && (reply.body as { models?: Model[] } | null)?.models
    if (!models) return refused(reply)
    const names = models
      .filter((model) => model.supportedGenerationMethods?.includes('generateContent'))
      .map((model) => model.name.replace('models/', ''))
      .filter((name) => name.startsWith('gemini'))
      .sort((a, b) => rank(a) - rank(b))
    return {
      text: names.filter((name) => !/tts|image|audio|live|embed|robotics|computer/.test(name)),
      speech: names.filter((name) => name.includes('tts')),
    }
  }

  /** Asks one model after another until one gives an answer that `read` can use. */
  async function generate<T>(
    names: string[],
    body: unknown,
    read: (reply: Reply) => T | null,
    timeout?: number,
  ) {
    let failure = fail('Khóa Gemini này chưa dùng được mô hình nào phù hợp.')
    for (const model of names.slice(0, MOST_TRIES)) {
      const reply = await askJson(`${base}/v1beta/models/${model}:generateContent`, headers, body, timeout)
      const answer = read(reply)
      if (answer !== null) return { model, answer }
      failure = refused(reply)
      // Another model doesn't mend a refused key, a faulty request or a missing network.
      const hopeless =
        reply.status === 0 || (reply.status >= 400 && reply.status < 429 && reply.status !== 404)
      if (hopeless) break
    }
    return failure
  }

  return {
    findModels,

    async text(
      { prompt, json, pro, temp, files = [] }: AiTextRequest,
      models: GeminiModels,
    ): Promise<AiText> {
      const strongest = pro ? models.text.filter((name) => name.includes('pro')).slice(0, 3) : []
      const result = await generate(
        [...new Set([...strongest, ...models.text])],
        {
          contents: [
            {
              role: 'user',
              parts: [
                ...files.map(({ mime, data }) => ({
                  inlineData: { mimeType: mime, data: Buffer.from(data).toString('base64') },
                })),
                { text: prompt },
              ],
            },
          ],
          generationConfig: {
            temperature: typeof temp === 'number' ? temp : 0.85,
            maxOutputTokens: pro ? 65_536 : 16_384,
            ...(json && { responseMimeType: 'application/json' }),
          },
        },
        (reply) =>
          partsOf(reply)
            .filter((part) => !part.thought)
            .map((part) => part.text ?? '')
            .join('')
            .trim() || null,
        pro ? LONG_TIMEOUT_MS : undefined,
      )
      return 'answer' in result ? { ok: true, text: result.answer, model: result.model } : result
    },

    /** Gemini takes directions at the head of the text, before a colon, and doesn't read them. */
    async speak(
      { text, voice, style }: { text: string; voice: string; style?: string },
      models: GeminiModels,
    ): Promise<AiSpeech> {
      const directed = style ? `${style.trim().replace(/[.:]+$/, '')}:\n\n${text}` : text
      const result = await generate(
        models.speech,
        {
          contents: [{ role: 'user', parts: [{ text: directed }] }],
          generationConfig: {
            responseModalities: ['AUDIO'],
            speechConfig: { voiceConfig: { prebuiltVoiceConfig: { voiceName: voice } } },
          },
        },
        (reply) => partsOf(reply).find((part) => part.inlineData?.data)?.inlineData ?? null,
      )
      if (!('answer' in result)) return result
      const rate = Number(/rate=(\d+)/.exec(result.answer.mimeType)?.[1] ?? 24_000)
      return { ok: true, pcm: result.answer.data, rate, model: result.model }
    },
  }
}
