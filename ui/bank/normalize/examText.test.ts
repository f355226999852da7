import { expect, test } from 'vitest'
import { parseHtml } from '../reading/text'
import { countParts, examTextToHtml, picturesOf } from './examText'
import { readGraphBlock, readTableBlock } from './figureBlocks'

const REPLY = String.raw`${'```'}
<b>PHẦN I. Trắc nghiệm</b>
**Câu 1.** Cho hàm số $y=f(x)$ có bảng biến thiên:
[BBT]
x: -\infty ; -1 ; 1 ; +\infty
y': ; + ; 0 ; - ; 0 ; + ;
y: -\infty ; ↗ ; 3 ; ↘ ; -1 ; ↗ ; +\infty
[/BBT]
Hàm số đồng biến trên khoảng nào?
A. $(-1;1)$
<u>B</u>. $(1;+\infty)$
C. $(-1;3)$
D. $\mathbb{R}$
<b>Câu 2.</b> Hình chóp trong ảnh [HÌNH 2] có mấy mặt?
[SVG]
<svg viewBox="0 0 32 24" onload="alert(1)"><script>alert(2)</script><path d="M0 0L9 9" stroke="black"/></svg>
[/SVG]
[HÌNH 1]
[HÌNH 9]
| x | 1 |
| --- | --- |
| y | 2 |
[DOTHI]
y = không rõ
<b>Câu 3.</b> Câu sau một khối không đóng.
[CÒN TIẾP – gõ "tiếp" để chép phần sau]
${'```'}`

test('a copied exam becomes a document with choices, formulas, tables and figures that can be edited', () => {
  const photo = '<img src="data:image/png;base64,AQID">'
  const graph = '<div data-type="graph" data-model="{}" data-source=""></div>'
  const open = `<p>${photo}</p>${graph}<p><img data-mathtype="x" src="data:image/png;base64,AQID"></p>`
  const html = examTextToHtml(REPLY, picturesOf(open).reverse())
  const page = parseHtml(html)
  expect(page.querySelector('table[data-choices] u')?.textContent).toBe('B.')
  expect(page.querySelector('p strong, p b')?.textContent).toBe('PHẦN I. Trắc nghiệm')
  expect(page.querySelectorAll('[data-type="variationTable"], [data-type="graph"]')).toHaveLength(2)
  expect(page.querySelectorAll('table:not([data-choices]) tr')).toHaveLength(2)
  expect(Array.from(page.querySelectorAll('mark'), (mark) => mark.textContent)).toEqual([
    '[Hình 9 – ảnh chụp, chèn ảnh vào đây]',
    '[Hình chưa vẽ được – DOTHI]',
  ])
  const [photographed, drawn] = page.querySelectorAll('img')
  expect(photographed.src).toContain('AQID')
  expect(drawn.getAttribute('width')).toBe('170')
  expect(atob(drawn.src.split(',')[1])).toMatch(/^<svg (?!.*(?:onload|script)).*<path/)
  expect(page.textContent).toContain('Câu sau một khối không đóng.')
  expect(page.textContent).not.toMatch(/CÒN TIẾP|```|\[\//)
  expect(countParts(REPLY)).toEqual({ questions: 3, pictures: 3, isCut: true })
})

test.each<[string, string, string[], string[]]>([
  [
    'whole rows',
    "y': ; + ; 0 ; - ; 0 ; + ;\ny: -\\infty ; ↗ ; 3 ; ↘ ; -1 ; ↗ ; +\\infty",
    ['', '0', '0', ''],
    ['bottom', 'top', 'bottom', 'top'],
  ],
  [
    'only the signs between and the values',
    "y': + ; − ; +\ny: 1 ; 3 ; -1 ; 5",
    ['', '', '', ''],
    ['bottom', 'top', 'bottom', 'top'],
  ],
  [
    'a point without a value',
    "y': + ; || ; - ; 0 ; +\ny: 0 ; ↗ ; $+∞$ || $5$ ; ↘ ; -1 ; ↗ ; +∞",
    ['', '||', '0', ''],
    ['bottom', 'top top', 'bottom', 'top'],
  ],
])('a variation table is read from %s', (_, rows, signs, heights) => {
  const { points, intervals } = readTableBlock(`x: -∞ ; -1 ; 1 ; +∞\n${rows}`, 'variation')!
  expect(points.map(({ d }) => d)).toEqual(signs)
  expect(points.map(({ split, pos, posL, posR }) => (split ? `${posL} ${posR}` : pos))).toEqual(heights)
  expect(intervals.map(({ d, trend }) => d + trend)).toEqual(['+up', '-down', '+up'])
})

test('a graph is read with its window, points and asymptotes; a logarithm is the one that was meant', () => {
  const text = 'y = (2*x+1)/(x-1)\nx: -3 ; 5\ny: −4 ; 6,5\nđiểm: (0;-1) ; (a;2)\ntiệm cận: x=1 ; y=2'
  expect(readGraphBlock(text)).toMatchObject({
    xmin: -3,
    ymin: -4,
    ymax: 6.5,
    marks: [{ x: 0, y: -1 }],
    vAsym: [1],
    hAsym: [2],
  })
  expect(readGraphBlock('y = x^2\nx: [-3,3]')).toMatchObject({ xmin: -3, xmax: 3 })
  expect(readGraphBlock('y = log(x)')!.latex).toContain('\\ln')
  expect(readGraphBlock('y = log(x)\nlatex: \\log x')!.latex).toContain('\\log')
})
