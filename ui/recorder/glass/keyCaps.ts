import type { Light } from './lights'

export interface PressedKeys {
  parts: readonly string[]
  since: number
}

export const KEYS_MS = 1700
const FADING_MS = 350
const CAP = { height: 44, padding: 14, gap: 8, between: 18, letters: 20 }
/** From the lower edge, of the screen's height. */
const ABOVE = 0.07

/** The combinations of keys that were just pressed, side by side at the bottom. */
export function keyCapsLight(
  context: CanvasRenderingContext2D,
  pressed: readonly PressedKeys[],
  screen: { w: number; h: number; scale: number },
  now: number,
): Light {
  const { scale } = screen
  const font = `600 ${CAP.letters * scale}px "Segoe UI", "Noto Sans", sans-serif`
  context.font = font
  let x = 0
  const caps = pressed.flatMap(({ parts, since }, i) => {
    if (i) x += CAP.between * scale
    const opacity = Math.min(1, Math.max(0, (since + KEYS_MS - now) / FADING_MS))
    return parts.map((text) => {
      const width = Math.max(CAP.height * scale, context.measureText(text).width + 2 * CAP.padding * scale)
      const cap = { text, opacity, x, width }
      x += width + CAP.gap * scale
      return cap
    })
  })
  const width = x - CAP.gap * scale
  const height = CAP.height * scale
  const left = (screen.w - width) / 2
  const top = screen.h * (1 - ABOVE) - height
  return {
    area: {
      x: Math.floor(left) - 4,
      y: Math.floor(top) - 4,
      w: Math.ceil(width) + 8,
      h: Math.ceil(height) + 8,
    },
    draw(context) {
      context.save()
      context.font = font
      context.textAlign = 'center'
      context.textBaseline = 'middle'
      for (const cap of caps) {
        context.globalAlpha = cap.opacity
        context.fillStyle = '#111820'
        context.strokeStyle = '#5fd0b5'
        context.lineWidth = 2 * scale
        context.beginPath()
        context.roundRect(left + cap.x, top, cap.width, height, 9 * scale)
        context.fill()
        context.stroke()
        context.fillStyle = '#fff'
        context.fillText(cap.text, left + cap.x + cap.width / 2, top + height / 2)
      }
      context.restore()
    },
  }
}
