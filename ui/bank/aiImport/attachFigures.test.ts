import { expect, test } from 'vitest'
import { findPage } from './attachFigures'
import type { PageSource } from './pages/types'

const file = (name: string, pages = 1) =>
  ({ name, pages, kind: name.endsWith('.pdf') ? 'pdf' : 'picture' }) as PageSource
const papers = [file('Đề thi số 1.pdf', 4), file('Đáp án.pdf', 2)]
const photos = [file('IMG_12.jpg'), file('IMG_1.jpg'), file('IMG_3.jpg')]

test.each<[string, PageSource[], Parameters<typeof findPage>[1], [string, number] | null]>([
  ['its name in another spelling', papers, { file: 'de_thi_so_1.PDF', page: 3 }, ['Đề thi số 1.pdf', 3]],
  ['a part of its name', papers, { file: 'dap-an (1).pdf' }, ['Đáp án.pdf', 1]],
  ['a name that others begin with', photos, { file: 'IMG_1' }, ['IMG_1.jpg', 1]],
  ['the number of a photo', photos, { file: 'image', page: 3 }, ['IMG_3.jpg', 1]],
  ['nothing, for the only file', [papers[0]], { file: 'x.pdf', page: 9 }, ['Đề thi số 1.pdf', 4]],
  ['nothing that tells which', papers, { page: 1 }, null],
])('a figure is looked for in the file that the AI means by %s', (_, sources, figure, expected) => {
  const place = findPage(sources, figure)
  expect(place && [place.source.name, place.page]).toEqual(expected)
})
