import { strToU8, zipSync } from 'fflate'
import { expect, test } from 'vitest'
import { TOO_LARGE_PICTURE } from '../../common/ownPicture'
import { htmlToDoc } from '../../editor/document/html'
import { importDocx as importOutside } from './importDocx'
import { LOCKED_OR_OLD, NOT_A_WORD_FILE, TOO_LARGE } from './package'
import { withPictures } from './picturesApart'
import { baselineText, font, text, wmfFile } from './testing/wmfFile'
import { paragraph, part, run, wordFile } from './testing/wordFile'

/** Here the HTML is looked at as it was written, before anybody cleans it. */
const importDocx = async (...file: Parameters<typeof importOutside>) => {
  const read = await importOutside(...file)
  return { ...read, html: read.html as unknown as string }
}

const read = async (body: string, options?: Parameters<typeof wordFile>[1]) =>
  (await importDocx(wordFile(body, options))).html

/** A shape of 6 mm in the first line of its paragraph. */
const drawn = (preset: string) =>
  '<w:r><w:drawing><wp:anchor><wp:positionH relativeFrom="column"><wp:posOffset>0</wp:posOffset></wp:positionH>' +
  '<wp:positionV relativeFrom="paragraph"><wp:posOffset>0</wp:posOffset></wp:positionV><wp:extent cx="216000" cy="216000"/>' +
  '<a:graphic><a:graphicData uri="http://schemas.microsoft.com/office/word/2010/wordprocessingShape"><wps:wsp><wps:spPr>' +
  `<a:xfrm><a:ext cx="216000" cy="216000"/></a:xfrm><a:prstGeom prst="${preset}"/><a:noFill/><a:ln><a:solidFill/></a:ln>` +
  '</wps:spPr></wps:wsp></a:graphicData></a:graphic></wp:anchor></w:drawing></w:r>'

const formula = '<m:oMath><m:r><m:t>x</m:t></m:r></m:oMath>'
const inline = '<span data-type="mathInline" data-latex="x"></span>'
const display = '<div data-type="mathBlock" data-latex="x"></div>'
const pageBreak = '<div data-type="page-break"></div>'

