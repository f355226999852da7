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

/** Whether a paragraph is seen to begin further in than its other lines. */
export const hasFirstLine = ({ first = 0 }: Indent): boolean => first > LEAST_TWIPS

/** The attribute of a paragraph that begins away from the edge of its line. */
export function indentAttribute({ left = 0, hanging = 0 }: Indent, lineMm: number): string {
  const twips = left - hanging
  if (!(twips > LEAST_TWIPS)) return ''
  // Three levels of a list may stand within two centimetres.
  const centimetres = Math.min(twips / TWIPS_PER_CM, (MOST_FREE * lineMm) / 10)
  return ` data-indent="${Math.round(centimetres * 100) / 100}"`
}
