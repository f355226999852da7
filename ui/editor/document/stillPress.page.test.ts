import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { documentExtensions } from './extensions'

test('a formula at the lower edge stays under the mouse, so that a double click meets it', async () => {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: documentExtensions() })
  editor.commands.setContent(
    '<p>Một</p><div data-type="mathBlock" data-latex="x=1"></div><p>Hai</p><p>Ba</p>',
  )
  const formula = element.querySelector('.math-block')!
  await expect.poll(() => formula.shadowRoot?.textContent).toContain('x')
  const height = formula.getBoundingClientRect().bottom - element.getBoundingClientRect().top
  element.style.cssText = `height: ${height}px; overflow: auto`
  editor.view.focus()
  const { x, y } = formula.getBoundingClientRect()
  for (const type of ['mousedown', 'mouseup'])
    formula.dispatchEvent(new MouseEvent(type, { clientX: x + 5, clientY: y + 5, bubbles: true, detail: 1 }))
  expect(editor.state.selection.toJSON()).toMatchObject({ type: 'node' })
  expect(element.scrollTop).toBe(0)
  editor.destroy()
})
