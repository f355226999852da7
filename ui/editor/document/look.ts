import type { Mark, Node } from '@tiptap/pm/model'
import type { EditorState, Transaction } from '@tiptap/pm/state'

/** What a piece of text looks like, to be given to another one. */
export interface Look {
  marks: readonly Mark[]
  paragraph: Pick<Node['attrs'], 'textAlign' | 'lineHeight'>
}

/** An answer or an address belongs to its own text. */
const isLook = ({ type }: Mark): boolean => type.name !== 'ansKey' && type.name !== 'link'

export function lookOf({ selection, storedMarks }: EditorState): Look {
  const { $from, $to, empty } = selection
  const marks = empty ? (storedMarks ?? $from.marks()) : ($from.marksAcross($to) ?? [])
  const { textAlign = null, lineHeight = null } = $from.parent.attrs
  return { marks: marks.filter(isLook), paragraph: { textAlign, lineHeight } }
}

export function giveLook(tr: Transaction, { marks, paragraph }: Look): boolean {
  const { from, to, empty } = tr.selection
  tr.doc.nodesBetween(from, to, (node, pos) => {
    if (node.isTextblock)
      for (const [name, value] of Object.entries(paragraph)) tr.setNodeAttribute(pos, name, value)
    for (const mark of node.isText ? node.marks.filter(isLook) : [])
      tr.removeMark(Math.max(pos, from), Math.min(pos + node.nodeSize, to), mark)
  })
  if (empty) tr.setStoredMarks(marks)
  else for (const mark of marks) tr.addMark(from, to, mark)
  return true
}
