import katex from 'katex'
import { solve } from '../../ui/assistant/maths/solve'

const PROBLEMS = `
2/3 + 1/4 - 1/6
(căn 5 - 2)(căn 5 + 2)
(9,5 + 8,5*2 + 7*3)/6
15% của 1.250.000
sin 30° + cos 60°
C(10,3)*2^3
chỉnh hợp chập 3 của 10
2(x-3) = 4x + 1
2x^2 - 5x + 2 = 0
x^2 + x - 1 = 0
x^3 - 6x^2 + 11x - 6 = 0
x^3 - 3x + 1 = 0
(x+1)/(x-2) = 3
căn(2x+3) = x
căn(x^2-3x+2) = căn(x-1)
|2x - 1| = x + 1
|x - 1| = x - 1
4^x - 5*2^x + 4 = 0
2^x = 3^(x-1)
log_2(x) + log_2(x-1) = 1
(ln x)^2 - 4ln x - 3 = 0
ln x = 800
2sin x = 1
cos 2x = cos x
sin x + căn 3 cos x = 1
x^2 - 5x + 6 ≤ 0
(x-1)/(3x+2) ≥ 0
x^3 > x
căn(x+2) > x
4^x - 3*2^x + 2 < 0
log_(1/2) x > 1
sin x > 1/2
2x + 3y = 8; x - 2y = -3
0,5x + y = 2; x - y = 1
đạo hàm y = (2x+1)/(x-1)
đạo hàm y = x căn(x^2+1)
cực trị y = x^3 - 3x^2 + 1
cực trị y = x + 2cos x
cực trị y = |x^2 - 4|
gtln gtnn y = x^4 - 2x^2 + 3 trên [0; 3]
gtnn y = x + 4/x trên (0; +∞)
tích phân từ 1 đến e của x ln x
tích phân từ 3 đến 5 của (2x+2)/(2x-5)
tích phân từ 0 đến 2 của căn(4-x^2)
tích phân từ -1 đến 2 của 1/x
lim x->0 (1-cos x)/x^2
lim x->+∞ (căn(x^2+x) - x)
lim x->1 1/(x-1)
x sin x = 0
tìm m để x^2 + mx + 1 = 0 có nghiệm
`

const typeset = (latex = '') =>
  latex &&
  `<p>${katex.renderToString(latex, { output: 'mathml', displayMode: true, throwOnError: false })}</p>`

/** Fifty school problems with the assistant's cards, as a teacher would check them. */
export default PROBLEMS.trim()
  .split('\n')
  .map((caption) => {
    const { text, math, steps = [] } = solve(caption) ?? { text: '– để ngỏ –' }
    return {
      caption,
      drawings: [`<p>${text}</p>`, typeset(math), ...steps.map((step) => `<small>${step}<br></small>`)],
    }
  })
