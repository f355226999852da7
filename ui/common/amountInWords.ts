import { formatNumber } from './numbers'

export const DIGIT_WORDS = ['không', 'một', 'hai', 'ba', 'bốn', 'năm', 'sáu', 'bảy', 'tám', 'chín']
const wordOf = (digit: number): string => DIGIT_WORDS[digit] ?? ''

/** Below a thousand. After larger numbers the hundreds are always said: "không trăm lẻ năm". */
function readGroup(group: number, isFirst: boolean): string {
  const hundreds = Math.floor(group / 100)
  const tens = Math.floor(group / 10) % 10
  const units = group % 10
  const words: string[] = []
  const saysHundreds = hundreds > 0 || !isFirst
  if (saysHundreds) words.push(wordOf(hundreds), 'trăm')
  if (tens > 1) words.push(wordOf(tens), 'mươi')
  else if (tens === 1) words.push('mười')
  else if (units && saysHundreds) words.push('lẻ')
  if (units === 1 && tens > 1) words.push('mốt')
  else if (units === 4 && tens > 1) words.push('tư')
  else if (units === 5 && tens > 0) words.push('lăm')
  else if (units) words.push(wordOf(units))
  return words.join(' ')
}

const BILLION = 1e9

function readWhole(value: number, isFirst = true): string {
  const above = Math.floor(value / BILLION)
  const words = above ? [readWhole(above, isFirst), 'tỷ'] : []
  let starts = isFirst && !above
  for (const [scale, name] of [
    [1e6, 'triệu'],
    [1e3, 'nghìn'],
    [1, ''],
  ] as const) {
    const group = Math.floor(value / scale) % 1000
    if (!group) continue
    words.push(readGroup(group, starts), name)
    starts = false
  }
  return words.filter(Boolean).join(' ')
}

/** From here on a number of the computer has lost its last digits. */
const TOO_LARGE = 1e18

/** A whole number as it is read aloud, for "Bằng chữ" where the unit is another: "Hai mươi mốt". */
export function numberInWords(value: number): string {
  const whole = Math.round(Math.abs(value))
  if (!(whole < TOO_LARGE)) return formatNumber(value)
  if (!whole) return 'Không'
  const words = (value < 0 ? 'âm ' : '') + readWhole(whole)
  return words.charAt(0).toUpperCase() + words.slice(1)
}

/** The line "Bằng chữ" that stands below every amount on a voucher: "Một triệu hai trăm nghìn đồng". */
export const amountInWords = (amount: number): string => `${numberInWords(amount)} đồng`
