import type { Term } from '../bank/curriculum/terms'
import type { BankQuestion } from '../bank/record'
import type { BankTool } from '../bank/screen/openDialog'
import type { PanelId } from '../classes/screen/screen'
import type { QuestionPoints } from '../exams/dossier/dossier'
import type { GivenAnswer } from '../exams/reading/answerMemo'
import type { DocQuestion } from '../exams/reading/docQuestions'
import type { FunctionMode } from '../figures/functionModel'
import type { FigureKind } from '../figures/types'
import type { StudioStart } from '../latex/studio/LatexStudio'
import type { LessonTool } from '../live/slides/LessonTools'
import type { KhtnStart, KhtnTab } from '../science/toolbox/KhtnLib'
import type { TaughtLesson } from '../stage/lessons/taught'

export interface FormulaToEdit {
  /** Where it stands in the document; null for a new one. */
  pos: number | null
  latex: string
  display: boolean
  /** A formula with gaps to start from. */
  template?: string
  /** What was typed in the text for it. */
  typed?: string
}

export interface FigureToEdit {
  /** Where it stands in the document; null for a new one. */
  pos: number | null
  /** The text that it is built from. */
  source: string
  model: unknown
}

/** The screens behind the doors, and what each is opened with. None compiles before a command names it with its door. */
export interface RoomArgs {
  /** With `place` the picked questions take the place of the question that stands there. */
  bank: { tool?: BankTool; place?: { pos: number; number: number } }
  matrix: { grade?: number } | undefined
  outline: { grade?: number; term?: Term } | undefined
  themes: { grade?: number } | undefined
  practice: undefined
  dossier: { given?: ReadonlyMap<number, GivenAnswer> }
  examSet: { codes: boolean; savedAs?: string }
  liveBoard: undefined
  /** With a `tool` that one opens over them. */
  slides: { tool?: LessonTool } | undefined
  lessonCheck: undefined
  /** The questions of the open document, from which lessons are made; with `autoOpen` a saved lesson begins at once. */
  coTeacher: { questions: readonly DocQuestion[]; autoOpen?: { id: string; n: number } }
  simulations: { questions: readonly DocQuestion[] }
  recorder: undefined
  /** With the `title`, `minutes` and `points` of the document that the questions come from. */
  publishExam: {
    questions: readonly BankQuestion[]
    title?: string
    minutes?: number
    points?: QuestionPoints
  }
  /** With `code` the papers of that exam. */
  essays: { code?: string }
  sheetGrading: undefined
  /** With `code` the results of that exam, with `isMap` the map of what pupils can't do yet. */
  examResults: { code?: string; isMap?: boolean }
  classBook: { panel?: PanelId }
  timetable: undefined
  mail: undefined
  forms: undefined
  cashBook: undefined
  accounting: undefined
  spreadsheet: undefined
  latexStudio: { start?: StudioStart }
}

export type RoomId = keyof RoomArgs

/** The dialogs of the open document and of the program. */
interface DialogArgs {
  newDocument: undefined
  normalize: undefined
  quickFormula: FormulaToEdit & { x: number; y: number }
  formula: FormulaToEdit
  function: FigureToEdit & { mode: FunctionMode }
  solid: FigureToEdit
  figure: FigureToEdit & { kind?: FigureKind }
  library: undefined
  /** An equation takes the place of the formula at `pos`. */
  khtnLib: { tab: KhtnTab; pos?: number } & KhtnStart
  pageSetup: undefined
  watermark: undefined
  guide: undefined
  /** With a `question` it answers that at once. */
  assistant: { question?: string }
  role: undefined
  roleHome: undefined
  /** A lesson that the co-teacher gives; it lies over the room in which it was made. */
  stage: { taught: TaughtLesson }
}

export interface ScreenArgs extends RoomArgs, DialogArgs {}

export type ScreenId = keyof ScreenArgs
