import { fromBase64 } from '../../common/bytes'
import { svgPicture } from './svg'
import { symbolPrivateUseToUnicode } from './symbolFonts'

const SVG_URL = 'data:image/svg+xml;base64,'
const SYMBOL_TEXT = /(<text\s[^<>]*?font-family:\s*)Symbol\s*;([^>]*>)([^<]*)(?=<\/text>)/gi
const MATH_FONTS = "'Times New Roman','Cambria Math','STIX Two Math','Noto Serif',serif;"

/** Gives an SVG picture ordinary text where it relies on the Symbol font, which only Windows has. */
export function fixSymbolFontSvg(url: string): string {
  if (!url.startsWith(SVG_URL)) return url
  try {
    const svg = new TextDecoder().decode(fromBase64(url.slice(SVG_URL.length)))
    const fixed = fixSymbolFontSvgText(svg)
    return fixed === svg ? url : svgPicture(fixed)
  } catch {
    return url
  }
}

const fixSymbolFontSvgText = (svg: string): string =>
  symbolPrivateUseToUnicode(svg.replace(SYMBOL_TEXT, `$1${MATH_FONTS}$2$3`))
