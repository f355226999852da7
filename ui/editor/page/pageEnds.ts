import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { endPageBehind } from '../questions/keepWithNext'
import { firstBlocks, layOut, measure, type SeenBlocks } from './measure'
import { type Pages, paginate } from './paginate'
import './pageEnds.css'
import { passOverUnseen } from './unseen'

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

/** The pages of a new document come before its next screens, as long as nobody presses a key. */
const RUSH = 400

/** So many blocks of a new document come first: they are what its reader sees. */
const FIRST = 60

declare global {
  interface Navigator {
    /** Not every browser has it. */
    scheduling?: { isInputPending(options: { includeContinuous: boolean }): boolean }
  }
}

/** Whether a key, a click or a scroll waits, as far as the browser tells. */
const isAwaited = () => navigator.scheduling?.isInputPending({ includeContinuous: true }) ?? true

function followPages(view: EditorView, onPages?: OnPages) {
  const marks = document.createElement('div')
  marks.className = 'page-ends'

  const seen: SeenBlocks = new WeakMap()
  /** What goes on at the moment; given up when the document changes. */
  let search: ReturnType<typeof findPages> | undefined
  let pause = 0
  let told = ''
  let isNew = true
  /** The size of the text whose page ends are known; none while it grows as its blocks get their real heights. */
  let size: string | undefined = ''
  const sizeNow = () => `${view.dom.offsetWidth} ${view.dom.offsetHeight}`

  /** Looks at so many blocks. Stops behind everything that takes a moment. */
  function* findPages(count: number): Generator<unknown, Pages> {
    size = undefined
    const elements = firstBlocks(view, count)
    yield* layOut(view, elements, seen)
    size = sizeNow()
    return yield* paginate(yield* measure(view, elements), view.dom)
  }

  const start = async () => {
    const due = pause
    // What was just pasted is shown first.
    if (!isNew) await new Promise((resolve) => requestIdleCallback(resolve, { timeout: PAUSE }))
    if (pause !== due) return
    pause = 0
    const { dom } = view
    const page = dom.parentElement
    if (!page?.isConnected || !dom.offsetWidth || matchMedia('print').matches) return
    if (marks.parentElement !== page) page.append(marks)
    if (isNew) {
      const pages = await finish(findPages(FIRST))
      if (!pages) return
      show(pages)
    }
    const pages = await finish(findPages(Number.POSITIVE_INFINITY))
    if (!pages) return
    isNew = false
    endPageBehind(view.state.doc, pages.beforeHanging)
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
      if (paused - begun > (isNew && !isAwaited() ? RUSH : work)) {
        await ('scheduler' in globalThis ? scheduler.yield() : new Promise((resolve) => setTimeout(resolve)))
        begun = performance.now()
        work = Math.min(Math.max(WORK, begun - paused), MOST_WORK)
      }
      if (search !== pages) break
      step = pages.next()
    }
    passOverUnseen()
    return step.done ? step.value : undefined
  }

  /** Answers where the pages begin on the sheet. */
  const show = ({ ends, starts }: Pages): number[] => {
    const onPage = (y: number) => Math.round(view.dom.offsetTop + y)
    const tops = starts.map(onPage)
    showMarks(marks, tops, new Set(ends.map(onPage)))
    return tops
  }

  const stop = () => {
    clearTimeout(pause)
    pause = 0
    search = undefined
  }
  const startIn = (ms: number) => {
    stop()
    size = ''
    pause = window.setTimeout(start, ms)
  }
  const observer = new ResizeObserver(() => {
    // A new document has just been shown.
    if (size !== undefined && size !== sizeNow()) pause ||= window.setTimeout(start, isNew ? 0 : PAUSE)
  })
  observer.observe(view.dom)
  const fontsCame = () => startIn(0)
  document.fonts.addEventListener('loadingdone', fontsCame)

  return {
    update: (_: EditorView, before: { doc: Node }) => {
      const { doc } = view.state
      if (before.doc === doc) return
      isNew ||=
        doc.childCount > 1 &&
        doc.firstChild !== before.doc.firstChild &&
        doc.lastChild !== before.doc.lastChild
      startIn(PAUSE)
    },
    destroy() {
      stop()
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', fontsCame)
      marks.remove()
    },
  }
}

/** Draws a line across the sheet where a page begins, with its number in the margin. Page breaks have their own line. */
function showMarks(marks: HTMLElement, tops: number[], ends: Set<number>): void {
  const wanted = tops.map((top) => (ends.has(top) ? top : -top)).join(' ')
  if (wanted === marks.dataset.shown) return
  marks.dataset.shown = wanted
  marks.replaceChildren(
    ...tops.slice(1).map((top, i) => {
      const mark = document.createElement('div')
      mark.className = ends.has(top) ? '' : 'on-purpose'
      mark.style.top = `${top}px`
      mark.textContent = `Trang ${i + 2}`
      return mark
    }),
  )
}
