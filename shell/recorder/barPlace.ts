import type { Area, Point } from '../host/desk/desk'
import type { Display } from './displays'

const GAP = 8

export interface BarPlace {
  area: Area
  /** It would be in the video: it only comes when the pointer goes to the upper edge. */
  isHiding: boolean
}

export interface BarOptions {
  display: Display
  region: Area | null
  displays: readonly Display[]
  /** Whether the system leaves our windows out of the video. */
  canKeepOut: boolean
}

const atTop = ({ area, scale }: Display, w: number, h: number): Area => ({
  x: area.x + Math.round((area.w - w) / 2),
  y: area.y + GAP * scale,
  w,
  h,
})

/** Where the bar stands while a display or a part of it is recorded; its size is that of a page. */
export function placeBar(
  { w, h }: { w: number; h: number },
  { display, region, displays, canKeepOut }: BarOptions,
): BarPlace {
  const on = (one: Display) => atTop(one, Math.round(w * one.scale), Math.round(h * one.scale))
  const area = on(display)
  if (canKeepOut) return { area, isHiding: false }
  if (region) {
    const gap = GAP * display.scale
    const top = display.area.y + region.y
    if (top >= area.y + area.h + gap) return { area, isHiding: false }
    const below = display.area.y + display.area.h - area.h - gap
    if (top + region.h + gap <= below) return { area: { ...area, y: below }, isHiding: false }
  }
  const other = displays.find((one) => one !== display)
  return other ? { area: on(other), isHiding: false } : { area, isHiding: true }
}

export const placeInMiddle = ({ area, scale }: Display, size: { w: number; h: number }): Area => {
  const [w, h] = [Math.round(size.w * scale), Math.round(size.h * scale)]
  return {
    x: area.x + Math.round((area.w - w) / 2),
    y: area.y + Math.round((area.h - h) / 2),
    w,
    h,
  }
}

/** So far from its usual place, but whole on a display. */
export const dragged = ({ x, y, w, h }: Area, by: Point, on: Area): Area => ({
  x: Math.max(on.x, Math.min(x + by.x, on.x + on.w - w)),
  y: Math.max(on.y, Math.min(y + by.y, on.y + on.h - h)),
  w,
  h,
})
