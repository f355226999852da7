import type { PageSetup } from '../../editor/document/types'

/** A picture beside the source, under the name that the source calls it by. */
export interface LatexPicture {
  name: string
  data: Uint8Array
}

export interface LatexExport {
  tex: string
  files: LatexPicture[]
  /** What could not be written, in words for the teacher. */
  missing: string[]
}

/** One export under way. */
export interface LatexExportContext {
  files: LatexPicture[]
  /** Width of the text, or of the column that is being written. */
  textMm: number
  /** Signs and pictures that LaTeX can't have. */
  missing: Set<string>
  /** Tables may go on to the next page only outside of columns. */
  isColumn: boolean
}

const A4_WIDTH_MM = 210

export const newContext = ({ marginMm }: PageSetup): LatexExportContext => ({
  files: [],
  textMm: A4_WIDTH_MM - marginMm.left - marginMm.right,
  missing: new Set(),
  isColumn: false,
})

/** Whatever is written meanwhile stands in a column so wide. */
export async function inColumn<Result>(
  context: LatexExportContext,
  textMm: number,
  write: () => Promise<Result>,
): Promise<Result> {
  const before = { textMm: context.textMm, isColumn: context.isColumn }
  Object.assign(context, { textMm, isColumn: true })
  try {
    return await write()
  } finally {
    Object.assign(context, before)
  }
}

export const mm = (length: number): string => `${length.toFixed(1)}mm`
