import { type RecArea, recorderRegion } from '../../../bridge/recorder'
import { connect } from '../../shell/door'
import { boxOf, changedParts, type Place } from './areas'
import { createSurface } from './surface'

/** The page over a frozen screen, on which the user drags a box around what is to be taken. */

const LEAST = 9
const BEFORE = 'rgb(0 0 0 / 45%)'
const OUTSIDE = 'rgb(0 0 0 / 55%)'
const EDGE = 2
const HINT = 'Kéo chuột để chọn vùng · Esc để hủy'

const { api } = connect(recorderRegion)!
const { w, h, scale, pixels } = await api.regionImg()
const whole: RecArea = { x: 0, y: 0, w, h }
const screen = new OffscreenCanvas(w, h)
screen.getContext('2d')!.putImageData(new ImageData(new Uint8ClampedArray(pixels), w, h), 0, 0)

const { context, touch } = createSurface(w, h, api.paint)

/** White letters on a dark pill. Answers where it lies. */
function label(text: string, size: number, place: (width: number, height: number) => Place): RecArea {
  context.font = `${size * scale}px "Segoe UI", "Noto Sans", sans-serif`
  const padding = 10 * scale
  const [width, height] = [context.measureText(text).width + 2 * padding, (size + 12) * scale]
  const { x, y } = place(width, height)
  context.fillStyle = 'rgb(15 23 42 / 88%)'
  context.beginPath()
  context.roundRect(x, y, width, height, 7 * scale)
  context.fill()
  context.fillStyle = '#fff'
  context.textBaseline = 'middle'
  context.fillText(text, x + padding, y + height / 2)
  return boxOf({ x, y }, { x: x + width, y: y + height })
}

function drawScreen(dim: string, clear?: RecArea): void {
  context.drawImage(screen, 0, 0)
  context.fillStyle = dim
  context.fillRect(0, 0, w, h)
  if (clear) context.drawImage(screen, clear.x, clear.y, clear.w, clear.h, clear.x, clear.y, clear.w, clear.h)
}

function showHint(): void {
  drawScreen(BEFORE)
  label(HINT, 17, (width) => ({ x: (w - width) / 2, y: 28 * scale }))
  touch(whole)
}

let from: Place | null = null
let box: RecArea | null = null
let labelled: RecArea | null = null

function showBox(next: RecArea): void {
  drawScreen(OUTSIDE, next)
  context.strokeStyle = '#38bdf8'
  context.lineWidth = EDGE
  context.strokeRect(next.x, next.y, next.w, next.h)
  const isHigh = next.y < 34 * scale
  const name = label(`${next.w} × ${next.h}`, 13, () =>
    isHigh
      ? { x: next.x + 4 * scale, y: next.y + 4 * scale }
      : { x: next.x, y: Math.max(0, next.y - 30 * scale) },
  )
  for (const part of box ? changedParts(box, next, EDGE) : [whole]) touch(part)
  if (labelled) touch(labelled)
  touch(name)
  box = next
  labelled = name
}

api.onPointer(({ kind, button, x, y }) => {
  if (kind === 'down' && button === 'right') return void api.regionDone(null)
  if (kind === 'down' && button === 'left') from = { x, y }
  if (!from) return
  if (kind === 'move') showBox(boxOf(from, { x, y }))
  if (kind !== 'up' || button !== 'left') return
  const chosen = boxOf(from, { x, y })
  from = null
  if (chosen.w >= LEAST * scale && chosen.h >= LEAST * scale) return void api.regionDone(chosen)
  box = null
  showHint()
})

showHint()
