/** A place on the desktop, in the pixels of the displays. */
export interface Area {
  x: number
  y: number
  w: number
  h: number
}

export interface Point {
  x: number
  y: number
}

export interface PointerAct extends Point {
  kind: 'down' | 'move' | 'up'
  button: 'left' | 'right' | 'other'
}

export interface GlassOptions {
  /** Where the system can do that. */
  isKeptOutOfPictures?: boolean
  /** It takes the mouse from the start; otherwise clicks pass through. */
  takesPointer?: boolean
  onPointer(act: PointerAct): void
}

/** A window of ours above all others that shows pixels, and where there are none what lies behind it. */
export interface Glass {
  /**
   * Colours lie in the order blue, green, red, opacity, and are multiplied by the opacity. Settles when they are on the
   * screen: who waits for that never paints faster than it can show.
   */
  paint(area: Area, pixels: Uint8Array): Promise<unknown>
  /** A new size begins without anything painted. */
  place(area: Area): void
  takePointer(takes: boolean): void
  show(isShown: boolean): void
  raise(): void
  close(): void
}

/** What a browser's windows can't do on the user's desktop. */
export interface Desk {
  /** Whether windows of ours can stay out of recordings. */
  canKeepOut: boolean
  openGlass(area: Area, options: GlassOptions): Promise<Glass>
  pointer(): Promise<Point>
  /** The upper left corners of the displays, in the order in which browsers count them; null when that is the usual one. */
  displayCorners(): Point[] | null
  /**
   * Hears such keys as "Ctrl+Alt+R" wherever they are pressed, until the answer is called. What another program holds
   * is left out.
   */
  holdKeys(keys: Record<string, () => void>): () => void
  close(): void
}

/** What a key consists of, the modifiers first. */
export function splitKey(key: string): { modifiers: string[]; name: string } {
  const parts = key.split('+')
  return { modifiers: parts.slice(0, -1), name: parts.at(-1)! }
}
