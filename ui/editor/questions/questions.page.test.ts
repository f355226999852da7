import { Editor } from '@tiptap/core'
import { afterEach, expect, test } from 'vitest'
import { documentExtensions } from '../document/extensions'
import { docToHtml, htmlToDoc } from '../document/html'
import type { EditorDoc } from '../document/types'
import { insertAnswerKey } from './insertAnswerKey'
import { insertQuestion } from './insertQuestion'
import { layoutChoices } from './layoutChoices'
import { insertPickedQuestions, questionAtCaret } from './pickedQuestions'
import { renumberQuestions } from './renumberQuestions'

let editor: Editor

function open(html: string): Editor {
  editor = new Editor({ element: document.body, extensions: documentExtensions() })
  editor.commands.setContent(htmlToDoc(html))
  return editor
}
afterEach(() => editor.destroy())

const html = () => docToHtml(editor.getJSON() as EditorDoc)
const texts = () => {
  const found: string[] = []
  editor.state.doc.forEach((block) => {
    found.push(block.textContent)
  })
  return found
}
const caretIn = (text: string) => {
  let pos = 0
  editor.state.doc.descendants((node, at) => {
    if (node.isText && node.text!.includes(text)) pos = at + node.text!.indexOf(text) + 1
  })
  editor.commands.setTextSelection(pos)
}
const paragraphs = (...lines: string[]) => lines.map((line) => `<p>${line}</p>`).join('')

test('numbers follow the order and keep their letters; parts begin anew where they did', () => {
  open(
    paragraphs(
      'PHẦN I. Trắc nghiệm',
      '<strong>Câu 3.</strong> a',
      'Câu 3: b',
      'PHẦN II',
      'Câu 1 c',
      'Câu 12. d',
      'Bảng đáp án',
      'Câu 7. e',
    ),
  )
  editor.view.dispatch(renumberQuestions(editor.state.tr))
  expect(texts()).toEqual([
    'PHẦN I. Trắc nghiệm',
    'Câu 1. a',
    'Câu 2: b',
    'PHẦN II',
    'Câu 1 c',
    'Câu 2. d',
    'Bảng đáp án',
    'Câu 7. e',
  ])
  expect(html()).toContain('<strong>Câu 1.</strong>')
})

test('numbers that run through all parts go on doing so', () => {
  open(paragraphs('PHẦN I', 'Câu 1. a', 'Câu 5. b', 'PHẦN II', 'Câu 6. c'))
  editor.view.dispatch(renumberQuestions(editor.state.tr))
  expect(texts()).toEqual(['PHẦN I', 'Câu 1. a', 'Câu 2. b', 'PHẦN II', 'Câu 3. c'])
})

test.each(['1.', '1/', 'C1.'])('questions that are called "%s" are numbered and go on so', (label) => {
  const called = (n: number) => label.replace('1', String(n))
  const asked = (n: number) => [`${called(n)} Sông nào?`, 'A. Hồng', 'B. Đà', 'C. Lô', 'D. Mã']
  open(paragraphs(...asked(1), ...asked(4), ...asked(5), ''))
  editor.view.dispatch(renumberQuestions(editor.state.tr))
  editor.commands.focus('end')
  insertQuestion(editor, 'short')
  expect(texts().filter((text) => /\d/.test(text))).toEqual([
    ...[1, 2, 3].map((n) => `${called(n)} Sông nào?`),
    `${called(4)} `,
  ])
})

test('the steps of a letter are no questions', () => {
  open(paragraphs('1. Mục tiêu', '3. Nội dung', '5. Đánh giá'))
  expect(renumberQuestions(editor.state.tr).docChanged).toBe(false)
})

test('an answer in words ends no paper, and parts may be called by their kind alone', () => {
  open(
    paragraphs(
      'I. TRẮC NGHIỆM',
      'Câu 1. a',
      'Đáp án: Pháp',
      'Câu 5. b',
      'II. TỰ LUẬN',
      'Câu 1. c',
      'Câu 7. d',
    ),
  )
  editor.view.dispatch(renumberQuestions(editor.state.tr))
  expect(texts().filter((text) => text.startsWith('Câu'))).toEqual([
    'Câu 1. a',
    'Câu 2. b',
    'Câu 1. c',
    'Câu 2. d',
  ])
})

