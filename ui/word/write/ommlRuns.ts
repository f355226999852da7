import { escapeXml } from '../../common/html'
import { characterOf } from '../equations/texTree'

/** Characters of one look. */
export interface MathRun {
  text: string
  /** The elements of its math properties. */
  look: string
  /** Half-points, where they aren't those of the formula. */
  size?: number
}

/** What a formula is made of: characters, and structures as finished XML. */
export type MathPiece = MathRun | string

/** Where the character of a formula is another than its source. */
const CHARACTERS: Record<string, string> = { '-': '−', '*': '∗', "'": '′', '|': '∣' }

export const mathCharacter = (symbol: string): string => CHARACTERS[symbol] ?? characterOf(symbol)

/** The text of a delimiter; empty for none. */
export const delimiter = (symbol: string | null | undefined): string =>
  !symbol || symbol === '.' ? '' : mathCharacter(symbol).replace('∣', '|').replace('∥', '‖')

export const PLAIN_TEXT = '<m:nor/>'

/** The stroke of a negated relation, which LaTeX writes before it and Unicode after it. */
const NEGATION = '\u0338'

export function runXml({ text, look, size }: MathRun, literal = false): string {
  const properties = (literal ? '<m:lit/>' : '') + look
  const fontSize = size ? `<w:rPr><w:sz w:val="${size}"/><w:szCs w:val="${size}"/></w:rPr>` : ''
  return (
    `<m:r>${properties && `<m:rPr>${properties}</m:rPr>`}${fontSize}` +
    `<m:t xml:space="preserve">${escapeXml(text)}</m:t></m:r>`
  )
}

/** The content of one element; neighbouring characters of one look become one run. */
export function joinPieces(pieces: MathPiece[]): string {
  const joined: MathPiece[] = []
  for (const piece of pieces) {
    const last = joined.at(-1)
    if (
      typeof piece === 'object' &&
      typeof last === 'object' &&
      last.look === piece.look &&
      last.size === piece.size
    )
      last.text += piece.text
    else joined.push(typeof piece === 'object' ? { ...piece } : piece)
  }
  return joined
    .map((piece, i) => (typeof piece === 'string' ? piece : runsXml(piece, i === 0, i === joined.length - 1)))
    .join('')
}

/*
 * Word takes any row of characters for a formula. Other programs build an expression from it, in which "%" may be a
 * command of theirs and a sign that misses what it joins is an error ("Fe³⁺", or "x = 1 ⇔" at the end of a line).
 */
const COMMANDS = /([%#&"~^_`\\()[\]{}⟨⟩]+)/
const JOINING = /(?![¬∞∂∇∅∀∃∆])[\p{Sm}⇐/:]/u.source
/** Without those that can also stand before a number. */
const ONLY_JOINING = /(?![¬∞∂∇∅∀∃∆+−±∓])[\p{Sm}⇐/:]/u.source
const MISSING_BEFORE = new RegExp(`^(?=${ONLY_JOINING})`, 'u')
const MISSING_BETWEEN = new RegExp(`(?<=${JOINING})(?=${ONLY_JOINING})`, 'u')
const MISSING_AFTER = new RegExp(`(?<=${JOINING})$`, 'u')
export const NOTHING = runXml({ text: '', look: PLAIN_TEXT })

function runsXml(run: MathRun, isFirst: boolean, isLast: boolean): string {
  const text = run.text.replace(/\u0338(.)/gu, `$1${NEGATION}`).normalize('NFC')
  if (run.look === PLAIN_TEXT) return runXml({ ...run, text })
  const runs = text.split(COMMANDS).flatMap((part, i) => {
    if (i % 2) return runXml({ ...run, text: part }, true)
    return part
      .split(MISSING_BETWEEN)
      .map((piece) => piece && runXml({ ...run, text: piece }))
      .join(NOTHING)
  })
  const before = isFirst && MISSING_BEFORE.test(text) ? NOTHING : ''
  const after = isLast && MISSING_AFTER.test(text) ? NOTHING : ''
  return before + runs.join('') + after
}