test.each([
  ['nothing', '', '<p></p>'],
  [
    'formatting, the first opened outermost',
    paragraph(
      run('a &lt; b', '<w:b/><w:i w:val="0"/><w:u w:val="single"/><w:vertAlign w:val="superscript"/>'),
    ),
    '<p><strong><u><sup>a &lt; b</sup></u></strong></p>',
  ],
  [
    'exponents and indices that other programs move by hand, not the text that stands lower beside an equation',
    paragraph(
      run('x') +
        run('2', '<w:position w:val="8"/><w:sz w:val="19"/>') +
        run('1', '<w:position w:val="-4"/><w:sz w:val="14"/>') +
        run('y', '<w:position w:val="-10"/><w:sz w:val="24"/>') +
        run('z', '<w:position w:val="-10"/>'),
    ),
    '<p>x<sup>2</sup><sub>1</sub>yz</p>',
  ],
  [
    'colours that are colours',
    paragraph(
      run('a', '<w:highlight w:val="yellow"/><w:color w:val="1F4E79"/>') +
        run('b', '<w:highlight w:val="x&quot;&gt;"/><w:color w:val="red&quot; onload=&quot;"/>') +
        run('c', '<w:color w:val="auto"/>') +
        run('d', '<w:shd w:val="clear" w:fill="FFFF99"/>') +
        run('e', '<w:shd w:val="clear" w:fill="auto"/>'),
    ),
    '<p><mark data-color="yellow"><span style="color:#1F4E79">a</span></mark>bc<mark data-color="#FFFF99">d</mark>e</p>',
  ],
  [
    'white text that stood on a shaded cell, and none that is hidden',
    paragraph(
      run('a', '<w:color w:val="FFFFFF"/>') +
        run('b', '<w:highlight w:val="black"/><w:color w:val="FFFFFF"/>') +
        run('c', '<w:vanish/>'),
    ),
    '<p>a<mark data-color="black"><span style="color:#FFFFFF">b</span></mark></p>',
  ],
  [
    'tracked changes as accepted, moved text where it went',
    paragraph(
      `<w:del>${run('a')}</w:del><w:ins>${run('b')}</w:ins><w:moveFrom>${run('c')}</w:moveFrom><w:moveTo>${run('d')}</w:moveTo>`,
    ),
    '<p>bd</p>',
  ],
  [
    'signs that Word inserts',
    paragraph(
      '<w:r><w:sym w:font="Symbol" w:char="F0B3"/><w:sym w:font="Wingdings" w:char="F0E0"/><w:sym w:char="FFFFFFFF"/>' +
        '<w:t>\uf061</w:t><w:noBreakHyphen/><w:tab/></w:r>' +
        run('\uf06f\uf026', '<w:rFonts w:hAnsi="Wingdings"/>') +
        run('\uf044', '<w:rFonts w:hAnsi="Wingdings 3"/>') +
        run('DABC', '<w:rFonts w:ascii="Symbol" w:hAnsi="Symbol"/>'),
    ),
    '<p>≥→α\u2011\t☐▪⇄ΔΑΒΧ</p>',
  ],
  [
    'emoji, which stand behind a form of their own, letters shown as capitals, and lettering drawn as a shape',
    paragraph(
      '<w:r><mc:AlternateContent><mc:Choice Requires="w16se"><symEx/></mc:Choice><mc:Fallback><w:t>✅</w:t></mc:Fallback></mc:AlternateContent></w:r>' +
        run(' phần ẩm', '<w:caps/>') +
        '<w:r><w:pict><v:shape><v:textpath string=" A &amp; B"/></v:shape></w:pict></w:r>',
    ),
    '<p>✅ PHẦN ẨM A &amp; B</p>',
  ],
  [
    'formulas that were typed as fields',
    paragraph(
      `${run('I = ')}<w:r><w:fldChar w:fldCharType="begin"/></w:r><w:r><w:instrText>eq \\f(R</w:instrText></w:r>` +
        '<w:r><w:rPr><w:vertAlign w:val="subscript"/></w:rPr><w:instrText>a</w:instrText></w:r><w:r><w:instrText>,</w:instrText></w:r>' +
        '<w:r><w:sym w:font="Symbol" w:char="F070"/></w:r><w:r><w:instrText>)</w:instrText></w:r>' +
        `<w:r><w:fldChar w:fldCharType="end"/></w:r>${run('.')}`,
    ),
    '<p>I = <span data-type="mathInline" data-latex="\\dfrac{R_{a}}{\\pi}"></span>.</p>',
  ],
  [
    'a ring of Word 2007 around the right choice',
    ['A. a', 'B. b', 'C. c', 'D. d']
      .map((choice, i) =>
        paragraph(
          (i === 1
            ? '<w:r><w:pict><v:oval style="position:absolute;margin-left:-3pt;margin-top:1pt;width:17pt;height:15pt" filled="f"/></w:pict></w:r>'
            : '') + run(choice),
        ),
      )
      .join(''),
    '<table class="plain" data-choices="4"><tbody><tr><td><p><strong>A.</strong> a</p></td><td><p><u><strong>B.</strong></u> b</p></td>' +
      '<td><p><strong>C.</strong> c</p></td><td><p><strong>D.</strong> d</p></td></tr></tbody></table>',
  ],
  [
    'a ring of today’s Word, and a shape that is known to be missing',
    paragraph(drawn('donut') + run('A. a')) + paragraph(run('b') + drawn('cloud')),
    '<p><u>A</u>. a</p><p>b<span data-lost-fig="1"></span></p>',
  ],
  [
    'alignment and indent',
    paragraph(run('a'), '<w:jc w:val="both"/><w:ind w:left="1134"/>') +
      paragraph(run('b'), '<w:ind w:left="300"/>') +
      paragraph(run('Câu 1.'), '<w:ind w:left="992" w:hanging="992"/>'),
    '<p style="text-align:justify" data-indent="2">a</p><p>b</p><p>Câu 1.</p>',
  ],
  [
    'empty lines, but not the gaps between tables',
    paragraph('') + paragraph('', '<w:spacing w:line="120" w:lineRule="exact"/>'),
    '<p></p>',
  ],
  [
    'a page break before its paragraph',
    paragraph(`${run('a')}<w:r><w:br w:type="page"/></w:r><w:r><w:br/></w:r>${run('b')}`),
    `${pageBreak}<p>a<br>b</p>`,
  ],
  [
    'a page break behind its paragraph',
    paragraph(`${run('a')}<w:r><w:br w:type="page"/></w:r><w:bookmarkEnd/>`) + paragraph(run('b')),
    `<p>a</p>${pageBreak}<p>b</p>`,
  ],
  [
    'sections that begin a page, not those that only change the columns; the lines that end them are unseen',
    paragraph(run('a')) +
      paragraph('', '<w:sectPr/>') +
      paragraph(run('b'), '<w:sectPr><w:type w:val="continuous"/></w:sectPr>') +
      paragraph(run('c')) +
      paragraph(run('d'), '<w:sectPr/>') +
      paragraph(run('e'), '<w:pageBreakBefore/>') +
      '<w:sectPr/>',
    `<p>a</p><p>b</p>${pageBreak}<p>c</p><p>d</p>${pageBreak}<p>e</p>`,
  ],
  [
    'a chart, which is known to be missing',
    paragraph(
      '<w:r><w:drawing><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/chart"/></w:drawing></w:r>',
    ),
    '<p><span data-lost-fig="1"></span></p>',
  ],
  ['a page break alone', paragraph('<w:r><w:br w:type="page"/></w:r>'), pageBreak],
  [
    'formulas that fill a paragraph, and formulas beside text',
    `${paragraph(`<w:r><w:rPr/></w:r><m:oMathPara>${formula}${formula}</m:oMathPara>`)}${paragraph(`${run('a')}<m:oMathPara>${formula}</m:oMathPara>`)}`,
    `${display}${display}<p>a${inline}</p>`,
  ],
  [
    'a numbered formula',
    paragraph(
      '<m:oMathPara><m:oMath><m:eqArr><m:e><m:r><m:t>x#(1.2)</m:t></m:r></m:e></m:eqArr></m:oMath></m:oMathPara>',
    ),
    display.replace('"x', '"x\\tag{1.2}'),
  ],
])('%s', async (_, body, html) => {
  expect(await read(body)).toBe(html)
})

const numbered = (id: number, level: number, text: string) =>
  paragraph(run(text), `<w:numPr><w:ilvl w:val="${level}"/><w:numId w:val="${id}"/></w:numPr>`)

