import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { drawNow } from '../document/lazyDrawing'
import { type Block, layOutCopies, type Pages, paginate } from './paginate'
import './pageEnds.css'

/** Hears where every page begins, in pixels below the upper edge of the sheet on screen. */
export type OnPages = (tops: number[]) => void

/**
 * Shows where the printed pages end. The text stays in one piece; marks lie over it.
 *
 * Blocks that were never seen have no height yet, so they are laid out first, a few at a time.
 * All of this happens in idle moments, never while a key waits.
 */
export const PageEnds = Extension.create<{ onPages?: OnPages }>({
  name: 'pageEnds',

  addProseMirrorPlugins() {
    return [new Plugin({ view: (view) => followPages(view, this.options.onPages) })]
  },
})

/** In a pause of the typing as long as this, the page ends are looked for. */
const PAUSE = 300

/** Milliseconds of work, after which keys and the screen come first; a screen that takes longer gets no more than half. */
const WORK = 8
const MOST_WORK = 30

/** So many blocks of a new document come first: they are what its reader sees. */
const FIRST = 60

/** How many formulas are laid out in one go; a block without any counts as little as it costs. */
const AT_A_TIME = 10
const weight = (element: Element) => 0.2 + element.querySelectorAll('.math-node').length

/** How high a block is with this content and look. */
interface Measured {
  node: Node
  look: string
  height: number
  /** Without its padding, as the engine wants to be told. */
  inner: number
}

function followPages(view: EditorView, onPages?: OnPages) {
  const marks = document.createElement('div')
  marks.className = 'page-ends'

  const measured = new WeakMap<Element, Measured>()
  /** What goes on at the moment; given up when the document changes. */
  let search: ReturnType<typeof findPages> | undefined
  let pause = 0
  let told = ''
  let lastLook = ''
  let isNew = true

  /** Looks at so many blocks. Stops behind everything that takes a moment. */
  function* findPages(count: number): Generator<unknown, Pages> {
    const { dom, state } = view
    const { fontSize, lineHeight } = getComputedStyle(dom)
    const look = `${fontSize} ${lineHeight} ${dom.offsetWidth}`
    if (look !== lastLook) guessOneLine()
    lastLook = look
    const elements = [...dom.children].filter((element) => !element.matches('.ProseMirror-widget'))
    elements.length = Math.min(elements.length, state.doc.childCount, count)

    const changed = new Map<Element, Node>()
    let room = AT_A_TIME
    for (const [i, element] of elements.entries()) {
      const node = state.doc.child(i)
      const known = measured.get(element)
      if (element.matches('.model-node') || (known?.node === node && known.look === look)) continue
      // Figures in cells, which may have to load their drawing code.
      if (element.querySelector('.model-node')) yield drawNow(element)
      changed.set(element, node)
      room -= weight(element)
      if (room > 0) continue
      measure(changed, look)
      yield
      changed.clear()
      room = AT_A_TIME
    }
    if (changed.size) measure(changed, look)

    const place = () => {
      const zoom = dom.currentCSSZoom
      const origin = dom.getBoundingClientRect().top
      return elements.map((element, i): Block => {
        const { top, bottom } = element.getBoundingClientRect()
        return {
          element,
          node: state.doc.child(i),
          top: (top - origin) / zoom,
          bottom: (bottom - origin) / zoom,
        }
      })
    }
    const blocks = place()
    const mistaken = blocks.filter(({ element, top, bottom }) => {
      const { height = 0 } = measured.get(element) ?? {}
      return height && Math.abs(bottom - top - height) > 0.1
    })
    if (!mistaken.length) return yield* paginate(blocks, dom)
    while (mistaken.length) {
      tellHeights(mistaken.splice(0, 100).map(({ element }) => element))
      yield
    }
    return yield* paginate(place(), dom)
  }

  /** The engine then guesses most unseen blocks right. */
  const guessOneLine = () => {
    const { probe, copies } = layOutCopies([document.createElement('p')], view.dom)
    view.dom.style.setProperty('--unseen', `${innerHeight(copies[0])}px`)
    probe.remove()
  }

  /** On copies, since the engine lays out nothing that isn't seen. */
  const measure = (changed: Map<Element, Node>, look: string) => {
    const { probe, copies } = layOutCopies([...changed.keys()], view.dom)
    for (const [i, [element, node]] of [...changed].entries()) {
      const { height } = copies[i].getBoundingClientRect()
      // Formulas have just asked for their letters; when these come, everything starts again.
      if (document.fonts.status === 'loading') break
      measured.set(element, { node, look, height, inner: innerHeight(copies[i]) })
    }
    probe.remove()
  }

  /** The engine guesses the heights of blocks that it hasn't seen, and keeps the old ones of those that changed since. */
  const tellHeights = (elements: Element[]) => {
    const told = elements.map((element) => {
      const { inner } = measured.get(element)!
      const size = { containIntrinsicHeight: Array(2).fill(`${inner}px`) }
      // An animation changes the look of an element without the editor taking it for an edit.
      const look = element.animate({ ...size, contentVisibility: ['hidden', 'hidden'] }, { fill: 'forwards' })
      return { effect: look.effect as KeyframeEffect, size }
    })
    // Hidden for a moment, they lose the heights that the engine has seen itself.
    view.dom.getBoundingClientRect()
    for (const { effect, size } of told) effect.setKeyframes(size)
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
        await new Promise((resolve) => setTimeout(resolve))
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
      if (before.doc !== view.state.doc) startIn(PAUSE)
    },
    destroy() {
      stop()
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', fontsCame)
      marks.remove()
    },
  }
}

/** The engine reckons in 64ths of a pixel, yet tells a rounded number. */
const innerHeight = (element: Element) =>
  Math.round(Number.parseFloat(getComputedStyle(element).height) * 64) / 64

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
