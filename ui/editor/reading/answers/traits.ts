import type { Item, ReadQuestion, Tell } from '../reading'
import { type Change, DRAWN, type Line, type Span, textAt } from '../text/lines'
import { ALL_LOOKS, lookOf } from '../text/looks'
import { isRaised } from '../words/values'
import { canPart } from './signs'

/** What an item has, such as "letter underline on" or "end (*)", with the text that shows it. */
export type Traits = Map<string, Change[]>

export const piecesIn = (lines: readonly Line[], { line, from, to }: Span) =>
  lines[line].pieces.filter((piece) => piece.from < to && piece.to > from && piece.to > piece.from)

/** "0,25đ" is one. */
const TOKENS = /\d+[.,]\d+\p{L}*|[\p{L}\p{N}]+|[^\p{L}\p{N}\s\ufffc]/gu
const MOST_TOKENS = 4
/** From here on a statement is judged: "→ Sai vì …", "(Đ)", ". Đúng, vì" */
const VERDICT =
  /(?:\s{0,9}(?:[([{]\s?|[-–=]{1,3}>\s?|[→⇒]\s?|\t\s{0,9}|\s[–-]\s)|(?<=[.;!?\ufffc])\s{1,9}|(?:\s{1,9}là)?\s{1,9}(?=Đúng|Sai))(đúng|sai|true|false|[ĐSTF])(?:\s*[)\]}])?(?:\s*[.,:;]?\s*$|\s*[.,:;–-]?\s+(?:vì|do|bởi|theo)(?!\p{L}).*$|[.,:;]\s.*$)/isu
const FIRST_VERDICT = /^\s*(?:[([{]\s?)?(đúng|sai|true|false|[ĐSTF])(?:\s?[)\]}]\s*[.:]?|\s?[.:])\s*(?=\S)/iu
const isTrueWord = (word: string) => /^[đt]/i.test(word)

/** "… Đúng / Sai": pupils circle one of the words, and the teacher's own look is at one. Null where nothing is offered. */
const BOTH = /\s(đúng|đ|true|t)\s*[/|]\s*(sai|s|false|f)\s*$/iu

function offeredVerdict(lines: readonly Line[], span: Span): [string, Change[]] | null {
  const { text } = lines[span.line]
  const both = BOTH.exec(text.slice(span.from, span.to))
  if (!both) return null
  const from = span.from + both.index
  const [yes, no] = [from + 1, from + both[0].lastIndexOf(both[2])].map((at) => {
    const [piece] = piecesIn(lines, { line: span.line, from: at, to: at + 1 })
    return ALL_LOOKS.filter((look) => piece && lookOf(look, piece.node)).length
  })
  // With the blank before them the words stand there as the text does.
  const plain = { line: span.line, from, to: from + both[0].length, text: both[0] }
  return yes === no ? ['offer', []] : [`verdict ${yes > no ? 'đúng' : 'sai'}`, [plain]]
}

