import { beforeEach, expect, test } from 'vitest'
import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import { wordFile } from '../../word/read/testing/wordFile'
import { bankAll, bankClear, bankDelete, bankMeta, bankUpdate } from '../bank'
import type { TopicSet } from '../topicSets/topicSets'
import { type ImportOptions, importToBank } from './importToBank'
import type { FileImportReport, ImportReport } from './report'

const paper = (...lines: string[]) =>
  wordFile(lines.map((line) => `<w:p><w:r><w:t>${line}</w:t></w:r></w:p>`).join(''))

const question = (number: number, words: string, answer = '') => [
  `Câu ${number}. Thủ đô của nước ${words} là thành phố nào?`,
  'A. Một',
  'B. Hai',
  'C. Ba',
  'D. Bốn',
  ...(answer ? [`Đáp án: ${answer}`] : []),
]

/** A file of the disk; a text in place of bytes is no Word file, null one that can't be read. */
const file = (path: string, content: Uint8Array<ArrayBuffer> | string | null, mtime = 1): DocxFileEntry => ({
  path,
  name: path.replace(/.*\//, ''),
  size: content?.length ?? 0,
  mtime,
  load: async () => (typeof content === 'string' ? new TextEncoder().encode(content) : content),
})

async function importFiles(files: DocxFileEntry[], options: Partial<ImportOptions> = {}) {
  const reports: FileImportReport[] = []
  const report = await importToBank(
    files,
    () => {},
    () => false,
    (file) => reports.push(file),
    { set: null, pairAnswers: true, onlyAnswered: false, skipSeen: true, ...options },
  )
  return { report, reports }
}

const countries = async () =>
  (await bankMeta()).map(({ text = '' }) => /nước (.+?) là/.exec(text)?.[1]).sort()

beforeEach(bankClear)

test('a file that has changed brings its questions anew; one that can’t be read leaves them', async () => {
  const path = '/de/Đề 1.docx'
  const first = paper(...question(1, 'Lào'), ...question(2, 'Thái Lan'), ...question(3, 'Nhật'))
  expect((await importFiles([file(path, first)])).report).toMatchObject({ files: 1, added: 3, dup: 0 })
  expect((await importFiles([file(path, first)])).report).toMatchObject({ files: 0, skipped: 1 })
  const [japan] = (await bankAll()).filter(({ text }) => text?.includes('Nhật'))
  await bankUpdate([japan.id], (record) => ({ ...record, level: 'VD', manual: true }))

  for (const [content, reason] of [
    [null, 'không đọc được file'],
    ['kein Word', 'Không phải file Word'],
    [paper('Thông báo'), 'không tìm thấy'],
  ] as const) {
    const { report } = await importFiles([file(path, content, 2)])
    expect(report.failed).toEqual([expect.stringContaining(`Đề 1.docx (${reason}`)])
    expect(await countries()).toEqual(['Lào', 'Nhật', 'Thái Lan'])
  }

  const second = paper(...question(1, 'Thái Lan', 'B'), ...question(2, 'Cuba'))
  expect((await importFiles([file(path, second, 3)])).report).toMatchObject({ added: 1, dup: 1 })
  expect(await countries()).toEqual(['Cuba', 'Nhật', 'Thái Lan'])
  expect((await bankAll()).find(({ text }) => text?.includes('Thái'))?.answer).toBe('B')
})

test('a file is a source by its place, and a question that two files have stays with either', async () => {
  const shared = question(9, 'Việt Nam', 'A')
  const ten = file('/10/Đề 1.docx', paper(...question(1, 'Lào'), ...shared))
  const eleven = file('/11/Đề 1.docx', paper(...question(1, 'Cuba'), ...shared))
  expect((await importFiles([ten, eleven])).report).toMatchObject({ added: 3, dup: 1 })
  const sources = async () => [...new Set((await bankMeta()).map(({ source }) => source))].sort()
  expect(await sources()).toEqual(['Đề 1.docx', 'Đề 1.docx – 11'])
  await importFiles([file('/10/Đề 1.docx', paper(...question(1, 'Pháp')), 2)])
  await importFiles([file('/11/Đề 1.docx', paper(...question(1, 'Ý')), 2)])
  expect(await countries()).toEqual(['Pháp', 'Việt Nam', 'Ý'].sort())
  expect(await sources()).toEqual(['Đề 1.docx', 'Đề 1.docx – 11'])
})

test('copies of a file are passed over, and a deleted paper can be read again', async () => {
  const content = paper(...question(1, 'Lào'))
  const files = [file('/a.docx', content), file('/a - Copy.docx', content, 2)]
  const { report, reports } = await importFiles(files)
  expect(report).toMatchObject({ files: 2, added: 1, sameFile: 1, failed: [] })
  expect(reports.find(({ same }) => same)).toMatchObject({ added: 0, found: 0 })
  await bankDelete((await bankMeta()).map(({ id }) => id))
  expect((await importFiles(files)).report).toMatchObject({ added: 1, sameFile: 1, skipped: 0 })
})

test('answers come from the answer file, now or when there is one', async () => {
  const exam = file('/t/Đề 5.docx', paper(...question(1, 'Lào'), ...question(2, 'Cuba', 'C')))
  const answers = file('/t/Đề 5 - Đáp án.docx', paper('ĐÁP ÁN', 'Câu 1. D', 'Câu 2. A'))
  expect((await importFiles([exam], { onlyAnswered: true })).report).toMatchObject({ added: 1, noAns: 1 })
  const locked = { ...answers, load: async () => null }
  expect((await importFiles([exam, locked])).report.failed).toEqual([expect.stringContaining('Đáp án')])
  expect((await importFiles([exam, answers])).report).toMatchObject({ files: 1, withAns: 2, failed: [] })
  expect((await bankMeta()).map(({ answer }) => answer).sort()).toEqual(['C', 'D'])
  expect((await importFiles([exam, answers])).report).toMatchObject({ files: 0, skipped: 1 })
})

test('what a name takes for an answer file may be a paper', async () => {
  const files = [
    file('/Đề 5.docx', paper(...question(1, 'Lào'))),
    file('/Key words - Đề 5.docx', paper(...question(1, 'Cuba'))),
  ]
  await importFiles(files)
  expect(await countries()).toEqual(['Cuba', 'Lào'])
})

test('a bank that refuses questions: every file is named or counted, and all of them come the next time', async () => {
  const files = Array.from({ length: 20 }, (_, i) => file(`/${i}.docx`, paper(...question(1, `số ${i}`))))
  // The engine stores no functions.
  const set = { id: () => {}, name: '', lang: 'vi', groups: [], createdAt: 0 } as unknown as TopicSet
  const { failed } = (await importFiles(files, { set })).report
  expect(failed.slice(0, 3)).toEqual([0, 1, 2].map((i) => expect.stringMatching(`^${i}.docx \\(Kho đề chưa`)))
  expect(failed.at(-1)).toBe(`và ${20 - (failed.length - 1)} file chưa đọc đến`)
  expect((await importFiles(files)).report).toMatchObject({ added: 20, skipped: 0, failed: [] })
})

test('an import that is stopped goes on where it ended', async () => {
  const files = Array.from({ length: 20 }, (_, i) => file(`/${i}.docx`, paper(...question(1, `số ${i}`))))
  let reports = 0
  const run = (shouldStop: () => boolean): Promise<ImportReport> =>
    importToBank(
      files,
      () => {},
      shouldStop,
      () => reports++,
      { set: null, pairAnswers: false, onlyAnswered: false, skipSeen: true },
    )
  const { added } = await run(() => reports > 0)
  expect(added).toBeGreaterThan(0)
  expect(added).toBeLessThan(20)
  expect(await run(() => false)).toMatchObject({ added: 20 - added, skipped: added })
  expect(await countries()).toHaveLength(20)
})
