import { expect, test } from 'vitest'
import { sheetGeometry } from '../geometry'
import { DEFAULT_LAYOUT, SHEET_PRESETS } from '../layout'
import { readAnswers, readGroups } from '../readOut'
import type { Shot } from '../testing/camera'
import { gradePhotos } from '../testing/gradePhotos'
import { createPhotographer, printSheet } from '../testing/photographer'
import { createPhotoReader } from './photoReaders'

const photographer = createPhotographer()
const reader = createPhotoReader()

test('photos of filled sheets are read rightly, and never wrongly without a warning', {
  timeout: 300_000,
}, async () => {
  const { answers, wrong, silent, unreadable, faults } = await gradePhotos(24, 1, 3)
  expect({ silent, unreadable }, faults.join('\n')).toEqual({ silent: 0, unreadable: 0 })
  expect(wrong / answers).toBeLessThan(0.005)
})

test('a folded sheet that was photographed at an angle is refused rather than read a row off', async () => {
  const { silent, faults } = await gradePhotos(10, 301, 3, { crease: 10, tilt: 22 })
  expect(silent, faults.join('\n')).toBe(0)
})

test.each([
  ['circled', 'ringed' as const, 0.9],
  ['ticked, on a sheet that fills a third of the picture', 'ticked' as const, 0.35],
])('answers that are %s are read, and the teacher is told', async (_, way, fills) => {
  const layout = SHEET_PRESETS[0].cfg
  const answers = Object.fromEntries(
    sheetGeometry(layout).groups.map(({ id, bubbles }, i) => [id, bubbles[i % bubbles.length].val]),
  )
  const { photo } = await photographer.take({
    seed: 5,
    layout,
    print: await printSheet(layout),
    answers,
    way,
    shot: { megapixels: 12, fills, tilt: 5, shadow: 0, glare: 0, crease: 0, blur: 0.1, noise: 4 },
  })
  const reading = await reader.read(photo)
  if ('error' in reading) throw new Error(reading.error)
  const read = readGroups(reading.marks, {}, reading.layout).map(({ group, value }) => [group.id, value])
  expect(Object.fromEntries(read)).toEqual(answers)
  const { issues } = readAnswers(reading.marks, {}, reading.layout)
  expect(issues.map(({ msg }) => msg)).toContainEqual(expect.stringContaining('thay vì tô kín'))
})

/** A photo of the printed sheet after `draw` has spoilt it. */
async function spoilt(draw: (context: OffscreenCanvasRenderingContext2D) => void, shot: Partial<Shot> = {}) {
  const print = await printSheet(DEFAULT_LAYOUT)
  const canvas = new OffscreenCanvas(print.width, print.height)
  const context = canvas.getContext('2d')!
  context.drawImage(print, 0, 0)
  context.scale(print.width / 210, print.width / 210)
  context.fillStyle = '#fff'
  draw(context)
  const still = { megapixels: 3, tilt: 5, shadow: 0, glare: 0, crease: 0, ...shot }
  const order = { seed: 1, layout: DEFAULT_LAYOUT, print: canvas.transferToImageBitmap(), shot: still }
  const { photo } = await photographer.take(order)
  return photo
}

test.each([
  ['without a corner', () => spoilt((c) => c.fillRect(180, 270, 30, 27)), 'thấy đủ 6 ô vuông đen'],
  ['without its strip', () => spoilt((c) => c.fillRect(25, 275, 150, 20)), 'Chụp lại rõ phần chân phiếu'],
  ['out of focus', () => spoilt(() => {}, { blur: 2 }), 'chụp lại cho rõ nét'],
  ['that is no picture', async () => new Blob(['?']), 'chụp hoặc gửi lại ảnh này'],
])('a photo %s tells what to do', async (_, take, advice) => {
  expect(await reader.read(await take())).toEqual({ error: expect.stringContaining(advice) })
})
