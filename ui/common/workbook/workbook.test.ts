import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate'
import { expect, test } from 'vitest'
import { buildXlsx, columnName, sheetNames } from './buildXlsx'
import { type CellLook, FORMAT } from './look'
import { readWorkbook } from './readWorkbook'

const bytes = (text: string) => new TextEncoder().encode(text) as Uint8Array<ArrayBuffer>
const texts = async (file: Uint8Array<ArrayBuffer>) =>
  (await readWorkbook(file)).map(({ rows }) => rows.map((row) => row.map((cell) => cell?.text ?? '')))

test('what is written is read again: texts, numbers, formulas, merged cells, a hostile character', async () => {
  const file = await buildXlsx([
    {
      name: 'A/B & "C"',
      rows: [
        ['Họ tên', 'Điểm'],
        ['Nguyễn <An>\x02 ', 7.25],
        [null, { formula: 'B2*2', value: 14.5 }],
      ],
    },
    { name: 'A/B & "C"', head: 0, merges: ['A1:B1'], rows: [['Tiêu đề'], ['0912345678', 0]] },
  ])
  const [first, second] = await readWorkbook(file)
  expect(first.name).toBe('A B & "C"')
  expect(second.name).toBe('A B & "C" 2')
  expect(first.rows[1]).toMatchObject([{ value: 'Nguyễn <An>' }, { value: 7.25 }])
  expect(first.rows[2][1]).toMatchObject({ formula: 'B2*2', value: 14.5 })
  expect(second.rows[1]).toMatchObject([{ value: '0912345678' }, { value: 0 }])
  expect(second.merges).toEqual([{ top: 0, left: 0, bottom: 0, right: 1 }])
})

test('looks, widths and rows in view come back as they went out', async () => {
  const looks: CellLook[] = [
    { bold: true, italic: true, underline: true, color: '#b91c1c', fill: '#dbeafe', border: true },
    { align: 'center', wrap: true, format: FORMAT.money },
    { format: FORMAT.day },
    { fill: '#fee2e2' },
  ]
  const [first, second, day, empty] = looks
  const cells = [
    { value: 'TT', look: first },
    { formula: 'SUM(1,2)', value: 3, look: second },
    { value: 39884.5, look: day },
    { look: empty },
  ]
  const file = await buildXlsx([{ name: 'A', head: 0, frozen: 2, widths: [5, 20.5], rows: [[], cells] }])
  const [sheet] = await readWorkbook(file, { looks: true })
  expect(sheet).toMatchObject({ frozen: 2, widths: [5, 20.5], isCut: false })
  expect(sheet.rows[1].map((cell) => cell?.look)).toEqual(looks)
  expect(sheet.rows[1][1]).toMatchObject({ formula: 'SUM(1,2)', value: 3, text: '3 đ' })
  expect(sheet.rows[1][2]).toMatchObject({ value: '2009-03-12', serial: 39884.5 })
  expect((await readWorkbook(file, { maxRows: 1 }))[0].isCut).toBe(true)
})

test('formulas whose value nobody has reckoned yet are read too; cells that are only coloured make no file too long', async () => {
  const look = { fill: '#fee2e2' }
  const rows = [[5, { formula: 'A1*2', value: 0 }], ...Array.from({ length: 9 }, () => [{ look }])]
  const parts = unzipSync(await buildXlsx([{ name: 'A', head: 0, rows }]))
  const path = 'xl/worksheets/sheet1.xml'
  parts[path] = strToU8(strFromU8(parts[path]).replace('</f><v>0</v>', '</f>'))
  const [sheet] = await readWorkbook(zipSync(parts), { looks: true, maxRows: 5 })
  expect(sheet.rows[0][1]).toMatchObject({ formula: 'A1*2', isUnreckoned: true })
  expect(sheet.isCut).toBe(false)
})

test('CSV keeps its letters, and nothing in it turns into a date or a number', async () => {
  const list = 'STT;Họ tên;Lớp;Ngày sinh;SĐT\n1;Trần Thị Hạ;10/1;3/4/2010;0912345678\n'
  const expected = [
    [
      ['STT', 'Họ tên', 'Lớp', 'Ngày sinh', 'SĐT'],
      ['1', 'Trần Thị Hạ', '10/1', '3/4/2010', '0912345678'],
    ],
  ]
  expect(await texts(bytes(list))).toEqual(expected)
  expect(await texts(bytes(`\ufeff${list.replaceAll(';', ',')}`))).toEqual(expected)
  const utf16 = new Uint8Array([
    0xff,
    0xfe,
    ...[...list.replaceAll(';', '\t')].flatMap((c) => [c.charCodeAt(0) & 255, c.charCodeAt(0) >> 8]),
  ])
  expect(await texts(utf16)).toEqual(expected)
})

test('what is no workbook, or a damaged one, says so', async () => {
  const damaged = await buildXlsx([{ name: 'Điểm', rows: [['An', 5]] }])
  const name = 'xl/_rels/workbook.xml.rels'
  // Over such a beginning a library may sit for a minute.
  damaged[new TextDecoder('latin1').decode(damaged).indexOf(name) + name.length + 1] = 213
  for (const file of [
    damaged,
    new Uint8Array([0x50, 0x4b, 3, 4, 0, 0, 0]),
    Uint8Array.from({ length: 600 }, (_, i) => [0xd0, 0xcf, 0x11, 0xe0, 0xa1, 0xb1, 0x1a, 0xe1][i] ?? 7),
    new Uint8Array(50),
  ])
    await expect(readWorkbook(file)).rejects.toThrow('không phải bảng tính')
})

test('names of columns and sheets', () => {
  expect([1, 26, 27, 52, 703].map(columnName)).toEqual(['A', 'Z', 'AA', 'AZ', 'AAA'])
  expect(sheetNames(['10/1', '10A1', '10a1', ''])).toEqual(['10 1', '10A1', '10a1 2', 'Lop'])
})
