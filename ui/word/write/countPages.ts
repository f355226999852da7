import { Editor } from '@tiptap/core'
import { documentExtensions } from '../../editor/document/extensions'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import './countPages.css'

/** Word multiplies the height of the font's own lines, style sheets its size. */
const FONT_LINE = 1.149

/** A window that nobody sees lays out nothing. */
const PATIENCE = 15_000

/** How many pages the document fills in Word, as near as our own layout can tell; null when it can't be told now. */
export async function countPages(
  content: EditorDoc,
  { marginMm, fontPt, lineHeight }: PageSetup,
): Promise<number | null> {
  const sheet = document.body.appendChild(document.createElement('div'))
  const { top, right, bottom, left } = marginMm
  sheet.inert = true
  sheet.className = 'word-pages'
  sheet.style.cssText =
    `position: fixed; top: 0; left: 0; visibility: hidden; box-sizing: content-box; width: ${210 - left - right}mm; ` +
    `padding: ${top}mm 0 ${bottom}mm; --fs: ${fontPt}pt; --lh: ${lineHeight * FONT_LINE}`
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
