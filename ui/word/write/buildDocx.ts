import { strToU8 } from 'fflate'
import { breather } from '../../common/breathe'
import { escapeXml } from '../../common/html'
import { zipFiles } from '../../common/zip'
import type { EditorDoc, EditorHtml, EditorNode, PageSetup } from '../../editor/document/types'
import { tallestPicture } from '../../editor/page/paper'
import { PROGRAM } from '../program'
import { blockXml, floatSide } from './body'
import { type DocxWriteContext, twips } from './context'
import { findKeptBlocks, keepWithNext, onNewPage } from './keepTogether'
import { besidePicture, lastBeside } from './lastPicture'
import { getDocxMathStyle } from './math'
import { textRunsXml } from './runs'
import { stylesXml } from './styles'
import { buildWatermarkDocx, type WatermarkDocxParts } from './watermark'

export interface DocxWriteOptions {
  /** Stands at the foot of every page, behind its number. */
  footer?: string
  /** Body XML written before the document, on landscape pages of its own; without a document it is all. */
  preXml?: string
}

/** One of several Word files that are written together. */
export interface WordPaper {
  /** With its ending. */
  name: string
  /** Missing in a file that holds nothing but `preXml`. */
  html?: EditorHtml
  /** In place of the HTML. */
  content?: EditorDoc
  page?: PageSetup
  preXml?: string
}

/** Millimetres. */
const A4 = { width: 210, height: 297 }

const LANDSCAPE_MARGINS = { top: 15, right: 15, bottom: 15, left: 15 }

const LAST_OBJECT = '</w:object></w:r></w:p>'

const OFFICE = 'http://schemas.openxmlformats.org/officeDocument/2006'
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006'
const DRAWING = 'http://schemas.openxmlformats.org/drawingml/2006'

const W = 'xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"'
const R = `xmlns:r="${OFFICE}/relationships"`
const M = `xmlns:m="${OFFICE}/math"`

/** The bytes of a Word file with the document. */
export async function buildDocx(
  doc: EditorDoc,
  page: PageSetup,
  title: string,
  options: DocxWriteOptions = {},
): Promise<Uint8Array<ArrayBuffer>> {
  const fontPt = page.fontPt || 13
  const context: DocxWriteContext = {
    media: [],
    pictures: new Map(),
    links: new Map(),
    ole: [],
    imgId: 0,
    textWidthMm: A4.width - page.marginMm.left - page.marginMm.right,
    tallestMm: tallestPicture(page),
    docxMathFontPt: fontPt,
    mathStyle: getDocxMathStyle(),
  }
  // A logo that can't be read must not cost the teacher the file.
  const watermark = await buildWatermarkDocx().catch(() => null)
  const isOnTop = page.pageNumbers && page.numbersOnTop === true
  const footer = footerXml(page.pageNumbers && !isOnTop, options.footer)
  const head = { isOnTop, references: referencesXml(isOnTop, watermark !== null, footer !== '') }

  const blocks = doc.content ?? []
  const before = options.preXml ? pagesBefore(options.preXml, head, blocks.length > 0) : ''
  const isLandscape = !blocks.length && before !== ''
  const body =
    before +
    (await blocksXml(context, blocks, page)) +
    sectionXml(head, isLandscape ? LANDSCAPE_MARGINS : page.marginMm, isLandscape)

  const texts: Record<string, string> = {
    '[Content_Types].xml': contentTypesXml(footer !== '', isOnTop, watermark),
    '_rels/.rels': relationshipsXml([
      ['rId1', `${OFFICE}/relationships/officeDocument`, 'word/document.xml'],
      ['rId2', `${PACKAGE}/relationships/metadata/core-properties`, 'docProps/core.xml'],
    ]),
    'docProps/core.xml': corePropertiesXml(title),
    'word/document.xml':
      `<w:document ${W} ${R} ${M} xmlns:wp="${DRAWING}/wordprocessingDrawing" xmlns:a="${DRAWING}/main"` +
      ` xmlns:pic="${DRAWING}/picture" xmlns:v="urn:schemas-microsoft-com:vml"` +
      ` xmlns:o="urn:schemas-microsoft-com:office:office"><w:body>${body}</w:body></w:document>`,
    'word/styles.xml': stylesXml({ ...page, fontPt }),
    'word/settings.xml': settingsXml(watermark),
    ...(footer && { 'word/footer1.xml': footer }),
    'word/_rels/document.xml.rels': documentRelationshipsXml(context, footer !== '', isOnTop, watermark),
  }
  const files: Record<string, Uint8Array> = {}
  for (const [name, xml] of Object.entries(texts)) files[name] = xmlFile(xml)
  for (const { name, data } of context.media) files[`word/media/${name}`] = data
  for (const { name, data } of context.ole) files[`word/embeddings/${name}`] = data
  return zipFiles({ ...files, ...headerFiles(isOnTop, watermark) })
}

