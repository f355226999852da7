import { FUNCTIONS } from '../functions'
import { type Box, parseCellAddress } from '../values/addresses'
import type { NumberForm, SheetCell, SheetModel } from '../values/sheet'
import { formatCellValue, formOf, typedValue } from '../values/shown'
import { CYCLE, FAILED, FormulaError, WRONG_VALUE } from './errors'
import { CHOICE_NAMES, Evaluation, type Surroundings } from './evaluate'
import { FormulaCell } from './formulaCell'
import { givesDay } from './givesDay'
import type { Block, Value } from './operands'
import { patternOf, type Reference } from './parse'
import { Area, type Grid, Ranges } from './ranges'

/** Formulas that need each other, one within the other, on the engine's stack. */
const DEEPEST = 300

/** No spreadsheet program has rows below. */
const LAST_ROW = 2 ** 20 - 1

/** From here on it is quicker to read the sheet anew. */
const MANY_CHANGES = 20_000

/** Cells that are added up in no time. */
const SHORT_RANGE = 500

/** Marking so many formulas delays no frame. */
const AT_ONCE = 3000

/** How many formulas are computed between two looks at the clock. */
const BETWEEN_LOOKS = 32

/** Ends what is being computed: another formula has to be first, or time is up. */
class Interruption {
  constructor(readonly needs: FormulaCell | null) {}
}

const rowOf = (reference: Reference, from: number) => reference.row + (reference.isRowFixed ? 0 : from)
const columnOf = (reference: Reference, from: number) =>
  reference.column + (reference.isColumnFixed ? 0 : from)

/** A formula's view of the sheet from its own cell. */
class Place implements Surroundings {
  readonly functions = FUNCTIONS

  constructor(
    readonly grid: Grid,
    readonly own: FormulaCell,
  ) {}

  cell(reference: Reference): Value {
    return this.grid.at(rowOf(reference, this.own.row), columnOf(reference, this.own.column))
  }

  single(reference: Reference): Block {
    const [row, column] = [rowOf(reference, this.own.row), columnOf(reference, this.own.column)]
    return new Area(this.grid, { r0: row, c0: column, r1: row, c1: column })
  }

  range(place: number): Block {
    return this.own.ranges[place]
  }

  beside(block: Block): Value {
    if (!(block instanceof Area) || (block.rows === 1 && block.columns === 1)) return block.at(0, 0)
    const row = block.rows === 1 ? 0 : this.own.row - block.box.r0
    const column = block.columns === 1 ? 0 : this.own.column - block.box.c0
    const isBeside = (block.rows === 1 || block.columns === 1) && row >= 0 && column >= 0
    if (!isBeside || row >= block.rows || column >= block.columns) throw WRONG_VALUE
    return block.at(row, column)
  }
}

/**
 * Gives every cell of a sheet its value. A formula is computed when someone asks for it, and again only when
 * something changed that it needs.
 */
export class FormulaEngine implements Grid {
  #sheet: SheetModel
  /** What the cells hold; rows are read when they are first needed. */
  #rows: (Value | FormulaCell | undefined)[][] = []
  /** By the row and the column of the cell that they name. */
  #readers: (FormulaCell[] | undefined)[][] = []
  #ranges = new Ranges(this)
  /** Their values change by themselves. */
  #volatile: FormulaCell[] = []
  #change = 0
  /** What needs these cells isn't marked yet. */
  #changed: { row: number; column: number }[] = []
  /** Formulas that are being computed; each needs the next one. */
  readonly #path: FormulaCell[] = []
  #depth = 0
  #deadline = Number.POSITIVE_INFINITY
  #computed = 0
  /** Formulas that are still to be computed, and the first row whose formulas aren't among them yet. */
  #waiting: FormulaCell[] = []
  #unread = 0

  constructor(sheet: SheetModel) {
    this.#sheet = sheet
  }

