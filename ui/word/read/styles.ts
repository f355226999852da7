import type { XmlElement } from '../../common/xml'
import { child, find, findAll, val } from './names'

export interface Style {
  heading?: 1 | 2 | 3
  /** Numbering that every paragraph of the style has. */
  numId?: string
  ilvl: number
  /** Of a table style. */
  drawsLines: boolean
  /** Its own font or that of the style it is based on. */
  font?: string
  /** Run properties, of a character style. */
  characters?: XmlElement
}

/** The font of ordinary letters that run properties name. */
export function fontOf(properties: XmlElement | undefined): string | undefined {
  const fonts = child(properties, 'w:rFonts')?.attributes
  return fonts?.['w:hAnsi'] ?? fonts?.['w:ascii']
}

export const drawsLine = (borders: XmlElement): boolean =>
  borders.children.some(({ attributes }) => !['none', 'nil', undefined].includes(attributes['w:val']))

/** The style of paragraphs that name none. */
const DEFAULT = ''

export function readParagraphStyles(part: XmlElement | undefined): Map<string, Style> {
  const styles = new Map<string, Style>()
  const bases = new Map<string, string | undefined>()
  for (const style of part ? findAll(part, 'w:style') : []) {
    const id = style.attributes['w:styleId'] ?? ''
    const properties = child(style, 'w:pPr')
    const numbering = child(properties, 'w:numPr')
    const outline = val(properties, 'w:outlineLvl')
    const level = Number(
      /^heading (\d)/i.exec(val(style, 'w:name') ?? '')?.[1] ??
        /^heading(\d)$/i.exec(id)?.[1] ??
        (outline && Number(outline) + 1),
    )
    styles.set(id, {
      heading: level === 1 || level === 2 || level === 3 ? level : undefined,
      numId: val(numbering, 'w:numId') || undefined,
      ilvl: Number(val(numbering, 'w:ilvl')) || 0,
      drawsLines: ['w:tblBorders', 'w:tcBorders'].some((name) => [...findAll(style, name)].some(drawsLine)),
      font: fontOf(child(style, 'w:rPr')),
      characters: style.attributes['w:type'] === 'character' ? child(style, 'w:rPr') : undefined,
    })
    bases.set(id, val(style, 'w:basedOn'))
    if (style.attributes['w:type'] === 'paragraph' && isDefault(style)) bases.set(DEFAULT, id)
  }
  styles.set(DEFAULT, { ilvl: 0, drawsLines: false })
  const defaults = part && find(part, 'w:rPrDefault')
  const usualFont = fontOf(child(defaults, 'w:rPr'))
  const inheritedFont = (id: string | undefined, steps = 0): string | undefined =>
    // Styles can be based on each other.
    id === undefined || steps > 20
      ? usualFont
      : (styles.get(id)?.font ?? inheritedFont(bases.get(id), steps + 1))
  for (const [id, style] of styles) style.font = inheritedFont(id)
  return styles
}

const isDefault = ({ attributes }: XmlElement): boolean =>
  ['1', 'true', 'on'].includes(attributes['w:default'] ?? '')

/** The size in points of text that says nothing else. */
export function defaultFontPt(part: XmlElement | undefined): number | undefined {
  const defaults = part && find(part, 'w:rPrDefault')
  const size = defaults && find(defaults, 'w:sz')
  return Number(size?.attributes['w:val']) / 2 || undefined
}
