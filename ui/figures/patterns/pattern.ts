import { remember } from '../../common/remember'
import { foldVietnamese } from '../../common/vietnamese'

export const FIGURE_KINDS = [
  'solid',
  'variationTable',
  'sign',
  'graph',
  'plane',
  'oxyz',
  'unitCircle',
  'region',
  'tree',
  'chart',
  'geo',
] as const

export type PatternKind = (typeof FIGURE_KINDS)[number]

/** A way to word a question that leads to a figure. */
export interface FigurePattern {
  /**
   * A piece of the wording, compared without tone marks. "…" stands for any words, and "{hàm số}" for words that the
   * template takes over.
   */
  pattern: string
  kind: PatternKind
  /** The text that the figure is built from; "{đề}" is the whole question. */
  template: string
  /** A question of this wording. */
  example: string
}

const WHOLE = 'đề'

/** Each letter stays in its place, so that what is found in the folded text is found in the text itself. */
const folded = remember(
  (text: string): string =>
    text
      .replace(/[^\x00-\x7f]/gu, (char) => foldVietnamese(char).slice(0, char.length).padEnd(char.length))
      .toLowerCase(),
  1000,
)

const isWordPart = (char: string | undefined): boolean => char !== undefined && /[a-z\d]/.test(char)

/** The first place of some words, not inside other words. */
function findWords(text: string, words: string, from: number): number {
  for (let at = text.indexOf(words, from); at >= 0; at = text.indexOf(words, at + 1)) {
    const cutsBefore = isWordPart(words[0]) && isWordPart(text[at - 1])
    const cutsBehind = isWordPart(words.at(-1)) && isWordPart(text[at + words.length])
    if (!cutsBefore && !cutsBehind) return at
  }
  return -1
}

/** Words at the end of a pattern run to the end of their sentence. */
function sentenceEnd(text: string, from: number): number {
  const end = text.slice(from).search(/[.?!](?:\s|$)/)
  return end < 0 ? text.length : from + end
}

/** The text that a question's figure is built from; null when it isn't worded like the pattern. */
export function applyPattern({ pattern, template }: FigurePattern, question: string): string | null {
  const text = question.normalize('NFC').replace(/\s+/g, ' ').trim()
  const plain = folded(text)
  const values = new Map([[WHOLE, text]])
  let at = 0
  let open: { name: string; from: number } | null = null
  const close = (to: number) => {
    if (open) values.set(open.name, text.slice(open.from, to).trim())
    open = null
  }
  for (const part of pattern.normalize('NFC').split(/(\{[^{}]*\}|…|\.{3})/)) {
    if (/^(?:\{.*\}|…|\.{3})$/.test(part)) {
      open = { name: part.slice(1, -1), from: at }
      continue
    }
    const words = folded(part).replace(/\s+/g, ' ').trim()
    if (!words) continue
    const found = findWords(plain, words, at)
    if (found < 0) return null
    close(found)
    at = found + words.length
  }
  close(sentenceEnd(text, at))
  return template.replace(/\{([^{}]*)\}/g, (_, name) => values.get(name) ?? '').trim()
}