test('numbers are written out; lists of one kind count on, unless one begins anew', async () => {
  const level = (index: number, format: string, label: string) =>
    `<w:lvl w:ilvl="${index}"><w:numFmt w:val="${format}"/><w:lvlText w:val="${label}"/></w:lvl>`
  const numbering = part(
    'w:numbering',
    `<w:abstractNum w:abstractNumId="0">${level(0, 'decimal', 'Câu %1.')}${level(1, 'lowerLetter', '%1%2)')}</w:abstractNum>` +
      `<w:abstractNum w:abstractNumId="1">${level(0, 'upperRoman', '%1')}${level(1, 'decimal', '%2.').replace('<w:lvlText', '<w:lvlRestart w:val="0"/><w:lvlText')}</w:abstractNum>` +
      '<w:num w:numId="1"><w:abstractNumId w:val="0"/></w:num><w:num w:numId="2"><w:abstractNumId w:val="0"/></w:num>' +
      '<w:num w:numId="3"><w:abstractNumId w:val="1"/></w:num>' +
      '<w:num w:numId="4"><w:abstractNumId w:val="0"/><w:lvlOverride w:ilvl="0"><w:startOverride w:val="7"/></w:lvlOverride></w:num>',
  )
  const items = [
    numbered(1, 0, 'p'),
    numbered(1, 1, 'q'),
    numbered(1, 1, 'r'),
    numbered(1, 0, 's'),
    numbered(1, 1, 't'),
    numbered(2, 0, 'u'),
    numbered(4, 0, 'v'),
    ...Array.from({ length: 4 }, () => numbered(3, 0, '')),
    numbered(3, 1, 'x'),
    numbered(3, 0, ''),
    numbered(3, 1, 'y'),
    paragraph(
      `<m:oMathPara>${formula}</m:oMathPara>`,
      '<w:numPr><w:ilvl w:val="0"/><w:numId w:val="1"/></w:numPr>',
    ),
  ]
  const html = await read(items.join(''), { parts: { 'word/numbering.xml': numbering } })
  expect(html.replace(/<\/p>/g, '').split('<p>').slice(1)).toEqual([
    '<strong>Câu 1. </strong>p',
    '1a) q',
    '1b) r',
    '<strong>Câu 2. </strong>s',
    '2a) t',
    '<strong>Câu 3. </strong>u',
    '<strong>Câu 7. </strong>v',
    'I ',
    'II ',
    'III ',
    'IV ',
    '1. x',
    'V ',
    '2. y',
    `<strong>Câu 8. </strong>${inline}`,
  ])
})

test('styles tell headings, the look of characters and the size of most text', async () => {
  const styles = part(
    'w:styles',
    '<w:docDefaults><w:rPrDefault><w:rPr><w:sz w:val="26"/></w:rPr></w:rPrDefault></w:docDefaults>' +
      '<w:style w:styleId="a"><w:name w:val="heading 2"/></w:style>' +
      '<w:style w:type="character" w:styleId="b"><w:rPr><w:b/><w:i/></w:rPr></w:style>',
  )
  const strong = run('b', '<w:rStyle w:val="b"/><w:i w:val="0"/>')
  const body = paragraph(run('a') + strong, '<w:pStyle w:val="a"/><w:ind w:left="900"/>')
  const result = await importDocx(wordFile(body, { parts: { 'word/styles.xml': styles } }))
  expect(result).toMatchObject({ html: '<h2>a<strong>b</strong></h2>', page: { fontPt: 13 } })
  const larger = paragraph(run('Câu 1.', '<w:sz w:val="28"/>'))
  const { page } = await importDocx(wordFile(body + larger, { parts: { 'word/styles.xml': styles } }))
  expect(page.fontPt).toBe(14)
})

test('the lines of the longest text say how far apart those of the page are', async () => {
  const body = paragraph(run('Trong mục này'), '<w:spacing w:line="360"/>') + paragraph(run('1')).repeat(3)
  expect((await importDocx(wordFile(body))).page.lineHeight).toBe(1.5)
})

test('chapters begin a page where their style asks for it', async () => {
  const styles = part(
    'w:styles',
    '<w:style w:styleId="a"><w:name w:val="heading 1"/><w:pPr><w:pageBreakBefore/></w:pPr></w:style>' +
      '<w:style w:styleId="b"><w:basedOn w:val="a"/></w:style>',
  )
  const chapter = (text: string, own = '') => paragraph(run(text), `<w:pStyle w:val="b"/>${own}`)
  const body =
    chapter('x') +
    paragraph(run('a')) +
    chapter('y') +
    chapter('z', '<w:pageBreakBefore w:val="0"/>') +
    paragraph('<w:r><w:br w:type="page"/></w:r>') +
    chapter('u')
  expect(await read(body, { parts: { 'word/styles.xml': styles } })).toBe(
    `<p>x</p><p>a</p>${pageBreak}<p>y</p><p>z</p>${pageBreak}<p>u</p>`,
  )
})

test('what a paragraph leaves open, its list and its style say, and the styles that this one is based on', async () => {
  const styles = part(
    'w:styles',
    '<w:style w:type="paragraph" w:default="1" w:styleId="n"><w:rPr><w:color w:val="00000A"/></w:rPr></w:style>' +
      '<w:style w:type="paragraph" w:styleId="a"><w:basedOn w:val="b"/><w:pPr><w:jc w:val="center"/></w:pPr></w:style>' +
      '<w:style w:type="paragraph" w:styleId="b"><w:basedOn w:val="a"/><w:pPr><w:ind w:left="567"/></w:pPr><w:rPr><w:b/></w:rPr></w:style>',
  )
  const numbering = part(
    'w:numbering',
    '<w:abstractNum w:abstractNumId="0"><w:lvl w:ilvl="0"><w:numFmt w:val="bullet"/><w:pPr><w:ind w:left="1440" w:hanging="306"/></w:pPr><w:rPr><w:i/></w:rPr></w:lvl></w:abstractNum>' +
      '<w:num w:numId="1"><w:abstractNumId w:val="0"/></w:num>',
  )
  const styled = '<w:pStyle w:val="a"/>'
  const listed = '<w:numPr><w:numId w:val="1"/></w:numPr>'
  const body = [
    paragraph(run('a') + run('b', '<w:b w:val="0"/>'), styled),
    paragraph(run('c'), listed),
    paragraph(run('d'), `${styled}${listed}<w:ind w:left="1701"/><w:jc w:val="left"/>`),
    paragraph(run('e'), `${listed}<w:ind w:left="0" w:firstLine="567"/>`),
  ]
  expect(
    await read(body.join(''), { parts: { 'word/styles.xml': styles, 'word/numbering.xml': numbering } }),
  ).toBe(
    '<p style="text-align:center" data-indent="1"><strong>a</strong>b</p><p data-indent="2"><em>• </em>c</p>' +
      '<p data-indent="2.46"><strong><em>• </em></strong><strong>d</strong></p><p><em>• </em>e</p>',
  )
})

