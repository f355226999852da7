import type { XmlElement } from '../../common/xml'
import { type Indent, readIndent } from './indent'
import { child, find, findAll, isOn, val } from './names'
import { readSpacing, type Spacing } from './spacing'
import { readTabStops, type TabStop } from './tabs'

export interface Style {
  heading?: 1 | 2 | 3
  /** Of a table style. */
  drawsLines: boolean
  /** All that follows is its own, or that of the style it is based on: first the numbering of its paragraphs. */
  numId?: string
  ilvl?: number
  font?: string
  /** Of its letters, in half-points. */
  size?: number
  alignment?: string
  /** Whether its paragraphs begin a page, as chapters do. */
  startsPage?: boolean
  spacing: Spacing
  tabStops: TabStop[]
  indent: Indent
  /** Run properties: the first of a kind counts. */
  characters: XmlElement[]
}

/** The font of ordinary letters that run properties name. */
export function fontOf(properties: XmlElement | undefined): string | undefined {
  const fonts = child(properties, 'w:rFonts')?.attributes
  // A font of the theme goes before one that is named.
  return ['w:hAnsiTheme', 'w:asciiTheme', 'w:hAnsi', 'w:ascii'].map((name) => fonts?.[name]).find(Boolean)
}

export const sizeOf = (properties: XmlElement | undefined): number | undefined =>
  Number(val(properties, 'w:sz')) || undefined

export const isDrawn = (line: XmlElement | undefined): boolean =>
  line !== undefined && !['none', 'nil', undefined].includes(line.attributes['w:val'])

export const drawsLine = (borders: XmlElement): boolean => borders.children.some(isDrawn)

/** Whether a shading is seen on white paper. */
export const isColoured = (shading: XmlElement | undefined): boolean =>
  /^(?!f{6}$)[\da-f]{6}$/i.test(shading?.attributes['w:fill'] ?? '')

/** Sizes are left out: by its own size and place a run tells that it is an exponent. */
const LOOKS = new Set([
  'w:b',
  'w:i',
  'w:u',
  'w:strike',
  'w:caps',
  'w:color',
  'w:highlight',
  'w:shd',
  'w:vanish',
])

/** The style of paragraphs that name none. */
export const DEFAULT = ''

export function readParagraphStyles(part: XmlElement | undefined): Map<string, Style> {
  const styles = new Map<string, Style>()
  const bases = new Map<string, string | undefined>()
  for (const style of part ? findAll(part, 'w:style') : []) {
    const id = style.attributes['w:styleId'] ?? ''
    const type = style.attributes['w:type']
    const properties = child(style, 'w:pPr')
    const characters = child(style, 'w:rPr')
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
      ilvl: numbering && Number(val(numbering, 'w:ilvl') ?? 0),
      drawsLines: ['w:tblBorders', 'w:tcBorders'].some((name) => [...findAll(style, name)].some(drawsLine)),
      font: fontOf(characters),
      size: sizeOf(characters),
      alignment: val(properties, 'w:jc'),
      startsPage: child(properties, 'w:pageBreakBefore') && isOn(properties, 'w:pageBreakBefore'),
      spacing: readSpacing(properties),
      tabStops: readTabStops(properties),
      indent: readIndent(properties),
      characters: characters?.children.filter(({ name }) => type === 'character' || LOOKS.has(name)) ?? [],
    })
    bases.set(id, val(style, 'w:basedOn'))
    if (type === 'paragraph' && isDefault(style)) bases.set(DEFAULT, id)
  }
  styles.set(DEFAULT, { drawsLines: false, indent: {}, spacing: {}, tabStops: [], characters: [] })
  const usual = child(part && find(part, 'w:rPrDefault'), 'w:rPr')
  const usualParagraph = child(part && find(part, 'w:pPrDefault'), 'w:pPr')
  return new Map(
    Array.from(styles, ([id, own]) => {
      const style = { ...own, characters: [...own.characters] }
      let baseId = bases.get(id)
      // Styles can be based on each other.
      for (let steps = 0; baseId !== undefined && steps < MOST_BASES; steps++) {
        const base = styles.get(baseId)
        style.numId ??= base?.numId
        style.ilvl ??= base?.ilvl
        style.font ??= base?.font
        style.size ??= base?.size
        style.alignment ??= base?.alignment
        style.startsPage ??= base?.startsPage
        style.spacing = { ...base?.spacing, ...style.spacing }
        if (!style.tabStops.length) style.tabStops = base?.tabStops ?? []
        style.indent = { ...base?.indent, ...style.indent }
        style.characters.push(...(base?.characters ?? []))
        baseId = bases.get(baseId)
      }
      style.font ??= fontOf(usual)
      style.size ??= sizeOf(usual)
      style.alignment ??= val(usualParagraph, 'w:jc')
      style.spacing = { ...readSpacing(usualParagraph), ...style.spacing }
      style.indent = { ...readIndent(usualParagraph), ...style.indent }
      return [id, style]
    }),
  )
}

const MOST_BASES = 20

const isDefault = ({ attributes }: XmlElement): boolean =>
  ['1', 'true', 'on'].includes(attributes['w:default'] ?? '')
