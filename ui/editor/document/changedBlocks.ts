import type { Node } from '@tiptap/pm/model'

/** The top-level blocks between those that two documents begin and end with alike: `from` is the same in both. */
export interface ChangedBlocks {
  from: number
  to: number
  toBefore: number
}

/** Compares the nodes themselves and looks into none of them: at a key in a book, that is what takes time. */
export function changedBlocks({ children: before }: Node, { children: after }: Node): ChangedBlocks {
  const shorter = Math.min(before.length, after.length)
  let from = 0
  while (from < shorter && before[from] === after[from]) from++
  let to = after.length
  let toBefore = before.length
  while (to > from && toBefore > from && before[toBefore - 1] === after[to - 1]) {
    to--
    toBefore--
  }
  return { from, to, toBefore }
}
