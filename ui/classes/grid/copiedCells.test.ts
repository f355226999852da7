import { expect, test } from 'vitest'
import { copiedCells } from './copiedCells'

test('a cell with lines of its own stays one cell', () => {
  expect(copiedCells('"12 Lê Lợi\nQuận 1"\t5\r\n"nói ""ba"""\t\r\n')).toEqual([
    ['12 Lê Lợi Quận 1', '5'],
    ['nói "ba"', ''],
  ])
  expect(copiedCells('\n"8')).toEqual([[''], ['"8']])
})
