import type { Node } from '@tiptap/pm/model'
import { readOutline } from './outline'

const isEmpty = ({ type, isTextblock, childCount }: Node) =>
  type.name === 'pageBreak' || (isTextblock && childCount === 0)

/** The block with which the answers behind an exam begin, and its page: the class gets what stands before. */
export function answersBehind(doc: Node): number | null {
  const { answers } = readOutline(doc)
  if (answers === null) return null
  return doc.children.findLastIndex((block, i) => i < answers && !isEmpty(block)) + 1
}
