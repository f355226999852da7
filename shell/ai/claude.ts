import type { AiFailure, AiText, AiTextRequest } from '../../bridge/ai'
import { askJson, fail, LONG_TIMEOUT_MS, type Reply, refusal } from './http'

const DEFAULT_BASE = 'https://api.anthropic.com'

const refused = (reply: Reply) => ('failure' in reply ? reply.failure : refusal('Claude', reply.status))

/** One address and key of Claude. */
export function claude(key: string, base = process.env.QOR_CLAUDE_BASE || DEFAULT_BASE) {
  const headers = { 'x-api-key': key, 'anthropic-version': '2023-06-01' }

  return {
    /** The newest model of the middle size. */
    async findModel(): Promise<string | AiFailure> {
      const reply = await askJson(`${base}/v1/models?limit=100`, headers, undefined, 30_000)
      const models = reply.status === 200 && (reply.body as { data?: { id: string }[] } | null)?.data
      if (!models) return refused(reply)
      const model = models.find(({ id }) => id.includes('sonnet')) ?? models[0]
      return model?.id ?? fail('Khóa Claude này chưa dùng được mô hình nào.')
    },

    async text({ prompt, json, pro }: AiTextRequest, model: string): Promise<AiText> {
      const question = {
        model,
        max_tokens: pro ? 24_000 : 16_000,
        ...(json && { system: 'Answer with exactly one JSON object and nothing else.' }),
        messages: [{ role: 'user', content: prompt }],
      }
      const reply = await askJson(`${base}/v1/messages`, headers, question, pro ? LONG_TIMEOUT_MS : undefined)
      const blocks = reply.status === 200 && (reply.body as { content?: { text?: string }[] } | null)?.content
      const text = blocks && withoutFence(blocks.map((block) => block.text ?? '').join(''))
      return text ? { ok: true, text, model } : refused(reply)
    },
  }
}

const withoutFence = (text: string) =>
  /^\s*```\w*\n([\s\S]*?)\n?```\s*$/.exec(text)?.[1].trim() ?? text.trim()
