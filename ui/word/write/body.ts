import type { EditorMark, EditorNode } from '../../editor/document/types'
import { type DocxWriteContext, LEAST_ROOM, TWIPS_PER_MM, twips } from './context'
import { type FloatSide, figureRunXml, imageRunXml, inlineImageRunXml } from './drawings'
import { displayMathXml, inlineMathXml } from './math'
import { paragraphPropertiesXml, textRunsXml } from './runs'
import { tableXml } from './tables'

/** Where a block stands. */
interface Place {
  /** The width it may fill. */
  widthMm: number
  /** Twips from the left edge. */
  indent?: number
  /** The text of its list marker. */
  marker?: string
  /** In a table's head all text is bold. */
  bold?: boolean
  /** Of lines that have no alignment of their own, as pasted cells give it to theirs. */
  align?: string
  /** No text stands beside or below it. */
  isLast?: boolean
}

const LIST_INDENT = 720
const QUOTE_INDENT = 567
/** How far the marker of a list stands before its text. */
const HANGING = 360
const TWIPS_PER_CM = 567

/** A list from a Word file is text: its lines hang on what begins them. */
const TYPED_MARKER = /^(?:•|-|–|\+|\d+[.)]|[a-z]\))\t/

export async function blockXml(context: DocxWriteContext, block: EditorNode, place: Place): Promise<string> {
  const { type, attrs = {}, content = [] } = block
  switch (type) {
    case 'paragraph':
    case 'heading': {
      const marker = place.marker ? `${textRunsXml(place.marker)}<w:r><w:tab/></w:r>` : ''
      const own = Math.round(TWIPS_PER_CM * (attrs.indent ?? 0))
      const typed = own ? TYPED_MARKER.exec(content[0]?.text ?? '')?.[0] : undefined
      const edge = {
        indent: (place.indent ?? 0) + own + (typed ? HANGING : 0),
        marker: place.marker ?? typed,
      }
      const widthMm = Math.max(LEAST_ROOM, twips(place.widthMm) - edge.indent) / TWIPS_PER_MM
      const runs = await inlineContentXml(context, content, { ...place, widthMm })
      const aligned = { ...block, attrs: { ...attrs, textAlign: attrs.textAlign ?? place.align } }
      return `<w:p>${paragraphPropertiesXml(aligned, indentXml(edge))}${marker}${runs}</w:p>`
    }
    case 'mathBlock':
      return attrs.latex?.trim() ? displayMathXml(context, attrs.latex, place.widthMm) : '<w:p/>'
    case 'bulletList':
    case 'orderedList':
      return listXml(context, block, place)
    case 'blockquote':
      return blocksXml(context, content, { ...place, indent: (place.indent ?? 0) + QUOTE_INDENT })
    case 'codeBlock': {
      const lines = content
        .map((node) => node.text ?? '')
        .join('')
        .split('\n')
      const properties = paragraphPropertiesXml({ type: 'paragraph' }, indentXml(place))
      return lines.map((line) => `<w:p>${properties}${textRunsXml(line)}</w:p>`).join('')
    }
    case 'horizontalRule':
      return '<w:p><w:pPr><w:pBdr><w:bottom w:val="single" w:sz="6" w:space="1" w:color="000000"/></w:pBdr></w:pPr></w:p>'
    case 'pageBreak':
      return unseenLine('<w:r><w:br w:type="page"/></w:r>')
    case 'table':
      return tableXml(context, block, (blocks, place) => blocksXml(context, blocks, place), place.widthMm)
    case 'image':
    case 'variationTable':
    case 'graph':
    case 'solid':
    case 'figure': {
      const side = floatSide(attrs.align)
      const writeRun = type === 'image' ? imageRunXml : figureRunXml
      const run = await writeRun(context, block, place.widthMm, side, place.isLast)
      if (!run) return '<w:p/>'
      if (side && place.isLast) return lastLine(run, side)
      return side ? unseenLine(run) : centred(run)
    }
    default:
      return blocksXml(context, content, place)
  }
}

async function blocksXml(context: DocxWriteContext, blocks: EditorNode[], place: Place): Promise<string> {
  let xml = ''
  for (const block of blocks) xml += await blockXml(context, block, place)
  return xml
}

export const floatSide = (align: unknown): FloatSide | undefined =>
  align === 'left' || align === 'right' ? align : undefined

const centred = (runs: string): string => `<w:p><w:pPr><w:jc w:val="center"/></w:pPr>${runs}</w:p>`

/** A line too low to be seen: a picture beside the text hangs on it, and a page that is full has room for its end. */
const unseenLine = (runs: string): string =>
  `<w:p><w:pPr><w:spacing w:before="0" w:after="0" w:line="20" w:lineRule="exact"/></w:pPr>${runs}</w:p>`

/**
 * A line as high as the picture in it. One that hung on the last line would be moved up or cut where it doesn't fit on the
 * page; this one goes to the next page, as on screen.
 */
const lastLine = (run: string, side: FloatSide): string =>
  `<w:p><w:pPr><w:spacing w:before="57" w:after="0" w:line="240" w:lineRule="auto"/><w:jc w:val="${side}"/>` +
  `<w:rPr><w:sz w:val="2"/></w:rPr></w:pPr>${run}</w:p>`

const indentXml = ({ indent, marker }: Pick<Place, 'indent' | 'marker'>): string =>
  indent ? `<w:ind w:left="${indent}" w:hanging="${marker ? HANGING : 0}"/>` : ''

/** Markers are written as text, so that a question's number can't change by itself in another program. */
async function listXml(context: DocxWriteContext, list: EditorNode, place: Place): Promise<string> {
  const inside: Place = { ...place, indent: (place.indent ?? 0) + LIST_INDENT, marker: undefined }
  let number = list.attrs?.start || 1
  let xml = ''
  for (const item of list.content ?? []) {
    const marker = list.type === 'bulletList' ? '•' : `${number++}.`
    const blocks = item.content ?? []
    const marked = blocks.find((block) => block.type === 'paragraph')
    for (const block of blocks)
      xml += await blockXml(context, block, block === marked ? { ...inside, marker } : inside)
  }
  return xml
}

const BOLD: EditorMark = { type: 'bold' }

/** The runs with the address to which their text leads. */
function linked({ links }: DocxWriteContext, { marks = [] }: EditorNode, runs: string): string {
  const address = marks.find(({ type }) => type === 'link')?.attrs?.href
  if (!/^(?:https?|mailto|tel):/i.test(address ?? '')) return runs
  const id = links.get(address) ?? `rIdLink${links.size + 1}`
  links.set(address, id)
  return `<w:hyperlink r:id="${id}">${runs}</w:hyperlink>`
}

async function inlineContentXml(
  context: DocxWriteContext,
  nodes: EditorNode[],
  place: Place,
): Promise<string> {
  let xml = ''
  for (const node of nodes) {
    const latex = node.attrs?.latex
    if (node.type === 'text')
      xml += linked(
        context,
        node,
        textRunsXml(node.text ?? '', place.bold ? [...(node.marks ?? []), BOLD] : node.marks),
      )
    else if (node.type === 'hardBreak') xml += '<w:r><w:br/></w:r>'
    else if (node.type === 'mathInline' && latex?.trim()) xml += inlineMathXml(context, latex, place.widthMm)
    else if (node.type === 'image') xml += await imageRunXml(context, node, place.widthMm)
    else if (node.type === 'inlineImage') xml += await inlineImageRunXml(context, node)
  }
  return xml
}
