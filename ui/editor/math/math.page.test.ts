import { expect, test } from 'vitest'
import { dollarTextToHtml, htmlToDollarText } from './dollarText'
import { normalizeFormulaOutput, normalizeMathLatex } from './latexText'
import { moreLeading } from './moreLeading'
import { FORMULA_PALETTE } from './palette'
import { expandShortcuts, SHORTCUTS } from './shortcuts'
import { isValidLatex, renderMathElements, typesetLatex, typesetSilently } from './typeset'
import { UNI_FORMULAS } from './uniFormulas'

test.each([
  ['\\frac{1}{2}+x^{\\frac12}+x^\\frac12', '\\dfrac{1}{2}+x^{\\frac12}+x^\\frac12'],
  ['2\\pi\\sqrt{\\frac{l}{g}}+\\frac{\\frac12}{3}', '2\\pi\\sqrt{\\dfrac{l}{g}}+\\dfrac{\\frac12}{3}'],
  [
    '\\lim_{x\\to 0}f+\\max\\limits_{A}g+\\inf_{}+\\infty',
    '\\lim\\limits_{x\\to 0}f+\\max\\limits_{A}g+\\inf+\\infty',
  ],
  ['\\lim_{\\placeholder{}}u_n+\\max\\placeholder{}S', '\\lim u_n+\\max S'],
  ['\\int_0^1 x\\,dx', '\\displaystyle\\int\\limits_0^1 x\\,dx'],
  ['\\{\\int\\nolimits_a\\}', '\\{\\displaystyle\\int\\limits_a\\}'],
  ['\\sqrt{\\placeholder[a]{x^{2}}}\\placeholder{}', '\\sqrt{}'],
])('%s is written for readers', (latex, expected) => {
  expect(normalizeMathLatex(latex)).toBe(expected)
  // What was published may be published again.
  expect(normalizeMathLatex(expected)).toBe(expected)
})

test.each([
  [' \\mleft(\\frac{\\exponentialE^{x}}{\\placeholder{}}\\mright) ', '\\left(\\frac{e^{x}}{}\\right)'],
  ['\\frac12+\\sqrt3-f^{\\prime}', "\\frac{1}{2}+\\sqrt{3}-f'"],
  ['\\left\\lbrace x\\right\\rbrace\\left\\lbrack 1;2\\right)', '\\left\\{x\\right\\}\\left[1;2\\right)'],
  ['\\pi\\differentialD x\\cdot\\exponentialE', '\\pi dx\\cdot e'],
  ['\\displaylines{x\\\\ y}', '\\begin{gathered}x\\\\ y\\end{gathered}'],
])('%s leaves the math field in common LaTeX', (latex, expected) => {
  expect(normalizeFormulaOutput(latex)).toBe(expected)
})

test('a formula keeps its source, its Vietnamese letters and its place when it is faulty', () => {
  const html = typesetLatex('\\frac{1}{2}\\text{ nếu độ dài < 3}')
  expect(html).toContain(
    '<annotation encoding="application/x-tex">\\frac{1}{2}\\text{ nếu độ dài &lt; 3}</annotation>',
  )
  const shown = document.createElement('div')
  shown.innerHTML = html
  expect(shown.querySelector('.katex-html')!.textContent).toContain('nếu')
  expect(typesetLatex('\\ce{2H2 + O2 ->[t^o] 2H2O}')).not.toContain('katex-error')
  expect(typesetLatex('\\frac{1}{<b>')).toContain('\\frac{1}{&lt;b&gt;')
  expect(typesetLatex('\\R', false, { '\\R': '\\mathbb{R}' })).toContain('<span class="mord mathbb">R</span>')
  expect(typesetLatex('\\R', false, { '\\R': '\\R' })).toContain('katex-error')
})

test('fractions in a line are as high whatever letters stand in them; scripts and brackets make them higher', () => {
  const height = (latex: string) => Number(/strut" style="height:([\d.]+)em/.exec(typesetLatex(latex))?.[1])
  const plain = height('\\frac{1}{2}')
  expect(height('\\frac12')).toBe(plain)
  expect(height('\\frac{x}{g}')).toBe(plain)
  const oneSign = height('\\frac{1}{x_1}')
  expect(oneSign).toBeGreaterThan(plain)
  expect(height('\\frac{a^2}{2}')).toBeCloseTo(oneSign)
  expect(height('\\frac{f(x)}{x_1}')).toBeGreaterThan(oneSign)
})

test('formulas have the letters of the text around them', async () => {
  const line = document.body.appendChild(document.createElement('p'))
  line.innerHTML = `<i style="font-family: 'Times New Roman'; font-kerning: none">ABCabc</i>${typesetLatex('ABCabc')}`
  const widths = () =>
    Array.from(line.querySelectorAll('i, .katex-base'), (one) => one.getBoundingClientRect().width)
  widths()
  await document.fonts.ready
  const [text, formula] = widths()
  line.remove()
  expect(formula).toBeCloseTo(text, 0)
})

