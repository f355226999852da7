/** The little of it that we use. */
declare module 'x11' {
  type Failed = Error | null
  type Done<Result = void> = (error: Failed, result: Result) => void

  export interface XEvent {
    name: string
    wid: number
    /** For the mouse the number of the button. */
    keycode: number
    x: number
    y: number
    /** The modifiers, also with keys. */
    buttons: number
  }

  export interface Shape {
    Kind: { Bounding: number; Input: number }
    Op: { Set: number }
    Mask(op: number, kind: number, window: number, x: number, y: number, bitmap: number): void
    Rectangles(op: number, kind: number, window: number, x: number, y: number, rectangles: number[][]): void
  }

  interface WindowLook {
    overrideRedirect?: number
    backgroundPixmap?: number
    borderPixel?: number
    colormap?: number
    eventMask?: number
  }

  export interface Client {
    on(event: 'event', listener: (event: XEvent) => void): void
    on(event: 'error' | 'end', listener: (error: Error) => void): void
    require(name: 'shape', done: Done<Shape>): void
    terminate(): void
    AllocID(): number
    CreateColormap(id: number, window: number, visual: number, alloc: number): void
    CreateWindow(
      id: number,
      parent: number,
      x: number,
      y: number,
      width: number,
      height: number,
      border: number,
      depth: number,
      kind: number,
      visual: number,
      look: WindowLook,
    ): void
    ChangeWindowAttributes(window: number, look: WindowLook): void
    DestroyWindow(window: number): void
    MapWindow(window: number): void
    UnmapWindow(window: number): void
    RaiseWindow(window: number): void
    MoveResizeWindow(window: number, x: number, y: number, width: number, height: number): void
    CreatePixmap(id: number, drawable: number, depth: number, width: number, height: number): void
    FreePixmap(pixmap: number): void
    CreateGC(id: number, drawable: number, values: { foreground?: number }): void
    FreeGC(id: number): void
    ChangeGC(id: number, values: { foreground?: number; background?: number }): void
    InternAtom(onlyIfThere: boolean, name: string, done: Done<number>): void
    GetSelectionOwner(selection: number, done: Done<number>): void
    PolyFillRectangle(drawable: number, gc: number, rectangle: number[]): void
    ClearArea(window: number, x: number, y: number, width: number, height: number, exposures: number): void
    PutImage(
      format: number,
      drawable: number,
      gc: number,
      width: number,
      height: number,
      x: number,
      y: number,
      pad: number,
      depth: number,
      data: Uint8Array,
    ): void
    QueryPointer(window: number, done: Done<{ rootX: number; rootY: number }>): void
    GetKeyboardMapping(first: number, count: number, done: Done<number[][]>): void
    GrabKey(
      window: number,
      ownerEvents: number,
      modifiers: number,
      key: number,
      pointerMode: number,
      keyboardMode: number,
      done: Done,
    ): void
    UngrabKey(window: number, key: number, modifiers: number): void
  }

  export interface Display {
    client: Client
    screen: { root: number; depths: Record<number, Record<number, { class?: number; klass?: number }>> }[]
    min_keycode: number
    max_keycode: number
  }

  const x11: {
    eventMask: Record<string, number>
    createClient(done: Done<Display>): Client
  }
  export default x11
}
