/*
 * Opens and saves real files in fresh temporary folders, while mocked dialogs play the user. The
 * number that `ask` resolves to is the index of the pressed button, which the handlers turn into a
 * place or a decision. Versions returned by one open or save are handed to the next save, so the
 * order of calls within a test matters. The two tests of stored videos build the store directly
 * and poll its folder, since the clearing goes on after `videoStore` has returned.
 */
import { chmod, mkdtemp, readdir, readFile, rename, truncate, utimes, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { expect, test, vi } from 'vitest'
import { videoFile } from '../ui/common/videoText'
import { fileHandlers } from './files'
import { videoStore } from './videos'

async function open() {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-files-'))
  const videos = videoStore(
    join(folder, 'videos'),
    (file) => file,
    async () => null,
  )
  // Unless a test queues another answer, `ask` presses the first button, and the two choosers
  // resolve to nothing.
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
  // This path was never read and no version is given, so neither a rename nor a change is asked
  // about. The single question comes from the failed write.
  expect(await files.saveFile({ path, suggestedName: 'Đề', content: 'chữ' })).toMatchObject({ path: other })
  expect(await readFile(other, 'utf8')).toBe('chữ')
  expect(dialogs.ask).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ detail: expect.stringContaining('Thầy/cô chọn chỗ khác.') }),
  )
  dialogs.saveFile.mockResolvedValue(null)
  expect(await files.saveFile({ path, suggestedName: 'Đề', content: 'chữ' })).toBeNull()
})

test('a Word file gets its place first, beside the document, and is asked about when Word has changed it', async () => {
  const { folder, dialogs, files } = await open()
  const path = join(folder, 'de-su.docx')
  dialogs.saveFile.mockResolvedValue(path)
  const document = {
    path: null,
    beside: join(folder, 'a.docx'),
    suggestedName: '',
    content: '{}',
    orWord: true,
  }
  // With `orWord` and a .docx target, `saveFile` settles the place and writes nothing; the bytes
  // follow through `saveWordFile`.
  expect(await files.saveFile(document)).toEqual({ path })
  expect(dialogs.saveFile).toHaveBeenCalledWith(expect.objectContaining({ place: folder }))
  const saved = await files.saveWordFile({ path, data: new Uint8Array([1]) })
  expect([...(await readFile(path))]).toEqual([1])
  // The version is the digest of the Word file's own bytes, so an untouched file passes without a
  // question.
  expect(await files.saveFile({ ...document, ...saved })).toEqual({ path })
  expect(dialogs.ask).not.toHaveBeenCalled()

  await writeFile(path, 'Word')
  // Button 2 is cancel: the save ends before any place is chosen.
  dialogs.ask.mockResolvedValueOnce(2)
  expect(await files.saveFile({ ...document, ...saved })).toBeNull()
})

test('a set that can’t be written whole leaves no folder', async () => {
  const { folder, dialogs, files } = await open()
  dialogs.chooseFolder.mockResolvedValueOnce(folder)
  const tooLong = 'x'.repeat(300)
  // Reversed, so that the good file is already written when the name of 300 characters fails.
  // There is then something to clean up.
  const set = [tooLong, 'Đáp án'].map((name) => ({ name, data: '' })).reverse()
  expect(await files.saveBundle({ folderName: 'Đề', files: set })).toBeNull()
  // Neither the set's folder nor the temporary one beside it may remain.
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
  // The handlers remember the file's mark from their own save. A foreign write alters it, so the
  // content is hashed and compared with the given version.
  await writeFile(path, 'đồng nghiệp')
  dialogs.ask.mockResolvedValueOnce(2)
  expect(await save('hai', saved!.version)).toBeNull()
  expect(await readFile(path, 'utf8')).toBe('đồng nghiệp')
  // Button 1 writes over the colleague's text; the default, 0, would ask for another file instead.
  dialogs.ask.mockResolvedValueOnce(1)
  const written = await save('hai', saved!.version)
  expect(await readFile(path, 'utf8')).toBe('hai')

  await chmod(path, 0o444)
  dialogs.saveFile.mockResolvedValueOnce(null)
  // The content still has the version given, so no question about a change comes first. It is the
  // write that is refused, and the null place then ends the save.
  expect(await save('ba', written!.version)).toBeNull()
  expect(await readFile(path, 'utf8')).toBe('hai')
  expect(dialogs.ask).toHaveBeenLastCalledWith(
    expect.objectContaining({ detail: 'File này chỉ được đọc. Thầy/cô lưu thành file khác.' }),
  )
})

test('a document that was renamed in its folder goes where the user says', async () => {
  const { folder, dialogs, files } = await open()
  const [path, renamed] = ['Đề.mathdoc', 'Đề 2027.mathdoc'].map((name) => join(folder, name))
  await writeFile(path, 'mở')
  // Opening stores the file's mark under its old path. Without that mark the folder would not be
  // searched for the renamed file.
  const { version } = (await files.openPath(path))!
  await rename(path, renamed)
  const save = (answer: number) => {
    dialogs.ask.mockResolvedValueOnce(answer)
    return files.saveFile({ path, suggestedName: 'Đề', content: 'hai', version })
  }
  expect(await save(2)).toBeNull()
  expect(await readFile(renamed, 'utf8')).toBe('mở')
  // Nothing is remembered under the new name, so its content is hashed. That gives the version
  // from the opening, and the save goes ahead without a second question.
  expect(await save(0)).toMatchObject({ path: renamed })
  expect(await readdir(folder)).toEqual(['Đề 2027.mathdoc'])
  expect(await readFile(renamed, 'utf8')).toBe('hai')
})

