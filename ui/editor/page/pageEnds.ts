import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { drawNow } from '../document/lazyDrawing'
import { type BlockGroup, groupBlocks, isWidget } from './blockGroups'
import { type Block, isFloat, type Pages, paginate } from './paginate'
import './pageEnds.css'

/** Hears where every page begins, in pixels below the upper edge of the sheet on screen. */
export type OnPages = (tops: number[]) => void

/**
 * Shows where the printed pages end. The text stays in one piece; marks lie over it.
 *
 * Blocks that were never seen have no height yet, so they are laid out first, group by group.
 * All of this happens in idle moments, never while a key waits.
 */
export const PageEnds = Extension.create<{ onPages?: OnPages }>({
  name: 'pageEnds',

  addProseMirrorPlugins() {
    return [
      new Plugin({
        view: (view) => followPages(view, this.options.onPages),
        props: {
          handleScrollToSelection(view) {
            groupBlocks(view.dom).settle()
            return false
          },
        },
      }),
    ]
  },
})

/** In a pause of the typing as long as this, the page ends are looked for. */
const PAUSE = 300

/** Milliseconds of work, after which keys and the screen come first; a screen that takes longer gets no more than half. */
const WORK = 8
const MOST_WORK = 30

/** So many groups of a new document come first: they are what its reader sees. */
const FIRST = 1

/** Where the blocks of a group stand in it, with this content and look. */
interface Measured {
  nodes: Node[]
  look: string
  height: number
  places: { top: number; bottom: number }[]
  /** A picture beside the text stands in the way of the next group. */
  isOpen: boolean
}

