import type { EditorHtml } from '../../editor/document/types'
import { dollarTextToHtml, htmlToDollarText } from '../../editor/math/dollarText'
import { keyFits, loneKey } from '../../editor/reading/words/keys'
import type { AnswerValue, BankQuestion } from '../record'

const lines = (...texts: (string | false)[]) => texts.filter((text) => text !== false).join('\n')

/** Asks an AI for the worked solution of one question. It sees no figures. */
export function solutionPrompt({ html, answer = '' }: BankQuestion, english: boolean): string {
  const { text } = htmlToDollarText(html)
  const hasFigure = /\[Hình \d/.test(text)
  const key = answer.trim()
  if (english)
    return lines(
      'You are an expert SAT Math tutor. Write a clear, concise explanation of the question below, in the style of the official College Board answer explanations.',
      '- Plain text only, no Markdown: no double asterisks, no "#", no bullet symbols.',
      '- Every math expression stands inside $...$ (LaTeX). A dollar sign that means money is written \\$.',
      '- 3 to 8 short lines with the key steps. The last one reads "Choice X is correct." for multiple choice, else "The correct answer is ...". You may add one short line on why a tempting wrong choice is wrong.',
      key
        ? `- The correct answer is ${key}. The explanation must arrive at exactly it.`
        : '- Solve carefully, and write "ANSWER: <letter or value>" on the very last line.',
      hasFigure &&
        '- The question has a figure that you cannot see, marked [Hình n]. Use only what the text says and invent no numbers from the figure.',
      'QUESTION:',
      text,
    )
  return lines(
    'Bạn là một giáo viên giỏi. Hãy viết LỜI GIẢI ngắn gọn và đúng cho câu hỏi dưới đây, để giáo viên Việt Nam dùng với học sinh.',
    '- Chỉ viết chữ thường, không dùng Markdown: không có "**", "#" hay gạch đầu dòng.',
    '- Mọi công thức đặt trong $...$ (LaTeX).',
    '- Từ 3 đến 10 dòng, nêu các bước chính. Dòng cuối là kết luận, như "Chọn B." hay "Đáp án: ...". Câu đúng – sai thì kết luận từng ý a) b) c) d).',
    key
      ? `- Đáp án đúng là ${key}. Lời giải phải đi đến đúng đáp án này.`
      : '- Giải cẩn thận, và dòng cuối cùng viết "ANSWER: <đáp án>".',
    hasFigure &&
      '- Câu hỏi có hình mà bạn không nhìn thấy, ghi là [Hình n]. Chỉ dùng dữ kiện trong đề, không bịa thêm số liệu từ hình.',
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
    answer: keyFits(type, answer) ? answer : undefined,
  }
}
