import type { ChainedCommands } from '@tiptap/core'
import type { App } from './app'

/** A change of the text at the selection. */
export type Change = (chain: ChainedCommands) => ChainedCommands

let latest: Change | undefined

/** Changes the text, and remembers how for the key that does the same elsewhere. */
export function changeText({ editor }: App, change: Change): boolean {
  latest = change
  const { storedMarks } = editor.state
  return change(editor.chain().focus())
    .command(({ tr }) => {
      // Bold that was just switched on or off for what comes next stays so while the line is centred.
      if (storedMarks && tr.docChanged && !tr.storedMarksSet) tr.setStoredMarks(storedMarks)
      return true
    })
    .run()
}

export const changeAgain = (app: App): boolean => latest !== undefined && changeText(app, latest)
