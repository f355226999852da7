import { notify } from '../../common/notice'
import { activeSheet, sheetBook, updateSheet } from '../book/sheetBook'
import type { SheetChartKind } from '../charts/chartSvg'
import { exportWorkbook, importWorkbook } from '../exchange/files'
import { cellSelection } from '../grid/selection'
import {
  clear,
  clearLooks,
  fill,
  numberRows,
  setMany,
  setStyle,
  transform as transformTexts,
} from '../operations/contents'
import { addRule, clearRules, fitColumns, merge, unmerge } from '../operations/layout'
import {
  deleteColumns,
  deleteRows,
  insertColumn,
  insertRow,
  withColumn,
  without,
  withRow,
} from '../operations/structure'
import { type Box, isSingle } from '../values/addresses'
import { type CellStyle, type ConditionalRule, cellAt, MAX_ROWS } from '../values/sheet'
import { commitEdit, editAnchor, onDesk, select, setDesk } from './desk'
import { dropDuplicates, filterByText, filterEqual, find, replace, sort, sortNames } from './finding'
import { showBands } from './results'
import { addSheets, renameSheet, undo } from './sheetSteps'
import { insertTable } from './toDocument'
import { apply, reshape, work } from './work'

export const style = (patch: Partial<CellStyle>): void =>
  apply(({ sheet, rows, box }) => setStyle(sheet, rows, box, patch))

/** The look of the cell where the selection began. */
const anchorStyle = (): CellStyle => {
  const { r0, c0 } = onDesk().selection
  return cellAt(activeSheet(), r0, c0)?.s ?? {}
}

export const toggle = (flag: 'b' | 'i' | 'u' | 'bd'): void => style({ [flag]: !anchorStyle()[flag] })

export const transform = (change: (text: string) => string): void =>
  apply(({ sheet, rows, box }) => transformTexts(sheet, rows, box, change))

export const setCell = (row: number, column: number, text: string): void =>
  updateSheet((sheet) => setMany(sheet, [{ r: row, c: column, v: text }]))

export function editWith(text: string): void {
  editAnchor(text)
  notify('Thầy/cô sửa công thức mẫu cho đúng ô rồi bấm Enter')
}

/** Colours the selected cells by what they show. */
export function colour({ op, v }: Pick<ConditionalRule, 'op' | 'v'>): void {
  apply(({ sheet, box }) => addRule(sheet, box, op, v))
  notify('Đã đặt tô màu tự động – sửa số liệu là màu tự đổi')
}

function mergeCells(): void {
  const { sheet, box } = work()
  if (isSingle(box)) notify('Chọn từ 2 ô trở lên để gộp')
  else {
    updateSheet(() => merge(sheet, box))
    select(cellSelection(box.r0, box.c0))
  }
}

export const showChart = (kind: SheetChartKind): void => {
  commitEdit()
  setDesk({ chart: kind })
}

const columnsOf = ({ c0, c1 }: Box) => Array.from({ length: c1 - c0 + 1 }, (_, i) => c0 + i)

function addRow(isBelow: boolean): void {
  const { sheet, box } = work()
  const like = isBelow ? box.r1 : box.r0
  reshape(insertRow(sheet, like, isBelow), withRow(like, isBelow))
}

const addColumn = (column: number) => reshape(insertColumn(activeSheet(), column), withColumn(column))

/** What toolbar, keys and command box can do, by name. */
const ACTIONS = {
  merge: mergeCells,
  unmerge: () => apply(({ sheet, box }) => unmerge(sheet, box)),
  freeze() {
    const { sheet, box } = work()
    updateSheet(() => ({ ...sheet, freeze: box.r0 + 1 }))
    notify(`Đã cố định ${box.r0 + 1} hàng đầu`)
  },
  unfreeze: () => apply(({ sheet }) => (sheet.freeze ? { ...sheet, freeze: 0 } : sheet)),
  autofit: () => apply(({ engine, box }) => fitColumns(engine, box)),
  clearfmt: () => apply(({ sheet, rows, box }) => clearLooks(sheet, rows, box)),
  clearColours() {
    apply(({ sheet, box }) => clearRules(sheet, box))
    notify('Đã bỏ tô màu tự động ở vùng chọn')
  },
  sortAsc: () => sort(false),
  sortDesc: () => sort(true),
  sortNames: () => sortNames(false),
  sortNamesDown: () => sortNames(true),
  filterEq: filterEqual,
  filterHas: filterByText,
  unfilter: () => apply(({ sheet }) => (sheet.filter ? { ...sheet, filter: null } : sheet)),
  dedupe: dropDuplicates,
  find,
  replace,
  stt: () => apply(({ sheet, rows, box }) => numberRows(sheet, rows, box)),
  filldown: () => apply(({ sheet, rows, box }) => fill(sheet, rows, box, true)),
  fillright: () => apply(({ sheet, rows, box }) => fill(sheet, rows, box, false)),
  rowAbove: () => addRow(false),
  rowBelow: () => addRow(true),
  delRow() {
    const { sheet, rows } = work()
    reshape(deleteRows(sheet, rows), without('row', rows))
  },
  colLeft: () => addColumn(work().box.c0),
  colRight: () => addColumn(work().box.c1 + 1),
  delCol() {
    const { sheet, box } = work()
    reshape(deleteColumns(sheet, columnsOf(box)), without('column', columnsOf(box)))
  },
  more: () => apply(({ sheet }) => ({ ...sheet, rows: Math.min(MAX_ROWS, sheet.rows + 40) })),
  clear: () => apply(({ sheet, rows, box }) => clear(sheet, rows, box)),
  phodiem: showBands,
  new: () => setDesk({ dialog: 'new' }),
  keys: () => setDesk({ dialog: 'keys' }),
  rename: () => renameSheet(),
  undo,
  export: () => {
    commitEdit()
    return exportWorkbook(sheetBook().sheets ?? [])
  },
  async import() {
    const read = await importWorkbook()
    if (read) addSheets(read.sheets, `mở ${read.name}`)
  },
  todoc: insertTable,
} satisfies Record<string, () => unknown>

export type SheetAction = keyof typeof ACTIONS

export const runSheetAction = (name: SheetAction): unknown => ACTIONS[name]()
