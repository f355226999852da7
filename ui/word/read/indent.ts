import type { XmlElement } from '../../common/xml'
import { child } from './names'

/** Where a paragraph begins, in twips; what is missing, a style or a list may say. */
export interface Indent {
  left?: number
  /** How far its first line hangs out to the left. */
  hanging?: number
}

export function readIndent(properties: XmlElement | undefined): Indent {
  const edge = child(properties, 'w:ind')?.attributes
  const left = edge?.['w:left'] ?? edge?.['w:start']
  const hanging = edge?.['w:hanging'] ?? (edge?.['w:firstLine'] && 0)
  return {
    ...(left !== undefined && { left: Number(left) || 0 }),
    ...(hanging !== undefined && { hanging: Number(hanging) || 0 }),
  }
}

const TWIPS_PER_CM = 567

/** The attribute of a paragraph that begins away from the edge. */
export function indentAttribute({ left = 0, hanging = 0 }: Indent): string {
  const twips = left - hanging
  return twips > 300 ? ` data-indent="${Math.min(6, Math.round(twips / TWIPS_PER_CM))}"` : ''
}
