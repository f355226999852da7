import { expect, test } from 'vitest'
import { fixLimits, renderLessonMath } from '../../editor/math/boardMath'
import { questionPlainText } from '../../editor/math/questionText'
import { addAutoFigures, renderStepFigure } from './figures'
import type { LessonFigure, LessonStep } from './types'

const math = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`

test.each<LessonFigure>([
  { type: 'bbt', src: 'y=x^3-3x+1' },
  { type: 'sign', src: 'f(x)=(x-1)(x+2)' },
  { type: 'graph', src: 'y=x^3-3x+1' },
  { type: 'solid', src: 'Hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy' },
  { type: 'oxyz', src: 'A(1;0;2), B(0;1;-1), C(2;2;0)' },
  { type: 'plane', src: 'Tam giác ABC vuông tại A, đường cao AH' },
  { type: 'unitCircle', src: '$\\frac{\\pi}{6}$, $\\frac{2\\pi}{3}$' },
  { type: 'region', src: 'x+y\\le 4; x\\ge 0; y\\ge 0' },
  { type: 'tree', src: 'P(A)=0,4; P(B|A)=0,3; P(B|\\bar A)=0,6' },
])('the example that an AI is given for $type can be drawn', (figure) => {
  expect(renderStepFigure(figure)).toContain('<svg')
  expect(renderStepFigure({ ...figure, src: 'chào cả nhà' })).toBe('')
})

test.each<[string, string, LessonStep['fig']]>([
  [
    'a solid, though its base is a square',
    '<p>Câu 1. Tính thể tích. Cho hình chóp S.ABCD có đáy ABCD là hình vuông. Biết SA = 2.</p>',
    { type: 'solid', src: 'Cho hình chóp S.ABCD có đáy ABCD là hình vuông.' },
  ],
  [
    'the function that is asked about',
    `<p>Câu 1. Cho hàm số ${math('y = x^3-3x')}. Số cực trị là</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 0</p>`,
    { type: 'graph', src: 'y=x^3-3x' },
  ],
  [
    'what stands behind its names',
    '<p>Câu 1. Cho tứ giác MNPQ là hình chữ nhật. Tính MP.</p>',
    { type: 'plane', src: 'Cho tứ giác MNPQ là hình chữ nhật.' },
  ],
  ['none that it only speaks of', '<p>Câu 1. Trong các hình vuông, hình thoi, hình nào đều?</p>', undefined],
  [
    'no choice, which may be the answer',
    `<p>Câu 1. Đồ thị sau là của hàm số nào? A. ${math('y=x^3')} B. ${math('y=x^2+1')} C. ${math('y=x+1')} D. ${math('y=2x')}</p>`,
    undefined,
  ],
])('a question without a figure gets one: %s', (_what, html, fig) => {
  const script = { title: '', intro: [], outro: [], qs: [{ q: 1, title: '', steps: [{ say: 'a' }] }] }
  const type = html.includes('A.') ? 'tn' : 'tl'
  expect(addAutoFigures(script, [{ html, type }]).qs[0].steps[0].fig).toEqual(fig)
})

test('an AI reads formulas, tables and figures of a question', () => {
  const table = JSON.stringify({
    kind: 'variation',
    labels: [],
    points: [
      { x: '-\\infty', d: '', y: '' },
      { x: '1', d: '0', y: '5' },
      { x: '+\\infty', d: '', y: '' },
    ],
    intervals: [{ d: '+' }, { d: '-' }],
  }).replaceAll('"', '&quot;')
  const html = `<p>Cho ${math('y=f(x)')}:</p><div data-type="variationTable" data-model="${table}" data-source=""></div>
    <div data-type="graph" data-model="{}" data-source="y=x^2"></div><p><img src="x"></p>
    <table><tr><td><p>Điểm</p></td><td><p>7</p></td></tr></table>`
  expect(questionPlainText(html)).toBe(
    [
      'Cho $y=f(x)$ :',
      "[bảng biến thiên: x = -\\infty; rồi y' mang dấu +; x = 1, y' 0, y = 5; rồi y' mang dấu -; x = +\\infty]",
      '[hình vẽ: y=x^2]',
      '[hình vẽ trong đề]',
      'Điểm | 7 |',
    ].join('\n'),
  )
})

test('the board typesets its formulas and shows all else as it is meant', () => {
  const html = renderLessonMath('Nếu x < 1 thì $lim_{x\\to 0} f$, giá 5$')
  expect(html).toContain('Nếu x &lt; 1 thì <span class="katex')
  expect(html).toMatch(/, giá 5\$$/)
  expect(renderLessonMath(String.raw`**Khi \(x^{**}=1\):** 2 ** 3`)).toMatch(
    /^<b>Khi <span class="katex.*<\/span>:<\/b> 2 \*\* 3$/,
  )
  expect(fixLimits('lim_{x} \\lim\\limits_{y} \\max _{z} \\limits')).toBe(
    '\\lim\\limits_{x} \\lim\\limits_{y} \\max\\limits_{z} \\limits',
  )
})
