/*
 * Checks the editing commands on small documents in a real editor, without the bars around it.
 * Each test builds its document from HTML with testApp, sets a selection by position, runs a
 * command and compares the blocks, the HTML or the text that is left. The positions are
 * ProseMirror's: entering or leaving a block counts one, and so do each letter and each inline
 * formula. A change to the HTML of a test therefore moves the numbers in it.
 */
import { Fragment, Slice } from '@tiptap/pm/model'
import { NodeSelection } from '@tiptap/pm/state'
import { expect, test } from 'vitest'
import { copiedText } from '../../editor/document/copiedText'
import { format } from '../commands/format'
import { insert } from '../commands/insert'
import { takeHtml } from '../files/documents'
import { firstLineToFill } from '../files/templates'
import { testApp } from '../testApp'
import { placeFigure } from './figures'
import { findMatches, replaceMatches } from './find'
import { placeFormula } from './formulas'
import { describeSelection } from './selection'

/**
 * The LaTeX goes into the attribute as it is, so it must not contain a double quote.
 */
const formula = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`

test('finding goes across formatting and past formulas, replacing is one step', () => {
  const { editor } = testApp(
    `<p>${formula('x')} Hàm <b>s</b>ố</p><table><tr><td><p>HÀM SỐ</p></td></tr></table>`,
  )
  // The formula takes up a position but gives no letter, and "số" is split by bold. Reading the
  // text back between from and to shows that the matches still lie exactly on the words.
  const matches = findMatches(editor.state.doc, 'hàm số')
  expect(matches.map(({ from, to }) => editor.state.doc.textBetween(from, to))).toEqual(['Hàm số', 'HÀM SỐ'])
  // Each place keeps its own case: "Hàm số" becomes "Đồ thị" and "HÀM SỐ" becomes "ĐỒ THỊ". One
  // undo has to bring back both.
  replaceMatches(editor, matches, 'đồ thị')
  expect(editor.getText()).toMatch(/Đồ thị.*ĐỒ THỊ/s)
  editor.commands.undo()
  expect(editor.getText()).toMatch(/Hàm số.*HÀM SỐ/s)
})

// A plain hyphen within a text also finds the long dash, and straight quotes find curly ones.
// Alone, "-" must pass over the dash in 2026–2027 and find just the hyphen before "hết".
test.each([
  ['2026-2027', ['2026–2027']],
  ['lớp "a"', ['Lớp “A”']],
  ['-', ['-']],
])('%s finds what reads like it, signs alone only themselves', (text, found) => {
  const { doc } = testApp('<p>2026–2027, Lớp “A” - hết</p>').editor.state
  expect(findMatches(doc, text).map(({ from, to }) => doc.textBetween(from, to))).toEqual(found)
})

test.each([
  ['an inline formula becomes a block', 'y', true, ['paragraph', 'mathBlock', 'paragraph']],
  ['an emptied formula goes', ' ', false, ['paragraph']],
  ['a corrected formula stays in its line', 'y', false, ['paragraph']],
])('%s', (_, latex, display, blocks) => {
  const { editor } = testApp(`<p>Cho ${formula('x')} dương</p>`)
  // "Cho " fills positions 1 to 4, so the formula stands at 5. As a block it divides the paragraph
  // into the part before and the part behind it.
  placeFormula(editor, { pos: 5, latex: 'x', display: false }, latex, display)
  const { content } = editor.getJSON()
  expect(content.map((block) => block.type)).toEqual(blocks)
  // An emptied formula must leave no LaTeX anywhere, so no match, undefined, is what is expected
  // there.
  expect(JSON.stringify(content).match(/"latex":"(.*?)"/)?.[1]).toBe(latex.trim() || undefined)
})

test.each([
  ['changeCase', '<p>đề <b>số</b> x</p>', '<p>Đề <strong>Số</strong> X</p>'],
  [
    'larger',
    '<p>a<span style="font-size: 20pt">b</span></p>',
    '<p><span style="font-size: 13pt;">a</span><span style="font-size: 21pt;">b</span></p>',
  ],
  ['alignCenter', '<p>a</p>', '<p style="text-align: center;">a</p>'],
  ['clearFormat', '<p><b>a</b><sup>2</sup></p>', '<p>a2</p>'],
] as const)('%s changes what is selected, and F4 does it again elsewhere', (name, before, after) => {
  const app = testApp(`${before}${before}`)
  // Selects the content of one of the two equal paragraphs. For "a" the first has a nodeSize of 3,
  // so the second one's text begins at 4. It's reckoned anew at each call, after the first
  // paragraph was changed.
  const select = (block: number) => {
    const { doc } = app.editor.state
    const from = block ? doc.firstChild!.nodeSize + 1 : 1
    app.editor.commands.setTextSelection({ from, to: from + doc.child(block).content.size })
  }
  select(0)
  format[name].run(app)
  select(1)
  format.again.run(app)
  expect(app.editor.getHTML()).toBe(after.repeat(2))
})

test('the case of a word changes where the caret stands, and beside none nothing does', async () => {
  const app = testApp('<p>hà 100</p>')
  // Each of them is an action of its own.
  await new Promise((done) => setTimeout(done))
  const { view, state } = app.editor
  // Position 3 is behind "hà", which makes it "hàm 100".
  view.dispatch(state.tr.insertText('m', 3))
  // Caret 6 is inside "100", where there is no case to change; caret 2 is inside "hàm", which
  // becomes "Hàm".
  for (const caret of [6, 2]) {
    app.editor.commands.setTextSelection(caret)
    format.changeCase.run(app)
  }
  expect(app.editor.getText()).toBe('Hàm 100')
  // Takes back the capital alone; the typed "m" is a step before it and stays.
  app.editor.commands.undo()
  expect(app.editor.getText()).toBe('hàm 100')
})

test('a line selected down to the next one is changed alone, and stays selected', () => {
  const app = testApp('<p>a</p><p>b</p>')
  // Position 4 is the start of "b", so the selection enters the second paragraph without holding a
  // letter of it.
  app.editor.commands.setTextSelection({ from: 1, to: 4 })
  format.alignCenter.run(app)
  format.bulletList.run(app)
  expect(app.editor.getHTML()).toBe('<ul><li><p style="text-align: center;">a</p></li></ul><p>b</p>')
  const { from, to } = app.editor.state.selection
  // The "|" stands for the border between the blocks: the selection still reaches over it, though
  // just the first line was changed.
  expect(app.editor.state.doc.textBetween(from, to, '|')).toBe('a|')
})

test('a formula gets a line of its own and returns into its sentence', () => {
  const sentence = `<p>Cho hàm số ${formula('x')} có đồ thị.</p><p>Sau</p>`
  const { editor } = testApp(sentence)
  const before = editor.getHTML()
  const edited = { latex: 'x', display: false }
  // "Cho hàm số " has 11 letters and spaces, so the formula is at 12. The paragraph left before it
  // has a size of 13, which is where the block stands for the way back.
  placeFormula(editor, { ...edited, pos: 12 }, 'x', true)
  expect(editor.getJSON().content.map(({ type }) => type)).toEqual([
    'paragraph',
    'mathBlock',
    'paragraph',
    'paragraph',
  ])
  placeFormula(editor, { ...edited, pos: 13 }, 'x', false)
  // Both halves must be one sentence again with their spaces, while "Sau" stays a paragraph of its
  // own. The caret ends at 13, right behind the formula.
  expect(editor.getHTML()).toBe(before)
  expect(editor.state.selection.head).toBe(13)
})

test('whoever writes on behind a new figure keeps it', () => {
  const { editor } = testApp('<p>Câu 1.</p>')
  editor.commands.focus('end')
  // With pos null there is no old figure to replace, and the new one goes in at the caret.
  placeFigure(editor, { pos: null }, 'graph', null, 'y = x')
  expect(editor.state.selection.empty).toBe(true)
  // The paragraph with "Câu 1." has a size of 8, so the figure is at 8. ProseMirror by itself
  // would put a typed letter in the place of a selected node; here the figure has to stay.
  editor.commands.setNodeSelection(8)
  editor.view.dom.dispatchEvent(new KeyboardEvent('keypress', { charCode: 97 }))
  expect(editor.getJSON().content.map((block) => block.type)).toEqual(['paragraph', 'graph', 'paragraph'])
})

test('what a screen hands over comes behind a selected block, not in its place', () => {
  const app = testApp('<div data-type="mathBlock" data-latex="x"></div><p>Sau</p>')
  const { editor } = app
  // With the block selected, a plain insert would replace it.
  editor.view.dispatch(editor.state.tr.setSelection(NodeSelection.create(editor.state.doc, 0)))
  takeHtml(app, '<p>Mới</p>')
  expect(editor.getJSON().content.map((block) => block.type)).toEqual(['mathBlock', 'paragraph', 'paragraph'])
  expect(editor.getText()).toMatch(/Mới\s+Sau/)
  const question = '<p>Câu</p><table><tr><td>A.</td></tr></table>'
  // Taken twice, as the question ends in a table: the second one must come behind that table, not
  // into its cell.
  takeHtml(app, question)
  takeHtml(app, question)
  expect(editor.getJSON().content.map((block) => block.type)).toEqual([
    'mathBlock',
    ...['paragraph', 'paragraph', 'table', 'paragraph', 'table', 'paragraph'],
  ])
})

test('a copied table comes into a spreadsheet cell by cell', () => {
  const { editor } = testApp(
    '<p>Kê:</p><table><tr><td rowspan="2">A</td><td colspan="2">B</td></tr><tr><td><p>1</p><p>2</p></td><td>x</td></tr></table>',
  )
  const { doc } = editor.state
  // Merged cells leave empty places so that the columns still fit: B over two columns is followed
  // by an empty one, and the row below A begins with one. Two paragraphs in a cell are joined by a
  // space, since a line break would begin a new row.
  expect(copiedText(doc.slice(0, doc.content.size)).trim()).toBe('Kê:\nA\tB\t\n\t1 2\tx')
  const row = doc.child(1).child(0)
  // A slice of cells alone, open at both ends and with no table around it, has to give the same
  // row.
  expect(copiedText(new Slice(Fragment.from(row), 1, 1))).toBe('A\tB\t')
})

test('a table that a screen hands over comes behind the one where the caret stands', () => {
  const app = testApp('<table><tr><td>Đơn vị</td></tr></table><p></p>')
  // Position 5 is inside the text of the cell, where a plain insert would put one table into the
  // other.
  app.editor.commands.setTextSelection(5)
  takeHtml(app, '<table><tr><td>Lương</td></tr></table>')
  expect(app.editor.getJSON().content.map((block) => block.type)).toEqual(['table', 'table', 'paragraph'])
})

test.each([
  ['<p></p><h1>ĐỀ</h1><table><tr><td><p></p></td></tr></table><p></p>', 3],
  ['<p></p><p><b>PHẦN I.</b> Chọn</p><p>Câu 1.</p><p></p>', 3],
  ['<p>Trường</p><p></p>', 1],
  ['<p>Trường</p>', null],
])('a template is filled in from its first empty line: %s', (html, block) => {
  const { doc } = testApp(html).editor.state
  const at = firstLineToFill(doc)
  // index(0) turns the position into the number of the top-level block. In the first case that is
  // 3: neither the empty line above the heading nor the empty cell counts. null has no position to
  // resolve and is kept as it is.
  expect(at === null ? null : doc.resolve(at).index(0)).toBe(block)
})

test('the ribbon shows what the whole selection has in common', () => {
  const { editor } = testApp(
    '<p style="text-align: center"><b>a<i>b</i></b><span style="font-size: 14pt"><b>c</b></span></p>',
  )
  editor.commands.selectAll()
  // All three letters are bold, but only "b" is italic, so italic is left out. Sizes that differ
  // are shown as "…".
  expect(describeSelection(editor.state)).toMatchObject({
    marks: ' bold ',
    fontSize: '…',
    align: 'center',
    heading: 0,
    table: false,
  })
})

test('a merged cell is split though the selection ends below its table', () => {
  const app = testApp('<table><tr><td colspan="2"><p>Sông</p></td></tr></table><p>Núi</p>')
  const { editor } = app
  // The selection starts in the cell and ends in "Núi", so the cell can't be found from its end.
  editor.commands.setTextSelection({ from: 5, to: editor.state.doc.content.size - 1 })
  insert.splitCell.run(app)
  expect(editor.getHTML().match(/<td/g)).toHaveLength(2)
})

test.each([
  ['a cell of one row', '<tr><td>a</td><td>b</td></tr><tr><td>c</td><td>d</td></tr>', 'cd'],
  [
    'a cell of all rows, which leaves open the row that is meant',
    '<tr><td rowspan="2">a</td><td>b</td></tr><tr><td>c</td></tr>',
    'abc',
  ],
  ['the only row', '<tr><td>a</td><td>b</td></tr>', ''],
])('a row is deleted from %s', (_, rows, left) => {
  const app = testApp(`<table>${rows}</table><p></p>`)
  // Position 4 is the start of "a" in each of the tables. Where "a" spans both rows, nothing may
  // be deleted, and all three letters remain.
  app.editor.commands.setTextSelection(4)
  insert.deleteRow.run(app)
  expect(app.editor.state.doc.textContent).toBe(left)
})
