import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { expect, test, vi } from 'vitest'
import { type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

withScreen()

const paragraph = (text: string) => ({ type: 'paragraph', content: [{ type: 'text', text }] })
const LESSON = [
  'Đề kiểm tra',
  ...Array(60).fill('Một dòng chữ'),
  'Câu 1. Tính diện tích hình vuông',
  'Câu 2. Tính',
]

/** Where the only stroke on the page begins, in letters of the question's line: from its corner, by its height. */
const strokeOnLine = (page: Page) =>
  page.evaluate(() => {
    const line = [...document.querySelectorAll('.ProseMirror > p')].find((p) =>
      p.textContent!.includes('vuông'),
    )!
    const { left, top, height } = line.getBoundingClientRect()
    const stroke = document.querySelector('.page-ink > .ink:not(.wet) path')!.getBoundingClientRect()
    return [(stroke.left - left) / height, (stroke.top - top) / height]
  })

async function teachOnPage({ page }: Started) {
  await page.keyboard.press('F5')
  await page.getByText('Về đề đầy đủ').click()
  await page.evaluate(() => document.querySelector('.workspace')!.scrollTo(0, 1e6))
}

test('ink on a question lies on the same words after saving and opening again', async () => {
  const file = join(await temporaryFolder('tesselo-live-'), 'Bài dạy.mathdoc')
  const content = { type: 'doc', content: LESSON.map(paragraph) }
  await writeFile(file, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  const first = await startProgram('dist/web', { file })
  const { page, userData } = first
  await page.getByText('Câu 2. Tính').waitFor()
  await teachOnPage(first)
  const line = (await page.getByText('hình vuông').last().boundingBox())!
  await page.mouse.move(line.x + 100, line.y + line.height)
  await page.mouse.down()
  await page.mouse.move(line.x + 300, line.y + line.height, { steps: 20 })
  await page.mouse.up()
  const written = await strokeOnLine(page)
  await page.keyboard.press('Control+s')
  await vi.waitFor(async () => expect(await readFile(file, 'utf8')).toContain('"tool":"pen"'))
  await first.close()

  const again = await startProgram('dist/web', { file, userData })
  await again.page.getByText('Câu 2. Tính').waitFor()
  await teachOnPage(again)
  for (let i = 0; i < 4; i++) await again.page.getByTitle('Thu nhỏ', { exact: true }).click()
  const [x, y] = await strokeOnLine(again.page)
  expect(x).toBeCloseTo(written[0], 1)
  expect(y).toBeCloseTo(written[1], 1)
  await again.close()
})
