import { expect, test } from 'vitest'
import { safeFileName } from './fileNames'

test.each([
  ['Đề 1/2: "Hàm số"?', 'Đề 1-2- -Hàm số--'],
  ['Ôn tập chương I...', 'Ôn tập chương I'],
  ['Con', 'Con-'],
  ['con.docx', 'con-.docx'],
  ['Con số', 'Con số'],
  ['..', ''],
  ['a\tb\n', 'a-b-'],
])('%j is called %j on the disk', (name, safe) => {
  expect(safeFileName(name)).toBe(safe)
})
