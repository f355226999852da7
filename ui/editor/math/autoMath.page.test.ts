import { Editor } from '@tiptap/core'
import { afterEach, expect, test } from 'vitest'
import { writeSetting } from '../../shell/settings'
import { documentExtensions } from '../document/extensions'
import { VnIme } from '../input/vnIme'
import { AutoMath, setAutoMath } from './autoMath'

let editor: Editor

function type(text: string): string {
  editor?.destroy()
  editor = new Editor({ extensions: [...documentExtensions(), VnIme, AutoMath] })
  return press(text)
}

/** What the engine does for every key that the extensions leave alone. */
function press(keys: string): string {
  const { view } = editor
  for (const key of keys) {
    const { from, to } = view.state.selection
    const insert = () => view.state.tr.insertText(key, from, to)
    if (!view.someProp('handleTextInput', (handle) => handle(view, from, to, key, insert)))
      view.dispatch(insert())
  }
  return shown()
}

/** The text with its formulas between dollar signs. */
const shown = () => editor.getText({ textSerializers: { mathInline: ({ node }) => `$${node.attrs.latex}$` } })

afterEach(() => setAutoMath(true))

test.each([
  ['y=x^3-3x+1 ', '$y=x^{3}-3x+1$ '],
  ['Cho x - y = 1 vaf y - x < 2 ', 'Cho $x-y=1$ và $y-x<2$ '],
  [
    'hamf soos y = (2x + 1)/(x - m) ddoongf bieens treen (0;+oo). ',
    'hàm số $y=\\frac{2x+1}{x-m}$ đồng biến trên $(0;+\\infty)$. ',
  ],
  ['a)x^2 -5x+6=0 ', 'a)$x^{2}-5x+6=0$ '],
  ['(Oxy), Ox, ax^2+bx+c=0, y = ax + b ', '$(Oxy)$, $Ox$, $ax^{2}+bx+c=0$, $y=ax+b$ '],
  ['AB // CD, (P) ⊥ (Oxy) ', '$AB\\parallel CD$, $(P)\\perp(Oxy)$ '],
  ['AB=3cm, AC = 4 ', '$AB=3\\,\\text{cm}$, $AC=4$ '],
  ['x1+x2=-b/a, sin 2x = 1/2 ', '$x_{1}+x_{2}=-\\frac{b}{a}$, $\\sin2x=\\frac{1}{2}$ '],
  ['AB \\ss CD, \\vtAB = \\vtu + 1 ', '$AB\\parallel CD$, $\\overrightarrow{AB}=\\overrightarrow{u}+1$ '],
  ['A. -\\frac{1}{2} B. -3x+1 ', 'A. $-\\frac{1}{2}$ B. $-3x+1$ '],
  ['A. 1/2 B. -3/4 C. -x ', 'A. $\\frac{1}{2}$ B. $-\\frac{3}{4}$ C. $-x$ '],
  ['x=1 \\suy do x+1=2 ', '$x=1\\Rightarrow$ do $x+1=2$ '],
  ['5 x 3 = 15, S = a x b, 2 x 5 = 10 cm ', '$5\\times3=15$, $S=a\\times b$, $2\\times5=10$ cm '],
  ['5x3=15, 2x1 + 3x2 = 5, y = 2 x + 3 ', '$5\\times3=15$, $2x_{1}+3x_{2}=5$, $y=2x+3$ '],
  ['12 : 3 = 4, v = s : t, AB : AC = 3 : 4 ', '$12:3=4$, $v=s:t$, $AB:AC=3:4$ '],
  ['F = m . a = 2 . 10, 2 y - 3 x = 0, I = U : R ', '$F=m\\cdot a=2\\cdot10$, $2y-3x=0$, $I=U:R$ '],
  ['10 000 x 2 = 20 000 ', '$10\\,000\\times2=20\\,000$ '],
  ['d : y = 2x, Baif 1 : x + 5 = 10 ', 'd : $y=2x$, Bài 1 : $x+5=10$ '],
  ['Caau 12 : x = 3 ', 'Câu 12. $x=3$ '],
  ['S = pi r^2, SA = a sqrt(3), C = 2pi r ', '$S=\\pi r^{2}$, $SA=a\\sqrt{3}$, $C=2\\pi r$ '],
  ['V = 1/3 B h, V = 4/3 pi r^3 = 1 ', '$V=\\frac{1}{3}Bh$, $V=\\frac{4}{3}\\pi r^{3}=1$ '],
  ['E = 1/2 m v^2, P = U I, Q = I^2 R t ', '$E=\\frac{1}{2}mv^{2}$, $P=UI$, $Q=I^{2}Rt$ '],
  ['y = 2 cos x, A. a sqrt(2) B. 2 sin x ', '$y=2\\cos x$, A. $a\\sqrt{2}$ B. $2\\sin x$ '],
  [
    'x = 4 cos(2pi t) cm, A = sin^2 x + cos^2 x, B = tan x cot x ',
    '$x=4\\cos(2\\pi t)$ cm, $A=\\sin^{2}x+\\cos^{2}x$, $B=\\tan x\\cot x$ ',
  ],
  [
    'x = 5cos(4pi t + pi/3), u = A cos(omegat), W = 1/2kA^2 = mgh ',
    '$x=5\\cos\\left(4\\pi t+\\frac{\\pi}{3}\\right)$, $u=A\\cos(\\omega t)$, $W=\\frac{1}{2}kA^{2}=mgh$ ',
  ],
  [
    'k = 40N/m, g = 10m/s2, i = lambda D/a, v = -omega A sin(omega t) ',
    '$k=40\\,\\text{N/m}$, $g=10\\,\\text{m/s}^{2}$, $i=\\lambda\\frac{D}{a}$, $v=-\\omega A\\sin(\\omega t)$ ',
  ],
  ['λ = 0,5 μm, C = 10 μF, S = 2 μ ', '$\\lambda=0{,}5$ μm, $C=10$ μF, $S=2\\mu$ '],
  ['M = max f(x), lim f(x) = 5, min 10 ', '$M=\\max f(x)$, $\\lim f(x)=5$, min 10 '],
  ['Ddaoj hamf cuar cos 2x bawngf -2 sin 2x. ', 'Đạo hàm của $\\cos2x$ bằng $-2\\sin2x$. '],
  ['A. cos x B. tan y, dda tan ra ', 'A. $\\cos x$ B. $\\tan y$, đa tan ra '],
  ['AB = a, AC = a b) BC = 3 m vaf AH = a B. x ', '$AB=a$, $AC=a$ b) $BC=3$ m và $AH=a$ B. x '],
  ['Biết tan x = 1, B = tan a, lim sin x/x ', 'Biết $\\tan x=1$, $B=\\tan a$, $\\lim\\frac{\\sin x}{x}$ '],
  [
    'Tichs phaan \\tp0,1 (2x + 1) dx = 2, \\nh x^2 dx laf ',
    'Tích phân $\\int_{0}^{1}(2x+1)\\,dx=2$, $\\int x^{2}\\,dx$ là ',
  ],
  [
    'lim x->0 (sin x)/x = 1, lim(x->+oo) 1/x vaf P(B|A) = 0,5 ',
    '$\\lim_{x\\to0}\\frac{\\sin x}{x}=1$, $\\lim_{x\\to+\\infty}\\frac{1}{x}$ và $P(B\\mid A)=0{,}5$ ',
  ],
  ['1/4 cuar 20 = 5, cuar 2^x = 8 laf, cuar 2x+1 ', '1/4 của 20 = 5, của $2^{x}=8$ là, của $2x+1$ '],
  ['D = R\\{1}, D = [1;+oo)\\{3} ', '$D=\\mathbb{R}\\setminus\\{1\\}$, $D=[1;+\\infty)\\setminus\\{3\\}$ '],
  [
    'S = 1 + 2 + ... + n = 3, P = 2^3 . 5 - 12 : 4, a^2 = b^2 - 2bc cosA ',
    '$S=1+2+\\ldots+n=3$, $P=2^{3}\\cdot5-12:4$, $a^{2}=b^{2}-2bc\\cos A$ ',
  ],
  ['log_2 8 = 3, \\lgt2 (x-1) > log_a b ', '$\\log_{2}8=3$, $\\log_{2}(x-1)>\\log_{a}b$ '],
  ['(2;+voo cungf), (x+ax) ', '(2;+vô cùng), $(x+ax)$ '],
  ['x \\thuoc R, \\frac{1}{2} \\alpha ', '$x\\in\\mathbb{R}$, $\\frac{1}{2}$ $\\alpha$ '],
])('%s becomes formulas', (keys, text) => {
  expect(type(keys)).toBe(text)
})

