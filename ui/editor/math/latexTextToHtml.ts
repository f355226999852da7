import type { EditorHtml } from '../document/types'

/** A text with formulas between dollar signs, as AIs write it, to stand inside a paragraph. */
export function latexTextToHtml(_text: string): EditorHtml {
  throw new Error('Not built yet')
}

/** The same as paragraphs, with Markdown tables as tables and display formulas on lines of their own. */
export function latexTextToBlocks(_text: string): EditorHtml {
  throw new Error('Not built yet')
}
