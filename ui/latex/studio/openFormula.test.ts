import { expect, test } from 'vitest'
import { LATEX_TEMPLATES } from '../templates/documents'
import { openFormulaLine } from './openFormula'

test.each([
  ['$a$$b$ và $$\\frac{1}{2}$$ giá 5\\$ % $', null],
  ['$x \\text{ với $x>0$ và } y$ \\verb|$| [>{$}c]', null],
  ['$\\left\\{a\\right.$ và $b$', null],
  ['$$\\fcolorbox{red}{white}{$x=1$} \\tag{$*$}$$ >{$\\displaystyle}l<{$}', null],
  ['$$\\begin{tabular}{c|c} $x$ & $\\frac{1}{2}$ \\end{tabular}$$ \\end{document} 5$', null],
  ['Một\n\n$\\frac{1}{2$ và $b$', 3],
  ['Một\n$a và\n\nhai $b$', 2],
  ['\\textbf{$a}', 1],
])('%s: an open formula is named by its line', (source, line) => {
  expect(openFormulaLine(source)).toBe(line)
})

test('no template has one', () => {
  expect(LATEX_TEMPLATES.filter(({ tex }) => openFormulaLine(tex)).map(({ name }) => name)).toEqual([])
})
