import { createElement } from 'react'
import { HANDWRITING_FONTS } from '../../mail/handwriting'
import type { Command } from '../commands/command'
import { exam } from '../commands/exam'
import { format } from '../commands/format'
import { insert } from '../commands/insert'
import { math } from '../commands/math'
import { view } from '../commands/view'
import { FontSelect } from '../ribbon/controls'
import { type RibbonItem, type RibbonTab, TABS } from '../ribbon/tabs'

/** They change the text itself. All others mean the open document: its pages, its file, the papers made of it. */
const OF_TEXT = new Set<Command>([
  ...Object.values(format),
  ...Object.values(insert),
  math.quick,
  math.dialog,
  exam.mcq,
  exam.tf,
  exam.short,
  exam.essay,
  exam.solution,
  exam.choicesAuto,
  exam.choices4,
  exam.choices2,
  exam.choices1,
  exam.markAnswer,
  exam.renumber,
  exam.answerKey,
])

/** Whether a command, by its key, works on a letter too. */
export const isForLetter = (command: Command): boolean => OF_TEXT.has(command) || command === view.guide

const HANDS = HANDWRITING_FONTS.map(({ id }) => id).filter(Boolean)
const LetterFonts = () => createElement(FontSelect, { first: HANDS })

const ofLetter = (items: readonly RibbonItem[]): RibbonItem[] =>
  items
    .filter((item) => typeof item === 'function' || OF_TEXT.has(item))
    .map((item) => (item === FontSelect ? LetterFonts : item))

/** The ribbon over a letter: the document's own, with all that changes a text. */
export const LETTER_TABS: readonly RibbonTab[] = TABS.filter(({ id }) =>
  ['home', 'exam', 'insert', 'math'].includes(id),
).map((tab) => ({
  ...tab,
  groups: tab.groups
    .map(({ large, rows, ...group }) => ({
      ...group,
      large: large && ofLetter(large),
      rows: rows && ([ofLetter(rows[0]), ofLetter(rows[1])] as [RibbonItem[], RibbonItem[]]),
    }))
    .filter(({ large, rows }) => large?.length || rows?.flat().length),
}))
