import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { read, utils } from '@e965/xlsx'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import { goTo, startAgain, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
})

const photograph = (page: Page, text: string) =>
  page.evaluate((text) => {
    const canvas = document.createElement('canvas')
    Object.assign(canvas, { width: 1500, height: 2000 })
    const pen = canvas.getContext('2d')!
    pen.fillStyle = '#e8e4da'
    pen.fillRect(0, 0, 1500, 2000)
    pen.fillStyle = '#1c3a8a'
    pen.font = '70px cursive'
    pen.fillText(text, 120, 300)
    return canvas.toDataURL('image/jpeg', 0.9)
  }, text)

test('an essay exam from Word is published, marked by the bot, and the teacher has the last word', async () => {
  const userData = await temporaryFolder('tesselo-essays-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const open = join(userData, 'Bài.mathdoc')
  const content = {
    type: 'doc',
    content: [{ type: 'paragraph', content: [{ type: 'text', text: 'Ghi chú' }] }],
  }
  await writeFile(open, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  const { page, answers, program } = await startProgram('dist/web', { userData, file: open })
  await page.getByText('Ghi chú').waitFor()
  await goTo(page, 'Kiểm tra', 'Thi tự luận')

  await page.getByText('Lấy đề đang mở').click()
  await page.getByText('Bài đang mở chưa có đề tự luận').waitFor()

  // The program's own sample is a Word file that it reads.
  const file = join(userData, 'Đề.docx')
  answers.saveFile = file
  await page.getByText('Lưu đề mẫu').click()
  await expect
    .poll(() =>
      readFile(file).then(
        (bytes) => bytes.length,
        () => 0,
      ),
    )
    .toBeGreaterThan(1000)
  answers.openFiles = [file]
  await page.getByText('Nhập đề Word').click()
  await page.getByText('Đủ hướng dẫn chấm cho 5 câu').waitFor()

  // A step is worth more: the sum no longer agrees with the exam until the next is worth less.
  const steps = page.getByRole('region', { name: 'Câu 1' }).getByRole('region', { name: 'Ý a' })
  await steps.getByLabel('Bước 1: điểm').fill('0,5')
  await page.getByText('Câu 1: đề ghi 2,5 điểm, thang điểm cộng lại 2,75 điểm.').waitFor()
  await steps.getByLabel('Bước 2: điểm').fill('0,25')
  await page.getByText('Tổng 10 điểm').waitFor()
  await page.getByRole('button', { name: 'Danh sách đề' }).click()
  // What was corrected goes only when the teacher says so.
  await page.getByText('Nhập đề Word').click()
  await page.getByRole('dialog', { name: 'Thay đề đang soạn?' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Soạn tiếp').click()
  expect(await steps.getByLabel('Bước 1: điểm').inputValue()).toBe('0,5')
  await page.getByText('Đưa đề lên và lấy mã QR').click()
  await page.getByText('Xem kết quả trực tiếp').click()

  const [exam] = service.exams.values()
  expect(exam.questions.map(({ html }) => html).join()).not.toMatch(/HƯỚNG DẪN|Delta/)
  const paper = await photograph(page, 'Câu 4. Tứ giác BCEF nội tiếp')
  service.handIn(
    exam.code,
    { name: 'Trần Bình', cls: '9A' },
    { c1: { a: 'x_1 = 2, x_2=(1)/(2)', c: 'P = √(x)' } },
  )
  service.handIn(exam.code, { name: 'Lê Chi', cls: '9A' }, { c1: 'P=√(x)' }, { c4: { a: [paper] } })
  await page.getByRole('button', { name: 'Tải bài mới ngay' }).click()
  const list = page.getByRole('navigation', { name: 'Bài đã nộp' })
  await list.getByText('Trần Bình').click()

  // Another pupil hands in and stands before this one: the paper on the screen stays, and so do its unsaved points.
  const field = page.getByRole('region', { name: 'Câu 2' }).getByRole('region', { name: 'Ý a' })
  await field.getByLabel('Điểm bước 1').fill('0,25')
  service.handIn(exam.code, { name: 'Bùi An', cls: '9A' }, { c5: 'A=(2)/(xy)' })
  await page.getByRole('button', { name: 'Tải bài mới ngay' }).click()
  await list.getByText('Bùi An').waitFor()
  const name = page.locator('.paper-grader h3').first()
  expect(await name.textContent()).toBe('Trần Bình')
  expect(await field.getByLabel('Điểm bước 1').inputValue()).toBe('0,25')

  const markAll = async () => {
    await page.getByRole('button', { name: 'AI chấm tất cả' }).click()
    await page.getByRole('button', { name: 'Chấm tất cả', exact: true }).click()
    await page.getByText('máy đã chấm tự động').waitFor()
  }
  await markAll()
  await page.getByRole('button', { name: 'Lưu điểm' }).click()
  await page.getByText('Đã lưu điểm của Trần Bình.').waitFor()
  await markAll()
  expect(await field.getByLabel('Điểm bước 1').inputValue()).toBe('0,25')
  await field.getByText('Thầy/cô chấm').waitFor()

  // A bot that gives up says so.
  service.mood = (action) => (action === 'exam-essay' ? { answer: 'nothing' } : {})
  await page.getByRole('button', { name: 'AI chấm lại' }).click()
  await page.getByText('AI chưa chấm xong').waitFor()
  service.mood = () => ({})

  answers.saveFile = join(userData, 'Diem.xlsx')
  await page.getByRole('button', { name: 'Excel' }).click()
  const workbook = () => readFile(answers.saveFile!).then(read)
  await expect.poll(() => workbook().catch(() => null)).not.toBeNull()
  const rows = utils.sheet_to_json<unknown[]>((await workbook()).Sheets['Bảng điểm'], { header: 1 })
  expect(rows.slice(1).map((row) => [row[1], ...row.slice(4, 11)])).toEqual([
    ['Bùi An', 0, 0, 0, 0, 0.25, 0.25, 0.25],
    ['Lê Chi', 0.5, 0, 0, 0, 0, 0.5, 0.5],
    ['Trần Bình', 0.75, 0.25, 0, 0, 0, 1, 1],
  ])

  // Points that aren't saved yet outlive the program.
  await field.getByLabel('Điểm bước 2').fill('0,5')
  const again = await startAgain({ program, userData }, open)
  await goTo(again.page, 'Kiểm tra', 'Thi tự luận')
  await again.page.getByText('Bài làm và chấm').click()
  await again.page.getByText('điểm chưa lưu').click()
  await again.page.getByText('0,75 / 2 điểm').waitFor()
  await again.close()
})
