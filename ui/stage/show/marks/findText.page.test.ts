import { afterEach, expect, test } from 'vitest'
import { renderLessonMath } from '../../../editor/math/boardMath'
import { findText, seenText } from './findText'
import { boxOf } from './useMarkBoxes'

const root = document.body.appendChild(document.createElement('div'))
afterEach(() => {
  root.innerHTML = ''
})

const seen = (ranges: Range[] | null) => ranges?.map(String).join('').replace(/\s/g, '') ?? null

test.each([
  ['Cạnh dài 13 cm và 3 cm', '3', '3'],
  ['Cạnh dài 13 cm', '3', null],
  ['Giá 3,5 nghìn', '5', null],
  ['Giá 3,5 nghìn', '3,5', '3,5'],
  ['Ba người bạn', 'Ngư', null],
  ['Hàm số đồng biến', 'ĐỒNG BIẾN', 'đồngbiến'],
  ['Chọn a hay A?', 'A', 'A'],
  ['Vậy $x_1 = 2$ nhé', 'x_1 = 2', 'x1=2'],
  ["Có $y' = 3x^2 - 6x$", "$y' = 3x^2$", 'y′=3x2'],
  ['Lấy $\\frac{x+1}{2}$ đã', '\\frac{x+1}{2}', 'x+12'],
  ['Lấy $\\frac{1}{2}$ đã', '1/2', '12'],
  ['Lấy $x^2_1$ đã', 'x^2_1', 'x12'],
  ['Tính $\\sum_{i=1}^{9} i$', '\\sum_{i=1}^9', '∑i=19'],
  ['Tính $2x + 13$', 'x', 'x'],
  ['Tính $2x + 13$', '3', null],
  ['Tính $\\sqrt{3}$', '\\sqrt{3}', '3'],
  ['Nên $x = \\pm 1$ thôi', 'x = \\pm 1', 'x=±1'],
  ['Tập $(0;1) \\cup (2;+\\infty)$', '(0;1)\\cup(2;+\\infty)', '(0;1)∪(2;+∞)'],
  ['Góc $30^\\circ$', '30^\\circ', '30∘'],
  ['Chọn câu nào', '$\\left\\right$', null],
])('in "%s" the pen looks for "%s" and finds %s', (html, text, found) => {
  root.innerHTML = renderLessonMath(html)
  expect(seen(findText(root, text, false))).toBe(found)
})

test('around a whole line the pen goes no further than its words', () => {
  root.innerHTML = renderLessonMath('Vậy $x = \\frac{1}{2}$ nhé')
  expect(seen(seenText(root))).toBe('Vậyx=12nhé')
})

test('a text that stands there twice is found where it was looked for', () => {
  root.innerHTML = '<p>Đáy là 5</p><p>Cao là 5</p>'
  const [first, last] = [false, true].map(
    (isLast) => findText(root, '5', isLast)![0].startContainer.parentNode,
  )
  expect([first, last]).toEqual([...root.children])
})

test('the pen goes around a whole fraction, and around the first line of a text that breaks', () => {
  root.innerHTML = renderLessonMath('Vậy $V = \\frac{2a^3}{3}$')
  const heightOf = (text: string) => boxOf(findText(root, text, false)!, root, 1)!.box.h
  expect(heightOf('\\frac{2a^3}{3}')).toBeGreaterThan(1.5 * heightOf('V'))
  root.innerHTML = '<p style="width: 5em">đồng biến trên khoảng</p>'
  expect(heightOf('đồng biến trên khoảng')).toBe(heightOf('đồng'))
})
