import type { EditorHtml } from '../../editor/document/types'
import { dollarTextToHtml } from '../../editor/math/dollarText'
import { questionPlainText } from '../../editor/math/questionText'
import { keyFits, loneKey } from '../../editor/reading/words/keys'
import { isSameKey } from '../answer'
import { type AnswerValue, type BankQuestion, keyOfAi } from '../record'

const lines = (...texts: (string | false)[]) => texts.filter(Boolean).join('\n')

/** A dollar sign between tags is money. */
const MONEY = /\$(?=[^<>]*(?:<|$))/g

/** Asks an AI for the worked solution of one question. It reads all but pictures. */
export function solutionPrompt(question: BankQuestion, english: boolean): string {
  const text = questionPlainText(question.html.replace(MONEY, '\\$'))
  const hasPicture = /\[hình(?: vẽ|\/bảng) trong đề\]/.test(text)
  // What another AI has found proves nothing.
  const key = keyOfAi(question) ? '' : (question.answer ?? '').trim()
  if (english)
    return lines(
      'You are an expert SAT Math tutor. Write a clear, concise explanation of the question below, in the style of the official College Board answer explanations.',
      '- Plain text only, no Markdown: no double asterisks, no "#", no bullet symbols.',
      '- Every math expression stands inside $...$ (LaTeX). A dollar sign that means money is written \\$.',
      '- 3 to 8 short lines with the key steps. The last one reads "Choice X is correct." for multiple choice, else "The correct answer is ...". You may add one short line on why a tempting wrong choice is wrong.',
      key &&
        `- The stored answer is ${key}. Solve on your own first. If you arrive at something else, explain your own result: never bend the steps to fit.`,
      '- Solve carefully, and write "ANSWER: <letter or value>" on the very last line.',
      hasPicture &&
        '- The question has a picture that you cannot see, marked [hình …]. Use only what the text says and invent no numbers from the picture. If that does not suffice, write "ANSWER: ?".',
      'QUESTION:',
      text,
    )
  return lines(
    'Bạn là một giáo viên giỏi. Hãy viết LỜI GIẢI ngắn gọn và đúng cho câu hỏi dưới đây, để giáo viên Việt Nam dùng với học sinh.',
    '- Chỉ viết chữ thường, không dùng Markdown: không có "**", "#" hay gạch đầu dòng.',
    '- Mọi công thức đặt trong $...$ (LaTeX).',
    '- Từ 3 đến 10 dòng, nêu các bước chính. Dòng cuối của lời giải là kết luận, như "Chọn B." hay "Đáp án: ...". Câu đúng – sai thì kết luận từng ý a) b) c) d).',
    key &&
      `- Đáp án đang lưu là ${key}. Hãy tự giải trước. Nếu ra kết quả khác thì trình bày kết quả của bạn, không gò các bước cho khớp.`,
    '- Giải cẩn thận, và sau lời giải viết thêm một dòng "ANSWER: <đáp án>"; câu đúng – sai viết như "ANSWER: ĐSSĐ".',
    hasPicture &&
      '- Câu hỏi có hình mà bạn không nhìn thấy, ghi là [hình …]. Chỉ dùng dữ kiện trong đề, không bịa thêm số liệu từ hình. Nếu như vậy không đủ để giải thì viết "ANSWER: ?".',
    'CÂU HỎI:',
    text,
  )
}

export interface WrittenSolution {
  html: EditorHtml
  answer?: AnswerValue
}

const LONGEST_ANSWER = 20
const ANSWER_LINE = /\b(?:FINAL )?ANSWER\s*:([^\n]+)$/i

/** What an AI wrote, as editor HTML, and the answer that it found when it was asked for one. */
export function readWrittenSolution(reply: string, { type }: BankQuestion): WrittenSolution {
  const text = reply
    .replace(/\r|\*\*/g, '')
    .replace(/^#+ */gm, '')
    .replace(/^```\w*\n?|```$/gm, '')
    .trim()
  const found = ANSWER_LINE.exec(text)
  const value = (found?.[1] ?? '')
    .trim()
    .replace(/[.$\s]+$/, '')
    .replace(/^\$/, '')
  const answer = loneKey(value) || value.trim().slice(0, LONGEST_ANSWER)
  return {
    html: dollarTextToHtml(text.slice(0, found?.index).trim()),
    answer: answer !== '?' && keyFits(type, answer) ? answer : undefined,
  }
}

/** What a record becomes by such a solution: a key that only an AI gave, or that isn't the stored one, is the teacher's to confirm. */
export function withSolution(
  record: BankQuestion,
  { html, answer: found }: WrittenSolution,
): Partial<BankQuestion> {
  const { type, answer } = record
  const solved = { solution: html, solTyped: true as const }
  if (!found || type === 'tl') return { ...solved, answer: answer || found }
  if (!answer || keyOfAi(record) === answer)
    return { ...solved, answer: found, answerOk: false, aiAnswer: found }
  return { ...solved, aiAnswer: isSameKey(type, answer, found) ? undefined : found }
}
