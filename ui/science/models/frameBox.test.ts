import { expect, test } from 'vitest'
import { besideQuestion, docked, dragged, type Grip, onScreen, readFrameBox, usualBox } from './frameBox'

const FROM = { x: 100, y: 100, w: 400, h: 300 }
const SCREEN = { w: 1366, h: 768 }

test.each<[Grip, number, number, object]>([
  ['move', 100, 0, { x: 200 }],
  ['move', -9999, -9999, { x: 80 - 400, y: 0 }],
  ['move', 9999, 9999, { x: 1366 - 80, y: 768 - 40 }],
  ['se', 50, 60, { w: 450, h: 360 }],
  // The corner across stays, at the smallest size and at the upper edge of the screen too.
  ['nw', 9999, 9999, { x: 180, y: 160, w: 320, h: 240 }],
  ['n', 0, -9999, { y: 0, h: 400 }],
])('a drag of %s by %i, %i', (grip, dx, dy, change) => {
  expect(dragged(grip, FROM, dx, dy, SCREEN)).toEqual({ ...FROM, ...change })
})

test('the window opens on the screen, whatever screen it was left on', () => {
  for (const screen of [SCREEN, { w: 1280, h: 720 }, { w: 800, h: 600 }])
    for (const box of [
      onScreen({ x: 3000, y: 2000, w: 1900, h: 1000 }, screen),
      onScreen({ x: -300, y: -50, w: 500, h: 300 }, screen),
      usualBox(screen),
      besideQuestion(screen),
      docked('left', screen),
      docked('right', screen),
    ]) {
      expect(Math.min(box.x, box.y)).toBeGreaterThanOrEqual(0)
      expect(box.x + box.w).toBeLessThanOrEqual(screen.w)
      expect(box.y + box.h).toBeLessThanOrEqual(screen.h)
    }
  expect(readFrameBox({ ...FROM, w: 150 })).toBeNull()
  expect(readFrameBox({ ...FROM, h: 'x' })).toBeNull()
})
