import { expect, test } from 'vitest'
import { decimalWithComma } from '../formula/decimalComma'
import { FormulaEngine } from '../formula/engine'
import { shiftFormula } from '../formula/references'
import { sheetOf, sheetOfRows, textsOf } from '../testing/sheet'
import { parseRange } from '../values/addresses'
import { type SheetModel, usedRange } from '../values/sheet'
import { clear, fill, setMany } from './contents'
import { markBands, resultsBelow, resultsRight, sumHere } from './results'
import { withoutDuplicates } from './search'
import { nameColumn, sortRows } from './sort'
import {
  deleteColumns,
  deleteRows,
  followOther,
  insertColumn,
  insertRow,
  type Reshaping,
  without,
  withRow,
} from './structure'
import { readAllTyped, typeCell } from './typing'
import { dataStartRow, hiddenRows, rowsOf } from './visible'

const box = (range: string) => parseRange(range)!

const marks = (row: number) => `=IF(COUNT(C${row}:D${row})=0,"",AVERAGE(C${row}:D${row}))`
const rank = (row: number) => `=IF(E${row}="","",RANK(E${row},$E$3:$E$6))`

/** A title, a list of four pupils of whom one has no marks, and a total. */
const BOOK = sheetOfRows(
  [
    ['BẢNG ĐIỂM'],
    ['STT', 'Họ và tên', 'GK', 'CK', 'TB', 'Hạng'],
    ['1', 'An', '5', '6', marks(3), rank(3)],
    ['2', 'Bình', '9', '10', marks(4), rank(4)],
    ['3', 'Chi', '', '', marks(5), rank(5)],
    ['4', 'Dũng', '8', '7', marks(6), rank(6)],
    ['', 'TB lớp', '', '', '=AVERAGE(E3:E6)', '=E3'],
  ],
  { freeze: 2, merges: ['A1:F1'], cf: [{ range: 'C3:E6', op: '<', v: '5' }], colW: { 1: 190 } },
)

/** What the sheet shows of each pupil. */
function results(sheet: SheetModel, columns = [2, 3, 4, 5]): Record<string, string> {
  const engine = new FormulaEngine(sheet)
  return Object.fromEntries(
    sheet.cells.flatMap((_, row) => {
      const name = engine.text(row, 1)
      return name ? [[name, columns.map((column) => engine.text(row, column)).join(' ')]] : []
    }),
  )
}

const OWN = { An: '5 6 5,5 3', Bình: '9 10 9,5 1', Chi: '   ', Dũng: '8 7 7,5 2' }

test('every pupil keeps his own results when the list is sorted; totals and the numbers of the rows stay', () => {
  for (const [column, isFalling, order] of [
    ['E3', true, ['Bình', 'Dũng', 'An', 'Chi']],
    ['E3', false, ['An', 'Dũng', 'Bình', 'Chi']],
    ['B3', true, ['Dũng', 'Chi', 'Bình', 'An']],
    // From the titles on: they stay.
    ['F1', false, ['Bình', 'Dũng', 'An', 'Chi']],
    // One cell stands for the whole list, several for the rows from there on.
    ['B6', true, ['Dũng', 'Chi', 'Bình', 'An']],
    ['B5:B6', true, ['An', 'Bình', 'Dũng', 'Chi']],
  ] as const) {
    const sorted = sortRows(new FormulaEngine(BOOK), box(column), isFalling) as SheetModel
    expect(textsOf(sorted).map(([number, name]) => `${number} ${name ?? ''}`.trim())).toEqual([
      ...['BẢNG ĐIỂM', 'STT Họ và tên'],
      ...order.map((name, i) => `${i + 1} ${name}`),
      'TB lớp',
    ])
    expect(results(sorted)).toMatchObject({ ...OWN, 'TB lớp': expect.stringMatching(/^ {2}7,5 /) })
  }
})