test('a list may be defined by a style, and a style have the numbering of the one it is based on', async () => {
  const styles = part(
    'w:styles',
    '<w:style w:type="paragraph" w:styleId="a"><w:pPr><w:numPr><w:numId w:val="1"/></w:numPr></w:pPr></w:style>' +
      '<w:style w:type="paragraph" w:styleId="b"><w:basedOn w:val="a"/></w:style>',
  )
  const numbering = part(
    'w:numbering',
    '<w:abstractNum w:abstractNumId="0"><w:numStyleLink w:val="l"/></w:abstractNum>' +
      '<w:abstractNum w:abstractNumId="1"><w:styleLink w:val="l"/><w:lvl w:ilvl="0"><w:numFmt w:val="decimalZero"/><w:lvlText w:val="Câu %1."/></w:lvl></w:abstractNum>' +
      '<w:num w:numId="1"><w:abstractNumId w:val="0"/></w:num>',
  )
  const body = paragraph(run('a'), '<w:pStyle w:val="a"/>') + paragraph(run('b'), '<w:pStyle w:val="b"/>')
  expect(await read(body, { parts: { 'word/styles.xml': styles, 'word/numbering.xml': numbering } })).toBe(
    '<p><strong>Câu 01. </strong>a</p><p><strong>Câu 02. </strong>b</p>',
  )
})

test('choices in larger letters take more room', async () => {
  const choices = ['A', 'B', 'C', 'D'].map((letter) => `${letter}. Một trăm mười`)
  const columns = async (size: number) =>
    /data-choices="(\d)"/.exec(
      await read(choices.map((choice) => paragraph(run(choice, `<w:sz w:val="${size}"/>`))).join('')),
    )?.[1]
  expect([await columns(22), await columns(26), await columns(40)]).toEqual(['4', '4', '2'])
})

test('text in Vietnamese fonts from before Unicode can be read', async () => {
  const styles = part(
    'w:styles',
    '<w:style w:type="paragraph" w:default="1" w:styleId="n"><w:rPr><w:rFonts w:ascii=".VnTime" w:hAnsi=".VnTime"/></w:rPr></w:style>' +
      '<w:style w:type="paragraph" w:styleId="b"><w:basedOn w:val="n"/></w:style>',
  )
  const font = (name: string) => `<w:rFonts w:ascii="${name}" w:hAnsi="${name}"/>`
  const body = [
    paragraph(
      run('C©u 1. Cho hµm sè ®­îc vÏ, nghiÖm cña ph').replace(
        '</w:r>',
        '<w:softHyphen/><w:softHyphen/><w:t>¬ng tr×nh</w:t></w:r>',
      ),
    ),
    paragraph(run('®¸p ¸n', font('.VnTimeH')) + run(' café', font('Arial')), '<w:pStyle w:val="b"/>'),
    paragraph(run('thùng thép', '<w:rFonts w:asciiTheme="minorHAnsi"/>') + run(' và gang lỏng lò cao')),
    paragraph(run('Caâu 2. Haøm soá ñöôïc veõ, nghieäm cuûa phöông trình ÑEÀ THI Kyõ', font('VNI-Times'))),
  ]
  expect(await read(body.join(''), { parts: { 'word/styles.xml': styles } })).toBe(
    '<p>Câu 1. Cho hàm số được vẽ, nghiệm của phương trình</p><p>ĐÁP ÁN café</p><p>thùng thép và gang lỏng lò cao</p>' +
      '<p>Câu 2. Hàm số được vẽ, nghiệm của phương trình ĐỀ THI Kỹ</p>',
  )
})

const cell = (content: string, properties = '') => `<w:tc><w:tcPr>${properties}</w:tcPr>${content}</w:tc>`

test('merged cells, cells in content controls, spans without end and rows of other lengths', async () => {
  const start = '<w:vMerge w:val="restart"/>'
  const rows = [
    cell(paragraph(run('a')), start) + cell('', '<w:gridSpan w:val="2"/>'),
    cell('', '<w:vMerge/>') + cell(paragraph(run('b')), '<w:gridSpan w:val="1000000"/>'),
    `${cell('', '<w:vMerge/>')}<w:sdt><w:sdtContent>${cell(paragraph(run('c')))}</w:sdtContent></w:sdt>`,
    `<w:trPr><w:gridBefore w:val="1"/></w:trPr>${cell(paragraph(run('d')))}`,
  ]
  expect(await read(`<w:tbl>${rows.map((row) => `<w:tr>${row}</w:tr>`).join('')}</w:tbl>`)).toBe(
    '<table class="plain"><tbody><tr><td rowspan="3"><p>a</p></td><td colspan="2"><p></p></td><td colspan="61"><p></p></td></tr>' +
      '<tr><td colspan="63"><p>b</p></td></tr><tr><td><p>c</p></td><td colspan="62"><p></p></td></tr>' +
      '<tr><td><p></p></td><td><p>d</p></td><td colspan="62"><p></p></td></tr></tbody></table>',
  )
})

