import { expect, test } from 'vitest'
import { cleanHtml } from '../../common/cleanHtml'
import { htmlToDoc } from '../../editor/document/html'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { importDocx } from '../../word/read/importDocx'
import { buildDocx } from '../../word/write/buildDocx'
import { type EssayExam, questionName, schemeProblems, schemeWarnings } from './essayExam'
import { readEssay } from './readEssay'
import { SAMPLE_NAME, sampleHtml } from './sample'
import { essayFile } from './testing/essayFile'
import { EXAMS } from './testing/exams'

const read = async (file: Uint8Array<ArrayBuffer>) =>
  readEssay(htmlToDoc(cleanHtml((await importDocx(file)).html)))

const stepsOf = ({ questions }: EssayExam) =>
  questions
    .flatMap(({ number, parts }) =>
      parts.map(({ label, steps }) => `${number}${label}=${steps.map(({ points }) => points).join('+')}`),
    )
    .join(' ')
    .replaceAll('.', ',')

test('the exam that the program offers, from its Word file', async () => {
  const exam = await read(await buildDocx(htmlToDoc(sampleHtml()), DEFAULT_PAGE, SAMPLE_NAME))
  expect(stepsOf(exam)).toBe(
    '1a=0,25+0,5 1b=0,25+0,25+0,25 1c=0,5+0,5 2a=0,5+0,5 2b=0,25+0,25+0,5 3=0,5+0,5+0,5 ' +
      '4a=0,5+0,5 4b=0,5+0,5 4c=0,25+0,25+0,25+0,25 5=0,25+0,5+0,25',
  )
  expect([exam.minutes, exam.title, exam.notes, schemeProblems(exam), schemeWarnings(exam)]).toEqual([
    ...[120, 'KỲ THI TUYỂN SINH VÀO LỚP 10 THPT', [], [], []],
  ])
  expect(exam.questions[0].parts.map(({ steps }) => steps.at(-1)!.keys)).toEqual([
    ['x_1=2', 'x_2=(1)/(2)'],
    ['(x;y)=(2;1)'],
    ['P=√(x)'],
  ])
})

test('a literature exam: its passage goes with the questions on it, its criteria have their shares', async () => {
  const exam = await read(
    essayFile(`
      | TRƯỜNG THPT A // (Đề thi có 02 trang) | ĐỀ KIỂM TRA NGỮ VĂN |
      I. ĐỌC HIỂU (1,0 điểm)
      Đọc đoạn thơ sau:
      Em không nghe mùa thu
      Câu 1. Nêu thể thơ. (1,0 điểm)
      II. VIẾT (2,0 điểm)
      Em hãy viết đoạn văn.
      HƯỚNG DẪN CHẤM
      Môn: Ngữ văn
      | Phần | Câu | Nội dung | Điểm |
      | I | 1 | Năm chữ // Trả lời đúng: 1,0 điểm // Chỉ nêu tên bài: 0,5 điểm | 1,0 |
      | II |  | VIẾT | 2,0 |
      | ^ |  | a. Phân tích hình ảnh: 0,5 // b. Nghệ thuật: 1,5 | 2,0 |`),
  )
  expect(stepsOf(exam)).toBe('1=1 1=0,5+1,5')
  expect(exam.questions.map(({ parts }) => parts[0].steps.at(-1)!.text)).toEqual([
    'Năm chữ\nTrả lời đúng: 1,0 điểm\nChỉ nêu tên bài: 0,5 điểm',
    'Nghệ thuật',
  ])
  expect([exam.title, exam.school]).toEqual(['ĐỀ KIỂM TRA NGỮ VĂN', 'TRƯỜNG THPT A'])
  expect(exam.questions.map(({ id }, i) => questionName(id, i))).toEqual(['Câu 1', 'Câu 1 (phần 2)'])
  expect(exam.questions.map(({ html }) => /mùa thu.*thể thơ|VIẾT/s.test(html))).toEqual([true, false])
})

test.each(EXAMS)('an exam with $form', async ({ text, steps, notes = [] }) => {
  const exam = await read(essayFile(text))
  expect(stepsOf(exam)).toBe(steps)
  expect(exam.notes).toEqual(notes)
  expect(schemeProblems(exam)).toEqual([])
  expect(new Set(exam.questions.map(({ id }) => id)).size).toBe(exam.questions.length)
})

test('points behind dots or a colon are points', async () => {
  const exam = await read(
    essayFile(`
      Câu 1. Nêu cấu tạo tế bào. (2,0 điểm)
      Câu 2. Tìm m. (1,0 điểm)
      HƯỚNG DẪN CHẤM
      Câu 1. - Màng sinh chất: 1,0
      - Nhân: 1,0
      Câu 2. m = 3........1đ`),
  )
  expect(stepsOf(exam)).toBe('1=1+1 2=1')
  expect(exam.questions[1].parts[0].steps[0].keys).toEqual(['m=3'])
})
