import type { FigureKit } from './figureKit'

/** How formulas are written in the exercise library's own markup; every downloaded pack brings it along. */
export interface FormulaFormat {
  /** One element around the formula. */
  m(html: string): string
  frac(top: string, bottom: string): string
  sqrt(inside: string): string
  sys(first: string, second: string): string
}

export type Level = 'de' | 'tb' | 'kho'

export interface Question {
  level: Level
  lessonId?: string
  /** The question; of true/false questions `stem` holds what their statements are about. */
  q?: string
  stem?: string
  /** The right one comes first: whoever prints the question shuffles them. */
  options?: string[]
  items?: { text: string; isTrue: boolean }[]
  ans?: string
  solution?: string
  svgCenter?: string
  /** The same numbers every time. */
  fixed?: boolean
  /** The order in which statements stay. */
  _lockedItems?: number[]
}

/** Multiple choice, true/false, short answer, essay. */
export type Part = 1 | 2 | 3 | 4

export type ModuleConfig = {
  title: string
  term: 'hk1'
  chapterId: string
  lessonId: string
} & { [part in `genPart${Part}`]?: (seed?: number, level?: string) => Question[] }

/** What the page has that runs exercise modules, and what this pack adds to it. */
export interface ModulePage {
  registerTestoriumModule?(grade: string, id: string, config: ModuleConfig): unknown
  PEMBRA_EXAM_FMT?: FormulaFormat
  PEMBRA_THCS_SVG?: FigureKit
  /** No pack was downloaded: the formulas' markup is ours to write. */
  PEMBRA_ALONE?: boolean
  /** Only pages on which papers are put together have the rest. */
  TSRM_Engine?: { refreshTopicCheckboxes?(): void }
  PEMBRA_KNTT_CURRICULUM?: Record<string, PageChapter[]>
  PEMBRA_EXAM_MODULES?: Record<string, Record<string, unknown>>
  PBQ_PRESETS?: {
    defs?: Record<string, Preset>
    list(grade?: string, term?: string): unknown[]
    __thcs?: boolean
  }
  __PEMBRA_THCS_LOADED?: boolean
}

export interface PageChapter {
  chapterId: string
  chapterTitle: string
  terms: string[]
  level: 'thcs'
  lessons: { id: string; name: string; keywords: string[] }[]
}

/** An exam to be drawn from the modules: its minutes, and for each part how many questions of each level. */
export interface Preset {
  name: string
  desc: string
  tag: string
  time: number
  q: Partial<Record<`p${Part}`, Partial<Record<Level, number>>>>
}

export const page = globalThis as ModulePage

/** The kit that the page draws with: a downloaded pack may have brought its own. */
export const figures = (): FigureKit => page.PEMBRA_THCS_SVG!

/** The page's list of topics, where it has one, shows what was added. */
export function refreshTopics(): void {
  try {
    page.TSRM_Engine?.refreshTopicCheckboxes?.()
  } catch (error) {
    console.error(error)
  }
}
