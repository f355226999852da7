import type { XmlElement } from '../../common/xml'
import { findAll } from './names'
import type { DocxPackage } from './package'

const PART = /^(?:\/word\/)?((?:header|footer)\d*\.xml)$/
const PAGE_NUMBER = /(?:trang|page|mã đề)(?!\p{L})|[^\p{L}]/giu

const textOf = (block: XmlElement): string => [...findAll(block, 'w:t')].map(({ text }) => text).join('')

export interface PageEdges {
  /** What stands above and below all pages, but for their numbers. */
  texts: readonly string[]
  areNumbered: boolean
}

const NUMBER_FIELD = /^\s*PAGE\b/i

const isNumbered = (part: XmlElement): boolean =>
  [...findAll(part, 'w:instrText')].some(({ text }) => NUMBER_FIELD.test(text)) ||
  [...findAll(part, 'w:fldSimple')].some(({ attributes }) => NUMBER_FIELD.test(attributes['w:instr'] ?? ''))

export async function readPageEdges(zip: DocxPackage, rels: ReadonlyMap<string, string>): Promise<PageEdges> {
  const texts = new Set<string>()
  let areNumbered = false
  for (const target of rels.values()) {
    const name = PART.exec(target)?.[1]
    const part = name ? await zip.xml(`word/${name}`) : undefined
    const text = (part?.children ?? []).map(textOf).join(' ').trim()
    if (text.replace(PAGE_NUMBER, '').length > 1) texts.add(text)
    areNumbered ||= part !== undefined && isNumbered(part)
  }
  return { texts: [...texts], areNumbered }
}
