import type { ExamApiReply } from '../../bridge/webService'

/** Where the maker's service listens for an action, under its base address. */
export const servicePath = (action: string) => `/corvano-editor/api/${action}`

export const SERVICE_TIMEOUT_MS = 90_000
/** A phone that steers a lesson is heard again soon after the network has come back. */
const REMOTE_TIMEOUT_MS = 4000

export const serviceTimeout = (action: string): number =>
  action === 'live-sync' ? REMOTE_TIMEOUT_MS : SERVICE_TIMEOUT_MS

export const isServiceAction = (action: unknown): action is string =>
  typeof action === 'string' && /^[a-z-]{3,30}$/.test(action)

/** The service's reply, also when other text precedes it; null when it can't be read. */
export function parseServiceReply(text: string): ExamApiReply | null {
  for (const start of [0, text.indexOf('{"ok"')]) {
    try {
      const reply = JSON.parse(text.slice(start))
      if (typeof reply?.ok === 'boolean') return reply
    } catch {}
  }
  return null
}

/** What the user reads where no service is named. */
export const NO_SERVICE =
  'Phần mềm trên máy này chưa nối với trang web của nhà cung cấp nên chưa dùng được phần online.'

/** What the user reads when a reply can't be read. */
export function unreadableReply(status: number, action = ''): ExamApiReply {
  if (status === 413)
    return {
      ok: false,
      error: action.startsWith('mail-')
        ? 'File quá lớn so với giới hạn của máy chủ. Thầy/cô gửi file nhỏ hơn hoặc chia thành nhiều thư.'
        : 'Đề quá nặng so với giới hạn của hosting – thử tạo đề ít câu hơn.',
    }
  const hint =
    status === 401 || status === 403
      ? 'máy chủ từ chối yêu cầu này'
      : status === 404
        ? 'máy chủ chưa có chức năng này'
        : status === 429
          ? 'máy chủ đang nhận quá nhiều yêu cầu, thử lại sau ít phút'
          : status >= 500
            ? 'máy chủ đang gặp sự cố, thử lại sau ít phút'
            : 'máy chủ trả lời không đúng dạng, thử lại sau ít phút'
  return { ok: false, error: `Máy chủ lỗi (mã ${status}) – ${hint}.` }
}

/** What the user reads when no reply came. */
export const noReply = (error: unknown): ExamApiReply => ({
  ok: false,
  offline: true,
  error:
    error instanceof Error && error.name === 'TimeoutError'
      ? 'Hết thời gian chờ máy chủ.'
      : 'Không kết nối được mạng. Thầy/cô kiểm tra Internet rồi thử lại.',
})
