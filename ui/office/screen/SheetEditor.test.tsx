import { createRoot, type Root } from 'react-dom/client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cdp, page, userEvent } from 'vitest/browser'
import { Questions } from '../../common/ask'
import { installPageIme } from '../../editor/input/pageIme'
import { writeSetting } from '../../shell/settings'
import { activeSheet, changeSheets, openSheets } from '../book/sheetBook'
import { sheetOfRows, textsOf } from '../testing/sheet'
import type { SheetModel } from '../values/sheet'
import { onDesk } from './desk'
import SheetEditor from './SheetEditor'

let root: Root
const onInsertHtml = vi.fn()
const onClose = vi.fn()
const { keyboard } = userEvent

async function show(rows: string[][], more?: Partial<SheetModel>): Promise<void> {
  await openSheets()
  const sheet = sheetOfRows(rows, more)
  changeSheets([sheet], sheet.id)
  root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <>
      <SheetEditor onInsertHtml={onInsertHtml} onClose={onClose} />
      <Questions />
    </>,
  )
  await expect.poll(() => document.activeElement?.className).toBe('sheet-field')
}

let endIme: () => void
beforeEach(() => {
  vi.clearAllMocks()
  endIme = installPageIme()
})
afterEach(() => {
  endIme()
  root.unmount()
})

const texts = () => textsOf(activeSheet())
const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }

test('no letter is lost on a cell, whichever way it is typed', async () => {
  await show([])
  // As fast as the keys go, from cell to cell.
  await keyboard('8{Tab}7,5{ArrowRight}x{Enter}')
  expect(texts()).toEqual([['8', '7,5', 'x']])
  // Our own Telex.
  writeSetting('qor.ime', 'telex')
  await keyboard('{ArrowLeft}{ArrowLeft}DDoox Thij{Enter}')
  // Programs beside the window take letters back and send others.
  await keyboard('tie{Backspace}êng{Backspace}{Backspace}{Backspace}ếng{Enter}')
  // The system's own way writes a word anew with every key, on a cell that nobody has opened.
  for (const text of ['t', 'th', 'thâ', 'thầ', 'thầy'])
    await system.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    })
  await system.send('Input.insertText', { text: 'thầy' })
  await keyboard('{Enter}=sum(a1:aa1){Enter}')
  expect(texts().map(([first]) => first)).toEqual(['8', 'Đỗ Thị', 'tiếng', 'thầy', '=sum(a1:aa1)'])
  // A letter takes the place of what stood there, Escape brings it back.
  await keyboard('{ArrowUp}9{Escape}')
  expect(texts()[4]).toEqual(['=sum(a1:aa1)'])
})

test('a column grows with an amount that is typed into it, never below its own width', async () => {
  await show([])
  await keyboard('1500000000{Tab}5{Enter}')
  expect(document.querySelector('.sheet-cell')?.textContent).toBe('1.500.000.000')
  expect(Object.keys(activeSheet().colW)).toEqual(['0'])
})

test('Alt+Enter begins a second line in the cell', async () => {
  await show([])
  await keyboard('An{Alt>}{Enter}{/Alt}Chi{Enter}')
  expect(texts()).toEqual([['An\nChi']])
  expect(activeSheet().cells[0]?.[0]?.s?.wrap).toBe(true)
})

test('Enter goes back to where Tab began, in the next row', async () => {
  await show([])
  await keyboard('1{Tab}An{Tab}7{Enter}2{Tab}{Tab}{Enter}3{Enter}4{Enter}')
  expect(texts()).toEqual([['1', 'An', '7'], ['2'], ['3'], ['4']])
  // Also where something stands already: nobody types into it unaware.
  await keyboard('{Control>}{Home}{/Control}5{Tab}{Enter}6{Enter}')
  expect(texts().slice(0, 2)).toEqual([['5', 'An', '7'], ['6']])
})

test('keys that hands know from Excel take nothing away', async () => {
  await show(BOOK)
  await keyboard('{ArrowDown}{Shift>} {/Shift}{ArrowDown}{Escape}{Escape}')
  expect(texts()).toEqual(BOOK)
  expect(onClose).not.toHaveBeenCalled()
  // Also from a button that had the focus.
  await userEvent.click(page.getByTitle('Đậm (Ctrl+B)'))
  await keyboard('{Escape}{ArrowDown}=sum(b:b){Enter}')
  expect(texts()[3]).toEqual(['=sum(b:b)', '4'])
  expect(onClose).not.toHaveBeenCalled()
  await expect.poll(() => cell('18')).toBeTruthy()
})

test('a formula takes the cells that are pressed', async () => {
  await show([])
  await keyboard('8{Enter}7{Enter}8%{Enter}0912345678{Enter}')
  expect([cell('0912345678'), cell('8%')]).not.toContain(undefined)
  await keyboard('=sum(')
  await userEvent.dragAndDrop(cell('8'), cell('7'))
  await keyboard(',')
  await userEvent.click(cell('8%'))
  await keyboard('{Enter}')
  await expect.poll(() => cell('15,08')).toBeTruthy()
  // The arrows point too, and an open formula is left as it was.
  await keyboard('={ArrowUp}{ArrowRight}*2+({ArrowUp}{Shift>}{ArrowUp}{/Shift}{Enter}=1+{ArrowUp}{Escape}')
  expect(texts().slice(4)).toEqual([['=sum(A1:A2,A3)'], ['=B5*2+(A4:A5)']])
})

