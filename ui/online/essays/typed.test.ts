import { expect, test } from 'vitest'
import { keyResults, latexToTyped } from './typed'

test.each([
  ['\\dfrac{\\sqrt{x}-2}{3\\sqrt{x}}', '(√(x)-2)/(3√(x))'],
  ['\\widehat{ABC}=90^\\circ', 'góc ABC=90°'],
  ['x^{10}+x^2_1', 'x^(10)+x^2_1'],
  ['\\textbf{Đáp số}', 'Đáp số'],
  ['\\begin{cases}x+y=3\\\\x-y=1\\end{cases}', 'x+y=3 ; x-y=1'],
  ['\\left\\{\\begin{array}{l}x=2\\\\y=1\\end{array}\\right.', 'x=2 ; y=1'],
  ['\\left[\\begin{array}{l}x=1\\\\x=2\\end{array}\\right.', 'x=1 hoặc x=2'],
  ['\\mathbb{R}\\setminus\\{1\\}', 'ℝ\\{1}'],
  ['S=\\left\\{1;2\\right\\}', 'S={1;2}'],
  ['\\sqrt[3]{x+1}', '√[3](x+1)'],
  ['a\\perp\\vec{n}, x\\not= 0, m\\le 1', 'a⊥vec(n), x≠0, m≤1'],
  ['2 \\cdot 3', '2.3'],
])('%s is typed as %s', (latex, typed) => expect(latexToTyped(latex)).toBe(typed))

test.each([
  ['Vậy x = -1', ['x=-1']],
  ['x = 1 hoặc x = 2', ['x=1', 'x=2']],
  ['x > 1 nên x = 3', ['x=3']],
  ['Vậy x = –3', ['x=-3']],
  ['– Giải được x – 3 = 0', ['x-3=0']],
  ['Kết luận – x = 3', ['x=3']],
  ['Ta có AB = 2a, AC = 3', ['AB=2a', 'AC=3']],
  ['S = 2 . 3 = 6', ['S=6']],
  ['S = (1)/(2).AB.AC = 6 (cm²). Vậy diện tích là 6', ['S=6']],
  ['Hệ có nghiệm x=2 ; y=1', ['x=2', 'y=1']],
  ['Tập nghiệm S = {1; 2}', ['S={1;2}']],
  ['Giá là x = 2,5 (thỏa mãn)', ['x=2,5']],
  ['Giải hệ được x=12, y=5 (thỏa mãn). Chiều dài 12 m', ['x=12', 'y=5']],
  ['(x+3)(y+2)=xy+45 hay 2x+3y=39', ['(x+3)(y+2)=xy+45', '2x+3y=39']],
  ['x^2-5x+4=0', []],
  ['Xét tam giác ABC vuông tại A', []],
])('the key results of "%s"', (text, keys) => expect(keyResults(text)).toEqual(keys))
