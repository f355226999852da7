import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { wordFile } from '../ui/word/read/testing/wordFile'
import { goTo, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

const numbers = (count: number) => Array.from({ length: count }, (_, i) => i + 1)

/** More questions of each type than a paper needs, all with their answers. */
const EXAM = wordFile(
  [
    'PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn',
    ...numbers(14).flatMap((n) => [
      `Câu ${n}. Đồ thị hàm số số ${n} có đường tiệm cận ngang là đường thẳng nào?`,
      ...[...'ABCD'].map((letter, i) => `${letter}. y = ${n + i}`),
      `Đáp án: ${'ABCD'[n % 4]}`,
    ]),
    'PHẦN II. Câu trắc nghiệm đúng sai',
    ...numbers(5).flatMap((n) => [
      `Câu ${n}. Cho hình chóp số ${n}. Xét tính đúng sai của các khẳng định sau:`,
      ...[...'abcd'].map((letter) => `${letter}) Khẳng định ${letter} về hình chóp số ${n}`),
      'Đáp án: ĐSSĐ',
    ]),
    'PHẦN III. Câu trắc nghiệm trả lời ngắn',
    ...numbers(7).flatMap((n) => [`Câu ${n}. Tính tổng của ${n} và 1,5.`, `Đáp án: ${n + 1},5`]),
  ]
    .map((text) => `<w:p><w:r><w:t xml:space="preserve">${text}</w:t></w:r></w:p>`)
    .join(''),
)

test('an old exam comes into the bank, is found there, and gives a new paper that is ready for its codes', async () => {
  const path = join(await temporaryFolder('tesselo-bank-'), 'Đề cũ.docx')
  await writeFile(path, EXAM)
  const started = await startProgram('dist/web')
  const { page, answers } = started
  await startAsTeacher(page)
  answers.openFiles = [path]
  await page.keyboard.press('F7')
  // "Nhập file Word", "Chọn file Word…", "Chỉ câu có đáp án": each waits for Enter.
  for (const title of ['Kho đề đang trống', 'Nhập file Word vào Kho đề', 'Tìm thấy 1 file Word']) {
    await page.getByText(title).waitFor()
    await page.keyboard.press('Enter')
  }
  await page.getByText('26 câu từ 1 file').waitFor()

  await page.getByLabel('Tìm trong nội dung câu').focus()
  await page.keyboard.type('tieemj caanj')
  await page.getByText('đang lọc 14 câu').waitFor()
  await page.keyboard.press('Escape')
  await page.getByText('Tạo đề nhanh').click()
  await page.getByRole('button', { name: 'Tạo tài liệu (22 câu)' }).click()
  await page.getByText('Đã tạo tài liệu mới từ Kho đề').waitFor()

  await goTo(page, 'Kho đề', 'Tạo mã đề')
  await page.getByText('đã có đáp án 22 – đủ cả').waitFor()
  await page.getByText('Tiếp: Tạo mã đề').click()
  const counts = await page.getByText('Đề có 22 câu').textContent()
  expect(counts).toContain('12 trắc nghiệm · 4 đúng – sai · 6 trả lời ngắn')
  expect(counts).toContain('đáp án 12/12')
  answers.ask = 1
})
