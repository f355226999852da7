import { promisify } from 'node:util'
import x11, { type Client, type Display, type Shape, type XEvent } from 'x11'
import { cutShape } from './cutShape'
import { type Area, type Desk, type Glass, type GlassOptions, type PointerAct, splitKey } from './desk'

/** With opacity beside the colours. */
const DEPTH = 32
const TRUE_COLOR = 4
const ZPIXMAP = 2
const INPUT_ONLY = 2
/** One message to the server takes 16 MB at most. */
const LARGEST_IMAGE = 8 * 1024 * 1024

const MODIFIERS: Record<string, number> = { Shift: 1, Ctrl: 4, Alt: 8 }
/** Caps Lock and Num Lock count as modifiers: a key is meant with and without them. */
const LOCKS = [0, 2, 16, 18]
const KEYSYMS: Record<string, number> = { Escape: 0xff1b }

const POINTER_ACTS: Record<string, PointerAct['kind']> = {
  ButtonPress: 'down',
  MotionNotify: 'move',
  ButtonRelease: 'up',
}
const BUTTONS = { 1: 'left', 3: 'right' } as const

const connect = (): Promise<Display> =>
  new Promise((resolve, reject) => {
    x11.createClient((error, display) => (error ? reject(error) : resolve(display))).on('error', reject)
  })

/** A window for pixels: they lie in its background, so that the server restores them by itself. */
function createGlass(
  { client: X, screen: [screen] }: Display,
  shape: Shape,
  first: Area,
  isTaking: boolean,
  isMixed: boolean,
): Glass & { touched: number } {
  const visual = Number(
    Object.entries(screen.depths[DEPTH] ?? {}).find(
      ([, { class: kind, klass }]) => (kind ?? klass) === TRUE_COLOR,
    )?.[0],
  )
  const [id, touched, colormap, gc] = [X.AllocID(), X.AllocID(), X.AllocID(), X.AllocID()]
  let area = first
  let pixmap = 0
  let holes: ReturnType<typeof cutShape> | undefined

  const clear = () => {
    if (pixmap) X.FreePixmap(pixmap)
    pixmap = X.AllocID()
    X.CreatePixmap(pixmap, screen.root, DEPTH, area.w, area.h)
  }
  const erase = () => {
    X.PolyFillRectangle(pixmap, gc, [0, 0, area.w, area.h])
    X.ChangeWindowAttributes(id, { backgroundPixmap: pixmap })
    X.ClearArea(id, 0, 0, 0, 0, 0)
    holes?.close()
    holes = isMixed ? undefined : cutShape(X, shape, id, area)
  }
  const touch = (isTouched: boolean) => (isTouched ? X.MapWindow(touched) : X.UnmapWindow(touched))

  clear()
  X.CreateColormap(colormap, screen.root, visual, 0)
  X.CreateGC(gc, pixmap, { foreground: 0 })
  X.CreateWindow(id, screen.root, area.x, area.y, area.w, area.h, 0, DEPTH, 1, visual, {
    overrideRedirect: 1,
    borderPixel: 0,
    colormap,
  })
  shape.Rectangles(shape.Op.Set, shape.Kind.Input, id, 0, 0, [])
  // The mouse is taken by a window that nobody sees: it has no holes.
  X.CreateWindow(touched, screen.root, area.x, area.y, area.w, area.h, 0, 0, INPUT_ONLY, 0, {
    overrideRedirect: 1,
    eventMask: x11.eventMask.ButtonPress | x11.eventMask.ButtonRelease | x11.eventMask.PointerMotion,
  })
  erase()
  X.MapWindow(id)
  touch(isTaking)

  return {
    touched,
    takePointer(takes) {
      isTaking = takes
      touch(takes)
    },
    paint({ x, y, w, h }, pixels) {
      const rows = Math.max(1, Math.floor(LARGEST_IMAGE / (4 * w)))
      for (let top = 0; top < h; top += rows) {
        const height = Math.min(rows, h - top)
        const part = Buffer.from(pixels.buffer, pixels.byteOffset + 4 * w * top, 4 * w * height)
        X.PutImage(ZPIXMAP, pixmap, gc, w, height, x, y + top, 0, DEPTH, part)
      }
      X.ClearArea(id, x, y, w, h, 0)
      holes?.cut({ x, y, w, h }, pixels)
      return promisify(X.QueryPointer).call(X, screen.root)
    },
    place(next) {
      const isResized = next.w !== area.w || next.h !== area.h
      area = next
      if (isResized) clear()
      for (const window of [id, touched]) X.MoveResizeWindow(window, area.x, area.y, area.w, area.h)
      if (isResized) erase()
    },
    show(isShown) {
      if (isShown) X.MapWindow(id)
      else X.UnmapWindow(id)
      touch(isShown && isTaking)
    },
    raise() {
      X.RaiseWindow(id)
      X.RaiseWindow(touched)
    },
    close() {
      X.DestroyWindow(id)
      X.DestroyWindow(touched)
      X.FreePixmap(pixmap)
      holes?.close()
      X.FreeGC(gc)
    },
  }
}

