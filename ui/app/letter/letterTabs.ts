import { createElement } from 'react'
import { HANDWRITING_FONTS } from '../../mail/handwriting'
import { bank } from '../commands/bank'
import type { Command } from '../commands/command'
import { exam } from '../commands/exam'
import { file } from '../commands/file'
import { format } from '../commands/format'
import { math } from '../commands/math'
import { view } from '../commands/view'
import { FontSelect } from '../ribbon/controls'
import { type RibbonItem, type RibbonTab, TABS } from '../ribbon/tabs'

const IN_LETTERS = ['home', 'exam', 'insert', 'math']

/** They mean the open document: its pages, its file, the bank behind it. */
const OF_DOCUMENT: readonly RibbonItem[] = [
  view.find,
  view.replace,
  file.pageSetup,
  exam.normalize,
  bank.pick,
  math.autoMath,
]

const HANDS = HANDWRITING_FONTS.map(({ id }) => id).filter(Boolean)
const LetterFonts = () => createElement(FontSelect, { first: HANDS })

const ofLetter = (items: readonly RibbonItem[] = []): RibbonItem[] =>
  items
    .filter((item) => !OF_DOCUMENT.includes(item))
    .map((item) => (item === FontSelect ? LetterFonts : item))

/** The ribbon over a letter: the document's own, with all that changes a text. */
export const LETTER_TABS: readonly RibbonTab[] = TABS.filter(({ id }) => IN_LETTERS.includes(id)).map(
  (tab) => ({
    ...tab,
    groups: tab.groups
      .map(({ large, rows, ...group }) => ({
        ...group,
        large: large && ofLetter(large),
        rows: rows && ([ofLetter(rows[0]), ofLetter(rows[1])] as [RibbonItem[], RibbonItem[]]),
      }))
      .filter(({ large, rows }) => large?.length || rows?.flat().length),
  }),
)

const commands = new Set<unknown>([
  ...LETTER_TABS.flatMap(({ groups }) => groups).flatMap(({ large = [], rows = [] }) => [
    ...large,
    ...rows.flat(),
  ]),
  ...Object.values(format),
  view.guide,
])

/** Whether a command, by its key, works on a letter too. */
export const isForLetter = (command: Command): boolean => commands.has(command)
