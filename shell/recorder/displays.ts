import type { Image, Monitor } from 'node-screenshots'
import type { Area, Point } from '../host/desk/desk'

export interface Display {
  id: string
  area: Area
  /** Pixels of the screen for each of a page. */
  scale: number
  isMain: boolean
  /** Its place in the system's list, from 1. */
  number: number
  grab(): Promise<Image>
}

/** The package comes ready for each system; where it is missing, there are no displays. */
const monitors = async (): Promise<Monitor[]> => {
  const { Monitor } = await import('node-screenshots')
  return Monitor.all()
}

/** The displays in the system's order. One of them is the main one. */
export async function listDisplays(): Promise<Display[]> {
  const all = await monitors().catch((error) => {
    console.error('recorder', error)
    return []
  })
  const main = Math.max(
    0,
    all.findIndex((one) => one.isPrimary()),
  )
  return all.map((monitor, i) => ({
    id: String(monitor.id()),
    area: { x: monitor.x(), y: monitor.y(), w: monitor.width(), h: monitor.height() },
    scale: monitor.scaleFactor() || 1,
    isMain: i === main,
    number: i + 1,
    grab: () => monitor.captureImage(),
  }))
}

export const findDisplay = (displays: readonly Display[], id?: string): Display | undefined =>
  displays.find((one) => one.id === id) ?? displays.find(({ isMain }) => isMain)

/** How a browser names a display to be captured: by its number, unless it is the only one. */
export function captureNumber(display: Display, corners: readonly Point[] | null): number {
  const { x, y } = display.area
  const found = corners?.findIndex((corner) => corner.x === x && corner.y === y) ?? -1
  return found < 0 ? display.number : found + 1
}

export const isInside = ({ x, y, w, h }: Area, point: Point): boolean =>
  point.x >= x && point.x < x + w && point.y >= y && point.y < y + h

/** The display that a point lies on, such as the pointer. */
export const displayAt = (displays: readonly Display[], point: Point): Display | undefined =>
  displays.find(({ area }) => isInside(area, point)) ?? findDisplay(displays)
