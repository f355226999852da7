import { afterEach, expect, test } from 'vitest'
import { drawNow, drawSoon, restDrawing } from '../document/lazyDrawing'
import { drawFormula } from '../math/drawFormula'
import './content.css'
import { layOutUnseen } from './unseen'

afterEach(() => document.body.replaceChildren())

function writeFormulas() {
  const text = document.body.appendChild(document.createElement('div'))
  text.className = 'doc-content ProseMirror'
  const blocks = Array.from({ length: 300 }, (_, i) => {
    const block = text.appendChild(document.createElement('p'))
    const formula = block.appendChild(document.createElement('span'))
    formula.className = 'math-node math-inline'
    const latex = 'x'.repeat(i + 1)
    formula.dataset.latex = latex
    drawSoon(formula, () => drawFormula(formula, latex, false))
    return block
  })
  return { text, blocks }
}

const isDrawn = (block: Element) => block.firstElementChild!.shadowRoot?.textContent !== ''

test('formulas that come into view while others are measured stay drawn', async () => {
  const { text, blocks } = writeFormulas()
  for (const step of layOutUnseen(blocks, text, () => {})) {
    drawNow()
    await step
  }
  expect(blocks.filter(isDrawn)).toHaveLength(blocks.length)
})

test('formulas that are scrolled to are drawn, however busy the program is', async () => {
  const { text, blocks } = writeFormulas()
  const busy = setInterval(restDrawing, 20)
  restDrawing()
  for (const step of layOutUnseen(blocks, text, () => {})) await step
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(isDrawn(blocks[250])).toBe(false)
  blocks[250].scrollIntoView()
  await expect.poll(() => isDrawn(blocks[250])).toBe(true)
  clearInterval(busy)
})
