import { writeFile } from 'node:fs/promises'
import type { Image } from 'node-screenshots'
import type { RecItem, RecShotOptions, RecShotReply } from '../../bridge/recorder'
import { fileAdvice } from '../fileAdvice'
import type { Area, Point } from '../host/desk/desk'
import { type Display, displayAt, findDisplay, listDisplays } from './displays'
import type { Recordings } from './recordings'

export interface ShotServices {
  recordings: Recordings
  pointer(): Promise<Point>
  pick(display: Display, image: Image): Promise<Area | null>
  /** Hides the program's window; answers how to bring it back, when it was there. */
  hideMain(): Promise<(() => Promise<void>) | null>
  copy(png: Buffer): Promise<void>
  onShot(item: RecItem, isUnseen: boolean): void
}

const FAULT = 'Không chụp được màn hình'

async function chosenPart(
  { pick }: ShotServices,
  display: Display,
  options: RecShotOptions,
): Promise<Image | null> {
  const image = await display.grab()
  if (!options.area) return image
  const part = await pick(display, image)
  return part && image.crop(part.x, part.y, part.w, part.h)
}

/** Takes a picture of a display or a part of it, into a file and onto the clipboard. */
export async function takeShot(services: ShotServices, options: RecShotOptions): Promise<RecShotReply> {
  const { recordings, pointer, hideMain, copy, onShot } = services
  const displays = await listDisplays()
  const display = options.displayId
    ? findDisplay(displays, options.displayId)
    : displayAt(displays, await pointer())
  if (!display) return { ok: false, error: FAULT }

  const showMain = options.hide === false ? null : await hideMain()
  try {
    const image = await chosenPart(services, display, options)
    if (!image) return { ok: false, cancel: true }
    const png = await image.toPng()
    const path = await recordings.freePath('pic', 'Anh', 'png')
    await writeFile(path, png, { flag: 'wx' })
    if (options.clip !== false) await copy(png).catch(console.error)
    const item = await recordings.add(path, { kind: 'pic', w: image.width, h: image.height })
    onShot(item, !showMain)
    return { ok: true, item }
  } catch (error) {
    return { ok: false, error: `${FAULT}. ${fileAdvice(error)}` }
  } finally {
    await showMain?.()
  }
}
