import type { Editor } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { NodeSelection, Selection, type Transaction } from '@tiptap/pm/state'

/** A selected figure, picture or formula would be replaced by what is inserted next; the caret moves behind it. */
export function leaveSelectedBlock({ state, view }: Editor): void {
  if (!(state.selection instanceof NodeSelection)) return
  const { to, node } = state.selection
  const tr = state.tr
  if (node.isBlock && !isEmptyLine(state.doc.resolve(to).nodeAfter))
    tr.insert(to, state.schema.nodes.paragraph.create())
  view.dispatch(tr.setSelection(Selection.near(tr.doc.resolve(node.isBlock ? to + 1 : to))).scrollIntoView())
}

export const isEmptyLine = (node: Node | null): boolean => node?.isTextblock === true && !node.childCount

/**
 * Content that ends with a table leaves the caret in its last cell, where the next question pasted would land; the
 * caret moves behind the table. `inserted` is the change that brought the content, perhaps `tr` itself, and `later`
 * what others have added since.
 */
export function leaveInsertedTable(
  tr: Transaction,
  inserted = tr,
  later: readonly Transaction[] = [],
): Transaction | null {
  let end = 0
  inserted.mapping.maps.at(-1)?.forEach((_from, _to, _newFrom, newTo) => {
    end = newTo
  })
  for (const { mapping } of later) end = mapping.map(end, -1)
  const { nodeBefore, nodeAfter } = tr.doc.resolve(end)
  if (nodeBefore?.type.name !== 'table') return null
  if (!nodeAfter?.isTextblock) tr.insert(end, tr.doc.type.schema.nodes.paragraph.create())
  return tr.setSelection(Selection.near(tr.doc.resolve(end + 1)))
}
