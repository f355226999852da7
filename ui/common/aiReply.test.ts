import { expect, test } from 'vitest'
import { jsonBlocks, readAiJson } from './aiReply'

const q = (stem: string) => ({ value: { q: stem }, isCut: false })

test.each([
  ['talk around a block', 'Đây ạ [bản 1]:\n```json\n{"q": "a"}\n```\nChúc {vui}!', q('a')],
  ['no fence', 'Kết quả: {"q": "a"} (xong).', q('a')],
  [
    'one backslash',
    String.raw`{"q": "Tính $\frac{1}{2} \times \beta \neq \right. \nu$"}`,
    q(String.raw`Tính $\frac{1}{2} \times \beta \neq \right. \nu$`),
  ],
  [
    'two backslashes',
    String.raw`{"q": "$\\frac{1}{2}$ và $\\begin{cases}x\\\\y\\end{cases}$"}`,
    q(String.raw`$\frac{1}{2}$ và $\begin{cases}x\\y\end{cases}$`),
  ],
  ['both in one formula', String.raw`{"q": "$\\dfrac{1}{2}+\alpha$"}`, q(String.raw`$\dfrac{1}{2}+\alpha$`)],
  [
    'rows written once',
    String.raw`{"q": "$\begin{cases}x=1\\y=2\end{cases}$"}`,
    q(String.raw`$\begin{cases}x=1\\y=2\end{cases}$`),
  ],
  ['LaTeX without dollars', String.raw`{"q": "\frac{1}{2} \theta"}`, q(String.raw`\frac{1}{2} \theta`)],
  ['line breaks', String.raw`{"q": "Ta có:\nVậy\nên $x$\nNếu"}`, q('Ta có:\nVậy\nên $x$\nNếu')],
  [
    'a price beside formulas',
    String.raw`{"q": "\$5, $x$, \$6 và $\\pi$"}`,
    q(String.raw`\$5, $x$, \$6 và $\pi$`),
  ],
  ['raw line breaks, letters as codes', '{"q": "Ta có:\nV\\u1eady"}', q('Ta có:\nVậy')],
  ['quotes in a text, commas too many', '{"q": "gọi là "đỉnh" của nó",}', q('gọi là "đỉnh" của nó')],
  [
    'a cut-off end',
    '```json\n{"list": [{"q": "a"}, {"q": "b',
    { value: { list: [{ q: 'a' }] }, isCut: true },
  ],
  ['a bare list', 'Dạ: [{"q": 1}]', { value: [{ q: 1 }], isCut: false }],
  ['remarks and curly quotes', '{ // câu\n“q”: “a”, // hết\n}', q('a')],
  ['an address', '{"q": "http://a.vn"}', q('http://a.vn')],
  ['a refusal', 'Xin lỗi, tôi không thể giúp.', null],
  ['no JSON after all', '```json\n{"q": tạm}\n```', null],
])('a reply with %s', (_name, reply, expected) => {
  expect(readAiJson(reply)).toEqual(expected)
})

test('every block of a reply is found, the last one without its end too', () => {
  expect(jsonBlocks('```json\n{"a": 1}\n```\ntiếp\n```\n{"b": 2}').map((block) => block.trim())).toEqual([
    '{"a": 1}',
    '{"b": 2}',
  ])
})
