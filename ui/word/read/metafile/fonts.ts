import { legacyDecoder } from '../legacyFonts'
import { escapeXml } from '../svg'
import { EUCLID_EXTRA_FONT, type FontTable, MT_EXTRA_FONT, SYMBOL_FONT } from '../symbolFonts'

export interface MetafileFont {
  face: string
  height: number
  bold: boolean
  italic: boolean
  charset: number
  /** How far the line of text is turned against the clock, in tenths of a degree. */
  escapement: number
}

const SYMBOL_CHARSET = 2

/** Only Windows has the Symbol font itself. */
const HAS_SYMBOL_FONT = navigator.userAgent.includes('Windows')

const WINDOWS_1252 = new TextDecoder('windows-1252')
/** By the charset that a font names: Greek and Vietnamese letters. */
const DECODERS: Record<number, TextDecoder | undefined> = {
  161: new TextDecoder('windows-1253'),
  163: new TextDecoder('windows-1258'),
}

/** The characters that the codes of a text stand for in its font, one for each code. */
export function decodeFontBytes(bytes: Uint8Array, font: MetafileFont | undefined): string {
  const table = font && fontTable(font)
  if (!table) {
    const text = (DECODERS[font?.charset ?? 0] ?? WINDOWS_1252).decode(bytes)
    const vietnamese = legacyDecoder(font?.face)?.(text)
    return vietnamese?.length === text.length ? vietnamese : text
  }
  let text = ''
  for (const code of bytes) text += table[code] ?? String.fromCharCode(code)
  return text
}

function fontTable({ face, charset }: MetafileFont): FontTable | undefined {
  if (/symbol/i.test(face) || charset === SYMBOL_CHARSET) return SYMBOL_FONT
  if (/^mt extra/i.test(face)) return MT_EXTRA_FONT
  if (/^euclid extra/i.test(face)) return EUCLID_EXTRA_FONT
  return undefined
}

/** Whether the text is written in the codes of the Symbol font, which then draws it. */
export const staysSymbol = (font: MetafileFont | undefined, onWindows = HAS_SYMBOL_FONT): boolean =>
  !!font &&
  onWindows &&
  (/^symbol$/i.test(font.face) || (font.charset === SYMBOL_CHARSET && /symbol/i.test(font.face)))

/** The fonts of formulas are on few computers; others have their signs in the fonts named here. */
const MATH_FONTS = "'Times New Roman','Cambria Math','STIX Two Math',serif"

export function cssFontStack(font: MetafileFont | undefined): string {
  if (staysSymbol(font)) return 'Symbol'
  const face = font?.face.replace(/['\\]/g, '') || 'Times New Roman'
  return /^(symbol$|mt extra|euclid)/i.test(face) ? MATH_FONTS : `'${face}','Times New Roman',serif`
}

/** The attributes of a text in the font, at the point that it turns about. */
export function textAttributes(font: MetafileFont | undefined, size: number, x: number, y: number): string {
  const style =
    `font-family:${cssFontStack(font)};font-size:${size}px;` +
    `${font?.italic ? 'font-style:italic;' : ''}${font?.bold ? 'font-weight:bold;' : ''}`
  const turn = font?.escapement ? ` transform="rotate(${-font.escapement / 10} ${x} ${y})"` : ''
  return `style="${escapeXml(style)}" xml:space="preserve"${turn}`
}

/** The anchor and the baseline that the flags of a text ask for. */
export function textAlignment(flags: number): { anchor: string; baseline: string } {
  return {
    anchor: (flags & 6) === 6 ? 'middle' : (flags & 6) === 2 ? 'end' : 'start',
    baseline: (flags & 24) === 24 ? 'alphabetic' : flags & 8 ? 'text-after-edge' : 'text-before-edge',
  }
}

/** Texts with this flag go on from the current position and move it. */
export const UPDATES_POSITION = 1
