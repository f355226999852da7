import type { XmlElement } from '../../common/xml'
import { findAll } from './names'
import type { DocxPackage } from './package'

const PART = /^(?:\/word\/)?((?:header|footer)\d*\.xml)$/
const PAGE_NUMBER = /(?:trang|page|mã đề)(?!\p{L})|[^\p{L}]/giu

const textOf = (block: XmlElement): string => [...findAll(block, 'w:t')].map(({ text }) => text).join('')

/** What a file writes above and below all its pages, but for their numbers. */
export async function readPageEdges(zip: DocxPackage, rels: ReadonlyMap<string, string>): Promise<string[]> {
  const edges = new Set<string>()
  for (const target of rels.values()) {
    const name = PART.exec(target)?.[1]
    const part = name ? await zip.xml(`word/${name}`) : undefined
    const text = (part?.children ?? []).map(textOf).join(' ').trim()
    if (text.replace(PAGE_NUMBER, '').length > 1) edges.add(text)
  }
  return [...edges]
}
