import { existsSync } from 'node:fs'
import { dirname, extname } from 'node:path'

export interface FileFilter {
  name: string
  /** Without the dot. */
  extensions: string[]
}

/** A folder's path, or one of the user's own folders. */
export type Place = 'Documents' | 'Pictures' | 'Downloads' | (string & {})

/** Where a dialog opens for a document that has such a file. */
export const folderBeside = (path?: string | null): Place => (path ? dirname(path) : 'Documents')

/** The questions that the computer's own dialogs ask; tests put their own answers in their place. */
export interface Dialogs {
  /** The chosen files; empty when cancelled. */
  openFiles(question: { title: string; filters: FileFilter[]; many?: boolean }): Promise<string[]>
  /** The chosen path, with the filter's extension or, when it was typed or chosen, that of `also`; null when cancelled. */
  saveFile(question: {
    place: Place
    name: string
    filter: FileFilter
    also?: FileFilter
  }): Promise<string | null>
  chooseFolder(question: { title: string; button?: string; place?: Place }): Promise<string | null>
  /** The number of the chosen button. The first is the usual answer, closing the dialog means the last. */
  ask(question: { text: string; detail?: string; buttons: string[] }): Promise<number>
  /** A line of text; null when cancelled. */
  askText(question: { message: string; value: string }): Promise<string | null>
  /** Cancels what is open, where the program's window may hide it. */
  giveWay?(): void
}

/** The chosen path with its ending. The dialog has asked about an existing file of the name as it was typed alone. */
export async function withEnding(
  dialogs: Dialogs,
  chosen: string,
  { extensions: [ending] }: FileFilter,
  also?: FileFilter,
): Promise<string | null> {
  if (!ending) return chosen
  const endsWith = (name: string, wanted: string) => extname(name).toLowerCase() === `.${wanted}`
  const isUsual = endsWith(chosen, ending)
  // Windows adds its ending to those that no program on the computer opens.
  const typed = isUsual ? chosen.slice(0, -ending.length - 1) : chosen
  const isOther = also !== undefined && endsWith(typed, also.extensions[0])
  if (isOther ? !isUsual : isUsual) return chosen
  const path = isOther ? typed : `${chosen}.${ending}`
  const taken =
    existsSync(path) &&
    (await dialogs.ask({ text: 'File này đã có. Thay bằng file mới?', buttons: ['Thay', 'Hủy'] }))
  return taken ? null : path
}

/** Something went wrong, and this says what to do next. */
export const tell = (dialogs: Dialogs, text: string, detail?: string) =>
  dialogs.ask({ text, detail, buttons: ['Đóng'] })
