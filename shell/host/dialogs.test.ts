import { mkdtemp, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { type Dialogs, withEnding } from './dialogs'

test('a name typed without its ending gets it, and takes no other file’s place unasked', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-dialogs-'))
  const filter = { name: 'PDF', extensions: ['pdf'] }
  const ask = vi.fn(async () => 1)
  const chosen = async (name: string) => withEnding({ ask } as unknown as Dialogs, join(folder, name), filter)
  expect(await chosen('Đề.PDF')).toBe(join(folder, 'Đề.PDF'))
  expect(await chosen('Đề 1.2')).toBe(join(folder, 'Đề 1.2.pdf'))
  expect(ask).not.toHaveBeenCalled()

  const word = { name: 'Word', extensions: ['docx'] }
  const both = (name: string) => withEnding({ ask } as unknown as Dialogs, join(folder, name), filter, word)
  expect(await both('Đề.docx')).toBe(join(folder, 'Đề.docx'))
  expect(await both('Đề.docx.pdf')).toBe(join(folder, 'Đề.docx'))
  expect(await both('Đề')).toBe(join(folder, 'Đề.pdf'))

  await writeFile(join(folder, 'Đề 1.2.pdf'), '')
  expect(await chosen('Đề 1.2')).toBeNull()
  ask.mockResolvedValue(0)
  expect(await chosen('Đề 1.2')).toBe(join(folder, 'Đề 1.2.pdf'))
})