test('the counts of marks that stand beside a list stay in their order when it is sorted', () => {
  const { sheet } = markBands(new FormulaEngine(BOOK), box('C3:C6'))!
  const sorted = sortRows(new FormulaEngine(sheet), box('C3'), true) as SheetModel
  const beside = (of: SheetModel) => textsOf(of).map((row) => row.slice(6))
  expect(beside(sorted)).toEqual(beside(sheet))
  expect(textsOf(sorted)[2][1]).toBe('Bình')
})

test('a pupil who comes in has the formulas of the list and counts, beside the first and the last too', () => {
  for (const [row, isBelow] of [
    ...([2, 3, 5] as const).map((row) => [row, false] as const),
    [5, true] as const,
  ]) {
    const next = insertRow(BOOK, row, isBelow)
    expect(next).toMatchObject({ freeze: 2, merges: ['A1:F1'], cf: [{ range: 'C3:E7' }], rows: 61 })
    expect(results(next)).toMatchObject(OWN)
    const at = isBelow ? row + 1 : row
    const engine = new FormulaEngine(next)
    expect([engine.text(at, 4), engine.text(at, 5)]).toEqual(['', ''])
    const cells = [...next.cells]
    cells[at] = cells[at]?.with(1, { v: 'Em' }).with(2, { v: '10' })
    expect(results({ ...next, cells })).toMatchObject({ Em: '10  10 1', Bình: '9 10 9,5 2' })
  }
})

test('a row that came in empty counts as nothing, until something stands in it', () => {
  const list = sheetOfRows([
    ['Tên', 'GK', 'CK', 'TB'],
    ['An', '5', '8', '=(B2+2*C2)/3'],
    ['Bình', '8', '8', '=(B3+2*C3)/3'],
    ['Lớp', '', '', '=AVERAGE(D2:D3)'],
  ])
  for (const [row, isBelow] of [
    [1, false],
    [2, false],
    [2, true],
  ] as const) {
    const next = insertRow(list, row, isBelow)
    const engine = new FormulaEngine(next)
    expect(engine.text(4, 3)).toBe('7,5')
    engine.update(setMany(next, [{ r: isBelow ? row + 1 : row, c: 1, v: '3' }]))
    expect(engine.text(4, 3)).toBe('5,3333')
  }
  // Nor do results that came with a file, whose formulas can't be reckoned here.
  const fromFile = sheetOf({
    A1: { v: '=Cũ!A1', last: 1 },
    A2: { v: '=Cũ!A2', last: 2 },
    A3: { v: '=Cũ!A3', last: 3 },
    A4: '=SUM(A1:A3)',
  })
  expect(new FormulaEngine(insertRow(fromFile, 1, false)).text(4, 0)).toBe('6')
})

test('formulas that name a sheet follow its rows and columns', () => {
  const other = sheetOf({ A1: { v: "=SUM('Lớp 10A1'!B3:B6)+B3+Khác!B3+'Lớp 10A1'!A:A", last: 5 } })
  const text = (reshaping: Reshaping) => followOther(other, 'Lớp 10A1', reshaping).cells[0]?.[0]
  expect(text(withRow(3, false))).toEqual({ v: "=SUM('Lớp 10A1'!B3:B7)+B3+Khác!B3+'Lớp 10A1'!A:A", last: 5 })
  expect(text(without('column', [0]))?.v).toBe("=SUM('Lớp 10A1'!A3:A6)+B3+Khác!B3+'Lớp 10A1'!#THAM CHIẾU")
})

