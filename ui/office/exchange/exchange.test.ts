import { expect, test } from 'vitest'
import { buildXlsx, type Cell } from '../../common/workbook/buildXlsx'
import { readWorkbook } from '../../common/workbook/readWorkbook'
import { OFFICE_PAGE } from '../../editor/document/types'
import { FormulaEngine } from '../formula/engine'
import { setMany } from '../operations/contents'
import { SHEET_TEMPLATES } from '../templates'
import '../../editor/page/fonts.css'
import { sheetOf, sheetOfRows, textsOf } from '../testing/sheet'
import { parseRange } from '../values/addresses'
import type { ConditionalRule, SheetModel } from '../values/sheet'
import { selectionToHtml } from './documentTable'
import { keptResults } from './files'
import { fromWorkbook } from './fromWorkbook'
import { toWorkbook } from './toWorkbook'

const throughExcel = async (sheets: readonly SheetModel[]): Promise<SheetModel[]> =>
  fromWorkbook(await readWorkbook(await buildXlsx(await toWorkbook(sheets)), { looks: true }), false).map(
    ({ sheet }) => sheet,
  )

test('sheets come back from Excel as they went, with what they show', async () => {
  const sheet = sheetOf({
    A1: { v: 'Điện thoại', s: { b: true, bg: '#dbeafe', bd: true, al: 'center', wrap: true } },
    A2: '0912345678',
    A3: { v: '0912345678', s: { fmt: 'text' } },
    B1: '12/03/2009',
    B2: { v: '150.000', s: { fmt: 'vnd' } },
    B3: '7,1250',
    C1: '=SUM(B2;1.250)*2',
    C2: '=COUNTIF(B1:B3,">=6,5")',
    C3: '=XLOOKUP(A3,A1:A3,B1:B3,"?")',
    D1: '=DOCSOTIEN(B2)',
    D2: { v: '=Lớp!A1', last: 5 },
    D3: '=1/0',
    E1: { v: '', s: { bg: '#fee2e2' } },
    E2: '18.000.000',
  })
  const [back] = await throughExcel([{ ...sheet, merges: ['A4:B5'], freeze: 1, colW: { 0: 180 } }])
  expect(textsOf(back)).toEqual([
    ['Điện thoại', '12/03/2009', '=SUM(B2,1250)*2', 'Một trăm năm mươi nghìn đồng'],
    ['0912345678', '150000', '=COUNTIF(B1:B3,">="&6.5)', '5', '18000000'],
    ['0912345678', '7,1250', '=IFERROR(INDEX(B1:B3,MATCH(A3,A1:A3,0)),"?")', '=1/0'],
  ])
  expect(back).toMatchObject({ merges: ['A4:B5'], freeze: 1 })
  expect(back.colW[0]).toBe(180)
  expect(back.cells[0]?.[0]?.s).toEqual(sheet.cells[0]?.[0]?.s)
  expect(back.cells[0]?.[4]?.s).toEqual({ bg: '#fee2e2' })
  // Excel is told of its dots, and still nobody chose a format.
  expect(back.cells[1]?.[4]).toEqual({ v: '18000000' })
  const [before, after] = [new FormulaEngine(sheet), new FormulaEngine(back)]
  for (const address of ['A3', 'B1', 'B2', 'B3', 'C1', 'C2', 'C3', 'D1', 'D2', 'D3'])
    expect(after.shown(address)).toBe(before.shown(address))
})

test('cells that colour themselves do so in Excel, and when they come back', async () => {
  const colours = { bg: '#fee2e2', c: '#b91c1c' }
  const cf: ConditionalRule[] = [
    { range: 'B2:B9', op: '<', v: '7000000', ...colours },
    { range: 'B2:B9', op: '>=', v: '-1,5', bg: '#dcfce7' },
    { range: 'A2:A9', op: 'dup', v: '', bg: '#ffedd5' },
    { range: 'C2:C9', op: 'text', v: 'Nợ "cũ"?', ...colours },
    { range: 'C2:C9', op: 'empty', v: '', bg: '#fef9c3' },
  ]
  const [back] = await throughExcel([{ ...sheetOfRows([['Tên', 'Lương', 'Ghi chú']]), cf }])
  expect(back.cf).toEqual(cf)
})

