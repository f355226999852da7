import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { goTo, startAgain, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

/** The texts of a row, by its number. */
const rowOf = (page: Page, number: number) =>
  page.evaluate((wanted) => {
    const rows = [...document.querySelectorAll('.sheet-row')]
    const row = rows.findLast((one) => one.querySelector('.sheet-number')?.textContent === String(wanted))
    return [...(row?.querySelectorAll('.sheet-cell') ?? [])].slice(0, 11).map((cell) => cell.textContent)
  }, number)

const openSheets = (page: Page) => goTo(page, 'Văn phòng', 'Bảng tính')

test('a grade book is filled in and sorted, goes to Excel and back, and outlives the window', async () => {
  const folder = await temporaryFolder('tesselo-sheets-')
  const first = await startProgram('dist/web')
  const { page, answers } = first
  await startAsTeacher(page)
  await openSheets(page)
  await page.getByText('Sổ điểm môn học').click()
  await page.locator('.sheet-cell', { hasText: 'Bùi Thanh Tùng' }).click()
  const { keyboard } = page
  await keyboard.press('ArrowDown')
  await keyboard.type('DDoox Thij Yeens')
  for (const mark of ['', '10', '10', '10', '10', '10', '10']) {
    await keyboard.type(mark)
    await keyboard.press('Tab')
  }
  await page.locator('.sheet-cell', { hasText: 'Nguyễn Minh Anh' }).click()
  for (let i = 0; i < 7; i++) await keyboard.press('ArrowRight')
  await page.getByTitle('Sắp xếp giảm dần').click()
  const best = ['1', 'Đỗ Thị Yến', '10', '10', '10', '10', '10', '10', '10,00', 'Tốt', '1']
  await expect.poll(() => rowOf(page, 4)).toEqual(best)

  const file = join(folder, 'Bảng điểm.xlsx')
  answers.saveFile = file
  await page.getByText('Xuất Excel').click()
  await expect.poll(() => existsSync(file)).toBe(true)
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('Mở Excel').click()
  await (await chooser).setFiles(file)
  await expect.poll(() => page.getByRole('tab', { name: 'Bảng điểm' }).count()).toBe(2)
  await expect.poll(() => rowOf(page, 4)).toEqual(best)
  // The window is closed in the middle of a word.
  await page.locator('.sheet-cell', { hasText: 'Đỗ Thị Yến' }).click()
  await keyboard.type('Yến')
  await keyboard.press('Enter')

  const next = await startAgain(first)
  await next.page.locator('.new-document').waitFor()
  await next.page.keyboard.press('Escape')
  await openSheets(next.page)
  await next.page.getByRole('tab', { name: 'Bảng điểm' }).last().click()
  await expect.poll(async () => (await rowOf(next.page, 4))[1]).toBe('Yến')
})