test('titles that nobody fixed in view stay above the list, and names go by the given one', () => {
  const rows = [
    ['DANH SÁCH LỚP'],
    [],
    ['STT', 'Họ và tên', 'Lớp'],
    ['1', 'Nguyễn Văn Bình', '10A1'],
    ['2', 'Trần Thị An', '10A2'],
    ['3', 'Hồ Châu', '10A1'],
  ]
  const names = (sheet: SheetModel) => textsOf(sheet).map((row) => row[1] ?? '')
  const engine = new FormulaEngine(sheetOfRows(rows))
  const heading = ['', '', 'Họ và tên']
  for (const from of ['B1', 'B3', 'B4'])
    expect(names(sortRows(engine, box(from), false) as SheetModel)).toEqual([
      ...heading,
      ...['Hồ Châu', 'Nguyễn Văn Bình', 'Trần Thị An'],
    ])
  expect(names(sortRows(engine, box('B1'), false, true) as SheetModel)).toEqual([
    ...heading,
    ...['Trần Thị An', 'Nguyễn Văn Bình', 'Hồ Châu'],
  ])
  expect(nameColumn(engine.sheet, 2)).toBe(1)
  expect(dataStartRow(engine.sheet)).toBe(3)
  expect(dataStartRow(sheetOfRows(rows.slice(3)))).toBe(1)
})

test.each([
  ['0987 654 321', '0987 654 321', '0987 654 321'],
  ['079 201 001234', '079 201 001234', '079 201 001234'],
  ['+84 987 654 321', '+84 987 654 321', '+84 987 654 321'],
  ['1 500 000', '1.500.000', 1_500_000],
  ['2009', '2009', 2009],
  ['2500', '2.500', 2500],
  ["'0987", '0987', '0987'],
  ["'12", '12', '12'],
  ["'=A1", ' =A1', ' =A1'],
  ['6.125', '6.125', 6125],
])('%s typed into a cell shows %s', (v, shown, value) => {
  const engine = new FormulaEngine(typeCell(sheetOfRows([]), { r: 0, c: 0, v }))
  expect([engine.text(0, 0), engine.at(0, 0)]).toEqual([shown, value])
})

test('among amounts "500k" is one, and nowhere else', () => {
  const kept = (column: string[], v: string) =>
    typeCell(sheetOfRows(column.map((text) => [text])), { r: column.length, c: 0, v }).cells[
      column.length
    ]?.[0]?.v
  expect(['500k', '1tr5', '2 triệu rưỡi', '5k run'].map((v) => kept(['Phụ cấp', '1.000.000'], v))).toEqual([
    ...['500000', '1500000', '2500000', '5k run'],
  ])
  expect(kept(['Phụ cấp'], '2tr')).toBe('2000000')
  expect(kept(['Phụ cấp'], '2k')).toBe('2.000')
  expect(kept(['Cự li', '10k'], '5k')).toBe('5k')
})

test.each([
  [['Đơn giá'], '2.000'],
  [['Giá bán', '', '500'], '2.000'],
  [['Bút', '15000', '=A2*2'], '2.000'],
  [['Năm sinh', '2009'], '2000'],
  [['Năm sinh', '20009'], '2000'],
  [['Ngày sinh', '12/03/2009'], '2000'],
  [['Năm nâng lương'], '2000'],
  // The title of another table.
  [['Tiền', '15000', null], '2000'],
])('below %j "2000" shows %s', (column, shown) => {
  const rows = column.map((text) => (text === null ? [] : [text, 'x']))
  const row = rows.length
  const engine = new FormulaEngine(typeCell(sheetOfRows(rows), { r: row, c: 0, v: '2000' }))
  expect([engine.text(row, 0), engine.at(row, 0)]).toEqual([shown, 2000])
})

test('in a list that comes whole every price has its dot, and no year', () => {
  const rows = [['Đơn giá', 'Năm'], ...['2000', '2000', '15000', '1950'].map((price) => [price, '2025'])]
  const engine = new FormulaEngine(readAllTyped(sheetOfRows(rows)))
  expect(rows.map((_, row) => engine.text(row, 0))).toEqual(['Đơn giá', '2.000', '2.000', '15.000', '1.950'])
  expect(engine.text(4, 1)).toBe('2025')
})

