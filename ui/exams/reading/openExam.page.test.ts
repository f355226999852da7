import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { readOpenExam } from './openExam'

test.each([
  ['ĐỀ KIỂM TRA MÔN TOÁN', 'toan', 'toan'],
  ['ĐỀ KIỂM TRA – VẬT LÍ 12', 'toan', 'khac'],
  ['KỲ THI TỐT NGHIỆP THPT – Môn thi thành phần: VẬT LÍ', 'toan', 'khac'],
  ['ĐỀ ÔN TẬP CHƯƠNG 1', 'toan', 'toan'],
  ['ĐỀ ÔN TẬP CHƯƠNG 1', 'khtn', 'khac'],
])('“%s” of a teacher (%s) is marked as %s', async (title, role, subject) => {
  localStorage.setItem('qor.role', role)
  const exam = await readOpenExam(htmlToDoc(`<p>${title}</p><p>Câu 1. Hỏi</p><p>A. 1 B. 2 C. 3 D. 4</p>`))
  expect(exam?.subject).toBe(subject)
})
