import type { Term } from '../bank/curriculum/terms'
import type { FunctionMode } from '../figures/functionModel'
import type { FigureKind } from '../figures/types'
import type { BankAsk } from './bank/bankAsk'

/** One reply of the assistant. */
export interface AssistantCard {
  text: string
  /** LaTeX, shown below the text. */
  math?: string
  steps?: readonly string[]
  /** Shown as buttons. */
  acts?: readonly AssistantAction[]
  /** Done at once, without a click: only ever what the teacher has asked for. */
  auto?: AssistantAction
  tip?: string
  /** What may be asked next. */
  follow?: readonly string[]
}

/** One thing that the program does for the teacher. */
export type AssistantAction = { label: string } & Deed

export type Deed =
  /** A command, by its id. */
  | { act: 'command'; arg: string }
  /** A part of a command's screen. */
  | { act: 'open'; arg: Target }
  /** A tool of the bank that begins with a grade or a term. */
  | { act: 'prepare'; arg: { tool: 'outline' | 'matrix' | 'themes'; grade?: number; term?: Term } }
  /** Shows where the button of a command stands. */
  | { act: 'point'; arg: string }
  | { act: 'insertMath'; arg: string }
  | { act: 'copy'; arg: string }
  | { act: 'fnInsert'; arg: { mode: FunctionMode; src: string } }
  /** The dialog of a solid or figure, with its problem in it. */
  | { act: 'solid'; arg: string }
  | { act: 'figure'; arg: { kind: FigureKind; src: string } }
  /** The tool that balances it. */
  | { act: 'equation'; arg: string }
  | { act: 'question'; arg: { k: QuestionKind; n: number } }
  | { act: 'bankStat'; arg: Pick<BankAsk, 'topicIds' | 'chapterIds' | 'grade'> }
  | { act: 'bankBuild'; arg: BankAsk }
  /** Another question to the assistant. */
  | { act: 'ask'; arg: string }

/** Tools of the bank, tabs of the class book, kinds of figures. */
export type Target =
  'bank:import' | 'bank:clean' | 'students:dd' | 'students:diem' | 'students:hp' | `figure:${FigureKind}`

export type QuestionKind = 'mcq' | 'tf' | 'short' | 'essay'
