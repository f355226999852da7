import { strFromU8, unzipSync } from 'fflate'
import { afterEach, expect, test } from 'vitest'
import { parseXml, type XmlElement } from '../../common/xml'
import { DEFAULT_PAGE, type EditorNode, OFFICE_PAGE } from '../../editor/document/types'
import { writeWatermark } from '../../editor/page/watermark'
import { buildGraph, compileFunction } from '../../figures/functionModel'
import { buildFigure } from '../../figures/plane'
import { buildDocx, type DocxWriteOptions } from './buildDocx'

const text = (value: string, ...marks: EditorNode['marks'] & object): EditorNode => ({
  type: 'text',
  text: value,
  marks,
})
const paragraph = (...content: EditorNode[]): EditorNode => ({ type: 'paragraph', content })

async function write(content: EditorNode[], options?: DocxWriteOptions, page = DEFAULT_PAGE) {
  const files = unzipSync(await buildDocx({ type: 'doc', content }, page, 'Đề "A" & <B>', options))
  const parts = Object.fromEntries(
    Object.entries(files)
      .filter(([name]) => /\.(xml|rels)$/.test(name))
      .map(([name, data]) => [name, strFromU8(data)]),
  )
  return { files, parts, body: parts['word/document.xml'] }
}

function* everyElement(element: XmlElement): Generator<XmlElement> {
  yield element
  for (const child of element.children) yield* everyElement(child)
}

const PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

afterEach(() => writeWatermark({ on: false, picture: '', protect: false }))

test('every part is well formed, and every relationship leads to a part of a known type', async () => {
  writeWatermark({ on: true, picture: PIXEL, protect: true })
  const { files, parts, body } = await write(
    [
      paragraph(text('Câu 1\u0001\ud800: a < b & "c"')),
      { type: 'image', attrs: { src: PIXEL, width: 2000, height: 1000, align: 'left' } },
      { type: 'image', attrs: { src: 'https://example.org/x.png' } },
    ],
    { preXml: '<w:p/>', footer: 'Mã đề 101' },
  )
  expect(parts['word/footer1.xml']).toMatch(/Trang .* PAGE .*Mã đề 101/)
  for (const xml of Object.values(parts)) expect(parseXml(xml)).not.toBeNull()
  expect(body).toContain('Câu 1: a &lt; b &amp; &quot;c&quot;')

  const types = parts['[Content_Types].xml']
  for (const [name, xml] of Object.entries(parts).filter(([name]) => name.endsWith('.rels'))) {
    const folder = name.replace(/_rels\/[^/]+$/, '')
    for (const [, target] of xml.matchAll(/Target="([^"]+)"/g)) {
      expect(files).toHaveProperty([folder + target])
      expect(types).toContain(
        target.endsWith('.xml') ? `"/${folder}${target}"` : `"${target.split('.').pop()}"`,
      )
    }
  }
  const known = [...parts['word/_rels/document.xml.rels'].matchAll(/Id="([^"]+)"/g)].map(([, id]) => id)
  for (const [, id] of body.matchAll(/r:(?:id|embed)="([^"]+)"/g)) expect(known).toContain(id)
  // Both sections carry the logo and the page numbers; a floated picture leaves room for the text.
  expect(body.match(/<w:headerReference [^>]+\/><w:footerReference /g)).toHaveLength(2)
  expect(body).toContain(`<wp:extent cx="${Math.round(175 * 0.58 * 36000)}"`)
  expect(parts['word/settings.xml']).toMatch(/<w:settings [^>]+><w:documentProtection /)
})

test('a new page needs no line of its own, which could fill one', async () => {
  const { body } = await write([paragraph(text('a')), { type: 'pageBreak' }, paragraph(text('b'))])
  expect(body).toMatch(/a<.*<w:pageBreakBefore\/>.*>b</)
  expect(body).not.toContain('<w:br ')
})

