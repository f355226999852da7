import { execFileSync } from 'node:child_process'
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import { keepDatabaseBusy } from './busyDatabase'
import { closeWindow, startAgain, startProgram, temporaryFolder } from './harness'
import { importClass } from './importClass'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
})

const LIST = 'STT;Họ và tên;Ngày sinh\n1;Lê Thị Hà;3/4/2010\n2;Đỗ An;5/6/2010\n'

async function openClassBook(page: Page): Promise<void> {
  await page.keyboard.press('Escape')
  await page.keyboard.press('Alt+l')
}

test('a list comes in, online results find its pupils, and what was typed last outlives the window', async () => {
  const userData = await temporaryFolder('tesselo-classes-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const first = await startProgram('dist/web', { userData })
  const { page } = first
  await startAsTeacher(page)
  await openClassBook(page)
  await importClass(page, 'DS 10A1.csv', LIST)

  const settings = { points: { tn: 1, tln: 1, ds: [1] } }
  const questions = [{ id: 'a', type: 'tn', html: '1', n: 4, answer: 'B' }]
  const { code, token } = service.actions['exam-create']!({
    title: 'Đề 1',
    settings,
    questions,
  } as never) as {
    code: string
    token: string
  }
  service.handIn(code, { name: 'lê thị hà', cls: '10 a1' }, { a: 'B' })
  await page.evaluate((exam) => localStorage.setItem('qor.onlineExams', JSON.stringify([exam])), {
    code,
    token,
    title: 'Đề 1',
    url: '',
    created: Date.now(),
    count: 1,
    qmap: [],
  })
  await page.getByText('Lấy điểm thi online').click()
  await page.getByText('1 đề còn mở').waitFor()
  await page.getByRole('tab', { name: 'Bảng điểm' }).click()
  const marks = page.locator('.scores td.mark input')
  const shown = () => marks.evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))
  expect(await shown()).toEqual(['10', ''])
  // Nobody is absent before the exam is closed.
  service.exams.get(code)!.status = 0
  await page.getByText('Lấy điểm thi online').click()
  await expect.poll(shown).toEqual(['10', '0'])

  // A letter for the parents of each pupil, on a page of its own.
  first.answers.saveFile = join(userData, 'thu.pdf')
  await page.getByRole('tab', { name: 'Thông báo' }).click()
  await page.getByRole('button', { name: 'Bảng chung' }).click()
  await page.getByRole('button', { name: 'Thư từng em' }).click()
  await page.getByRole('button', { name: 'Một file PDF' }).click()
  await page.getByText('Đã lưu PDF').waitFor()
  const letters = execFileSync('pdftotext', [first.answers.saveFile, '-'], { encoding: 'utf8' }).split('\f')
  expect(letters).toHaveLength(3)
  expect(letters[0]).toMatch(/phụ huynh em Lê Thị Hà[\s\S]*Thi \d\d\/\d\d/)
  expect(letters[1]).toContain('phụ huynh em Đỗ An')
  first.asked.length = 0
  await page.getByRole('tab', { name: 'Bảng điểm' }).click()

  // The window closes with the last letter, without a question, though the disk is busy.
  await page.evaluate(keepDatabaseBusy, { name: 'qor-hocsinh', store: 'kv', ms: 1500 })
  await marks.last().click()
  await page.keyboard.type('6,5')
  const second = await startAgain(first)
  expect(first.asked).toEqual([])
  await second.page.getByRole('dialog').first().waitFor()
  await openClassBook(second.page)
  await second.page.getByRole('tab', { name: 'Bảng điểm' }).click()
  const last = second.page.locator('.scores td.mark input').last()
  expect(await last.inputValue()).toBe('6,5')

  // Nothing goes without a word when the disk is full.
  await second.page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('', 'QuotaExceededError')
    }
  })
  await last.fill('7')
  await second.page.getByText('chưa lưu được. Ổ đĩa đã đầy').waitFor()
  closeWindow()
  await second.page.getByRole('button', { name: 'Vẫn đóng' }).click()
  await second.program.ended
  expect(second.asked).toEqual([])
})
