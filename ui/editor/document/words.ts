import type { ResolvedPos } from '@tiptap/pm/model'
import type { Direction } from './lines'

/** A formula or picture in the text counts as a word. */
const PIECE = '\ufffc'

/** A word or a run of signs with the blanks behind it. */
const WORDS = new RegExp(`(?:${PIECE}|[\\p{L}\\p{M}\\p{N}_]+|[^\\p{L}\\p{M}\\p{N}_\\s${PIECE}]+|^)\\s*`, 'gu')

/** Where the next word of the paragraph begins, or the one before; at its edge, the place itself. */
export function wordEdge({ parent, parentOffset, pos }: ResolvedPos, way: Direction): number {
  const text = parent.textBetween(0, parent.content.size, undefined, PIECE)
  const starts = [...text.matchAll(WORDS)].map(({ index }) => index)
  const next =
    way > 0 ? starts.find((start) => start > parentOffset) : starts.findLast((start) => start < parentOffset)
  return pos - parentOffset + (next ?? (way > 0 ? text.length : 0))
}

let letters: Intl.Segmenter | undefined

/** The length of the letter beside a place in a text, with all its accents; 0 where there is none. */
export function letterLength({ nodeBefore, nodeAfter }: ResolvedPos, way: Direction): number {
  // The longest letters, such as a flag, have a dozen parts.
  const text = way > 0 ? nodeAfter?.text?.slice(0, 20) : nodeBefore?.text?.slice(-20)
  // Made at the first key: the start would wait for it.
  letters ??= new Intl.Segmenter('vi')
  return text ? [...letters.segment(text)].at(way > 0 ? 0 : -1)!.segment.length : 0
}
