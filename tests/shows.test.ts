import { mkdirSync, readdirSync, rmSync } from 'node:fs'
import { test } from 'vitest'
import { type Started, startProgram } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

let started: Started | undefined
withScreen(() => started?.close())
test('shows', { timeout: 600_000 }, async () => {
  started = await startProgram('dist/web')
  const { page, answers } = started
  await startAsTeacher(page)
  rmSync('/tmp/lim/out', { recursive: true, force: true })
  mkdirSync('/tmp/lim/out')
  answers.chooseFolder = '/tmp/lim/out'
  answers.ask = 1
  for (const name of readdirSync('/tmp/lim/shows').filter((file) => file.endsWith('.docx'))) {
    answers.openFiles = [`/tmp/lim/shows/${name}`]
    await page.keyboard.press('Control+o')
    await page.locator('.ProseMirror').getByText('Câu 24', { exact: false }).first().waitFor()
    await page.waitForTimeout(500)
    await page.keyboard.press('Control+s')
    await page.getByRole('button', { name: /Lưu bộ đề/ }).waitFor()
    await page.screenshot({ path: `/tmp/lim/out/${name}-codes.png` })
    await page.getByText('① Kiểm tra đáp án').click()
    await page.waitForTimeout(400)
    await page.screenshot({ path: `/tmp/lim/out/${name}-answers.png` })
    await page.getByRole('button', { name: /Tiếp/ }).click()
    await page.getByLabel('Tên thư mục').fill(name.replace('.docx', ''))
    await page.getByRole('button', { name: /Lưu bộ đề/ }).click()
    await page.getByText('Đã lưu bộ đề').first().waitFor({ timeout: 60_000 })
    await page.getByText('Đã lưu bộ đề').first().waitFor({ state: 'hidden', timeout: 60_000 })
  }
})
