import { Editor } from '@tiptap/core'
import { CellSelection } from '@tiptap/pm/tables'
import { afterEach, expect, test } from 'vitest'
import { documentExtensions } from './extensions'
import { htmlToDoc } from './html'

let editor: Editor

function open(html: string): void {
  const element = document.body.appendChild(document.createElement('div'))
  element.style.cssText = 'width: 300px; font: 16px monospace; white-space: pre-wrap'
  editor = new Editor({ element, extensions: documentExtensions() })
  editor.commands.setContent(htmlToDoc(html))
}
afterEach(() => editor.destroy())

function press(keys: string): void {
  for (const name of keys.split(' ')) {
    const parts = name.split('+')
    const modifiers = { shiftKey: parts.includes('Shift'), ctrlKey: parts.includes('Ctrl') }
    const event = new KeyboardEvent('keydown', {
      key: parts.at(-1),
      ...modifiers,
      cancelable: true,
      bubbles: true,
    })
    editor.view.dom.dispatchEvent(event)
  }
}

const FORMULA = '<span data-type="mathInline" data-latex="\\frac{a+b}{c}"></span>'
const LONG = 'a'.repeat(29)
/** Four lines: long word, formula and b, long word, formula and b. */
const WRAPPED = `<p>${LONG} ${FORMULA} b ${LONG} ${FORMULA} b</p>`

test.each([
  ['Home', 34, 31],
  ['Shift+Home', 34, 31, 34],
  ['End', 32, 35],
  // Behind the last letter of a line, not before the first one of the next.
  ['End Home', 32, 31],
  ['End ArrowDown', 40, 68],
  ['End Shift+Home', 32, 31, 35],
  ['Home', 35, 35],
  ['ArrowUp', 65, 35],
  ['ArrowUp ArrowUp ArrowUp', 65, 1],
  ['ArrowDown ArrowDown', 3, 37],
  ['ArrowDown', 68, 68],
  ['Shift+ArrowUp Shift+ArrowUp', 68, 34, 68],
  ['Ctrl+ArrowLeft Ctrl+ArrowLeft', 34, 31],
  ['Ctrl+ArrowRight', 31, 33],
  ['Ctrl+ArrowUp', 44, 1],
  ['PageDown', 1, 68],
  ['Ctrl+a ArrowLeft', 40, 1],
  ['Ctrl+a ArrowRight', 40, 68],
])('in wrapped lines with formulas %s leads from %i to %i', (keys, from, head, anchor = head) => {
  open(WRAPPED)
  editor.commands.setTextSelection(from)
  press(keys)
  expect(editor.state.selection).toMatchObject({ anchor, head })
})

test('up and down stay in the column of a table, with Shift they select its cells', () => {
  const row = (a: string, b: string) => `<tr><td><p>${a}</p></td><td><p>${b}</p><p>${FORMULA}</p></td></tr>`
  open(`<table>${row('a', 'bcd')}${row('e', 'fgh')}</table><p>i</p>`)
  const text = () => editor.state.selection.$head.parent.textContent
  const at = (word: string) => {
    editor.state.doc.descendants((node, pos) => {
      if (node.text === word) editor.commands.setTextSelection(pos + 1)
    })
  }
  at('fgh')
  press('ArrowUp ArrowUp')
  expect(text()).toBe('bcd')
  at('a')
  press('ArrowDown')
  expect(text()).toBe('e')
  press('Shift+ArrowUp')
  expect(editor.state.selection).toBeInstanceOf(CellSelection)
})

test('figures are met on the way and passed while text is selected', () => {
  open('<p>ab</p><div data-type="graph"></div><p>cd</p>')
  editor.commands.setTextSelection(2)
  press('ArrowDown')
  expect(editor.state.selection).toMatchObject({ from: 4, node: { type: { name: 'graph' } } })
  press('ArrowDown')
  expect(editor.state.selection.head).toBe(7)
  press('Shift+ArrowUp')
  expect(editor.state.selection).toMatchObject({ anchor: 7, head: 2 })
})

test('a table is selected whole with the text before it, and no key at the edge of that text empties it', () => {
  open('<p>ab</p><table><tr><td><p>A.</p></td><td><p>B.</p></td></tr></table><p>cd</p>')
  const before = editor.getText()
  editor.commands.setTextSelection(3)
  press('Delete Delete')
  expect(editor.getText()).toBe(before)
  press('Home Shift+ArrowDown')
  const { from, to } = editor.state.selection
  expect(editor.state.doc.textBetween(from, to, ' ')).toBe('ab A. B. ')
  press('Delete')
  expect(editor.getText()).toBe('cd')
})
