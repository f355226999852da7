import type { Editor } from '@tiptap/core'
import type { ComponentType } from 'react'
import type { EditorHtml } from '../editor/document/types'

export interface LetterPaperProps {
  /** What stands on it at first. */
  html: EditorHtml
  placeholder: string
  /** The CSS of the letter's font; empty for the ordinary one. */
  font: string
  /** The editor, once it is there. */
  onReady: (editor: Editor) => void
}

/** The sheet that letters are written on, with the program's own ribbon over it: whoever opens the mailbox lends it. */
export type LetterPaper = ComponentType<LetterPaperProps>
