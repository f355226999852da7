import { expect, test } from 'vitest'
import { cellToText, textToCell } from './cellText'

test.each([
  ['3/4', '\\dfrac{3}{4}', '3/4'],
  ['căn 3/2', '\\dfrac{\\sqrt{3}}{2}', '√3/2'],
  ['-2√3/3', '-\\dfrac{2\\sqrt{3}}{3}', '-2√3/3'],
  ['1/căn 2', '\\dfrac{1}{\\sqrt{2}}', '1/√2'],
  ['+vc', '+\\infty', '+∞'],
])('%s in a cell is %s, and is shown as %s', (typed, latex, shown) => {
  expect([textToCell(typed), cellToText(latex), textToCell(shown)]).toEqual([latex, shown, latex])
})
