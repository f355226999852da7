import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { expect, test, vi } from 'vitest'
import { type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

withScreen()
/** Where a lesson has been taught. */
let open: Started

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
  open = again
})

test('a chemistry paper is taught with its balanced equation, its picture and a molecule of it that turns', async () => {
  const { page } = open
  const { keyboard } = page
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await press('Thoát')
  await press('Tệp')
  await page.getByText('Đổi đối tượng sử dụng').click()
  await page.getByText('Giáo viên KHTN').click()
  await press('Bắt đầu')
  await page.getByText('Tạo tài liệu mới').waitFor()
  await keyboard.press('Escape')
  await page.locator('.ProseMirror').getByText('Câu 2. Tính').click()
  await keyboard.press('Control+End')
  await keyboard.press('Enter')
  await keyboard.type('Caau 3. DDoost chasy hoafn toafn ethanol:')
  await keyboard.press('Enter')
  await page.getByRole('tab', { name: 'KHTN' }).click()
  await page.locator('.ribbon button', { hasText: 'PTHH' }).click()
  await page.getByLabel(/^Gõ phương trình/).waitFor()
  await keyboard.type('C2H5OH + O2 -> CO2 + H2O')
  await keyboard.press('Enter')
  await keyboard.press('Enter')
  await page.locator('.ribbon button', { hasText: 'thí nghiệm' }).click()
  await page.getByLabel('Tìm hình').waitFor()
  await keyboard.type('chuwng caats')
  await page.locator('.picture-tiles img').waitFor()
  await page.getByRole('button', { name: /^Chưng cất/ }).click()

  await page.keyboard.press('F5')
  for (let i = 0; i < 2; i++) await press('Câu sau')
  const board = page.locator('.live-board')
  await board.getByText('Đốt cháy hoàn toàn ethanol').waitFor()
  expect(await board.locator('annotation').first().textContent()).toBe('\\ce{C2H5OH + 3O2 -> 2CO2 + 3H2O}')
  expect(await board.locator('img').evaluate((picture) => (picture as HTMLImageElement).naturalWidth)).toBe(
    500,
  )
  await board.getByText('Mô hình động').click()
  await page.getByText('Phân tử 3D').first().click()
  await page.getByText('C₂H₅OH – Ethanol').first().waitFor()
})
