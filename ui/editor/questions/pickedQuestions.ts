import type { Editor } from '@tiptap/core'
import { Fragment } from '@tiptap/pm/model'
import { type EditorState, TextSelection } from '@tiptap/pm/state'
import { cleanHtml } from '../../common/cleanHtml'
import { htmlToDoc } from '../document/html'
import type { EditorHtml } from '../document/types'
import { endOfQuestion, placeFor } from './insertQuestion'
import { partType, type Question, readOutline, startOf } from './outline'
import { renumberQuestions } from './renumberQuestions'

/** The question that the caret stands in. */
export function questionAtCaret({ doc, selection }: EditorState): Question | undefined {
  const here = selection.$from.index(0)
  return readOutline(doc).questions.find(({ from, to }) => from <= here && here < to)
}

/**
 * Puts questions into the document and numbers all of them anew: in place of the question that stands at `pos`
 * (where the bank was opened from it), else behind the one at the caret.
 */
export function insertPickedQuestions(editor: Editor, html: EditorHtml, pos?: number): void {
  const { doc, schema, selection, tr } = editor.state
  const outline = readOutline(doc)
  const replaced = outline.questions.find((question) => question.pos === pos)
  const { from, to } = replaced
    ? { from: replaced.from, to: endOfQuestion(doc, replaced) }
    : placeFor(doc, outline, Math.min(doc.childCount - 1, selection.$from.index(0)))
  const picked = Fragment.fromJSON(schema, htmlToDoc(cleanHtml(html)).content)
  // Questions that come into their own part need no second heading of it, and go on with its numbers.
  const part = outline.parts.findLast((part) => part.from < from)
  const isHeaded = part && picked.firstChild && partType(picked.firstChild) === part.type
  const content = isHeaded ? picked.cut(picked.firstChild.nodeSize) : picked
  const start = startOf(doc, from)
  tr.replaceWith(start, startOf(doc, to), content)
  tr.setSelection(TextSelection.near(tr.doc.resolve(start + content.size), -1))
  editor.view.dispatch(renumberQuestions(tr).scrollIntoView())
  editor.view.focus()
}