test('official documents are numbered on top, from the second page on', async () => {
  const { parts, body } = await write([paragraph(text('a'))], undefined, OFFICE_PAGE)
  expect(parts['word/footer1.xml']).toBeUndefined()
  expect(parts['word/header2.xml']).toContain(' PAGE ')
  expect(body).toMatch(/<w:headerReference w:type="default" r:id="rIdNumbers"\/>.*<w:titlePg\/>/)
})

test('marks become run properties, colours six hexadecimal digits', async () => {
  const style = (color: string) => text('x', { type: 'textStyle', attrs: { color, fontSize: '13.5pt' } })
  const { body } = await write([
    paragraph(
      text('a\tb', { type: 'bold' }),
      style('rgb(255, 0, 16)'),
      style('inherit'),
      text('y', { type: 'highlight', attrs: { color: 'yellow' } }),
      text('z', { type: 'highlight', attrs: { color: 'var(--mark)' } }),
    ),
  ])
  const bold = '<w:rPr><w:b/><w:bCs/></w:rPr>'
  expect(body).toContain(`${bold}<w:tab/></w:r><w:r>${bold}<w:t xml:space="preserve">b</w:t>`)
  expect(body).toContain('<w:rPr><w:color w:val="FF0010"/><w:sz w:val="27"/>')
  expect(body.match(/<w:color /g)).toHaveLength(1)
  expect(body.match(/w:fill="[^"]*"/g)).toEqual(['w:fill="FFFF00"'])
})

test('lists, code and nested blocks keep every line of text', async () => {
  const item = (...content: EditorNode[]): EditorNode => ({ type: 'listItem', content })
  const { body } = await write([
    {
      type: 'orderedList',
      attrs: { start: 5 },
      content: [
        item({ type: 'bulletList', content: [item(paragraph(text('trong')))] }, paragraph(text('một'))),
        item(paragraph(text('hai'))),
      ],
    },
    { type: 'codeBlock', content: [text('dòng 1\ndòng 2')] },
  ])
  const lines = [...body.matchAll(/<w:p>(.*?)<\/w:p>/g)].map(([, xml]) => [
    /w:left="(\d+)"/.exec(xml)?.[1],
    [...xml.matchAll(/<w:t [^>]+>([^<]*)/g)].map(([, t]) => t).join(' '),
  ])
  expect(lines).toEqual([
    ['1440', '• trong'],
    ['720', '5. một'],
    ['720', '6. hai'],
    [undefined, 'dòng 1'],
    [undefined, 'dòng 2'],
  ])
})

test('the head of a table stands above its rows on every page', async () => {
  const row = (type: string): EditorNode => ({
    type: 'tableRow',
    content: [{ type, content: [paragraph()] }],
  })
  const { body } = await write([{ type: 'table', content: ['tableHeader', 'tableCell'].map(row) }])
  expect(body.match(/<w:trPr>.*?<\/w:trPr>/g)).toEqual([
    '<w:trPr><w:cantSplit/><w:tblHeader/></w:trPr>',
    '<w:trPr><w:cantSplit/></w:trPr>',
  ])
})

test('merged cells keep the columns of a table, and every cell ends with a paragraph', async () => {
  const cell = (value: string, attrs = {}, type = 'tableCell'): EditorNode => ({
    type,
    attrs,
    content: value ? [paragraph(text(value))] : [],
  })
  const row = (...content: EditorNode[]): EditorNode => ({ type: 'tableRow', content })
  const inner: EditorNode = { type: 'table', content: [row(cell('trong'))] }
  const { body } = await write([
    {
      type: 'table',
      content: [
        row(cell('A', { rowspan: 2 }, 'tableHeader'), cell('B', { colspan: 2 })),
        row(cell('C'), { type: 'tableCell', content: [inner] }),
        row(cell(''), cell('D'), cell('E')),
      ],
    },
  ])
  const table = [...everyElement(parseXml(body)!)].find((element) => element.name === 'w:tbl')!
  const rows = table.children.filter((child) => child.name === 'w:tr')
  const has = (cell: XmlElement, name: string) =>
    cell.children[0].children.find((child) => child.name === name)
  const cells = rows.map((row) => row.children.filter(({ name }) => name === 'w:tc'))
  const columns = cells.map((row) =>
    row.map((cell) => Number(has(cell, 'w:gridSpan')?.attributes['w:val'] ?? 1)),
  )
  expect(columns).toEqual([
    [1, 2],
    [1, 1, 1],
    [1, 1, 1],
  ])
  expect(cells.map(([first]) => has(first, 'w:vMerge')?.attributes['w:val'])).toEqual([
    'restart',
    undefined,
    undefined,
  ])
  expect(has(cells[1][0], 'w:vMerge')).toBeDefined()
  for (const element of everyElement(parseXml(body)!))
    if (element.name === 'w:tc') expect(element.children.at(-1)!.name).toBe('w:p')
  // The table inside a cell is no wider than the cell.
  const widths = [...body.matchAll(/<w:tblW w:w="(\d+)"/g)].map(([, width]) => Number(width))
  expect(widths[1]).toBeLessThanOrEqual(widths[0] / 3)
})

test('a table with more columns than Word knows goes on below itself', async () => {
  const cell = (i: number, colspan = 1): EditorNode => ({
    type: 'tableCell',
    attrs: { colspan },
    content: [paragraph(text(`${i}`))],
  })
  const rows = [
    [cell(1, 62), cell(63, 3), ...[66, 67].map((i) => cell(i))],
    Array.from({ length: 67 }, (_, i) => cell(i + 1)),
  ]
  const { body } = await write([
    { type: 'table', content: rows.map((content) => ({ type: 'tableRow', content })) },
  ])
  const tables = body.split('<w:tbl>').slice(1)
  expect(tables.map((table) => table.match(/<w:gridCol /g)?.length)).toEqual([63, 4])
  const texts = [...tables[1].matchAll(/<w:t [^>]+>([^<]*)/g)].map(([, value]) => value)
  expect(texts).toEqual(['66', '67', '64', '65', '66', '67'])
})

test('columns without a width share what the others leave', async () => {
  const cell = (pixels?: number): EditorNode => ({
    type: 'tableCell',
    attrs: { colwidth: pixels ? [pixels] : null },
  })
  const { body } = await write([
    { type: 'table', content: [{ type: 'tableRow', content: [cell(61), cell(), cell()] }] },
  ])
  const widths = [...body.matchAll(/<w:gridCol w:w="(\d+)"/g)].map(([, width]) =>
    Math.round(Number(width) / 15),
  )
  expect(widths).toEqual([61, 300, 300])
})

test('a picture in a column or a line without room has a size all the same', async () => {
  const picture: EditorNode = { type: 'image', attrs: { src: PIXEL, width: 80 } }
  const indented = { ...paragraph(picture), attrs: { indent: 3 } }
  const cell = (pixels: number): EditorNode => ({
    type: 'tableCell',
    attrs: { colwidth: [pixels] },
    content: [picture, indented],
  })
  const { body } = await write([
    { type: 'table', content: [{ type: 'tableRow', content: [cell(5), cell(600)] }] },
  ])
  expect(body).not.toMatch(/c[xy]="(-|0")/)
})