test('columns of a table keep their widths; the widest takes what the others leave', async () => {
  const grid = (...widths: number[]) =>
    `<w:tblGrid>${widths.map((width) => `<w:gridCol w:w="${width}"/>`).join('')}</w:tblGrid>`
  const inner = `<w:tbl>${grid(100, 300)}<w:tr>${cell('')}${cell('')}</w:tr></w:tbl>`
  const html = await read(
    `<w:tbl>${grid(1000, 3000, 1000)}<w:tr>${cell('', '<w:gridSpan w:val="2"/>')}${cell(inner)}</w:tr></w:tbl>` +
      `<w:tbl>${grid(1000, 1010)}<w:tr>${cell('')}${cell('')}</w:tr></w:tbl>` +
      // Of a program that leaves the grid as it came.
      `<w:tbl>${grid(100, 100)}<w:tr>${[1000, 3000].map((width) => cell('', `<w:tcW w:w="${width}" w:type="dxa"/>`)).join('')}</w:tr></w:tbl>`,
  )
  expect(html.match(/colwidth="[^"]*"/g)).toEqual(
    ['132,0', '132', '33', '0', '165', '0'].map((px) => `colwidth="${px}"`),
  )
})

test('a table without lines is a layout table', async () => {
  const borders = (name: string, value: string) =>
    `<w:${name}>${['top', 'left', 'bottom', 'right'].map((side) => `<w:${side} w:val="${value}"/>`).join('')}</w:${name}>`
  const table = (properties: string, cellProperties = '') =>
    `<w:tbl><w:tblPr>${properties}</w:tblPr><w:tr>${cell('', cellProperties)}</w:tr></w:tbl>`
  const styles = part(
    'w:styles',
    `<w:style w:styleId="grid"><w:tblPr>${borders('tblBorders', 'single')}</w:tblPr></w:style>`,
  )
  const html = await read(
    [
      table(''),
      table(borders('tblBorders', 'none')),
      table('<w:tblStyle w:val="grid"/>', borders('tcBorders', 'nil')),
      table('<w:tblStyle w:val="grid"/>'),
      table('', borders('tcBorders', 'single')),
    ].join(''),
    { parts: { 'word/styles.xml': styles } },
  )
  expect(html.match(/<table[^>]*>/g)).toEqual([
    ...Array(3).fill('<table class="plain">'),
    ...Array(2).fill('<table>'),
  ])
})

test('a hundred tables in one another', async () => {
  const open = '<w:tbl><w:tr><w:tc>'
  const close = '</w:tc></w:tr></w:tbl>'
  const { html, stats } = await importDocx(
    wordFile(open.repeat(100) + paragraph(run('a')) + close.repeat(100)),
  )
  expect(stats.tables).toBe(100)
  expect(html).toContain('<td><p>a</p></td>')
})

const pixel = new Uint8Array([1, 2, 3])
const drawing = (id: string, mm: number) =>
  `<w:r><w:drawing><wp:inline><wp:extent cx="${mm * 36000}" cy="${mm * 36000}"/><a:graphic><a:graphicData><a:blip r:embed="${id}"/></a:graphicData></a:graphic></wp:inline></w:drawing></w:r>`

test('pictures, large ones in a paragraph of their own', async () => {
  const lowered = drawing('p1', 10).replace('<w:r>', '<w:r><w:rPr><w:position w:val="-10"/></w:rPr>')
  const body = paragraph(run('a') + drawing('p0', 50) + lowered + drawing('p2', 50) + drawing('p3', 50))
  const screenshot = Uint8Array.of(0x89, 0x50, 0x4e, 0x47)
  const pictures = { 'A.PNG': pixel, 'b.jpg': pixel, 'c.tif': pixel, 'd.tmp': screenshot }
  const { html, stats } = await importDocx(wordFile(body, { pictures }))
  expect(html).toBe(
    '<p>a<img src="data:image/jpeg;base64,AQID" data-mathtype="1" style="width:10.00mm;height:10.00mm;vertical-align:-1.76mm"><span data-lost-fig="1"></span></p>' +
      '<p style="text-align:center"><img src="data:image/png;base64,AQID" width="189"> ' +
      '<img src="data:image/png;base64,iVBORw==" width="189"></p>',
  )
  expect(stats.images).toBe(3)
})

