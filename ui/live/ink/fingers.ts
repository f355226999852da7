/** Whoever draws now, on whatever surface, and how that is taken back. */
interface Drawing {
  surface: Element
  pointer: number
  type: string
  drop: () => void
}

type Press = Pick<
  PointerEvent,
  'pointerId' | 'pointerType' | 'isPrimary' | 'width' | 'height' | 'timeStamp' | 'clientX' | 'clientY'
> & { target: EventTarget }

/** No finger is as broad as the side of a hand. */
const HAND_PX = 50
/** For so long after the pen a finger is the hand that holds it. */
const PEN_MS = 3000
/** A finger that stays longer without moving rests. */
const TAP_MS = 500
/** Fingers that lie still tremble. */
const STILL_PX = 6

let drawing: Drawing | null = null
let penAt = -Infinity
const fingers = new Map<number, { x: number; y: number; at: number; hasMoved: boolean }>()

function dropDrawing(): void {
  drawing?.drop()
  drawing = null
}

/** To be told of everything that a pen does, also above the surface. */
export function noticePen({ pointerType, timeStamp }: Pick<Press, 'pointerType' | 'timeStamp'>): void {
  if (pointerType === 'pen') penAt = timeStamp
}

/**
 * Answers whether this pointer may draw. A pen always may, and what a finger drew meanwhile was its hand. Two fingers
 * scroll, whatever tool is chosen.
 */
export function mayDraw(event: Press): boolean {
  const { pointerId, pointerType: type, isPrimary, width, height, timeStamp } = event
  noticePen(event)
  if (type !== 'touch') {
    fingers.clear()
    dropDrawing()
    return true
  }
  // What came before the first finger has ended, even when nobody told.
  if (isPrimary) fingers.clear()
  const isHand = Math.max(width, height) > HAND_PX || timeStamp - penAt < PEN_MS
  // A surface may be gone before the pen on it has let go.
  const isBusy = drawing?.surface.isConnected && drawing.type !== 'touch'
  if (isHand || isBusy) return false
  fingers.set(pointerId, { x: event.clientX, y: event.clientY, at: timeStamp, hasMoved: false })
  watch()
  dropDrawing()
  if (fingers.size === 1) return true
  scroller = scrollerAround(event.target as Element)
  return false
}

/** The pointer draws until it lets go; `drop` takes back what it has begun. */
export function draws(
  surface: Element,
  { pointerId: pointer, pointerType: type }: Press,
  drop: () => void,
): void {
  drawing = { surface, pointer, type, drop }
}

/** The pointer has let go. Answers whether it meant what it did, or only rested on the surface. */
export function hasDrawn({ pointerId, timeStamp, type }: Press & { type: string }): boolean {
  if (drawing?.pointer === pointerId) drawing = null
  const finger = fingers.get(pointerId)
  return !finger || (type !== 'pointercancel' && (finger.hasMoved || timeStamp - finger.at < TAP_MS))
}

let scroller: Element | null = null

function scrollerAround(element: Element | null): Element | null {
  for (let box = element; box; box = box.parentElement)
    if (box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY)) return box
  return null
}

function follow({ pointerId, clientX, clientY }: PointerEvent): void {
  const finger = fingers.get(pointerId)
  if (!finger) return
  if (!finger.hasMoved && Math.hypot(finger.x - clientX, finger.y - clientY) < STILL_PX) return
  finger.hasMoved = true
  if (fingers.size < 2) return
  // Each of them moves the page by its share, which the engine takes in whole pixels.
  const share = (way: number) => Math.trunc(way / fingers.size)
  const [left, top] = [share(finger.x - clientX), share(finger.y - clientY)]
  finger.x -= left * fingers.size
  finger.y -= top * fingers.size
  scroller?.scrollBy({ left, top, behavior: 'instant' })
}

/** Behind the surfaces, which first ask what a finger has done. */
function leave({ pointerId }: PointerEvent): void {
  fingers.delete(pointerId)
  if (fingers.size) return
  window.removeEventListener('pointermove', follow, true)
  window.removeEventListener('pointerup', leave)
  window.removeEventListener('pointercancel', leave)
}

function watch(): void {
  window.addEventListener('pointermove', follow, true)
  window.addEventListener('pointerup', leave)
  window.addEventListener('pointercancel', leave)
}
