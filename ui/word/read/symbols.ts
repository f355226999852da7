import type { XmlElement } from '../../common/xml'
import { SYMBOL_FONT, symbolPrivateUseToUnicode } from './symbolFonts'

/** Where the signs that Word's own dialog inserts differ from the Symbol font's table. */
const INSERTED: Record<number, string> = { 106: 'φ', 215: '×' }

/** Fonts that have pictures in the places of letters: arrows, ticks and boxes are known here, others are signs before a line. */
const PICTURE_FONTS: Record<string, Record<number, string> | undefined> = {
  wingdings: {
    74: '☺',
    111: '☐',
    113: '☐',
    168: '☐',
    // What Word makes of typed arrows such as "-->" and "<=>".
    223: '←',
    224: '→',
    231: '⇐',
    232: '⇒',
    243: '⇔',
    251: '✗',
    252: '✓',
    253: '☒',
    254: '☑',
  },
  'wingdings 2': { 79: '✗', 80: '✓', 82: '☑', 84: '☒', 163: '☐' },
  // Its reversible arrow stands in many chemistry exams.
  'wingdings 3': {
    33: '←',
    34: '→',
    35: '↑',
    36: '↓',
    49: '↔',
    68: '⇄',
    102: '←',
    103: '→',
    104: '↑',
    105: '↓',
  },
  webdings: {},
}

const pictureIn = (font: string | undefined, code: number): string | undefined => {
  const pictures = PICTURE_FONTS[font?.toLowerCase() ?? '']
  return pictures && (pictures[code] ?? '▪')
}

/** A letter that got a symbol font later stays where it was, but is shown as the sign. */
export const inSymbolFont = (text: string, font = ''): string =>
  font.toLowerCase() === 'symbol' || pictureIn(font, 0)
    ? text.replace(/[!-~]/g, (letter) => String.fromCharCode(0xf000 + letter.charCodeAt(0)))
    : text

/** Characters of symbol fonts, which Word moves into the private use area, as everybody can read them. */
export const readSymbols = (text: string, font: string | undefined): string =>
  symbolPrivateUseToUnicode(
    text.replace(/[\uf020-\uf0ff]/g, (moved) => pictureIn(font, moved.charCodeAt(0) - 0xf000) ?? moved),
  )

/** The character of a "w:sym" element. */
export function symCharToUnicode(symbol: XmlElement): string {
  const font = symbol.attributes['w:font']
  const written = Number.parseInt(symbol.attributes['w:char'] ?? '', 16)
  const moved = written >= 0xf000 && written <= 0xf0ff
  const code = moved ? written - 0xf000 : written
  if (!(code > 0 && code <= 0x10ffff)) return ''
  const symbolic = moved || font?.toLowerCase() === 'symbol'
  return (
    pictureIn(font, code) ??
    ((symbolic && (INSERTED[code] ?? SYMBOL_FONT[code])) || String.fromCodePoint(code))
  )
}
