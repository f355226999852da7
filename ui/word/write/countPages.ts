import { Editor } from '@tiptap/core'
import { documentExtensions } from '../../editor/document/extensions'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { letterStyle } from '../../editor/page/paper'

/** A window that nobody sees lays out nothing. */
const PATIENCE = 15_000

/** How many pages the document fills in Word, as near as our own layout can tell; null when it can't be told now. */
export async function countPages(content: EditorDoc, page: PageSetup): Promise<number | null> {
  const sheet = document.body.appendChild(document.createElement('div'))
  const { top, right, bottom, left } = page.marginMm
  sheet.inert = true
  sheet.className = 'on-paper'
  sheet.style.cssText =
    `position: fixed; top: 0; left: 0; visibility: hidden; box-sizing: content-box; width: ${210 - left - right}mm; ` +
    `padding: ${top}mm 0 ${bottom}mm`
  for (const [name, value] of Object.entries(letterStyle(page))) sheet.style.setProperty(name, String(value))
  let editor: Editor | undefined
  try {
    return await new Promise((resolve) => {
      setTimeout(resolve, PATIENCE, null)
      editor = new Editor({
        element: sheet,
        extensions: documentExtensions({ onPages: (tops) => resolve(tops.length) }),
        editorProps: { attributes: { class: 'doc-content' } },
        content,
      })
    })
  } finally {
    editor?.destroy()
    sheet.remove()
  }
}