test.each([
  'Ngày 12/5/2024, 30/4 -1/5, A. 9/1945, 1/2 lớp 12A1 và/hoặc lớp 11 - 12, năm học 2023-2024 ',
  'a) Vận tốc 50 km/h; 10 m/s, T.P HCM, X-quang, Q.1, mục a-d, A4, H2SO4, 2H2+O2=2H2O ',
  '3 x 4, a x b, 10 x 15 cm, 5 quả x 3 = 15 quả, 3 m x 5 m = 15 m2, 1 km = 1000 m, lúc 7:30, 20 000 đồng, 1/4 của 20 = 5 ',
  "Hòa tan m gam Fe, độ tan (S) của muối, khí tan x mol, I'm = I am, s/z, 1-c, 2-a, in = on ",
  'Giá 500k = 500.000đ, 15h30 - 17h, 7h - 9h, 7g - 9g30, 1h30 = 90 phút, 1tr5 - 2tr, 2đ + 1đ = 3đ ',
  'Sinh học, tang lễ, 30%, 7:30, 5-10 phút, a.b@c.vn, https://a.vn/x=1, (C), Câu 1 - Chọn A/B ',
])('%s stays text', (prose) => {
  expect(type(prose)).toBe(prose)
})

test('with VNI a word behind "=" stays one', () => {
  writeSetting('qor.ime', 'vni')
  expect(type('Luc1 7:30 = sang1 ')).toBe('Lúc 7:30 = sáng ')
  writeSetting('qor.ime', null)
})

