import { drawEntered } from '../document/lazyDrawing'
import style from './blockGroups.css?inline'

/** Neighbouring blocks of a text, which the engine lays out and paints, or passes over, as one. */
export interface BlockGroup {
  box: HTMLElement
  slot: HTMLSlotElement
  blocks: Element[]
  weight: number
}

export interface BlockGroups {
  /** From above to below. */
  now(): BlockGroup[]
  /** Shows all new blocks, so that their places can be asked for. */
  settle(): void
  /** Makes one group of this one and the next. */
  join(group: BlockGroup): void
}

/** At a key, the engine looks at the blocks of one group and at all groups: for 300 pages, this is the least. */
const FULL = 64

/** Formulas take longer than lines. */
const weigh = (block: Element) => 1 + block.getElementsByClassName('math-node').length

export const isWidget = (block: Element): boolean => block.classList.contains('ProseMirror-widget')

const look = new CSSStyleSheet()
look.replaceSync(style)

const known = new WeakMap<HTMLElement, BlockGroups>()

/**
 * Lays out a text in groups of its blocks. The groups stand in its shadow tree, so that for the editor and everybody
 * else the blocks are still children of the text.
 */
export function groupBlocks(text: HTMLElement): BlockGroups {
  const grouped = known.get(text)
  if (grouped) return grouped
  const root = text.attachShadow({ mode: 'closed', slotAssignment: 'manual' })
  root.adoptedStyleSheets = [look]
  const groupOf = new WeakMap<Node, BlockGroup>()
  const groupIn = new WeakMap<Node, BlockGroup>()

  const addGroup = (behind: BlockGroup | undefined) => {
    const box = document.createElement('div')
    const group = { box, slot: box.appendChild(document.createElement('slot')), blocks: [], weight: 0 }
    groupIn.set(box, group)
    root.insertBefore(box, behind ? behind.box.nextSibling : root.firstChild)
    return group
  }
  const assign = (group: BlockGroup) => {
    group.slot.assign(...group.blocks)
    group.box.style.setProperty('--blocks', String(group.blocks.length))
  }
  /**
   * Groups take new blocks when all are there: every time takes as long as all blocks, and the engine dies of slots that
   * change while a large paste comes in.
   */
  const late = new Set<BlockGroup>()
  const settle = () => {
    late.forEach(assign)
    late.clear()
  }
  const fill = (group: BlockGroup) => {
    if (!late.size) queueMicrotask(settle)
    late.add(group)
  }
  /** Takes blocks over from another group, or new ones. */
  const put = (group: BlockGroup, at: number, blocks: readonly Element[]) => {
    group.blocks.splice(at, 0, ...blocks)
    for (const block of blocks) {
      groupOf.set(block, group)
      group.weight += weigh(block)
    }
  }

  const remove = (block: Element) => {
    const group = groupOf.get(block)
    if (!group) return
    groupOf.delete(block)
    group.blocks.splice(group.blocks.indexOf(block), 1)
    group.weight -= weigh(block)
    if (!group.blocks.length) group.box.remove()
    if (isWidget(block)) group.box.classList.remove('raised')
  }
  const add = (block: Element) => {
    remove(block)
    const before = groupOf.get(block.previousSibling!)
    const after = groupOf.get(block.nextSibling!)
    const isWithin = before && before === after
    const group = [before, after].find((one) => one && (isWithin || one.weight < FULL)) ?? addGroup(before)
    const { blocks } = group
    put(group, group === before ? blocks.indexOf(block.previousElementSibling!) + 1 : 0, [block])
    if (group.weight > 2 * FULL && blocks.length > 1) {
      const rest = addGroup(group)
      put(rest, 0, blocks.splice(blocks.length >> 1))
      group.weight -= rest.weight
      fill(rest)
    }
    fill(group)
    if (isWidget(block)) group.box.classList.add('raised')
  }
  let last: BlockGroup | undefined
  for (const block of text.children) {
    if (!last || last.weight >= FULL) last = addGroup(last)
    put(last, last.blocks.length, [block])
  }
  const now = () => {
    const groups = Array.from(root.children, (box) => groupIn.get(box)!)
    // An input method that writes over selected blocks takes them away itself.
    const lost = groups.flatMap(({ blocks }) => blocks.filter((block) => block.parentNode !== text))
    lost.forEach(remove)
    return groups.filter(({ blocks }) => blocks.length)
  }
  now().forEach(assign)

  // The editor puts and takes its blocks in these ways, and may ask for their places at once.
  text.insertBefore = (block, next) => {
    Node.prototype.insertBefore.call(text, block, next)
    add(block as Node as Element)
    return block
  }
  text.removeChild = (block) => {
    Node.prototype.removeChild.call(text, block)
    remove(block as Node as Element)
    return block
  }
  root.addEventListener(
    'contentvisibilityautostatechange',
    (event) => {
      const group = groupIn.get(event.target as Node)
      if (group && !(event as ContentVisibilityAutoStateChangeEvent).skipped) drawEntered(group.blocks)
    },
    { capture: true },
  )

  // An input method writes only in what is laid out, and the caret may have come from far away.
  text.addEventListener('compositionstart', () => {
    let block = getSelection()!.anchorNode
    while (block && block.parentNode !== text) block = block.parentNode
    const box = block && groupOf.get(block)?.box
    if (!box) return
    box.style.contentVisibility = 'visible'
    text.addEventListener('compositionend', () => box.style.removeProperty('content-visibility'), {
      once: true,
    })
  })

  const groups: BlockGroups = {
    now,
    settle,
    join(group) {
      const next = groupIn.get(group.box.nextSibling!)!
      next.box.remove()
      put(group, group.blocks.length, next.blocks)
      assign(group)
    },
  }
  known.set(text, groups)
  return groups
}
