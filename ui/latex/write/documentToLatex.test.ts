import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { DEFAULT_PAGE, type EditorDoc, THESIS_PAGE } from '../../editor/document/types'
import { buildGraph, buildVariation, compileFunction } from '../../figures/functionModel'
import { BLANK } from '../templates/articles'
import { TYPED_THESES } from '../templates/theses'
import { documentToLatex } from './documentToLatex'
import { missingLines } from './preambles'

const formula = (latex: string) =>
  `<span data-type="mathInline" data-latex="${latex.replace(/&/g, '&amp;')}"></span>`

async function write(doc: string | EditorDoc, page = DEFAULT_PAGE) {
  const { tex, ...others } = await documentToLatex(
    typeof doc === 'string' ? htmlToDoc(doc) : doc,
    page,
    'Thử',
  )
  const [head, body] = tex.split('\\begin{document}')
  // What TeX stops at whatever the text says.
  const environments = [...body.replace(/\\end\{document\}/, '').matchAll(/\\(begin|end)\{(\w+\*?)\}/g)]
  const open: string[] = []
  for (const [, side, name] of environments)
    if (side === 'begin') open.push(name)
    else expect(open.pop()).toBe(name)
  expect(open).toEqual([])
  const braces = body.replace(/\\[{}\\]/g, '')
  expect(braces.split('{').length).toBe(braces.split('}').length)
  return { head, body: body.replace(/\\end\{document\}\s*$/, '').trim(), ...others }
}

test.each([
  ['100% & #1 _a_ {b} c\\d', '100\\% \\& \\#1 \\_a\\_ \\{b\\} c\\textbackslash{}d'],
  ['x² + y₁ ≥ δ', 'x$^{2}$ + y$_{1}$ $\\ge$ $\\delta$'],
  ['10⁻¹²', '10$^{-12}$'],
  [formula('10⁻¹²'), '$10^{-12}$'],
  ['--- HẾT ---', '-{}-{}- HẾT -{}-{}-'],
  ['nói "có"', 'nói \\textquotedbl{}có\\textquotedbl{}'],
  ['ﬁnd', 'find'],
  // Signs that its fonts lack.
  ['ÐỀ Ⅱ: xⁿ + uₙ, ⅛', 'ĐỀ II: x$^{n}$ + u$_{n}$, $\\tfrac{1}{8}$'],
  ['➢ ngoài‑trời: 5₫', '$\\blacktriangleright$ ngoài-trời: 5\\textdong{}'],
  [`<em>Tên: ${'…'.repeat(30)};</em>`, '\\textit{Tên: }\\dotfill;'],
  ['.'.repeat(300), '\\dotfill\\newline\n\\dotfill'],
  [formula('50%'), '$50\\%$'],
  [formula('\\frac{1}{2}'), '$\\dfrac{1}{2}$'],
  [formula('\\begin{array}{l}a\\\\[b]\\end{array}'), '$\\begin{array}{l}a\\\\{}[b]\\end{array}$'],
  [formula('\\arctg x'), '$\\arctg x$'],
])('%s', async (html, latex) => {
  const { head, body, missing } = await write(`<p>${html}</p>`)
  expect(body.replace(/\s+\$/g, ' $')).toBe(latex)
  expect(missing).toEqual([])
  if (latex.includes('arctg')) expect(head).toContain('\\providecommand{\\arctg}')
})