test('a new question stands behind the one at the caret, or in the empty line', () => {
  open(paragraphs('Câu 1. một', 'A. 1', 'B. 2', 'C. 3', 'D. 4', '', 'Câu 2. hai'))
  caretIn('B. 2')
  insertQuestion(editor, 'short')
  editor.commands.insertContent('mới')
  expect(texts()).toEqual(['Câu 1. một', 'A. 1', 'B. 2', 'C. 3', 'D. 4', 'Câu 2. mới', '', 'Câu 2. hai'])

  editor.commands.setTextSelection(editor.state.doc.content.size - 'Câu 2. hai'.length - 3)
  insertQuestion(editor, 'mcq')
  expect(texts()).toEqual([
    'Câu 1. một',
    'A. 1',
    'B. 2',
    'C. 3',
    'D. 4',
    'Câu 2. mới',
    'Câu 3. ',
    'A. B. C. D. ',
    'Câu 2. hai',
  ])
})

test('a new last question stays before the page of the answers', () => {
  open(paragraphs('Câu 1. một', 'A. 1 B. 2 C. 3 D. 4'))
  insertAnswerKey(editor)
  caretIn('một')
  insertQuestion(editor, 'essay')
  expect(html()).toMatch(/Câu 2\..*page-break.*BẢNG ĐÁP ÁN/)
})

test('a part begins with question 1, an English paper gets English questions', () => {
  open(paragraphs('PHẦN I', 'Câu 1. a', 'PHẦN II. Đúng sai', ''))
  editor.commands.focus('end')
  insertQuestion(editor, 'tf')
  expect(texts().slice(3)).toEqual(['Câu 1. ', 'a) ', 'b) ', 'c) ', 'd) '])
  editor.destroy()

  open(paragraphs('Module 1', '1. a', '2. b', ''))
  editor.commands.focus('end')
  insertQuestion(editor, 'mcq')
  expect(texts().slice(3)).toEqual(['Question 3 ', 'A) ', 'B) ', 'C) ', 'D) '])
})

const TYPED = [
  [
    'four paragraphs',
    paragraphs('A. 1', 'B. <span data-type="mathInline" data-latex="x"></span>', 'C. 3', 'D. 4'),
  ],
  ['one line', paragraphs('A. 1   B. <span data-type="mathInline" data-latex="x"></span> C. 3 D. 4')],
  [
    'a table',
    '<table class="plain"><tbody><tr><td>A. 1</td><td>B. <span data-type="mathInline" data-latex="x"></span></td></tr><tr><td>C. 3</td><td>D. 4</td></tr></tbody></table>',
  ],
]
test.each(TYPED)('choices typed in %s are laid out in a table', (_, choices) => {
  open(`<p>Câu 1. Chọn</p>${choices}<p>Câu 2. Tính</p>`)
  expect(layoutChoices(editor, 0)).toBe(1)
  const cell = (text: string) => `<td><p>${text}</p></td>`
  const row = ['A. 1', 'B. <span data-type="mathInline" data-latex="x"></span>', 'C. 3', 'D. 4'].map(cell)
  const table = (cols: number, ...rows: string[][]) =>
    `<p>Câu 1. Chọn</p><table class="plain" data-cols="${cols}"><tbody>${rows.map((cells) => `<tr>${cells.join('')}</tr>`).join('')}</tbody></table><p>Câu 2. Tính</p>`
  expect(html()).toBe(table(4, row))
  layoutChoices(editor, 2)
  expect(html()).toBe(table(2, row.slice(0, 2), row.slice(2)))
})

test('pictures in cells below their letters are not lost', () => {
  const row = (cell: string) => `<tr>${cell.repeat(4)}</tr>`
  const letters = [...'ABCD'].map((letter) => `<td>${letter}.</td>`).join('')
  open(
    `<p>Câu 1. ?</p><table><tr>${letters}</tr>${row('<td><img src="data:image/png;base64,AA"></td>')}</table>`,
  )
  layoutChoices(editor, 2)
  expect(html().match(/<img/g)).toHaveLength(4)
})

test('a solution that goes through the choices is left alone', () => {
  const letters = ['A. 1', 'B. 2', 'C. 3', 'D. 4']
  open(paragraphs('Câu 1. ?', ...letters, 'Lời giải.', ...letters))
  expect(layoutChoices(editor, 0)).toBe(1)
  expect(texts()).toEqual(['Câu 1. ?', 'A. 1B. 2C. 3D. 4', 'Lời giải.', ...letters])
})

