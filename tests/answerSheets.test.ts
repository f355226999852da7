import { execFileSync } from 'node:child_process'
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { read, utils } from '@e965/xlsx'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { sheetGeometry } from '../ui/sheets/geometry'
import type { OmrKeyCode } from '../ui/sheets/score'
import { startAgain, startProgram, temporaryFolder } from './harness'
import { completeExam, EXAM, makeCodes, startAsTeacher } from './mainRoad'
import { openStudio, photograph, rightAnswers } from './photographSheets'
import { withScreen } from './screen'

withScreen()

const PUPILS = ['Lê Thị Hà', 'Đỗ An', 'Trần Bình']

const row = (page: Page, name: string) => page.getByRole('row', { name })

test('sheets are printed for a class, filled, photographed and graded by the keys of the test codes', async () => {
  const place = await temporaryFolder('tesselo-sheets-')
  await writeFile(join(place, 'Đề.docx'), EXAM)
  const { page, answers, userData, program } = await startProgram('dist/web')
  await startAsTeacher(page)
  answers.openFiles = [join(place, 'Đề.docx')]
  await page.keyboard.press('Control+o')
  await completeExam(page)
  answers.chooseFolder = place
  await makeCodes(page)
  await page.getByText('Đã lưu bộ đề').waitFor()
  const { codes } = JSON.parse(await readFile(join(place, 'Đề giữa kì', 'Đáp án chấm phiếu.json'), 'utf8'))

  await page.keyboard.press('Alt+g')
  await page.getByRole('tab', { name: 'Đáp án' }).click()
  await page
    .getByRole('textbox', { name: 'Danh sách lớp' })
    .fill(PUPILS.map((name, i) => `${i + 1}\t${name}`).join('\n'))
  await page.getByRole('button', { name: 'Lưu danh sách' }).click()
  await page.getByRole('tab', { name: 'In phiếu' }).click()
  await page.getByLabel('In sẵn họ tên').check()
  const pdf = join(place, 'Phiếu.pdf')
  answers.saveFile = pdf
  const studio = openStudio()
  await page.getByRole('button', { name: 'Lưu PDF' }).click()
  await page.getByText('Đã lưu PDF phiếu').waitFor()
  const info = execFileSync('pdfinfo', [pdf], { encoding: 'utf8' })
  expect(info).toMatch(/Pages: +3\n/)
  expect(info).toMatch(/\(A4\)/)

  // The first knows everything; the second marks two letters, of which the right one counts; the third answers nothing.
  const [first, second, third] = codes as OmrKeyCode[]
  const doubtful = rightAnswers('000002', second)
  doubtful.p1_0 = [...new Set([second.p1[0], 'A', 'B'])].slice(0, 2).join('')
  const none = { code: third.code, p1: [], p2: [], p3: [] }
  const layout = { n1: first.p1.length, n2: 0, n3: first.p3.length }
  await mkdir(join(place, 'pages'))
  const filled = [rightAnswers('000001', first), doubtful, rightAnswers('000003', none)]
  const photos = await photograph(pdf, filled, layout, join(place, 'pages'), [], studio)

  await page.getByRole('tab', { name: 'Chấm bài' }).click()
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Chọn ảnh…' }).click(),
  ])
  await chooser.setFiles(photos)
  await page.getByText('Đã đọc 3/3 phiếu').waitFor()
  expect(await row(page, 'Lê Thị Hà').innerText()).toMatch(/\t10\t/)

  await row(page, 'Đỗ An').getByRole('button', { name: 'xem lại' }).click()
  // A press on the wrong letter takes it back.
  const bubbles = sheetGeometry(layout).groups.flatMap((group) => group.bubbles)
  const wrong = bubbles.find(({ id }) => id === `p1_0_${doubtful.p1_0[1]}`)!
  const sheet = (await page.locator('.sheet > svg').boundingBox())!
  await page.mouse.click(sheet.x + (wrong.x / 210) * sheet.width, sheet.y + (wrong.y / 297) * sheet.height)
  await page.getByText('Không có chỗ nghi ngờ.').waitFor()
  await page.getByRole('button', { name: 'Đã xem, phiếu tiếp' }).click()
  await page.keyboard.press('Escape')
  await row(page, 'Đỗ An').getByText('đã xem lại').waitFor()

  const workbook = join(place, 'Kết quả.xlsx')
  answers.saveFile = workbook
  await page.getByRole('button', { name: 'Xuất Excel kết quả' }).click()
  await page.getByText('Đã lưu file kết quả').waitFor()
  const { Sheets } = read(await readFile(workbook))
  const marks = utils.sheet_to_json<unknown[]>(Sheets['Kết quả'], { header: 1 }).slice(-3)
  expect(marks.map((cells) => [cells[1], cells[2], cells[3], cells[7]])).toEqual([
    ['000001', PUPILS[0], first.code, 10],
    ['000002', PUPILS[1], second.code, 10],
    ['000003', PUPILS[2], third.code, 0],
  ])
  const spread = utils.sheet_to_json<unknown[]>(Sheets['Thống kê'], { header: 1 })
  expect(spread).toContainEqual(['10', 2])

  // The sheets and what was corrected on them outlive the program.
  const next = await startAgain({ program, userData })
  await next.page.getByText('Tạo tài liệu mới').waitFor()
  await next.page.keyboard.press('Escape')
  await next.page.keyboard.press('Alt+g')
  await next.page.getByText('Đã đọc 3/3 phiếu').waitFor()
  expect(await row(next.page, 'Đỗ An').innerText()).toMatch(/\t10\t\s*đã xem lại/)
  await row(next.page, 'Đỗ An').getByRole('button', { name: 'đã xem lại' }).click()
  await next.page.getByRole('button', { name: 'Bỏ sửa tay' }).waitFor()
  await next.page.keyboard.press('Escape')
  // The button that had the focus goes with the list; the keys still belong to the window.
  for (let press = 0; press < 2; press++)
    await next.page.getByRole('button', { name: 'Xóa hết' }).last().click()
  await next.page.getByText('Đã đọc').waitFor({ state: 'detached' })
  await next.page.keyboard.press('Escape')
  await next.page.getByRole('dialog').waitFor({ state: 'detached' })
  await next.close()
})