test('what goes into a source brings the definitions that it lacks', () => {
  const lines = missingLines(BLANK, '\\begin{ex}\\end{ex}\\begin{lemma}\\end{lemma}')
  expect(lines.join('\n')).toMatch(/\\newtheorem\{lemma\}.*\\newenvironment\{ex\}/s)
  const source = BLANK.replace('\\begin{document}', `${lines.join('\n')}\\newtheorem{vd}{Ví dụ}$&`)
  expect(missingLines(source, '\\begin{ex}\\end{ex}\\begin{lemma}\\end{lemma}')).toEqual([])
  // What the teacher calls "vd" keeps its meaning.
  const exercise = missingLines(source, '\\begin{bt}\\end{bt}').join('\n')
  expect(exercise.match(/\\newenvironment\{\w+/g)).toEqual(['\\newenvironment{bt'])
})

test('a program keeps its lines', async () => {
  const { body } = await write('<pre><code>for x in a:\n  print(x)</code></pre>')
  expect(body).toContain('for~x~in~a:\\\\\n~~print(x)')
})

test('what can’t be written costs itself alone and is named', async () => {
  const { body, missing, files } = await write(
    `<p>trước 漢 ${formula('a&b')} ${formula('\\nothing{x}')} sau</p><img src="data:image/png;base64,AAAA"><p>cuối</p>`,
  )
  expect(body).toMatch(/trước .*a\\&b.*nothing.* sau\s+cuối/s)
  expect(missing).toEqual(['“漢”', '“a&b”', '“\\nothing{x}”', 'một hình ảnh'])
  expect(files).toEqual([])
})

test('an exam keeps its numbers and knows its answers', async () => {
  const doc = htmlToDoc(
    `<p><b>PHẦN I.</b></p><p><b>Câu 3.</b> ${formula('x=1')} là nghiệm của</p><p>A. 1</p><p>B. [2</p><p>C. 3</p><p>D. 4</p>` +
      '<p><b>Lời giải</b></p><p>Vì thế.</p><p><b>Câu 4.</b> Tính</p><p>A. 5</p><p>B. 6</p><p>C. 7</p><p>D. 8</p>',
  )
  for (const block of doc.content!)
    for (const node of block.content ?? []) if (node.text === 'B. [2') node.marks = [{ type: 'ansKey' }]
  const { body } = await write(doc)
  expect(body).toContain('\\setcounter{ex}{2}\n\\begin{ex}\n$x=1$ là nghiệm của\n\\choice\n{1}\n{\\True [2}')
  expect(body).toContain('\\loigiai{\nVì thế.\n}')
  expect(body.match(/\\setcounter/g)).toHaveLength(1)
})

test('pictures among the choices go with them', async () => {
  const picture = `<img src="${document.createElement('canvas').toDataURL()}" width="40">`
  const { body } = await write(
    `<p>Câu 1. Hình nào?</p>${[...'ABCD'].map((letter) => `<p>${letter}.</p>${picture}`).join('')}<p>Nhìn kĩ.</p>`,
  )
  expect(body).toMatch(/\\choice\n(\{\\includegraphics\[[^}]*\}\}\n){4}\nNhìn kĩ/)
})

test('merged cells stand under their headings, and a row longer than a page goes on', async () => {
  const steps = Array.from({ length: 60 }, (_, i) => `<p>Bước ${i + 1}</p>`).join('')
  const { body } = await write(
    `<table><tr><th colspan="2"><p>a</p></th><th rowspan="2"><p>b</p></th></tr><tr><td><p>c</p></td><td><p>d</p></td></tr></table><p>x</p>` +
      `<table><tr><td>${steps}</td><td><p>Sản phẩm</p></td></tr></table>`,
  )
  expect(body).toMatch(
    /\\multicolumn\{2\}.*\\bfseries a.* & .*\\multirow\{2\}.*b.* \\cline\{1-2\}\nc & d & {2}\\\\/,
  )
  expect(body).toContain('\\begin{longtable}')
  const rows = body.split('\\endlastfoot')[1].match(/Bước \d+.*\\\\/g)!
  expect(rows.length).toBeGreaterThan(3)
  expect(rows.join(' ').match(/Bước \d+/g)).toHaveLength(60)
})

test('figures come along as pictures, tables of variation as drawings', async () => {
  const fn = compileFunction('(x+1)/(x-0.5)')
  const { head, body, files } = await write({
    type: 'doc',
    content: [
      { type: 'variationTable', attrs: { data: buildVariation(fn) } },
      { type: 'variationTable', attrs: { data: buildVariation(compileFunction('ln(x^2-1)')) } },
      { type: 'graph', attrs: { data: buildGraph(fn), align: 'right' } },
      ...htmlToDoc('<p>Cạnh hình</p>').content!,
    ],
  })
  expect(head).toContain('\\usepackage{tkz-tab}')
  expect(body).toContain('{$\\dfrac{1}{2}$}')
  // Where the function isn't defined.
  expect(body).toContain('\\tkzTabLine{,-,d,h,d,+,}')
  expect(body).toContain('-DH/{$-\\infty$},D-/')
  expect(files.map(({ name }) => name)).toEqual(['hinh-1.png'])
  expect(body).toMatch(/minipage.*Cạnh hình.*minipage.*hinh-1\.png/s)
})