function followPages(view: EditorView, onPages?: OnPages) {
  const marks = document.createElement('div')
  marks.className = 'page-ends'

  const groups = groupBlocks(view.dom)
  const measured = new WeakMap<BlockGroup, Measured>()
  /** What goes on at the moment; given up when the document changes. */
  let search: ReturnType<typeof findPages> | undefined
  let pause = 0
  let told = ''
  let isNew = true

  /** Looks at so many groups of blocks. Stops behind everything that takes a moment. */
  function* findPages(count: number): Generator<unknown, Pages> {
    const { dom, state } = view
    const zoom = dom.currentCSSZoom
    const { fontSize, lineHeight } = getComputedStyle(dom)
    const look = `${fontSize} ${lineHeight} ${dom.offsetWidth}`
    let index = 0
    const parts = groups
      .now()
      .slice(0, count)
      .map((group) => {
        const elements = group.blocks.filter((block) => !isWidget(block))
        return { group, elements, nodes: elements.map(() => state.doc.child(index++)) }
      })
    const isKnown = (part: (typeof parts)[0]) => {
      const { group, nodes } = part
      const known = measured.get(group)
      return (
        known?.look === look &&
        !(known.isOpen && part !== parts.at(-1)) &&
        known.nodes.length === nodes.length &&
        known.nodes.every((node, i) => node === nodes[i]) &&
        Math.abs(known.height - group.box.getBoundingClientRect().height / zoom) < 0.1
      )
    }
    const changed = new Set(parts.filter((part) => !isKnown(part)))
    // After a new formula the engine looks at all others before it lays out anything, so they are drawn together.
    for (const { elements } of changed) for (const element of elements) yield drawNow(element)
    for (const part of changed) {
      const { group, elements, nodes } = part
      let places = placesIn(group, elements, zoom)
      // New formulas have just asked for their letters.
      while (document.fonts.status === 'loading') {
        yield document.fonts.ready
        places = placesIn(group, elements, zoom)
      }
      const bottomOf = (some: typeof places) => Math.max(0, ...some.map(({ bottom }) => bottom))
      const height = bottomOf(places)
      const isOpen = height > bottomOf(places.filter((_, i) => !isFloat({ node: nodes[i] }))) + 0.1
      measured.set(group, { nodes, look, height, places, isOpen })
      yield
      const next = parts[parts.indexOf(part) + 1]
      if (isOpen && next) {
        groups.join(group)
        parts.splice(parts.indexOf(next), 1)
        changed.delete(next)
        elements.push(...next.elements)
        nodes.push(...next.nodes)
        // Comes once more, at the end.
        changed.delete(part)
        changed.add(part)
      }
    }
    tellHeights(parts.map(({ group }) => group))

    const origin = dom.getBoundingClientRect().top
    const blocks = parts.flatMap(({ group, elements, nodes }) => {
      const start = (group.box.getBoundingClientRect().top - origin) / zoom
      const { places } = measured.get(group)!
      return elements.map((element, i): Block => {
        const { top, bottom } = places[i]
        return { element, node: nodes[i], top: start + top, bottom: start + bottom }
      })
    })
    return yield* paginate(blocks, dom)
  }

  /** All at once, since the engine then paints the page anew. */
  const tellHeights = (groups: BlockGroup[]) => {
    const zoom = view.dom.currentCSSZoom
    const heightOf = (group: BlockGroup) => measured.get(group)!.height
    // It cuts the number off to 64ths of a pixel.
    for (const group of groups) group.box.style.containIntrinsicHeight = `${heightOf(group) + 1 / 256}px`
    // Groups that it has seen keep the height they had then, until they are hidden.
    const mistaken = groups.filter(
      (group) => Math.abs(group.box.getBoundingClientRect().height / zoom - heightOf(group)) > 0.1,
    )
    for (const { box } of mistaken) box.style.contentVisibility = 'hidden'
    view.dom.getBoundingClientRect()
    for (const { box } of mistaken) box.style.contentVisibility = ''
  }

  /** Lays out the blocks, also when nobody sees them. */
  const placesIn = ({ box }: BlockGroup, elements: Element[], zoom: number) => {
    const origin = box.getBoundingClientRect().top
    return elements.map((element) => {
      const { top, bottom } = element.getBoundingClientRect()
      return { top: (top - origin) / zoom, bottom: (bottom - origin) / zoom }
    })
  }

  const start = async () => {
    pause = 0
    const { dom } = view
    const page = dom.parentElement
    if (!page?.isConnected || !dom.offsetWidth || matchMedia('print').matches) return
    if (marks.parentElement !== page) page.append(marks)
    if (isNew) {
      const pages = await finish(findPages(FIRST))
      if (!pages) return
      show(pages)
      isNew = false
    }
    const pages = await finish(findPages(Number.POSITIVE_INFINITY))
    if (!pages) return
    const tops = show(pages)
    if (tops.join() !== told) onPages?.(tops)
    told = tops.join()
  }

  /** Answers nothing when the search was given up. */
  const finish = async (pages: ReturnType<typeof findPages>): Promise<Pages | undefined> => {
    search = pages
    let begun = performance.now()
    let work = WORK
    let step = pages.next()
    while (!step.done) {
      await step.value
      const paused = performance.now()
      if (paused - begun > work) {
        await ('scheduler' in globalThis ? scheduler.yield() : new Promise((resolve) => setTimeout(resolve)))
        begun = performance.now()
        work = Math.min(Math.max(WORK, begun - paused), MOST_WORK)
      }
      if (search !== pages) return
      step = pages.next()
    }
    return step.value
  }

  /** Answers where the pages begin on the sheet. */
  const show = ({ ends, starts }: Pages): number[] => {
    const onPage = (y: number) => Math.round(view.dom.offsetTop + y)
    showMarks(marks, new Map(ends.map((end) => [onPage(end), starts.indexOf(end) + 1])))
    return starts.map(onPage)
  }

  const stop = () => {
    clearTimeout(pause)
    pause = 0
    search = undefined
  }
  const startIn = (ms: number) => {
    stop()
    pause = window.setTimeout(start, ms)
  }
  const observer = new ResizeObserver(() => {
    pause ||= window.setTimeout(start, PAUSE)
  })
  observer.observe(view.dom)
  const fontsCame = () => startIn(0)
  document.fonts.addEventListener('loadingdone', fontsCame)

  return {
    update: (_: EditorView, before: { doc: Node }) => {
      const { doc } = view.state
      if (before.doc === doc) return
      groups.settle()
      isNew ||=
        doc.childCount > 1 &&
        doc.firstChild !== before.doc.firstChild &&
        doc.lastChild !== before.doc.lastChild
      startIn(isNew ? 0 : PAUSE)
    },
    destroy() {
      stop()
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', fontsCame)
      marks.remove()
    },
  }
}

/** Draws a line across the sheet where a page begins, with its number in the margin. */
function showMarks(marks: HTMLElement, pages: Map<number, number>): void {
  const wanted = [...pages].join(' ')
  if (wanted === marks.dataset.shown) return
  marks.dataset.shown = wanted
  marks.replaceChildren(
    ...Array.from(pages, ([top, page]) => {
      const mark = document.createElement('div')
      mark.style.top = `${top}px`
      mark.textContent = `Trang ${page}`
      return mark
    }),
  )
}