test('among marks three decimals are no thousands', () => {
  const type = (column: string[], v: string) =>
    new FormulaEngine(typeCell(sheetOfRows(column.map((text) => [text])), { r: column.length, c: 0, v })).at(
      column.length,
      0,
    )
  for (const v of ['6.125', '6,125']) {
    expect(type(['Điểm GK'], v)).toBe(6.125)
    expect(type(['8', '7,5'], v)).toBe(6.125)
    expect(type(['Số lượng', '8', '7'], v)).toBe(6125)
    expect(type(['Triệu đồng', '8', '7,5'], '1.250')).toBe(1250)
    expect(type(['Điểm thưởng', '8', '1200'], v)).toBe(6125)
  }
})

test('a decimal comma that parts a number in two is pointed out, any other comma not', () => {
  const found = ['=TRUNC(0,29*100)', '=ROUND(A1*0,3,1)', '=SUM(7,5)'].map(decimalWithComma)
  expect(found).toEqual(['0,29', '0,3', '7,5'])
  const usual = [
    ...[
      '=ROUND(A1/3,1)',
      '=IF(A1>5,0,1)',
      '=DATE(2024,5,1)',
      '=VLOOKUP(A1,B1:C9,2,0)',
      '=SUM(0,5;1)',
      '=1,5*2',
    ],
    '=COUNTIF(A1:A9,"0,5*")',
  ]
  expect(usual.filter(decimalWithComma)).toEqual([])
})

test('rows and columns that go or come leave all formulas with their cells', () => {
  expect(results(deleteRows(BOOK, [2, 4]))).toMatchObject({
    Bình: '9 10 9,5 1',
    Dũng: '8 7 7,5 2',
    'TB lớp': '  8,5 #THAM CHIẾU',
  })
  const wider = insertColumn(BOOK, 2)
  expect(results(wider, [3, 4, 5, 6])).toMatchObject(OWN)
  expect(wider).toMatchObject({ merges: ['A1:G1'], cf: [{ range: 'D3:F6' }], colW: { 1: 190 }, cols: 15 })
  expect(textsOf(deleteColumns(wider, [2]))).toEqual(textsOf(BOOK))
  expect(results(deleteColumns(BOOK, [2]), [2, 3]).An).toBe('6 6')
})

test.each([
  ['=A1+$B$2', 1, 0, '=A2+$B$2'],
  ['=SUM(A1:A3)', 2, 1, '=SUM(B3:B5)'],
  ['=b4*c4', 1, 0, '=B5*C5'],
  ['=LOG10(A1)&"A1"&\'Lớp A1\'!A1', 1, 0, '=LOG10(A2)&"A1"&\'Lớp A1\'!A2'],
  ['=A1', -1, 0, '=#THAM CHIẾU'],
  ['A1', 1, 1, 'A1'],
])('%s copied %i rows and %i columns on is %s', (text, rows, columns, copied) => {
  expect(shiftFormula(text, rows, columns)).toBe(copied)
})

test('rows that a filter hides are neither changed nor deleted', () => {
  const sheet: SheetModel = {
    ...BOOK,
    filter: { col: 1, from: 2, vals: [{ text: 'h', isPart: true }, { text: 'An' }] },
  }
  const engine = new FormulaEngine(sheet)
  const rows = rowsOf(box('C3:D6'), hiddenRows(engine))
  expect(rows).toEqual([2, 3, 4])
  expect(textsOf(clear(sheet, rows, box('C3:D6')))[5]).toEqual(textsOf(BOOK)[5])
  expect(textsOf(deleteRows(sheet, rows))[2].slice(0, 4)).toEqual(['4', 'Dũng', '8', '7'])
  expect(textsOf(fill(sheet, rows, box('C3:C6'), true)).map((row) => row[2])).toEqual([
    ...[undefined, 'GK', '5', '5', '5', '8', ''],
  ])
  const sorted = sortRows(engine, box('C3'), true) as SheetModel
  expect(textsOf(sorted).map((row) => row[1])).toEqual([
    ...[undefined, 'Họ và tên', 'Bình', 'An', 'Chi', 'Dũng', 'TB lớp'],
  ])
})

