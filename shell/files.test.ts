import { chmod, mkdtemp, readdir, readFile, utimes, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { fileHandlers } from './files'
import { videoStore } from './videos'

async function open() {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-files-'))
  const videos = videoStore(
    join(folder, 'videos'),
    (file) => file,
    async () => null,
  )
  const dialogs = { saveFile: vi.fn(), chooseFolder: vi.fn(), ask: vi.fn(async () => 0) }
  const files = fileHandlers({
    // biome-ignore lint/suspicious/noExplicitAny: nothing else is asked for
    dialogs: dialogs as any,
    openOutside() {},
    videos,
    takePendingFile: () => undefined,
  })
  return { folder, dialogs, files }
}

test('a document whose folder is gone is offered another place', async () => {
  const { folder, dialogs, files } = await open()
  const other = join(folder, 'Đề.mathdoc')
  dialogs.saveFile.mockResolvedValue(other)
  const path = join(folder, 'USB', 'Đề.mathdoc')
  expect(await files.saveFile({ path, suggestedName: 'Đề', content: 'chữ' })).toMatchObject({ path: other })
  expect(await readFile(other, 'utf8')).toBe('chữ')
  expect(dialogs.ask).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ detail: expect.stringContaining('Thầy/cô chọn chỗ khác.') }),
  )
  dialogs.saveFile.mockResolvedValue(null)
  expect(await files.saveFile({ path, suggestedName: 'Đề', content: 'chữ' })).toBeNull()
})

test('a set that can’t be written whole leaves no folder', async () => {
  const { folder, dialogs, files } = await open()
  dialogs.chooseFolder.mockResolvedValue(folder)
  const tooLong = 'x'.repeat(300)
  const set = [tooLong, 'Đáp án'].map((name) => ({ name, data: '' })).reverse()
  expect(await files.saveBundle({ folderName: 'Đề', files: set })).toBeNull()
  expect(await readdir(folder)).toEqual([])
  expect(dialogs.ask).toHaveBeenCalledWith(
    expect.objectContaining({ detail: 'Tên file dài quá. Thầy/cô đặt tên ngắn hơn.' }),
  )
})

test('a file that another program has changed is asked about, a read-only one is refused', async () => {
  const { folder, dialogs, files } = await open()
  const path = join(folder, 'Đề.mathdoc')
  await writeFile(path, 'mở')
  const { version } = (await files.openPath(path))!
  const save = (content: string, version?: string) =>
    files.saveFile({ path, suggestedName: 'Đề', content, version })
  const saved = await save('một', version)
  await writeFile(path, 'đồng nghiệp')
  dialogs.ask.mockResolvedValueOnce(2)
  expect(await save('hai', saved!.version)).toBeNull()
  expect(await readFile(path, 'utf8')).toBe('đồng nghiệp')
  dialogs.ask.mockResolvedValueOnce(1)
  const written = await save('hai', saved!.version)
  expect(await readFile(path, 'utf8')).toBe('hai')

  await chmod(path, 0o444)
  dialogs.saveFile.mockResolvedValueOnce(null)
  expect(await save('ba', written!.version)).toBeNull()
  expect(await readFile(path, 'utf8')).toBe('hai')
  expect(dialogs.ask).toHaveBeenLastCalledWith(
    expect.objectContaining({ detail: 'File này chỉ được đọc. Thầy/cô lưu thành file khác.' }),
  )
})

test('the page gets a document with its videos named, and the file has them again as they were', async () => {
  const { folder, files } = await open()
  const path = join(folder, 'Bài.mathdoc')
  const videos = [9_000_001, 5].map((size, i) => Buffer.alloc(size, `phim ${i}`))
  const write = (sources: string[]) =>
    JSON.stringify({ deck: sources.map((src) => ({ src, type: 'video' })), text: 'Chữ “"data:video/x' })
  const file = write(videos.map((video) => `data:video/mp4;base64,${video.toString('base64')}`))
  await writeFile(path, file)
  const { content, version } = (await files.openPath(path))!
  const names = JSON.parse(content).deck.map(({ src }: { src: string }) => src)
  expect(content).toBe(write(names))

  // One that is gone stays named.
  const more = write([...names, 'media:5-abc.mp4'])
  const saved = await files.saveFile({ path, suggestedName: '', content: more, version })
  expect((await readFile(path, 'utf8')).replace(',{"src":"media:5-abc.mp4","type":"video"}', '')).toBe(file)
  expect((await files.openPath(path))!.version).toBe(saved!.version)
})

test('old videos go at the next start, but for those of the document that was left unsaved', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-videos-'))
  const lastTerm = new Date(Date.now() - 40 * 24 * 60 * 60 * 1000)
  for (const name of ['1-a.mp4', '1-b.mp4', '1-c.mp4']) await writeFile(join(folder, name), '')
  for (const name of ['1-a.mp4', '1-b.mp4']) await utimes(join(folder, name), lastTerm, lastTerm)
  videoStore(
    folder,
    (file) => file,
    async () => '{"src":"media:1-a.mp4"}',
  )
  await vi.waitFor(async () => expect(await readdir(folder)).toEqual(['1-a.mp4', '1-c.mp4']))
})