const xmlFile = (xml: string): Uint8Array =>
  strToU8(`<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n${xml}`)

/** What a section shows above and below its text. */
function referencesXml(isOnTop: boolean, hasWatermark: boolean, hasFooter: boolean): string {
  const kinds = isOnTop ? ['default', 'first'] : ['default']
  return (
    (isOnTop ? '<w:headerReference w:type="default" r:id="rIdNumbers"/>' : '') +
    (hasWatermark ? `<w:headerReference w:type="${kinds.at(-1)}" r:id="rIdWmHdr"/>` : '') +
    (hasFooter ? kinds.map((kind) => `<w:footerReference w:type="${kind}" r:id="rIdFooter1"/>`).join('') : '')
  )
}

/** The watermark lies in a header, and so do numbers on top. */
function headerFiles(isOnTop: boolean, watermark: WatermarkDocxParts | null): Record<string, Uint8Array> {
  const number = `<w:p><w:pPr><w:jc w:val="center"/></w:pPr>${field('PAGE')}`
  if (!watermark) return isOnTop ? { 'word/header2.xml': xmlFile(`<w:hdr ${W}>${number}</w:p></w:hdr>`) } : {}
  const headers = {
    header1: watermark.headerXml,
    ...(isOnTop && { header2: watermark.headerXml.replace('<w:p>', number) }),
  }
  const picture = relationshipsXml([['rIdWm', `${OFFICE}/relationships/image`, 'media/wm-logo.png']])
  return {
    ...Object.fromEntries(
      Object.entries(headers).flatMap(([name, xml]) => [
        [`word/${name}.xml`, strToU8(xml)],
        [`word/_rels/${name}.xml.rels`, xmlFile(picture)],
      ]),
    ),
    'word/media/wm-logo.png': watermark.png,
  }
}

/** Landscape pages before the document. */
function pagesBefore(xml: string, head: SectionHead, isFollowed: boolean): string {
  // A section ends with a paragraph: one that is seen could fill a page of its own.
  const end = '<w:spacing w:before="0" w:after="0" w:line="20" w:lineRule="exact"/>'
  const section = isFollowed ? sectionXml(head, LANDSCAPE_MARGINS, true) : ''
  return `${xml}<w:p><w:pPr>${end}${section}</w:pPr></w:p>`
}

