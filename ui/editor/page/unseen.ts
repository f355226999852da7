import { drawNow, restDrawing, undrawnIn } from '../document/lazyDrawing'
import { boxesIn, drawBoxes, measureFormulas, unmeasured } from '../math/formulaBoxes'

/** So many formulas are measured and laid out at a time: more, and a key would wait; fewer, and each time costs the most. */
const MEASURED = 100
const LAID_OUT = 500
const PASSED_OVER = 200

/** The blocks with formulas: the engine lays them out only when they are near the screen. */
export function passedOver(text: HTMLElement): Set<Element> {
  const blocks = new Set<Element>()
  for (const formula of text.getElementsByClassName('math-node')) {
    let block = formula
    while (block.parentElement !== text) block = block.parentElement!
    if (!block.matches('.model-node')) blocks.add(block)
  }
  return blocks
}

/** Whether the block is laid out at the moment, with all of its formulas. */
export const isLaidOut = (block: Element): boolean =>
  block.firstElementChild?.checkVisibility({ contentVisibilityAuto: true }) === true &&
  !undrawnIn(block).length

const formulasIn = (element: Element) => element.getElementsByClassName('math-node').length

/**
 * Gives unseen blocks their real heights, which the engine then remembers: `remember` hears of them. Stops behind everything
 * that takes a moment.
 */
export function* layOutUnseen(
  blocks: readonly Element[],
  text: HTMLElement,
  remember: (block: Element) => void,
): Generator<unknown> {
  const formulas: HTMLElement[] = []
  for (const element of blocks.flatMap(undrawnIn)) {
    if (element.matches('.math-inline')) formulas.push(element as HTMLElement)
    else yield drawNow(element)
  }
  const boxes = boxesIn(text)
  const unknown = unmeasured(formulas, boxes)
  while (unknown.length) {
    const some = unknown.splice(0, MEASURED)
    while (!measureFormulas(some, text, boxes)) yield document.fonts.ready
    yield
  }
  // Other formulas may have just asked for their letters.
  while (document.fonts.status === 'loading') yield document.fonts.ready
  // Some were drawn meanwhile.
  for (const formula of blocks.flatMap(undrawnIn)) drawBoxes(formula as HTMLElement, boxes)

  let some: Element[] = []
  let count = 0
  for (const block of blocks) {
    laidOut.push(block.animate({ contentVisibility: ['visible', 'visible'] }, { fill: 'forwards' }))
    some.push(block)
    count += formulasIn(block) + 0.2
    if (count < LAID_OUT && block !== blocks.at(-1)) continue
    restDrawing()
    some.forEach(remember)
    yield
    some = []
    count = 0
  }
}

/** Blocks that are laid out though nobody sees them. An animation changes their look without the editor taking it for an edit. */
let laidOut: Animation[] = []

/** Lets the engine pass over unseen blocks again, a few at a time. It remembers their heights with the next frame. */
export function passOverUnseen(): void {
  const looks = laidOut
  laidOut = []
  const passOver = () => {
    for (const look of looks.splice(0, PASSED_OVER)) look.cancel()
    if (looks.length) requestIdleCallback(passOver)
  }
  requestAnimationFrame(() => requestIdleCallback(passOver))
}
