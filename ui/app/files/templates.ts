import type { Node } from '@tiptap/pm/model'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import type { App } from '../app'
import { loadDocument } from './documents'

const PART_HEADING = /^(PHẦN [IVX]+|[ABC]\. |I\. )/

/** Where a template wants to be filled in: its first empty line below a heading, else its first empty line. */
export function firstLineToFill(doc: Node): number | null {
  let anyEmpty: number | null = null
  let belowHeading = false
  for (let pos = 0, i = 0; i < doc.childCount; i++) {
    const block = doc.child(i)
    if (block.type.name === 'heading') belowHeading = true
    if (block.type.name === 'paragraph') {
      if (PART_HEADING.test(block.textContent)) belowHeading = true
      else if (!block.childCount) {
        if (belowHeading) return pos + 1
        anyEmpty ??= pos + 1
      }
    }
    pos += block.nodeSize
  }
  return anyEmpty
}

export function loadTemplate(app: App, content: EditorDoc, page: PageSetup, changed?: boolean): void {
  loadDocument(app, { content, page, changed })
  // Not the last line, which the editor adds by itself.
  const place = firstLineToFill(app.editor.schema.nodeFromJSON(content)) ?? 'start'
  // The dialog gives the focus back first.
  setTimeout(() => app.editor.commands.focus(place), 30)
}
