import { execFileSync } from 'node:child_process'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { listDisplays } from '../shell/recorder/displays'
import { goTo, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

withScreen()

const hand = (...acts: (string | number)[]) => execFileSync('xdotool', acts.map(String))
const isRed = ([red, green, blue]: number[]) => red > 180 && green < 120 && blue < 120

/** What a video shows in its last second, in two places. */
async function lastPictures(
  base64: string,
): Promise<{ duration: number; drawn: number[][]; beside: number[][] }> {
  const video = document.createElement('video')
  const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))
  video.src = URL.createObjectURL(new Blob([bytes], { type: 'video/mp4' }))
  await new Promise((resolve) => {
    video.onloadedmetadata = resolve
  })
  const { duration, videoWidth: width, videoHeight: height } = video
  const drawn: number[][] = []
  const beside: number[][] = []
  // A busy computer may still draw the picture of before when it says that it has found the new one.
  for (let before = 1; before > 0; before -= 0.15) {
    video.currentTime = duration - before
    await new Promise((resolve) => {
      video.onseeked = resolve
    })
    const context = new OffscreenCanvas(width, height).getContext('2d')!
    context.drawImage(video, 0, 0)
    const at = (x: number, y: number) => [...context.getImageData(x, y, 1, 1).data.slice(0, 3)]
    drawn.push(at(700, 500))
    beside.push(at(700, 560))
  }
  return { duration, drawn, beside }
}

test('a lesson becomes a video, with what was drawn on the screen', async () => {
  const folder = await temporaryFolder('tesselo-videos-')
  await writeFile(join(folder, 'user-dirs.dirs'), `XDG_VIDEOS_DIR="${folder}"`)
  vi.stubEnv('XDG_CONFIG_HOME', folder)
  vi.stubEnv('QOR_FFMPEG', join(folder, 'none'))
  const file = join(folder, 'Bài.mathdoc')
  await writeFile(
    file,
    JSON.stringify({
      format: 'mathdoc',
      version: 1,
      content: { type: 'doc', content: [{ type: 'paragraph' }] },
    }),
  )
  const { page } = await startProgram('dist/web', { file })
  await goTo(page, 'Dạy học', 'Quay màn hình')
  // What hears clicks everywhere would end the tests together with their screen.
  for (const choice of ['Đếm ngược 3 giây', 'Thu nhỏ phần mềm khi quay', 'Hiệu ứng click'])
    await page.getByLabel(choice).uncheck()
  await page.getByRole('button', { name: 'Gốc' }).click()
  const begin = page.getByRole('button', { name: /Bắt đầu quay|Đang mở/ })
  await begin.click()
  // The panel leaves a window that stays in the picture.
  await begin.waitFor({ state: 'detached' })

  hand('key', 'ctrl+alt+d')
  // The glass takes the mouse a moment later, and its ink is seen when the computer has time for it.
  const [screen] = await listDisplays()
  await vi.waitFor(async () => {
    hand('mousemove', 600, 500, 'mousedown', 1, 'mousemove', 650, 500, 'mousemove', 800, 500, 'mouseup', 1)
    await page.waitForTimeout(1000)
    const place = await (await screen.grab()).crop(700, 500, 1, 1)
    expect(isRed([...(await place.toRaw())])).toBe(true)
  })
  await page.waitForTimeout(3000)
  hand('key', 'ctrl+alt+r')
  await expect.poll(() => page.locator('.notice').textContent()).toContain('Đã lưu video')

  const videos = join(folder, 'VoreloHD')
  const [name, ...others] = await readdir(videos)
  expect(others).toEqual([])
  const { duration, drawn, beside } = await page.evaluate(
    lastPictures,
    await readFile(join(videos, name), 'base64'),
  )
  expect(duration).toBeGreaterThan(2)
  expect(duration).toBeLessThan(60)
  expect([drawn, beside].map((pictures) => pictures.some(isRed))).toEqual([true, false])
})
