import type { XmlElement } from '../../common/xml'
import { DEFAULT_PAGE, type PageSetup, USUAL_BELOW_PT } from '../../editor/document/types'
import type { Block } from './blocks'
import type { DocxReadContext } from './context'
import type { PageEdges } from './pageEdges'
import { isNumberedOnTop, marginsOf } from './sections'
import { distanceBelow, lineFactor } from './spacing'
import { DEFAULT } from './styles'

export function mostOf<Value>(counts: ReadonlyMap<Value, number>): Value | undefined {
  const [most] = [...counts].sort(([, a], [, b]) => b - a)
  return most?.[0]
}

function usualDistance(blocks: readonly Block[]): number | undefined {
  const counts = new Map<number, number>()
  for (const block of blocks) {
    const below = distanceBelow(block)
    if (below !== undefined) counts.set(below, (counts.get(below) ?? 0) + 1)
  }
  return mostOf(counts)
}

export interface ReadFile {
  blocks: readonly Block[]
  section: XmlElement | undefined
  edges: PageEdges
}

const LINES = { least: 0.8, most: 3 }

/** The page that a file was written for, as far as it tells. */
export function readPage(
  { sizes, lineHeights, styles, isOwn }: DocxReadContext,
  { blocks, section, edges }: ReadFile,
): Partial<PageSetup> {
  const usual = styles.get(DEFAULT)
  const size = isOwn || !sizes.size ? usual?.size : mostOf(sizes)
  const fontPt = size && size / 2
  const lineHeight = isOwn ? lineFactor(usual!.spacing, DEFAULT_PAGE.fontPt) : (mostOf(lineHeights) ?? 1)
  const belowPt = isOwn ? usual!.spacing.below : usualDistance(blocks)
  const marginMm = marginsOf(section)
  const isUsual = lineHeight !== undefined && lineHeight >= LINES.least && lineHeight <= LINES.most
  return {
    ...(marginMm && { marginMm }),
    ...(fontPt && { fontPt }),
    ...(isUsual && { lineHeight }),
    ...(belowPt !== undefined && belowPt !== USUAL_BELOW_PT && { belowPt }),
    // Old exams seldom have numbers; the papers made of them do.
    ...(isOwn && !edges.areNumbered && { pageNumbers: false }),
    ...(edges.areNumbered && isNumberedOnTop(section) && { numbersOnTop: true as const }),
  }
}