async function blocksXml(context: DocxWriteContext, blocks: EditorNode[], page: PageSetup): Promise<string> {
  const breathe = breather()
  const kept = findKeptBlocks(blocks)
  const last = blocks.findLastIndex(({ type, content }) => type !== 'paragraph' || content?.length)
  const endsBeside = !!floatSide(blocks[last]?.attrs?.align) && !floatSide(blocks[last - 1]?.attrs?.align)
  /** The last picture beside the text, where nothing but lines follows. */
  const beside = endsBeside ? Number.POSITIVE_INFINITY : lastBeside(blocks)
  let body = ''
  let hanging = ''
  let beginsPage = false
  // Empty lines beside a last picture would stand below it, and the one for the caret behind a last table on a page of its own.
  const isBehindTable = last === blocks.length - 2 && blocks[last]?.type === 'table'
  for (const [i, block] of (endsBeside || isBehindTable ? blocks.slice(0, last + 1) : blocks).entries()) {
    // Below a page that is just full, a break on a line of its own would leave a page empty.
    if (block.type === 'pageBreak' && /^(?:paragraph|heading)$/.test(blocks[i + 1]?.type ?? '')) {
      beginsPage = true
      continue
    }
    const isLast = endsBeside && i === last
    const written = await blockXml(context, block, { widthMm: context.textWidthMm, isLast })
    const xml = beginsPage ? onNewPage(written) : written
    beginsPage = false
    if (i === beside) hanging = besidePicture(xml, blocks.slice(i + 1), page, context.textWidthMm)
    body += kept[i] || hanging ? keepWithNext(xml) : xml
    await breathe()
  }
  body += hanging
  // LibreOffice moves the footer's first word as far down as an equation that ends the text.
  return body.endsWith(LAST_OBJECT) ? `${body.slice(0, -'</w:p>'.length)}<w:r><w:t></w:t></w:r></w:p>` : body
}

/** What stands in the margins of a section. */
interface SectionHead {
  references: string
  /** Pages are numbered on top; the first one of all has no number there. */
  isOnTop: boolean
}

function sectionXml(
  { references, isOnTop }: SectionHead,
  margins: PageSetup['marginMm'],
  landscape: boolean,
): string {
  const size = landscape ? 'w:w="16838" w:h="11906" w:orient="landscape"' : 'w:w="11906" w:h="16838"'
  const sides = (['top', 'right', 'bottom', 'left'] as const).map(
    (side) => `w:${side}="${twips(margins[side])}"`,
  )
  return (
    `<w:sectPr>${references}<w:pgSz ${size}/>` +
    `<w:pgMar ${sides.join(' ')} w:header="425" w:footer="425" w:gutter="0"/>${isOnTop ? '<w:titlePg/>' : ''}</w:sectPr>`
  )
}

function contentTypesXml(hasFooter: boolean, isOnTop: boolean, watermark: WatermarkDocxParts | null): string {
  const word = 'application/vnd.openxmlformats-officedocument.wordprocessingml'
  const defaults = {
    rels: 'application/vnd.openxmlformats-package.relationships+xml',
    xml: 'application/xml',
    png: 'image/png',
    jpeg: 'image/jpeg',
    gif: 'image/gif',
    wmf: 'image/x-wmf',
    bin: 'application/vnd.openxmlformats-officedocument.oleObject',
  }
  const overrides = {
    '/word/document.xml': `${word}.document.main+xml`,
    '/word/styles.xml': `${word}.styles+xml`,
    '/word/settings.xml': `${word}.settings+xml`,
    ...(watermark && { '/word/header1.xml': `${word}.header+xml` }),
    ...(isOnTop && { '/word/header2.xml': `${word}.header+xml` }),
    ...(hasFooter && { '/word/footer1.xml': `${word}.footer+xml` }),
    '/docProps/core.xml': 'application/vnd.openxmlformats-package.core-properties+xml',
  }
  const byExtension = Object.entries(defaults).map(
    ([extension, type]) => `<Default Extension="${extension}" ContentType="${type}"/>`,
  )
  const byName = Object.entries(overrides).map(
    ([name, type]) => `<Override PartName="${name}" ContentType="${type}"/>`,
  )
  return `<Types xmlns="${PACKAGE}/content-types">${byExtension.join('')}${byName.join('')}</Types>`
}

type Relationship = [id: string, type: string, target: string, isOutside?: boolean]

