import type { Node } from '@tiptap/pm/model'
import type { EditorView } from '@tiptap/pm/view'
import type { Block } from './columns'
import { isLaidOut, layOutUnseen, passedOver } from './unseen'

/** What a block looked like when it was last laid out. */
interface Seen {
  node: Node
  look: string
}

export type SeenBlocks = WeakMap<Element, Seen>

/** So many blocks are measured at a time. */
const MEASURED = 2000

/** The first blocks of the document, as they stand on the screen. */
export function firstBlocks({ dom, state }: EditorView, count: number): Element[] {
  const elements = [...dom.children].filter((element) => !element.matches('.ProseMirror-widget'))
  return elements.slice(0, Math.min(state.doc.childCount, count))
}

/** Gives the blocks their real heights, where they have changed since they were last seen. */
export function* layOut(
  { dom, state }: EditorView,
  elements: readonly Element[],
  seen: SeenBlocks,
): Generator<unknown, void> {
  const { fontSize, lineHeight } = getComputedStyle(dom)
  const places = new Map(elements.map((element, i) => [element, i]))
  const lookOf = (element: Element) => `${fontSize} ${lineHeight} ${element.getBoundingClientRect().width}`
  const remember = (block: Element) => {
    seen.set(block, { node: state.doc.child(places.get(block)!), look: lookOf(block) })
  }
  const unseen: Element[] = []
  for (const block of passedOver(dom)) {
    const known = seen.get(block)
    const place = places.get(block)
    if (place === undefined || (known?.node === state.doc.child(place) && known.look === lookOf(block)))
      continue
    if (isLaidOut(block)) remember(block)
    else unseen.push(block)
  }
  yield* layOutUnseen(unseen, dom, remember)
}

/** Where the blocks stand, in pixels below the beginning of the text. */
export function* measure(
  { dom, state }: EditorView,
  elements: readonly Element[],
): Generator<unknown, Block[]> {
  const zoom = dom.currentCSSZoom
  const blocks: Block[] = []
  while (blocks.length < elements.length) {
    // Its reader may have scrolled meanwhile.
    const origin = dom.getBoundingClientRect().top
    for (const element of elements.slice(blocks.length, blocks.length + MEASURED)) {
      const { top, bottom } = element.getBoundingClientRect()
      const node = state.doc.child(blocks.length)
      blocks.push({ element, node, top: (top - origin) / zoom, bottom: (bottom - origin) / zoom })
    }
    yield
  }
  return blocks
}
