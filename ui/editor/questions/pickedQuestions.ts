import type { Editor } from '@tiptap/core'
import type { EditorHtml } from '../document/types'

/**
 * Puts questions into the document and numbers all of them anew: in place of the question that stands at `pos`
 * (where the bank was opened from it), else at the caret.
 */
export function insertPickedQuestions(_editor: Editor, _html: EditorHtml, _pos?: number): void {
  throw new Error('Not built yet')
}