test('answer choices never begin a page alone; only a short question moves as a whole', async () => {
  const choices = (...rows: string[]): EditorNode => ({
    type: 'table',
    attrs: { plain: true, cols: 1 },
    content: rows.map((value) => ({
      type: 'tableRow',
      content: [{ type: 'tableCell', content: [paragraph(text(value))] }],
    })),
  })
  const lines = (...values: string[]) => values.map((value) => paragraph(text(value)))
  const { body } = await write([
    ...lines('Câu 1. a', 'b'),
    choices('A. c', 'B. d'),
    ...lines('Câu 2. e', 'f', 'g', 'h', 'i'),
    choices('A. k'),
    ...lines('l', 'Căn cứ vào biểu đồ sau, trả lời câu 3 và câu 4:', 'm'),
  ])
  const kept = [...body.matchAll(/<w:keepNext\/>(?:(?!<w:p>).)*?<w:t [^>]+>([^<]*)/g)].map(
    ([, value]) => value,
  )
  expect(kept).toEqual([
    ...['Câu 1. a', 'b', 'A. c', 'Câu 2. e', 'i'],
    'Căn cứ vào biểu đồ sau, trả lời câu 3 và câu 4:',
  ])
})

test("figures are drawn no wider than the line, and one that can't be drawn costs nothing else", async () => {
  const data = buildGraph(compileFunction('x^3-3x'))
  const { body, files } = await write([
    { type: 'graph', attrs: { data, scale: 900 } },
    { type: 'graph', attrs: { data, align: 'right', scale: 900 } },
    { type: 'variationTable', attrs: { data: null } },
    { type: 'figure', attrs: { data: buildFigure('plane', 'Cho tam giác ABC vuông tại A'), scale: 900 } },
    paragraph(text('sau')),
  ])
  const widths = [...body.matchAll(/<wp:extent cx="(\d+)"/g)].map(([, width]) => Number(width) / 36000)
  expect(widths).toEqual([175, 175 * 0.62, 175])
  expect(files['word/media/image1.png'].subarray(1, 4)).toEqual(Uint8Array.of(0x50, 0x4e, 0x47))
  expect(body).toContain('sau')
})

