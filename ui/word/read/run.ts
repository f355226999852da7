import { escapeHtml } from '../../common/html'
import type { XmlElement } from '../../common/xml'
import type { DocxReadContext } from './context'
import { legacyDecoder } from './legacyFonts'
import { child, isOn, val } from './names'
import { drawingHtml, vmlObjectHtml } from './pictures'
import { fontOf, sizeOf } from './styles'
import { inSymbolFont, readSymbols, symCharToUnicode } from './symbols'

/** A stretch of text with one format. */
export function runHtml(context: DocxReadContext, run: XmlElement): string {
  const properties = withoutLinkLooks(context, wholeProperties(context, child(run, 'w:rPr')))
  if (isOn(properties, 'w:vanish')) return ''
  const isCapital = isOn(properties, 'w:caps')
  let content = ''
  for (const piece of run.children) content += pieceHtml(context, piece, run, isCapital)
  if (!content) return ''
  const size = sizeOf(properties) ?? context.style?.size
  context.sizes.set(size, (context.sizes.get(size) ?? 0) + lengthOf(run))
  const isText = run.children.some(({ name }) => /^w:(?:t|tab|sym)$/.test(name))
  const letters = context.isWhole && isText ? lettersOf(properties, size) : []
  const { open, close } = runFormatTags(properties, letters)
  return open + content + close
}

/** Fonts that a document may name. Signs and letters of all others are read as they look. */
const FONTS = /^(?:Arial|Calibri|Cambria|Segoe UI|Tahoma|Verdana|Georgia|Courier New)$/

/** The size and the font of a run as styles. */
function lettersOf(properties: XmlElement | undefined, size: number | undefined): string[] {
  const font = child(properties, 'w:rFonts')?.attributes['w:ascii'] ?? ''
  return [
    ...(size && !raisedByHand(properties) ? [`font-size:${size / 2}pt`] : []),
    ...(FONTS.test(font) ? [`font-family:${font}`] : []),
  ]
}

const LINK_LOOKS = new Set(['w:u', 'w:color'])

const withoutLinkLooks = ({ isInLink }: DocxReadContext, properties: XmlElement | undefined) =>
  isInLink && properties
    ? { ...properties, children: properties.children.filter(({ name }) => !LINK_LOOKS.has(name)) }
    : properties

const lengthOf = ({ children }: XmlElement): number =>
  children.reduce((length, piece) => length + (piece.name === 'w:t' ? piece.text.length : 0), 0)

/** Properties of characters with those of their style and of their paragraph's: the first of a kind counts. */
export function wholeProperties(
  { style, styles }: DocxReadContext,
  own: XmlElement | undefined,
): XmlElement | undefined {
  const name = val(own, 'w:rStyle')
  const inherited = [
    ...((name && styles.get(name)?.characters) || []),
    // Headings have a look of their own here.
    ...((!style?.heading && style?.characters) || []),
  ]
  if (!inherited.length) return own
  return { name: 'w:rPr', attributes: {}, text: '', children: [...(own?.children ?? []), ...inherited] }
}

function pieceHtml(context: DocxReadContext, piece: XmlElement, run: XmlElement, isCapital: boolean): string {
  switch (piece.name) {
    case 'w:t': {
      const text = readText(context, piece.text, run)
      return escapeHtml(isCapital ? text.toUpperCase() : text)
    }
    case 'w:tab':
    case 'w:ptab':
      return '\t'
    case 'w:softHyphen': {
      // An "ư" in old Vietnamese fonts; other programs write it twice.
      if (run.children[run.children.indexOf(piece) - 1]?.name === piece.name) return ''
      const text = readText(context, SOFT_HYPHEN, run)
      return text === SOFT_HYPHEN ? '' : text
    }
    case 'w:noBreakHyphen':
      return '\u2011'
    case 'w:cr':
      return '<br>'
    case 'w:br':
      // The paragraph shows its page breaks.
      return piece.attributes['w:type'] === 'page' ? '' : '<br>'
    case 'w:sym':
      return escapeHtml(symCharToUnicode(piece))
    case 'w:footnoteReference':
    case 'w:endnoteReference': {
      const reference = `${piece.name} ${piece.attributes['w:id']}`
      const note = context.notes.get(reference)
      // Each is shown once, even where notes refer to each other.
      context.notes.delete(reference)
      if (note) context.asides.push(note.element)
      return note?.number ?? ''
    }
    case 'w:drawing':
      return drawingHtml(context, piece, run)
    case 'w:object':
    case 'w:pict':
      return vmlObjectHtml(context, piece, run)
    case 'mc:AlternateContent': {
      // Emoji and ink have a simpler form behind their own. The old form of a drawing isn't needed.
      const known = context.asides.length
      for (const form of piece.children) {
        let html = ''
        for (const part of form.children)
          if (part.name !== 'w:pict') html += pieceHtml(context, part, run, isCapital)
        if (html || context.asides.length > known) return html
      }
      return ''
    }
    default:
      return ''
  }
}

