import { Editor } from '@tiptap/core'
import { afterEach, expect, test } from 'vitest'
import { markdownToHtml } from '../math/markdown'
import { renderMathElements } from '../math/typeset'
import { documentExtensions } from './extensions'
import { docToHtml, htmlToDoc } from './html'
import type { EditorDoc } from './types'
import { selectLines } from './wholeParagraphs'

const editors: Editor[] = []

function open(html: string): Editor {
  const element = document.body.appendChild(document.createElement('div'))
  const editor = new Editor({ element, extensions: documentExtensions() })
  editor.commands.setContent(htmlToDoc(html))
  editors.push(editor)
  return editor
}
afterEach(() => {
  for (const editor of editors.splice(0)) editor.destroy()
  document.body.replaceChildren()
})

const html = (editor: Editor) => docToHtml(editor.getJSON() as EditorDoc)

const RICH =
  '<p data-ans="2" data-qk="tln">Câu 1.  Tính <span data-type="mathInline" data-latex="x^2"></span></p>' +
  '<div data-type="graph" data-model="{&quot;expr&quot;:&quot;x&quot;}" data-source="y=x" data-ox="4" data-scale="80"></div>' +
  '<table class="plain" data-cols="4"><tbody><tr><td><p><strong><span class="ans-key" title="Đáp án đúng">A.</span></strong> 1</p></td><td><p>B</p></td></tr></tbody></table><ol type="a"><li><p>x</p></li></ol><p>hết</p>'

test('copied figures and answers are pasted whole, also into another editor', () => {
  const [from, to] = [open(RICH), open('<p></p>')]
  from.commands.selectAll()
  const { dom, text } = from.view.serializeForClipboard(from.state.selection.content())
  expect(text).toContain('Tính $x^2$')
  to.view.pasteHTML(dom.innerHTML)
  expect(html(to)).toBe(RICH)
  expect(html(from)).toBe(RICH)
})

/** Presses keys, and types what is no key's name letter by letter. */
function press(editor: Editor, ...keys: string[]): void {
  const { dom } = editor.view
  for (const key of keys.flatMap((text) => (/^[A-Z]\w+$/.test(text) ? [text] : [...text]))) {
    const event = { key, charCode: key.charCodeAt(0), bubbles: true, cancelable: true }
    const isFree = dom.dispatchEvent(new KeyboardEvent('keydown', event))
    if (isFree) dom.dispatchEvent(new KeyboardEvent('keypress', event))
  }
}

test('keys reach paragraphs that the screen has not shown yet', () => {
  const editor = open('<p>a</p>'.repeat(200))
  editor.commands.setTextSelection(editor.state.doc.content.size)
  press(editor, 'Enter', 'xyz', 'Backspace', 'Enter', '1. a')
  expect(html(editor)).toMatch(/<p>xy<\/p><ol><li><p>a<\/p><\/li><\/ol>/)
})

test('bold goes on through lists and over deleted letters, and no sign stands there twice', () => {
  const editor = open('<p><strong>a</strong></p>')
  editor.commands.focus('end')
  press(editor, 'Enter', '- b', 'Enter', '- c', 'Enter', 'Enter', '1. d', 'Enter', '2. e', 'Enter', '7. f')
  press(editor, 'Enter', 'Enter', 'g', 'Backspace', 'h')
  const [ul, ol] = ['bc', ['d', 'e', '7. f']].map((items) =>
    [...items].map((item) => `<li><p><strong>${item}</strong></p></li>`).join(''),
  )
  expect(html(editor)).toBe(
    `<p><strong>a</strong></p><ul>${ul}</ul><ol>${ol}</ol><p><strong>h</strong></p><p></p>`,
  )
})

test.each([
  ['a line without its number', 0, ['Backspace'], '<ol><li><p>a</p></li></ol><p>b</p><ol start="2">'],
  ['an empty line', 1, ['Enter', 'Enter'], '<li><p>b</p></li></ol><p></p><ol start="3">'],
])('below %s a list counts on', (_, letters, keys, expected) => {
  const editor = open('<ol><li><p>a</p></li><li><p>b</p></li><li><p>c</p></li></ol>')
  editor.commands.setTextSelection(8 + letters)
  press(editor, ...keys)
  expect(html(editor)).toContain(expected)
})

