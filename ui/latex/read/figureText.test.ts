import { expect, test } from 'vitest'
import { forFigures } from './figureText'

test.each([
  ['\\ce{Fe2(SO4)3}', '\\mathrm{Fe_{2}(SO_{4})_{3}}'],
  [
    '\\ce{2Na+ + SO4^2- -> Na2SO4 v}',
    '\\mathrm{2Na^{+}\\,+\\,SO_{4}^{2-}\\,\\rightarrow \\,Na_{2}SO_{4}\\,\\downarrow }',
  ],
  ['\\SI{1.5}{\\kilo\\ohm}', '1{,}5\\,\\mathrm{k}\\Omega'],
])('%s', (source, formula) => expect(forFigures(`$x$ ${source}`)).toBe(`$x$ \\ensuremath{${formula}}`))
