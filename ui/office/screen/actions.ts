import { agree, askText } from '../../common/ask'
import { toBase64 } from '../../common/bytes'
import { centred } from '../../common/html'
import { notify } from '../../common/notice'
import { activeSheet, changeSheets, sheetBook, takeStep, updateSheet } from '../book/sheetBook'
import type { SheetChartKind } from '../charts/chartSvg'
import { selectionToHtml } from '../exchange/documentTable'
import { exportWorkbook, importWorkbook } from '../exchange/files'
import type { FormulaEngine } from '../formula/engine'
import { cellSelection, isOneCell } from '../grid/selection'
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
  markBands,
  type Results,
  type RowFormula,
  resultsBelow,
  resultsRight,
  sumHere,
} from '../operations/results'
import { findCells, replaceText, withoutDuplicates } from '../operations/search'
import { sortRows } from '../operations/sort'
import { deleteColumns, deleteRows, insertColumn, insertRow } from '../operations/structure'
import { dataStartRow, hiddenRows, rowsOf } from '../operations/visible'
import { type Box, columnLetters, isSingle, rangeText } from '../values/addresses'
import {
  type CellStyle,
  type ConditionalRule,
  cellAt,
  MAX_ROWS,
  type SheetModel,
  usedRange,
} from '../values/sheet'
import {
  activeEngine,
  commitEdit,
  editAnchor,
  focusSheet,
  onDesk,
  select,
  selectedBox,
  setDesk,
} from './desk'

/** What an operation works on: the sheet with its values, the selected box and the rows of it that can be seen. */
interface Work {
  engine: FormulaEngine
  sheet: SheetModel
  box: Box
  rows: number[]
  hidden: ReadonlySet<number>
}

function work(): Work {
  commitEdit()
  const engine = activeEngine()
  const hidden = hiddenRows(engine)
  const box = selectedBox()
  return { engine, sheet: engine.sheet, box, hidden, rows: rowsOf(box, hidden) }
}

const apply = (change: (work: Work) => SheetModel): void => {
  const at = work()
  updateSheet(() => change(at))
}

export const style = (patch: Partial<CellStyle>): void =>
  apply(({ sheet, rows, box }) => setStyle(sheet, rows, box, patch))