test('an address becomes a link, a pyramid does not', () => {
  const editor = open('<p></p>')
  for (const word of ['S.ABC', ' ', 'www.tesselo.vn', ' ']) editor.commands.insertContent(word)
  expect(html(editor).match(/<a .*?<\/a>/g)).toEqual([expect.stringContaining('>www.tesselo.vn</a>')])
})

const BREAK = '<div data-type="page-break"></div>'

test.each([
  ['<p>ab</p>', 2, `<p>a</p>${BREAK}<p>|b</p>`],
  ['<p>ab</p>', 3, `<p>ab</p>${BREAK}<p>|</p>`],
  ['<p>ab</p>', 1, `${BREAK}<p>|ab</p>`],
  ['<table><tbody><tr><td><p>a</p></td></tr></tbody></table><p>b</p>', 5, `${BREAK}<p>|</p><p>b</p>`],
])('a new page at the caret in %s', (before, at, after) => {
  const editor = open(before)
  editor.commands.setTextSelection(at)
  editor.commands.insertPageBreak()
  editor.commands.insertContent('|')
  expect(html(editor)).toContain(after)
})

test('what is pasted is clean', () => {
  const editor = open('<p></p>')
  editor.view.pasteHTML(
    '<p onclick="alert(1)">a<img src="https://evil.example/a.png"><script>alert(1)</script></p>',
  )
  expect(html(editor)).toBe('<p>a</p>')
  editor.view.pasteHTML('<p>Đề'.normalize('NFD'))
  editor.view.pasteText(' số'.normalize('NFD'))
  expect(editor.getText()).toContain('Đề số')
})

test('pasted choices get paragraphs of their own, other lines stay together', () => {
  const editor = open('<p></p>')
  editor.view.pasteHTML(
    '<p>Câu 1. <b>Khí</b> là<br>A. O<sub>2</sub><br>B. Fe</p><p>Nhà A.<br>Số 2</p>' +
      '<ol><li>z</li></ol><p>Câu 2.</p><ol type="A"><li>x</li></ol><ol type="A" start="2"><li><b>y</b></li></ol>' +
      '<ul><li>A. 1</li><li>B. 2</li></ul><ul><li>A. 1</li><li>Bút</li></ul>',
  )
  expect(html(editor)).toBe(
    '<p>Câu 1. <strong>Khí</strong> là</p><p>A. O<sub>2</sub></p><p>B. Fe</p><p>Nhà A.<br>Số 2</p>' +
      '<ol><li><p>z</p></li></ol><p>Câu 2.</p><p>A. x</p><p>B. <strong>y</strong></p>' +
      '<p>A. 1</p><p>B. 2</p><ul><li><p>A. 1</p></li><li><p>Bút</p></li></ul><p></p>',
  )
})

test('pasted LaTeX becomes formulas, prices stay', () => {
  const editor = open('<p></p>')
  editor.view.pasteText(
    'Cho $\\frac{a}{b}$ và \\(x^2\\), giá 5$ hay $5, $10 hoặc $a và b$.\n\\[\n\\int_0^1 x\\,dx\n\\]\n$$y=1$$ là',
  )
  editor.view.pasteHTML('<b>$z$</b>')
  editor.view.pasteText('\\[ c \\tag{1} \\]')
  const shown = html(editor).replace(
    /<(?:span|div) data-type="math(.)\w+" data-latex="(.*?)"><\/\w+>/g,
    '[$1 $2]',
  )
  expect(shown).toBe(
    '<p>Cho [I \\frac{a}{b}] và [I x^2], giá 5$ hay $5, $10 hoặc $a và b$.</p>[B \\int_0^1 x\\,dx]<p>[I y=1] là<strong>[I z]</strong></p>[B c \\tag{1}]<p></p>',
  )
})

