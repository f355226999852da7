import { expect, test } from 'vitest'
import { FormulaEngine } from '../formula/engine'
import { clear } from '../operations/contents'
import { rowsOf } from '../operations/visible'
import { sheetOfRows, textsOf } from '../testing/sheet'
import { parseRange } from '../values/addresses'
import { newSheet } from '../values/sheet'
import { copyCells, pasteCells } from './clipboard'

const none = new Set<number>()
const may = sheetOfRows(
  [
    ['Lương tháng 5', ''],
    ['An', '=2*3'],
  ],
  { merges: ['A1:B1'], colW: { 0: 170 }, freeze: 1 },
)
const copy = (range: string) => {
  const box = parseRange(range)!
  return copyCells(new FormulaEngine(may), rowsOf(box), box)
}

test('a whole sheet pasted into an empty one is the same sheet for next month', () => {
  const june = newSheet('Tháng 6')
  const { id, name } = june
  expect(pasteCells(june, none, parseRange('A1')!, copy('A1:B2'))).toEqual({ ...may, id, name, filter: null })
})

test('merged cells stay merged where they are pasted, and what was merged there no longer is', () => {
  const old = { ...may, merges: ['A1:B1', 'A5:A6'] }
  expect(pasteCells(old, none, parseRange('A5')!, copy('A1:B2')).merges).toEqual(['A1:B1', 'A5:B5'])
})

test('cells that are cut take along what names them, and keep their own formulas', () => {
  const sheet = sheetOfRows([['2', '3', '=A1*B1', '=SUM(A1:B1)']])
  const cut = (range: string, to: string) => {
    const box = parseRange(range)!
    const text = copyCells(new FormulaEngine(sheet), rowsOf(box), box, true)
    return textsOf(pasteCells(clear(sheet, rowsOf(box), box), none, parseRange(to)!, text))
  }
  expect(cut('A1', 'A2')).toEqual([['', '3', '=A2*B1', '=SUM(A1:B1)'], ['2']])
  expect(cut('A1:B1', 'A2')).toEqual([
    ['', '', '=A2*B2', '=SUM(A2:B2)'],
    ['2', '3'],
  ])
  expect(cut('C1', 'A2')).toEqual([['2', '3', '', '=SUM(A1:B1)'], ['=A1*B1']])
})
