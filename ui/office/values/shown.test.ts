import { expect, test } from 'vitest'
import { openedText, typedValue } from './shown'

test.each([
  ['500.000', '500000'],
  ['1.250.000 đ', '1250000 đ'],
  ['12.345,67', '12345,67'],
  ['0,125', '0,125'],
  ['5.1.2027', '5.1.2027'],
  ['Điểm 1.000', 'Điểm 1.000'],
])('%s opens for correction as %s, which is the same', (v, opened) => {
  expect([openedText({ v }), typedValue({ v: opened })]).toEqual([opened, typedValue({ v })])
})
