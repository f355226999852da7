import { mkdtemp, readFile, rm, utimes, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { zipSync } from 'fflate'
import { expect, test } from 'vitest'
import type { RadarProgress } from '../../bridge/radar'
import type { Dialogs } from '../host/dialogs'
import { classifyText } from './classifyText'
import { radarHandlers } from './radar'

const lines = (count: number, rest = '') =>
  Array.from({ length: count }, (_, i) => `Câu ${i + 1}. x`).join('\n') + rest

test.each([
  ['De kiem tra Toan 12.docx', lines(6), { isExam: true, subject: 'toan', questions: 6, grade: '12' }],
  ['a.docx', lines(2, '\nđề thi'), { isExam: false, subject: 'khac' }],
  ['a.docx', lines(3, '\nA. 1\nB. 2 dung dịch axit, muối và kim loại'), { isExam: true, subject: 'hoa' }],
  [
    'Khoa học tự nhiên 8.docx',
    lines(3, ' bài tập tế bào, đột biến, di truyền'),
    { isExam: true, subject: 'khtn' },
  ],
  ['Toán 10.docx', 'khoa học tự nhiên', { subject: 'toan', isExam: false, grade: '10' }],
  ['a.docx', 'vận tốc, hàm số', { subject: 'khac', score: 1 }],
  ['a.docx', 'lực lượng cách mạng, lực lượng vũ trang, lực lượng kháng chiến', { subject: 'khac' }],
])('%s with "%s"', (name, text, verdict) => {
  expect(classifyText(name, text)).toMatchObject(verdict)
})

const docx = (text: string, padding = 3000) =>
  zipSync({
    'word/document.xml': Buffer.from(
      `<w:document><w:p><w:t>${text.replaceAll('\n', '</w:t></w:p><w:p><w:t>')}</w:t></w:p></w:document>`,
    ),
    padding: [crypto.getRandomValues(new Uint8Array(padding)), { level: 0 }],
  })

test('exams are found, and a file is looked at again only when that may help', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-radar-'))
  const userData = await mkdtemp(join(tmpdir(), 'tesselo-radar-'))
  const open = (told: RadarProgress[] = []) =>
    radarHandlers(userData, {} as Dialogs, (progress) => told.push(progress))
  const put = (name: string, data: Uint8Array) => writeFile(join(folder, name), data)
  await put('Toán.docx', docx(lines(6)))
  await put('broken.docx', new Uint8Array(3000))
  // A directory that points far outside, and an entry that inflates to 50 MB.
  const outside = Buffer.from(docx('x'))
  outside.writeUInt32LE(0xfffffff0, outside.length - 6)
  await put('outside.docx', outside)
  await put('bomb.docx', docx(`${lines(6)}\n${' '.repeat(5e7)}`))
  await put('old.docx', docx('x'))
  await utimes(join(folder, 'old.docx'), 1, 1)

  const told: RadarProgress[] = []
  const radar = open(told)
  const hits = await radar.radarScan({ roots: [folder], since: 5000 })
  expect(hits.map(({ name }) => name).sort()).toEqual([
    'Toán.docx',
    'bomb.docx',
    'broken.docx',
    'outside.docx',
  ])
  expect(told.at(-1)).toEqual({ dir: '', found: 4, scanned: 1 })
  const gone = { ...hits[0], path: join(folder, 'gone.docx'), name: 'gone.docx' }
  const verdicts = await radar.radarClassify([...hits, gone])
  const byName = Object.fromEntries(verdicts.map(({ name, ...verdict }) => [name, verdict]))
  expect(byName).toMatchObject({
    'Toán.docx': { isExam: true, subject: 'toan' },
    'bomb.docx': { isExam: true },
    'broken.docx': { error: 'không phải file Word' },
    'outside.docx': { error: 'không phải file Word' },
    'gone.docx': { error: expect.stringContaining('ENOENT') },
  })
  expect(told.at(-1)).toEqual({ i: 5, n: 5 })

  // What is known needs no file any more; the one that couldn't be opened does.
  await rm(folder, { recursive: true })
  const cache = JSON.parse(await readFile(join(userData, 'radar-cache.json'), 'utf8'))
  expect(Object.keys(cache)).toHaveLength(4)
  expect(await open().radarClassify(hits)).toEqual(verdicts.slice(0, 4))
})
