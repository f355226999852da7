import type { EditorHtml } from '../editor/document/types'

export interface AddedToBank {
  found: number
  added: number
  dup: number
  /** New ones without an answer, essays aside. */
  noAnswer: number
}

/** Brings the questions of an open document, or of what is selected in it, into the bank. */
export function addHtmlToBank(_html: EditorHtml, _sourceName: string): Promise<AddedToBank> {
  throw new Error('Not built yet')
}
