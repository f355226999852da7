import { foldVietnamese } from '../../common/vietnamese'
import type { CommandRow, SheetCommand } from './command'
import { DATA } from './data'
import { LOOKS } from './looks'
import { RECKONING } from './reckoning'
import { CHARTS, COLOURS, FILES, ROWS } from './sheetCommands'

const GROUPS: readonly (readonly [title: string, commands: readonly CommandRow[]])[] = [
  ['Định dạng', LOOKS],
  ['Dữ liệu', DATA],
  ['Tính toán', RECKONING],
  ['Hàng – cột', ROWS],
  ['Tô màu tự động', COLOURS],
  ['Biểu đồ', CHARTS],
  ['Tệp', FILES],
]

/** All that can be done by typing it. */
export const SHEET_COMMANDS: readonly SheetCommand[] = GROUPS.flatMap(([group, commands]) =>
  commands.map((command) => ({ ...command, group })),
)

/** Offered before anything is typed. */
const FAVOURITES =
  'sum avg sortDesc merge border money filterEq stt filldown docso age cf-lt rank dedupe header export'.split(
    ' ',
  )

const INDEX = SHEET_COMMANDS.map((command) => ({
  command,
  label: foldVietnamese(command.label),
  text: foldVietnamese(`${command.label} ${command.kw} ${command.group}`),
}))

const MOST = 12

/** The beginning of a word counts most, the first letters of a long word still count a little. */
function scoreOf(word: string, text: string): number {
  if (text.startsWith(word) || text.includes(` ${word}`)) return 3
  if (text.includes(word)) return 2
  return word.length >= 4 && text.includes(word.slice(0, 3)) ? 0.5 : 0
}

/** The commands that fit what was typed, with or without accents, the best first. */
export function searchSheetCommands(typed: string): SheetCommand[] {
  const query = foldVietnamese(typed).trim()
  if (!query) return FAVOURITES.map((id) => SHEET_COMMANDS.find((command) => command.id === id)!)
  const words = query.split(/\s+/)
  return INDEX.map(({ command, label, text }) => ({
    command,
    score: words.reduce((sum, word) => sum + scoreOf(word, text), label.includes(query) ? 4 : 0),
  }))
    .filter(({ score }) => score >= Math.max(2, 1.5 * words.length))
    .toSorted((a, b) => b.score - a.score)
    .slice(0, MOST)
    .map(({ command }) => command)
}
