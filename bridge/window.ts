import type { OpenedFile } from './files'
import { event, request } from './request'

/** Nothing is left; the document has unsaved changes to ask about; the user has decided to stay. */
export type ClosingAnswer = 'close' | 'ask' | 'stay'

export const window = {
  fullscreen: request<[on: boolean], boolean>('window:fullscreen'),
  /** A PNG of the main window, at a place the user chooses. */
  capture: request<[suggestedName?: string], string | null>('window:capture'),
  /** Opens a web or mail address with the system's own program. */
  openLink: request<[address: string], boolean>('window:open-link'),
  /** A second start of the program handed over its file. */
  onOpenFile: event<OpenedFile>('window:open-file'),
  /** The user closes a window that the page holds back: store what needs no question, then answer `readyToClose`. */
  onClosing: event<null>('window:closing'),
  readyToClose: request<[answer: ClosingAnswer], boolean>('window:ready-to-close'),
  /** The window is closing and the user wants to save first: save, then answer `saved`. */
  onSaveRequest: event<null>('window:save'),
  saved: request<[ok: boolean], boolean>('window:saved'),
  /** Asks for one line of text in a small window; null when cancelled. The page waits: see `promptSync`. */
  promptText: request<[message: string, value: string], string | null>('window:prompt'),
}
