import { MM_PER_PX } from '../document/lengths'
import type { PageSetup } from '../document/types'

const A4_MM = 297

/** How many twentieths of a point the lines of Times are high for each point of its size. */
const FONT_LINE = 23

/** The letters of a page as its text's style. Word multiplies the height of the font's own lines, and counts in twentieths. */
export function letterStyle({ fontPt, lineHeight, asBefore }: PageSetup) {
  if (asBefore) return { '--fs': `${fontPt}pt`, '--lh': lineHeight }
  const line = Math.floor(Math.round(fontPt * FONT_LINE) * lineHeight + 0.001)
  return { '--fs': `${fontPt}pt`, '--lh': line / 20 / fontPt }
}

/**
 * The room for text on a page in whole pixels, since the engine prints no parts of one. It would round up, and a page
 * would hold a line more than in Word.
 */
export const textHeight = (topMm: number, bottomMm: number): number =>
  Math.floor((A4_MM - topMm - bottomMm) / MM_PER_PX + 0.01)
