import { MM_PER_PX } from '../document/lengths'
import type { PageSetup } from '../document/types'

const [A4_WIDTH_MM, A4_MM] = [210, 297]

/** How many twentieths of a point the lines of Times are high for each point of its size. */
const FONT_LINE = 23

/** What the distance of lines adds to the height that the font's own lines have. */
const leading = (font: number, line: number): number => Math.max(0, line - (font * FONT_LINE) / 20)

/** How tall a picture may be on a page, in millimetres; the end of a taller one would be lost in Word and cut off in print. */
export const tallestPicture = ({ marginMm: { top, bottom } }: PageSetup): number => A4_MM - top - bottom - 4

/** Between the margins, in pixels. */
export const textWidth = ({ marginMm: { left, right } }: PageSetup): number =>
  (A4_WIDTH_MM - left - right) / MM_PER_PX

/** The letters of a page as its text's style. Word multiplies the height of the font's own lines, and counts in twentieths. */
export function letterStyle(page: PageSetup) {
  const { fontPt, lineHeight, asBefore } = page
  const line = asBefore
    ? fontPt * lineHeight
    : Math.floor(Math.round(fontPt * FONT_LINE) * lineHeight + 0.001) / 20
  return {
    '--fs': `${fontPt}pt`,
    '--lh': line / fontPt,
    '--leading': `${leading(fontPt, line)}pt`,
    '--tallest': `${tallestPicture(page)}mm`,
    ...(page.belowPt !== undefined && { '--below-paragraph': `${page.belowPt}pt` }),
  }
}

/**
 * The room for text on a page of these margins, in whole pixels, since the engine prints no parts of one: it would round
 * up. The last line of a page needs no distance to the next one.
 */
export const textHeight = (topMm: number, bottomMm: number, fontPx: number, linePx: number): number =>
  Math.floor((A4_MM - topMm - bottomMm) / MM_PER_PX + leading(fontPx, linePx) + 0.01)
