import type { TextQuestion } from '../../common/ask'
import type { SheetChartKind } from '../charts/chartSvg'
import type { RowFormula } from '../operations/results'
import type { SheetAction } from '../screen/actions'
import type { Box } from '../values/addresses'
import type { CellStyle, ConditionalRule, NumberForm } from '../values/sheet'

/** What a command finds when it is chosen, and what it can do. */
export interface SheetCommandContext {
  /** The selected box. */
  sel: Box
  /** The cells of a column in the box's rows, such as C2:C40. */
  colRange: (column: number) => string
  /** The box's first column, as it stays when the formula is copied: $C$2:$C$40. */
  fixedRange: string
  /** The address of a cell. */
  a: (row: number, column: number) => string
  style: (patch: Partial<CellStyle>) => void
  toggle: (flag: 'b' | 'i' | 'u' | 'bd') => void
  setCell: (row: number, column: number, text: string) => void
  /** Opens the cell with a formula that the teacher adapts. */
  editWith: (text: string) => void
  ask: (question: Omit<TextQuestion, 'title'>) => Promise<string | null>
  notify: (text: string) => void
  formulaBelow: (name: string, extra?: string) => Promise<void>
  formulaRight: (make: RowFormula, title?: string, fmt?: NumberForm) => Promise<void>
  transform: (change: (text: string) => string) => void
  colour: (rule: Pick<ConditionalRule, 'op' | 'v'>) => void
  showChart: (kind: SheetChartKind) => void
  run: (action: SheetAction) => void
  /** What the command was found by: it may tell more, such as a limit. */
  typed: string
}

export interface SheetCommand {
  id: string
  /** The title of its group, which is searched too. */
  group: string
  label: string
  /** Other words for it, without accents. */
  kw: string
  /** Obeyed by the sheet itself. */
  keys?: string
  /** Takes something away, or reckons what may be meant otherwise: offered only to whoever asks for just that. */
  onlyAsked?: true
  /** Done to a column, which the wish may name by its title. */
  isOfColumn?: true
  /** What to select first. */
  hint?: string
  run: (context: SheetCommandContext) => unknown
}

export type CommandRow = Omit<SheetCommand, 'group'>

/** One result for each row from its cells in the first and the last selected column. */
export function ofTwoColumns(
  { sel, a, notify, formulaRight }: SheetCommandContext,
  need: string,
  title: string,
  make: (first: string, last: string) => string,
  fmt?: NumberForm,
): unknown {
  if (sel.c0 === sel.c1) return notify(need)
  return formulaRight((first, row) => make(first, a(row, sel.c1)), title, fmt)
}
