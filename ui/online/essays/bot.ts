import type { ExamKey } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'

/** So many replies without any progress end a run. */
const PATIENCE = 3

/** Lets the bot mark all papers, or one; answers what the teacher should know, or nothing. */
export async function runBot(
  request: ExamKey & { sub?: string },
  onLeft?: (left: number) => void,
): Promise<string> {
  let fewest = Number.POSITIVE_INFINITY
  let inVain = 0
  let isPlain = false
  for (;;) {
    const reply = await callExamApi('exam-essay', { ...request, op: 'bot' })
    const { left = 0, ai } = reply.ok ? reply : {}
    const open = reply.ok ? left : fewest
    const rest = Number.isFinite(open) && open > 0 ? ` Còn ${open} bài chưa chấm.` : ''
    if (!reply.ok) return `AI chưa chấm xong: ${reply.error || 'Thầy/cô thử lại.'}${rest}`
    isPlain ||= ai === false
    // For one paper the service may tell how many others wait.
    if (!left || request.sub)
      return isPlain ? 'Máy chủ chưa bật AI: máy đã chấm tự động theo kết quả then chốt.' : ''
    inVain = left < fewest ? 0 : inVain + 1
    if (inVain >= PATIENCE) return `AI dừng lại.${rest} Thầy/cô thử lại sau ít phút.`
    fewest = Math.min(fewest, left)
    onLeft?.(left)
  }
}
