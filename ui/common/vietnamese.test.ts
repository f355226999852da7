/*
 * Checks phrasePattern by a table: marks left out of a phrase are forgiven, marks typed in it must
 * stand in the text too.
 */
import { expect, test } from 'vitest'
import { phrasePattern } from './vietnamese'

test.each([
  ['tiem can', 'Đường TIỆM CẬN ngang', true],
  // On the way to "tiệm".
  ['tiê', 'Đường tiệm cận', true],
  ['tiệm cận', 'tiêm can thiệp', false],
  ['đa', 'da', false],
  ['da giac', 'Đa  giác', true],
  ['f(x) = x^2', 'cho f(x) = x^2 + 1', true],
  ['', 'x', true],
])('looking for "%s" in "%s"', (phrase, text, found) => {
  expect(phrasePattern(phrase).test(text)).toBe(found)
})
