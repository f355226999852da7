import type { ReadSheet } from '../../common/workbook/readWorkbook'
import { legacyDecoder } from '../../word/read/legacyFonts'

const MODERN = /[\u1ea0-\u1ef9ăđơư]/i
const FONTS = [
  { font: '.VnTime', seen: /\p{L}[¨©ª«¬®µ¶·¸¹]|[§®]\p{L}/u },
  { font: 'VNI-Times', seen: /[aeouyôö][øåïäëûùõâêáàéèúüã]/i },
]

/** Lists older than Unicode show their letters only in a font of that time. */
export function withRealLetters(sheets: ReadSheet[]): ReadSheet[] {
  const texts = sheets.flatMap(({ rows }) => rows.flatMap((row) => row.map((cell) => cell?.text ?? '')))
  if (texts.some((text) => MODERN.test(text))) return sheets
  const old = FONTS.find(({ seen }) => texts.filter((text) => seen.test(text)).length > 2)
  const decode = legacyDecoder(old?.font)
  if (!decode) return sheets
  return sheets.map((sheet) => ({
    ...sheet,
    rows: sheet.rows.map((row) =>
      row.map(
        (cell) =>
          cell && {
            ...cell,
            text: decode(cell.text),
            ...(typeof cell.value === 'string' && { value: decode(cell.value) }),
          },
      ),
    ),
  }))
}
