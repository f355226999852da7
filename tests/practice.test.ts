import { expect, test } from 'vitest'
import { keepDatabaseBusy } from './busyDatabase'
import { startAgain, startProgram } from './harness'
import { withScreen } from './screen'

withScreen()

/** "1,25" */
const numberOf = (text: string) => Number(text.replace(',', '.'))

test('a pupil’s first test goes on when the program is opened again, and is worth what its questions are', async () => {
  let started = await startProgram('dist/web')
  let { page } = started
  await page.locator('#role').getByText('Học sinh').click()
  await page.getByRole('button', { name: 'Bắt đầu' }).click()
  await page.getByRole('dialog').getByText('Ôn tập Toán').click()
  await page.getByRole('button', { name: /^9/ }).click()
  await page.getByRole('button', { name: /^Giữa học kì I Chương .* 18 câu/ }).click()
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

  for (let i = 0; i < 12; i++) {
    await page.keyboard.press('a')
    await page.keyboard.press('Enter')
  }
  await page.getByRole('button', { name: 'Nộp bài' }).click()
  await page.getByRole('button', { name: 'Nộp bài' }).last().click()
  await page.getByRole('button', { name: 'Về trang ôn tập' }).waitFor()
  const shown = await page.locator('.practice').innerText()
  const points = [...shown.matchAll(/([\d,]+)\/([\d,]+) điểm/g)].map(([, got, most]) =>
    [got, most].map(numberOf),
  )
  expect(points).toHaveLength(18)
  const [got, most] = [0, 1].map((which) => points.reduce((sum, each) => sum + each[which], 0))
  const score = /([\d,]+)\s*\/10/.exec(shown)![1]
  expect(numberOf(score)).toBeCloseTo((10 * got) / most, 1)
  await page.getByRole('button', { name: 'Về trang ôn tập' }).click()
  await page.getByRole('tab', { name: 'Kết quả của em (1)' }).click()
  expect(await page.locator('.practice td').last().textContent()).toBe(score)
})
