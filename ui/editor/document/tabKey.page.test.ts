import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import '../page/content.css'
import { documentExtensions } from './extensions'
import { htmlToDoc } from './html'
import { TabKey } from './tabKey'

test('typed choices stand below each other behind a formula too, other text keeps its stops', () => {
  const element = document.body.appendChild(document.createElement('div'))
  element.style.width = '170mm'
  const editor = new Editor({
    element,
    extensions: [...documentExtensions(), TabKey],
    editorProps: { attributes: { class: 'doc-content' } },
  })
  const formula = '<span data-type="mathInline" data-latex="x^{2}+1=0"></span>'
  editor.commands.setContent(htmlToDoc(`<p>A. ${formula}</p><p>C. 5</p><p>Tên</p>`))
  const starts = [...element.querySelectorAll('p')].map((line, i) => {
    editor.commands.setTextSelection(editor.view.posAtDOM(line, line.childNodes.length))
    editor.commands.keyboardShortcut('Tab')
    editor.commands.insertContent('B')
    const { from } = editor.state.selection
    return [i, Math.round(editor.view.coordsAtPos(from - 1).left - element.getBoundingClientRect().left)]
  })
  const [first, second, third] = starts.map(([, left]) => left)
  expect(second).toBe(first)
  expect(third).toBeLessThan(first / 2)
  editor.destroy()
})
