import { expect, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import { buildXlsx } from '../../common/workbook/buildXlsx'
import { readWorkbook } from '../../common/workbook/readWorkbook'
import { FormulaEngine } from '../formula/engine'
import { CHOICE_NAMES } from '../formula/evaluate'
import { OURS } from '../formula/excelFormula'
import { patternOf } from '../formula/parse'
import { FUNCTIONS } from '../functions'
import { editCells, type SheetModel } from '../values/sheet'
import { fromWorkbook } from './fromWorkbook'
import { toWorkbook } from './toWorkbook'

/** The same formulas twice, over other cells: LibreOffice has reckoned both sheets. A new function gets its line there. */
const WORKBOOK = new URL('./everyFunction.xlsx', import.meta.url)

/** Younger than that LibreOffice. */
const UNKNOWN_THERE = [...OURS, 'XLOOKUP']

const open = async (file: Uint8Array<ArrayBuffer>) => {
  const read = await readWorkbook(file, { looks: true })
  return fromWorkbook(read, false).map(({ sheet }, i) => ({ sheet, read: read[i] }))
}

type Opened = Awaited<ReturnType<typeof open>>[number]

/** As both programs write it, whichever signs they have between digits. */
const plain = (value: unknown) =>
  typeof value === 'number' ? Number(value.toPrecision(12)) : String(value).replace(/[.,](?=\d)/g, '.')

/** Formulas whose value isn't the one in the file; those with today's date have another one every day. */
function differing(engine: FormulaEngine, { read }: Opened): string[] {
  return read.rows.flatMap((cells, row) =>
    cells.flatMap((cell, column) => {
      if (!cell?.formula || /TODAY|NOW/.test(cell.formula)) return []
      const own = engine.at(row, column)
      const isFailure = cell.text.startsWith('#')
      const isSame = isFailure
        ? engine.text(row, column).startsWith('#')
        : plain(own) === plain(cell.serial ?? cell.value)
      return isSame && engine.sheet.cells[row]?.[column]?.last === undefined ? [] : [cell.formula]
    }),
  )
}

test('every function gives what it gave in the file: as it is opened, after any change, and gone back', async () => {
  const file = new Uint8Array(await (await fetch(WORKBOOK)).arrayBuffer())
  const [before, after] = await open(file)
  const calls = before.sheet.cells.flatMap(
    (row, i) =>
      row?.flatMap((cell, j) => (cell?.v[0] === '=' ? (patternOf(cell.v.slice(1), i, j).calls ?? []) : [])) ??
      [],
  )
  const known = [...Object.keys(FUNCTIONS), ...CHOICE_NAMES].filter((name) => !UNKNOWN_THERE.includes(name))
  expect(known.filter((name) => !calls.includes(name))).toEqual([])

  const engine = new FormulaEngine(before.sheet)
  expect(differing(engine, before)).toEqual([])

  const random = seededRandom(68)
  const places = after.sheet.cells
    .flatMap((_, row) => Array.from({ length: 7 }, (_, column) => ({ row, column, turn: random() })))
    .toSorted((a, b) => a.turn - b.turn)
  let sheet: SheetModel = before.sheet
  for (const { row, column } of places) {
    sheet = editCells(sheet, (put) => put(row, column, after.sheet.cells[row]?.[column]))
    engine.update(sheet)
    engine.work(1)
  }
  expect(differing(engine, after)).toEqual([])

  for (const back of await open(await buildXlsx(await toWorkbook([before.sheet, sheet])))) {
    expect(back.read.rows.filter((row) => row.at(-1)?.formula)).toHaveLength(before.read.rows.length)
    expect(differing(new FormulaEngine(back.sheet), back)).toEqual([])
  }
})
