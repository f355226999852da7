import { expect, test } from 'vitest'
import '../page/content.css'
import { drawFormula } from './drawFormula'
import { boxesIn, drawBoxes, measureFormulas, unmeasured } from './formulaBoxes'

const FORMULAS = [
  'x^{2024}=0',
  'y=-x^{3}+3x^{2}-4',
  'y=-x^{3}+7x^{2}-1',
  '\\frac{11x+1}{x-71}',
  '\\int_{0}^{17}x^{2}\\,dx=\\frac{\\sqrt{3}}{2}+1',
  '\\int_{1}^{74}x^{5}\\,dx=\\frac{\\sqrt{7}}{4}+9',
  'v=11\\text{ km/h}',
  'v=74\\text{ km/h}',
  'a\\hspace{1cm}b',
  'a\\hspace{2cm}b',
  '\\overrightarrow{AB}\\cdot\\vec{n}=11{,}47',
  '\\begin{cases}x+y=1\\\\x-y=11\\end{cases}',
  '\\frac{1',
  '',
]

test('text is laid out around the boxes of formulas as around the formulas themselves', async () => {
  const page = document.body.appendChild(document.createElement('div'))
  page.className = 'on-paper'
  page.style.cssText = '--fs: 17.3px; width: 300px'
  page.innerHTML = '<div class="doc-content"></div>'
  const text = page.firstElementChild as HTMLElement
  const formulas = FORMULAS.map((latex) => {
    const paragraph = text.appendChild(document.createElement('p'))
    const formula = document.createElement('span')
    formula.className = 'math-node math-inline'
    formula.dataset.latex = latex
    paragraph.append(
      'Cho hàm số xác định bởi ',
      formula,
      ' với mọi số thực và ',
      formula.cloneNode(),
      '.',
      'x',
    )
    return formula
  })
  const boxes = boxesIn(text)
  while (!measureFormulas(unmeasured(formulas, boxes), text, boxes)) await document.fonts.ready
  // Meanwhile a letter in another size is laid out.
  boxesIn(document.body)

  const all = [...text.querySelectorAll<HTMLElement>('.math-node')]
  /** Where each line and formula stands, and the last letter. */
  const places = () =>
    [...text.children].map((paragraph) => {
      const end = document.createRange()
      end.selectNodeContents(paragraph.lastChild!)
      return [paragraph, ...paragraph.querySelectorAll('.math-node'), end].map((one) => {
        const { left, right, top, bottom } = one.getBoundingClientRect()
        return [left, right, top, bottom].map((place) => place.toFixed(2)).join(' ')
      })
    })
  for (const formula of all) drawBoxes(formula, boxes)
  const boxed = places()
  for (const formula of all) drawFormula(formula, formula.dataset.latex!, false)
  expect(boxed).toEqual(places())
  page.remove()
})

test('all digits of formulas are as wide as each other, also beside each other', async () => {
  const number = document.body.appendChild(document.createElement('span'))
  const widths = new Set<number>()
  number.className = 'katex'
  number.style.fontSize = '100px'
  await document.fonts.load('100px KaTeX_Main')
  for (let pair = 10; pair < 100; pair++) {
    number.textContent = String(pair)
    widths.add(number.getBoundingClientRect().width)
  }
  number.remove()
  expect(widths.size).toBe(1)
})
