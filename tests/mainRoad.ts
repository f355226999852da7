import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate'
import type { Page } from 'playwright'
import { expect } from 'vitest'

/** The main road: an exam from Word is corrected, completed and saved as a folder of test codes. */

const NAMESPACES =
  'xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main" xmlns:m="http://schemas.openxmlformats.org/officeDocument/2006/math"'

/** A Word file of the paragraphs; "_A._" is underlined, "$x$" an equation. */
function wordFile(paragraphs: string[]): Uint8Array {
  const run = (part: string) => {
    const [, equation, underlined] = /^(?:\$(.*)\$|_(.*)_)$/.exec(part) ?? []
    if (equation) return `<m:oMath><m:r><m:t>${equation}</m:t></m:r></m:oMath>`
    const style = underlined ? '<w:rPr><w:u w:val="single"/></w:rPr>' : ''
    return `<w:r>${style}<w:t xml:space="preserve">${underlined ?? part}</w:t></w:r>`
  }
  const body = paragraphs.map(
    (text) =>
      `<w:p>${text
        .split(/(\$.*?\$|_.*?_)/)
        .map(run)
        .join('')}</w:p>`,
  )
  return zipSync({
    'word/document.xml': strToU8(`<w:document ${NAMESPACES}><w:body>${body.join('')}</w:body></w:document>`),
  })
}

export const EXAM = wordFile([
  'Câu 1. Thủ đô của Việt Nam là',
  '_A._ Hà Nội',
  'B. Huế',
  'C. Vinh',
  'D. Cần Thơ',
  'Câu 2. Nghiệm của phương trình $x=5$ là',
  'A. 4 B. 6 _C._ 5 D. 7',
  'Câu 3. Số nguyên tố chẵn là',
  'A. 1',
  'B. 2',
  'C. 4',
  'D. 6',
])
/** The right choices in the order of the alphabet, and the short answers given on the way. */
const RIGHT = ['2', '5', 'Hà Nội']
const VALUES = ['12', '3']

/** The first start of a teacher, to an empty document. */
export async function startAsTeacher(page: Page): Promise<void> {
  await page.getByText('Giáo viên Toán').click()
  await page.getByRole('button', { name: 'Bắt đầu' }).click()
  const templates = page.getByText('Tạo tài liệu mới')
  await templates.waitFor()
  await page.keyboard.press('Escape')
  await templates.waitFor({ state: 'hidden' })
}

/** Corrects a formula, and adds two questions with the figures they are worded for. */
export async function completeExam(page: Page): Promise<void> {
  const { keyboard } = page
  await page.getByText('Thủ đô của Việt Nam').waitFor()
  await page.locator('.math-node').dblclick()
  await page.locator('math-field').waitFor()
  await keyboard.type('+0')
  await keyboard.press('Enter')

  await keyboard.press('Control+End')
  await keyboard.press('Enter')
  await keyboard.type('Caau 4. Giá trij cuwjc ddaji laf')
  await page.getByRole('tab', { name: 'Mô hình' }).click()
  await page.getByRole('button', { name: 'Bảng biến thiên' }).click()
  await page.getByRole('textbox', { name: 'Hàm số' }).waitFor()
  await keyboard.type('x mux ba truwf ba x coongj mootj')
  await keyboard.press('Enter')

  await keyboard.type('Caau 5. Cho hifnh chops S.ABC cos SA vuoong gosc vowsi ddasy.')
  await page.getByRole('button', { name: 'Chèn hình' }).waitFor()
  await keyboard.press('Alt+h')
  await keyboard.type('Tisnh theer tisch.')
}

/** What `completeExam` leaves, also after the document has been stored and opened again. */
export async function seeCompletedExam(page: Page): Promise<void> {
  await page.locator('[data-latex="x=5+0"]').waitFor()
  const texts = await page.locator('.ProseMirror').evaluate((root) =>
    [...root.querySelectorAll(':scope > :not(.ProseMirror-widget)')].slice(-5).map((block) => {
      const text = block.cloneNode(true) as Element
      // The question being written has buttons that are no text of it.
      for (const button of text.querySelectorAll('.ProseMirror-widget')) button.remove()
      return text.textContent!.trim()
    }),
  )
  expect(texts[0]).toBe('Câu 4. Giá trị cực đại là')
  expect(texts[2]).toBe('Câu 5. Cho hình chóp S.ABC có SA vuông góc với đáy.')
  expect(texts[4]).toBe('Tính thể tích.')
  expect(await page.locator('.model-node svg').count()).toBe(2)
}

/** Gives the missing answers and makes four codes. */
export async function makeCodes(page: Page): Promise<void> {
  const { keyboard } = page
  await keyboard.press('Control+s')
  await page.getByRole('button', { name: 'Điền ngay' }).click()
  const missing = page.locator('li.missing')
  await missing.getByRole('button', { name: 'B', exact: true }).click()
  await missing.getByRole('textbox').first().click()
  // Enter goes on to the next question without an answer.
  for (const value of VALUES) {
    await keyboard.type(value)
    await keyboard.press('Enter')
  }
  await page.getByRole('button', { name: 'Tiếp: Tạo mã đề' }).click()
  await page.getByLabel('Tên thư mục').fill('Đề giữa kì')
  await page.getByRole('button', { name: 'Lưu bộ đề (4 mã)' }).click()
}

/** The lines of a written paper. */
export function linesOf(file: Uint8Array): string[] {
  const xml = strFromU8(unzipSync(file)['word/document.xml'])
  return xml.split('</w:p>').map((paragraph) => paragraph.replace(/<[^>]*>/g, '').trim())
}

/** What a paper's answers, in the order of its questions, say to each of them: the right choice itself, not its letter. */
export function answersTo(lines: readonly string[], answers: readonly string[]): Record<string, string> {
  const asked = lines.flatMap((line, at) => (/^Câu \d+\. /.test(line) ? at : []))
  const said = asked.map((at, i) => {
    const choice =
      /^[A-D]$/.test(answers[i]) && lines.slice(at).find((line) => line.startsWith(`${answers[i]}. `))
    return [lines[at].replace(/^Câu \d+\. /, ''), choice ? choice.slice(3) : answers[i]]
  })
  return Object.fromEntries(said)
}

/** Every paper asks all questions, and its answers lead to the right choices. */
export function checkSet(files: Record<string, Uint8Array>): void {
  const codes = ['101', '102', '103', '104']
  expect(Object.keys(files).sort()).toEqual(
    [
      ...codes.map((code) => `Mã đề ${code}.docx`),
      'Đáp án các mã đề.docx',
      'Đáp án chấm phiếu.json',
      'Đề gốc.mathdoc',
    ].sort(),
  )
  const key = JSON.parse(strFromU8(files['Đáp án chấm phiếu.json']))
  expect(key.codes.map(({ code }: { code: string }) => code)).toEqual(codes)
  for (const { code, p1, p3 } of key.codes as { code: string; p1: string[]; p3: string[] }[]) {
    const lines = linesOf(files[`Mã đề ${code}.docx`])
    expect(lines).toContain(`Mã đề thi: ${code}`)
    const said = answersTo(lines, [...p1.filter(Boolean), ...p3])
    expect(Object.values(said).sort()).toEqual([...RIGHT, ...VALUES].sort())
  }
}
