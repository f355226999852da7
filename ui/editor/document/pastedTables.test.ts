import { expect, test } from 'vitest'
import { withColumnWidths } from './pastedTables'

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
