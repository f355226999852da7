import type { Editor } from '@tiptap/core'
import { Fragment, type Node } from '@tiptap/pm/model'
import { TextSelection } from '@tiptap/pm/state'
import { type Outline, readOutline, startOf } from './outline'
import { nextNumber } from './renumberQuestions'
import { buildStub, type StubKind } from './stubs'

/** Puts an empty question behind the one at the caret, with the next number; a solution ends its question. */
export function insertQuestion(editor: Editor, kind: StubKind): void {
  const { state, view } = editor
  const { doc, selection } = state
  const outline = readOutline(doc)
  const here = Math.min(selection.$from.index(0), doc.childCount - 1)
  const { from, to } = placeFor(doc, outline, here)
  const stub = Fragment.fromJSON(doc.type.schema, buildStub(kind, nextNumber(outline, from), outline))
  const pos = startOf(doc, from)
  const tr = state.tr.replaceWith(pos, startOf(doc, to), stub)
  tr.setSelection(TextSelection.create(tr.doc, pos + 1 + stub.firstChild!.content.size))
  view.dispatch(tr.setStoredMarks([]).scrollIntoView())
  view.focus()
}

const isEmpty = (block: Node) => block.type.name === 'paragraph' && block.childCount === 0

/** Where a question ends that may have empty lines or a new page behind it; `to` isn't part of it. */
export function endOfQuestion(doc: Node, { from, to }: { from: number; to: number }): number {
  const isBehind = (block: Node) => isEmpty(block) || block.type.name === 'pageBreak'
  while (to > from + 1 && isBehind(doc.child(to - 1))) to--
  return to
}

/** The blocks that a new question replaces: an empty line, or nothing behind the question. */
export function placeFor(doc: Node, { questions }: Outline, here: number): { from: number; to: number } {
  if (isEmpty(doc.child(here))) return { from: here, to: here + 1 }
  const to = questions.find(({ from, to }) => from <= here && here < to)?.to ?? here + 1
  const end = endOfQuestion(doc, { from: here, to })
  return { from: end, to: end }
}
