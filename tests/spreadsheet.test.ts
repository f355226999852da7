import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { goTo, type Started, startAgain, startProgram, temporaryFolder } from './harness'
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

/** The program as the grade book leaves it. */
let open: Started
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
  open = next
  await next.page.locator('.new-document').waitFor()
  await next.page.keyboard.press('Escape')
  await openSheets(next.page)
  await next.page.getByRole('tab', { name: 'Bảng điểm' }).last().click()
  await expect.poll(async () => (await rowOf(next.page, 4))[1]).toBe('Yến')
})

test('payroll, cash slip and the books of a quarter say one sum, on paper too', async () => {
  const { page, answers } = open
  const { keyboard } = page
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click()
  /** The cells of a row in the open document. */
  const rowWith = (text: string) =>
    page.locator('.ProseMirror tr', { hasText: text }).first().locator('td').allTextContents()
  await press('Mới / Mẫu')
  await page.getByText('Bảng lương (theo hệ số lương)').click()
  await press('Đưa vào tài liệu')
  await page.locator('.sheet-editor header').getByTitle('Đóng').click()
  const sum = (await rowWith('TỔNG CỘNG'))[11]
  const [, , , inWords] = await rowWith('bằng chữ')
  expect(sum).toMatch(/^\d\d\.\d{3}\.\d{3}$/)

  await press('Tệp')
  await page.getByText('Đổi đối tượng sử dụng').click()
  await page.getByText('Văn phòng – kế toán').click()
  await press('Bắt đầu')
  await goTo(page, 'Văn phòng', 'Sổ thu chi')
  await page.getByLabel('Số tiền (đồng)').fill(sum)
  await page.getByLabel('Nội dung').fill('Chi lương')
  await keyboard.press('Enter')
  await page.getByTitle('Mở phiếu chi để in').click()
  await press('Không lưu')
  await page.getByText(`${sum} đồng (Viết bằng chữ): ${inWords}.`).waitFor()

  await goTo(page, 'Văn phòng', 'Kế toán')
  await page.getByPlaceholder(/^Mật khẩu/).fill('hoa-sen-2027')
  await page.getByPlaceholder('Nhập lại mật khẩu').fill('hoa-sen-2027')
  await keyboard.press('Enter')
  await page.getByText('Tôi đã chép').click()
  await press('Bắt đầu sử dụng')
  for (const what of ['Trả lương', 'Chi phí hoạt động']) {
    await page.getByRole('tab', { name: 'Tổng quan' }).click()
    await press(what)
    await page.getByLabel('Số tiền').first().fill(sum)
    if (what === 'Chi phí hoạt động') {
      // Input tax isn't claimed without an invoice.
      await keyboard.press('Control+s')
      await press('Ghi số hóa đơn')
      await keyboard.type('0000123')
    }
    await keyboard.press('Control+s')
    await page.getByRole('tab', { name: 'Chứng từ', selected: true }).waitFor()
  }
  await page.getByRole('tab', { name: 'Báo cáo' }).click()
  await page.locator('.accounting select', { hasText: 'Quý' }).selectOption('Quý')
  await press('Kết chuyển lãi lỗ cuối kỳ')
  await press(/^Cân đối tài khoản/)
  await press('In / ra tài liệu')
  await press('Không lưu')
  await page.getByText('Đã đưa báo cáo ra tài liệu mới').waitFor()
  expect(await rowWith('Phải trả người lao động')).toContain(sum)
  const totals = (await rowWith('TỔNG CỘNG')).slice(2)
  expect(totals.filter((_, i) => i % 2)).toEqual(totals.filter((_, i) => !(i % 2)))

  answers.saveFile = join(open.userData, 'Quý I.pdf')
  await press('Tệp')
  await page.getByRole('menuitem', { name: 'Xuất PDF' }).click()
  await page.getByText('Đã xuất PDF').waitFor()
  const printed = execFileSync('pdftotext', ['-layout', answers.saveFile, '-'], { encoding: 'utf8' })
  expect(printed).toMatch(new RegExp(`TỔNG CỘNG\\s+${totals.join('\\s+')}`))
  answers.ask = 1
})
