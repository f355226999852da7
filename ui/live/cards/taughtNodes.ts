import type { Node } from '@tiptap/pm/model'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { readableNodes } from '../../editor/reading/readPaper'

/** The blocks of one version of a document: as they stand, and as questions are read in them. */
interface TaughtNodes {
  written: readonly EditorNode[]
  readable: readonly EditorNode[]
}

const versions = new WeakMap<Node, TaughtNodes>()

/** Board, cards and cover ask for the same: a long exam is read once for all of them, and for the next lesson. */
export function taughtNodes(doc: Node): TaughtNodes {
  const known = versions.get(doc)
  if (known) return known
  const json = doc.toJSON() as EditorDoc
  const written = json.content ?? []
  const readable = readableNodes(json)
  const isSame = readable.length === written.length && readable.every((node, i) => node === written[i])
  const nodes = { written, readable: isSame ? written : readable }
  versions.set(doc, nodes)
  return nodes
}