test.each(['Enter', 'Tab'])('%s ends a formula too', (key) => {
  type('A. y=x^2')
  const { view } = editor
  view.someProp('handleKeyDown', (handle) => handle(view, new KeyboardEvent('keydown', { key })))
  expect(shown().trim()).toBe('A. $y=x^{2}$')
})

test('a formula is made once the caret leaves it, not while it is being corrected', () => {
  type('Cho y=x^2')
  const goTo = (pos: number) => editor.commands.setTextSelection(pos)
  goTo(7)
  goTo(9)
  press('3')
  expect(shown()).toBe('Cho y=x^32')
  goTo(2)
  expect(shown()).toBe('Cho $y=x^{32}$')
  editor.commands.undo()
  goTo(1)
  expect(shown()).toBe('Cho y=x^32')
})

test('in choices and texts with formulas the minus of a number is one', () => {
  expect(type('-1 A. -1 ')).toBe('-1 A. −1 ')
  expect(type('x=1 A. -1 B. (-2,5) lớp 10 -12 ')).toBe('$x=1$ A. −1 B. (−2,5) lớp 10 -12 ')
})

test('what was raised or lowered by hand stays so in a formula', () => {
  type('x')
  for (const [name, text] of [
    ['superscript', '2'],
    ['superscript', '+y'],
    ['subscript', 'n+1'],
    ['subscript', '=0 '],
  ]) {
    editor.commands.toggleMark(name)
    press(text)
  }
  expect(shown()).toBe('$x^{2}+y_{n+1}=0$ ')
})

test('one undo brings the text back, and no more', () => {
  type('Cho y=x^2+1 là')
  editor.commands.undo()
  expect(shown()).toBe('Cho $y=x^{2}+1$ ')
  editor.commands.undo()
  expect(shown()).toBe('Cho y=x^2+1 ')
})

test('the box for a formula is asked for by "$" and by commands without their argument', () => {
  const templates: unknown[] = []
  const note = ({ detail }: CustomEvent<{ template?: string }>) => templates.push(detail.template)
  window.addEventListener('math:quick', note)
  expect(type('5$ $')).toBe('5$ ')
  expect(press('$')).toBe('5$ $')
  expect(type('a \\can ')).toBe('a ')
  expect(templates).toEqual([undefined, '\\sqrt{\\placeholder{}}'])
  window.removeEventListener('math:quick', note)
})

test('switched off, only backslash commands work', () => {
  setAutoMath(false)
  expect(type('x=1 $ \\can2 ')).toBe('x=1 $ $\\sqrt{2}$ ')
})
