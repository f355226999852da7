import { type MessagePort, parentPort, receiveMessageOnPort, workerData } from 'node:worker_threads'
import koffi from 'koffi'
import { type Area, type PointerAct, splitKey } from './desk'
import {
  copyMemory,
  createBitmap,
  createDc,
  createWindow,
  currentThread,
  deleteDc,
  deleteObject,
  destroyWindow,
  dispatchMessage,
  getMessage,
  keepOut,
  peekMessage,
  readMemory,
  registerKey,
  releaseCapture,
  selectObject,
  setCapture,
  setStyle,
  setWindowPos,
  showWindow,
  unregisterKey,
  updateLayer,
} from './windowsCalls'

/** The thread that our windows and keys on Windows belong to: it sleeps until a message comes for them. */

export type Asked =
  | { is: 'open'; glass: number; area: Area; isKeptOut: boolean; takesPointer: boolean }
  | { is: 'paint'; glass: number; paint: number; part: Area; pixels: Uint8Array }
  | { is: 'place'; glass: number; area: Area }
  | { is: 'takePointer'; glass: number; takes: boolean }
  | { is: 'show'; glass: number; isShown: boolean }
  | { is: 'raise' | 'close'; glass: number }
  | { is: 'hold'; key: number; name: string }
  | { is: 'release'; key: number }

export type Told =
  | { is: 'ready'; thread: number }
  | { is: 'pointer'; glass: number; act: PointerAct }
  | { is: 'key'; key: number }
  | { is: 'painted'; paint: number }

/** Above all, layered, without a place in the taskbar, never active. */
const LOOK = 0x08080088
const CLICKS_PASS = 0x20
/** A frameless window of the system's own kind that hears the mouse. */
const STYLE = 0x80000100
const LOOK_INDEX = -20
const OUT_OF_PICTURES = 0x11
const TOPMOST = -1
/** Neither size nor place change, nor what is active. */
const ONLY_ORDER = 1 | 2 | 16
/** Without becoming active. */
const SHOWN = 8
const HIDDEN = 0
const BLEND = { op: 0, flags: 0, alpha: 255, format: 1 }

const MODIFIERS: Record<string, number> = { Alt: 1, Ctrl: 2, Shift: 4 }
const NO_REPEAT = 0x4000
const KEYS: Record<string, number> = { Escape: 0x1b }

const [WM_APP, WM_HOTKEY] = [0x8000, 0x312]
const MOUSE: Record<number, Pick<PointerAct, 'kind' | 'button'>> = {
  512: { kind: 'move', button: 'other' },
  513: { kind: 'down', button: 'left' },
  514: { kind: 'up', button: 'left' },
  // A second press soon after the first.
  515: { kind: 'down', button: 'left' },
  516: { kind: 'down', button: 'right' },
  517: { kind: 'up', button: 'right' },
  518: { kind: 'down', button: 'right' },
}

interface Pane {
  id: number
  window: number
  dc: number
  area: Area
  bitmap: number
  bits: number
  takesPointer: boolean
}

const panes = new Map<number, Pane>()
const tell = (told: Told) => parentPort!.postMessage(told)

function update({ window, dc, area }: Pane, part?: Area): void {
  const dirty = part && { left: part.x, top: part.y, right: part.x + part.w, bottom: part.y + part.h }
  updateLayer(window, {
    size: koffi.sizeof('LAYER'),
    target: 0,
    at: { x: area.x, y: area.y },
    extent: { cx: area.w, cy: area.h },
    source: dc,
    from: { x: 0, y: 0 },
    key: 0,
    blend: BLEND,
    flags: 2,
    dirty: dirty ?? null,
  })
}

function write(pane: Pane, part: Area, pixels: Uint8Array): void {
  const row = 4 * part.w
  // Clicks pass wherever nothing at all is painted.
  if (pane.takesPointer) for (let i = 3; i < pixels.length; i += 4) pixels[i] ||= 1
  for (let y = 0; y < part.h; y++) {
    const to = pane.bits + 4 * ((part.y + y) * pane.area.w + part.x)
    copyMemory(to, pixels.subarray(y * row, (y + 1) * row), row)
  }
}

/** From now on nothing behind it gets a click. */
function makeSolid(pane: Pane): void {
  const { w, h } = pane.area
  const pixels = new Uint8Array(4 * w * h)
  readMemory(pixels, pane.bits, pixels.length)
  write(pane, { x: 0, y: 0, w, h }, pixels)
  update(pane)
}

