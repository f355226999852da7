import { expect, test } from 'vitest'
import { docToHtml, documentSchema, htmlToDoc } from './html'
import { parseMathDoc, type StoredDocument, serializeMathDoc } from './mathDoc'
import { DEFAULT_PAGE } from './types'

const stored: StoredDocument = {
  content: htmlToDoc(
    '<p data-ans="2">Câu 1. </p><div data-type="graph" data-model="{&quot;expr&quot;:&quot;x&quot;}" data-source="y=x"></div>',
  ),
  page: { ...DEFAULT_PAGE, fontPt: 13 },
  title: 'Đề 1',
  created: '2026-01-01T00:00:00.000Z',
  live: { doc: 1 },
  deck: undefined,
  autosave: { path: null, savedAt: '2026-01-01T00:00:20.000Z' },
}

test('a document comes back as it was saved', () => {
  expect(parseMathDoc(serializeMathDoc(stored))).toEqual({ ...stored, lost: [] })
})

test('a page that makes no sense is replaced, value by value', () => {
  const page = { marginMm: { top: -5, left: 30 }, fontPt: '12', lineHeight: 1.5 } as never
  expect(parseMathDoc(serializeMathDoc({ ...stored, page })).page).toEqual({
    ...DEFAULT_PAGE,
    marginMm: { ...DEFAULT_PAGE.marginMm, left: 30 },
    lineHeight: 1.5,
  })
})

test('lines keep the distance at which a lesson was written over them', () => {
  const live = { doc: { strokes: [{}], items: [] } }
  const old = JSON.parse(serializeMathDoc({ ...stored, live }))
  expect(parseMathDoc(JSON.stringify(old)).page.asBefore).toBeUndefined()
  const read = parseMathDoc(JSON.stringify({ ...old, wordLines: undefined }))
  expect(parseMathDoc(serializeMathDoc(read)).page.asBefore).toBe(true)
})

const text = serializeMathDoc(stored)
test.each([
  ['cut off before its text', text.slice(0, text.indexOf('"content"')), /bị hỏng/],
  ['of unknown parts alone', text.replace(/"content":\[.*\]/, '"content":[{"type":"hologram"}]'), /bị hỏng/],
  ['without content', '{"format":"mathdoc","version":1}', /bị hỏng/],
  ['newer', text.replace('"version":1', '"version":2'), /mới hơn/],
  ['foreign', '{"cells":[]}', /không phải/],
  ['plain text', 'Câu 1. Tính', /không phải/],
  ['null', 'null', /không phải/],
])('a file that is %s is refused in words', (_, file, message) => {
  expect(() => parseMathDoc(file)).toThrow(message)
})

const line = (text: string) => ({ type: 'paragraph', content: [{ type: 'text', text }] })
const list = (...content: object[]) => ({ type: 'bulletList', content })

test.each([
  ['an unknown figure', [line('a'), { type: 'hologram' }, line('b')], '<p>a</p><p>b</p>', ['a']],
  ['an unknown frame', [{ type: 'frame', content: [line('a'), null] }], '<p>a</p>', ['', 'a']],
  ['an unknown mark', [{ ...line('a'), marks: [{ type: 'glow' }] }], '<p>a</p>', ['a']],
  [
    'an item that begins with a list',
    [list({ type: 'listItem', content: [list({ type: 'listItem', content: [line('a')] })] })],
    '<ul><li><p></p><ul><li><p>a</p></li></ul></li></ul>',
    [],
  ],
  [
    'cells and letters without what is around them',
    [{ type: 'tableCell', content: line('a').content }, { type: 'tableCell' }, ...line('b').content],
    '<table><tbody><tr><td><p>a</p></td></tr><tr><td><p></p></td></tr></tbody></table><p>b</p>',
    [],
  ],
  [
    'a line within a line',
    [{ type: 'paragraph', content: [line('a'), { type: 'image' }] }],
    '<p>a</p>',
    ['a'],
  ],
])('a file with %s opens with the rest', (_, content, html, lost) => {
  const read = parseMathDoc(
    JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content } }),
  )
  expect(docToHtml(read.content)).toBe(html)
  expect(read.lost).toEqual(lost)
})

test('every attribute says what may stand in it', () => {
  const { nodes, marks } = documentSchema()
  for (const { name, spec } of [...Object.values(nodes), ...Object.values(marks)])
    for (const [attribute, { validate }] of Object.entries(spec.attrs ?? {}))
      expect(validate, `${name}.${attribute}`).toBeTypeOf('function')
})

test.each([
  [
    'a font that is a number',
    {
      type: 'paragraph',
      content: [{ type: 'text', text: 'a', marks: [{ type: 'textStyle', attrs: { fontFamily: 5 } }] }],
    },
    '<p><span>a</span></p>',
  ],
  [
    'a cell over a thousand million columns',
    {
      type: 'table',
      content: [{ type: 'tableRow', content: [{ type: 'tableCell', attrs: { colspan: 1e9 } }] }],
    },
    '<table><tbody><tr><td><p></p></td></tr></tbody></table>',
  ],
  [
    'a remote picture',
    { type: 'image', attrs: { src: 'https://a.vn/1.png', width: 80 } },
    '<img width="80">',
  ],
])('%s is left out of a file', (_, node, html) => {
  const file = { format: 'mathdoc', version: 1, content: { type: 'doc', content: [node] } }
  expect(docToHtml(parseMathDoc(JSON.stringify(file)).content)).toBe(html)
})

test('a file that was cut off, or overwritten further on, opens up to there', () => {
  const place = text.indexOf('"graph"')
  for (const damaged of [text.slice(0, place), `${text.slice(0, place)}\0\0\0${text.slice(place + 9)}`]) {
    const read = parseMathDoc(damaged)
    expect(docToHtml(read.content)).toBe('<p data-ans="2">Câu 1. </p>')
    expect(read.lost.at(-1)).toBe('Câu 1. ')
    expect(read).toMatchObject({ page: stored.page, live: stored.live, autosave: stored.autosave })
  }
})