test('what an AI has written keeps its tables and loses its signs', () => {
  const editor = open('<p></p>')
  const clipboardData = new DataTransfer()
  clipboardData.setData(
    'text/plain',
    '### Câu 1. $x$\n\n| x | **1** |\n|---|:-:|\n| $|x|$ | 5$ |\n\nLại **có** | 3',
  )
  editor.view.dom.dispatchEvent(new ClipboardEvent('paste', { clipboardData }))
  const formula = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`
  const cells = [...html(editor).matchAll(/<td[^>]*><p[^>]*>(.*?)<\/p>/g)].map(([, cell]) => cell)
  expect(cells).toEqual(['<strong>x</strong>', '<strong>1</strong>', formula('|x|'), '5$'])
  expect(html(editor)).toContain(`<p>Câu 1. ${formula('x')}</p><table`)
  expect(html(editor)).toMatch(/<\/table><p>Lại <strong>có<\/strong> \| 3<\/p>$/)

  // Neither a comment in Python nor an equation is any of it.
  const code = '## Bài 1\n# In ra\n|x| = |y|'
  expect(markdownToHtml(code, { paragraphs: (lines) => lines.join('/'), cell: String })).toBe(
    'Bài 1/# In ra/|x| = |y|',
  )
})

test('a question pasted twice stands there twice, not in its own last choice', () => {
  const question = '<p>Câu 1.</p><table><tbody><tr><td><p>A.</p></td></tr></tbody></table>'
  const editor = open(`${question}<p>Câu 2.</p>`)
  const { dom } = editor.view.serializeForClipboard(editor.state.doc.slice(1, 14))
  editor.commands.setTextSelection(editor.state.doc.content.size - 'Câu 2.'.length - 1)
  editor.view.pasteHTML(dom.innerHTML)
  editor.view.pasteHTML(dom.innerHTML)
  expect(html(editor)).toBe(`${question.repeat(3)}<p>Câu 2.</p>`)

  const choice = editor.view.serializeForClipboard(editor.state.doc.slice(12, 14))
  editor.view.pasteHTML(choice.dom.innerHTML)
  expect(html(editor)).toBe(`${question.repeat(3)}<p>A.Câu 2.</p>`)
})

test('paragraphs selected as a whole move without empty lines, and flow into no other', () => {
  const editor = open(
    '<p>a</p><p>b</p><p>c</p><table><tbody><tr><td><p>d</p></td></tr></tbody></table><p>e</p>',
  )
  const cut = (from: number, to: number) => {
    editor.view.dispatch(selectLines(editor.state.tr, from, to))
    const { dom } = editor.view.serializeForClipboard(editor.state.selection.content())
    press(editor, 'Delete')
    return dom.innerHTML
  }
  const lines = cut(1, 5)
  editor.commands.setTextSelection(1)
  editor.view.pasteHTML(lines)
  expect(html(editor)).toMatch(/^<p>a<\/p><p>b<\/p><p>c<\/p><table>/)
  // What is only formatted stays, an empty line too.
  editor.commands.insertContentAt(0, '<p></p>')
  editor.view.dispatch(selectLines(editor.state.tr, 1, 4))
  editor.commands.setTextAlign('right')
  expect(editor.state.doc.firstChild!.childCount).toBe(0)
  editor.commands.undo()
  editor.commands.undo()
  editor.commands.insertContentAt(0, '<ul><li><p>x</p></li><li><p>y</p></li></ul>')
  cut(3, 4)
  expect(html(editor)).toMatch(/^<ul><li><p>y<\/p><\/li><\/ul><p>a/)
  cut(3, 4)
  // The only line of a cell stays.
  cut(13, 14)
  expect(html(editor)).toMatch(/<td><p><\/p><\/td>.*<p>e<\/p>$/)
})

test('a table and coloured, centred text come from other programs as they were, the caret behind them', () => {
  const editor = open('<p></p>')
  editor.view.pasteHTML(
    '<p align="center"><font color="#ff0000">đỏ</font></p><table><col width="40"><tr><td><p>a</p></td></tr></table>',
  )
  editor.commands.insertContent('b')
  expect(html(editor)).toMatch(
    /^<p style="text-align: center;?"><span style="color: rgb\(255, 0, 0\);">đỏ<\/span><\/p><table.*52px.*a.*<\/table><p>b<\/p>$/,
  )
})

test('what is pasted can be stored, also a part of a list out of a table', () => {
  const sublist = '<ul><li><p>a</p><ul><li><p>b</p></li></ul></li></ul>'
  const editor = open(`<table><tbody><tr><td>${sublist}</td></tr></tbody></table><p>c</p>`)
  let from = 0
  editor.state.doc.descendants((node, at) => {
    if (node.text === 'b') from = at
  })
  const copied = editor.state.doc.slice(from, editor.state.doc.content.size)
  editor.commands.focus('end')
  editor.view.pasteHTML(editor.view.serializeForClipboard(copied).dom.innerHTML)
  editor.state.doc.check()
  expect(html(editor)).toContain('<ul><li><p></p><ul><li><p>b</p></li></ul></li></ul>')
})

test('formulas copied where they are typeset stay formulas', () => {
  const source =
    '<p>a <span data-type="mathInline" data-latex="x^2&lt;1"></span> b</p><div data-type="mathBlock" data-latex="y"></div><p>c</p>'
  const editor = open('<p></p>')
  editor.view.pasteHTML(renderMathElements(source))
  expect(html(editor)).toBe(source)
})

test('a figure is moved, scaled and aligned, each undone by one undo', () => {
  const editor = open(RICH)
  let pos = 0
  editor.state.doc.descendants((node, at) => {
    if (node.type.name === 'graph') pos = at
  })
  const attributes = () => {
    const { scale, align, ox } = editor.state.doc.nodeAt(pos)!.attrs
    return [scale, align, ox]
  }
  editor.commands.setNodeSelection(pos)
  editor.commands.keyboardShortcut('Alt-ArrowRight')
  editor.commands.keyboardShortcut('+')
  editor.commands.alignHere('left')
  expect(attributes()).toEqual([88, 'left', 8])
  editor.commands.undo()
  expect(attributes()).toEqual([88, 'center', 8])
  for (let i = 0; i < 40; i++) editor.commands.keyboardShortcut('+')
  expect(attributes()[0]).toBeGreaterThan(900)
  editor.state.doc.check()
})

test('a formula asks for its dialog and is changed in place', () => {
  const editor = open('<p>a <span data-type="mathInline" data-latex="x"></span></p>')
  const asked: unknown[] = []
  const listen = ({ detail }: CustomEvent) => asked.push(detail)
  window.addEventListener('math:edit', listen)
  editor.commands.setNodeSelection(3)
  editor.commands.keyboardShortcut('Enter')
  // A double click has selected the word beside it, which stays.
  editor.commands.setTextSelection({ from: 1, to: 3 })
  const { view } = editor
  const formula = view.state.doc.nodeAt(3)!
  view.someProp('handleDoubleClickOn', (handle) =>
    handle.call(undefined as never, view, 3, formula, 3, new MouseEvent('mouseup'), true),
  )
  expect(view.state.selection.toJSON()).toEqual({ type: 'node', anchor: 3 })
  window.removeEventListener('math:edit', listen)
  expect(asked).toEqual(Array(2).fill({ pos: 3, latex: 'x', display: false }))
  editor.commands.updateMathAt(3, '\\frac12')
  expect(editor.view.dom.querySelector<HTMLElement>('.math-node')!.dataset.latex).toBe('\\frac12')
  expect(editor.commands.updateMathAt(1, 'y')).toBe(false)
})

test('a document that names addresses fetches nothing', () => {
  const editor = open('<p></p>')
  const evil = 'https://evil.example/a.png'
  const style = { type: 'textStyle', attrs: { color: `red; background: url(${evil})` } }
  editor.commands.setContent([
    { type: 'image', attrs: { src: evil } },
    {
      type: 'paragraph',
      content: [{ type: 'inlineImage', attrs: { src: evil, wMm: `1mm;background:url(${evil})` } }],
    },
    { type: 'paragraph', content: [{ type: 'text', text: 'a', marks: [style] }] },
  ])
  expect(editor.view.dom.innerHTML).not.toContain('evil')
})
