import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type LocalServer, startLocalServer } from '../shell/testing/localServer'
import { writeExams } from './exams'
import { goTo, type Started, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'
import { addMail } from './service/mail'
import { type StandIn, startStandIn } from './service/standIn'

let gemini: LocalServer
let service: StandIn
withScreen(() => service.close())
beforeAll(async () => {
  gemini = await startLocalServer()
  service = await startStandIn()
  addMail(service)
  process.env.QOR_GEMINI_BASE = gemini.address
})
afterAll(() => {
  gemini.close()
  delete process.env.QOR_GEMINI_BASE
})

const speech = (i: number) => `Câu này thầy giải như sau, số ${i}. ${'Các em nhìn lên bảng nhé. '.repeat(22)}`

/** As AIs answer: with talk around it, a comma too many, and LaTeX with one backslash. */
const lessonOf = (i: number) => `Dạ đây ạ:
{"qs": [{"q": 1, "title": "Dạng ${i}", "steps": [{"say": "${speech(i)}", "write": "$x = \\frac{${i}}{2}$", "reveal": "${i}",}]}]}`
const FRAME =
  '{"title": "Buổi tối vui", "intro": [{"say": "Chào cả nhà."}], "outro": [{"say": "Hẹn gặp lại."}]}'

const MODELS = ['gemini-3-flash', 'gemini-3-flash-tts'].map((name) => ({
  name: `models/${name}`,
  supportedGenerationMethods: ['generateContent'],
}))

/** Plays the service with so many recordings left; it takes one key alone. */
function play(quota: { voices: number }): void {
  gemini.answer = ({ path, headers, body }) => {
    if (headers['x-goog-api-key'] !== 'AIza-right')
      return [400, { error: { details: [{ reason: 'API_KEY_INVALID' }] } }]
    if (!path.includes('generateContent')) return [200, { models: MODELS }]
    const { text } = body.contents[0].parts[0]
    if (path.includes('tts')) {
      if (quota.voices-- <= 0) return [429, {}]
      const data = Buffer.alloc(48_000).toString('base64')
      return [
        200,
        {
          candidates: [{ content: { parts: [{ inlineData: { mimeType: 'audio/L16;rate=24000', data } }] } }],
        },
      ]
    }
    const number = /CÂU (\d) trong/.exec(text)?.[1]
    const reply = number ? lessonOf(Number(number)) : FRAME
    return [200, { candidates: [{ content: { parts: [{ text: reply }] } }] }]
  }
}

const asked = (what: 'tts' | 'text') =>
  gemini.received.filter(
    ({ path }) => path.includes('generateContent') && path.includes('tts') === (what === 'tts'),
  )

const giveKey = async (page: Page, key: string) => {
  await page.getByPlaceholder(/Dán khóa/).fill(key)
  await page.keyboard.press('Enter')
  await page.getByText('Đã lưu khóa Gemini').waitFor()
}

/** A teacher on a computer of his own, with an address for letters. */
async function startTeacher(machine: string, name: string): Promise<Started> {
  const userData = await temporaryFolder('tesselo-teacher-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const started = await startProgram('dist/web', { userData, machine })
  const { page } = started
  await startAsTeacher(page)
  await goTo(page, 'Học sinh', 'Hộp thư')
  await page.getByRole('button', { name: 'Tạo tài khoản' }).click()
  await page.getByLabel('Họ tên hiển thị').fill(name)
  await page.keyboard.press('Enter')
  await page.getByText('Địa chỉ của tôi').waitFor()
  return started
}

/** Old Word exams go into the question bank, and a new paper comes out of it. */
async function drawPaper({ page, answers }: Started, folder: string): Promise<void> {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click()
  answers.openFiles = await writeExams(folder, 2, 2)
  await goTo(page, 'Kho đề', 'Kho đề')
  await press('Nhập file Word')
  await press(/^Chọn file Word/)
  await page.getByText('Chỉ câu có đáp án').click()
  await page.getByText('Đã nhập 4 câu mới').first().waitFor()
  await press('Tạo đề nhanh')
  await page.keyboard.type('4')
  await press('Tạo tài liệu (4 câu)')
  await page.locator('.ProseMirror').getByText('Câu 4.').waitFor()
}

const formulasOf = (page: Page) =>
  page
    .locator('.ProseMirror [data-latex]')
    .evaluateAll((all) => all.map((one) => one.getAttribute('data-latex')))

let started: Started
let folder: string
/** The lesson as it leaves the computer, and the formulas of its exam. */
let file: string
let formulas: (string | null)[]

test('an exam out of old ones becomes a lesson that is composed, corrected and spoken', async () => {
  const quota = { voices: 3 }
  play(quota)
  folder = await temporaryFolder('tesselo-lesson-')
  started = await startTeacher('MAJM-2222-MAJM', 'Nguyễn Thị Mai')
  const { page, answers } = started
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const tab = (name: string) => page.getByRole('tab', { name })
  await page.keyboard.press('Escape')
  await drawPaper(started, folder)
  formulas = await formulasOf(page)
  expect(formulas.length).toBeGreaterThan(16)
  await goTo(page, 'Dạy học', 'Trợ giảng AI')

  await button('Soạn bài mới từ đề đang mở').click()
  await page.getByText('4/4 câu').waitFor()
  await button('Tiếp: soạn kịch bản').click()
  await giveKey(page, 'AIza-wrong')
  await button('Soạn kịch bản 4 câu').click()
  await page.getByText('Câu 1: Khóa Gemini không dùng được').waitFor()
  await giveKey(page, 'AIza-right')
  await button('Soạn kịch bản 4 câu').click()
  await page.getByText('Đang soạn câu 1/4').waitFor()
  // An AI at work isn't sent away by a key.
  await page.keyboard.press('Escape')
  await page.getByLabel('Tên buổi dạy').waitFor({ timeout: 60_000 })
  expect(asked('text')).toHaveLength(5)
  expect(await page.locator('.teacher-board .katex .mfrac').count()).toBe(4)

  const second = page.locator('.teacher-part', { hasText: 'Dạng 2' })
  await second.getByLabel('Nói').fill(`Thầy cô đã sửa. ${speech(2)}`)
  await button('Tiếp: giọng & lên lớp').click()

  await button(/^Tạo giọng đọc/).click()
  await page.getByText(/vượt hạn mức.*đã xong 3\/4 đoạn/).waitFor()
  quota.voices = 9
  await button(/^Tạo giọng đọc/).click()
  await page.getByText('Bài này đã có giọng').waitFor()
  const texts = asked('tts').map(({ body }) => body.contents[0].parts[0].text as string)
  expect(texts).toHaveLength(5)
  expect(texts[4]).toBe(texts[3])
  expect(texts[0]).toMatch(/^Đọc bằng tiếng Việt.*CHẬM RÃI/)

  await tab('Bắt đầu').click()
  file = join(folder, 'Buổi tối vui.qorles')
  answers.saveFile = file
  await page.getByTitle(/^Xuất bài giảng/).click()
  await page.getByText('kèm giọng đọc (4 đoạn)').waitFor()
  expect(JSON.parse(await readFile(file, 'utf8'))).toMatchObject({
    app: 'Tesselo Editor',
    kind: 'lesson',
    v: 1,
  })
})

test('a colleague gets exam and lesson by mail, goes on with one and teaches the other, with no AI', async () => {
  const { page, answers } = started
  const button = (name: string) => page.getByRole('button', { name })
  const binh = await startTeacher('BKNH-3333-BKNH', 'Trần Văn Bình')
  const { page: other } = binh
  await page.keyboard.press('Escape')
  await goTo(page, 'Học sinh', 'Hộp thư')
  await button('Soạn thư').click()
  await page.getByRole('combobox', { name: 'Tới' }).fill('bình')
  await page.locator('.letter-people button').waitFor()
  await page.keyboard.press('Enter')
  await button('Đính kèm bài đang soạn').click()
  answers.openFiles = [file]
  await button('Đính kèm file').click()
  await page.locator('.letter-files').getByText('.qorles').waitFor()
  await button('Gửi thư').click()
  await page.getByText('Đã gửi thư.').waitFor()
  await started.close()
  gemini.close()

  await other.getByRole('button', { name: 'Nhận thư' }).click()
  await other.locator('.mail-row').click()
  const received = join(folder, 'Nhận.qorles')
  binh.answers.saveFile = received
  await other.locator('.mail-files li', { hasText: '.qorles' }).getByText('Lưu về…').click()
  await other.getByText('Đã lưu Nhận.qorles').waitFor()
  await other.getByRole('button', { name: 'Mở soạn' }).click()
  await other.locator('.ProseMirror').getByText('Câu 4.').waitFor()
  expect(await formulasOf(other)).toEqual(formulas)
  await goTo(other, 'Dạy học', 'Trợ giảng AI')
  const chooser = other.waitForEvent('filechooser')
  await other.getByRole('button', { name: 'Nhập bài giảng từ file' }).click()
  await (await chooser).setFiles([received])
  await other.getByRole('button', { name: /^Buổi tối vui/ }).click()
  await other.getByText('Bài này đã có giọng').waitFor()
  await other.getByRole('tab', { name: 'Duyệt' }).click()
  await other.getByText('Thầy cô đã sửa.').waitFor()

  await other.getByRole('tab', { name: 'Giọng & lên lớp' }).click()
  await other.getByRole('button', { name: 'Lên lớp cùng Thầy Pembra' }).click()
  // The bar leaves before a busy computer's mouse has arrived at it.
  await other.getByTitle('Phụ đề (C)').dispatchEvent('click')
  await other.keyboard.press('Space')
  await other.getByText('Chào cả nhà.').first().waitFor()
  await other.keyboard.press('ArrowRight')
  await other.getByText('Câu này thầy giải như sau, số 1').first().waitFor()
  await other.keyboard.press('Escape')
  await other.getByText('Bài này đã có giọng').waitFor()
})
