import { expect, test } from 'vitest'
import { withCellLooks, withColumnWidths } from './pastedTables'

const ROW = '<tbody><tr><td>1</td><td>2</td><td>3</td></tr></tbody>'

test.each([
  ['Writer', `<colgroup><col width="38"><col width="88"><col width="48"></colgroup>${ROW}`, [50, 100, 60]],
  [
    'Calc, wider than the page: the last one takes the rest',
    `<colgroup width="28"></colgroup><colgroup width="628"></colgroup><colgroup width="888"></colgroup>${ROW}`,
    [40, 300],
  ],
  ['Excel', `<colgroup><col width="188"><col width="38" span="2"></colgroup>${ROW}`, [200, 50, 50]],
  [
    'Word, below a title over two columns',
    '<tbody><tr><td width="300" colspan="2">a</td><td rowspan="2" width="80">b</td></tr><tr><td width="200">c</td><td width="100">d</td></tr><tr><td width="200">c</td><td width="100">d</td><td width="80">e</td></tr></tbody>',
    [200, 100, 80],
  ],
  ['a web page', `<colgroup><col width="20%"></colgroup>${ROW}`, []],
])('columns from %s', (_, table, widths) => {
  const html = withColumnWidths(`<table>${table}</table>`)
  expect([...html.matchAll(/<col width="(\d+)"/g)].map(([, width]) => Number(width))).toEqual(widths)
})

test('the heads of an Excel table stay bold and centred', () => {
  const sheet =
    '<style>.xl65 {mso-style-parent:style0; font-weight:700; text-align:center;} .xl66 {border:none}</style>'
  const table = (head: string) =>
    `<table><tr><td${head} class=xl65 width=64>a</td><td class=xl66>1</td></tr></table>`
  expect(withCellLooks(sheet + table(''))).toBe(sheet + table(' align="center" style="font-weight:bold"'))
})
