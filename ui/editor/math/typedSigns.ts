import { multiplies } from './typedProducts'

/** What stands for the ":" of a division, the "\\" of "R\\{1}", the blank in "10 000" and that in "2 x + 1". */
export const RATIO = '∶'
export const WITHOUT = '∖'
export const GROUP = '\u2063'
export const JOINED = '\u2062'

const TIMES = /(?<=[\p{L}\d)%]\s+)(?<!(?:sin|cos|tan|cot|ln|log)\s+)x(?=\s+[\p{L}\d(√])/gu
const THOUSANDS = /(?<=(?<![\d.,])\d{1,3}(?: \d{3})*) (?=\d{3}(?!\d))/g

const COEFFICIENT = /(?<=(?<![\p{L}\d.,])\d+) (?=[xyz]\s*[-+=<>≤≥^])/gu
/** "m . a", "2 . 10", not "x = 2 . y = 3" */
const PRODUCT_DOT = /(?<=(?<!\p{L})\p{L}\s+)\.(?=\s+[A-Za-z](?!\p{L}))|(?<=[\d)]\s+)\.(?=\s+\d)/gu
/** LaTeX would close its bracket with a backslash, too. */
const SET_DIFFERENCE = /(?<=[A-Z)\]}]\s*)\\(?=\s*\{[^{}\\]*\})/g

/** "Câu 1 : " and its like begin something; nothing is divided there. */
const LABELLED =
  /(?<!\p{L})(?:câu|bài|ví dụ|vd|phần|ý|đề|hình|bảng|bước|cách|dạng|hoạt động|lần|tiết|tuần|lớp|nhóm|th|trường hợp)\s*(?:[\d.]+|[a-z])\s*$/iu
const ENDS_WITH_NUMBER = /[\d)%]\s*$/
const ENDS_WITH_NAME = /(?<!\p{L})(?:[A-Za-z]|[A-Z]{2})\s*$/u
const STARTS_WITH_NUMBER = /^\s*\d+(?:[.,]\d+)?(?![\p{L}\d(^])/u
const STARTS_WITH_NAME = /^\s*(?:[a-w]|[A-Z]{1,2})(?![\p{L}\d(^])/u

/** "12 : 4", "x : 3", "AB : AC", but not "d : y = 2x" nor "Khi m = 1 : x = 4". */
function divides(left: string, right: string): boolean {
  if (/\s$/.test(left) !== /^\s/.test(right) || LABELLED.test(left)) return false
  const isNumber = ENDS_WITH_NUMBER.test(left)
  const isName = ENDS_WITH_NAME.test(left)
  if (STARTS_WITH_NUMBER.test(right)) return isNumber || isName
  return (
    (isName && STARTS_WITH_NAME.test(right)) || (/^[^=]*\d\s*$/.test(left) && /^\s*[xyz]\s*=/.test(right))
  )
}

/** "2 x = 4", but not "Câu 2 x = 4" nor "m = 2 x = 4". */
const belongsToUnknown = (left: string, right: string): boolean =>
  !LABELLED.test(left) && !(/[=<>≤≥]\s*\d+$/.test(left) && /^ .\s*[=<>≤≥]/.test(right))

/**
 * A typed text with real signs for "x" between two factors, ":" between two numbers and the blanks of long numbers.
 * Each keeps its place. `previous` is the formula in front of the text.
 */
export function withRealSigns(text: string, previous: string): string {
  const before = previous.slice(-20).replaceAll('\\,', ' ').replace(/\}$/, ')')
  const whole = before + text
  return whole
    .replace(TIMES, '×')
    .replace(THOUSANDS, GROUP)
    .replace(COEFFICIENT, (blank, at) =>
      belongsToUnknown(whole.slice(0, at), whole.slice(at)) ? JOINED : blank,
    )
    .replace(/(?<=[\p{L}\d)}]) (?=[\p{L}√])/gu, (blank, at) => {
      const left = whole.slice(0, at)
      return !LABELLED.test(left) && multiplies(left, whole.slice(at + 1)) ? JOINED : blank
    })
    .replace(PRODUCT_DOT, '·')
    .replace(SET_DIFFERENCE, WITHOUT)
    .replace(/:/g, (colon, at) => (divides(whole.slice(0, at), whole.slice(at + 1)) ? RATIO : colon))
    .slice(before.length)
}

/** "5x3=15" is a sum that comes out; "2x1=5" has an unknown with an index. */
export function isProduct(source: string): boolean {
  const [, factors, result] = /^(\d+(?:x\d+)+)=(\d+)/.exec(source.replace(/\s/g, '')) ?? []
  return (
    !!factors &&
    factors.split('x').reduce((product, factor) => product * Number(factor), 1) === Number(result)
  )
}
