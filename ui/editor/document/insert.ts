import type { Editor, JSONContent } from '@tiptap/core'
import { Selection } from '@tiptap/pm/state'
import { htmlToDoc } from './html'
import type { EditorHtml } from './types'

export function insertHtmlAtCaret(editor: Editor, html: EditorHtml): void {
  const { view } = editor
  view.focus()
  const { depth } = view.state.selection.$from
  editor.commands.insertContent(htmlToDoc(html).content as JSONContent[])
  // Out of a table that came last: what is inserted next doesn't belong into its cell.
  const { $to } = view.state.selection
  if (depth === 0 || $to.depth <= depth) return
  view.dispatch(view.state.tr.setSelection(Selection.near(view.state.doc.resolve($to.after(depth)))))
}
