import { breather } from '../../common/breathe'
import type { XmlElement } from '../../common/xml'
import type { PageSetup } from '../../editor/document/types'
import type { Block } from './blocks'
import { bodyElementHtml } from './body'
import type { DocxReadContext, DocxStats } from './context'
import { loadMedia } from './media'
import { findAll, openWrappers } from './names'
import { readNotes } from './notes'
import { readNumbering } from './numbering'
import { NOT_A_WORD_FILE, openDocxPackage } from './package'
import { readPageEdges } from './pageEdges'
import type { PicturesApart } from './picturesApart'
import { finishBlocks } from './postProcess'
import { documentName, readDocumentRels } from './relationships'
import { breakBefore, breakByStyle, isNumberedOnTop, marginsOf, sectionOf } from './sections'
import { DEFAULT, readParagraphStyles } from './styles'

export interface DocxImportResult {
  /** The document in the editor's HTML; an empty paragraph when the file shows nothing. */
  html: string
  stats: DocxStats
  /** The size of most of the text, when the file names one. */
  pageFontPt?: number
  /** What the file says of its pages. */
  page: Partial<PageSetup>
  /** What stands above and below all pages: documents have no place for it. */
  edges: readonly string[]
  /** How many comments stand beside the text; they stay in the file. */
  comments: number
}

function mostOf<Value>(counts: ReadonlyMap<Value, number>): Value | undefined {
  const [most] = [...counts].sort(([, a], [, b]) => b - a)
  return most?.[0]
}

function pageOf(section: XmlElement | undefined, lineHeight: number | undefined): Partial<PageSetup> {
  const marginMm = marginsOf(section)
  const isUsual = lineHeight !== undefined && lineHeight >= 1 && lineHeight <= 2
  return {
    ...(marginMm && { marginMm }),
    ...(isUsual && { lineHeight: Math.round(lineHeight * 100) / 100 }),
    ...(isNumberedOnTop(section) && { numbersOnTop: true }),
  }
}

/**
 * Reads a Word file. Rejects with a text for the user when it is none, or too large to be safe. With `apart` its large
 * pictures are only named.
 */
export async function importDocx(
  file: Uint8Array | ArrayBuffer,
  apart?: PicturesApart,
): Promise<DocxImportResult> {
  const zip = openDocxPackage(new Uint8Array(file))
  const name = documentName(await zip.xml('_rels/.rels'))
  const rels = readDocumentRels(await zip.xml(`word/_rels/${name}.rels`))
  const context: DocxReadContext = {
    media: await loadMedia(zip, rels),
    num: readNumbering(await zip.xml('word/numbering.xml')),
    styles: readParagraphStyles(await zip.xml('word/styles.xml')),
    notes: new Map([
      ...readNotes('footnote', await zip.xml('word/footnotes.xml')),
      ...readNotes('endnote', await zip.xml('word/endnotes.xml')),
    ]),
    asides: [],
    lineMm: 0,
    sizes: new Map(),
    lineHeights: new Map(),
    stats: { math: 0, mathType: 0, images: 0, tables: 0 },
    apart,
  }

  const blocks: Block[] = []
  let sectionStart = 0
  let lastSection: XmlElement | undefined
  const document = await zip.xml(`word/${name}`, (element, parent) => {
    if (parent.name !== 'w:body') return false
    for (const content of openWrappers([element])) {
      breakByStyle(blocks, content, context.styles)
      blocks.push(...bodyElementHtml(context, content))
      const section = sectionOf(content)
      if (!section) continue
      lastSection = section
      breakBefore(blocks, sectionStart, section)
      sectionStart = blocks.length
    }
    return true
  })
  if (!document) throw new Error(NOT_A_WORD_FILE)

  const comments = await zip.xml('word/comments.xml')
  const size = context.sizes.size ? mostOf(context.sizes) : context.styles.get(DEFAULT)?.size
  const pageFontPt = size && size / 2
  let html = ''
  const breathe = breather()
  for (const block of finishBlocks(blocks, pageFontPt)) {
    html += block
    await breathe()
  }
  return {
    html: html || '<p></p>',
    stats: context.stats,
    pageFontPt,
    // Answer choices have been arranged for the usual page.
    page: html.includes('data-choices') ? {} : pageOf(lastSection, mostOf(context.lineHeights)),
    edges: await readPageEdges(zip, rels),
    comments: comments ? [...findAll(comments, 'w:comment')].length : 0,
  }
}
