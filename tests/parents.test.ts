import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test, vi } from 'vitest'
import type { PhoneSnapshot } from '../ui/service/classActions'
import { type Started, startProgram, temporaryFolder } from './harness'
import { importClass } from './importClass'
import { startAsTeacher } from './mainRoad'
import { readCode } from './readCode'
import { withScreen } from './screen'
import { addClasses, type ClassService } from './service/classes'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
let kept: ClassService
/** Whatever the program's pages wrote to their console. */
const logged: string[] = []
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
  kept = addClasses(service)
})

const LIST =
  'STT;Họ và tên;Ngày sinh;SĐT phụ huynh\n1;Lê Thị Hà;3/4/2010;0901222333\n2;Đỗ An;5/6/2010;0901222444\n'
const SECRETS = /Lê Thị Hà|Đỗ An|0901222/

async function startWithBook(userData: string): Promise<Started> {
  const started = await startProgram('dist/web', { userData })
  started.page.on('console', (message) => logged.push(message.text()))
  return started
}

const openBook = async (page: Page) => {
  await page.keyboard.press('Escape')
  await page.keyboard.press('Alt+l')
}
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click()
const marksOf = (page: Page) =>
  page
    .locator('.scores td.mark input')
    .evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))
const sent = (action: string) => service.received.filter((request) => request.action === action)

const soon = <Value>(read: () => Value) => expect.poll(read)

/** As soon as the computer notices that its network is back. */
const comeBack = (page: Page) => page.evaluate(() => window.dispatchEvent(new Event('online')))