  get sheet(): SheetModel {
    return this.#sheet
  }

  get height(): number {
    return this.#sheet.cells.length
  }

  get width(): number {
    return this.#sheet.cols
  }

  /** The value of C5 or of a row and column; a failure is a value too. */
  value(address: string): Value {
    const [row, column] = parseCellAddress(address) ?? [-1, -1]
    return this.at(row, column)
  }

  /** What the cell shows. */
  shown(address: string): string {
    const [row, column] = parseCellAddress(address) ?? [-1, -1]
    return this.text(row, column)
  }

  at(row: number, column: number): Value {
    if (this.#changed.length) this.#spread()
    const slot = (this.#rows[row] ?? this.#read(row))[column]
    if (slot === undefined) return null
    if (!(slot instanceof FormulaCell)) return slot
    return slot.progress === 'done' && slot.value !== CYCLE ? (slot.value as Value) : this.#compute(slot)
  }

  text(row: number, column: number): string {
    return this.#asText(this.at(row, column), row, column)
  }

  /** The value that is known so far; undefined before there was one. Nothing is computed, so a drawing never waits. */
  known(row: number, column: number): Value | undefined {
    const slot = (this.#rows[row] ?? this.#read(row))[column]
    return slot instanceof FormulaCell ? slot.value : (slot ?? null)
  }

  knownText(row: number, column: number): string {
    const value = this.known(row, column)
    return value === undefined ? '…' : this.#asText(value, row, column)
  }

  #asText(value: Value, row: number, column: number): string {
    return value instanceof FormulaError ? value.code : formatCellValue(value, this.formAt(row, column))
  }

  /** How the cell shows a number. A formula that gives a day shows one without being told. */
  formAt(row: number, column: number, depth = 0): NumberForm | undefined {
    const cell = this.#sheet.cells[row]?.[column]
    const form = cell && formOf(cell)
    const slot = this.#rows[row]?.[column]
    if ((form !== undefined && form !== 'gen') || !(slot instanceof FormulaCell)) return form
    const isDayAt = (reference: Reference, deeper: number) =>
      this.formAt(rowOf(reference, row), columnOf(reference, column), deeper) === 'date'
    return givesDay(slot.formula.root, isDayAt, depth) ? 'date' : form
  }

  /** Follows the sheet to its next state. Values that need nothing of what changed stay. */
  update(sheet: SheetModel): void {
    const before = this.#sheet
    this.#sheet = sheet
    if (sheet === before) return
    this.#spread()
    this.#change++
    const changed: [row: number, column: number][] = []
    const height = Math.max(before.cells.length, sheet.cells.length)
    for (let row = 0; row < height; row++) {
      const [old, next] = [before.cells[row], sheet.cells[row]]
      if (old === next || !this.#rows[row]) continue
      const width = Math.max(old?.length ?? 0, next?.length ?? 0)
      for (let column = 0; column < width; column++)
        if (!holdsTheSame(old?.[column], next?.[column])) changed.push([row, column])
    }
    if (changed.length > MANY_CHANGES) {
      this.#forget()
      return
    }
    for (const [row, column] of changed) {
      const slots = this.#rows[row] === NOTHING ? [] : this.#rows[row]
      this.#rows[row] = slots
      const old = slots[column]
      if (old instanceof FormulaCell) old.isGone = true
      const next = this.#slotOf(sheet.cells[row]?.[column], row, column)
      if (next instanceof FormulaCell) {
        // The old value is shown until the new one is there.
        next.value = old instanceof FormulaCell ? old.value : undefined
        this.#waiting.push(next)
      }
      slots[column] = next
      this.#changed.push({ row, column })
    }
    for (const cell of this.#volatile) if (this.#touch(cell)) this.#changed.push(cell)
    this.#volatile = this.#volatile.filter(({ isGone }) => !isGone)
    this.#spread(AT_ONCE)
  }

  /** Computes what is still missing, for so many milliseconds; false when more is left. */
  work(milliseconds: number): boolean {
    return this.#within(milliseconds, () => {
      while (!this.#spread(AT_ONCE)) this.#lookAtClock()
      for (;;) {
        const cell = this.#waiting.at(-1)
        if (cell) {
          if (!cell.isGone && cell.progress !== 'done') this.#compute(cell)
          this.#waiting.pop()
        } else if (this.#unread < this.height) {
          const slots = this.#rows[this.#unread] ?? this.#read(this.#unread)
          for (const slot of slots) if (slot instanceof FormulaCell) this.#waiting.push(slot)
          this.#unread++
          if (this.#unread % BETWEEN_LOOKS === 0) this.#lookAtClock()
        } else return
      }
    })
  }

  /**
   * Computes what is seen before all else, but for formulas that need half the sheet: they would hold up the others.
   * After a change that half the sheet needs, the change itself is shown first.
   */
  workOn(rows: readonly number[], columns: readonly number[], milliseconds: number): void {
    if (this.#changed.length) return
    this.#within(milliseconds, () => {
      for (const row of rows)
        for (const column of columns) {
          const slot = (this.#rows[row] ?? this.#read(row))[column]
          if (!(slot instanceof FormulaCell) || slot.progress === 'done') continue
          if (slot.ranges.every((range) => range.rows * range.columns <= SHORT_RANGE)) this.#compute(slot)
        }
    })
  }

  /** Whether the work was done before its time was over. */
  #within(milliseconds: number, work: () => void): boolean {
    this.#deadline = performance.now() + milliseconds
    try {
      work()
      return true
    } catch (error) {
      if (!(error instanceof Interruption)) throw error
      return false
    } finally {
      this.#deadline = Number.POSITIVE_INFINITY
    }
  }

  #forget(): void {
    this.#rows = []
    this.#readers = []
    this.#ranges = new Ranges(this)
    this.#volatile = []
    this.#changed = []
    this.#waiting = []
    this.#unread = 0
  }

  #read(row: number): (Value | FormulaCell | undefined)[] {
    const cells = this.#sheet.cells[row]
    if (!cells) {
      if (row >= 0 && row < this.height) this.#rows[row] = NOTHING
      return NOTHING
    }
    const slots = cells.map((cell, column) => this.#slotOf(cell, row, column))
    this.#rows[row] = slots
    return slots
  }

  #slotOf(cell: SheetCell | undefined, row: number, column: number): Value | FormulaCell | undefined {
    if (!cell?.v) return undefined
    if (cell.v[0] !== '=') return typedValue(cell) ?? undefined
    const formula = patternOf(cell.v.slice(1), row, column)
    if (cell.last !== undefined && !isUnderstood(formula.calls)) return cell.last
    const ranges = formula.ranges.map(([from, to]) => this.#ranges.take(boxBetween(from, to, row, column)))
    const own = new FormulaCell(row, column, formula, ranges)
    for (const range of ranges) range.readers.push(own)
    for (const reference of formula.cells) {
      const [at, under] = [rowOf(reference, row), columnOf(reference, column)]
      if (at > LAST_ROW) continue
      this.#readers[at] ??= []
      this.#readers[at][under] ??= []
      this.#readers[at][under].push(own)
    }
    if (formula.isVolatile) this.#volatile.push(own)
    return own
  }

  /** Marks what needs the changed cells to be computed again, at most so many of them; true when all are marked. */
  #spread(most = Number.POSITIVE_INFINITY): boolean {
    const touch = (cell: FormulaCell) => {
      if (this.#touch(cell)) this.#changed.push(cell)
    }
    const touchReaders = (area: Area) => {
      if (area.change === this.#change) return
      area.change = this.#change
      area.forget()
      area.readers.forEach(touch)
    }
    for (let count = 0; count < most; count++) {
      const cell = this.#changed.pop()
      if (!cell) return true
      this.#readers[cell.row]?.[cell.column]?.forEach(touch)
      this.#ranges.eachWith(cell.row, cell.column, touchReaders)
    }
    return this.#changed.length === 0
  }

  #touch(cell: FormulaCell): boolean {
    if (cell.isGone || cell.progress !== 'done') return false
    cell.progress = 'waiting'
    cell.circle = null
    this.#waiting.push(cell)
    return true
  }

  /** Formulas that need each other in a long chain would exhaust the stack: it is left, and each goes on when its need is met. */
  #compute(cell: FormulaCell): Value {
    const circle = openCircle(cell)
    if (circle) this.#close(circle)
    if (circle || cell.progress === 'done') return CYCLE
    if (++this.#computed % BETWEEN_LOOKS === 0) this.#lookAtClock()
    if (this.#depth === DEEPEST) throw new Interruption(cell)
    if (this.#depth > 0) return this.#evaluate(cell)
    let next = cell
    for (;;) {
      try {
        this.#evaluate(next)
      } catch (error) {
        if (!(error instanceof Interruption) || !error.needs) {
          for (const each of this.#path.splice(0)) {
            each.progress = 'waiting'
            each.circle = null
          }
          throw error
        }
        next = error.needs
        continue
      }
      const waiting = this.#path.pop()
      if (!waiting) return cell.value as Value
      waiting.progress = 'waiting'
      next = waiting
    }
  }

  /** All from this formula on need themselves; who belongs to a wider circle stays in it. */
  #close(circle: FormulaCell): void {
    for (let i = circle.place; i < this.#path.length; i++) {
      const known = this.#path[i].circle && openCircle(this.#path[i].circle as FormulaCell)
      if (!known || known.place > circle.place) this.#path[i].circle = circle
    }
  }

  #lookAtClock(): void {
    if (performance.now() > this.#deadline) throw new Interruption(null)
  }

  #evaluate(cell: FormulaCell): Value {
    cell.progress = 'computing'
    cell.place = this.#path.push(cell) - 1
    this.#depth++
    let value: Value
    try {
      // What names an empty cell shows 0, as everywhere.
      value = new Evaluation(new Place(this, cell)).value(cell.formula.root) ?? 0
    } catch (error) {
      if (error instanceof Interruption) throw error
      value = error instanceof FormulaError ? error : FAILED
    } finally {
      this.#depth--
    }
    this.#path.pop()
    cell.progress = 'done'
    cell.value = cell.circle ? CYCLE : value
    return cell.value
  }
}

const NOTHING: never[] = []

/**
 * The formula that is being computed and needs this one, which needs it in turn. Without the way through formulas
 * that are done already it would depend on the order of asking who belongs to a circle.
 */
function openCircle(cell: FormulaCell): FormulaCell | null {
  let at = cell
  while (at.progress === 'done' && at.circle && at.circle !== at) at = at.circle
  return at.progress === 'computing' ? at : null
}

const holdsTheSame = (a: SheetCell | undefined, b: SheetCell | undefined): boolean =>
  a === b ||
  ((a?.v ?? '') === (b?.v ?? '') && (a?.s?.fmt === 'text') === (b?.s?.fmt === 'text') && a?.last === b?.last)

/** Whether all functions of a formula are known here. */
export const isUnderstood = (calls: readonly string[] | null): boolean =>
  calls?.every((name) => Object.hasOwn(FUNCTIONS, name) || CHOICE_NAMES.includes(name)) ?? false

function boxBetween(from: Reference, to: Reference, row: number, column: number): Box {
  const rows = [rowOf(from, row), rowOf(to, row)].map((each) => Math.min(each, LAST_ROW))
  const columns = [columnOf(from, column), columnOf(to, column)]
  return { r0: Math.min(...rows), c0: Math.min(...columns), r1: Math.max(...rows), c1: Math.max(...columns) }
}