test('long choices get fewer columns, and only the selected question takes a given number', () => {
  const question = (n: number, long: string) =>
    paragraphs(`Câu ${n}. ?`, `A. ${long}`, 'B. 2', 'C. 3', 'D. 4')
  open(question(1, 'một phương án khá là dài') + question(2, '1'))
  const columns = () => editor.getJSON().content!.flatMap((node) => node.attrs?.cols ?? [])
  expect(layoutChoices(editor, 0)).toBe(2)
  expect(columns()).toEqual([2, 4])
  caretIn('một phương án')
  expect(layoutChoices(editor, 1)).toBe(1)
  expect(columns()).toEqual([1, 4])
  caretIn('Câu 2')
  layoutChoices(editor, 2)
  expect(columns()).toEqual([1, 2])
  editor.commands.setContent('<p>Không có câu nào</p>')
  expect(layoutChoices(editor, 0)).toBe(0)
})

test('the answer key lists the marked answers, part by part, and is made anew', () => {
  const key = (letter: string) => `<span class="ans-key">${letter}.</span>`
  open(
    paragraphs(
      'PHẦN I',
      'Câu 1. a',
      `A. 1 ${key('B')} 2 C. 3 D. 4`,
      'Câu 2. b',
      'A. 1',
      'B. 2',
      'C. 3',
      'D. 4',
      'PHẦN II',
      'Câu 1. c',
    ) +
      ['Đ', 'S', 'S', 'Đ'].map((ans, i) => `<p data-ans="${ans}">${'abcd'[i]}) x</p>`).join('') +
      '<p>PHẦN III</p><p data-ans="2,5" data-qk="tln">Câu 1. d</p><p>PHẦN IV. Tự luận</p><p>Câu 1. e</p>',
  )
  const tables = ['BẢNG ĐÁP ÁN', 'PHẦN I', '12B', 'PHẦN II', '1ĐSSĐ', 'PHẦN III', '12,5']
  const added = () =>
    texts()
      .slice(texts().indexOf('Câu 1. e') + 1)
      .filter(Boolean)
  expect(insertAnswerKey(editor)).toBe(4)
  expect(added()).toEqual(tables)
  insertAnswerKey(editor)
  expect(added()).toEqual(tables)
  expect(html().match(/page-break/g)).toHaveLength(1)

  // Whoever corrects an answer afterwards prints no old one.
  for (const text of ['C. 3', 'a) x', 'a) x']) {
    caretIn(text)
    editor.commands.markAnswer()
  }
  expect(added()).toEqual(['BẢNG ĐÁP ÁN', 'PHẦN I', '12BC', 'PHẦN II', '1', 'PHẦN III', '12,5'])
  editor.commands.markAnswer()
  expect(added()[4]).toBe('1ĐSSĐ')

  editor.commands.insertContentAt(editor.state.doc.content.size, '<p>Người ra đề</p>')
  const { tr, doc } = editor.state
  const first = doc.child(0).nodeSize
  editor.view.dispatch(
    renumberQuestions(tr.delete(first, first + doc.child(1).nodeSize + doc.child(2).nodeSize)),
  )
  expect(added().slice(0, 3)).toEqual(['BẢNG ĐÁP ÁN', 'PHẦN I', '1C'])
  expect(added().at(-1)).toBe('Người ra đề')
  expect(html().match(/page-break/g)).toHaveLength(1)
})

test('the answer key has the answers that an exam from Word tells by its colours', () => {
  const asked = [...'BDACB'].map((right, i) => {
    const choices = [...'ABCD'].map((letter) =>
      letter === right ? `<span style="color: #ff0000">${letter}.</span> ${i}` : `${letter}. ${i}`,
    )
    return `Câu ${i + 1}. Hỏi ${i}?<br>${choices.join(' ')}`.split('<br>')
  })
  open(paragraphs(...asked.flat()))
  expect(insertAnswerKey(editor)).toBe(5)
  expect(texts()).toContain('12345BDACB')
  caretIn('B. 1')
  editor.commands.markAnswer()
  expect(texts()).toContain('12345BBACB')
})

test('answers that stand only in a key typed by hand stay there', () => {
  const question = (n: number) => `<p>Câu ${n}. ?</p><p>A. 1 B. 2 C. 3 D. 4</p>`
  open(`${question(1)}${question(2)}<p>ĐÁP ÁN</p><table><tr><td>1. A</td><td>2. D</td></tr></table>`)
  const before = texts()
  editor.view.dispatch(renumberQuestions(editor.state.tr))
  expect(texts()).toEqual(before)
  expect(insertAnswerKey(editor)).toBe(2)
  expect(texts()).toContain('1. A2. D')
  insertAnswerKey(editor)
  expect(texts().filter((text) => text === '12AD')).toHaveLength(1)
})

