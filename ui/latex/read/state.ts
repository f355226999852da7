import type { Flow } from './flow'
import { numeral } from './numerals'
import type { PreviewHtml, PreviewOptions, TikzJob } from './preview'

/** A command that the document defines itself. */
export interface Macro {
  body: string
  /** How many groups it takes. */
  parameters: number
  /** What the first of them says when it isn't given, in brackets. */
  usual?: string
}

/** An environment that the document defines itself: what stands before and after its body. */
export interface Environment {
  before: Macro
  after: string
}

export interface Caption {
  text: Flow
  /** None for theorems without a number. */
  counter?: string
}

export type Macros = Map<string, Macro>

export interface Heading {
  /** 0 for parts and chapters. */
  level: number
  text: PreviewHtml
}

/** One run of the renderer. */
export interface RenderState {
  readonly opts: PreviewOptions
  /** By their names with the backslash. */
  readonly macros: Macros
  readonly environments: Map<string, Environment>
  /** What the document calls its theorems and questions; theorems may share a counter. */
  readonly captions: Map<string, Caption>
  readonly colours: Map<string, string>
  readonly tikz: Map<string, TikzJob>
  /** What stands in front of every figure's own source. */
  tikzPre: string
  readonly warnings: Set<string>
  /** Questions, exercises, equations, chapters, sections…, each by its name in LaTeX. */
  readonly counters: Map<string, number>
  /** Counters that begin anew in each chapter or section. */
  readonly within: Map<string, string>
  /** Has chapters, each on a new page. */
  isBook: boolean
  /** Its chapters or sections count in letters. */
  isAppendix: boolean
  /** Whose caption comes next. */
  float: 'figure' | 'table' | null
  /** What `\ref` says of the last thing that was numbered, and of each label. */
  lastNumber: string
  readonly labels: Map<string, string>
  /** How the document wants the items of `tasks` labelled. */
  taskLabels: string
  /** The same for the items of `enumerate` on each level; those of 0 hold on all. */
  readonly itemLabels: Map<number, string>
  /** How many numbered lists stand around this place. */
  listLevel: number
  /** "Câu 3." as long as the text that it belongs to hasn't begun. */
  label: Flow
  readonly footnotes: PreviewHtml[]
  readonly heads: Heading[]
  readonly stats: { questions: number; math: number; figures: number }
  readonly meta: { title: PreviewHtml; author: PreviewHtml; date: PreviewHtml }
  /** Reads a piece of the source. */
  render(text: string): Flow
}

export const count = ({ counters }: RenderState, name: string, by = 1): number => {
  const value = (counters.get(name) ?? 0) + by
  counters.set(name, value)
  return value
}

const LEVELS = ['chapter', 'section', 'subsection', 'subsubsection']

/** "2.1": sections count within their chapter, when there are chapters. */
export const placeOf = ({ counters, isAppendix }: RenderState, level: string): string =>
  LEVELS.slice(counters.get('chapter') ? 0 : 1, LEVELS.indexOf(level) + 1)
    .map((name, i) => numeral(counters.get(name) ?? 0, isAppendix && !i ? 'A' : null))
    .join('.')

/** The number of the next theorem, equation or question, which `\label` remembers. */
export function nextNumber(state: RenderState, counter: string): string {
  const parent = state.within.get(counter)
  const place = parent ? placeOf(state, parent) : ''
  const own = count(state, place ? `${counter} ${place}` : counter)
  state.lastNumber = place ? `${place}.${own}` : String(own)
  return state.lastNumber
}
