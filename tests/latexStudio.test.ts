import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import { startProgram } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

let page: Page
withScreen()
beforeAll(async () => {
  ;({ page } = await startProgram('dist/web'))
  await startAsTeacher(page)
})

const openStudio = async () => {
  await page.getByRole('button', { name: 'Tệp' }).first().click()
  await page.getByRole('menuitem', { name: /Soạn LaTeX/ }).click()
}

test('an exam in LaTeX gets its circuit and its molecule, and becomes the document with its answers', async () => {
  await openStudio()
  await page.getByRole('button', { name: /Đề kiểm tra KHTN/ }).click()
  const code = page.getByRole('textbox', { name: 'Mã LaTeX' })
  await code.click()
  await page.keyboard.press('Control+End')
  await page.keyboard.press('ArrowUp')
  await page.keyboard.type('Heest ')
  await expect.poll(() => page.locator('.studio-desk .tx-svg').count()).toBe(2)
  // The text as it is at the click.
  await page.keyboard.type('ddeef')
  await page.getByRole('button', { name: 'Sang trang soạn' }).click()

  const text = page.locator('.ProseMirror')
  await text.getByText('Hết đề').waitFor()
  expect(await text.locator('img[src]').count()).toBe(2)
  expect(await text.locator('.ans-key').allTextContents()).toEqual(['C.', 'B.', 'B.'])

  await openStudio()
  await page.locator('.studio-desk').getByText('Hết đề').waitFor()
})
