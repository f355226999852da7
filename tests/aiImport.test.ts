import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { type Started, startAgain, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withPlayedGemini } from './playedGemini'
import { withScreen } from './screen'

let started: Started
withScreen()
const answerWith = withPlayedGemini()

/** Two pages: on the first a red figure, on the second a green and a blue one. */
function pdfFile(): string {
  const pages = [
    '1 0 0 rg 100 500 200 100 re f',
    '0 1 0 rg 100 500 200 100 re f 0 0 1 rg 100 200 200 100 re f',
  ]
  const objects = pages.flatMap((content, i) => [
    `${2 * i + 3} 0 obj <</Type /Page /Parent 2 0 R /MediaBox [0 0 600 800] /Contents ${2 * i + 4} 0 R>> endobj`,
    `${2 * i + 4} 0 obj <</Length ${content.length}>> stream\n${content}\nendstream endobj`,
  ])
  return [
    '%PDF-1.4',
    '1 0 obj <</Type /Catalog /Pages 2 0 R>> endobj',
    '2 0 obj <</Type /Pages /Kids [3 0 R 5 0 R] /Count 2>> endobj',
    ...objects,
    'trailer <</Root 1 0 R /Size 7>>',
    '%%EOF',
  ].join('\n')
}

const FENCE = '```'
const choices = String.raw`"options": ["A. $\frac{1}{2}$", "B. $\times$", "C. 3", "D. 4"], "answer": "B"`
/** As they really come: talk around the JSON, single backslashes, a cut-off end. */
const REPLIES = [
  `Dạ, đây là phần đầu ạ:
${FENCE}json
{"source": "Đề giữa kì", "questions": [
  {"no": "1", "type": "mcq", "stem": "Hình đỏ, $\\frac{x}{2}$", ${choices}, "figure": {"file": "de.pdf", "page": 1, "box": [15, 24, 52, 39]}},
  {"no": "2", "type": "mcq", "stem": "Hình lam", ${choices}, "figure": {"file": "de.pdf", "page": 2, "box": [15, 61, 52, 76]}},
  {"no": "3", "type": "mcq", "stem": "Hình l`,
  `${FENCE}json
{"questions": [{"no": "3", "type": "mcq", "stem": "Hình lục", ${choices}, "figure": {"file": "de.pdf", "page": 2, "box": [17, 25, 50, 37]}}], "next": null}
${FENCE}
Chúc thầy cô dạy tốt!`,
  'Xin lỗi, tôi không thể chép tài liệu này.',
]

async function writePdf(name = 'Đề.pdf'): Promise<string> {
  const path = join(await temporaryFolder('tesselo-pdf-'), name)
  await writeFile(path, pdfFile())
  return path
}

test('an AI reads a PDF file with the teacher’s key, then by hand: every question gets its own figure', async () => {
  const path = await writePdf()
  const asked = answerWith(REPLIES)
  started = await startProgram('dist/web')
  let { page } = started
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const openWizard = async () => {
    await page.keyboard.press('Alt+k')
    await button('Nhập đề').click()
    await button('File PDF, ảnh chụp').click()
  }
  const chooser = page.waitForEvent('filechooser')
  await startAsTeacher(page)
  await openWizard()
  await page.keyboard.press('Enter')
  await (await chooser).setFiles([path])
  await page.getByText('2 trang').waitFor()
  await button('Tiếp: Hỏi AI').click()

  await button('Đọc bằng AI').click()
  await button('Nhập khóa AI').click()
  await page.keyboard.type('AIza-1')
  await page.keyboard.press('Enter')
  await page.getByText('Khóa AI dùng được').waitFor()
  await button('Đọc bằng AI').click()
  await page.getByText('Đã đọc 3 câu').waitFor()
  const [first, second] = asked().map(({ body }) => body.contents[0].parts)
  expect(first[0].inlineData.mimeType).toBe('application/pdf')
  expect(second[1].text).toContain('Đã chép xong đến hết câu 2: "Hình lam"')
  await button('Đọc tiếp').click()
  await page.getByText('Xin lỗi, tôi không thể chép').waitFor()

  await page.getByLabel('Câu trả lời của AI').focus()
  await page.evaluate(
    (text) => navigator.clipboard.writeText(text),
    '[{"stem": "Tính $\\sqrt{4}$", "answer": "2"}]',
  )
  await page.keyboard.press('Control+v')
  await page.getByText('Đã đọc 4 câu').waitFor()
  await button('Xem lại 4 câu').click()
  await page.getByText('Đã cắt 3 hình').waitFor()

  // Another file is opened to be seen.
  await button('Đổi hình').first().click()
  const another = page.waitForEvent('filechooser')
  await button('Mở file khác').click()
  await (await another).setFiles([await writePdf('Hình.pdf')])
  const shown = page.getByLabel('File', { exact: true })
  await shown.waitFor()
  await expect.poll(() => shown.inputValue()).toBe('Hình.pdf')
  await page.keyboard.press('Escape')

  // What was read outlives the program.
  started = await startAgain(started)
  page = started.page
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  await openWizard()
  await button('Lưu 4 câu vào Kho đề').click()
  await page.getByText('4 câu từ 1 file').waitFor()

  /** Of the middle of each figure, with the words of its question. */
  const colours = await page.locator('.bank-card:has(img)').evaluateAll((cards) =>
    cards.map((card) => {
      const picture = card.querySelector('img')!
      const canvas = document.createElement('canvas')
      const context = canvas.getContext('2d')!
      context.drawImage(picture, -picture.naturalWidth / 2, -picture.naturalHeight / 2)
      const name = /đỏ|lục|lam/.exec(card.textContent!)?.[0]
      return [name, ...context.getImageData(0, 0, 1, 1).data.slice(0, 3), picture.getAttribute('width')]
    }),
  )
  expect(colours).toEqual([
    ['đỏ', 255, 0, 0, expect.stringMatching(/^27\d$/)],
    ['lam', 0, 0, 255, expect.stringMatching(/^27\d$/)],
    ['lục', 0, 255, 0, expect.stringMatching(/^27\d$/)],
  ])
})

test('an exam that an AI has copied in two parts takes the place of the open one, until it is undone', async () => {
  const { page } = started
  const asked = answerWith([
    `${FENCE}\n<b>Câu 1.</b> Tính $\\frac{1}{2}$\n[CÒN TIẾP – gõ "tiếp" để chép phần sau]\n${FENCE}`,
    '<b>Câu 2.</b> Xét dấu:\n[BXD]\nx: 0 ; 1 ; 2\ny: + ; -\n[/BXD]',
  ])
  const chooser = page.waitForEvent('filechooser')
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Soạn đề' }).click()
  await page.locator('.tiptap').click()
  await page.keyboard.type('Bản cũ')
  await page.getByText('AI gõ lại đề').click()
  await page.getByRole('button', { name: 'Chọn file để AI đọc' }).click()
  await (await chooser).setFiles([await writePdf()])
  await page.locator('.preview').getByText('Xét dấu').waitFor()
  expect(asked()[1].body.contents[0].parts[1].text).toContain('<b>Câu 1.</b> Tính $\\frac{1}{2}$". Lần này')
  await page.getByRole('button', { name: 'Đưa vào bài' }).click()
  const text = page.locator('.tiptap')
  await text.locator('.model-box svg').first().waitFor()
  expect(await text.textContent()).toMatch(/Câu 1\..*Câu 2\./)
  expect(await text.textContent()).not.toContain('Bản cũ')
  await page.keyboard.press('Control+z')
  await text.getByText('Bản cũ').waitFor()
  started.answers.ask = 1
})
