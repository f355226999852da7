import { expect, test } from 'vitest'
import { createMathField, fieldLatex } from './mathField'
import { readFormula } from './textFormula'

/** What the field shows after these keys. */
async function typed(keys: string): Promise<string> {
  const field = createMathField()
  document.body.append(field)
  // It's ready a moment later.
  await null
  HTMLElement.prototype.focus.call(field)
  const sink = field.shadowRoot!.activeElement!
  for (const key of keys) {
    const press = new KeyboardEvent('keydown', { key, bubbles: true, composed: true, cancelable: true })
    if (sink.dispatchEvent(press)) document.execCommand('insertText', false, key)
  }
  const latex = fieldLatex(field)
  field.remove()
  return latex
}

const plain = (latex: string) =>
  latex
    .replace(/\\(?:left|right)(?![a-z])/g, '')
    .replace(/([\^_])\{([^{}\\]|\\[a-z]+)\}/g, '$1$2')
    .replace(/\{,\}/g, ',')
    .replace(/\s/g, '')

const ABOVE = '1 x 2x sqrt3 x^2 (x+1) sin2x x_1 2^x 5! 2(x+1) 1/2'.split(' ')
const BELOW = '2 x 2x ab (x-1) sqrt3 x^2 x_1 2pi cosx (x-1)(x+2)'.split(' ')
const BEHIND = ['', '+1', '=3', '-x', '*2', '>5', '/3', ';5']

test('a fraction means the same in the text and in the box', async () => {
  const formulas = ABOVE.flatMap((above, i) =>
    [0, 3, 7].map(
      (step) => `y=${above}/${BELOW[(i + step) % BELOW.length]}${BEHIND[(i + step) % BEHIND.length]}`,
    ),
  )
  const shown: Record<string, string> = {}
  for (const keys of formulas) shown[keys] = plain(await typed(keys))
  expect(shown).toEqual(Object.fromEntries(formulas.map((keys) => [keys, plain(readFormula(keys)!.latex)])))
})

test.each([
  ['a can 3/2', '\\frac{a\\sqrt{3}}{2}'],
  ['lim x->0 sinx/x', '\\lim_{x\\to0}\\frac{\\sin x}{x}'],
  ['vec(AB)=(1;2)', '\\overrightarrow{AB}=\\left(1;2\\right)'],
  ['vecAB+vecBC=vecAC', '\\overrightarrow{AB}+\\overrightarrow{BC}=\\overrightarrow{AC}'],
  ['P(A|B)+|x|', 'P\\left(A\\mid B\\right)+\\left|x\\right|'],
])('the box takes %s as it is said', async (keys, latex) => {
  expect(await typed(keys)).toBe(latex)
})
