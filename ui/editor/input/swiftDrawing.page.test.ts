import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { documentExtensions } from '../document/extensions'
import { htmlToDoc } from '../document/html'
import type { EditorDoc } from '../document/types'
import { startOf } from '../questions/outline'

const open = (content: EditorDoc) =>
  new Editor({ element: document.body, extensions: documentExtensions(), content })

const QUESTIONS = 'PHẦN II/Câu 1. Xét/a) x/b) x/c) x/d) x/Câu 2. Xét/a) x/b) x/c) x/d'

test('whatever is written, the screen shows what the document holds, with the boxes of all its statements', () => {
  const editor = open(htmlToDoc(`<p>${QUESTIONS.replaceAll('/', '</p><p>')}</p>`))
  const boxes = (
    [
      [1, ' hình chóp'],
      [3, ' là số'],
      [10, ') x'],
      [0, 'I'],
    ] as const
  ).map(([block, text]) => {
    editor.commands.setTextSelection(startOf(editor.state.doc, block + 1) - 1)
    editor.view.dispatch(editor.state.tr.insertText(text))
    const opened = open(editor.getJSON() as EditorDoc)
    expect(editor.view.dom.innerHTML).toBe(opened.view.dom.innerHTML)
    opened.destroy()
    return editor.view.dom.querySelectorAll('.ans-box').length
  })
  expect(boxes).toEqual([4, 4, 8, 10])
  editor.destroy()
})
