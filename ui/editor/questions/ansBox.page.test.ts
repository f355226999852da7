import { Editor } from '@tiptap/core'
import { closeHistory } from '@tiptap/pm/history'
import { afterEach, expect, test } from 'vitest'
import { documentExtensions } from '../document/extensions'
import { htmlToDoc } from '../document/html'

let editor: Editor

function open(...lines: string[]): Editor {
  editor = new Editor({ element: document.body, extensions: documentExtensions() })
  editor.commands.setContent(
    htmlToDoc(lines.map((line) => (line[0] === '<' ? line : `<p>${line}</p>`)).join('')),
  )
  return editor
}
afterEach(() => editor.destroy())

const boxes = () => [...document.querySelectorAll<HTMLElement>('.ans-box')]
/** The paragraphs with boxes, by their first two letters. */
const boxed = () => boxes().map((box) => box.closest('p')!.textContent!.replace(/^[ĐS]/, '').slice(0, 2))
const answers = () => {
  const found: string[] = []
  editor.state.doc.descendants(({ attrs }) => {
    if (attrs.ans) found.push(attrs.ans)
  })
  return found
}
const STATEMENTS = ['a) x', 'b) x', 'c) x', 'd) x']

test.each([
  ['true or false', ['PHẦN II', 'Câu 1. Xét', ...STATEMENTS], ['a)', 'b)', 'c)', 'd)']],
  [
    'statements, not of what explains them',
    ['Câu 1. Xét', ...STATEMENTS, 'Lời giải', 'a) vì', 'b) vì', 'c) vì', 'd) vì'],
    ['a)', 'b)', 'c)', 'd)'],
  ],
  ['an essay with four questions', ['PHẦN IV. Tự luận', 'Câu 1. Làm', ...STATEMENTS], []],
  ['an essay with two questions', ['Câu 1. Làm', 'a) x', 'b) x'], []],
  [
    'a lesson plan',
    ['Câu 1. Xét', 'a) Mục tiêu: x', 'b) Nội dung: x', 'c) Sản phẩm: x', 'd) Tổ chức thực hiện:'],
    [],
  ],
  ['short answers', ['PHẦN III', 'Câu 1. Tính', 'gợi ý'], ['Câ']],
  ['an answer anywhere', ['<p data-ans="12">Tính x</p>'], ['Tí']],
])('boxes of %s', (_, lines, expected) => {
  open(...lines)
  expect(boxed()).toEqual(expected)
})

test('boxes come and go with the typing', () => {
  open('Câu 1. Xét', 'a) x', 'b) x', 'c) x', 'x')
  expect(boxed()).toEqual([])
  editor.commands.insertContentAt(editor.state.doc.content.size - 2, 'd) ')
  expect(boxed()).toEqual(['a)', 'b)', 'c)', 'd)'])
  editor.commands.insertContentAt(0, '<p>PHẦN IV. Tự luận</p>')
  expect(boxed()).toEqual([])
})

test('the box of a short answer shows what a line below its question says', () => {
  open(
    'PHẦN III',
    'Câu 1. Tính',
    'Đáp án: 2',
    'Câu 2. Tính',
    'hình',
    'ĐS: 3,5',
    'Câu 3. Tính',
    'Câu 4. x',
    'Đáp án: 4',
  )
  const shown = () => [...document.querySelectorAll('input')].map(({ placeholder }) => placeholder)
  expect(shown()).toEqual(['2', '3,5', 'Đ.án', '4'])
  editor.commands.insertContentAt(editor.state.doc.content.size - 1, '5')
  expect(shown()).toEqual(['2', '3,5', 'Đ.án', '45'])
})

test('a value typed into its box is the answer, also after an undo', () => {
  open('PHẦN III', 'Câu 1. Tính')
  const input = document.querySelector('input')!
  input.focus()
  input.value = '2,5'
  input.dispatchEvent(new InputEvent('input'))
  expect(answers()).toEqual(['2,5'])
  expect(document.activeElement).toBe(document.querySelector('.ans-tln input'))
  input.dispatchEvent(new KeyboardEvent('keydown', { key: 'z', ctrlKey: true, cancelable: true }))
  expect(answers()).toEqual([])
  expect(document.activeElement).toBe(document.querySelector('input'))
  expect(document.querySelector('input')!.value).toBe('')
})