test('a thesis has chapters, theorems, proofs and a bibliography', async () => {
  const { head, body } = await write(htmlToDoc(TYPED_THESES[1].html()), THESIS_PAGE)
  expect(head).toContain('left=3.5cm')
  expect(body).toMatch(/\\begin\{titlepage\}.*BỘ GIÁO DỤC.*\\end\{titlepage\}.*\\tableofcontents/s)
  expect([...body.matchAll(/\\chapter\{(.*)\}/g)].map(([, title]) => title)).toEqual([
    'KIẾN THỨC CHUẨN BỊ',
    'KẾT QUẢ CHÍNH',
    'ỨNG DỤNG',
  ])
  expect(body).toMatch(/\\begin\{theorem\}\[\{Banach\}\].*\\begin\{proof\}.*\\end\{proof\}/s)
  expect(body.match(/\\bibitem\{TL\d\}/g)).toHaveLength(3)
})

test('a collection of exercises with chapters is written with its questions, and has no cover', async () => {
  const question = (number: number) =>
    `<p>Câu ${number}. Xét các trường hợp sau, số nào chẵn?</p><p>A. 1</p><p><u>B</u>. 2</p><p>C. 3</p><p>D. 5</p>`
  const { head, body } = await write(
    htmlToDoc(
      `<h1>Chương 1. Số</h1>${question(1)}${question(2)}<div data-type="page-break"></div><h1>Chương 2. Dãy</h1>${question(3)}`,
    ),
  )
  expect(body.match(/\\begin\{ex\}/g)).toHaveLength(3)
  expect(body.match(/\\True/g)).toHaveLength(3)
  expect(body).toMatch(/Chương 1.*\\end\{ex\}\s+\\newpage\s+\\medskip\s+\{\\Large\\bfseries Chương 2/s)
  expect(head).not.toMatch(/titlepage|mathtools/)
  const lesson = await write(
    htmlToDoc('<h1>Chương 1</h1><p>Xét các trường hợp.</p><div data-type="page-break"></div><p>Hết.</p>'),
  )
  expect(lesson.body).toMatch(/^\s*\\chapter/)
})

test.each([
  ['\\xrightarrow{\\text{$t^{\\circ}$}}', '\\xrightarrow{\\text{$t^{\\circ}$}}'],
  ['\\text{giá 5$}', '\\text{giá 5\\$}'],
  ['\\ce{CH#CH ->[$t^\\circ$] C}', '\\ce{CH#CH ->[$t^\\circ$] C}'],
  ['a\tb', 'a b'],
])('a formula keeps what stands in its words: %s', async (latex, written) => {
  const { body, missing } = await write(
    htmlToDoc(`<p><span data-type="mathInline" data-latex="${latex}"></span></p>`),
  )
  expect(body).toContain(`$${written}$`)
  expect(missing).toEqual([])
})

test("what Word counted in a thesis is LaTeX's to count", async () => {
  const { body } = await write(
    htmlToDoc(
      '<p><strong>MỤC LỤC</strong></p><p>Trang</p><p>Chương 1. Dãy số\t3</p><p>1.1. Giới hạn ........ 4</p>' +
        '<h1>Chương 1. Dãy số</h1><p>Xem sách<sup>1</sup> và x<sup>2</sup>.</p><p><sup>1</sup> Trang 5.</p><p><sup>2</sup>H nặng hơn.</p>' +
        '<p>\t<span data-type="mathInline" data-latex="a=b"></span>\t(1.1)</p>' +
        '<div data-type="mathBlock" data-latex="x=y \\tag{1.2}"></div>' +
        '<p>Từ <span data-type="mathInline" data-latex="c"></span> (1.1)</p>',
    ),
    THESIS_PAGE,
  )
  expect(body.trim().split('\n\n')).toEqual([
    '\\tableofcontents',
    '\\chapter{Dãy số}',
    'Xem sách\\footnote{Trang 5.} và x\\textsuperscript{2}.',
    '\\textsuperscript{2}H nặng hơn.',
    '\\[\na=b \\tag{1.1}\n\\]',
    '\\[\nx=y \\tag{1.2}\n\\]',
    'Từ $c$ (1.1)',
  ])
})
