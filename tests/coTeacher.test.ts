import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type LocalServer, startLocalServer } from '../shell/testing/localServer'
import { goTo, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

let gemini: LocalServer
withScreen()
beforeAll(async () => {
  gemini = await startLocalServer()
  process.env.QOR_GEMINI_BASE = gemini.address
})
afterAll(() => {
  gemini.close()
  delete process.env.QOR_GEMINI_BASE
})

const QUESTIONS = [
  'Tìm cực trị của y = x.',
  'Giải phương trình x = 2.',
  'Tính 1 + 1.',
  'Tính thể tích khối cầu.',
]

async function examFile(folder: string): Promise<string> {
  const lines = QUESTIONS.map((text, i) => `Câu ${i + 1}. ${text}`)
  const content = lines.map((text) => ({ type: 'paragraph', content: [{ type: 'text', text }] }))
  const path = join(folder, 'Đề.mathdoc')
  await writeFile(path, JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content } }))
  return path
}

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

test('a lesson is composed, corrected and spoken, and goes to a computer without a network', async () => {
  const quota = { voices: 3 }
  play(quota)
  const folder = await temporaryFolder('tesselo-lesson-')
  const started = await startProgram('dist/web', { file: await examFile(folder) })
  const { page, answers } = started
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const tab = (name: string) => page.getByRole('tab', { name })
  await page.getByText('Câu 4.').waitFor()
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
  await page.getByLabel('Tên buổi live').waitFor({ timeout: 60_000 })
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
  const file = join(folder, 'Buổi tối vui.qorles')
  answers.saveFile = file
  await page.getByTitle(/^Xuất bài giảng/).click()
  await page.getByText('kèm giọng đọc (4 đoạn)').waitFor()
  expect(JSON.parse(await readFile(file, 'utf8'))).toMatchObject({
    app: 'Tesselo Editor',
    kind: 'lesson',
    v: 1,
  })
  await started.close()

  gemini.close()
  const { page: other } = await startProgram('dist/web', { file: await examFile(folder) })
  await other.getByText('Câu 4.').waitFor()
  await goTo(other, 'Dạy học', 'Trợ giảng AI')
  const chooser = other.waitForEvent('filechooser')
  await other.getByRole('button', { name: 'Nhập bài giảng từ file' }).click()
  await (await chooser).setFiles([file])
  await other.getByRole('button', { name: /^Buổi tối vui/ }).click()
  await other.getByText('Bài này đã có giọng').waitFor()
  await other.getByRole('tab', { name: 'Duyệt' }).click()
  await other.getByText('Thầy cô đã sửa.').waitFor()

  await other.getByRole('tab', { name: 'Giọng & lên lớp' }).click()
  await other.getByRole('button', { name: 'Lên lớp cùng Thầy Pembra' }).click()
  await other.getByTitle('Phụ đề (C)').click()
  await other.keyboard.press('Space')
  await other.getByText('Chào cả nhà.').first().waitFor()
  await other.keyboard.press('ArrowRight')
  await other.getByText('Câu này thầy giải như sau, số 1').first().waitFor()
  await other.keyboard.press('Escape')
  await other.getByText('Bài này đã có giọng').waitFor()
})
