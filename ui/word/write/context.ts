/** A picture or an equation object of the file being written. */
export interface DocxMediaEntry {
  /** File name inside its folder. */
  name: string
  data: Uint8Array
  /** Relationship id from the main document part. */
  rid: string
}

/** The state of one export. */
export interface DocxWriteContext {
  media: DocxMediaEntry[]
  ole: DocxMediaEntry[]
  /** The relationship ids of the document's pictures, each kept once. */
  pictures: Map<string, string>
  /** The relationship ids of the addresses that its links lead to. */
  links: Map<string, string>
  /** Last drawing id handed out. */
  imgId: number
  /** Width of the text area of the main section. */
  textWidthMm: number
  /** No picture is taller: its end would be lost. */
  tallestMm: number
  /** Base size of formulas, in points. */
  docxMathFontPt: number
  /** Word's own equations, or objects of the equation editor that most schools use. */
  mathStyle: 'omml' | 'mathtype'
}

export const TWIPS_PER_MM = 1440 / 25.4

/** Of a line, in twips. Word refuses pictures that are smaller than nothing. */
export const LEAST_ROOM = 60

export const twips = (mm: number): number => Math.round(mm * TWIPS_PER_MM)
export const emu = (mm: number): number => Math.round(mm * 36_000)

export function addDocxMedia(
  context: DocxWriteContext,
  data: Uint8Array,
  extension: 'png' | 'jpeg' | 'gif' | 'wmf' = 'png',
): string {
  const n = context.media.length + 1
  const rid = `rIdImg${n}`
  context.media.push({ name: `image${n}.${extension}`, data, rid })
  return rid
}
