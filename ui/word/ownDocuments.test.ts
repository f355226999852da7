import { expect, test } from 'vitest'
import { cleanHtml } from '../common/cleanHtml'
import { documentSchema, htmlToDoc } from '../editor/document/html'
import {
  DEFAULT_PAGE,
  type EditorMark,
  type EditorNode,
  OFFICE_PAGE,
  type PageSetup,
  THESIS_PAGE,
} from '../editor/document/types'
import { buildFigure } from '../figures/plane'
import { importDocx } from './read/importDocx'
import { buildDocx } from './write/buildDocx'

const PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

/** The same documents for the same seed. */
function choosing(seed: number) {
  let state = seed
  const below = (count: number): number => {
    state = (state * 48271) % 2147483647
    return state % count
  }
  const one = <Value>(values: readonly Value[]): Value => values[below(values.length)]
  const some = <Value>(most: number, make: () => Value): Value[] =>
    Array.from({ length: 1 + below(most) }, make)
  return { below, one, some }
}

const MARKS: EditorMark[] = [
  { type: 'bold' },
  { type: 'italic' },
  { type: 'underline' },
  { type: 'strike' },
  { type: 'code' },
  { type: 'superscript' },
  { type: 'subscript' },
  { type: 'highlight', attrs: { color: '#b3e5fc' } },
  { type: 'textStyle', attrs: { color: '#c00000', fontFamily: null, fontSize: null } },
  { type: 'textStyle', attrs: { color: null, fontFamily: 'Arial', fontSize: '17pt' } },
  { type: 'link', attrs: { href: 'https://thuvien.vn/?a=1&b=2' } },
]

function documentOf(seed: number): EditorNode[] {
  const { below, one, some } = choosing(seed)
  const words = () => some(4, () => one(['Câu 1.', 'hàm số', 'A.', '<b>', 'Đà Nẵng', '……', 'x\ty', 'M']))
  const run = (): EditorNode => {
    const marks = below(2) ? [one(MARKS)] : []
    return { type: 'text', text: words().join(' '), marks }
  }
  const inline = (): EditorNode =>
    one<() => EditorNode>([
      run,
      run,
      run,
      () => ({ type: 'mathInline', attrs: { latex: 'x+1' } }),
      () => ({ type: 'hardBreak' }),
      () => ({ type: 'inlineImage', attrs: { src: PICTURE, wMm: 10, hMm: 5, va: -1.06 } }),
    ])()
  const textAlign = () => one([null, null, 'center', 'right', 'justify'])
  const line = (): EditorNode => ({
    type: 'paragraph',
    attrs: {
      textAlign: textAlign(),
      indent: one([null, null, 1, 2.5]),
      below: one([null, null, 0, 9]),
      lineHeight: one([null, null, 1, 2]),
    },
    content: [run(), ...some(3, inline)],
  })
  const cells = (type: string, count: number) => ({
    type: 'tableRow',
    content: Array.from({ length: count }, () => ({
      type,
      attrs: { align: one([null, 'center']) },
      content: some(2, line),
    })),
  })
  const table = (): EditorNode => {
    const columns = one([1, 2, 4])
    const attrs = one([{}, { plain: true }, { bbt: true }, { plain: true, cols: columns }])
    const isHeaded = !('plain' in attrs || 'bbt' in attrs)
    const rows = some(3, () => cells('tableCell', columns))
    return { type: 'table', attrs, content: isHeaded ? [cells('tableHeader', columns), ...rows] : rows }
  }
  const list = (depth = 0): EditorNode => ({
    type: one(['bulletList', 'orderedList']),
    content: some(3, () => ({
      type: 'listItem',
      content: [{ type: 'paragraph', content: [run()] }, ...(depth < 2 && below(2) ? [list(depth + 1)] : [])],
    })),
  })
  const figure = buildFigure('plane', 'Cho tam giác ABC vuông tại A')
  const block = (): EditorNode =>
    one<() => EditorNode>([
      line,
      line,
      table,
      list,
      () => ({ type: 'heading', attrs: { level: one([1, 2, 3]), textAlign: textAlign() }, content: [run()] }),
      () => ({ type: 'blockquote', content: some(2, line) }),
      () => ({ type: 'codeBlock', content: [{ type: 'text', text: 'a = 1\nb' }] }),
      () => ({ type: 'mathBlock', attrs: { latex: 'x+1' } }),
      () => ({
        type: 'image',
        attrs: { src: PICTURE, width: 100, height: 100, align: one(['center', 'left']) },
      }),
      () => ({ type: 'figure', attrs: { data: figure } }),
      () => ({ type: 'horizontalRule' }),
      () => ({ type: 'pageBreak' }),
    ])()
  return [...some(12, block), line()]
}

