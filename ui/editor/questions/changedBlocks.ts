import type { Node } from '@tiptap/pm/model'

/** Where two states of a document differ: from this top-level block on, up to so many from the end. */
export function changedBlocks(before: Node, doc: Node): { from: number; end: number } {
  const same = (a: number, b: number) => before.maybeChild(a) === doc.maybeChild(b)
  let from = 0
  while (from < doc.childCount && same(from, from)) from++
  let end = 0
  const most = Math.min(doc.childCount, before.childCount) - from
  while (end < most && same(before.childCount - 1 - end, doc.childCount - 1 - end)) end++
  return { from, end }
}
