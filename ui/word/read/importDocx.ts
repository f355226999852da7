import { breather } from '../../common/breathe'
import { fromOutside, type OutsideHtml } from '../../common/outsideHtml'
import { parseXml, type XmlElement } from '../../common/xml'
import { MM_PER_PX } from '../../editor/document/lengths'
import { DEFAULT_PAGE, type PageSetup, USUAL_BELOW_PT } from '../../editor/document/types'
import { textWidth } from '../../editor/page/paper'
import { PROGRAM } from '../program'
import type { Block } from './blocks'
import { bodyElementHtml } from './body'
import type { DocxReadContext, DocxStats, LeftOut } from './context'
import { gatherAsTheyCome } from './looseShapes'
import { loadMedia } from './media'
import { child, findAll, openWrappers } from './names'
import { readNotes } from './notes'
import { readNumbering } from './numbering'
import { type DocxPackage, NOT_A_WORD_FILE, openDocxPackage, TOO_LARGE } from './package'
import { readPage } from './page'
import { readPageEdges } from './pageEdges'
import { linesOf } from './paragraph'
import type { PicturesApart } from './picturesApart'
import { finishBlocks } from './postProcess'
import { documentName, readDocumentRels } from './relationships'
import { breakBefore, breakByStyle, leftOutOfPages, marginsOf, sectionOf } from './sections'
import { joinDistances } from './spacing'
import { readParagraphStyles } from './styles'
import { type Usual, withoutUsual } from './usual'

export interface DocxImportResult {
  /** The document, to be read by the editor; an empty paragraph when the file shows nothing. */
  html: OutsideHtml
  stats: DocxStats
  /** What the file says of its pages. */
  page: Partial<PageSetup>
  /** What stands above and below all pages: documents have no place for it. */
  edges: readonly string[]
  leftOut: readonly LeftOut[]
  /** How many comments stand beside the text; they stay in the file. */
  comments: number
}

export interface DocxImportOptions {
  /** Whether it becomes a document with its looks, not questions for other papers. */
  isWhole?: boolean
  /** Gets the large pictures, which are then only named. */
  apart?: PicturesApart
}

/** Two thousand pages. Repeated, they take hardly any room in a file. */
const MOST_LINES = 100_000
const LINES = /^w:(?:p|br|cr|tc)$/

/** Reads a Word file. Rejects with a text for the user when it is none, or too large to be safe. */
export async function importDocx(
  file: Uint8Array | ArrayBuffer,
  { isWhole = false, apart }: DocxImportOptions = {},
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
    links: rels,
    asides: [],
    lineMm: 0,
    textWidthPx: textWidth({ ...DEFAULT_PAGE, ...(isWhole && (await marginsAtEnd(zip, name))) }),
    sizes: new Map(),
    lineHeights: new Map(),
    stats: { math: 0, mathType: 0, images: 0, tables: 0 },
    leftOut: new Set(),
    isWhole,
    isOwn: isWhole && (await isUnchanged(zip)),
    apart,
  }

  const blocks: Block[] = []
  let sectionStart = 0
  let lastSection: XmlElement | undefined
  const readElement = (content: XmlElement) => {
    breakByStyle(blocks, content, context.styles)
    blocks.push(...bodyElementHtml(context, content))
    const section = sectionOf(content)
    if (!section) return
    lastSection = section
    for (const part of leftOutOfPages(section)) context.leftOut.add(part)
    breakBefore(blocks, sectionStart, section)
    sectionStart = blocks.length
  }
  const elements = gatherAsTheyCome(linesOf(context, context.textWidthPx), readElement)
  let lines = 0
  const document = await zip.xml(`word/${name}`, (element, parent) => {
    if (LINES.test(element.name) && ++lines > MOST_LINES) throw new Error(TOO_LARGE)
    if (parent.name !== 'w:body') return false
    for (const content of openWrappers([element])) elements.take(content)
    return true
  })
  elements.end()
  if (!document) throw new Error(NOT_A_WORD_FILE)

  const edges = await readPageEdges(zip, rels)
  const joined = joinDistances(blocks)
  const page = readPage(context, { blocks: joined, section: lastSection, edges })
  const usual: Usual = { ...DEFAULT_PAGE, belowPt: USUAL_BELOW_PT, ...page }
  const plain = isWhole ? joined.map((block) => withoutUsual(block, usual)) : joined
  const breathe = breather()
  let html = ''
  for (const block of context.isOwn
    ? plain
    : finishBlocks(plain, page.fontPt, context.textWidthPx * MM_PER_PX)) {
    html += block
    await breathe()
  }
  const comments = await zip.xml('word/comments.xml')
  return {
    html: fromOutside(html || '<p></p>'),
    stats: context.stats,
    page,
    edges: edges.texts,
    leftOut: [...context.leftOut],
    comments: comments ? [...findAll(comments, 'w:comment')].length : 0,
  }
}

/** What the end of the text says of its pages: tables and pictures want to know it before. */
async function marginsAtEnd(zip: DocxPackage, name: string): Promise<Partial<PageSetup>> {
  const text = new TextDecoder().decode((await zip.bytes(`word/${name}`))?.slice(-END_BYTES))
  const section = parseXml(/<w:sectPr(?:(?!<w:sectPr).)*<\/w:sectPr>(?=\s*<\/w:body>)/s.exec(text)?.[0] ?? '')
  const marginMm = section && marginsOf(section)
  return marginMm ? { marginMm } : {}
}

const END_BYTES = 10_000

/** Whether a file is as this program wrote it: every other one describes itself in a part of its own. */
async function isUnchanged(zip: DocxPackage): Promise<boolean> {
  const core = await zip.xml('docProps/core.xml')
  return child(core, 'dc:creator')?.text === PROGRAM && !(await zip.bytes('docProps/app.xml'))
}