test('a picture beside text hangs on a line; behind the last text it is one, which goes to the next page where it must', async () => {
  const image = {
    type: 'image',
    attrs: { src: document.createElement('canvas').toDataURL(), width: 80, align: 'right' },
  }
  const { body } = await write([image, paragraph(text('beside')), image, { type: 'paragraph' }])
  expect(body).toMatch(/<wp:anchor.*beside.*<w:jc w:val="right"\/>.*<wp:inline(?!.*<w:p>)/)
})

test.each([
  [2, true],
  [40, false],
])('%i lines beside a last picture go to the next page with it: %s', async (count, together) => {
  const image = { type: 'image', attrs: { src: PIXEL, width: 200, height: 200, align: 'right' } }
  const { body } = await write([
    paragraph(text('above')),
    image,
    ...Array(count).fill(paragraph(text('beside'))),
  ])
  expect(body.match(/<w:keepNext\/>/g)?.length ?? 0).toBe(together ? 1 + count : 0)
  expect(/w:line="\d{4}" w:lineRule="exact"/.test(body)).toBe(together)
})

test('a picture taller than its page is made smaller, since its end would be lost', async () => {
  const src = document.createElement('canvas').toDataURL()
  const { body } = await write([{ type: 'image', attrs: { src, width: 600, height: 1300 } }])
  const [, cx, cy] = /<wp:extent cx="(\d+)" cy="(\d+)"/.exec(body)!.map(Number)
  expect(cy / 36000).toBeLessThan(297 - 15 - 15)
  expect(cx / cy).toBeCloseTo(6 / 13, 4)
})

test('a picture that comes again is kept once', async () => {
  const canvas = document.createElement('canvas')
  const image = { type: 'image', attrs: { src: canvas.toDataURL(), width: 80 } }
  const { body, files } = await write([image, image])
  expect(body.match(/r:embed="rIdImg1"/g)).toHaveLength(2)
  expect(Object.keys(files).filter((name) => name.startsWith('word/media/'))).toHaveLength(1)
})

test('a formula wider than its line or cell is a Word equation, which can go on in the next line', async () => {
  const formula = (terms: number): EditorNode =>
    paragraph({ type: 'mathInline', attrs: { latex: Array(terms).fill('x=y').join('=') } })
  const cell = (content: EditorNode): EditorNode => ({ type: 'tableCell', content: [content] })
  const row = { type: 'tableRow', content: [cell(formula(5)), cell(formula(1)), cell(paragraph())] }
  const list = { type: 'bulletList', content: [{ type: 'listItem', content: [formula(13)] }] }
  const { body } = await write([formula(13), list, formula(30), { type: 'table', content: [row] }])
  expect(body.match(/<o:OLEObject|<m:oMath>/g)).toEqual([
    '<o:OLEObject',
    '<m:oMath>',
    '<m:oMath>',
    '<m:oMath>',
    '<o:OLEObject',
  ])
})