export function traitsOf(lines: readonly Line[], { label, body }: Item): Traits {
  const traits: Traits = new Map()
  const { text } = lines[label.line]
  const sign = text.slice(label.from, label.at).trim().toLowerCase()
  if (sign)
    traits.set(`before ${sign}`, [
      { ...label, to: label.at - /\t*$/.exec(text.slice(label.from, label.at))![0].length },
    ])
  const typed = text.slice(label.at, label.to)
  const inside = /(?<=[a-d])[ĐSđs](?=\))/u.exec(typed)
  if (inside) {
    const from = label.at + inside.index
    traits.set(`verdict ${isTrueWord(inside[0]) ? 'đúng' : 'sai'}`, [
      { line: label.line, from, to: from + 1 },
    ])
  }
  const shape = typed.replace(/\s|(?<=[a-d])[ĐSđs]/gu, '')
  // "[x]"
  const tick = label.at + typed.search(/x(?=\s*\])/i)
  const ticked = tick < label.at ? [] : [{ line: label.line, from: tick, to: tick + 1 }]
  traits.set(`label ${shape.replace(/[a-z]/, 'x').replace(/[A-Z]/, 'X').replace(/[Ⓐ-Ⓕ]/u, 'Ⓧ')}`, ticked)

  const letter = piecesIn(lines, { ...label, from: label.at })
  const isShown = (span: Span, { from, to, node }: Line['pieces'][number]) =>
    node.text === undefined ||
    /[\p{L}\p{N}]/u.test(lines[span.line].text.slice(Math.max(from, span.from), Math.min(to, span.to)))
  const drawn = body.flatMap((span) => piecesIn(lines, span).filter((piece) => isShown(span, piece)))
  // A formula hardly ever has the look of the text around it.
  const words = drawn.filter(({ node }) => node.text !== undefined)
  const shown = words.length ? words : drawn
  if (letter.some(({ node }) => node.marks?.some(({ type }) => type === 'ansKey')))
    traits.set('letter box', [])
  for (const look of ALL_LOOKS) {
    for (const value of new Set(letter.map(({ node }) => lookOf(look, node))))
      if (value) traits.set(`letter ${look} ${value}`, [])
    const values = new Set(shown.map(({ node }) => lookOf(look, node)))
    const [value] = values
    if (value && values.size === 1) traits.set(`text ${look} ${value}`, [])
  }

  const said = body.map((span) => textAt(lines, span)).join(' ')
  if (/\p{Lu}{2}/u.test(said) && said === said.toUpperCase()) traits.set('text capitals on', [])

  const [first] = body
  const last = body.findLast((span) => textAt(lines, span).trim())
  if (!last) return traits
  const start = textAt(lines, first)
  // The blank behind the label stays.
  const blank = /^\s*/.exec(start)![0].length
  const cutTo = (end: number): Span => {
    const gap = blank ? /^\s*/.exec(start.slice(end))![0].length : 0
    return { line: first.line, from: first.from + blank, to: first.from + end + gap }
  }
  const opened = FIRST_VERDICT.exec(start)
  if (opened)
    traits.set(`start ${isTrueWord(opened[1]) ? 'đúng' : 'sai'}`, [cutTo(opened[0].trimEnd().length)])
  for (const token of [...start.split(DRAWN)[0].matchAll(TOKENS)].slice(0, 3)) {
    const end = token.index + token[0].length
    if (canPart(start, end, true))
      traits.set(`start ${start.slice(0, end).trim().toLowerCase()}`, [cutTo(end)])
  }
  const offered = offeredVerdict(lines, last)
  if (offered) traits.set(...offered)
  for (const [i, span] of body.entries()) {
    const own = textAt(lines, span)
    const judged = !offered && VERDICT.exec(i ? `\t${own}` : own)
    if (!judged || (!i && !own.slice(0, judged.index).trim())) continue
    const from = span.from + Math.max(0, judged.index - Number(i > 0))
    // The tab before the next choice stays.
    const below = body.slice(i + 1).filter((next) => textAt(lines, next).trim())
    const spans = [{ ...span, from, to: span.from + own.trimEnd().length }, ...below]
    const word = isTrueWord(judged[1]) ? 'đúng' : 'sai'
    traits.set(`verdict ${word}`, spans)
    // Behind an arrow nothing else can be meant.
    if (/^\s*(?:[-–=]+>|[→⇒])/.test(judged[0])) traits.set(`verdict → ${word}`, spans)
    break
  }
  const end = textAt(lines, last).trimEnd()
  // A raised "Đ" is as good as a tick.
  const raised = /[ĐSTF]$/.test(end) && piecesIn(lines, { ...last, from: last.from + end.length - 1 })[0]
  if (raised && isRaised(raised.node))
    traits.set(isTrueWord(end.at(-1)!) ? 'end ✓' : 'end ✗', [
      { ...last, from: last.from + end.length - 1, to: last.from + end.length },
    ])
  // Of "Hiếu học. (*)" the point belongs to the text, as in "Mê tín."
  if (/\.\s*[^\p{L}\d\s.]+$/u.test(end)) traits.set('end .', [])
  const behind = end.lastIndexOf(DRAWN)
  for (const token of [...end.matchAll(TOKENS)].slice(-MOST_TOKENS)) {
    const piece = end.slice(token.index).trim().toLowerCase()
    // The point before a sign belongs to the text.
    if (token.index < behind || /^[.,;]\s*[^\s.]/u.test(piece)) continue
    const before = end.slice(0, token.index).trimEnd()
    // The tab before the next choice of the line stays.
    if (before && canPart(end, before.length, false))
      traits.set(`end ${piece}`, [{ ...last, from: last.from + before.length, to: last.from + end.length }])
  }
  return traits
}

export const bitsOf = (all: readonly Traits[], name: string) =>
  all.reduce((bits, own, i) => bits | (own.has(name) ? 1 << i : 0), 0)

export interface Marked {
  question: ReadQuestion
  traits: Traits[]
}

export const told = (as: string, answer: string, spans: Span[]): Tell => ({ answer, spans, as })

/** "letter colour #ff0000" */
export const isLook = (name: string): boolean => /^(?:letter|text) /.test(name)

/** Looks that texts have for no reason. */
export const isWeakLook = (name: string) =>
  /^(?:letter|text) (?:bold|italic|font|grey|strike|capitals)/.test(name) || name.startsWith('label ')
