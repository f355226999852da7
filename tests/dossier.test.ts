import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { strFromU8, unzipSync } from 'fflate'
import { expect, test } from 'vitest'
import { wordFile } from '../ui/word/read/testing/wordFile'
import { goTo, startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

withScreen()

const EXAM = wordFile(
  [
    'ĐỀ KIỂM TRA CUỐI HỌC KÌ I – TOÁN 12',
    'PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn',
    ...['tiệm cận ngang của đồ thị hàm số', 'họ nguyên hàm của hàm số', 'giá trị cực đại của hàm số'].flatMap(
      (topic, i) => [
        `Câu ${i + 1}. Tìm ${topic} số ${i}.`,
        ...[...'ABCD'].map((letter) => `${letter}. ${letter}${i}`),
        'Đáp án: B',
      ],
    ),
    'PHẦN II. Câu trắc nghiệm đúng sai',
    'Câu 1. Cho mặt cầu (S) trong không gian Oxyz. Xét các khẳng định sau:',
    ...[...'abcd'].map((letter) => `${letter}) Khẳng định ${letter} về mặt cầu`),
    'Đáp án: ĐSSĐ',
  ]
    .map((text) => `<w:p><w:r><w:t xml:space="preserve">${text}</w:t></w:r></w:p>`)
    .join(''),
)

/** The texts of a Word file, its pages' directions among them. */
async function readWord(path: string): Promise<string> {
  const xml = strFromU8(unzipSync(await readFile(path))['word/document.xml'])
  return xml.replaceAll('w:orient="landscape"', '>[ngang]<').replace(/<[^>]*>/g, ' ')
}

test('an exam’s dossier is one Word file; the bank draws another exam by its matrix, with three files', async () => {
  const folder = await temporaryFolder('tesselo-dossier-')
  await writeFile(join(folder, 'Đề.docx'), EXAM)
  const started = await startProgram('dist/web')
  const { page, answers } = started
  await startAsTeacher(page)
  answers.openFiles = [join(folder, 'Đề.docx')]
  await page.keyboard.press('Control+o')
  await page.getByText('Khẳng định d về mặt cầu').waitFor()
  await goTo(page, 'Kho đề', 'Đưa vào kho')
  await page.getByText('Đã đưa 4 câu vào Kho đề').waitFor()

  await goTo(page, 'Kho đề', 'Đề nộp trường')
  // As it is written here, whatever languages the browser came with; number pads write a point.
  await page.getByRole('textbox', { name: 'Trắc nghiệm' }).click()
  await page.keyboard.type('2.5')
  await page.getByText('Tổng 8,5 điểm').waitFor()
  await page.keyboard.press('Control+a')
  await page.keyboard.type('1,5')
  await page.getByText('Tổng 5,5 điểm').waitFor()
  await page.getByRole('button', { name: 'Cho đủ 10 điểm' }).click()
  answers.saveFile = join(folder, 'Hồ sơ.docx')
  await page.getByRole('button', { name: 'Xuất 1 file Word' }).click()
  await page.getByText('Đã xuất file nộp trường').waitFor()
  expect(await readWord(join(folder, 'Hồ sơ.docx'))).toMatch(
    /MA TRẬN.*4 câu.*BẢN ĐẶC TẢ.*Nhận biết được phương trình mặt cầu.*C1a.*\[ngang\].*PHẦN I\..*HƯỚNG DẪN CHẤM/s,
  )

  await page.keyboard.press('Alt+k')
  await page.getByText('Soạn từ kho').click()
  await page.getByRole('button', { name: 'Ma trận đề' }).click()
  answers.chooseFolder = folder
  await page.getByRole('button', { name: 'Lưu 3 file' }).click()
  await page.getByText('Đã tạo 3 file: đề (4 câu)').waitFor()
  const made = (await readdir(folder)).find((name) => name.startsWith('Đề kiểm tra'))!
  const files = (await readdir(join(folder, made))).sort()
  expect(files.map((name) => name.replace(/.* – /, ''))).toEqual([
    'Ma trận, đặc tả.docx',
    'Đáp án.docx',
    'Đề.docx',
  ])
  expect(await readWord(join(folder, made, files[0]))).toMatch(/MA TRẬN.*BẢN ĐẶC TẢ.*\[ngang\]/s)
})
