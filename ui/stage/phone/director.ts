/*
 * Turns a private note from the teacher into something the AI co-teacher says to the class. The
 * scene and the note become one prompt, the provider's reply is read as JSON, and the speech is
 * cleaned before it is handed back. Failures end in a notice and null, so the caller needs to
 * check for null only.
 */
import { readAiJson } from '../../common/aiReply'
import { notify } from '../../common/notice'
import { isRecord } from '../../common/stored'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { cleanSpeech } from '../script/cleanSpeech'
import { teacherName } from '../script/prompt'
import type { TimelineEntry } from '../script/timeline'
import type { TeacherId } from '../voice/voices'

/** Where the lesson stands. */
export interface Scene {
  who: TeacherId
  grade: string
  timeline: readonly TimelineEntry[]
  index: number
  /** What is asked, as plain text; empty outside questions. */
  question: string
  /** What stands on the board. */
  lines: readonly string[]
}

/**
 * The keys must match those askDirected reads from the reply.
 */
const JSON_FORM =
  '{"say": "lời nói thành tiếng – đọc toán bằng chữ, không LaTeX", "write": "(không bắt buộc) một dòng ghi thêm/sửa lên bảng, công thức trong $...$; để trống nếu không cần"}'

function directorPrompt(note: string, { who, grade, timeline, index, question, lines }: Scene): string {
  const self = who === 'co' ? 'cô' : 'thầy'
  // The current step and up to three before it: index 5 gives steps 2 to 5, index 1 gives 0 and 1.
  const said = timeline.slice(Math.max(0, index - 3), index + 1).map(({ step }) => step.say)
  return [
    `Bạn là "${teacherName(who)}" – ${self} giáo Toán đeo mặt nạ, hài hước, đang LIVESTREAM dạy ${grade}. Giáo viên đạo diễn (người thật, đứng sau hậu trường) vừa nhắn riêng cho bạn – học sinh KHÔNG thấy tin nhắn này.`,
    `Câu đang giảng: ${question || '(phần mở đầu/tổng kết)'}`,
    `Các dòng đã ghi trên bảng: ${lines.join(' | ') || '(chưa có)'}`,
    `Những câu vừa nói: ${said.join(' / ') || '(chưa nói)'}`,
    timeline[index]?.step.reveal ? `Đáp án của câu: ${timeline[index].step.reveal}` : '',
    `TIN NHẮN CỦA ĐẠO DIỄN: "${note}"`,
    `Hãy làm theo ý đạo diễn một cách tự nhiên như đang live: nói với học sinh 1–4 câu (xưng "${self}", gọi "các em"/"cả nhà"). Nếu đạo diễn báo sai thì tự kiểm tra lại, nhận nhầm duyên dáng và nói lại cho đúng. KHÔNG nhắc tới "đạo diễn" hay "tin nhắn".`,
    `Trả về JSON đúng dạng: ${JSON_FORM}`,
  ].join('\n')
}

/** What the co-teacher says, and perhaps writes, when the teacher whispers something; null, and told, when no AI helps. */
export async function askDirected(
  note: string,
  scene: Scene,
): Promise<{ say: string; write?: string } | null> {
  // Without aiText on this platform nothing is asked and the reply stays undefined, which ends in
  // the same notice as a lost connection.
  const asked = platformApi.aiText?.({
    prompt: directorPrompt(note, scene),
    json: true,
    provider: aiProvider(),
  })
  const reply = await asked?.catch(() => undefined)
  if (!reply?.ok) {
    notify(`⚠ Nhắc AI không được: ${reply?.error || 'lỗi kết nối'}`)
    return null
  }
  const value = readAiJson(reply.text)?.value
  // A reply that isn't an object counts as one without speech, so it is reported instead of
  // throwing here.
  const { say, write } = isRecord(value) ? value : {}
  const speech = typeof say === 'string' ? cleanSpeech(say) : ''
  if (!speech) notify('⚠ AI trả lời không đúng dạng')
  // Speech is required and writing is not: a reply with only a line for the board gives null, and
  // a blank line becomes undefined.
  return speech
    ? { say: speech, write: typeof write === 'string' ? write.trim() || undefined : undefined }
    : null
}
