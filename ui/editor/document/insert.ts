import type { Editor, JSONContent } from '@tiptap/core'
import { htmlToDoc } from './html'
import { leaveInsertedTable } from './leaveBlock'
import type { EditorHtml } from './types'

export function insertHtmlAtCaret(editor: Editor, html: EditorHtml): void {
  editor.view.focus()
  editor
    .chain()
    .insertContent(htmlToDoc(html).content as JSONContent[])
    .command(({ tr }) => {
      leaveInsertedTable(tr)
      return true
    })
    .run()
}
