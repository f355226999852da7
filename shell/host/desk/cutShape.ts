import type { Client, Shape } from 'x11'
import type { Area } from './desk'

/** What is fainter than this would hide what lies behind it. */
const LEAST_OPACITY = 160
const BITMAP = 0

/** A bit for each pixel that is seen, in rows of whole words of 32 bits. */
function bitsOf({ w, h }: Area, pixels: Uint8Array): Buffer {
  const row = 4 * Math.ceil(w / 32)
  const bits = Buffer.alloc(row * h)
  for (let y = 0; y < h; y++)
    for (let x = 0; x < w; x++)
      if (pixels[4 * (y * w + x) + 3] >= LEAST_OPACITY) bits[y * row + (x >> 3)] |= 1 << (x & 7)
  return bits
}

export interface CutShape {
  /** These pixels have been painted. */
  cut(part: Area, pixels: Uint8Array): void
  close(): void
}

/** On a desktop that mixes no windows, ours has holes wherever nothing is painted. */
export function cutShape(X: Client, shape: Shape, window: number, { w, h }: Area): CutShape {
  const [mask, gc] = [X.AllocID(), X.AllocID()]
  X.CreatePixmap(mask, window, 1, w, h)
  X.CreateGC(gc, mask, { foreground: 0 })
  X.PolyFillRectangle(mask, gc, [0, 0, w, h])
  X.ChangeGC(gc, { foreground: 1, background: 0 })
  const apply = () => shape.Mask(shape.Op.Set, shape.Kind.Bounding, window, 0, 0, mask)
  apply()
  return {
    cut(part, pixels) {
      X.PutImage(BITMAP, mask, gc, part.w, part.h, part.x, part.y, 0, 1, bitsOf(part, pixels))
      apply()
    },
    close() {
      X.FreePixmap(mask)
      X.FreeGC(gc)
    },
  }
}
