import { test } from 'vitest'
import { keepDatabaseBusy } from './busyDatabase'
import { startAgain, startProgram } from './harness'
import { withScreen } from './screen'

withScreen()

test('a pupil’s first test comes from the exercise modules, and goes on when the program is opened again', async () => {
  let started = await startProgram('dist/web')
  let { page } = started
  await page.locator('#role').getByText('Học sinh').click()
  await page.getByRole('button', { name: 'Bắt đầu' }).click()
  await page.getByRole('dialog').getByText('Ôn tập Toán').click()
  await page.getByRole('button', { name: /^9/ }).click()
  await page.getByRole('button', { name: /^Giữa học kì I 18 câu/ }).click()
  await page.getByText('Đã làm 0/18').waitFor()
  await page.keyboard.press('b')
  await page.keyboard.press('Enter')
  // The last answer outlives the window, though the disk is busy.
  await page.evaluate(keepDatabaseBusy, { name: 'tesselo-practice', store: 'progress', ms: 500 })
  await page.keyboard.press('c')
  await page.getByText('Đã làm 2/18').waitFor()

  started = await startAgain(started)
  page = started.page
  await page.getByRole('dialog').getByText('Ôn tập Toán').click()
  await page.getByRole('button', { name: 'Làm tiếp' }).click()
  await page.getByText('Đã làm 2/18').waitFor()
})