test('parents and the phone read the class book, and nothing is lost on the way', async () => {
  const userData = await temporaryFolder('tesselo-parents-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const first = await startWithBook(userData)
  const { page } = first
  await startAsTeacher(page)
  await openBook(page)
  await importClass(page, 'DS 10A1.csv', LIST)

  // Both codes lead a phone to their pages.
  await tab(page, 'Trang phụ huynh')
  await page.getByRole('button', { name: 'Mở tra cứu cho phụ huynh' }).click()
  const pageCode = page.locator('.page-state .qr-code')
  await pageCode.waitFor()
  expect(await readCode(pageCode, page)).toBe(`${service.address}/tra-cuu/Lop7xK2`)
  await page.getByRole('button', { name: 'Điện thoại', exact: true }).click()
  await page.getByRole('button', { name: 'Kết nối điện thoại' }).click()
  await page.keyboard.type('Cô Hà')
  await page.keyboard.press('Enter')
  const phoneCode = page.locator('.phone-dialog .qr-code')
  await phoneCode.waitFor()
  expect(await readCode(phoneCode, page)).toBe(`${service.address}/gv/Abc91`)
  await soon(() => kept.phone?.teacher).toBe('Cô Hà')
  await page.keyboard.press('Escape')

  await tab(page, 'Học phí các lớp')
  await page.getByRole('button', { name: 'Thu qua chuyển khoản' }).click()
  await page.getByLabel('Số tài khoản').fill('1234 5678')
  await page.getByLabel('Tên chủ tài khoản').fill('Le Ha')
  await page.getByLabel('Lớp 10A1').fill('400000')
  await page.keyboard.press('Enter')
  await soon(() => kept.page?.hp?.fees).toEqual({ '10A1': 400_000 })

  const { key } = kept.page!.hp!

  // Attendance and a payment arrive while marks are typed.
  const { classes, students } = kept.phone as PhoneSnapshot
  const [ha, an] = students
  const absent = (sid: string, m: 'P' | 'K') => ({
    type: 'mark' as const,
    classId: classes[0].id,
    date: '2026-10-05',
    sid,
    m,
    at: Date.now(),
  })
  await tab(page, 'Bảng điểm')
  await page.getByRole('button', { name: 'Bài kiểm tra' }).first().click()
  await page.keyboard.press('Enter')
  const marks = page.locator('.scores td.mark input')
  await marks.first().click()
  kept.onPhone.add(absent(ha.id, 'K'))
  kept.paid.add({ type: 'fee', sid: an.id, mon: 10, v: 'R' })
  await comeBack(page)
  await page.keyboard.type('8,')
  await soon(() => kept.onPhone.all).toEqual([])
  await soon(() => kept.paid.all).toEqual([])
  await page.keyboard.type('25')
  await page.keyboard.press('Enter')
  expect(await marksOf(page)).toEqual(['8,25', ''])
  await soon(() => kept.phone?.lessons).toMatchObject([{ marks: { [ha.id]: 'K' } }])
  await soon(() => kept.phone?.students[1].fee).toEqual({ 10: 'R' })

  // Half replies, then no network: the teacher goes on, and is told what isn't online yet.
  service.mood = () => ({ answer: 'half' })
  kept.onPhone.add(absent(an.id, 'P'))
  await page.keyboard.type('7')
  await page.keyboard.press('Enter')
  await page.getByText('Máy chủ chưa nhận thay đổi mới').waitFor()
  const tried = vi.fn(() => ({ answer: 'nothing' }) as const)
  service.mood = tried
  await marks.first().fill('9')
  await comeBack(page)
  await soon(() => tried.mock.calls.length).toBeGreaterThan(0)
  service.mood = () => ({})
  await comeBack(page)
  await page.getByText('Máy chủ chưa nhận thay đổi mới').waitFor({ state: 'detached' })
  await soon(() => kept.phone?.tests[0].scores).toEqual({ [ha.id]: 9, [an.id]: 7 })
  await soon(() => kept.page?.students.map(({ avg }) => avg)).toEqual([9, 7])
  await soon(() => kept.phone?.lessons[0].marks).toEqual({ [ha.id]: 'K', [an.id]: 'P' })

  // The program dies with the reply in its hands, before the book is stored.
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('', 'QuotaExceededError')
    }
  })
  kept.onPhone.add({ type: 'fee', sid: ha.id, mon: 9, v: 'R' })
  await comeBack(page)
  await page.getByText('chưa lưu được. Ổ đĩa đã đầy').first().waitFor()
  const browser = await page.context().browser()!.newBrowserCDPSession()
  await browser.send('Browser.crash').catch(() => {})
  await first.program.ended
  expect(kept.onPhone.all).toHaveLength(1)

  const second = await startWithBook(userData)
  await soon(() => kept.onPhone.all).toEqual([])
  await soon(() => kept.page?.students[0].fee).toEqual({ 9: 'R' })

  // After both are off the service hears nothing more.
  await second.page.getByRole('dialog').first().waitFor()
  await openBook(second.page)
  await tab(second.page, 'Trang phụ huynh')
  const confirm = (name: string) =>
    second.page.getByRole('dialog', { name: /\?$/ }).getByRole('button', { name }).click()
  await second.page.getByRole('button', { name: 'Tắt tra cứu' }).click()
  await confirm('Tắt tra cứu')
  await second.page.getByRole('button', { name: 'Mở tra cứu cho phụ huynh' }).waitFor()
  await second.page.getByRole('button', { name: 'Điện thoại', exact: true }).click()
  await second.page.getByRole('button', { name: 'Hủy kết nối' }).click()
  await confirm('Hủy kết nối')
  await second.page.getByRole('button', { name: 'Kết nối điện thoại' }).waitFor()
  await second.page.keyboard.press('Escape')
  await soon(() => [kept.page, kept.phone]).toEqual([null, null])
  const before = service.received.length
  await second.page.clock.install()
  await second.page.getByLabel('Dòng giới thiệu ngắn').fill('Lớp Toán')
  await second.page.keyboard.press('Control+s')
  await comeBack(second.page)
  await second.page.clock.runFor('01:00')
  // Requests go one after another: any that had begun would be over by then.
  await second.page.evaluate(() => navigator.locks.request('qor-hocsinh-web', () => {}))
  expect(service.received).toHaveLength(before)

  // Parents were never sent what isn't ticked, and no log tells of a child.
  expect(JSON.stringify(sent('tc-publish'))).not.toMatch(/0901222|2010/)
  const logs = [...logged, await readFile(join(userData, 'exam-error.txt'), 'utf8')]
  expect(logs.filter((text) => SECRETS.test(text) || text.includes(key))).toEqual([])
})
