import { decode } from 'fast-png'
import type { Session } from '../engine'
import type { Area, Desk, Glass } from './desk'

const BUTTONS = { left: 1, right: 2, other: 4 }

/** A picture of the page as a glass takes it; the engine has multiplied the colours already. */
function pixelsOf(png: Buffer): { w: number; h: number; pixels: Uint8Array } {
  const { width: w, height: h, data, channels } = decode(png)
  const pixels = new Uint8Array(4 * w * h)
  for (let from = 0, to = 0; to < pixels.length; from += channels, to += 4) {
    pixels[to] = data[from + 2]
    pixels[to + 1] = data[from + 1]
    pixels[to + 2] = data[from]
    pixels[to + 3] = channels === 4 ? data[from + 3] : 255
  }
  return { w, h, pixels }
}

/** Shows a page of an engine without windows through a glass, and gives it the mouse. */
export async function showPage(
  page: Session,
  desk: Desk,
  first: Area,
  scale: number,
): Promise<Pick<Glass, 'place' | 'show' | 'raise' | 'close'> & { isHeld(): boolean }> {
  let area = first
  let held = 0

  const glass = await desk.openGlass(area, {
    isKeptOutOfPictures: true,
    takesPointer: true,
    onPointer({ kind, button, x, y }) {
      if (kind !== 'move') held = kind === 'down' ? BUTTONS[button] : 0
      const type = { down: 'mousePressed', move: 'mouseMoved', up: 'mouseReleased' } as const
      page
        .send('Input.dispatchMouseEvent', {
          type: type[kind],
          x: x / scale,
          y: y / scale,
          buttons: held,
          clickCount: 1,
          button: kind === 'move' ? 'none' : button === 'other' ? 'middle' : button,
        })
        .catch(() => {})
    },
  })
  const resize = () =>
    page.send('Emulation.setDeviceMetricsOverride', {
      width: Math.round(area.w / scale),
      height: Math.round(area.h / scale),
      deviceScaleFactor: scale,
      mobile: false,
    })

  page.on('Page.screencastFrame', ({ data, sessionId }) => {
    page.send('Page.screencastFrameAck', { sessionId }).catch(() => {})
    const { w, h, pixels } = pixelsOf(Buffer.from(data, 'base64'))
    // One of the size before may still come.
    if (w === area.w && h === area.h) glass.paint({ x: 0, y: 0, w, h }, pixels)
  })
  await page.send('Emulation.setDefaultBackgroundColorOverride', { color: { r: 0, g: 0, b: 0, a: 0 } })
  await resize()
  await page.send('Page.startScreencast', { format: 'png' })

  return {
    ...glass,
    isHeld: () => held > 0,
    place(next) {
      const isResized = next.w !== area.w || next.h !== area.h
      area = next
      glass.place(next)
      if (isResized) resize().catch(() => {})
    },
  }
}
