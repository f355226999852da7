const VIETNAMESE =
  /^\s*(?:(bảng\s+đáp\s*án)|(đáp\s*án)|(?:lời |bài )?giải(?= chi tiết)|lời giải|hướng dẫn(?:\s+(?:giải|chấm))?|(?:biểu|thang)\s+điểm(?=.*đáp án)|hdg|đ\s?\/\s?a(?=\s*[.:]?\s*$))(?![\p{L}\d])/iu
const ENGLISH =
  /^\s*(?:answer\s+keys?(?:\s*[–—-].*)?|answers?(?:\s+and\s+explanations?)?|answer\s+explanations?|explanations|solutions|keys?)\s*(?:[:.]\s*)?(?:\([^)]*\)\s*)?$/iu

/** Stands in a lecture above what comes of its tasks; this ends at the next heading, and the lecture goes on. */
export const TASK_RESULT = 'Kết quả – lời giải'

/**
 * What a text announces when it stands above answers: a table of them, answers in some form, solutions, or any of
 * these in English. Whether it does stand above them shows only in what follows.
 */
export function answersHeading(text: string): 'table' | 'answers' | 'solutions' | 'english' | null {
  // "3. ĐÁP ÁN – BIỂU ĐIỂM" behind "1. MA TRẬN" and "2. ĐỀ BÀI"
  const [, title = text] = /^\s*(?:\d|[IVX]+)\s*[.)]\s*(\P{Ll}+)$/u.exec(text) ?? []
  if (/^\s*[IVX]+\s*[.)]\s*(?:đáp (?:án|số)|lời giải)\s*:?\s*$/iu.test(text)) return 'answers'
  const found = VIETNAMESE.exec(title)
  if (found) return found[1] ? 'table' : found[2] ? 'answers' : 'solutions'
  return ENGLISH.test(text) ? 'english' : null
}

/** Whether a line above a list of answers is its heading, in whatever words: "III. Đáp án", "HDC", "Key". */
export const mentionsAnswers = (text: string): boolean =>
  text.length < 60 &&
  /đáp\s*án|(?<!\p{L})(?:đ\s*\/?\s*a|key|hdc)(?!\p{L})|kết quả|hướng dẫn|^\s*trả lời\s*:?\s*$/iu.test(text)

/** "Chương 2: Chiến tranh lạnh", "CHỦ ĐỀ 1." */
export const isTopicHeading = (text: string): boolean =>
  text.length < 120 &&
  /^\s*(?:chương|chủ đề|chuyên đề|bài|mạch nội dung)\s+[\dIVX]+\s*(?:[.:–-]|$)/iu.test(text)

/** "SAT Math: Module 2" and the like; test it on short texts only. */
export const SECTION_HEADING_RE =
  /^\s*(?:SAT\s+)?(?:(?:Math|Reading\s+and\s+Writing)\s*(?:[:–-]\s*)?)?(?:Module|Section)\s*\d\b/i
