import { expect, test, vi } from 'vitest'
import { askForRoom } from '../../common/database'
import { readSetting, writeSetting } from '../../shell/settings'
import { setMany } from '../operations/contents'
import { sheetOf, textsOf } from '../testing/sheet'
import { newSheet, type SheetModel } from '../values/sheet'
import { loadSheets, storeSheets } from './keptSheets'
import { activeSheet, changeSheets, openSheets, sheetBook, takeStep, updateSheet } from './sheetBook'

const type = (sheet: SheetModel, r: number, c: number, v: string) => setMany(sheet, [{ r, c, v }])

test('the sheets of the settings move into their database, and come back with every change', async () => {
  const old = {
    name: 'Cũ',
    cells: { B2: { v: 'Nguyễn An', s: { b: true } }, A300: { v: '=B2' } },
    colW: { 1: 180 },
  }
  writeSetting('qor.sheets', JSON.stringify([old, 'hỏng', { name: 'Hai', cells: { A1: { v: '1' } } }]))
  const { sheets } = await loadSheets()
  expect(sheets.map(({ name }) => name)).toEqual(['Cũ', 'Hai'])
  expect(readSetting('qor.sheets')).toBeNull()

  const first = type(type(sheets[0], 299, 0, '=B2&"!"'), 450, 3, 'xa')
  await storeSheets([sheets[1], first])
  const again = await loadSheets()
  expect(again.sheets).toEqual([sheets[1], first])
  expect(again.sheets[1].cells[1]?.[1]).toEqual({ v: 'Nguyễn An', s: { b: true } })

  await storeSheets([{ ...first, cells: first.cells.slice(0, 3) }])
  expect((await loadSheets()).sheets.map(textsOf)).toEqual([[[], ['', 'Nguyễn An']]])
  await storeSheets([])
})

test('settings that can not be read stay where they are', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  writeSetting('qor.sheets', '[{"name":')
  expect(await loadSheets()).toEqual({ sheets: [], damaged: 1 })
  expect(readSetting('qor.sheets')).toBe('[{"name":')
  writeSetting('qor.sheets', null)
})

test('each step is taken back alone, an imported sheet too; a failed write is told and made up for', async () => {
  await openSheets()
  const mine = sheetOf({ A1: 'một' })
  changeSheets([mine], mine.id, 'thêm')
  updateSheet((sheet) => type(sheet, 0, 0, 'hai'))
  const imported = newSheet('Từ Excel')
  changeSheets([...sheetBook().sheets!, imported], imported.id, 'mở a.xlsx')
  const state = () => [sheetBook().sheets!.length, textsOf(activeSheet())[0]?.[0]]
  expect(takeStep(false)).toBe('mở a.xlsx')
  expect(state()).toEqual([1, 'hai'])
  takeStep(false)
  expect(state()).toEqual([1, 'một'])
  expect(takeStep(false)).toBeNull()
  expect(state()).toEqual([1, 'một'])
  takeStep(true)
  takeStep(true)
  expect(state()).toEqual([2, undefined])
  for (let i = 0; i < 60; i++) updateSheet((sheet) => type(sheet, 0, 0, String(i)))
  expect(sheetBook().back).toHaveLength(51)

  askForRoom(async () => false)
  updateSheet((sheet) => type(sheet, 0, 0, 'đầy'))
  await vi.waitFor(() => expect(sheetBook().unstored).toContain('Ổ đĩa sắp đầy'), 5000)
  askForRoom(async () => true)
  // What a full disk has answered counts for a second.
  await new Promise((resolve) => setTimeout(resolve, 1100))
  updateSheet((sheet) => type(sheet, 0, 0, 'còn chỗ'))
  const kept = async () => textsOf((await loadSheets()).sheets[1])
  await vi.waitFor(async () => expect(await kept()).toEqual([['còn chỗ']]), 5000)
  expect(sheetBook().unstored).toBe('')
})
