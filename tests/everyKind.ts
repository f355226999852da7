import type { Editor } from '@tiptap/core'
import type { ContentMatch, Node, NodeType } from '@tiptap/pm/model'

declare const editor: Editor

/**
 * Runs in the program's page: a document with every kind of node and mark, by the rules of its schema alone, so that
 * a new kind is tried from its first day. The numbers, from 0 to 1, decide what stands in what.
 */
export function everyKind(numbers: number[]): object {
  const { schema } = editor
  const { nodes, marks, topNodeType } = schema
  let drawn = 0
  const draw = () => numbers[drawn++ % numbers.length]
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(draw() * items.length)]
  // Blocks within blocks are what goes wrong most.
  const isFrame = (type: NodeType) => !type.isLeaf && !type.isTextblock

  const attributes = ({ spec }: NodeType) =>
    Object.fromEntries(
      Object.entries(spec.attrs ?? {}).map(([name, { default: usual }]) => [
        name,
        // A formula, or the text that a figure was built from.
        usual === '' ? pick(['x^2', '\\frac{1}{2}', 'y=x^3-3x']) : usual,
      ]),
    )
  const make = (type: NodeType, depth: number, wanted?: NodeType): Node => {
    if (type.isText) {
      const text = pick(['Câu 1. ', 'một', ' hai ', 'A. ', '—'])
      return schema.text(text, draw() < 0.5 ? [pick(Object.values(marks)).create()] : [])
    }
    const content: Node[] = []
    const count = 1 + Math.floor(draw() * 3)
    let match: ContentMatch = type.contentMatch
    while (!match.validEnd || (content.length < count && match.edgeCount)) {
      const edges = Array.from({ length: match.edgeCount }, (_, i) => match.edge(i).type)
      const next =
        edges.find((edge) => edge === wanted) ??
        (depth > 3
          ? (edges.find(({ isText }) => isText) ?? match.defaultType ?? edges[0])
          : pick([...edges, ...edges.filter(isFrame), ...edges.filter(isFrame)]))
      content.push(make(next, depth + 1))
      match = match.matchType(next)!
    }
    return type.create(
      attributes(type),
      content.map((node) => node.mark(type.allowedMarks(node.marks))),
    )
  }

  const blocks = Object.values(nodes).flatMap((type) => {
    const around = topNodeType.contentMatch.findWrapping(type)
    return around ? [{ place: draw(), block: make(around[0] ?? type, 0, around[1] ?? type) }] : []
  })
  blocks.sort((a, b) => a.place - b.place)
  return topNodeType
    .create(
      null,
      blocks.map(({ block }) => block),
    )
    .toJSON()
}