test('formulas in HTML are typeset, the rest stays', () => {
  const html = renderMathElements(
    '<p>a <span data-type="mathInline" data-latex="x&lt;1"></span></p><div data-type="mathBlock" data-latex="y"></div>',
  )
  expect(html).toMatch(/^<p>a <span class="katex">/)
  expect(html).toMatch(/<div class="qb-mblock"><span class="katex-display">/)
})

test('a solution survives the way through plain text', () => {
  const html =
    '<p>Giá 5$, <span data-type="mathInline" data-latex="\\text{nếu $x&lt;1$}"></span> &amp; hết</p>' +
    '<div data-type="mathBlock" data-latex="a\\$"></div>' +
    '<table><tbody><tr><td><p>1</p></td></tr></tbody></table>' +
    '<p>Xem <img src="data:,"> này</p>' +
    '<div data-type="graph" data-model="{}"></div>'
  const { text, keep } = htmlToDollarText(html)
  expect(text).toBe('Giá 5\\$, $\\text{nếu $x<1$}$ & hết\n$$a\\$$$\n[Bảng 1]\nXem [Hình 1] này\n[Hình 2]')
  expect(dollarTextToHtml(text, keep)).toBe(html)
})

test('dollar text of other hands', () => {
  expect(dollarTextToHtml('')).toBe('')
  expect(dollarTextToHtml(' A $ x $$$y$$ [Hình 9]\r\n\n5$ và {')).toBe(
    '<p>A <span data-type="mathInline" data-latex="x"></span><span data-type="mathInline" data-latex="y"></span> [Hình 9]</p><p>5$ và {</p>',
  )
})

test('every formula on offer can be typeset', () => {
  const offered = [
    ...FORMULA_PALETTE.flatMap((set) => set.items.map(({ latex }) => latex)),
    ...UNI_FORMULAS.flatMap((group) => group.items.map(({ latex }) => latex)),
    ...SHORTCUTS.map(({ ex }) => expandShortcuts(ex)),
  ]
  expect(offered.filter((latex) => !isValidLatex(latex))).toEqual([])
  expect(UNI_FORMULAS.flatMap((group) => group.items)).toHaveLength(76)
})

test('a system of equations is as high however it is written, and higher with exponents', () => {
  const height = (latex: string) =>
    Number(/katex-strut" style="height:([\d.]+)em/.exec(typesetLatex(latex))![1])
  const written = [
    '\\begin{cases}x=1\\\\y=2\\end{cases}',
    '\\left\\{\\begin{array}{l}x=1\\\\y=2\\end{array}\\right.',
  ]
  expect(height(written[0])).toBe(height(written[1]))
  expect(height(written[0].replaceAll('=', '^2='))).toBeGreaterThan(height(written[0]))
})

test('brackets with a stroke as high as they are can be typeset', () => {
  expect(isValidLatex('P\\left(A\\middle|B\\right)')).toBe(true)
})

test.each([')', '\\}', '\\rbrace'])('an exponent stands at the top of a high \\right%s', (bracket) => {
  const line = document.body.appendChild(document.createElement('p'))
  line.innerHTML = typesetLatex(`\\left(\\dfrac{1}{2}\\right${bracket}^{x}`)
  const [exponent, fraction] = ['.msupsub .mathnormal', '.frac-line'].map((part) =>
    line.querySelector(part)!.getBoundingClientRect(),
  )
  line.remove()
  expect(exponent.bottom).toBeLessThan(fraction.top)
})

test('the letters of a limit are no larger than others', () => {
  expect(typesetSilently('\\displaystyle\\lim\\limits_{x}')).toBe(typesetSilently('\\lim\\limits_{x}'))
})

test.each([
  ['2*10^6T', 1],
  ['x^2-3x+2=0,x\\ne 1', 3],
])('%s takes %i lines in a narrow column', async (latex, lines) => {
  const column = document.body.appendChild(document.createElement('p'))
  column.style.cssText = 'width: 80px; font-size: 13pt; line-height: 40px'
  column.innerHTML = `<span style="display: inline-block; width: 50px"></span>${typesetLatex(latex)}`
  const { top } = column.getBoundingClientRect()
  await document.fonts.ready
  const places = Array.from(column.querySelectorAll('.katex-html > *'), (piece) => {
    const box = piece.getBoundingClientRect()
    return Math.floor(((box.top + box.bottom) / 2 - top) / 40)
  })
  column.remove()
  expect(new Set(places).size).toBe(lines)
})

test.each(['x+', '\\frac{1}{2}', '(', '{', '_{', '\\left(x_1', 'x^{2}', '\\sqrt{', '\\text{à}', '&', '\\\\'])(
  'two hundred thousand signs of "%s" hold nothing up',
  (signs) => {
    const latex = signs.repeat(200_000 / signs.length)
    expect(moreLeading(latex)).toBe(0)
    expect(typesetLatex(latex)).toMatch(
      /^<span class="katex-error" title="Công thức quá dài.{20,600}…<\/span>$/,
    )
  },
)
