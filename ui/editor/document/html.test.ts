import { expect, test } from 'vitest'
import { cleanHtml } from '../../common/cleanHtml'
import { docToHtml, documentSchema, htmlToDoc } from './html'

const PNG = 'data:image/png;base64,AA'

// Other parts of the program search saved HTML as text, so its exact form matters.
test.each([
  ['inline formula', '<p>a <span data-type="mathInline" data-latex="x^2 &amp; &quot;y&quot;"></span></p>'],
  ['blanks', '<p>A. 1    B. <span data-type="mathInline" data-latex="x\ny"></span> </p>'],
  ['formula block', '<div data-type="mathBlock" data-latex="x^2"></div>'],
  ['page break', '<p>a</p><div data-type="page-break"></div><p>b</p>'],
  [
    'answer mark, innermost',
    '<p><strong><u><span class="ans-key" title="Đáp án đúng">A.</span></u></strong> 1</p>',
  ],
  ['answers of a paragraph', '<p data-ans="Đ">a) đúng</p><p data-ans="12,5" data-qk="tln">Câu 1.</p>'],
  [
    'equation picture',
    `<p><img src="${PNG}" data-mathtype="1" class="inline-img" style="width:12.3mm;height:5mm;vertical-align:-1.2mm" data-alt="x^2"></p>`,
  ],
  ['picture', `<img src="${PNG}" data-ox="4" width="120" data-align="right">`],
  [
    'table',
    '<table class="plain" data-cols="4"><tbody><tr><td><p>A</p></td><td colspan="2" rowspan="2"><p>B</p></td></tr></tbody></table>',
  ],
  [
    'figure',
    '<div data-type="graph" data-model="{&quot;expr&quot;:&quot;x&quot;}" data-source="y=x" data-scale="80"></div>',
  ],
])('%s is written as it is read', (_, html) => {
  expect(docToHtml(htmlToDoc(html))).toBe(html)
})

test.each([
  [
    'a picture leaves its paragraph',
    `<p style="text-align:center"><img src="${PNG}"></p>`,
    `<img src="${PNG}">`,
  ],
  [
    'lines of the source are no lines of the text',
    '<p>\n  một\n  hai\n</p>\n<p>ba</p>\n',
    '<p>một hai</p><p>ba</p>',
  ],
  [
    'columns come from the layout of the choices',
    '<table data-choices="2"><tr><td>A</td></tr></table>',
    '<table data-cols="2"><tbody><tr><td><p>A</p></td></tr></tbody></table>',
  ],
  [
    "Word's highlighter becomes a colour",
    '<p><mark data-color="green">a</mark></p>',
    '<p><mark data-color="#00ff00" style="background-color: rgb(0, 255, 0);">a</mark></p>',
  ],
])('%s', (_, html, expected) => {
  expect(docToHtml(htmlToDoc(html))).toBe(expected)
})

test('text colours are hexadecimal and sizes in points', () => {
  const [run] = htmlToDoc('<p><span style="color:rgb(192,0,0);font-size:16px">a</span></p>').content![0]
    .content!
  expect(run.marks).toEqual([
    { type: 'textStyle', attrs: { fontFamily: null, fontSize: '12pt', color: '#c00000' } },
  ])
})

/** One of them fits each attribute that a look depends on. */
const VALUES = [true, 1, 2, 20, 120, 'right', 'center', '#ff0000', '14pt', 'Arial', PNG, 'a']

test('whatever look nodes and marks write, foreign ones keep it', () => {
  const schema = documentSchema()
  const { nodes, marks, topNodeType } = schema
  const fitting = (attrs: NonNullable<(typeof nodes)[string]['spec']['attrs']>) =>
    Object.entries(attrs).flatMap(([name, { validate }]) =>
      VALUES.flatMap((value) => {
        try {
          if (typeof validate === 'function') validate(value)
          return [{ [name]: value }]
        } catch {
          return []
        }
      }),
    )
  const blocks = [
    ...Object.values(nodes)
      .filter((type) => topNodeType.contentMatch.matchType(type))
      .flatMap((type) => [{}, ...fitting(type.spec.attrs ?? {})].map((attrs) => type.createAndFill(attrs)!)),
    ...Object.values(marks).flatMap((type) =>
      [{}, ...fitting(type.spec.attrs ?? {})].map((attrs) =>
        nodes.paragraph.create(null, schema.text('a', [type.create(attrs)])),
      ),
    ),
  ]
  expect(blocks.length).toBeGreaterThan(100)
  for (const block of blocks) {
    const html = docToHtml({ type: 'doc', content: [block.toJSON()] })
    const [written, kept] = [html, cleanHtml(html)].map(
      (one) => new DOMParser().parseFromString(one, 'text/html').body,
    )
    for (const [i, element] of [...written.querySelectorAll('*')].entries()) {
      const other = kept.querySelectorAll('*')[i] as HTMLElement
      expect([other?.className, other?.style.cssText], html).toEqual([
        element.className,
        (element as HTMLElement).style.cssText,
      ])
    }
  }
})