test('what a foreign file reckons in its own way keeps its value, and its texts stay texts', async () => {
  const file = await buildXlsx([
    {
      name: 'A',
      head: 0,
      rows: [
        [{ formula: 'BESSELI(1,2)', value: 0.25 }, '007', '3/4', '=1', { value: true }, '10/1'],
        [{ formula: 'SUM(C:C)', value: 7 }, { formula: 'IF(TRUE(),"C:C")', value: 'C:C' }, 7],
        [{ value: 0.3125, look: { format: 'hh:mm' } }],
      ],
    },
  ])
  const read = await readWorkbook(file, { looks: true })
  read[0].rows.push([{ formula: 'BESSELI(1,-1)', value: 36, text: '#NUM!' }])
  const [{ sheet }] = fromWorkbook(read, false)
  const engine = new FormulaEngine(sheet)
  expect([0, 1, 2, 3, 4, 5].map((column) => engine.text(0, column))).toEqual([
    ...['0,25', '007', '3/4', ' =1', 'ĐÚNG', '10/1'],
  ])
  expect(['A2', 'B2', 'A3', 'A4'].map((address) => engine.shown(address))).toEqual([
    ...['7', 'C:C', '07:30', '#SỐ'],
  ])
})

test('what can not be reckoned here stands still, whatever changes, and goes back as it came', async () => {
  const formulas = {
    "SUM('Lớp 10''A'!B2:B9)": 20,
    'AGGREGATE(9,5,B1:B3)': 7,
    // Not what the cells give, and named.
    'B1*2': 15,
    'IF(AGGREGATE(9,5,B1)=0,"",_xlfn.XLOOKUP(B1,B:B,B:B,"?",-1))': 7,
    // Names and other files stay behind.
    'SUM(Điểm_GK)': 3,
    '[1]Tổng!A1': 4,
  }
  const rows: Cell[][] = Object.entries(formulas).map(([formula, value]) => [{ formula, value }, 7])
  rows[1][0] = { formula: 'AGGREGATE(9,5,B1:B3)', value: 7, isArray: true }
  const file = await buildXlsx([
    { name: 'A', head: 0, rows },
    { name: "Lớp 10'A", head: 0, rows: [[1]] },
  ])
  const read = await readWorkbook(file, { looks: true })
  const sheets = fromWorkbook(read, false).map(({ sheet }) => sheet)
  expect(keptResults(sheets)).toContain('6 công thức đứng yên với kết quả trong file')
  expect(keptResults(sheets)).toContain('ô A3')
  const changed = setMany(sheets[0], [{ r: 0, c: 1, v: '100' }])
  const back = await readWorkbook(await buildXlsx(await toWorkbook([changed, sheets[1]])), { looks: true })
  expect(back[0].rows.map(([cell]) => [cell?.formula, cell?.value])).toEqual(
    Object.entries(formulas).map(([formula, value], i) => [i < 4 ? formula : undefined, value]),
  )
  expect(back[0].rows[1][0]?.isArray).toBe(true)
})

test('names that somebody gave to cells are read as those cells', async () => {
  const file = await buildXlsx([
    { name: 'Lớp', head: 0, rows: [[5, { formula: 'SUM(Điểm)&"Điểm"&Quỹ', value: '5Điểm7' }]] },
  ])
  const [read] = await readWorkbook(file, { looks: true })
  const names = new Map([
    ['điểm', 'Lớp!$A$1:$A$9'],
    ['quỹ', "'Năm trước'!$B$2"],
  ])
  const [{ sheet }] = fromWorkbook([{ ...read, names }], false)
  expect(sheet.cells[0]?.[1]).toEqual({ v: `=SUM($A$1:$A$9)&"Điểm"&'Năm trước'!$B$2`, last: '5Điểm7' })
})

test('a CSV file holds what someone would type', async () => {
  const text = 'Tên;Điểm;Ngày;SĐT\nAn;7,5;12/03/2009;0912345678\nHà;6.125;;\n'
  const read = await readWorkbook(new TextEncoder().encode(text) as Uint8Array<ArrayBuffer>, { looks: true })
  const [{ sheet }] = fromWorkbook(read, true)
  const engine = new FormulaEngine(sheet)
  expect(['B2', 'C2', 'D2', 'B3'].map((address) => engine.value(address))).toEqual([
    ...[7.5, 39884, '0912345678', 6.125],
  ])
})

