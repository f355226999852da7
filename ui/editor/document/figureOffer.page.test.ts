import { Editor } from '@tiptap/core'
import { afterEach, expect, test, vi } from 'vitest'
import { documentExtensions } from './extensions'
import { FigureOffer, setAutoModels } from './figureOffer'
import { htmlToDoc } from './html'

const QUESTION = '<p>Câu 1. Cho hình chóp S.ABC có SA vuông góc với đáy.</p><p>A. 1 B. 2</p><p>C. 3 D. 4</p>'
const FIGURE = '<div data-type="solid" data-model="{}"></div>'

let editor: Editor
function open(html: string) {
  const element = document.body.appendChild(document.createElement('div'))
  editor = new Editor({ element, extensions: [...documentExtensions(), FigureOffer] })
  editor.commands.setContent(htmlToDoc(html))
  editor.commands.focus(10)
}
afterEach(() => {
  setAutoModels(true)
  editor.destroy()
  document.body.replaceChildren()
})

const blocks = () => editor.getJSON().content!.map(({ type }) => type)
const offered = () => document.querySelector<HTMLElement>('.figure-offer .take')

test('the figure of a question is offered in a pause, and inserted by a click alone', async () => {
  open(QUESTION)
  const before = editor.getJSON()
  await vi.waitFor(() => expect(offered()).not.toBeNull(), 8000)
  expect(editor.getJSON()).toEqual(before)
  offered()!.click()
  expect(blocks()).toEqual(['paragraph', 'solid', 'paragraph', 'paragraph'])
  expect(editor.getJSON().content![1].attrs).toMatchObject({
    data: { preset: 'chop-sa-3' },
    source: 'Cho hình chóp S.ABC có SA vuông góc với đáy.',
  })
  expect(offered()).toBeNull()
  editor.commands.undo()
  expect(editor.getJSON()).toEqual(before)
})

test('behind a question that is being written the caret goes on below its figure', async () => {
  open(QUESTION.split('<p>A')[0])
  editor.commands.focus('end')
  await vi.waitFor(() => expect(offered()).not.toBeNull(), 8000)
  editor.commands.takeFigureOffer()
  editor.commands.insertContent('A. 1')
  expect(blocks()).toEqual(['paragraph', 'solid', 'paragraph'])
  expect(editor.state.doc.lastChild!.textContent).toBe('A. 1')
})

test.each([
  ['with a figure already', QUESTION.replace('<p>A', `${FIGURE}<p>A`), true],
  ['while the offers are switched off', QUESTION, false],
])('nothing is offered %s', async (_, html, on) => {
  setAutoModels(on)
  open(html)
  await new Promise((resolve) => setTimeout(resolve, 2000))
  expect(offered()).toBeNull()
})
