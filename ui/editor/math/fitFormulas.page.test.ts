import { expect, test } from 'vitest'
import '../page/content.css'
import { fitFormulas } from './fitFormulas'
import { renderMathElements } from './typeset'

test('a formula that is wider than its line is drawn inside it, and others keep their size', () => {
  const sum = Array.from({ length: 9 }, (_, i) => `${i + 5}\\cdot 142,5`).join('+')
  const latex = (text: string, type = 'mathInline') =>
    `<span data-type="${type}" data-latex="${text}"></span>`
  const box = document.createElement('div')
  box.className = 'doc-content'
  box.style.width = '420px'
  box.innerHTML = renderMathElements(
    `<p>Là ${latex(`\\dfrac{${sum}}{99}`)}</p>${latex(`\\dfrac{${sum}}{99}`, 'mathBlock')}<p>${latex('x+1')}</p>`,
  )
  document.body.append(box)
  fitFormulas(box)
  const edge = box.getBoundingClientRect().right
  const ends = [...box.querySelectorAll('.katex-html .mord')].map(
    (sign) => sign.getBoundingClientRect().right,
  )
  expect(Math.max(...ends)).toBeLessThanOrEqual(edge + 1)
  expect(box.querySelector<HTMLElement>('p:last-child .katex-base')!.style.transform).toBe('')
  box.remove()
})
