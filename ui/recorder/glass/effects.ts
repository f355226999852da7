import { type DrawTool, type RecArea, recorderFx } from '../../../bridge/recorder'
import { connect } from '../../shell/door'
import type { Place } from './areas'
import { drawInk, extend, type InkStroke, inkArea, isWorthKeeping } from './ink'
import { KEYS_MS, keyCapsLight, type PressedKeys } from './keyCaps'
import {
  haloLight,
  LASER_MS,
  type Laser,
  type Light,
  laserLight,
  RIPPLE_MS,
  type Ripple,
  rippleLight,
} from './lights'
import { createSurface } from './surface'

/** The page of what lies over the recorded screen: ink, and lights that fade. */

const MOST_KEYS = 3

const { api } = connect(recorderFx)!
const { w, h, scale, opt } = await api.fxInfo()
const whole: RecArea = { x: 0, y: 0, w, h }
const { context, touch } = createSurface(w, h, api.paint)
/** The finished strokes: lights move over them without their being drawn again. */
const sheet = new OffscreenCanvas(w, h).getContext('2d') as unknown as CanvasRenderingContext2D

let tool: DrawTool = 'pen'
let color = '#ef4444'
let ink: InkStroke[] = []
let drawn: InkStroke | null = null
let lasers: Laser[] = []
let ripples: Ripple[] = []
let pressed: PressedKeys[] = []
let halo: Place | null = null

let changed: RecArea[] = []
let lit: RecArea[] = []
let isDue = false

function change(...areas: RecArea[]): void {
  changed.push(...areas)
  if (isDue) return
  isDue = true
  requestAnimationFrame(drawFrame)
}

/** What fades by itself; what has faded is forgotten. */
function fadingLights(now: number): Light[] {
  ripples = ripples.filter(({ since }) => now - since < RIPPLE_MS)
  pressed = pressed.filter(({ since }) => now - since < KEYS_MS)
  for (const laser of lasers) laser.points = laser.points.filter(({ at }) => now - at < LASER_MS)
  lasers = lasers.filter(({ points, isHeld }) => points.length || isHeld)
  return [
    ...ripples.map((ripple) => rippleLight(ripple, now, scale)),
    ...lasers.filter(({ points }) => points.length).map((laser) => laserLight(laser, now, scale)),
    ...(pressed.length ? [keyCapsLight(context, pressed, { w, h, scale }, now)] : []),
  ]
}

function drawFrame(): void {
  isDue = false
  const fading = fadingLights(performance.now())
  const lights = halo ? [haloLight(halo, scale), ...fading] : fading
  const areas = [...changed, ...lit, ...lights.map(({ area }) => area)]
  changed = []
  lit = lights.map(({ area }) => area)

  context.save()
  context.beginPath()
  for (const { x, y, w, h } of areas) context.rect(x - 2, y - 2, w + 4, h + 4)
  context.clip()
  context.clearRect(0, 0, w, h)
  context.drawImage(sheet.canvas, 0, 0)
  if (drawn) drawInk(context, drawn, scale)
  for (const light of lights) light.draw(context)
  context.restore()
  for (const area of areas) touch(area)
  if (fading.length) change()
}

function keepInk(strokes: InkStroke[]): void {
  ink = strokes
  sheet.clearRect(0, 0, w, h)
  for (const stroke of ink) drawInk(sheet, stroke, scale)
  change(whole)
}

function finishStroke(): void {
  for (const laser of lasers) laser.isHeld = false
  if (!drawn) return
  const stroke = drawn
  drawn = null
  if (isWorthKeeping(stroke)) {
    ink.push(stroke)
    drawInk(sheet, stroke, scale)
  }
  change(inkArea(stroke, scale))
}

api.onPointer(({ kind, button, x, y }) => {
  const place = { x, y }
  const held = lasers.find(({ isHeld }) => isHeld)
  if (kind === 'up') finishStroke()
  else if (kind === 'move') {
    if (held) held.points.push({ ...place, at: performance.now() })
    if (drawn) change(extend(drawn, place, scale))
  } else if (button === 'left') {
    finishStroke()
    if (tool === 'laser') lasers.push({ points: [{ ...place, at: performance.now() }], isHeld: true })
    else drawn = { tool, color, points: [place] }
    change(...(drawn ? [inkArea(drawn, scale)] : []))
  }
})

api.onFx(({ click, cursor, keys, draw }) => {
  const since = performance.now()
  if (click && opt.click) ripples.push({ x: click.x, y: click.y, isRight: click.b === 2, since })
  if (cursor !== undefined && opt.halo) halo = cursor
  if (keys && opt.keys) pressed = [...pressed, { parts: keys, since }].slice(-MOST_KEYS)
  if (draw) {
    tool = draw.tool ?? tool
    color = draw.color ?? color
    if (!draw.on) finishStroke()
    if (draw.undo) keepInk(ink.slice(0, -1))
    if (draw.clear) {
      drawn = null
      keepInk([])
    }
  }
  change()
})
