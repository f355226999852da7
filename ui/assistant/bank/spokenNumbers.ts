import { isSame, LONGEST, phrase, readWords, type Word } from '../wording'

const ONES = 'một hai ba bốn năm sáu bảy tám chín'.split(' ')
/** "Hai mươi mốt", "hai mươi tư", "mười lăm" */
const BEHIND_TENS = 'mốt hai ba tư lăm'.split(' ')

/** The longest first: "hai mươi lăm" ends with "năm" for many. */
const NAMES: readonly (readonly [value: number, name: readonly Word[]])[] = ONES.flatMap((one, i) => {
  const tens = i ? `${one} mươi` : 'mười'
  const both = [ONES, BEHIND_TENS].flatMap((units) =>
    units.map((unit, k) => [10 * (i + 1) + k + 1, `${tens} ${unit}`] as const),
  )
  return [
    ...both,
    [100 * (i + 1), `${one} trăm`],
    [10 * (i + 1), `${one} chục`],
    [10 * (i + 1), tens],
    [i + 1, one],
  ] as const
})
  .map(([value, name]) => [value, phrase(name)] as const)
  .sort(([, a], [, b]) => b.length - a.length)

const [QUESTION] = phrase('câu')

/** "Hai mươi lăm câu tích phân" is "25 câu tích phân". */
export function withDigits(written: string): string {
  if (written.length > LONGEST) return written
  const text = written.normalize()
  const places = [...text.matchAll(/[\p{L}\p{N}]+/gu)]
  const words = places.map(([word]) => readWords(word)[0])
  let result = text
  for (let i = words.length - 1; i > 0; i--) {
    if (!isSame(words[i], QUESTION)) continue
    const named = NAMES.find(
      ([, name]) => name.length <= i && name.every((word, k) => isSame(words[i - name.length + k], word)),
    )
    if (!named) continue
    const [value, name] = named
    result = `${result.slice(0, places[i - name.length].index)}${value} ${result.slice(places[i].index)}`
  }
  return result
}
