import { expect, test } from 'vitest'
import { parseXml, type XmlElement } from '../../common/xml'
import { formulaShape } from '../equations/testing/formulaShape'
import { ommlMathLatex } from '../read/omml'
import { latexToOmml } from './omml'

const raw = String.raw

const equation = (latex: string, display = false): XmlElement => parseXml(latexToOmml(latex, display))!

function* everyElement(element: XmlElement): Generator<XmlElement> {
  yield element
  for (const child of element.children) yield* everyElement(child)
}

test.each([
  raw`x_1^2+f'(x)=\frac{a+b}{\sqrt[3]{c}}`,
  raw`\left|x-1\right|+|y|\ge\left[0;1\right)`,
  raw`\int_0^1 f(x)\,dx+\int_1^2 g(x)\,dx=2`,
  raw`\sum_{i=1}^{n}\sum_{j=1}^{m}a_{ij}+b\ll S`,
  raw`\lim_{x\to 0}\frac{\sin 2x\cos^2 x}{x}=\log_2(x+1)-\ln 3`,
  raw`\begin{cases}x+y=1\\x-y=3\end{cases}\Leftrightarrow`,
  raw`\begin{pmatrix}1&2\\3&4\end{pmatrix}`,
  raw`\overrightarrow{AB}\perp\widehat{ABC},\ \overline{z}\notin\mathbb{R}`,
  raw`x=2\text{ là nghiệm}`,
  raw`\mathrm{Fe}^{3+}+{}^{27}_{13}\mathrm{Al}`,
  raw`\boxed{x}+\underline{y}+\overbrace{a+b}+\oint f\,ds`,
  raw`P(A|B)=50\%`,
  raw`A\xRightarrow{1-\alpha}B\xrightarrow[xt]{}C\xrightarrow[b]{a}D\xlongequal{a}\overbracket{a+b}+\undergroup{x}`,
  raw`\overleftharpoon{a}\dot{x}\mathring{A}\check{b}`,
  raw`\overset{\frown}{AB}=\overset{def}{x}`,
])('a Word equation says all of %s', (latex) => {
  expect(formulaShape(ommlMathLatex(equation(latex)))).toBe(formulaShape(latex))
})

test('chemical formulas have no empty places', () => {
  const xml = latexToOmml(raw`\ce{^{227}_{90}Th + SO4^2- <=> H2O}`)
  expect(xml).not.toMatch(/<m:(e|sub|sup)><\/m:\1>/)
  expect(xml).toContain('⇌')
  expect(xml).not.toContain('>X<')
})

test('an integral before typed text is as high as any other', () => {
  const xml = equation(raw`\int_1^2`)
  expect([...everyElement(xml)].map(({ name }) => name)).toContain('m:nary')
  expect(ommlMathLatex(xml).trim()).toBe(raw`\int_{1}^{2}`)
})

test('a step of a calculation that only begins with its sign has no empty places', () => {
  expect(latexToOmml(raw`\begin{aligned}a&=b\\&=c\end{aligned}`)).not.toContain('<m:e></m:e>')
})

test('fractions in a line of text are written larger, those in scripts and in displayed formulas are not', () => {
  const sizes = (latex: string, display = false) =>
    [...everyElement(equation(latex, display))]
      .filter((element) => element.name === 'w:sz')
      .map((element) => element.attributes['w:val'])
  expect(sizes(raw`\frac{1}{2}+x^{\frac{3}{4}}`)).toEqual(['36', '36'])
  expect(sizes(raw`\frac{1}{2}`, true)).toEqual([])
})

test.each(['30^\\circ', '30{}^\\circ', '30^{ \\circ }'])('%s is a number of degrees', (latex) => {
  expect(latexToOmml(latex)).toContain('>30°<')
})

test('LaTeX that the typesetter refuses stands there as text', () => {
  const latex = raw`\frac{a<b`
  const [text] = [...everyElement(equation(latex))].filter((element) => element.name === 'm:t')
  expect(text.text).toBe(latex)
})