test('a table for the document has merged titles, and none of the hidden rows', () => {
  const sheet = sheetOf({ A1: { v: 'A & <B>', s: { b: true } }, A2: 'x', B2: '1.250', A3: 'ẩn', A4: 'y' })
  const engine = new FormulaEngine({ ...sheet, merges: ['A1:B1'] })
  const html = selectionToHtml(engine, [0, 1, 3], parseRange('A1:B4')!)
  const table = new DOMParser().parseFromString(html, 'text/html')
  const cells = [...table.querySelectorAll('td')]
  expect(cells.map((cell) => cell.textContent)).toEqual(['A & <B>', 'x', '1.250', 'y', ''])
  expect(cells.map((cell) => cell.querySelector('p')!.style.textAlign)).toEqual([
    'center',
    '',
    'right',
    '',
    '',
  ])
  expect(cells[0].colSpan).toBe(2)
  expect(cells[0].querySelector('p strong')?.textContent).toBe('A & <B>')
})

test('a long text takes the empty cells beside it, as on the screen, but none with lines of its own', () => {
  const words = { v: 'Bảy mươi lăm triệu sáu trăm nghìn đồng chẵn, đã gồm thuế và phí' }
  const sheet = sheetOf({ A1: words, C1: 'x', A2: words, B2: { v: '', s: { bd: true } }, A3: '1' })
  const html = selectionToHtml(new FormulaEngine(sheet), [0, 1, 2], parseRange('A1:C3')!)
  const rows = [...new DOMParser().parseFromString(html, 'text/html').querySelectorAll('tr')]
  expect(rows.map((row) => [...row.cells].map(({ colSpan }) => colSpan))).toEqual([
    [2, 1],
    [1, 1, 1],
    [1, 1, 1],
  ])
})

test.each([
  ['bang-luong', 'A1:M30', 11.4],
  ['cham-cong', 'A1:AL20', 3.6],
])(
  'on the pages of an office no word of %s breaks, and no column stands beside them',
  async (id, range, lines) => {
    for (const weight of ['', 'bold ']) await document.fonts.load(`${weight}10pt "Times New Roman"`)
    const box = parseRange(range)!
    const rows = Array.from({ length: box.r1 + 1 }, (_, i) => i)
    const html = selectionToHtml(new FormulaEngine(built(id)), rows, box, OFFICE_PAGE)
    const table = new DOMParser().parseFromString(html, 'text/html')
    const pen = new OffscreenCanvas(1, 1).getContext('2d')!
    const broken = [...table.querySelectorAll('td')].filter((cell) => {
      const size = cell.querySelector('span')?.style.fontSize
      pen.font = `${cell.querySelector('strong') ? 'bold ' : ''}${size} "Times New Roman"`
      const width = Number(cell.getAttribute('colwidth'))
      return width && pen.measureText(cell.textContent!.split(' ')[0]).width > width - lines
    })
    expect(broken.map((cell) => cell.textContent)).toEqual([])
    const widths = [...table.querySelectorAll('tr:nth-child(3) td')].map((cell) =>
      Number(cell.getAttribute('colwidth')),
    )
    expect(widths.reduce((sum, width) => sum + width, 0)).toBeLessThan(624 - 30)
  },
)

const built = (id: string) => SHEET_TEMPLATES.find((template) => template.id === id)!.build()

test('the ready sheets reckon rightly, and none shows an error', () => {
  for (const { build, name } of SHEET_TEMPLATES) {
    const sheet = build()
    const engine = new FormulaEngine(sheet)
    const errors = sheet.cells.flatMap(
      (row, i) => row?.filter((_, j) => engine.text(i, j).startsWith('#')) ?? [],
    )
    expect(errors, name).toEqual([])
  }
  const shown = (id: string, addresses: string) => {
    const engine = new FormulaEngine(built(id))
    return addresses.split(' ').map((address) => engine.shown(address))
  }
  expect(shown('bang-luong', 'F4 I4 J4 K4 L4')).toEqual([
    ...['13.864.400', '1.109.152', '207.966', '138.644', '12.408.638'],
  ])
  expect(shown('hoc-phi', 'P4 O7 P7 C51')).toEqual(['Đã nộp đủ', '300.000', 'Còn nợ', '2'])
  expect(shown('ds-lop', 'C50 C51 C52 D12')).toEqual(['8', '4', '4', ''])
  expect(shown('bang-diem', 'I12 J12 K12')).toEqual(['', '', ''])
  expect(shown('thong-ke', 'B8 C8')).toEqual(['40', '100,0%'])
})
