/** A document as the editor holds it in JSON form, and as files store it. */
export interface EditorNode {
  type: string
  // biome-ignore lint/suspicious/noExplicitAny: attributes differ by node type and come from files
  attrs?: Record<string, any>
  content?: EditorNode[]
  marks?: EditorMark[]
  text?: string
}

export interface EditorMark {
  type: string
  // biome-ignore lint/suspicious/noExplicitAny: attributes differ by mark type and come from files
  attrs?: Record<string, any>
}

/** The root node, of type "doc". */
export type EditorDoc = EditorNode

/** The HTML form of a document or a piece of one; read and written by the schema of `extensions.ts`. */
export type EditorHtml = string

export interface PageSetup {
  size: 'A4'
  marginMm: { top: number; right: number; bottom: number; left: number }
  fontPt: number
  /** Factor of the height that the font's own lines have. */
  lineHeight: number
  /** How much room there is below each paragraph, in points; `USUAL_BELOW_PT` when nothing is said. */
  belowPt?: number
  /** Printed on export and print. */
  pageNumbers: boolean
  /** They stand alone in the middle of the upper margin, from the second page on, as official documents have them. */
  numbersOnTop?: true
  /** Its lines are as close as they were when a lesson was written over them: the ink would leave its words. */
  asBefore?: true
}

export const USUAL_BELOW_PT = 2

export const DEFAULT_PAGE: PageSetup = {
  size: 'A4',
  marginMm: { top: 15, right: 15, bottom: 15, left: 20 },
  fontPt: 12,
  lineHeight: 1.15,
  pageNumbers: true,
}

/** Administrative documents: wider margins for binding, larger print. */
export const OFFICE_PAGE: PageSetup = {
  ...DEFAULT_PAGE,
  numbersOnTop: true,
  marginMm: { top: 20, right: 15, bottom: 20, left: 30 },
  fontPt: 13,
  lineHeight: 1.3,
}

/** Papers with chapters, bound on the left. */
export const THESIS_PAGE: PageSetup = {
  ...DEFAULT_PAGE,
  marginMm: { top: 25, right: 20, bottom: 25, left: 35 },
  fontPt: 13,
  lineHeight: 1.5,
}
