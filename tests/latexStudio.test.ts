import { execFileSync } from 'node:child_process'
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import { type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

let started: Started
let page: Page
withScreen()
beforeAll(async () => {
  started = await startProgram('dist/web')
  page = started.page
})

const openStudio = async () => {
  await page.getByRole('button', { name: 'Tệp' }).first().click()
  await page.getByRole('menuitem', { name: /Soạn LaTeX/ }).click()
}

test('a student’s thesis has the same chapters on paper, in the editor and in LaTeX again', async () => {
  const { answers } = started
  const folder = await temporaryFolder('tesselo-thesis-')
  await page.getByText('Sinh viên').click()
  await page.getByRole('button', { name: 'Bắt đầu' }).click()
  await page.getByText('Khóa luận tốt nghiệp (LaTeX)').click()
  await page.locator('.cm-line', { hasText: 'TÊN ĐỀ TÀI' }).click()
  const { keyboard } = page
  await keyboard.press('Home')
  await keyboard.press('Shift+End')
  await keyboard.type('\\textbf{DDIEEMR BAATS DDOONGJ}')
  await page.locator('.studio-desk').getByText('ĐIỂM BẤT ĐỘNG', { exact: true }).waitFor()
  answers.saveFile = join(folder, 'Khóa luận.pdf')
  await page.getByRole('button', { name: 'PDF' }).click()
  await page.getByText('Đã xuất PDF').waitFor()
  const printed = execFileSync('pdftotext', [answers.saveFile, '-'], { encoding: 'utf8' })
  // In the table of contents, and above their pages.
  const chapters = printed.match(/(?<=[\n\f])Chương \d\. .+[^.\n]$/gm)!
  expect(chapters).toHaveLength(6)
  const own = chapters.slice(3)

  await page.getByRole('button', { name: 'Sang trang soạn' }).click()
  const headings = page.locator('.ProseMirror :is(h1, h2)', { hasText: /^Chương \d/ })
  await expect.poll(() => headings.allTextContents()).toEqual(own)
  answers.chooseFolder = folder
  await page.getByRole('button', { name: 'Tệp' }).first().click()
  await page.getByRole('menuitem', { name: 'Xuất LaTeX' }).click()
  await page.getByText('Đã xuất LaTeX').waitFor()
  const written = (await readdir(folder, { recursive: true })).find((name) => name.endsWith('.tex'))!
  const source = await readFile(join(folder, written), 'utf8')
  expect(source).toContain('ĐIỂM BẤT ĐỘNG')
  const names = [...source.matchAll(/^\\chapter\{(.*)\}$/gm)].map(([, name], i) => `Chương ${i + 1}. ${name}`)
  expect(names).toEqual(own)
})

test('an exam in LaTeX gets its circuit and its molecule, and becomes the document with its answers', async () => {
  await openStudio()
  await page.getByRole('button', { name: 'Mẫu', exact: true }).click()
  await page.getByRole('button', { name: /Đề kiểm tra KHTN/ }).click()
  await page.getByRole('button', { name: 'Thay', exact: true }).click()
  const code = page.getByRole('textbox', { name: 'Mã LaTeX' })
  await code.click()
  await page.keyboard.press('Control+End')
  await page.keyboard.press('ArrowUp')
  await page.keyboard.type('Heest ')
  await expect.poll(() => page.locator('.studio-desk .tx-svg').count()).toBe(2)
  // The text as it is at the click.
  await page.keyboard.type('ddeef')
  await page.getByRole('button', { name: 'Sang trang soạn' }).click()
  await page.getByRole('button', { name: 'Không lưu' }).click()

  const text = page.locator('.ProseMirror')
  await text.getByText('Hết đề').waitFor()
  expect(await text.locator('img[src]').count()).toBe(2)
  expect(await text.locator('.ans-key').allTextContents()).toEqual(['C.', 'B.', 'B.'])

  await openStudio()
  await page.locator('.studio-desk').getByText('Hết đề').waitFor()
})
