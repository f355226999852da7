import { roman } from '../../common/numbers'

/** What a list or counter shows: 2 as "2", "b", "B", "ii" or "II". */
export function numeral(number: number, type: string | null): string {
  if (type === 'i') return roman(number).toLowerCase()
  if (type === 'I') return roman(number)
  if (type !== 'a' && type !== 'A') return String(number)
  return String.fromCharCode(type.charCodeAt(0) + ((number + 25) % 26))
}
