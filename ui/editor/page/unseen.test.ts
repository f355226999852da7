import { afterEach, expect, test } from 'vitest'
import { drawNow, drawSoon } from '../document/lazyDrawing'
import { drawFormula } from '../math/drawFormula'
import './content.css'
import { layOutUnseen } from './unseen'

afterEach(() => document.body.replaceChildren())

test('formulas that come into view while others are measured stay drawn', async () => {
  const text = document.body.appendChild(document.createElement('div'))
  text.className = 'doc-content'
  const blocks = Array.from({ length: 300 }, (_, i) => {
    const block = text.appendChild(document.createElement('p'))
    const formula = block.appendChild(document.createElement('span'))
    formula.className = 'math-node math-inline'
    const latex = 'x'.repeat(i + 1)
    formula.dataset.latex = latex
    drawSoon(formula, () => drawFormula(formula, latex, false))
    return block
  })
  for (const step of layOutUnseen(blocks, text, () => {})) {
    drawNow()
    await step
  }
  const drawn = blocks.filter((block) => block.firstElementChild!.shadowRoot!.textContent)
  expect(drawn).toHaveLength(blocks.length)
})