const relationshipsXml = (relationships: Relationship[]): string =>
  `<Relationships xmlns="${PACKAGE}/relationships">${relationships
    .map(
      ([id, type, target, isOutside]) =>
        `<Relationship Id="${id}" Type="${type}" Target="${escapeXml(target)}"${isOutside ? ' TargetMode="External"' : ''}/>`,
    )
    .join('')}</Relationships>`

function documentRelationshipsXml(
  { media, ole, links }: DocxWriteContext,
  hasFooter: boolean,
  isOnTop: boolean,
  watermark: WatermarkDocxParts | null,
): string {
  const relationships: Relationship[] = []
  const add = (id: string, type: string, target: string) =>
    relationships.push([id, `${OFFICE}/relationships/${type}`, target])
  add('rIdStyles', 'styles', 'styles.xml')
  add('rIdSettings', 'settings', 'settings.xml')
  if (hasFooter) add('rIdFooter1', 'footer', 'footer1.xml')
  if (isOnTop) add('rIdNumbers', 'header', 'header2.xml')
  if (watermark) add('rIdWmHdr', 'header', 'header1.xml')
  for (const { rid, name } of media) add(rid, 'image', `media/${name}`)
  for (const { rid, name } of ole) add(rid, 'oleObject', `embeddings/${name}`)
  for (const [address, id] of links)
    relationships.push([id, `${OFFICE}/relationships/hyperlink`, address, true])
  return relationshipsXml(relationships)
}

const corePropertiesXml = (title: string): string =>
  `<cp:coreProperties xmlns:cp="${PACKAGE}/metadata/core-properties" xmlns:dc="http://purl.org/dc/elements/1.1/"` +
  ' xmlns:dcterms="http://purl.org/dc/terms/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">' +
  `<dc:title>${escapeXml(title)}</dc:title><dc:creator>${PROGRAM}</dc:creator>` +
  `<dcterms:created xsi:type="dcterms:W3CDTF">${new Date().toISOString().slice(0, 19)}Z</dcterms:created></cp:coreProperties>`

/** As wide as on screen, and as Word's own: choices that are parted by tabs fit into their line. */
const TAB_TWIPS = 720

const settingsXml = (watermark: WatermarkDocxParts | null): string =>
  `<w:settings ${W} ${M}>${watermark?.settingsXml ?? ''}<w:defaultTabStop w:val="${TAB_TWIPS}"/><w:compat>` +
  '<w:compatSetting w:name="compatibilityMode" w:uri="http://schemas.microsoft.com/office/word" w:val="15"/></w:compat>' +
  '<m:mathPr><m:mathFont m:val="Cambria Math"/><m:dispDef/><m:lMargin m:val="0"/><m:rMargin m:val="0"/>' +
  '<m:defJc m:val="centerGroup"/><m:intLim m:val="undOvr"/><m:naryLim m:val="undOvr"/></m:mathPr></w:settings>'

const field = (name: string): string =>
  '<w:r><w:fldChar w:fldCharType="begin"/></w:r>' +
  `<w:r><w:instrText xml:space="preserve"> ${name} </w:instrText></w:r>` +
  '<w:r><w:fldChar w:fldCharType="separate"/></w:r><w:r><w:t>1</w:t></w:r>' +
  '<w:r><w:fldChar w:fldCharType="end"/></w:r>'

const PAGE_NUMBER = `${textRunsXml('Trang ')}${field('PAGE')}${textRunsXml('/')}${field('NUMPAGES')}`

/** Empty when the pages have none. */
function footerXml(pageNumbers: boolean, text = ''): string {
  const parts = [pageNumbers && PAGE_NUMBER, text && textRunsXml(text)].filter(Boolean)
  const style = '<w:pPr><w:pStyle w:val="Footer"/><w:jc w:val="center"/></w:pPr>'
  return parts.length ? `<w:ftr ${W} ${R}><w:p>${style}${parts.join(textRunsXml(' – '))}</w:p></w:ftr>` : ''
}