test('the page gets a document with its videos named, and the file has them again as they were', async () => {
  const { folder, files } = await open()
  const path = join(folder, 'Bài.mathdoc')
  // In base64 the first takes 12,000,004 characters, so it spans three reads of 4 MiB. The sizes
  // leave remainders of 1 and 2 when divided by 3, which covers both lengths of padding.
  const videos = [9_000_001, 5].map((size, i) => Buffer.alloc(size, `phim ${i}`))
  const text = 'Thẻ <video src="data:video/mp4;base64,AAAA"> đặt một đoạn phim vào trang web.'
  const write = (sources: string[]) =>
    JSON.stringify({
      deck: sources.map((src) => ({ src, type: 'video' })),
      poster: 'data:video/mp4;base64,AAAA',
      text,
    })
  const file = write(videos.map((video) => `data:video/mp4;base64,${video.toString('base64')}`))
  await writeFile(path, file)
  const { content, version } = (await files.openPath(path))!
  const names = JSON.parse(content).deck.map(({ src }: { src: string }) => src)
  // The `src` values alone are replaced: the same kind of address as a poster, or quoted within a
  // sentence, comes through untouched.
  expect(content).toBe(write(names))

  // One that is gone stays named.
  const more = write([...names, 'media:5-abc.mp4'])
  const saved = await files.saveFile({ path, suggestedName: '', content: more, version })
  expect((await readFile(path, 'utf8')).replace(',{"src":"media:5-abc.mp4","type":"video"}', '')).toBe(file)
  // The version is taken from the text with its videos named, so it comes out the same although
  // one video's data is missing.
  expect((await files.openPath(path))!.version).toBe(saved!.version)
})

test('old videos go at the next start, but for those of documents that were left unsaved or are just opened', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-videos-'))
  const lastTerm = new Date(Date.now() - 40 * 24 * 60 * 60 * 1000)
  const open = (unsaved: () => Promise<string>) => videoStore(folder, (file) => file, unsaved)
  async function* film() {
    yield new TextEncoder().encode('AAAA')
  }
  const opened = videoFile(await open(async () => '').keep('video/mp4', film()))!
  for (const name of ['1-a.mp4', '1-b.mp4', '1-c.mp4']) await writeFile(join(folder, name), '')
  for (const name of ['1-a.mp4', '1-b.mp4', opened]) await utimes(join(folder, name), lastTerm, lastTerm)
  // The callback uses `videos`, which has no value until `videoStore` returns, so the store has to
  // call it later than that.
  const videos = open(async () => {
    // Keeps the same film again while the clearing is under way. The race ends after 100 ms, so a
    // `keep` that itself waits for the clearing can't block it for good.
    await Promise.race([videos.keep('video/mp4', film()), wait(100)])
    return '{"src":"media:1-a.mp4"}'
  })
  // 1-a is named by an unsaved document, 1-c is recent and the film was just kept again; 1-b has
  // none of these reasons to stay.
  await vi.waitFor(async () => expect(await readdir(folder)).toEqual(['1-a.mp4', '1-c.mp4', opened]))
})

test('videos of closed documents take no more than a gigabyte; those unused for longest go', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-videos-'))
  const sizes = { 'new.mp4': 600, 'older.mp4': 300, 'old.mp4': 200, 'oldest.mp4': 1, 'unsaved.mp4': 500 }
  for (const [i, [name, megabytes]] of Object.entries(sizes).entries()) {
    const path = join(folder, name)
    await writeFile(path, '')
    // Only its length: nothing is written.
    await truncate(path, megabytes * 1024 * 1024)
    // Each file is a minute older than the one before by its modification time, while the access
    // times are all now.
    await utimes(path, new Date(), new Date(Date.now() - i * 60_000))
  }
  videoStore(
    folder,
    (file) => file,
    async () => '{"src":"media:unsaved.mp4"}',
  )
  // 600 + 300 fit into 1024 megabytes, and 200 more do not. The oldest goes too, though its single
  // megabyte would still fit. The unsaved 500 stay without counting towards the limit.
  await vi.waitFor(async () => expect(await readdir(folder)).toEqual(['new.mp4', 'older.mp4', 'unsaved.mp4']))
})

test('pictures are laid beside a source, and take no other file’s place', async () => {
  const { folder, files } = await open()
  await writeFile(join(folder, 'a.png'), 'khác')
  const pictures = ['a.png', 'b.png'].map((name) => ({ name, data: Buffer.from(name) }))
  expect(await files.saveBeside(join(folder, 'de.tex'), pictures)).toEqual(['a.png'])
  // b.png is there by now with the same bytes, which doesn't count as taken.
  expect(await files.saveBeside(join(folder, 'de.tex'), pictures.slice(1))).toEqual([])
  expect(await readFile(join(folder, 'a.png'), 'utf8')).toBe('khác')
  expect(await readFile(join(folder, 'b.png'), 'utf8')).toBe('b.png')
})
