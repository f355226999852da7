import type { ChainedCommands } from '@tiptap/core'
import type { App } from './app'

/** A change of the text at the selection. */
export type Change = (chain: ChainedCommands) => ChainedCommands

let latest: Change | undefined

/** Changes the text, and remembers how for the key that does the same elsewhere. */
export function changeText({ editor }: App, change: Change): boolean {
  latest = change
  return change(editor.chain().focus()).run()
}

export const changeAgain = (app: App): boolean => latest !== undefined && changeText(app, latest)