/** What Word holds of a block: lists, quotes and code are lines of text there, figures pictures. */
function asLines(block: EditorNode, marker = ''): EditorNode[] {
  const { type, attrs = {}, content = [] } = block
  switch (type) {
    case 'bulletList':
    case 'orderedList':
      return content.flatMap((item, i) =>
        item.content!.flatMap((inside, k) =>
          asLines(inside, k ? '' : type === 'bulletList' ? '•\t' : `${i + 1}.\t`),
        ),
      )
    case 'blockquote':
      return content.flatMap((inside) => asLines(inside))
    case 'codeBlock':
      return content[0]
        .text!.split('\n')
        .map((text) => ({ type: 'paragraph', content: [{ type: 'text', text }] }))
    case 'paragraph':
      return [{ ...block, content: [...(marker ? [{ type: 'text', text: marker }] : []), ...content] }]
    case 'figure':
      return [{ type: 'image', attrs: { align: attrs.align ?? 'center' } }]
    default:
      return [block]
  }
}

const looksOf = (marks: readonly EditorMark[] = [], isHead: boolean): string =>
  [
    ...marks.flatMap(({ type, attrs = {} }) =>
      type === 'textStyle'
        ? Object.values(attrs).filter(Boolean).map(String)
        : type === 'code'
          ? ['Courier New']
          : [`${type}${attrs.href ?? attrs.color ?? ''}`],
    ),
    ...(isHead && !marks.some(({ type }) => type === 'bold') ? ['bold'] : []),
  ]
    .sort()
    .join()
    .toLowerCase()
    .replaceAll("'", '')

/** What a reader sees of a document, line by line. */
function seen(
  blocks: readonly EditorNode[],
  place: { align?: string | null; isHead?: boolean } = {},
): unknown[] {
  return blocks
    .flatMap((block) => asLines(block))
    .map(({ type, attrs = {}, content = [] }) => {
      if (type === 'table')
        return [
          ['plain', 'bbt', 'cols'].map((name) => attrs[name] || null),
          content.map((row) =>
            row.content!.map((cell) => [
              cell.type,
              seen(cell.content!, { align: cell.attrs?.align, isHead: cell.type === 'tableHeader' }),
            ]),
          ),
        ]
      if (type === 'image') return [type, attrs.align]
      const letters = content.flatMap(({ type, text, marks, attrs }) =>
        text === undefined
          ? [[type, attrs?.latex ?? null]]
          : Array.from(text, (letter) => [letter, looksOf(marks, place.isHead ?? false)]),
      )
      return [
        type,
        attrs.level,
        attrs.textAlign ?? place.align ?? null,
        attrs.below ?? null,
        attrs.lineHeight ?? null,
        letters,
        attrs.latex,
      ]
    })
}

const PAGES: PageSetup[] = [
  DEFAULT_PAGE,
  OFFICE_PAGE,
  THESIS_PAGE,
  { ...DEFAULT_PAGE, marginMm: { top: 20, right: 20, bottom: 20, left: 25 }, lineHeight: 1.5, fontPt: 13.5 },
  { ...DEFAULT_PAGE, pageNumbers: false, belowPt: 6 },
]

test('a document written as a Word file comes back with its text, marks, tables and page', async () => {
  const met = new Set<string>()
  const meet = ({ type, marks = [], content = [] }: EditorNode) => {
    for (const name of [type, ...marks.map((mark) => mark.type)]) met.add(name)
    content.forEach(meet)
  }
  for (let seed = 1; seed <= 60; seed++) {
    const page = PAGES[seed % PAGES.length]
    const content = documentOf(seed)
    content.forEach(meet)
    const doc = documentSchema().nodeFromJSON({ type: 'doc', content }).toJSON()
    const read = await importDocx(await buildDocx(doc, page, 'Đề'), { isWhole: true })
    expect({ ...DEFAULT_PAGE, ...read.page }, `page of ${seed}`).toEqual(page)
    expect(seen(htmlToDoc(cleanHtml(read.html)).content!), `document ${seed}`).toEqual(seen(doc.content))
  }
  // Answers never come into a paper; other figures are pictures as well.
  const apart = ['doc', 'ansKey', 'ansBox', 'variationTable', 'graph', 'solid']
  const { nodes, marks } = documentSchema()
  expect(
    [...Object.keys(nodes), ...Object.keys(marks)].filter((name) => !met.has(name) && !apart.includes(name)),
  ).toEqual([])
})
