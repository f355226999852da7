import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type Browser, chromium, type Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import { BROWSER } from './browser'
import { goTo, startAgain, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'
import { addLessonPhone, type LessonPhone } from './service/lessonPhone'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
let remote: LessonPhone
let phones: Browser
withScreen(async () => {
  service.close()
  await phones.close()
})
beforeAll(async () => {
  service = await startStandIn()
  remote = addLessonPhone(service)
  phones = await chromium.launch(BROWSER)
})

const LONG = 'Các em nhìn lên bảng nhé. '.repeat(40)
const LESSON = {
  title: 'Buổi tối vui',
  intro: [{ say: LONG }],
  qs: [
    {
      q: 1,
      title: 'Cực trị',
      steps: [
        { say: LONG, write: '$x = 1$' },
        { say: LONG, write: '$x = 2$' },
      ],
    },
  ],
  outro: [{ say: LONG }],
}

async function compose(page: Page): Promise<void> {
  await page.locator('.ProseMirror').first().click()
  await page.keyboard.type('Câu 1. Tìm cực trị của hàm số.')
  await page.evaluate(() => {
    localStorage.setItem('qor.teacher.mode3', 'windows')
    localStorage.setItem('qor.teacher.wait', '0')
    localStorage.setItem('qor.teacher.cc', '1')
  })
  await goTo(page, 'Dạy học', 'Trợ giảng AI')
  await page.getByRole('tab', { name: 'Soạn kịch bản' }).click()
  await page.getByLabel('Câu trả lời của AI').fill(JSON.stringify(LESSON))
  await page.getByRole('button', { name: 'Đọc kịch bản' }).click()
  await page.getByRole('tab', { name: 'Giọng & lên lớp' }).click()
  await page.getByRole('button', { name: /^Lên lớp cùng/ }).click()
}

test('a lesson is steered from the phone, and begins there another day', async () => {
  const userData = await temporaryFolder('tesselo-phone-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const started = await startProgram('dist/web', { userData })
  const { page } = started
  await startAsTeacher(page)
  await compose(page)
  await page.getByTitle('Điện thoại điều khiển').click()
  await page.getByRole('button', { name: 'Kết nối điện thoại' }).click()
  const phone = await phones.newPage()
  await phone.goto(remote.url)
  await page.getByText('Điện thoại đang mở').waitFor()
  await page.keyboard.press('Escape')

  const press = (name: string) => phone.getByRole('button', { name, exact: true }).click()
  const soon = (read: () => unknown) => expect.poll(read)
  const phase = () => remote.state.phase
  await press('Giảng')
  await soon(phase).toBe('speak')
  await press('Tiếp')
  await press('Tiếp')
  await soon(() => remote.state.lines).toEqual(['$x = 1$', '$x = 2$'])
  await press('Dừng')
  await soon(phase).toBe('paused')

  // Nothing gets through for a while, and what was asked for meanwhile is done once.
  service.mood = (action) => (action === 'live-sync' ? { answer: 'nothing' } : {})
  await press('Lùi')
  await phone.getByPlaceholder(/^Nói/).fill('$x = 3$')
  await press('Ghi bảng')
  await phone.waitForTimeout(3000)
  expect(phase()).toBe('paused')
  service.mood = () => ({})
  await soon(() => remote.state.lines).toEqual(['$x = 1$', '✏️ $x = 3$'])
  await page.locator('.stage-line.added .katex').waitFor()
  await press('Đóng')
  await page.locator('.stage').waitFor({ state: 'detached' })
  await page.getByTitle('Đóng (Esc)').first().click()

  started.answers.ask = 1
  const { page: later } = await startAgain(started)
  await press('Mở Buổi tối vui')
  await soon(phase).toBe('ready')
  await press('Giảng')
  await soon(phase).toBe('speak')
  // It is heard though nobody has touched this computer; a look through the test's usual hands would count as a touch.
  const look = await later.context().newCDPSession(later)
  const { result } = await look.send('Runtime.evaluate', {
    expression:
      'new AudioContext().resume().then(() => navigator.userActivation.hasBeenActive ? "touched" : "heard")',
    awaitPromise: true,
  })
  expect(result.value).toBe('heard')
})