/** Grabs keys of the keyboard; each is known by its code and its modifiers. */
async function keyGrabs({ client: X, screen: [{ root }], min_keycode: first, max_keycode: last }: Display) {
  const symbols = await promisify(X.GetKeyboardMapping).call(X, first, last - first + 1)
  const held = new Map<string, () => void>()

  return {
    press: ({ keycode, buttons }: XEvent) => held.get(`${keycode} ${buttons & ~18 & 0xff}`)?.(),
    hold(key: string, act: () => void): () => void {
      const { modifiers, name } = splitKey(key)
      const symbol = KEYSYMS[name] ?? name.toLowerCase().charCodeAt(0)
      const code = first + symbols.findIndex((row) => row.includes(symbol))
      const modifier = modifiers.reduce((sum, one) => sum | MODIFIERS[one], 0)
      const id = `${code} ${modifier}`
      held.set(id, act)
      // Another program may have it already.
      for (const lock of LOCKS) X.GrabKey(root, 0, modifier | lock, code, 1, 1, () => {})
      return () => {
        held.delete(id)
        for (const lock of LOCKS) X.UngrabKey(root, code, modifier | lock)
      }
    },
  }
}

export async function openLinuxDesk(): Promise<Desk> {
  const display = await connect()
  const X: Client = display.client
  X.on('error', ({ message }) => {
    // A key that another program holds.
    if (message !== 'Bad access') console.error('x11', message)
  })
  const shape = await promisify(X.require).call(X, 'shape')
  const grabs = await keyGrabs(display)
  const mixer = await promisify(X.InternAtom).call(X, false, '_NET_WM_CM_S0')
  const glasses = new Map<number, GlassOptions['onPointer']>()

  X.on('event', (event) => {
    if (event.name === 'KeyPress') return grabs.press(event)
    const kind = POINTER_ACTS[event.name]
    const button = BUTTONS[event.keycode as keyof typeof BUTTONS] ?? 'other'
    if (kind) glasses.get(event.wid)?.({ kind, x: event.x, y: event.y, button })
  })

  return {
    canKeepOut: false,
    async openGlass(area, { takesPointer = false, onPointer }) {
      const isMixed = (await promisify(X.GetSelectionOwner).call(X, mixer)) !== 0
      const glass = createGlass(display, shape, area, takesPointer, isMixed)
      glasses.set(glass.touched, onPointer)
      return {
        ...glass,
        close() {
          glasses.delete(glass.touched)
          glass.close()
        },
      }
    },
    async pointer() {
      const { rootX, rootY } = await promisify(X.QueryPointer).call(X, display.screen[0].root)
      return { x: rootX, y: rootY }
    },
    displayCorners: () => null,
    holdKeys(keys) {
      const releases = Object.entries(keys).map(([key, act]) => grabs.hold(key, act))
      return () => {
        for (const release of releases) release()
      }
    },
    close: () => X.terminate(),
  }
}
