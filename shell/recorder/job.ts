import { rm, stat } from 'node:fs/promises'
import {
  type DrawRequest,
  LATE,
  type LiveStat,
  type RecBarInfo,
  type RecConfig,
  type RecFileRequest,
  type RecItem,
  recorderBar,
} from '../../bridge/recorder'
import type { Handlers } from '../../bridge/request'
import type { Area, Desk } from '../host/desk/desk'
import { showPage } from '../host/desk/shownPage'
import type { OpenDoor } from '../host/doors'
import type { Engine } from '../host/engine'
import { openHiddenPage } from '../host/hiddenPage'
import { placeBar, placeInMiddle } from './barPlace'
import { type Display, isInside } from './displays'
import { finishMp4 } from './mp4/finishMp4'
import type { Output } from './output'
import type { Recordings } from './recordings'

const COUNTDOWN = { w: 300, h: 300 }
/** Less is no video. */
const LEAST_BYTES = 2000
const POINTER_MS = 150

export interface JobOptions {
  config: RecConfig
  display: Display
  displays: readonly Display[]
  region: Area | null
  desk: Desk
  /** It captures the display, and ends with the job. */
  engine: Engine & { close(): Promise<void> }
  openDoor: OpenDoor
  recordings: Recordings
  openOutput(request: RecFileRequest): Promise<Output>
  onStarted(): void
  onDraw(drawing: DrawRequest): void
  /** The file is closed; `error` tells what the user should know. */
  onEnd(end: { item: RecItem | null; aborted: boolean; error?: string }): void
}

export interface Job {
  command(what: 'stop' | 'pause'): void
  tellDrawing(on: boolean): void
  tellLive(stat: LiveStat): void
  /** The bar stands above whatever was opened since. */
  raise(): void
  ended: Promise<void>
}

/** One recording: a page that records and is seen as the control bar, and its file. */
export async function openJob(options: JobOptions): Promise<Job> {
  const { config, display, displays, region, desk, engine, openDoor, recordings } = options
  const recorded = { display, displays, region, canKeepOut: desk.canKeepOut }
  let place = placeBar(COUNTDOWN, recorded)
  let area = placeInMiddle(display, COUNTDOWN)
  let shown: Awaited<ReturnType<typeof showPage>> | undefined
  let watching: ReturnType<typeof setInterval> | undefined
  let output: Output | undefined
  let size = { w: 0, h: 0 }
  let isOver = false
  let isLate = false
  let settle = () => {}
  const ended = new Promise<void>((resolve) => {
    settle = resolve
  })

  /** Closes the file and judges it; the first call counts. */
  async function end(how: { dur: number; discard: boolean; aborted: boolean; error?: string }) {
    if (isOver) return
    isOver = true
    clearInterval(watching)
    shown?.close()
    door.close()
    void engine.close()
    const path = output?.path
    const lack = await output?.close(how.discard).catch(console.error)
    if (!how.discard && path?.endsWith('.mp4')) await finishMp4(path).catch(console.error)
    let item: RecItem | null = null
    const bytes = path ? (await stat(path).catch(() => ({ size: 0 }))).size : 0
    if (path && (how.discard || bytes < LEAST_BYTES)) await rm(path, { force: true }).catch(console.error)
    else if (path) item = await recordings.add(path, { kind: 'video', ...size, dur: how.dur })
    options.onEnd({ item, aborted: how.aborted && !item, error: how.error || lack || undefined })
    settle()
  }

  const handlers: Handlers<typeof recorderBar> = {
    barInfo(): RecBarInfo {
      const { w: dispW, h: dispH } = display.area
      const live = config.live ? (config.live.platform ?? 'custom') : null
      return { ...config, region, live, dispW, dispH, isHiding: place.isHiding }
    },
    async fileOpen(request) {
      size = { w: request.w, h: request.h }
      output = await options.openOutput(request).catch((error) => void console.error('recorder', error))
      return output !== undefined
    },
    async chunk(bytes) {
      return (await output?.append(bytes)) ?? ''
    },
    size(w, h, top) {
      place = placeBar({ w, h }, recorded)
      area = top ? place.area : placeInMiddle(display, { w, h })
      shown?.place(area)
      if (top && place.isHiding) watchPointer()
      return true
    },
    started() {
      options.onStarted()
      return true
    },
    finish(dur, discard, fault) {
      void end({ dur, discard, aborted: false, error: fault || undefined })
      return true
    },
    error(message) {
      void end({ dur: 0, discard: true, aborted: true, error: message || 'Lỗi khi quay' })
      return true
    },
    draw(drawing) {
      options.onDraw(drawing)
      return true
    },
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
      const { x, w, h } = place.area
      const reach = isShown ? place.area.y + h + 20 - display.area.y : 4
      const isNear = isInside({ x: x - 20, y: display.area.y, w: w + 40, h: reach }, pointer)
      const isNeeded = isNear || isLate
      if (isNeeded !== isShown && !isOver) shown?.show(isNeeded)
      isShown = isNeeded
    }, POINTER_MS)
  }

  const door = openDoor(recorderBar, handlers)
  // Whoever ends the engine ends the recording; what lies on the disk is kept.
  engine.ended.then(() => end({ dur: 0, discard: false, aborted: true }))
  const page = await openHiddenPage(engine, '/recorder.html?bar', door, false)
  if (!page) {
    isOver = true
    throw new Error('The page that records does not load')
  }
  shown = await showPage(page.session, desk, area, display.scale)

  return {
    command: (what) => void door.tell(recorderBar.onCmd, what),
    tellLive(stat) {
      isLate = stat.behind >= LATE
      void door.tell(recorderBar.onLiveStat, stat)
    },
    tellDrawing: (on) => void door.tell(recorderBar.onDraw, { on }),
    raise: () => shown?.raise(),
    ended,
  }
}