/** Types into an empty last line, as keys do. */
function type(text: string): void {
  editor.commands.focus('end')
  const { view } = editor
  for (const key of text) {
    const { from, to } = view.state.selection
    const taken = view.someProp('handleTextInput', (handle) =>
      handle(view, from, to, key, () => view.state.tr.insertText(key, from, to)),
    )
    if (!taken) view.dispatch(view.state.tr.insertText(key, from, to))
  }
}

test.each([
  ['câu 4 ', ['PHẦN I', 'Câu 3. a', 'Câu 4. ']],
  ['4. ', ['PHẦN I', 'Câu 3. a', 'Câu 4. ']],
  // A list, with a line to go on below it.
  ['7. ', ['PHẦN I', 'Câu 3. a', '', '']],
  ['4 ', ['PHẦN I', 'Câu 3. a', '4 ']],
  ['--- HẾT ---', ['PHẦN I', 'Câu 3. a', '--- HẾT ---']],
  ['+ Ta có', ['PHẦN I', 'Câu 3. a', '+ Ta có']],
])('typing "%s" in an exam', (typed, expected) => {
  open(paragraphs('PHẦN I', 'Câu 3. a', ''))
  type(typed)
  expect(texts()).toEqual(expected)
})

test('numbered lines of an ordinary text stay lists', () => {
  open(paragraphs('1. Mục tiêu', '2. Chuẩn bị', '3. Tiến trình', ''))
  type('4. ')
  expect(editor.getJSON().content![3].type).toBe('orderedList')
})

test.each([
  [
    ['Question 1. I ___ a pupil.', 'A. am', 'B. is', 'C. are', ''],
    ['Question 2 ', 'A) ', 'B) ', 'C) ', 'D) '],
  ],
  [['Question 1. Rewrite: She sings well.', ''], ['Question 2 ']],
])('the next English question has choices if the one before has: %s', (before, expected) => {
  open(paragraphs(...before))
  type('question 2. ')
  expect(texts().slice(before.length - 1)).toEqual(expected)
})

test('in an English paper the choices come with the number, once', () => {
  open(paragraphs('Module 1', ''))
  type('1. ')
  expect(texts()).toEqual(['Module 1', 'Question 1 ', 'A) ', 'B) ', 'C) ', 'D) '])
  editor.commands.insertContent('x')
  expect(texts()[1]).toBe('Question 1 x')
})

test('Enter at the end of the last choice leaves the choices, before that it makes a new line', () => {
  open('<p>Câu 1. Chọn</p><table class="plain"><tr><td>A. 1</td><td>B. 2</td></tr></table><p>PHẦN II</p>')
  const enterIn = (text: string) => {
    caretIn(text)
    editor.commands.setTextSelection(editor.state.selection.$from.end())
    const enter = new KeyboardEvent('keydown', { key: 'Enter' })
    editor.view.someProp('handleKeyDown', (handle) => handle(editor.view, enter))
    editor.commands.insertContent('mới')
  }
  enterIn('A. 1')
  enterIn('B. 2')
  expect(html()).toBe(
    '<p>Câu 1. Chọn</p><table class="plain"><tbody><tr><td><p>A. 1</p><p>mới</p></td><td><p>B. 2</p></td></tr></tbody></table><p>mới</p><p>PHẦN II</p>',
  )
})

test('questions of the bank take the place of one, or come behind the one at the caret', () => {
  open(paragraphs('Đề', 'Câu 1. a', 'A. 1', '', 'Câu 2. b', 'B. 2'))
  const picked = paragraphs('Câu 1. x', 'A. 3', 'Câu 2. y')
  caretIn('A. 1')
  insertPickedQuestions(editor, picked, questionAtCaret(editor.state)!.pos)
  expect(texts()).toEqual(['Đề', 'Câu 1. x', 'A. 3', 'Câu 2. y', '', 'Câu 3. b', 'B. 2'])
  caretIn('3. b')
  insertPickedQuestions(editor, paragraphs('Câu 9. z'))
  expect(texts().slice(-3)).toEqual(['Câu 3. b', 'B. 2', 'Câu 4. z'])
  editor.commands.undo()
  expect(texts()).toHaveLength(7)
})

test('questions of the bank that come into their own part go on with its numbers', () => {
  const part = ['PHẦN III. Trả lời ngắn', 'Câu 1. b', 'Đáp án: 2,5', 'Câu 2. c', 'Đáp án: 12 cm']
  open(paragraphs('PHẦN I', 'Câu 1. a', ...part))
  caretIn('2. c')
  insertPickedQuestions(editor, `<h2>PHẦN III. Câu trắc nghiệm trả lời ngắn</h2>${paragraphs('Câu 1. x')}`)
  expect(texts().slice(2)).toEqual([...part, 'Câu 3. x'])
})
