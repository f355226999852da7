import { expect, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import { sheetOf, sheetOfRows } from '../testing/sheet'
import { cellAddress } from '../values/addresses'
import { editCells, newSheet, type SheetCell } from '../values/sheet'
import { FormulaEngine } from './engine'
import { FormulaError } from './errors'

const BOOK: Record<string, string | SheetCell> = {
  A1: '5',
  A2: { v: '5', s: { fmt: 'text' } },
  A4: '=1=1',
  A5: 'Vắng',
  A6: '-2,5',
  A7: '0',
  A8: '=""',
  B1: '1',
  B2: '2',
  B3: '3',
  B4: 'x',
  B5: '5',
  B6: '4',
  C1: '0',
  C2: '5',
  C3: '8',
  D1: 'a',
  D2: 'B',
  E1: '31/01/2024',
  E2: '15/02/2024',
  F1: 'Nguyễn Văn An',
  F2: '1.500',
  H9: '20',
}

test.each([
  // Numbers, texts and empty cells.
  ['0.1+0.2=0.3', 'ĐÚNG'],
  ['-2^2', '4'],
  ['2^3^2', '64'],
  ['-50%', '-0,5'],
  ['A3', '0'],
  ['A3=0', 'ĐÚNG'],
  ['A3=""', 'ĐÚNG'],
  ['A2+F2', '1.505'],
  ['A2=5', 'SAI'],
  ['A5+1', '#GIÁ TRỊ'],
  ['A8+1', '#GIÁ TRỊ'],
  ['"Năm "&2025', 'Năm 2025'],
  ['1/A7', '#CHIA 0'],
  // Only what is needed is computed.
  ['IF(A7=0;0;1/A7)', '0'],
  ['1+IFERROR(1/0,0)', '1'],
  ['IFS(FALSE,1/0,TRUE,2)', '2'],
  // An empty cell isn't below 5, "Vắng" isn't above.
  ['COUNTIF(A1:A8,"<6")', '3'],
  ['COUNTIF(A3:A8,">=1")', '0'],
  // As in Excel, what is only true or false is no number in a range.
  ['SUM(A1:A4)', '5'],
  ['COUNTIF(A1:A8,TRUE)', '1'],
  ['COUNTIF(F1:F9,"*")', '1'],
  ['COUNTIF(F1:F9,"nguyễn*")', '1'],
  ['COUNTIF(A1:A8,"<>v?ng")', '7'],
  ['VLOOKUP("*Văn*",F1:F9,1,0)', 'Nguyễn Văn An'],
  ['SEARCH("v?n",F1)', '8'],
  // A failure is what these ask for.
  ['ISNUMBER(SEARCH("x",F1))', 'SAI'],
  ['IF(ISNA(VLOOKUP(9,A1:B3,2,0)),"không có","có")', 'không có'],
  ['SUMPRODUCT(ISERROR(1/A1:A7)*1)', '3'],
  ['SUMIF(B1:B6,">1",C1)', '13'],
  ['SUMIFS(C1:C6,B1:B6,">1",B1:B6,"<5")', '13'],
  ['COUNTBLANK(A1:A8)', '2'],
  // Ranges in arithmetic.
  ['SUMPRODUCT((B1:B3>1)*C1:C3)', '13'],
  ['SUMPRODUCT(B1:B3,C1:C2)', '#GIÁ TRỊ'],
  ['E9:H9+1', '21'],
  ['A1:B2', '#GIÁ TRỊ'],
  ['SUM(B:B,$C:c)', '28'],
  // Negative numbers and halves.
  ['ROUND(1.005,2)', '1,01'],
  ['ROUND(-2.5,0)', '-3'],
  ['ROUNDUP(-2.3,0)', '-3'],
  ['TRUNC(4.35,2)', '4,35'],
  ['INT(4.1*100)', '410'],
  ['MOD(-7,3)', '2'],
  ['CEILING(-7,3)', '-6'],
  ['(-8)^(1/3)', '-2'],
  // Looking things up.
  ['VLOOKUP(6,C1:D3,2)', 'B'],
  ['VLOOKUP(6,C1:D3,2,FALSE)', '#N/A'],
  ['VLOOKUP(0,A1:B9,2,0)', '0'],
  ['XLOOKUP(8,C1:C9,B1:B9)', '3'],
  ['SUM(INDEX(B1:D3,0,1))', '6'],
  ['IFNA(VLOOKUP(9,A1:B3,2,0),CHOOSE(2,"a","b"))', 'b'],
  ['IFNA(1/0,0)', '#CHIA 0'],
  ['RANK(3,B1:B6)', '3'],
  // Decimals as cells show them, where a comma can't part arguments.
  ['(1,5+1)*2', '5'],
  ['ROUND(2,36*1.000,5;1)', '2.361,2'],
  ['SUM(1,5)', '6'],
  ['IFNA(VLOOKUP(9;A1:B3,2,0),7)', '7'],
  // Texts.
  ['SUBSTITUTE("a b c"," ","-",2)', 'a b-c'],
  ['PROPER("lê-thị o\'hara")', "Lê-Thị O'Hara"],
  ['TEXT(0.125,"0%")', '13%'],
  ['TEXT(5,"000")', '005'],
  ['TEXT(-1234.5,"#,##0.00;(#,##0.0)")', '(1.234,5)'],
  ['TEXT(987654321,"0000 000 000")', '0987 654 321'],
  ['TEXT(E2,"mm/yyyy")', '02/2024'],
  ['TEXT(A5,"0")', 'Vắng'],
  // Ends of months, and days before others.
  ['EDATE(E1,1)', '29/02/2024'],
  ['IF(A1=5,E1+7,"")', '07/02/2024'],
  ['E2-E1', '15'],
  ['DATEDIF(E1,E2,"M")', '0'],
  ['NETWORKDAYS(E2,E1)', '-12'],
  ['WEEKDAY(E1,2)', '3'],
  // Vietnamese.
  ['DOCSOTIEN(1500)', 'Một nghìn năm trăm đồng'],
  ['XEPLOAI(6.5)', 'Khá'],
  ['đúng', 'ĐÚNG'],
  // What can't be read.
  ...['', '1+', 'SUM(1,,2)', '(1+2', 'A1 B1', 'Sheet1!A1', 'foo', '1,5,5'].map((text) => [text, '#CÚ PHÁP']),
  ['FOO(1)', '#TÊN?'],
])('=%s shows %s', (formula, shown) => {
  const sheet = sheetOf({ ...BOOK, H20: `=${formula}` })
  expect(new FormulaEngine(sheet).shown('H20')).toBe(shown)
})

test('a formula of another program keeps its value until it is understood', () => {
  const sheet = sheetOf({ A1: { v: '=Lớp!B2', last: 7 }, A2: { v: '=BESSELI(1,2)', last: 'x' }, A3: '=A1*2' })
  const engine = new FormulaEngine(sheet)
  expect(['A1', 'A2', 'A3'].map((address) => engine.shown(address))).toEqual(['7', 'x', '14'])
})

test('long chains, cycles and huge ranges have an answer', () => {
  const chain: Record<string, string> = { A1: '1' }
  for (let row = 2; row <= 20_000; row++) chain[`A${row}`] = `=A${row - 1}+1`
  const engine = new FormulaEngine(
    sheetOf({ ...chain, C1: '=SUM(A1:XFD1048576)', E1: '=SUM(A1:A1048576)', F1: `=${'('.repeat(5000)}1` }),
  )
  expect(engine.value('A20000')).toBe(20_000)
  expect(engine.shown('C1')).toBe('#VÒNG')
  expect(engine.value('E1')).toBe(200_010_000)
  expect(engine.shown('F1')).toBe('#CÚ PHÁP')

  const loop = Object.fromEntries(
    Array.from({ length: 2000 }, (_, i) => [`A${i + 1}`, `=A${((i + 1) % 2000) + 1}`]),
  )
  const cells = { ...loop, B1: '=IFERROR(B2,1)', B2: '=B1', C1: '=IFERROR(A5,"vòng")' }
  for (const first of ['A1', 'A1500', 'B1', 'B2']) {
    const round = new FormulaEngine(sheetOf(cells))
    round.value(first)
    expect(['A7', 'A2000', 'B1', 'B2', 'C1'].map((address) => round.shown(address))).toEqual([
      ...['#VÒNG', '#VÒNG', '#VÒNG', '#VÒNG', 'vòng'],
    ])
  }
})

test.each([
  '@&@',
  'CONCAT(@,@)',
  'TEXTJOIN("",TRUE,@,@)',
  'TEXTJOIN(@,FALSE,A1:A99)',
  'SUBSTITUTE(@,"a",@)',
  'SUBSTITUTE(@,"a",@&"a",1)',
  'REPLACE(@,1,0,@)',
  'REPT(@,999)',
  'LEFT(@&@,9999999)',
])('a text that grows from cell to cell fills no memory: =%s', (formula) => {
  const engine = new FormulaEngine(
    sheetOf({
      A1: 'aa',
      ...Object.fromEntries(
        Array.from({ length: 60 }, (_, i) => [
          `B${i + 2}`,
          `=${formula.replaceAll('@', i ? `B${i + 1}` : 'A1')}`,
        ]),
      ),
    }),
  )
  const longest = Array.from({ length: 60 }, (_, i) => engine.shown(`B${i + 2}`).length)
  expect(Math.max(...longest)).toBeLessThan(32_768)
  expect(engine.shown('B61')).toBe('#GIÁ TRỊ')
})

/** A sheet whose formulas mostly name cells before them, and sometimes each other. */
function randomText(random: () => number, row: number): string {
  const cell = (within = 12) => cellAddress(Math.floor(random() * within), Math.floor(random() * 4))
  const [a, b] = [cell(row + 1), cell()]
  const texts = [
    ...[
      '',
      '7,5',
      'x',
      String(Math.floor(random() * 9)),
      `=${a}+1`,
      `=IF(${a}>3,${a},${b})`,
      `=SUM(${a}:${a})`,
    ],
    ...[
      `=SUM(A1:B${Math.max(1, row)})`,
      `=COUNTIF(A1:D9,${a})`,
      `=IFERROR(${a}*2,0)`,
      `=VLOOKUP(${a},A1:B9,2,0)`,
    ],
  ]
  return texts[Math.floor(random() * texts.length)]
}

test('after any changes all values are those of a sheet that is read anew', () => {
  const random = seededRandom(7)
  const shownBy = (engine: FormulaEngine) =>
    Array.from({ length: 48 }, (_, i) => {
      const value = engine.at(Math.floor(i / 4), i % 4)
      return value instanceof FormulaError ? value.code : value
    })
  for (let round = 0; round < 60; round++) {
    let sheet = newSheet()
    const engine = new FormulaEngine(sheet)
    for (let step = 0; step < 25; step++) {
      sheet = editCells(sheet, (put) => {
        for (let i = 0; i < (step ? 2 : 40); i++) {
          const row = Math.floor(random() * 12)
          put(row, Math.floor(random() * 4), { v: randomText(random, row) })
        }
      })
      engine.update(sheet)
      while (!engine.work(0.01));
      // Nothing is left to be computed by those who look.
      for (let i = 0; i < 48; i++) expect(engine.known(i >> 2, i & 3)).toBe(engine.at(i >> 2, i & 3))
      expect(shownBy(engine)).toEqual(shownBy(new FormulaEngine(sheet)))
    }
  }
})

test('a subtotal follows the filter, and counts no other subtotal', () => {
  const sheet = sheetOfRows([
    ['=SUBTOTAL(9,B2:B5)', '=SUBTOTAL(103,A:A)'],
    ['6A', '100'],
    ['6B', '20'],
    ['6A', '3'],
    ['6A', '=SUBTOTAL(9,B2:B4)'],
  ])
  const engine = new FormulaEngine(sheet)
  const both = () => [engine.at(0, 0), engine.at(0, 1)]
  expect(both()).toEqual([123, 4])
  const filtered = { ...sheet, filter: { col: 0, from: 1, vals: [{ text: '6A' }] } }
  engine.update(filtered)
  expect(both()).toEqual([103, 3])
  engine.update(editCells(filtered, (put) => put(2, 0, { v: '6A' })))
  expect(both()).toEqual([123, 4])
})