/** The look of the cell where the selection began. */
export const anchorStyle = (): CellStyle => {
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

/** Results go where nothing is lost. */
async function mayWrite({ taken }: Results): Promise<boolean> {
  return (
    !taken ||
    (await agree({
      title: 'Ghi đè lên dữ liệu?',
      text: `Chỗ ghi kết quả đã có dữ liệu ở ${taken} ô.`,
      yes: 'Ghi đè',
    }))
  )
}

/** New results look like the numbers that they are made of. */
function writeResults(sheet: SheetModel, { cells }: Results, like?: Box): SheetModel {
  const fmt = like && cellAt(sheet, like.r0, like.c0)?.s?.fmt
  const next = setMany(sheet, cells)
  if (!fmt || fmt === 'text' || fmt === 'date') return next
  return cells.reduce(
    (done, { r, c }) =>
      cellAt(done, r, c)?.s ? done : setStyle(done, [r], { r0: r, c0: c, r1: r, c1: c }, { fmt }),
    next,
  )
}

export async function autoSum(): Promise<void> {
  const { engine, box, hidden } = work()
  const results = sumHere(engine, box, hidden)
  if (!(await mayWrite(results))) return
  updateSheet((sheet) => writeResults(sheet, results, box))
  select(cellSelection(results.cells[0].r, results.cells[0].c))
}

export function insertFunction(name: string): void {
  const { box } = work()
  editAnchor(isSingle(box) ? `=${name}()` : `=${name}(${rangeText(box)})`)
}

/** "SUM", or "COUNTIF|"<5"" with one more argument. */
export async function formulaBelow(spec: string): Promise<void> {
  const { engine, box, hidden } = work()
  const [name, ...extra] = spec.split('|')
  const results = resultsBelow(engine, box, name, extra.length ? extra.join('|') : undefined, hidden)
  if (!results) return notify('Chọn vùng cần tính (kéo chuột qua các ô) rồi gõ lại lệnh')
  if (!(await mayWrite(results))) return
  const keepsForm = ['SUM', 'AVERAGE', 'MAX', 'MIN'].includes(name)
  updateSheet((sheet) => writeResults(sheet, results, keepsForm ? box : undefined))
  notify(
    isSingle(box)
      ? 'Đã tính cho cột phía trên ô đang chọn'
      : box.r0 === box.r1
        ? 'Đã ghi kết quả ngay bên phải vùng chọn'
        : `Đã ghi kết quả ngay dưới vùng chọn (${results.cells.length} ô)`,
  )
}

/** One formula for each row, in the column on the right; a column that is taken makes room when the teacher agrees. */
export async function formulaRight(make: RowFormula, title?: string, fmt?: CellStyle['fmt']): Promise<void> {
  const { engine, box, hidden } = work()
  const results = resultsRight(engine, box, hidden, make, title)
  const letters = columnLetters(box.c1 + 1)
  const isInserting =
    results.taken > 0 &&
    (await agree({
      title: 'Chèn cột mới?',
      text: `Cột ${letters} bên phải đã có dữ liệu ở ${results.taken} ô. Chèn cột mới để ghi kết quả?`,
      yes: 'Chèn cột mới',
    }))
  if (results.taken && !isInserting) return
  updateSheet((sheet) => {
    const roomy = isInserting ? insertColumn(sheet, box.c1 + 1) : sheet
    const titles = results.title && !cellAt(roomy, results.title.r, results.title.c)?.v ? [results.title] : []
    const next = setMany(roomy, [...titles, ...results.cells])
    const column = { ...box, c0: box.c1 + 1, c1: box.c1 + 1 }
    const written = results.cells.map(({ r }) => r)
    return fmt ? setStyle(next, written, column, { fmt }) : next
  })
  notify(`Đã ghi ${results.cells.length} kết quả sang cột ${letters}`)
}

function sort(isFalling: boolean): void {
  const { engine, box } = work()
  const sorted = sortRows(engine, box, isFalling)
  if (typeof sorted === 'string') notify(sorted)
  else updateSheet(() => sorted)
}

function filterEqual(): void {
  const { engine, sheet, box } = work()
  const text = engine.text(box.r0, box.c0)
  updateSheet(() => ({ ...sheet, filter: { col: box.c0, from: dataStartRow(sheet), vals: [text] } }))
  notify(`Đang lọc cột ${columnLetters(box.c0)} = "${text || '(trống)'}" – gõ "bỏ lọc" để hiện lại`)
}

async function filterByText(): Promise<void> {
  const { sheet, box } = work()
  const text = await askText({
    title: 'Lọc theo chữ',
    label: `Hiện các hàng có cột ${columnLetters(box.c0)} chứa chữ:`,
    button: 'Lọc',
  })
  if (text === null) return
  updateSheet(() => ({ ...sheet, filter: { col: box.c0, from: dataStartRow(sheet), vals: [`~${text}`] } }))
}

function dropDuplicates(): void {
  const { sheet, count } = withoutDuplicates(work().engine)
  updateSheet(() => sheet)
  notify(count ? `Đã xóa ${count} hàng trùng` : 'Không có hàng nào trùng')
}

let lastSearch = ''

const askSearch = async (title: string): Promise<string | null> => {
  const text = await askText({ title, label: 'Tìm chữ / số:', value: lastSearch, button: 'Tìm' })
  if (text) lastSearch = text
  return text
}

async function find(): Promise<void> {
  const { engine } = work()
  const text = await askSearch('Tìm trong bảng')
  if (!text) return
  const found = findCells(engine, text)
  if (!found.length) return notify(`Không thấy "${text}"`)
  const { r0, c0 } = onDesk().selection
  const next = found.find(({ row, column }) => row > r0 || (row === r0 && column > c0)) ?? found[0]
  select(cellSelection(next.row, next.column))
  notify(`Thấy ${found.length} ô có "${text}" – gõ lại lệnh Tìm để sang ô tiếp theo`)
}

async function replace(): Promise<void> {
  const { engine } = work()
  const text = await askSearch('Tìm và thay thế')
  if (!text) return
  const next = await askText({
    title: 'Thay thế',
    label: `Thay "${text}" bằng:`,
    button: 'Thay tất cả',
    mayBeEmpty: true,
  })
  if (next === null) return
  const { sheet, count } = replaceText(engine, text, next)
  updateSheet(() => sheet)
  notify(`Đã thay ${count} ô`)
}

function colour(op: ConditionalRule['op'], value: string): void {
  const { box, sheet } = work()
  if (!isSingle(box)) updateSheet(() => addRule(sheet, box, op, value))
  notify(
    isSingle(box)
      ? 'Chọn vùng cần tô (vd cả cột điểm) rồi gõ lại lệnh'
      : 'Đã đặt tô màu tự động – sửa số liệu là màu tự đổi',
  )
}

function mergeCells(): void {
  const { sheet, box } = work()
  if (isSingle(box)) notify('Chọn từ 2 ô trở lên để gộp')
  else {
    updateSheet(() => merge(sheet, box))
    select(cellSelection(box.r0, box.c0))
  }
}

function showBands(): void {
  const { engine, box } = work()
  const bands = markBands(engine, box)
  if (!bands) {
    notify('Chọn cột điểm trước')
    return
  }
  updateSheet(() => bands.sheet)
  select(bands.chart)
  setDesk({ chart: 'bar' })
  notify('Đã lập bảng phổ điểm và vẽ biểu đồ')
}

export async function renameSheet(id = activeSheet().id): Promise<void> {
  const sheet = sheetBook().sheets?.find((each) => each.id === id)
  if (!sheet) return
  const name = await askText({
    title: 'Đổi tên trang tính',
    label: 'Tên trang tính',
    value: sheet.name,
    button: 'Đổi tên',
  })
  const { sheets } = sheetBook()
  if (name && sheets)
    changeSheets(
      sheets.map((each) => (each.id === id ? { ...each, name } : each)),
      id,
      'đổi tên trang tính',
    )
}

export async function deleteSheet(): Promise<void> {
  const { id, name } = activeSheet()
  const yes = await agree({ title: 'Xóa trang tính', text: `Xóa trang tính "${name}"?`, yes: 'Xóa' })
  const left = sheetBook().sheets?.filter((sheet) => sheet.id !== id)
  if (!yes || !left) return
  changeSheets(left, left[0]?.id ?? '', `xóa trang tính "${name}"`)
  if (!left.length) setDesk({ dialog: 'new' })
}

export function addSheets(added: readonly SheetModel[], done: string): void {
  commitEdit()
  changeSheets([...(sheetBook().sheets ?? []), ...added], added[0].id, done)
  setDesk({ dialog: null })
  select(cellSelection(0, 0))
}

function step(isForth: boolean): void {
  commitEdit()
  const done = takeStep(isForth)
  if (done) notify(isForth ? `Đã làm lại: ${done}` : `Đã hoàn tác: ${done} (Ctrl+Y để làm lại)`)
}

export const undo = (): void => step(false)
export const redo = (): void => step(true)

const showChart = (kind: SheetChartKind): void => {
  commitEdit()
  setDesk({ chart: kind })
}

/** The open document behind the screen takes tables and charts. */
let openDocument: (html: string) => void = () => {}
export const setDocument = (insert: typeof openDocument): void => {
  openDocument = insert
}

function insertHtml(html: string): void {
  openDocument(html)
  // The text took the focus with it.
  focusSheet()
}

export function insertChart(svg: string): void {
  const source = `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(svg))}`
  insertHtml(centred(`<img src="${source}">`))
  notify('Đã chèn biểu đồ vào tài liệu')
}

/** A larger table would keep the document busy for minutes. */
const MOST_CELLS = 6000

function insertTable(): void {
  const { engine, sheet, box, hidden } = work()
  const used = usedRange(sheet)
  const whole = { r0: 0, c0: 0, r1: Math.max(0, used.rows - 1), c1: Math.max(0, used.cols - 1) }
  const block = isOneCell(sheet, box) ? whole : box
  const rows = rowsOf(block, hidden)
  if (rows.length * (block.c1 - block.c0 + 1) > MOST_CELLS) {
    notify('Vùng này quá lớn cho một tài liệu. Thầy/cô chọn một vùng nhỏ hơn rồi bấm lại.')
    return
  }
  insertHtml(selectionToHtml(engine, rows, block))
  notify('Đã chèn bảng vào tài liệu')
}

const columnsOf = ({ c0, c1 }: Box) => Array.from({ length: c1 - c0 + 1 }, (_, i) => c0 + i)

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
  sortAsc: () => sort(false),
  sortDesc: () => sort(true),
  filterEq: filterEqual,
  filterHas: filterByText,
  unfilter: () => apply(({ sheet }) => (sheet.filter ? { ...sheet, filter: null } : sheet)),
  dedupe: dropDuplicates,
  find,
  replace,
  stt: () => apply(({ sheet, rows, box }) => numberRows(sheet, rows, box)),
  filldown: () => apply(({ sheet, rows, box }) => fill(sheet, rows, box, true)),
  fillright: () => apply(({ sheet, rows, box }) => fill(sheet, rows, box, false)),
  rowAbove: () => apply(({ sheet, box }) => insertRow(sheet, box.r0, false)),
  rowBelow: () => apply(({ sheet, box }) => insertRow(sheet, box.r1, true)),
  delRow: () => apply(({ sheet, rows }) => deleteRows(sheet, rows)),
  colLeft: () => apply(({ sheet, box }) => insertColumn(sheet, box.c0)),
  delCol: () => apply(({ sheet, box }) => deleteColumns(sheet, columnsOf(box))),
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

export type SheetAction = keyof typeof ACTIONS | `cf:${string}:${string}` | `chart:${SheetChartKind}`

export function runSheetAction(name: SheetAction): void {
  const [kind, op, ...value] = name.split(':')
  if (kind === 'chart') showChart(op as SheetChartKind)
  else if (name === 'cf:clear:') {
    apply(({ sheet, box }) => clearRules(sheet, box))
    notify('Đã bỏ tô màu tự động ở vùng chọn')
  } else if (kind === 'cf') colour(op as ConditionalRule['op'], value.join(':'))
  else ACTIONS[name as keyof typeof ACTIONS]()
}
