import type { UiohookKeyboardEvent, UiohookMouseEvent } from 'uiohook-napi'
import { type DrawRequest, type FxMessage, type FxOptions, recorderFx } from '../../bridge/recorder'
import type { Desk } from '../host/desk/desk'
import type { OpenDoor } from '../host/doors'
import type { Engine } from '../host/engine'
import { openHiddenPage } from '../host/hiddenPage'
import { type Display, isInside } from './displays'
import { keyLabel, keyNames } from './keyLabels'

/** Without news from the hook the pointer is looked for so often. */
const LOOK_MS = 30
const NEWS_MS = 200
const MOVE_MS = 15
const RIGHT_BUTTON = 2

/** Hears the mouse and the keys of the whole desktop, until the answer is called; null where that can't be. */
async function hearInput(listeners: {
  mousedown: (event: UiohookMouseEvent) => void
  mousemove: (event: UiohookMouseEvent) => void
  keydown: (event: UiohookKeyboardEvent, names: ReadonlyMap<number, string>) => void
}): Promise<(() => void) | null> {
  try {
    const { uIOhook, UiohookKey } = await import('uiohook-napi')
    const names = keyNames(UiohookKey)
    uIOhook.on('mousedown', listeners.mousedown)
    uIOhook.on('mousemove', listeners.mousemove)
    uIOhook.on('keydown', (event) => listeners.keydown(event, names))
    uIOhook.start()
    return () => {
      uIOhook.removeAllListeners()
      uIOhook.stop()
    }
  } catch (error) {
    console.error('recorder', error)
    return null
  }
}

export interface Effects {
  /** The recording runs: clicks and keys are shown from now on. */
  start(): Promise<void>
  draw(drawing: DrawRequest): void
  toggleDrawing(): void
  close(): Promise<void>
}

interface EffectsOptions {
  desk: Desk
  engine: Engine
  openDoor: OpenDoor
  display: Display
  opt: FxOptions
  onDrawing(on: boolean): void
}

/** Lies over the recorded display, and so in the video: clicks, keys, a light around the pointer, and ink. */
export async function openEffects(options: EffectsOptions): Promise<Effects> {
  const { desk, engine, openDoor, display, opt, onDrawing } = options
  const { area, scale } = display
  const { w, h } = area
  let isDrawing = false
  let letKeysGo = () => {}
  let stopHearing: (() => void) | null = null
  let looking: ReturnType<typeof setInterval> | undefined
  let isClosed = false

  const glass = await desk.openGlass(area, {
    onPointer: (act) => void door.tell(recorderFx.onPointer, act),
  })
  const door = openDoor(recorderFx, {
    fxInfo: () => ({ w, h, scale, opt }),
    async paint(parts) {
      if (!isClosed) await Promise.all(parts.map(({ pixels, ...part }) => glass.paint(part, pixels)))
      return true
    },
  })
  const page = await openHiddenPage(engine, '/recorder.html?fx', door, false)
  const tell = (message: FxMessage) => void door.tell(recorderFx.onFx, message)
  const here = (point: { x: number; y: number }) =>
    isInside(area, point) ? { x: point.x - area.x, y: point.y - area.y } : null

  function draw(drawing: DrawRequest): void {
    const on = drawing.on ?? isDrawing
    if (on !== isDrawing) {
      isDrawing = on
      glass.takePointer(on)
      letKeysGo()
      letKeysGo = on
        ? desk.holdKeys({ Escape: () => draw({ on: false }), 'Ctrl+Z': () => draw({ undo: true }) })
        : () => {}
      onDrawing(on)
    }
    tell({ draw: { ...drawing, on } })
  }

  return {
    draw,
    toggleDrawing: () => draw({ on: !isDrawing }),

    async start() {
      let moved = 0
      if (opt.halo) {
        looking = setInterval(async () => {
          if (performance.now() - moved > NEWS_MS) tell({ cursor: here(await desk.pointer()) })
        }, LOOK_MS)
      }
      if (!opt.click && !opt.halo && !opt.keys) return
      const stop = await hearInput({
        mousedown(event) {
          const at = opt.click && !isDrawing && here(event)
          if (at) tell({ click: { ...at, b: event.button === RIGHT_BUTTON ? 2 : 1 } })
        },
        mousemove(event) {
          if (!opt.halo || performance.now() - moved < MOVE_MS) return
          moved = performance.now()
          tell({ cursor: here(event) })
        },
        keydown(event, names) {
          const keys = opt.keys && keyLabel(names, event)
          if (keys) tell({ keys })
        },
      })
      if (isClosed) stop?.()
      else stopHearing = stop
    },

    async close() {
      isClosed = true
      clearInterval(looking)
      letKeysGo()
      stopHearing?.()
      glass.close()
      await page?.close()
    },
  }
}
