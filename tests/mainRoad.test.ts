import { execFileSync } from 'node:child_process'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { startAgain, startProgram, temporaryFolder } from './harness'
import { checkSet, completeExam, EXAM, makeCodes, seeCompletedExam, startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

test('from a Word exam to printed papers, and back to the exam another day', async () => {
  const place = await temporaryFolder('tesselo-exam-')
  await writeFile(join(place, 'Đề.docx'), EXAM)
  let started = await startProgram('dist/web')
  const { page, answers } = started
  await startAsTeacher(page)
  answers.openFiles = [join(place, 'Đề.docx')]
  await page.keyboard.press('Control+o')
  await completeExam(page)
  await seeCompletedExam(page)

  answers.chooseFolder = place
  await makeCodes(page)
  await page.getByText('Đã lưu bộ đề').waitFor()
  const folder = join(place, 'Đề giữa kì')
  const names = await readdir(folder)
  checkSet(
    Object.fromEntries(
      await Promise.all(names.map(async (name) => [name, await readFile(join(folder, name))] as const)),
    ),
  )

  answers.openFiles = [join(folder, 'Mã đề 103.docx')]
  await page.keyboard.press('Control+o')
  await page.getByText('Mã đề thi: 103').waitFor()
  const pdf = join(place, '103.pdf')
  answers.saveFile = pdf
  await page.getByRole('button', { name: 'Tệp' }).click()
  await page.getByText('Xuất PDF').click()
  await page.getByText('Đã xuất PDF').waitFor()
  const text = execFileSync('pdftotext', ['-layout', pdf, '-'], { encoding: 'utf8' })
  expect(text).toContain('Mã đề thi: 103')
  expect(text).toMatch(/Câu 5\..*Trang 1\/1/s)

  // "Không lưu": the paper was only printed, and nothing of it is offered at the next start.
  answers.ask = 1
  started = await startAgain(started, join(folder, 'Đề gốc.mathdoc'))
  await seeCompletedExam(started.page)
})
