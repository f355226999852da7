import type { Area, Desk, Point } from '../host/desk/desk'
import { showPage } from '../host/desk/shownPage'
import type { Session } from '../host/engine'
import { type BarOptions, dragged, placeBar, placeInMiddle } from './barPlace'
import { displayAt, isInside } from './displays'

const COUNTDOWN = { w: 460, h: 320 }
const POINTER_MS = 150
const DRAG_MS = 30
const READING_MS = 8000

/** The control bar on the desktop. First it counts down in the middle. */
export function barWindow(desk: Desk, options: BarOptions) {
  const { display, displays } = options
  let place = placeBar(COUNTDOWN, options)
  let area = placeInMiddle(display, COUNTDOWN)
  let shown: Awaited<ReturnType<typeof showPage>> | undefined
  let watching: ReturnType<typeof setInterval> | undefined
  let dragging: ReturnType<typeof setInterval> | undefined
  /** How far from its usual place the teacher has dragged it, and onto which display. */
  let own: { by: Point; on: Area } | undefined
  let isNeeded = false
  let heardUntil = 0

  function put(): void {
    area = own ? dragged(place.area, own.by, own.on) : place.area
    shown?.place(area)
  }

  /**
   * A bar that would be in the video comes when the pointer is at the upper edge, and stays while it is on it. What
   * can't wait it tells all the same.
   */
  function watchPointer(): void {
    if (watching) return
    let isShown = false
    shown?.show(false)
    watching = setInterval(async () => {
      const pointer = await desk.pointer()
      const { x, w, h } = area
      const reach = isShown ? area.y + h + 20 - display.area.y : 4
      const isNear = isInside({ x: x - 20, y: display.area.y, w: w + 40, h: reach }, pointer)
      if (isNear) heardUntil = Math.min(heardUntil, performance.now() + READING_MS)
      const isWanted = isNear || isNeeded || performance.now() < heardUntil
      if (isWanted !== isShown && watching) shown?.show(isWanted)
      isShown = isWanted
    }, POINTER_MS)
  }

  return {
    isHiding: place.isHiding,

    async open(page: Session): Promise<void> {
      shown = await showPage(page, desk, area, display.scale)
    },

    size(w: number, h: number, top: boolean): void {
      place = placeBar({ w, h }, options)
      if (top) put()
      else {
        area = placeInMiddle(display, { w, h })
        shown?.place(area)
      }
      if (top && place.isHiding) watchPointer()
    },

    /** Follows the mouse until its button is let go. */
    async drag(): Promise<void> {
      const from = await desk.pointer()
      const [x, y] = [area.x - place.area.x - from.x, area.y - place.area.y - from.y]
      clearInterval(dragging)
      dragging = setInterval(async () => {
        if (!shown?.isHeld()) return clearInterval(dragging)
        const to = await desk.pointer()
        own = { by: { x: x + to.x, y: y + to.y }, on: displayAt(displays, to)?.area ?? display.area }
        put()
      }, DRAG_MS)
    },

    /** It has something to say that can't wait. */
    need(isNow: boolean): void {
      isNeeded = isNow
    },

    /** The same for as long as it takes to read it, or until somebody has come to look. */
    attend(untilSeen = false): void {
      heardUntil = untilSeen ? Number.POSITIVE_INFINITY : performance.now() + READING_MS
    },

    raise: () => shown?.raise(),

    close(): void {
      clearInterval(watching)
      clearInterval(dragging)
      watching = undefined
      shown?.close()
      shown = undefined
    },
  }
}
