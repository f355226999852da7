export interface LatexSnippet {
  name: string
  /** Goes in where the cursor stands. */
  tex: string
  hint?: string
}
