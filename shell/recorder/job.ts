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
import type { OpenDoor } from '../host/doors'
import type { Engine } from '../host/engine'
import { openHiddenPage } from '../host/hiddenPage'
import { barWindow } from './barWindow'
import type { Display } from './displays'
import { finishMp4 } from './mp4/finishMp4'
import { soundForAll } from './mp4/soundForAll'
import type { Output } from './output'
import type { Recordings } from './recordings'

/** Less is no video. */
const LEAST_BYTES = 2000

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
  const bar = barWindow(desk, { display, displays, region, canKeepOut: desk.canKeepOut })
  let output: Output | undefined
  let size = { w: 0, h: 0 }
  let isOpus = false
  let isOver = false
  let settle = () => {}
  const ended = new Promise<void>((resolve) => {
    settle = resolve
  })

  /** Closes the file and judges it; the first call counts. */
  async function end(how: { dur: number; discard: boolean; aborted: boolean; error?: string }) {
    if (isOver) return
    isOver = true
    bar.close()
    door.close()
    void engine.close()
    const path = output?.path
    const lack = await output?.close(how.discard).catch(console.error)
    if (!how.discard && path?.endsWith('.mp4')) await finishMp4(path).catch(console.error)
    let item: RecItem | null = null
    const bytes = path ? (await stat(path).catch(() => ({ size: 0 }))).size : 0
    if (path && (how.discard || bytes < LEAST_BYTES)) await rm(path, { force: true }).catch(console.error)
    else if (path) item = await recordings.add(path, { kind: 'video', ...size, dur: how.dur })
    if (item && isOpus) soundForAll(item.path).catch(console.error)
    // A broadcast may have broken off, and its teacher not have been heard either.
    const faults = new Set([lack, how.error].filter(Boolean))
    options.onEnd({ item, aborted: how.aborted && !item, error: [...faults].join(' ') || undefined })
    settle()
  }

  const handlers: Handlers<typeof recorderBar> = {
    barInfo(): RecBarInfo {
      const { w: dispW, h: dispH } = display.area
      const live = config.live ? (config.live.platform ?? 'custom') : null
      return { ...config, region, live, dispW, dispH, isHiding: bar.isHiding }
    },
    async fileOpen(request) {
      size = { w: request.w, h: request.h }
      isOpus = request.ext === 'mp4' && request.audio && !config.live && /opus/.test(request.mime)
      output = await options.openOutput(request).catch((error) => void console.error('recorder', error))
      // Should the program end before the video does, it is found all the same.
      if (output?.path) await recordings.add(output.path, { kind: 'video', ...size }).catch(console.error)
      return output !== undefined
    },
    async chunk(bytes) {
      return (await output?.append(bytes)) ?? ''
    },
    size(w, h, top) {
      bar.size(w, h, top)
      return true
    },
    async drag() {
      await bar.drag()
      return true
    },
    started() {
      options.onStarted()
      return true
    },
    attend() {
      bar.attend()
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

  const door = openDoor(recorderBar, handlers)
  // Whoever ends the engine ends the recording; what lies on the disk is kept.
  engine.ended.then(() => end({ dur: 0, discard: false, aborted: true }))
  const page = await openHiddenPage(engine, '/recorder.html?bar', door, false)
  if (!page) {
    isOver = true
    throw new Error('The page that records does not load')
  }
  await bar.open(page.session)

  return {
    command: (what) => void door.tell(recorderBar.onCmd, what),
    tellLive(stat) {
      bar.need(stat.behind >= LATE)
      if (stat.ended) bar.attend(true)
      void door.tell(recorderBar.onLiveStat, stat)
    },
    tellDrawing: (on) => void door.tell(recorderBar.onDraw, { on }),
    raise: bar.raise,
    ended,
  }
}
