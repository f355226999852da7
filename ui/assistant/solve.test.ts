import { expect, test } from 'vitest'
import { solve } from './solve'

test('equations and inequalities have exact answers, within their domain', () => {
  const answers = {
    'giải 2x^2-5x+2=0': 'x = \\dfrac{1}{2}\\text{ hoặc }x = 2',
    'pt x^2=2': 'x = -\\sqrt{2}\\text{ hoặc }x = \\sqrt{2}',
    'x + 1 = 3': 'x = 2',
    'tìm x biết 0,5x = 1': 'x = 2',
    '(x^2-1)/(x-1)=0': 'x = -1',
    'x/(x-1)=1/(x-1)': '\\text{Phương trình vô nghiệm}',
    'x^3-3x+1=0': 'x \\approx -1{,}88\\text{ hoặc }x \\approx 0{,}35\\text{ hoặc }x \\approx 1{,}53',
    '2(x+1)=2x+2': '\\text{Đúng với mọi x}',
    'x-300>0': 'S = (300;+\\infty)',
    '1/(3x-1)>0': 'S = (\\dfrac{1}{3};+\\infty)',
    '(x-1)/(x+2)>=0': 'S = (-\\infty;-2)\\cup [1;+\\infty)',
    '(x-1)^2*(x-2)≥0': 'S = \\{1\\}\\cup [2;+\\infty)',
    'x^2>=0': 'S = \\mathbb{R}',
    'x^2<0': '\\text{Bất phương trình vô nghiệm}',
  }
  expect(Object.fromEntries(Object.keys(answers).map((text) => [text, solve(text)?.answer]))).toEqual(answers)
  expect(solve('2x^2-5x+2=0')?.steps.at(-1)).toContain('= 9 > 0')
})

test.each([
  'sqrt(x)=10^9',
  'sin x = 0',
  'y = x^2',
  'm x = 3',
  'x = 1 = 2',
  '(x-1)(x-1,0000001)=0',
  '(((x^9+1)^9+1)^9+1)^9=0',
  'x^3-3x+1>0',
])('%s is left open rather than answered wrongly', (text) => {
  expect(solve(text)).toBeNull()
})
