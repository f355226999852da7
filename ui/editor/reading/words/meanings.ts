/*
 * What words and signs mean wherever they stand. A trait's name says where it was found: "end (đúng)", "before *".
 */

/** What teachers set before the label of the right choice. */
export const SIGN = '(?:[*#+✱✓✔☑✅√★►●◉⦿]|[([]\\s*[*xX✓✔]\\s*[)\\]]|[-=]{0,9}>|[→⇒])'

const SAYS_TRUE =
  /^\S+ [^\p{L}\d]*(?:(?:đúng|đ|true|t|v|đáp án(?: đúng)?|đ\/?a|chọn|key|ok|(?<=[([]\s*)(?:[1x]|[\d.,]*[1-9]\s*(?:đ|điểm)))(?![\p{L}\d])[^\p{L}\d]*|[+✓✔☑✅√★●◉*]+[^\p{L}\d]*|[:;=]-?\))$/u
const SAYS_FALSE =
  /^\S+ [^\p{L}\d]*(?:(?:sai|s|false|wrong|f|(?<=[([]\s*)0(?:\s*(?:đ|điểm))?)(?![\p{L}\d])[^\p{L}\d]*|[-–✗✘☒☐❌○]+[^\p{L}\d]*|[:;=]-?\()$/u

/** What a word or sign says of a statement; undefined when it says nothing by itself. */
export const saysTrue = (name: string): boolean | undefined =>
  SAYS_TRUE.test(name) ? true : SAYS_FALSE.test(name) ? false : undefined

/** Signs that judge statements where each has one of the two: the first says "true". */
const OPPOSITES = ['đs', 'tf', 'vx', '10', '✓✗', '+-', '+–', '+−']

/** The opposites of a trait: "end (+)" has "end (-)". What begins a text without brackets is a word of it, or a dash. */
export const oppositesOf = (name: string): string[] =>
  OPPOSITES.flatMap(([yes, no]) => {
    const at = name.lastIndexOf(yes)
    const [before, after] = [name.slice(0, at), name.slice(at + 1)]
    const isSign = at > 0 && /^(?:start [([{]|end [^\p{L}\d]*)$/u.test(before) && !/[\p{L}\d]/u.test(after)
    return isSign ? before + no + after : []
  })

const IN_BRACKETS = /^end [([{]\s?(\p{L})\s?[)\]}][.,;]?$/u
/** "mặt cầu (S)", "hình trụ (T)": such letters are also names, and judge for sure only where one of these does too. */
const BESIDE: Record<string, string> = { s: 'đdv', t: 'f', f: 't', v: 'xsf' }

/** Whether a letter in brackets may be a name: none of the paper's other traits is its opposite. */
export function mayBeName(name: string, others: readonly string[]): boolean {
  const opposites = BESIDE[IN_BRACKETS.exec(name)?.[1] ?? '']
  return !!opposites && !others.some((other) => opposites.includes(IN_BRACKETS.exec(other)?.[1] ?? '-'))
}

const VERDICT = '(?:[✓✔✅✗✘]|đúng|đ|t|true|correct|đáp án(?: đúng)?|đ\\/?a|chọn|key|sai|s|f|false|wrong)'
const SIGNS = '(?:[*✱✓✔☑✅√★●✗✘☒←]|<[-=]+|\\(\\*\\)|\\[x\\])+'
const IN_SIGNS = `(?:[([{]\\s*|(?:[-–=]+>|<[-–=]+|[→⇒←]|\\/\\/)\\s*)${VERDICT}(?:\\s*[)\\]}])?[.:]?`
const KNOWN = new RegExp(
  `^(?:before (?![-–—.,;:…"'“”_]+$).*|(?:letter|text) (?:underline|highlight|colour) .*|(?:start|end) (?:${SIGNS}|${IN_SIGNS})|start [-=]+>|verdict → .*)$`,
  'u',
)

/** Whether a trait is a mark even where only one question has it. */
export const isKnownMark = (name: string): boolean => KNOWN.test(name)