const BOOK = [
  ['Tên', 'Điểm'],
  ['An', '5'],
  ['Bình', '9'],
  ['Chi', '4'],
]

const cell = (text: string) => {
  const cells = [...document.querySelectorAll('.sheet-cell')]
  return cells.find(({ textContent }) => textContent === text) as HTMLElement
}

const choose = async (typed: string) => {
  await keyboard('{Control>}k{/Control}')
  await keyboard(`${typed}{Enter}`)
}

test('what is wanted is typed and done: results, colours, a chart and a table for the document', async () => {
  await show(BOOK)
  await userEvent.click(cell('5'))
  await keyboard('{Shift>}{ArrowDown}{ArrowDown}{/Shift}')
  await choose('tinh tong')
  expect(texts()[4]).toEqual(['', '=SUM(B2:B4)'])
  await choose('xep hang')
  expect(texts().map((row) => row[2])).toEqual([
    'Hạng',
    ...[2, 3, 4].map((i) => `=RANK(B${i},$B$2:$B$4)`),
    undefined,
  ])
  await choose('to do diem duoi 5')
  await keyboard('{Enter}')
  await expect.poll(() => getComputedStyle(cell('4')).color).toBe('rgb(185, 28, 28)')

  await userEvent.click(cell('Tên'))
  await keyboard('{Shift>}{ArrowRight}{ArrowDown}{ArrowDown}{ArrowDown}{/Shift}')
  await choose('bieu do cot')
  await page.getByText('Chèn vào tài liệu').click()
  expect(onInsertHtml.mock.lastCall?.[0]).toContain('<img src="data:image/svg+xml;base64,')
  await page.getByText('Đưa vào tài liệu').click()
  expect(onInsertHtml.mock.lastCall?.[0]).toContain('<p>Bình</p>')
  await keyboard('{Control>}z{/Control}{Control>}z{/Control}{Control>}z{/Control}')
  expect(texts()).toEqual(BOOK)
})

test('copied cells come back as they were, and those of other programs keep their lines', async () => {
  await show([
    ['1', '=A1*2'],
    ['2', ''],
  ])
  await keyboard('{ArrowRight}{Control>}c{/Control}{ArrowDown}{Control>}v{/Control}')
  expect(texts()).toEqual([
    ['1', '=A1*2'],
    ['2', '=A2*2'],
  ])
  // Documents get a table.
  const copied = new DataTransfer()
  await keyboard('{Shift>}{ArrowUp}{/Shift}')
  document.activeElement!.dispatchEvent(
    new ClipboardEvent('copy', { clipboardData: copied, bubbles: true, cancelable: true }),
  )
  expect(copied.getData('text/html')).toContain('>4</p>')
  await keyboard('{Escape}')
  const data = new DataTransfer()
  data.setData('text/plain', 'a\t"hai\ndòng"\r\nb\t3\r\n')
  document.activeElement!.dispatchEvent(new ClipboardEvent('paste', { clipboardData: data, bubbles: true }))
  expect(texts()).toEqual([
    ['1', '=A1*2'],
    ['2', 'a', 'hai dòng'],
    ['', 'b', '3'],
  ])
})

test('the keys go over merged and hidden cells, and a filter is seen and left', async () => {
  await show(BOOK, { merges: ['A1:B1'], filter: { col: 0, from: 1, vals: [{ text: 'n', isPart: true }] } })
  await keyboard('{ArrowDown}{ArrowDown}{ArrowDown}')
  expect(onDesk().selection.r0).toBe(4)
  await keyboard('{ArrowUp}{ArrowUp}{ArrowUp}{ArrowRight}')
  expect(onDesk().selection.c0).toBe(2)
  // What is pasted and summed up passes over the hidden row too.
  await keyboard('{Control>}{Home}{/Control}{ArrowDown}')
  const data = new DataTransfer()
  data.setData('text/plain', 'x\ny')
  document.activeElement!.dispatchEvent(new ClipboardEvent('paste', { clipboardData: data, bubbles: true }))
  expect(texts().map(([name]) => name)).toEqual(['Tên', 'x', 'y', 'Chi'])
  await keyboard('{Control>}{ArrowDown}{/Control}')
  expect(onDesk().selection.r0).toBe(3)
  await page.getByText('Đang lọc').click()
  expect(activeSheet().filter).toBeNull()
})

test('whoever chooses another sheet types into it', async () => {
  await show(BOOK)
  const next = { ...sheetOfRows([]), name: 'Tổng hợp' }
  changeSheets([activeSheet(), next], activeSheet().id)
  await page.getByRole('tab', { name: next.name }).click()
  await keyboard('8{Enter}')
  expect(texts()).toEqual([['8']])
})
