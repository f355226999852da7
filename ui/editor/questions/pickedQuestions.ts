import type { Editor } from '@tiptap/core'
import { Fragment } from '@tiptap/pm/model'
import { type EditorState, TextSelection } from '@tiptap/pm/state'
import { htmlToDoc } from '../document/html'
import { insertHtmlAtCaret } from '../document/insert'
import type { EditorHtml } from '../document/types'
import { type Question, readOutline, startOf } from './outline'
import { renumberQuestions } from './renumberQuestions'

/** The question that the caret stands in. */
export function questionAtCaret({ doc, selection }: EditorState): Question | undefined {
  const here = selection.$from.index(0)
  return readOutline(doc).questions.find(({ from, to }) => from <= here && here < to)
}

/**
 * Puts questions into the document and numbers all of them anew: in place of the question that stands at `pos`
 * (where the bank was opened from it), else at the caret.
 */
export function insertPickedQuestions(editor: Editor, html: EditorHtml, pos?: number): void {
  const { doc, schema } = editor.state
  const replaced = readOutline(doc).questions.find((question) => question.pos === pos)
  if (!replaced) {
    insertHtmlAtCaret(editor, html)
    editor.view.dispatch(renumberQuestions(editor.state.tr))
    return
  }
  const content = Fragment.fromJSON(schema, htmlToDoc(html).content)
  const tr = editor.state.tr.replaceWith(replaced.pos, startOf(doc, replaced.to), content)
  tr.setSelection(TextSelection.near(tr.doc.resolve(replaced.pos + 1)))
  editor.view.dispatch(renumberQuestions(tr).scrollIntoView())
  editor.view.focus()
}
