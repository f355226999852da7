import { mkdir, mkdtemp, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { basename, dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { findDocx } from './findDocx'

test('finds the Word files a teacher means', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-find-'))
  const files = {
    'Đề 1.docx': 3000,
    'lớp 12/ĐỀ 2.DOCX': 3000,
    '~$Đề 1.docx': 3000,
    'cũ.doc': 3000,
    'empty.docx': 10,
    'notes.txt': 3000,
    'node_modules/a/x.docx': 3000,
    '.hidden/y.docx': 3000,
  }
  for (const [name, size] of Object.entries(files)) {
    await mkdir(dirname(join(folder, name)), { recursive: true })
    await writeFile(join(folder, name), Buffer.alloc(size))
  }
  const found = await findDocx(folder)
  expect(found.map(({ path }) => basename(path))).toEqual(['cũ.doc', 'Đề 1.docx', 'ĐỀ 2.DOCX'])
  expect(found[1]).toMatchObject({ size: 3000, mtime: expect.any(Number) })
  expect(await findDocx(join(folder, 'gone'))).toEqual([])
})