test('a large picture is kept once, however often the file shows it', async () => {
  const pictures = { 'a.png': new Uint8Array(9000), 'b.png': pixel }
  const apart = new Map()
  const { html } = await importDocx(
    wordFile(paragraph(drawing('p0', 50).repeat(3) + drawing('p1', 50)), { pictures }),
    { apart },
  )
  expect(html.length).toBeLessThan(1000)
  const sources = JSON.stringify(withPictures(htmlToDoc(html), apart)).match(/data:image[^"]*/g)!
  expect(sources.map((src) => src.length)).toEqual([12_022, 12_022, 12_022, 26])
})

test('a picture of more points than the memory holds is said to be too large, also when it is named apart', async () => {
  const huge = new Uint8Array(9000)
  huge.set(strToU8('\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\xea\x60\0\0\xea\x60', true))
  const apart = new Map()
  const { html } = await importDocx(wordFile(paragraph(drawing('p0', 50)), { pictures: { 'a.png': huge } }), {
    apart,
  })
  expect(apart.size).toBe(1)
  expect(JSON.stringify(withPictures(htmlToDoc(html), apart))).toContain(TOO_LARGE_PICTURE)
})

test('of a cropped picture only what Word shows is seen', async () => {
  const picture = drawing('p0', 50).replace(
    '<a:graphicData>',
    '<a:graphicData><a:srcRect l="50000" b="75000"/>',
  )
  const { html } = await importDocx(wordFile(paragraph(picture), { pictures: { 'a.png': pixel } }))
  const svg = atob(/base64,([^"]+)"/.exec(html)?.[1] ?? '')
  expect(svg).toContain('<svg xmlns="http://www.w3.org/2000/svg" width="189.0" height="189.0">')
  expect(svg).toContain('<image x="-189.0" y="0.0" width="378.0" height="755.9"')
})

test('an equation object is its preview, with what it says, at its height in the line', async () => {
  const wmf = wmfFile(400, 400, [baselineText, ...font('Times New Roman', 200, 0), text(0, 300, 'x+1', 100)])
  const object =
    '<w:r><w:rPr><w:position w:val="-6"/></w:rPr><w:object><v:shape style="width:20pt;height:20pt"><v:imagedata r:id="p0"/></v:shape><o:OLEObject/></w:object></w:r>'
  const { html, stats } = await importDocx(
    wordFile(paragraph(run('a') + object), { pictures: { 'a.wmf': wmf } }),
  )
  expect(html).toMatch(
    /^<p>a<img src="data:image\/svg\+xml;base64,[^"]+" data-mathtype="1" data-alt="x\+1" style="width:7.06mm;height:7.06mm;vertical-align:-1.06mm"><\/p>$/,
  )
  expect(stats).toEqual({ math: 0, mathType: 1, images: 0, tables: 0 })
})

test('a drawing of another program keeps its size, and nothing is longer than the line', async () => {
  const object = (program: string, width: number, height: number) =>
    `<w:r><w:object><v:shape style="width:${width}mm;height:${height}mm"><v:imagedata r:id="p0"/></v:shape><o:OLEObject ProgID="${program}"/></w:object></w:r>`
  const read = (content: string) =>
    importDocx(wordFile(paragraph(content), { pictures: { 'a.wmf': wmfFile(400, 400, []) } }))
  const visio = await read(object('Visio.Drawing.11', 100, 50))
  expect(visio.html).toMatch(/^<p style="text-align:center"><img src="[^"]*" width="378"><\/p>$/)
  expect(visio.stats).toMatchObject({ mathType: 0, images: 1 })
  expect((await read(object('Equation.DSMT4', 100, 50))).html).toContain('width:7.06mm;height:7.06mm')
  expect((await read(object('Equation.DSMT4', 187.5, 15))).html).toContain('width:175.00mm;height:14.00mm')
})

test('text boxes are text, but for the names of points', async () => {
  const box = (text: string) =>
    '<w:r><w:drawing><wp:extent cx="999" cy="999"/><a:graphicData uri="wordprocessingShape"><wps:wsp><wps:spPr/>' +
    `<wps:txbx><w:txbxContent>${paragraph(run(text))}</w:txbxContent></wps:txbx></wps:wsp></a:graphicData></w:drawing></w:r>`
  const older = `<w:r><w:pict><v:shape><v:textbox><w:txbxContent>${paragraph(run('c'))}</w:txbxContent></v:textbox></v:shape></w:pict></w:r>`
  expect(await read(paragraph(box('Mã đề 101')) + paragraph(run('b') + older))).toBe(
    '<p>Mã đề 101</p><p>b</p><p>c</p>',
  )
  expect(await read(paragraph(box('AB')))).toMatch(/^<p><img [^>]*data-shape/)
})

test('a ring drawn around a letter underlines it; where it marks nobody knows what, it goes', async () => {
  const ring = (x: number, y: number) =>
    `<w:r><w:drawing><wp:positionH relativeFrom="column"><wp:posOffset>${x}</wp:posOffset></wp:positionH>` +
    `<wp:positionV relativeFrom="paragraph"><wp:posOffset>${y}</wp:posOffset></wp:positionV>` +
    '<wp:extent cx="216000" cy="216000"/><a:graphicData uri="wordprocessingShape"><wps:wsp><wps:spPr>' +
    '<a:xfrm><a:off x="0" y="0"/><a:ext cx="216000" cy="216000"/></a:xfrm><a:prstGeom prst="ellipse"/><a:noFill/>' +
    '<a:ln><a:solidFill><a:srgbClr val="FF0000"/></a:solidFill></a:ln></wps:spPr></wps:wsp></a:graphicData></w:drawing></w:r>'
  expect(await read(paragraph(ring(-40000, 0) + run('B. Đà')))).toBe('<p><u>B</u>. Đà</p>')
  expect(await read(paragraph(ring(-40000, 500000) + run('B. Đà')))).toMatch(/^<p><img .*>B\. Đà<\/p>$/)
  expect(await read(paragraph(ring(-40000, 0) + run('A. Hồng B. Đà')))).toBe('<p>A. Hồng B. Đà</p>')
  const cell = `<w:tbl><w:tr><w:tc>${paragraph(ring(-40000, 0) + run('B. Đà'))}</w:tc></w:tr></w:tbl>`
  expect(await read(cell)).toContain('<p><u>B</u>. Đà</p>')
})

test('a note follows the paragraph that refers to it, under its number', async () => {
  const raised = '<w:vertAlign w:val="superscript"/>'
  const mark = (name: string) => run('', raised).replace(/<w:t .*<\/w:t>/, `<w:${name} w:id="2"/>`)
  const footnotes = part(
    'w:footnotes',
    `<w:footnote w:type="separator" w:id="0">${paragraph(run('x'))}</w:footnote>` +
      `<w:footnote w:id="2">${paragraph(mark('footnoteRef') + run(' Theo SGK') + mark('footnoteReference'))}</w:footnote>`,
  )
  const body = paragraph(run('a') + mark('footnoteReference') + run('b')) + paragraph(run('c'))
  expect(await read(body, { parts: { 'word/footnotes.xml': footnotes } })).toBe(
    '<p>a<sup>1</sup>b</p><p><sup>1</sup> Theo SGK</p><p>c</p>',
  )
})

test('a damaged part costs itself alone', async () => {
  const body = paragraph(run('a') + drawing('p0', 50), '<w:pStyle w:val="x"/>')
  const file = wordFile(body, {
    pictures: { 'a.wmf': new Uint8Array(200).fill(7) },
    parts: {
      'word/styles.xml': '<!DOCTYPE s [<!ENTITY a "a">]><s>&a;</s>',
      'word/numbering.xml': '<w:numbering',
    },
  })
  const html = '<p>a<span data-lost-fig="1"></span></p>'
  expect(await importDocx(file)).toMatchObject({ html })

  const torn = wordFile(body, { pictures: { 'a.png': new Uint8Array(5000) } })
  const compressed = new TextDecoder('latin1').decode(torn).indexOf('a.png', 300) + 'a.png'.length
  torn.fill(255, compressed, compressed + 8)
  expect((await importDocx(torn)).html).toBe(html)
})

test.each([
  ['no archive', strToU8('Đây là một file văn bản.'), NOT_A_WORD_FILE],
  ['a file with a password', Uint8Array.of(0xd0, 0xcf, 0x11, 0xe0, 0xa1, 0xb1), LOCKED_OR_OLD],
  ['an empty file', new Uint8Array(), NOT_A_WORD_FILE],
  ['an archive of something else', zipSync({ 'a.txt': strToU8('a') }), NOT_A_WORD_FILE],
  ['half a file', wordFile(paragraph(run('a'))).slice(0, 300), NOT_A_WORD_FILE],
  ['a document that is no XML', wordFile('<w:p>'), NOT_A_WORD_FILE],
  [
    'an archive of too many parts',
    zipSync(Object.fromEntries(Array.from({ length: 20_001 }, (_, i) => [`${i}`, new Uint8Array()]))),
    TOO_LARGE,
  ],
  [
    'an archive that inflates without end',
    zipSync({ 'word/document.xml': new Uint8Array(65 * 2 ** 20) }),
    TOO_LARGE,
  ],
  ...Object.entries({
    paragraphs: '<w:p/>'.repeat(1_300_000),
    lines: `<w:p><w:r>${'<w:br/>'.repeat(1_000_000)}</w:r></w:p>`,
    cells: `<w:tbl>${'<w:tr><w:tc/></w:tr>'.repeat(300_000)}</w:tbl>`,
  }).map(([what, body]): [string, Uint8Array<ArrayBuffer>, string] => [
    `a small archive with a million ${what}`,
    zipSync({ 'word/document.xml': strToU8(part('w:document', `<w:body>${body}</w:body>`)) }),
    TOO_LARGE,
  ]),
])('%s is refused in words', async (_, file, message) => {
  await expect(importDocx(file)).rejects.toThrow(message)
})

test('files in the strict dialect open, and files that number their parts', async () => {
  const document = part('w:document', `<w:body>${paragraph(run('a'))}</w:body>`)
  const strict = document.replaceAll(
    'http://schemas.openxmlformats.org/wordprocessingml/2006/main',
    'http://purl.oclc.org/ooxml/wordprocessingml/main',
  )
  expect(await read('', { parts: { 'word/document.xml': strict } })).toBe('<p>a</p>')
  const rels =
    '<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">' +
    '<Relationship Id="a" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/officeDocument" Target="word/document2.xml"/></Relationships>'
  expect(await read('', { parts: { '_rels/.rels': rels, 'word/document2.xml': document } })).toBe('<p>a</p>')
})

test('what stands above and below the pages is named, their numbers aren’t', async () => {
  const edges = { header1: run('TỔ VẬT LÍ'), footer1: run('Trang 1/4 – Mã đề 101') }
  const relationships = Object.keys(edges).map((name) => `<Relationship Id="${name}" Target="${name}.xml"/>`)
  const rels = `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships">${relationships.join('')}</Relationships>`
  const parts = Object.entries(edges).map(([name, text]) => [
    `word/${name}.xml`,
    part('w:hdr', paragraph(text)),
  ])
  const file = wordFile(paragraph(run('a')), {
    parts: { 'word/_rels/document.xml.rels': rels, ...Object.fromEntries(parts) },
  })
  expect((await importDocx(file)).edges).toEqual(['TỔ VẬT LÍ'])
})

test('comments beside the text are counted, for they stay behind', async () => {
  const comments = part('w:comments', `<w:comment w:id="0">${paragraph(run('Viết lại'))}</w:comment>`)
  const file = wordFile(paragraph(run('a')), { parts: { 'word/comments.xml': comments } })
  expect(await importDocx(file)).toMatchObject({ html: '<p>a</p>', comments: 1 })
})

test('shapes that were drawn one after the other are one picture; a frame with words stays text', async () => {
  const mm = 36000
  const shape = (x: number, y: number, w: number, h: number, preset: string, text = '') =>
    `<w:r><w:drawing><wp:anchor><wp:positionH relativeFrom="column"><wp:posOffset>${x * mm}</wp:posOffset></wp:positionH>` +
    `<wp:positionV relativeFrom="paragraph"><wp:posOffset>${y * mm}</wp:posOffset></wp:positionV><wp:extent cx="${w * mm}" cy="${h * mm}"/>` +
    `<a:graphicData uri="wordprocessingShape"><wps:wsp><wps:spPr><a:xfrm><a:off x="0" y="0"/><a:ext cx="${w * mm}" cy="${h * mm}"/></a:xfrm>` +
    `<a:prstGeom prst="${preset}"/>${text ? '<a:noFill/>' : '<a:ln><a:solidFill/></a:ln>'}</wps:spPr>` +
    `${text && `<wps:txbx><w:txbxContent>${paragraph(run(text))}</w:txbxContent></wps:txbx>`}</wps:wsp></a:graphicData></wp:anchor></w:drawing></w:r>`
  const figure = [
    shape(60, 5, 40, 30, 'triangle'),
    shape(80, 5, 0, 30, 'line'),
    shape(77, -2, 8, 7, 'rect', 'A'),
    shape(53, 32, 8, 7, 'rect', 'B'),
  ]
  const rest = (top: number) =>
    shape(99, 32 - top, 8, 7, 'rect', 'C') + shape(77, 35 - top, 8, 7, 'rect', 'H')
  // Word fixes a shape to the paragraph beside it.
  const oneLine = 12 * 1.15 * (25.4 / 72)
  for (const body of [
    paragraph(run('Cho tam giác') + figure.join('') + rest(0)),
    paragraph(run('Cho tam giác') + figure.join('')) + paragraph(rest(oneLine)),
  ]) {
    const { html, stats } = await importDocx(wordFile(body))
    expect(stats.images).toBe(1)
    const svg = atob(/base64,([^"]+)"/.exec(html)?.[1] ?? '')
    const labels = [...svg.matchAll(/<text x="(\d+)[^"]*" y="(\d+)[^>]*>(\w)/g)].map((found) =>
      found.slice(1).join(' '),
    )
    expect([svg.match(/<path transform/g)?.length, labels]).toEqual([
      2,
      ['955 198 A', '91 1422 B', '1747 1422 C', '955 1530 H'],
    ])
  }

  const frame = shape(60, 5, 40, 8, 'rect', 'ĐỀ CHÍNH THỨC') + shape(60, 14, 40, 0, 'line')
  expect(await read(paragraph(run('a') + frame))).toMatch(/<p>ĐỀ CHÍNH THỨC<\/p>$/)
})

test('tabs that draw a line to write on are dots, as forms have them; a full line goes on below', async () => {
  const tabs = (...stops: [side: string, at: number][]) =>
    `<w:tabs>${stops.map(([side, at]) => `<w:tab w:val="${side}" w:leader="dot" w:pos="${at}"/>`).join('')}</w:tabs>`
  const tab = '<w:r><w:tab/></w:r>'
  const stops = tabs(['left', 6000], ['right', 9000])
  const html = await read(
    paragraph(run('Họ và tên:') + tab + run('Lớp:') + tab, stops) +
      paragraph(run('Số:') + tab + run('do:') + tab + tab + run('cấp ngày:') + tab, stops) +
      paragraph(run('a') + tab + run('b')),
  )
  const lengths = html.replace(/…+/g, (dots) => `[${dots.length}]`)
  expect(lengths).toBe('<p>Họ và tên:[20]Lớp:[10]</p><p>Số:[23]do:[11]<br>[25]cấp ngày:[8]</p><p>a\tb</p>')
})

test('distances and sizes that most of a document has are its page’s, the others their paragraphs’', async () => {
  const body =
    paragraph(run('ĐƠN', '<w:sz w:val="32"/>'), '<w:spacing w:after="0"/>') +
    `<w:tbl><w:tr><w:tc>${paragraph(run('a'), '<w:spacing w:after="40"/>')}</w:tc></w:tr></w:tbl>` +
    paragraph(run('Kính gửi', '<w:sz w:val="26"/>'), '<w:spacing w:before="240" w:after="120"/>').repeat(2) +
    paragraph(run('Em tên là', '<w:sz w:val="26"/>'), '<w:spacing w:after="120"/>').repeat(2)
  const { html, page } = await importDocx(wordFile(body), { isWhole: true })
  expect(page).toMatchObject({ fontPt: 13, belowPt: 6, lineHeight: 1 })
  expect(html).toBe(
    '<p data-below="0"><span style="font-size:16pt">ĐƠN</span></p><table class="plain"><tbody><tr><td><p data-below="2">a</p></td></tr></tbody></table>' +
      '<p data-below="18">Kính gửi</p><p>Kính gửi</p><p>Em tên là</p><p>Em tên là</p>',
  )
})

test('links lead where they did, also those that are written as fields', async () => {
  const field = (type: string) => `<w:r><w:fldChar w:fldCharType="${type}"/></w:r>`
  const link = `${field('begin')}<w:r><w:instrText>HYPERLINK "https://a.vn/?b&amp;c"</w:instrText></w:r>${field('separate')}`
  const looks = '<w:color w:val="0000FF"/><w:u w:val="single"/>'
  const body = paragraph(`${run('Xem ')}${link}${run('đây', looks)}${field('end')}${run('.', looks)}`)
  const { html } = await importDocx(wordFile(body), { isWhole: true })
  expect(html).toBe(
    '<p>Xem <a href="https://a.vn/?b&amp;c">đây</a><u><span style="color:#0000FF">.</span></u></p>',
  )
})
