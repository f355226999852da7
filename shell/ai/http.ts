import type { AiFailure } from '../../bridge/ai'

/** Long answers take their time; speech and lists come sooner. */
const TIMEOUT_MS = 180_000
/** A whole exam or a page with its scripts takes minutes to write. Node itself waits for five. */
export const LONG_TIMEOUT_MS = 290_000

export type Reply = { status: number; body: unknown } | { status: 0; failure: AiFailure }

export const fail = (error: string): AiFailure => ({ ok: false, error })

/** One JSON request to a provider. Keys travel in headers, never in addresses. */
export async function askJson(
  url: string,
  headers: Record<string, string>,
  body: unknown,
  timeout = TIMEOUT_MS,
): Promise<Reply> {
  try {
    const response = await fetch(url, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { 'Content-Type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
      // It would carry the key to whomever the reply names.
      redirect: 'manual',
      signal: AbortSignal.timeout(timeout),
    })
    const text = await response.text()
    try {
      return { status: response.status, body: JSON.parse(text) }
    } catch {
      return { status: response.status, body: null }
    }
  } catch (error) {
    const late = error instanceof Error && error.name === 'TimeoutError'
    return {
      status: 0,
      failure: fail(
        late
          ? 'AI trả lời quá lâu. Thử lại sau ít phút.'
          : 'Không kết nối được mạng. Thầy/cô kiểm tra Internet rồi thử lại.',
      ),
    }
  }
}

/** What the user reads when a provider refuses. */
export function refusal(
  provider: string,
  status: number,
  refusedKey = status === 401 || status === 403,
): AiFailure {
  if (refusedKey) return fail(`Khóa ${provider} không dùng được. Thầy/cô kiểm tra lại khóa.`)
  if (status === 429) return fail(`${provider} báo vượt hạn mức (429). Thử lại sau ít phút.`)
  if (status === 413) return fail(`Nội dung gửi ${provider} quá dài. Thầy/cô chia nhỏ rồi thử lại.`)
  if (status >= 500) return fail(`${provider} đang quá tải (mã ${status}). Thử lại sau ít phút.`)
  if (status >= 300) return fail(`${provider} không nhận yêu cầu này (mã ${status}).`)
  return fail(`${provider} trả lời không đọc được. Thử lại sau ít phút.`)
}
