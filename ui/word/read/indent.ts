import type { XmlElement } from '../../common/xml'
import { child } from './names'

/** Where a paragraph begins, in twips; what is missing, a style or a list may say. */
export interface Indent {
  left?: number
  /** How far its first line hangs out to the left. */
  hanging?: number
  /** How far it stands further in than the others. */
  first?: number
}

export function readIndent(properties: XmlElement | undefined): Indent {
  const edge = child(properties, 'w:ind')?.attributes
  const left = edge?.['w:left'] ?? edge?.['w:start']
  const hanging = edge?.['w:hanging'] ?? (edge?.['w:firstLine'] && 0)
  return {
    ...(left !== undefined && { left: Number(left) || 0 }),
    ...(hanging !== undefined && {
      hanging: Number(hanging) || 0,
      first: edge?.['w:hanging'] ? 0 : Number(edge?.['w:firstLine']) || 0,
    }),
  }
}

const TWIPS_PER_CM = 567
/** A hair's breadth is no indent. */
const LEAST_TWIPS = 300
/** How much of its line a paragraph may leave free: the text beside it needs the rest. */
const MOST_FREE = 0.7

/** So far in, a first line is the only one: a date or a signature, put into its place. */
const PLACED_TWIPS = 1500

/** Whether a paragraph is seen to begin further in than its other lines. */
export const hasFirstLine = ({ first = 0 }: Indent): boolean => first > LEAST_TWIPS && first < PLACED_TWIPS

/** Where the text begins, in twips from the edge of the line. */
export const startOf = ({ left = 0, hanging = 0, first = 0 }: Indent): number => left - hanging + first

/** The attribute of a paragraph that begins away from the edge of its line. */
export function indentAttribute(indent: Indent, lineMm: number): string {
  const { first = 0 } = indent
  const twips = startOf(indent) - (first < PLACED_TWIPS ? first : 0)
  if (!(twips > LEAST_TWIPS)) return ''
  // Three levels of a list may stand within two centimetres.
  const centimetres = Math.min(twips / TWIPS_PER_CM, (MOST_FREE * lineMm) / 10)
  return ` data-indent="${Math.round(centimetres * 100) / 100}"`
}
