import { Extension } from '@tiptap/core'
import { Fragment, Mark, type Node, type NodeType, type Schema } from '@tiptap/pm/model'
import { EditorState, Plugin, type Transaction } from '@tiptap/pm/state'
import { fixTables } from '@tiptap/pm/tables'
import { withShortBlanks } from '../../common/cleanHtml'
import { comesAlong, pictureLimits } from '../../common/ownPicture'
import { soundAttributes } from './attributes'
import { changedBlocks } from './changedBlocks'
import type { EditorNode } from './types'

type OnLost = () => void

/** Nodes never change: what was found sound stays so, and only what is new costs anything. */
const sound = new WeakSet<Node>()

/** True when the schema allows everything in the node. `before` is the same node before a change. */
function isSound(node: Node, before?: Node): boolean {
  if (sound.has(node)) return true
  // To look each of them up would take longer.
  const known = before && sound.has(before) ? before.children : []
  const isIt =
    node.type.validContent(node.content) &&
    node.children.every((child, i) => child === known[i] || isSound(child))
  if (isIt) sound.add(node)
  return isIt
}

const mend = (node: Node, onLost: OnLost): Node =>
  isSound(node)
    ? node
    : node.copy(
        fitted(
          node.type,
          node.children.map((child) => mend(child, onLost)),
          onLost,
        ),
      )

/** The nodes with the least added, wrapped or unwrapped for them to stand together in a node of the type. */
function fitted(type: NodeType, nodes: readonly Node[], onLost: OnLost): Fragment {
  const taken: Node[] = []
  let match = type.contentMatch
  /** Made for the nodes before; the next of their kind joins them there. */
  let wrapper: Node | undefined

  const take = (node: Node): boolean => {
    const missing = match.fillBefore(Fragment.from(node))
    if (!missing) return false
    match = match.matchFragment(missing)!.matchType(node.type)!
    taken.push(...missing.content, node.mark(type.allowedMarks(node.marks)))
    return true
  }
  const put = (node: Node): void => {
    if (take(node)) return
    const [outermost] = match.findWrapping(node.type) ?? []
    if (outermost) {
      const together = wrapper?.type === outermost && wrapper === taken.at(-1) ? taken.pop()!.children : []
      wrapper = outermost.create(null, fitted(outermost, [...together, node], onLost))
      if (together.length) taken.push(wrapper)
      else take(wrapper)
    } else if (node.isLeaf) onLost()
    else node.forEach(put)
  }
  nodes.forEach(put)
  return Fragment.from([...taken, ...match.fillBefore(Fragment.empty, true)!.content])
}

/** Nodes with nothing but defaults share them, which spares a long document much of its time and room. */
function storedAttributes(type: NodeType, stored: EditorNode['attrs']): Record<string, unknown> | null {
  for (const name in stored)
    if (stored[name] !== type.spec.attrs?.[name]?.default) return soundAttributes(type, stored)
  return null
}

/** A stored document, and the text before each part that this program can't read; the rest closes up around it. */
export function readDocument(schema: Schema, stored: EditorNode): { doc: Node; lost: string[] } {
  const lost = new Set<string>()
  let textBefore = ''
  const onLost = () => lost.add(textBefore)

  const readMarks = (marks: unknown) =>
    list(marks).reduce((set: readonly Mark[], { type, attrs }) => {
      const markType = schema.marks[type]
      if (markType) return markType.create(soundAttributes(markType, attrs)).addToSet(set)
      onLost()
      return set
    }, Mark.none)

  const limits = pictureLimits()
  const isTooLarge = (picture: unknown) => comesAlong(picture) && !limits.allowPicture(picture)

  const read = ({ type, attrs, content, marks, text }: EditorNode): Node[] => {
    if (type === 'text' && typeof text === 'string') {
      if (text) textBefore = text
      return text ? [schema.text(withShortBlanks(text), readMarks(marks))] : []
    }
    const nodeType = schema.nodes[type]
    if (!nodeType || nodeType.isText || isTooLarge(attrs?.src)) onLost()
    const children = list(content).flatMap(read)
    if (!nodeType || nodeType.isText) return children
    return [
      nodeType.create(
        storedAttributes(nodeType, attrs),
        fitted(nodeType, children, onLost),
        readMarks(marks),
      ),
    ]
  }

  const children = list(stored.content).flatMap(read)
  const { topNodeType } = schema
  const { tr } = EditorState.create({
    doc: topNodeType.create(stored.attrs, fitted(topNodeType, children, onLost)),
  })
  mendTables(tr)
  return { doc: tr.doc, lost: [...lost] }
}

/** Each repair of a table may bring the next to light; a few are enough for all that was ever seen. */
const REPAIRS = 10

/** Rows of one table are equally long, columns equally wide: the editor loses its way in all others. */
function mendTables(tr: Transaction): void {
  for (let i = 0; i < REPAIRS; i++) {
    const repair = fixTables(EditorState.create({ doc: tr.doc }))
    if (!repair) return
    for (const step of repair.steps) tr.step(step)
  }
}

const list = (stored: unknown): EditorNode[] =>
  Array.isArray(stored) ? stored.map((item) => (typeof item === 'object' && item) || { type: '' }) : []

/** True when text blocks gave way to as many sound ones of their kind, as at every key: they hold no tables either. */
function isOnlyText(before: Node, doc: Node): boolean {
  const { from, to, toBefore } = changedBlocks(before, doc)
  const isOnlyIt =
    sound.has(before) &&
    to === toBefore &&
    doc.children
      .slice(from, to)
      .every((block, i) => block.isTextblock && block.type === before.child(from + i).type && isSound(block))
  if (isOnlyIt) sound.add(doc)
  return isOnlyIt
}

/**
 * Whatever is pasted, dropped or built: nothing stays in a document that its file couldn't hold. The editor itself
 * looks no deeper than the edges of what it puts in.
 */
export const Mending = Extension.create({
  name: 'mending',
  // What the others make of a change is looked at too.
  priority: -1,

  addProseMirrorPlugins: () => [
    new Plugin({
      appendTransaction(changes, before, now) {
        // What others append to this repair leads to no further one: two that never agree would go on for ever.
        if (!changes.some((change) => change.docChanged && !change.getMeta('appendedTransaction')))
          return null
        const { doc, tr } = now
        if (isOnlyText(before.doc, doc)) return null
        if (!isSound(doc, before.doc)) mendParts(tr)
        // Each block of a wholly new document would be looked for everywhere in the old one.
        const isNew = doc.firstChild !== before.doc.firstChild && doc.lastChild !== before.doc.lastChild
        if (tr.docChanged || fixTables(now, isNew ? undefined : before)) mendTables(tr)
        return tr.docChanged ? tr : null
      },
    }),
  ],
})

function mendParts(tr: Transaction): void {
  const unsound: { at: number; node: Node }[] = []
  tr.doc.descendants((node, at) => {
    const isHere = !node.type.validContent(node.content)
    if (isHere) unsound.push({ at: at + 1, node })
    return !isHere && !isSound(node)
  })
  // From the end, so that the places before stay where they are.
  for (const { at, node } of unsound.reverse())
    tr.replaceWith(at, at + node.content.size, mend(node, () => {}).content)
}
