import { normalizeTrueFalse, type OmrKeyCode, parseNumericAnswer } from './score'

const heading = (numeral: string) => new RegExp(`ph[ầa]n\\s*${numeral}(?!\\p{L})\\s*[:.]?`, 'iu')

/** The text behind a part's heading, up to the next part's. */
function section(text: string, numeral: string, next?: string): string {
  const start = heading(numeral).exec(text)
  if (!start) return ''
  const rest = text.slice(start.index + start[0].length)
  const end = next ? heading(next).exec(rest) : null
  return end ? rest.slice(0, end.index) : rest
}

function readLetters(text: string): string[] {
  const numbered = [...text.matchAll(/(?<!\d)(\d{1,3})\s*(?:[.:)-]\s*)?([A-D])(?!\w)/gi)].filter(
    ([, n]) => Number(n) > 0,
  )
  if (!numbered.length) return (text.match(/[A-D]/gi) ?? []).map((letter) => letter.toUpperCase())
  const answers: string[] = []
  for (const [, number, letter] of numbered) answers[Number(number) - 1] = letter.toUpperCase()
  return Array.from(answers, (answer) => answer ?? '')
}

const readTrueFalse = (text: string): string[] =>
  (
    text
      .toUpperCase()
      .replace(/(?<!\d)\d+\s*[.:)]/g, ' ')
      .match(/[ĐDS](?:[\s,-]*[ĐDS]){3}/g) ?? []
  ).map(normalizeTrueFalse)

const readValues = (text: string): string[] =>
  text
    .replace(/(^|\s)\d+\s*[.:)]\s+/g, '$1')
    .split(/[;|\n]+|\s{2,}|\t/)
    .map((value) => value.trim())
    .filter((value) => parseNumericAnswer(value) !== null)

/** Reads a typed or pasted key: "Phần I: 1B 2A … Phần II: ĐSSĐ … Phần III: 0,5; 12". Without headings all is Part I. */
export function parseKeyText(typed: string): Omit<OmrKeyCode, 'code'> {
  const text = typed.replaceAll('\r', '').normalize('NFC')
  const sections = [section(text, 'i', 'ii+'), section(text, 'ii', 'iii'), section(text, 'iii')]
  const [letters, marks, values] = sections.some((part) => part.trim()) ? sections : [text, '', '']
  return { p1: readLetters(letters), p2: readTrueFalse(marks), p3: readValues(values) }
}
