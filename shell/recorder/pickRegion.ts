import type { Image } from 'node-screenshots'
import { recorderRegion } from '../../bridge/recorder'
import type { Area, Desk } from '../host/desk/desk'
import type { OpenDoor } from '../host/doors'
import type { Engine } from '../host/engine'
import { openHiddenPage } from '../host/hiddenPage'
import type { Display } from './displays'

/** Lets the user drag a box on a frozen picture of a display; null when they think better of it. */
export async function pickRegion(
  engine: Engine,
  openDoor: OpenDoor,
  desk: Desk,
  display: Display,
  image: Image,
): Promise<Area | null> {
  let settle = (_area: Area | null) => {}
  const picked = new Promise<Area | null>((resolve) => {
    settle = resolve
  })
  const pixels = new Uint8Array(await image.toRaw())
  const glass = await desk.openGlass(display.area, {
    takesPointer: true,
    onPointer: (act) => void door.tell(recorderRegion.onPointer, act),
  })
  const letKeysGo = desk.holdKeys({ Escape: () => settle(null) })
  const door = openDoor(recorderRegion, {
    regionImg: () => ({ w: image.width, h: image.height, scale: display.scale, pixels }),
    async paint(parts) {
      await Promise.all(parts.map(({ pixels: part, ...area }) => glass.paint(area, part)))
      return true
    },
    regionDone(area) {
      settle(area)
      return true
    },
  })
  const page = await openHiddenPage(engine, '/recorder.html?region', door)
  if (!page) settle(null)
  try {
    return await picked
  } finally {
    letKeysGo()
    glass.close()
    await page?.close()
  }
}
