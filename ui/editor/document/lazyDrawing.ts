/**
 * Formulas and figures are drawn when they come into view, the others in idle moments, so that a long document
 * opens at once and nothing waits for a scroll.
 */
const waiting = new Map<Element, () => unknown>()

/** As many as fill a screen are drawn with the document itself; they reset when the burst of new nodes is over. */
const AT_ONCE = 80
let drawnAtOnce = 0

export function drawSoon(element: Element, draw: () => unknown): void {
  if (drawnAtOnce === 0)
    setTimeout(() => {
      drawnAtOnce = 0
    })
  if (drawnAtOnce++ < AT_ONCE) draw()
  else {
    if (waiting.size === 0) requestIdleCallback(drawIdly)
    waiting.set(element, draw)
  }
}

const arrivals = new IntersectionObserver(
  (entries) => {
    for (const { isIntersecting, target } of entries) {
      if (!isIntersecting) continue
      arrivals.unobserve(target)
      drawNow(target)
    }
  },
  { rootMargin: '50%' },
)

/** For figures: they stand outside the blocks that tell when they come into view. */
export const drawOnArrival = (element: Element): void => arrivals.observe(element)

/**
 * Draws what still waits inside an element, or all of it: before the content is printed, copied or measured.
 * What needs to be loaded first comes with the promise, everything else at once.
 */
export function drawNow(within?: Element): Promise<unknown> {
  return Promise.all(Array.from(within ? undrawnIn(within) : waiting.keys(), finish))
}

/** What still waits inside an element. */
export const undrawnIn = (within: Element): Element[] =>
  [within, ...within.querySelectorAll('*')].filter((one) => waiting.has(one))

/** Until when nothing is drawn idly. */
let rest = 0

/** For a moment only what is seen is drawn: whoever lays out text that nobody sees has less of it. */
export function restDrawing(): void {
  rest = performance.now() + 100
}

function finish(element: Element): unknown {
  const draw = waiting.get(element)!
  waiting.delete(element)
  return draw()
}

/** Blocks that the engine has begun to lay out: they are on the screen, or not far from it. */
const entered: Element[] = []
const near = new Set<Element>()

function drawEntered(): void {
  const seen: Element[] = []
  for (const block of entered.splice(0)) {
    const { top, bottom } = block.getBoundingClientRect()
    if (bottom > 0 && top < innerHeight) seen.push(block)
    else {
      near.add(block)
      // It may be scrolled to before there is an idle moment for it.
      arrivals.observe(block)
    }
  }
  for (const block of seen) drawNow(block)
}

/** Milliseconds of idle drawing, for which a key may have to wait. */
const AT_A_TIME = 8

/** A little at a time, because the engine then lays out what is near. */
function drawIdly(): void {
  if (performance.now() < rest) {
    setTimeout(() => requestIdleCallback(drawIdly), 100)
    return
  }
  const [next] = near
  if (next) {
    near.delete(next)
    arrivals.unobserve(next)
    drawNow(next)
  } else {
    const end = performance.now() + AT_A_TIME
    for (const element of waiting.keys()) {
      finish(element)
      if (performance.now() > end) break
    }
  }
  if (waiting.size) requestIdleCallback(drawIdly)
  else {
    for (const block of near) arrivals.unobserve(block)
    near.clear()
  }
}

addEventListener('beforeprint', () => drawNow())
document.addEventListener(
  'contentvisibilityautostatechange',
  (event) => {
    if (!waiting.size || (event as ContentVisibilityAutoStateChangeEvent).skipped) return
    if (entered.push(event.target as Element) === 1) setTimeout(drawEntered)
  },
  { capture: true },
)
