import { formatMoment, formatMomentDay } from '../common/dates'
import type { AssistantCard } from './card'
import { findPhrase, hasPhrase, type Word, withoutPhrases } from './wording'

const ABILITIES: AssistantCard = {
  text: 'Mình làm được:',
  steps: [
    'Chỉ cách làm mọi việc trong phần mềm, kèm đúng nút trên màn hình.',
    'Bốc câu từ Kho đề: “soạn 20 câu trắc nghiệm tích phân lớp 12”.',
    'Giải toán: phương trình, bất phương trình, hệ, đạo hàm, cực trị, GTLN – GTNN, tích phân, giới hạn, tổ hợp.',
    'Chèn bảng biến thiên, bảng xét dấu, đồ thị: “bảng biến thiên y=x^3-3x”.',
    'Gõ công thức hộ: “công thức căn x cộng 1 trên x trừ 2”.',
  ],
}

/** What people say to each other before and after work; null for anything else. `follow` is for who begins. */
export function smallTalk(typed: readonly Word[], follow: readonly string[]): AssistantCard | null {
  const begins = (...phrases: string[]) => phrases.some((one) => findPhrase(typed, one) === 0)
  if (typed.length <= 4 && (begins('chào', 'xin chào', 'hello', 'alo') || (begins('hi') && typed.length < 3)))
    return { text: 'Chào thầy/cô! Thầy/cô cần soạn gì, tìm nút nào, giải bài nào cứ nói.', follow }
  const said = withoutPhrases(typed, ['dạ', 'vâng', 'ok', 'oke', 'được rồi'])
  if (['cảm ơn', 'cám ơn', 'thank', 'thanks', 'tks'].some((one) => findPhrase(said, one) === 0))
    return { text: 'Dạ không có gì ạ. Cần gì thầy/cô cứ bấm F2.' }
  if (
    hasPhrase(
      typed,
      'bạn là ai',
      'bạn tên gì',
      'tên bạn',
      'ai làm ra',
      'ai tạo ra',
      'trợ lý là gì',
      'trợ lí là gì',
    )
  )
    return {
      text: 'Mình là trợ lý của Tesselo Editor. Mình chạy ngay trong máy, không cần mạng và không gửi gì đi đâu.',
    }
  if (hasPhrase(typed, 'làm được gì', 'biết làm gì', 'giúp được gì', 'có thể làm gì'))
    return { ...ABILITIES, follow }
  return hasPhrase(
    typed,
    'hôm nay thứ',
    'hôm nay là thứ',
    'hôm nay ngày',
    'hôm nay là ngày',
    'ngày bao nhiêu',
    'mấy giờ',
  )
    ? { text: dateText(new Date()) }
    : null
}

const DAYS = ['Chủ nhật', 'Thứ Hai', 'Thứ Ba', 'Thứ Tư', 'Thứ Năm', 'Thứ Sáu', 'Thứ Bảy']

const dateText = (now: Date): string => {
  const [time] = formatMoment(now.getTime()).split(' ')
  return `Hôm nay ${DAYS[now.getDay()]}, ${formatMomentDay(now.getTime())} – ${time}.`
}
