import { changeSheets, sheetBook, updateSheet } from '../book/sheetBook'
import type { FormulaEngine } from '../formula/engine'
import { followOther, type Reshaping } from '../operations/structure'
import { hiddenRows, rowsOf } from '../operations/visible'
import type { Box } from '../values/addresses'
import type { SheetModel } from '../values/sheet'
import { activeEngine, commitEdit, selectedBox } from './desk'

/** What an operation works on: the sheet with its values, the selected box and the rows of it that can be seen. */
interface Work {
  engine: FormulaEngine
  sheet: SheetModel
  box: Box
  rows: number[]
  hidden: ReadonlySet<number>
}

/** Whatever is being typed counts already. */
export function work(): Work {
  commitEdit()
  const engine = activeEngine()
  const hidden = hiddenRows(engine)
  const box = selectedBox()
  return { engine, sheet: engine.sheet, box, hidden, rows: rowsOf(box, hidden) }
}

/** Changes the sheet by an operation, in one step. */
export const apply = (change: (work: Work) => SheetModel): void => {
  const at = work()
  updateSheet(() => change(at))
}

/** The sheet after rows or columns came in or went, in one step with all sheets whose formulas name it. */
export function reshape(next: SheetModel, reshaping: Reshaping): void {
  const { sheets } = sheetBook()
  if (!sheets || sheets.includes(next)) return
  changeSheets(sheets.map((each) => followOther(each.id === next.id ? next : each, next.name, reshaping)))
}
