import katex from 'katex'
import 'katex/contrib/mhchem'
import { unescapeHtml } from '../../common/html'

/** A node of the typesetter's parse tree, with the fields that the equation writers read. */
export interface TexNode {
  type: string
  mode: 'math' | 'text'
  /** A symbol as written in the source: a character, or a command with its backslash. */
  text?: string
  /** The class of a symbol that has one. */
  family?: 'rel' | 'bin' | 'open' | 'close' | 'punct' | 'inner'
  body?: TexNode | TexNode[] | TexNode[][] | string
  /** Scripts. */
  base?: TexNode | null
  sub?: TexNode
  sup?: TexNode
  /** Operators. */
  name?: string
  symbol?: boolean
  limits?: boolean
  alwaysHandleSupSub?: boolean
  /** Fractions and roots. */
  numer?: TexNode
  denom?: TexNode
  hasBarLine?: boolean
  leftDelim?: string | null
  rightDelim?: string | null
  index?: TexNode | null
  /** Delimiters. */
  left?: string
  right?: string
  delim?: string
  mclass?: string
  /** Accents, braces, arrows and enclosures: the command. */
  label?: string
  isOver?: boolean
  below?: TexNode | null
  font?: string
  dimension?: { number: number; unit: string }
  /** Arrays. */
  cols?: { type: string; align?: string }[]
  arraystretch?: number
  colSeparationType?: string
  tag?: TexNode[]
  /** Alternatives. */
  mathml?: TexNode[]
  display?: TexNode[]
}

// The typesetter offers its parser only under this name, so its exact version is pinned.
const { __parse } = katex as unknown as {
  __parse(latex: string, options: { displayMode: boolean; strict: false }): TexNode[]
}

/** Throws on LaTeX that the typesetter rejects. */
export const parseTex = (latex: string, displayMode = false): TexNode[] =>
  __parse(latex, { displayMode, strict: false })

/** The nodes inside a group, a list or a single node; none for nothing. */
export function contentOf(part: TexNode['body'] | null): TexNode[] {
  if (!part || typeof part === 'string') return []
  if (Array.isArray(part)) return part.flat()
  return part.type === 'ordgroup' ? contentOf(part.body) : [part]
}

/** Nothing, or only what takes room without being seen. */
export const isInvisible = (node: TexNode | null | undefined): boolean =>
  !node ||
  /^(phantom|vphantom|internal|rule|kern)$/.test(node.type) ||
  (/^(ordgroup|lap|smash|styling|mclass)$/.test(node.type) && contentOf(node.body).every(isInvisible))

/** The width of a blank; in other units than these it is a narrow one. */
export const widthInEm = ({ number, unit }: { number: number; unit: string }): number =>
  unit === 'mu' ? number / 18 : unit === 'em' ? number : 0.17

export const DOUBLE_STRUCK: Readonly<Record<string, string>> = { R: 'ℝ', N: 'ℕ', Z: 'ℤ', Q: 'ℚ', C: 'ℂ' }

const COMBINING: Record<string, string> = {
  "\\'": '\u0301',
  '\\`': '\u0300',
  '\\"': '\u0308',
  '\\~': '\u0303',
  '\\=': '\u0304',
  '\\u': '\u0306',
  '\\v': '\u030c',
  '\\^': '\u0302',
  '\\.': '\u0307',
  '\\r': '\u030a',
  '\\H': '\u030b',
  '\\c': '\u0327',
}

/** The parser takes letters such as "à" apart into an accent over a base; this puts running text together again. */
export function accentedLetter(node: TexNode): string | undefined {
  if (node.mode !== 'text' || node.type !== 'accent' || !node.base) return undefined
  const base = accentedLetter(node.base) ?? contentOf(node.base)[0]?.text ?? ''
  return (base.replace('ı', 'i').replace('ȷ', 'j') + (COMBINING[node.label ?? ''] ?? '')).normalize('NFC')
}

const characters = new Map<string, string>()

/** The character that the typesetter means by a symbol of the parse tree. */
export function characterOf(symbol: string, mode: 'math' | 'text' = 'math'): string {
  if (symbol[0] !== '\\') return symbol
  const key = mode + symbol
  let character = characters.get(key)
  if (character === undefined) {
    const source = mode === 'text' ? `\\text{${symbol}}` : symbol
    const mathml = katex.renderToString(source, { output: 'mathml', strict: false, throwOnError: false })
    const text = /<(m[ion]|mtext)[^>]*>([^<]*)<\/\1>/.exec(mathml)?.[2]
    character = text ? unescapeHtml(text) : symbol.slice(1)
    characters.set(key, character)
  }
  return character
}
