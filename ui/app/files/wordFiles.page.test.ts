import { strFromU8, unzipSync } from 'fflate'
import { expect, test, vi } from 'vitest'
import { platformApi } from '../../shell/platformApi'
import { testApp } from '../testApp'
import { htmlToWord, outlineToWord, papersToWord } from './wordFiles'

const body = (data: string | Uint8Array) => strFromU8(unzipSync(data as Uint8Array)['word/document.xml'])

test('screens get their HTML written as Word files', async () => {
  const file = vi.spyOn(platformApi, 'saveBinary').mockResolvedValue('/Luận văn.docx')
  await htmlToWord('<h1>Chương 1</h1>', 'Luận văn')
  expect(file.mock.lastCall![0]).toMatchObject({ suggestedName: 'Luận văn', ext: 'docx' })
  // 35 mm on the left, as a thesis has it.
  expect(body(file.mock.lastCall![0].data)).toMatch(/Chương 1.*w:left="1984"/s)

  expect(await outlineToWord(testApp(), 'Đề cương', '<p>Bài 1</p>', { preXml: '<w:p><!--x--></w:p>' })).toBe(
    true,
  )
  expect(body(file.mock.lastCall![0].data)).toMatch(/<!--x-->.*Bài 1/s)
  file.mockResolvedValueOnce(null)
  expect(await outlineToWord(testApp(), 'Đề cương', '<p>Bài 1</p>', {})).toBe(false)

  const folder = vi.spyOn(platformApi, 'saveBundle').mockResolvedValue({ dir: 'Đề', paths: [] })
  expect(
    await papersToWord('Đề', [
      { name: 'Đề.docx', html: '<p>a</p>' },
      { name: 'Đáp án.docx', html: '<p>b</p>' },
    ]),
  ).toBe(true)
  expect(folder.mock.lastCall![0].files.map(({ name, data }) => [name, />b</.test(body(data))])).toEqual([
    ['Đề.docx', false],
    ['Đáp án.docx', true],
  ])
})
