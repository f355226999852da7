import { isSame, phrase, readWords, type Word } from '../wording'

const ONES = phrase('không một hai ba bốn năm sáu bảy tám chín')
/** Only behind a ten: "mươi lăm", "mươi tư". */
const BEHIND_TENS = phrase('không mốt hai ba tư lăm')
const [QUESTION, TENS, TEN, DOZEN, HUNDRED] = phrase('câu mươi mười chục trăm')

/** The number whose last word stands at a place, and where it begins. */
function numberEnding(words: readonly Word[], last: number): { value: number; start: number } | null {
  const oneAt = (i: number, ones = ONES) => {
    const word = words[i]
    return word
      ? Math.max(
          0,
          ones.findIndex((one) => isSame(word, one)),
        )
      : 0
  }
  const is = (i: number, known: Word) => words[i] !== undefined && isSame(words[i], known)
  if (is(last, HUNDRED))
    return { value: 100 * (oneAt(last - 1) || 1), start: last - (oneAt(last - 1) ? 1 : 0) }
  const isTen = (i: number) => is(i, TENS) || is(i, TEN) || is(i, DOZEN)
  const tensAt = isTen(last) ? last : last - 1
  const unit = tensAt === last ? 0 : oneAt(last) || oneAt(last, BEHIND_TENS)
  if (!isTen(tensAt) || (tensAt < last && !unit))
    return oneAt(last) ? { value: oneAt(last), start: last } : null
  // "Chương hai mười câu" are ten.
  const tens = is(tensAt, TENS) || is(tensAt, DOZEN) ? oneAt(tensAt - 1) : 0
  return { value: 10 * (tens || 1) + unit, start: tensAt - (tens ? 1 : 0) }
}

/** "Hai mươi lăm câu tích phân" is "25 câu tích phân". */
export function withDigits(text: string): string {
  const written = [...text.normalize().matchAll(/[\p{L}\p{N}]+/gu)]
  const words = written.map(([word]) => readWords(word)[0])
  let left = ''
  let end = 0
  for (const [i, word] of words.entries()) {
    const number = isSame(word, QUESTION) && i ? numberEnding(words, i - 1) : null
    if (!number) continue
    left += text.normalize().slice(end, written[number.start].index) + number.value
    end = written[i - 1].index + written[i - 1][0].length
  }
  return left + text.normalize().slice(end)
}
