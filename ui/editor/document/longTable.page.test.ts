import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { documentExtensions } from './extensions'
import { htmlToDoc } from './html'
import { pasteLongTable } from './longTable'

test('a long table is pasted part by part, until Escape, and taken back as a whole', async () => {
  const editor = new Editor({
    element: document.body.appendChild(document.createElement('div')),
    extensions: documentExtensions(),
  })
  const rows = () => editor.view.dom.querySelectorAll('tr').length
  const { content } = htmlToDoc(`<table>${'<tr><td>1</td><td>2</td></tr>'.repeat(50)}</table>`)
  const table = editor.schema.nodeFromJSON(content![0])

  const pasting = pasteLongTable(editor.view, table, 20)
  expect(rows()).toBe(10)
  await pasting
  expect(rows()).toBe(50)
  editor.commands.undo()
  expect(rows()).toBe(0)
  editor.commands.redo()
  expect(rows()).toBe(50)
  editor.commands.undo()

  const stopped = pasteLongTable(editor.view, table, 20)
  dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }))
  await stopped
  expect(rows()).toBe(10)
  editor.destroy()
})