/** A piece of what a field is told, its letters raised and lowered in the field's own words. */
export function fieldText(context: DocxReadContext, piece: XmlElement, run: XmlElement): string {
  const text = piece.name === 'w:sym' ? symCharToUnicode(piece) : readText(context, piece.text, run)
  const moved = val(child(run, 'w:rPr'), 'w:vertAlign')
  if (!/^(sub|super)script$/.test(moved ?? '') || !/^[^\\(),;]+$/.test(text)) return text
  return `\\s\\${moved === 'subscript' ? 'do' : 'up'}(${text})`
}

const SOFT_HYPHEN = '\u00ad'

/** What the font decides: letters of Vietnamese fonts from before Unicode, and the signs of symbol fonts. */
const FONT_MATTERS = /[\x80-\xff\uf020-\uf0ff]/
/** Typed as Unicode, whatever the font; an old one draws them in another. */
const REAL_LETTERS = /[ăđĩũơư\u1ea0-\u1ef9]/iu

function readText(context: DocxReadContext, written: string, run: XmlElement): string {
  const properties = child(run, 'w:rPr')
  const text = inSymbolFont(written, child(properties, 'w:rFonts')?.attributes['w:ascii'])
  if (!FONT_MATTERS.test(text)) return text
  const font = fontOf(properties) ?? context.style?.font
  const decode = REAL_LETTERS.test(text) ? undefined : legacyDecoder(font)
  return decode?.(text) ?? readSymbols(text, font)
}

/** Some programs write a black of their own. */
const BLACK = /^0000(?:00|0a)$/i

const hexColour = (value: string): string => (/^[\da-f]{6}$/i.test(value) ? `#${value}` : '')
const isWhite = (value: string): boolean => /^f{6}$/i.test(value)

/** In half-points: exams are set in larger letters. */
const LARGEST_EXPONENT = 21

/** Exponents and indices of other programs are small letters, moved up or down. */
function raisedByHand(properties: XmlElement | undefined): 'superscript' | 'subscript' | undefined {
  const distance = Number(val(properties, 'w:position') ?? 0)
  const size = Number(val(properties, 'w:sz') ?? Number.NaN)
  if (!distance || !(size <= LARGEST_EXPONENT)) return
  return distance > 0 ? 'superscript' : 'subscript'
}

/** The tags around the text of a run: the first opened is the last closed. */
export function runFormatTags(
  properties: XmlElement | undefined,
  letters: readonly string[] = [],
): { open: string; close: string } {
  const tags: [open: string, name: string][] = []
  const styles = [...letters]
  if (properties) {
    if (isOn(properties, 'w:b')) tags.push(['<strong>', 'strong'])
    if (isOn(properties, 'w:i')) tags.push(['<em>', 'em'])
    // A letter in a box is marked, too.
    const isBoxed = /^(?!none$|nil$)./.test(val(properties, 'w:bdr') ?? '')
    if ((child(properties, 'w:u') && val(properties, 'w:u') !== 'none') || isBoxed) tags.push(['<u>', 'u'])
    if (isOn(properties, 'w:strike')) tags.push(['<s>', 's'])
    const raised = val(properties, 'w:vertAlign') ?? raisedByHand(properties)
    if (raised === 'superscript') tags.push(['<sup>', 'sup'])
    if (raised === 'subscript') tags.push(['<sub>', 'sub'])
    const highlight = val(properties, 'w:highlight')
    // A highlighter of another colour than Word's fifteen is a shading.
    const fill = child(properties, 'w:shd')?.attributes['w:fill'] ?? ''
    const marker = highlight ? /^(?!none$)[a-z]+$/i.exec(highlight)?.[0] : !isWhite(fill) && hexColour(fill)
    if (marker) tags.push([`<mark data-color="${marker}">`, 'mark'])
    const colour = val(properties, 'w:color') ?? ''
    // White text stands on a shaded cell, whose colour doesn't come along.
    if (!BLACK.test(colour) && hexColour(colour) && (marker || !isWhite(colour)))
      styles.unshift(`color:${hexColour(colour)}`)
  }
  if (styles.length) tags.push([`<span style="${styles.join(';')}">`, 'span'])
  return {
    open: tags.map(([open]) => open).join(''),
    close: tags
      .reverse()
      .map(([, name]) => `</${name}>`)
      .join(''),
  }
}
