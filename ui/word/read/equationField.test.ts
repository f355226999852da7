import { expect, test } from 'vitest'
import { equationFieldLatex } from './equationField'

const raw = String.raw

test.each([
  [raw` EQ \f(1,2) `, raw`\dfrac{1}{2}`],
  // With a decimal comma, elements are parted by semicolons.
  [raw`eq \f(\r(3);2,5)`, raw`\dfrac{\sqrt{3}}{2,5}`],
  [raw`eq \r(3,f(x))+x\s\up4(2)`, raw`\sqrt[3]{f(x)}+x^{2}`],
  [raw`eq \f(\s\up 6(10),\s\do 6(5))`, raw`\dfrac{10}{5}`],
  [raw`eq \o(\s\up5(→),AB)=\x\to(CD)`, raw`\overrightarrow{AB}=\overline{CD}`],
  [raw`eq \o(\s\up6(t°),→)`, raw`\xrightarrow{t^\circ}`],
  [raw`eq \o(\s\do2(——→),\s\up7(xt))`, raw`\xrightarrow{xt}`],
  [
    raw`eq \b\lc\{\rc\ (\a\al\co1\vs4(x+y=1,x-y=2))`,
    raw`\left\{\begin{array}{l}x+y=1\\x-y=2\end{array}\right.`,
  ],
  [raw`eq \i\su(i=1,n,i)+\i(0,1,xdx)`, raw`\sum\limits_{i=1}^{n} i+\int_{0}^{1} xdx`],
  // Broken ones lose nothing.
  [raw`eq \f(1`, raw`\dfrac{1}{}`],
])('the field %s is the formula %s', (field, latex) => {
  expect(equationFieldLatex(field)).toBe(latex)
})