test('of rows with the same values the lowest stays, whatever their numbers', () => {
  const rows = [
    ['STT', 'Tên', 'Tiền'],
    ['1', 'An', '1234,4'],
    ['2', 'An', '1234,3'],
    ['3', 'An', '1.234,4'],
    // Still to be filled in.
    ['4', '', '', '=1+1'],
    ['5', '', '', '=1+1'],
  ]
  const { sheet, gone } = withoutDuplicates(new FormulaEngine(sheetOfRows(rows)))
  expect(gone).toEqual([1])
  expect(textsOf(sheet).map((row) => row[2])).toEqual(['Tiền', '1234,3', '1.234,4', '', ''])
})

test.each([
  ['are counted without a gap', ['1', '2', '3', '4'], ['1', '2', '3']],
  ['are reckoned anew', ['1', '=A2+1', '=A3+1', '=A4+1'], ['1', '2', '3']],
  ['stay as typed where groups begin anew', ['1', '2', '1', '2'], ['2', '1', '2']],
])('where a double was, the numbers of a list %s', (_, numbers, expected) => {
  const names = ['An', 'Bình', 'An', 'Chi']
  const rows = [['STT', 'Tên'], ...names.map((name, i) => [numbers[i], name]), ['', 'Tổng', '=COUNTA(B2:B5)']]
  const { sheet } = withoutDuplicates(new FormulaEngine(sheetOfRows(rows)))
  const engine = new FormulaEngine(sheet)
  expect(expected.map((_, i) => engine.text(i + 1, 0))).toEqual(expected)
  expect([0, 1, 2].map((column) => engine.text(4, column))).toEqual(['', 'Tổng', '3'])
})

test('results stand below or beside what they are reckoned from, and what stands there already is counted', () => {
  const engine = new FormulaEngine(BOOK)
  expect(sumHere(engine, box('D7')).cells).toEqual([{ r: 6, c: 3, v: '=SUM(D6:D6)' }])
  expect(sumHere(engine, box('C3:D6'))).toMatchObject({
    cells: [
      { r: 6, c: 2, v: '=SUM(C3:C6)' },
      { r: 6, c: 3, v: '=SUM(D3:D6)' },
    ],
    taken: 0,
  })
  // The mark in the chosen cell isn't lost without a question.
  expect(sumHere(engine, box('C4')).taken).toBe(1)
  expect(resultsBelow(engine, box('C4'), 'SUM')?.taken).toBe(1)
  expect(resultsBelow(engine, box('D3:E6'), 'COUNTIF', '"<5"')).toMatchObject({
    cells: [{ v: '=COUNTIF(D3:D6,"<5")' }, { v: '=COUNTIF(E3:E6,"<5")' }],
    taken: 1,
  })
  expect(resultsBelow(engine, box('C3:D3'), 'SUM')?.cells).toEqual([{ r: 2, c: 4, v: '=SUM(C3:D3)' }])
  expect(resultsBelow(engine, box('H3'), 'SUM')).toBeNull()
  expect(resultsRight(engine, box('D3:D6'), new Set(), (address) => `=${address}*2`, 'Đôi')).toMatchObject({
    cells: [{ v: '=D3*2' }, { v: '=D4*2' }, { v: '=D6*2' }],
    taken: 3,
    title: { r: 1, c: 4 },
  })
})

test('the bands of marks count 3,5 and 10 once each', () => {
  const sheet = sheetOfRows([['Điểm'], ['3,5'], ['10'], ['Vắng'], ['5'], ['6,4']])
  const bands = markBands(new FormulaEngine(sheet), box('A2:A6'))!
  const engine = new FormulaEngine(bands.sheet)
  const { r0, r1, c1 } = bands.chart
  expect(Array.from({ length: r1 - r0 + 1 }, (_, i) => engine.text(r0 + i, c1))).toEqual([
    ...['Số HS', '0', '1', '2', '0', '1'],
  ])
  expect(usedRange(bands.sheet).cols).toBe(5)
})