test.each([
  ['in its middle', 8, ['Câu 1. |2', 'Tính|null', 'x|null']],
  ['before it', 1, ['|null', 'Câu 1. Tính|2', 'x|null']],
  ['behind it', 12, ['Câu 1. Tính|2', '|null', 'x|null']],
])('a line with an answer keeps it once when Enter is pressed %s', (_, at, lines) => {
  open('<p data-ans="2" data-qk="tln">Câu 1. Tính</p>', 'x')
  const shown = () => editor.state.doc.children.map(({ textContent, attrs }) => `${textContent}|${attrs.ans}`)
  const before = shown()
  editor.view.dispatch(closeHistory(editor.state.tr))
  editor.commands.setTextSelection(at)
  editor.commands.splitBlock()
  expect(shown()).toEqual(lines)
  editor.commands.undo()
  expect(shown()).toEqual(before)
})

test('statements keep their answers when several are made bold, or lose their first letter at once', () => {
  open('<p data-ans="Đ">a) x</p>', '<p data-ans="Đ">b) x</p>')
  editor.commands.setTextSelection({ from: 1, to: 7 })
  editor.commands.toggleBold()
  expect(answers()).toEqual(['Đ', 'Đ'])
  editor.commands.setTextSelection(3)
  const { tr } = editor.state
  editor.view.dispatch(editor.state.tr.replace(1, 8, tr.delete(7, 8).delete(1, 2).doc.slice(1, 6)))
  expect(answers()).toEqual(['Đ', 'Đ'])
})

test('the same key marks statements and choices', () => {
  open('Câu 1. Chọn', 'A. 1', 'B. 2', 'C. 3', 'D. 4', 'Câu 2. Xét', ...STATEMENTS)
  const marked = () => [...document.querySelectorAll('.ans-key')].map((key) => key.textContent)
  const at = (text: string) => {
    editor.state.doc.descendants((node, pos) => {
      if (node.text === text) editor.commands.setTextSelection(pos + text.length)
    })
    return editor.commands
  }
  at('B. 2').markAnswer()
  at('C. 3').markAnswer()
  expect(marked()).toEqual(['C.'])
  editor.commands.markAnswer()
  expect(marked()).toEqual([])
  at('a) x').markAnswer()
  at('b) x').markAnswer()
  editor.commands.markAnswer()
  expect(answers()).toEqual(['Đ', 'S'])
  editor.commands.splitBlock()
  expect(answers()).toEqual(['Đ', 'S'])
})

test('no handle of a column lies over the letters of choices, also of those from Word', () => {
  const cells = (a: string, b: string) => `<tr><td><p>${a}</p></td><td><p>${b}</p></td></tr>`
  open(`<table>${cells('x', 'y')}</table>`, `<table class="plain">${cells('A. 1', 'B. 2')}</table>`)
  const handles = [0, 1].map((table) => {
    const cell = document.querySelectorAll('table')[table].rows[0].cells[1]
    const { left, top } = cell.getBoundingClientRect()
    cell.dispatchEvent(new MouseEvent('mousemove', { clientX: left + 1, clientY: top + 5, bubbles: true }))
    return document.querySelectorAll('.column-resize-handle').length
  })
  expect(handles).toEqual([1, 0])
})

test.each([
  ['Câu 1. Xét', '', 4],
  ['Bài 1 (2 điểm). Giải', ' data-qk="tl"', 0],
])('below “%s” %s stand %i boxes', (text, type, count) => {
  open(`<p${type}>${text}</p>`, ...[...'abcd'].map((letter) => `<p>${letter}) x</p>`))
  expect(document.querySelectorAll('.ans-box')).toHaveLength(count)
})