function newBitmap(pane: Pane): void {
  const { w, h } = pane.area
  const header = {
    // Its rows come from the top.
    size: 40,
    width: w,
    height: -h,
    planes: 1,
    bits: 32,
    compression: 0,
    bytes: 0,
    perX: 0,
    perY: 0,
    used: 0,
    important: 0,
  }
  const bits = [0]
  const bitmap = createBitmap(pane.dc, header, 0, bits, 0, 0)
  selectObject(pane.dc, bitmap)
  if (pane.bitmap) deleteObject(pane.bitmap)
  Object.assign(pane, { bitmap, bits: Number(bits[0]) })
  if (pane.takesPointer) makeSolid(pane)
  else update(pane)
}

/** Whoever asks for a glass that is closed means nothing any more. */
function withPane(glass: number, act: (pane: Pane) => void): void {
  const pane = panes.get(glass)
  if (pane) act(pane)
}

type Obey = { [Is in Asked['is']]: (asked: Extract<Asked, { is: Is }>) => void }

const obey: Obey = {
  open({ glass, area, isKeptOut, takesPointer }) {
    const { x, y, w, h } = area
    const look = LOOK | (takesPointer ? 0 : CLICKS_PASS)
    const window = createWindow(look, 'Static', 'Tesselo Editor', STYLE, x, y, w, h, 0, 0, 0, 0)
    const pane = { id: glass, window, dc: createDc(0), area, bitmap: 0, bits: 0, takesPointer }
    panes.set(glass, pane)
    if (isKeptOut) keepOut(window, OUT_OF_PICTURES)
    newBitmap(pane)
    showWindow(window, SHOWN)
  },
  paint({ glass, paint, part, pixels }) {
    withPane(glass, (pane) => {
      write(pane, part, pixels)
      update(pane, part)
    })
    tell({ is: 'painted', paint })
  },
  place: ({ glass, area }) =>
    withPane(glass, (pane) => {
      const isResized = area.w !== pane.area.w || area.h !== pane.area.h
      pane.area = area
      if (isResized) newBitmap(pane)
      else update(pane)
    }),
  takePointer: ({ glass, takes }) =>
    withPane(glass, (pane) => {
      pane.takesPointer = takes
      setStyle(pane.window, LOOK_INDEX, LOOK | (takes ? 0 : CLICKS_PASS))
      if (takes) makeSolid(pane)
    }),
  show: ({ glass, isShown }) =>
    withPane(glass, ({ window }) => void showWindow(window, isShown ? SHOWN : HIDDEN)),
  raise: ({ glass }) =>
    withPane(glass, ({ window }) => void setWindowPos(window, TOPMOST, 0, 0, 0, 0, ONLY_ORDER)),
  close: ({ glass }) =>
    withPane(glass, ({ window, dc, bitmap }) => {
      panes.delete(glass)
      destroyWindow(window)
      deleteDc(dc)
      deleteObject(bitmap)
    }),
  hold({ key, name: whole }) {
    const { modifiers, name } = splitKey(whole)
    const modifier = modifiers.reduce((sum, one) => sum | MODIFIERS[one], NO_REPEAT)
    registerKey(0, key, modifier, KEYS[name] ?? name.charCodeAt(0))
  },
  release: ({ key }) => void unregisterKey(0, key),
}

/** Two signed halves of a number. */
const pointOf = (both: number) => ({ x: (both << 16) >> 16, y: both >> 16 })

function hearMouse(window: number, message: number, place: number): void {
  const pane = [...panes.values()].find((one) => one.window === window)
  const act = MOUSE[message]
  if (!pane || !act) return
  // What is drawn goes on beside the window.
  if (act.kind === 'down') setCapture(window)
  if (act.kind === 'up') releaseCapture()
  tell({ is: 'pointer', glass: pane.id, act: { ...act, ...pointOf(Number(place)) } })
}

interface Message {
  hwnd: number
  message: number
  wParam: number
  lParam: number
}

const port = workerData as MessagePort
// Only a thread that has looked for messages gets any.
peekMessage({}, 0, 0, 0, 0)
tell({ is: 'ready', thread: currentThread() })
for (const message = {} as Message; getMessage(message, 0, 0, 0) > 0; ) {
  for (let asked = receiveMessageOnPort(port); asked; asked = receiveMessageOnPort(port)) {
    const { is } = asked.message as Asked
    ;(obey[is] as (asked: Asked) => void)(asked.message)
  }
  if (message.message === WM_APP) continue
  if (message.message === WM_HOTKEY) tell({ is: 'key', key: Number(message.wParam) })
  else if (MOUSE[message.message]) hearMouse(Number(message.hwnd), message.message, message.lParam)
  else dispatchMessage(message)
}
