import type { BankQuestion } from '../bank/record'
import type { BankTool } from '../bank/screen/openDialog'
import type { QuestionPoints } from '../exams/dossier/dossier'
import type { GivenAnswer } from '../exams/reading/answerMemo'
import type { FunctionMode } from '../figures/functionModel'
import type { FigureKind } from '../figures/types'

export interface FormulaToEdit {
  /** Where it stands in the document; null for a new one. */
  pos: number | null
  latex: string
  display: boolean
  /** A formula with gaps to start from. */
  template?: string
}

export interface FigureToEdit {
  /** Where it stands in the document; null for a new one. */
  pos: number | null
  /** The text that it is built from. */
  source: string
  model: unknown
}

/** The screens and dialogs, and what each is opened with. */
export interface ScreenArgs {
  newDocument: undefined
  /** With `place` the picked questions take the place of the question that stands there. */
  bank: { tool?: BankTool; place?: { pos: number; number: number } }
  normalize: undefined
  classBook: undefined
  timetable: undefined
  sheetGrading: undefined
  /** With the `title`, `minutes` and `points` of the document that the questions come from. */
  publishExam: {
    questions: readonly BankQuestion[]
    title?: string
    minutes?: number
    points?: Partial<QuestionPoints>
  }
  /** With `code` the results of that exam, with `isMap` the map of what pupils can't do yet. */
  examResults: { code?: string; isMap?: boolean }
  /** With `code` the papers of that exam. */
  essays: { code?: string }
  dossier: { given?: ReadonlyMap<number, GivenAnswer> }
  matrix: undefined
  outline: undefined
  themes: undefined
  examSet: { codes: boolean; savedAs?: string }
  quickFormula: FormulaToEdit & { x: number; y: number }
  formula: FormulaToEdit
  function: FigureToEdit & { mode: FunctionMode }
  solid: FigureToEdit
  figure: FigureToEdit & { kind?: FigureKind }
  library: undefined
  pageSetup: undefined
  watermark: undefined
  guide: undefined
  role: undefined
  roleHome: undefined
  practice: undefined
  liveBoard: undefined
  slides: undefined
  lessonCheck: undefined
}

export type ScreenId = keyof ScreenArgs
