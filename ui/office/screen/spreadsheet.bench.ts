import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../../common/bench'
import { loadSheets, storeSheets } from '../book/keptSheets'
import { openSheets } from '../book/sheetBook'
import { shiftFormula } from '../formula/references'
import { payroll } from '../templates/office'
import { cellAddress } from '../values/addresses'
import { editCells, type SheetModel } from '../values/sheet'
import { commitEdit, editCell } from './desk'
import SheetEditor from './SheetEditor'

const STAFF = 10_000
const FIRST = 3
const BASE_SALARY = [1, 10] as const

/** The payroll of 10,000 people: 100,000 formulas, which all need the base salary. */
function largePayroll(): SheetModel {
  const small = payroll()
  const like = small.cells[FIRST]!
  const last = FIRST + STAFF
  const more = ['=L4/$K$2', '=IF(L4>5000000,"Cao","Thấp")', `=RANK(L4,$L$4:$L$${last})`, '=ROUND(L4/26,0)']
  return editCells({ ...small, cells: small.cells.slice(0, FIRST) }, (put) => {
    for (let i = 0; i < STAFF; i++) {
      like.forEach((cell, column) => {
        const v = column === 0 ? String(i + 1) : shiftFormula(cell!.v, i, 0)
        put(FIRST + i, column, { v, s: cell!.s })
      })
      more.forEach((formula, j) => {
        put(FIRST + i, like.length + j, { v: shiftFormula(formula, i, 0) })
      })
    }
    for (let column = 5; column < 12; column++) {
      const range = `${cellAddress(FIRST, column)}:${cellAddress(last - 1, column)}`
      put(last, column, { v: `=SUM(${range})`, s: { fmt: 'num' } })
    }
  })
}

const frame = () => new Promise(requestAnimationFrame)

/** The longest time between two frames while something goes on. */
async function longestFrame(work: () => Promise<unknown>): Promise<number> {
  let longest = 0
  let isOver = false
  const watch = (async () => {
    for (let last = performance.now(); !isOver; ) {
      await frame()
      longest = Math.max(longest, performance.now() - last)
      last = performance.now()
    }
  })()
  await work()
  isOver = true
  await watch
  return longest
}

export default (async ({ row, type, median }) => {
  const sheet = largePayroll()
  await loadSheets()
  await storeSheets([sheet])

  const host = document.body.appendChild(document.createElement('div'))
  const root = createRoot(host)
  const shown = (line: number, column: number) => {
    const rows = [...host.querySelectorAll('.sheet-row')].filter(
      (one) => one.querySelector('.sheet-number')?.textContent === String(line),
    )
    return rows.at(-1)?.querySelectorAll('.sheet-cell')[column]?.textContent ?? ''
  }
  const until = async (isThere: () => boolean) => {
    const begun = performance.now()
    while (!isThere()) await frame()
    return performance.now() - begun
  }
  // The rank needs every salary of the sheet.
  const isComplete = () => /^\d/.test(shown(4, 15))
  let opened = 0
  const pause = await longestFrame(async () => {
    root.render(createElement(SheetEditor, { onInsertHtml() {}, onClose() {} }))
    await openSheets()
    opened = await until(isComplete)
  })
  row('a payroll of 100,000 formulas, read and computed', opened, 3000)
  row('  and the longest wait for a frame meanwhile', pause, 200)

  const pay = (amount: string) => {
    editCell(...BASE_SALARY, amount)
    commitEdit()
  }
  const total = shown(4, 11)
  const begun = performance.now()
  pay('2.600.000')
  await until(() => shown(2, 10) === '2.600.000')
  row('another base salary, shown', performance.now() - begun, 50)
  await until(() => shown(4, 11) !== total)
  row('  the first pay that depends on it', performance.now() - begun, 100)
  editCell(FIRST + 1, 3, '9')
  commitEdit()
  await until(() => shown(5, 15) === '1')
  row('  all 100,000 formulas, and one more change', performance.now() - begun, 500)

  host.querySelector<HTMLElement>('.sheet-field')!.focus()
  const { keys, between } = await type('Nguyen Van An')
  row('a key in a cell, the slowest', Math.max(...keys), 16)
  row('  and the longest work between the keys', between, 16)
  commitEdit()

  const grid = host.querySelector('.sheet-grid')!
  const scroll = async () => {
    for (let i = 0; i < 60; i++) {
      grid.scrollTop += 78
      await frame()
    }
  }
  row('a frame while scrolling, of 60', (await median(scroll, 3)) / 60, 17)
  root.unmount()
  host.remove()
}) satisfies Bench
