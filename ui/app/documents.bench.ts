import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench, BenchTools, Typing } from '../common/bench'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE, type EditorHtml, OFFICE_PAGE } from '../editor/document/types'
import { writeSetting } from '../shell/settings'
import { App } from './App'
import type { App as AppModel } from './app'
import { createApp } from './createApp'
import { loadDocument } from './documents'
import { findMatches, replaceMatches, showMatches } from './find'
import '../common/theme.css'
import '../editor/page/content.css'
import './app.css'

const formula = (latex: string) => `<span data-type="mathInline" data-latex="${latex}"></span>`
const questions = (count: number, question: (n: number) => EditorHtml): EditorHtml =>
  Array.from({ length: count }, (_, i) => question(i + 1)).join('')

/** An exam as teachers write it: 100 questions with ten formulas each, most of them different. */
const exam = () =>
  questions(100, (n) => {
    const formulas = Array.from({ length: 10 }, (_, i) =>
      formula(
        [
          `y=x^{3}-${n + 3}x^{2}+${i}`,
          `\\frac{${n}x+1}{x-${i + 1}}`,
          `\\sqrt{x^{2}+${n}}`,
          `\\int_{0}^{${n}}x^{${i}}\\,dx`,
          `x=${n % 7}`,
        ][i % 5],
      ),
    )
    return `<p><strong>Câu ${n}.</strong> Cho hàm số ${formulas[0]} có đồ thị như hình vẽ. Biết ${formulas[1]} và
      ${formulas[2]}, tính tích phân ${formulas[3]} trên đoạn đã cho, với ${formulas[4]} là nghiệm của phương trình
      ${formulas[5]}.</p><table class="plain" data-cols="4"><tbody><tr>${formulas
        .slice(6)
        .map((choice, i) => `<td><p><strong>${'ABCD'[i]}.</strong> ${choice}</p></td>`)
        .join('')}</tr></tbody></table>`
  })

const WORDS = 'Cho hàm số có đồ thị như hình vẽ bên, hàm số đã cho đồng biến trên khoảng nào dưới đây? '

/** 10,000 paragraphs with 2,000 formulas: a book. */
const book = () =>
  questions(
    2000,
    (n) =>
      `<p><strong>Câu ${n}.</strong> ${WORDS.repeat(1 + (n % 5))} ${formula(`x^{${n}}=0`)}</p>${[...'ABCD']
        .map((letter) => `<p>${letter}. Một câu trả lời</p>`)
        .join('')}`,
  )

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** From a command until its result is on the screen and the window answers again. */
async function shown(command: () => unknown): Promise<number> {
  const begun = performance.now()
  command()
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - begun
}

async function open(app: AppModel, html: EditorHtml, pages: number) {
  const content = htmlToDoc(html)
  const begun = performance.now()
  const opened = await shown(() => loadDocument(app, { content, page: DEFAULT_PAGE }))
  while (app.state.get().pageTops.length < pages) await pause(20)
  const pagesKnown = performance.now() - begun
  await pause(1000)
  return { opened, pagesKnown }
}

/** What the engine alone takes for keys, in a paragraph without any editor. */
async function typeAlone({ type }: BenchTools, text: string): Promise<Typing> {
  const field = document.body.appendChild(document.createElement('p'))
  field.contentEditable = 'true'
  field.focus()
  const typing = await type(text)
  field.remove()
  return typing
}

const middle = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]

/** Several rounds of typing by turns; the calmest of each, since other programs disturb the slowest key most. */
async function typeInto(app: AppModel, bench: BenchTools, rounds: number) {
  const text = 'cho hamf soos y cos ddoof thij nhuw hinhf vex '
  const calmest = (typings: Typing[]) => ({
    median: Math.min(...typings.map(({ keys }) => middle(keys))),
    slowest: Math.min(...typings.map(({ keys }) => Math.max(...keys))),
    between: Math.min(...typings.map(({ between }) => between)),
  })
  const ours: Typing[] = []
  const alone: Typing[] = []
  for (let round = 0; round < rounds; round++) {
    alone.push(await typeAlone(bench, text))
    app.editor.commands.focus('start')
    await pause(100)
    ours.push(await bench.type(text))
    if (!app.editor.getText().startsWith('cho hàm số'))
      throw new Error(`The keys did not reach the document: ${app.editor.getText().slice(0, 80)}`)
  }
  return [calmest(ours), calmest(alone)]
}

/** Long documents in the whole program, with its bars, page ends and typing aids. */
export default (async (bench) => {
  const { row } = bench
  writeSetting('qor.role', 'vanphong')
  const root = document.body.appendChild(document.createElement('div'))
  root.id = 'root'
  root.style.height = '100vh'
  const app = createApp()
  const page = createRoot(root)
  page.render(createElement(App, { app }))
  // The role starts with an empty document of its own.
  while (app.state.get().page !== OFFICE_PAGE) await pause(50)
  await pause(1000)

  const inExam = await open(app, exam(), 5)
  row('a document of 1,000 formulas, opened and shown', inExam.opened, 300)
  row('  until its page ends are shown', inExam.pagesKnown)
  const [keys, alone] = await typeInto(app, bench, 3)
  const name = 'without an editor'
  row('  a key in it, the median', keys.median, 4, [name, alone.median])
  row('  the slowest key, in the calmest of 3 rounds', keys.slowest, 16, [name, alone.slowest])
  row('  the longest piece of other work between the keys', keys.between, undefined, [name, alone.between])

  const inBook = await open(app, book(), 200)
  row('a document of 300 pages, opened and shown', inBook.opened)
  row('  until its page ends are shown', inBook.pagesKnown)
  const [bookKeys] = await typeInto(app, bench, 1)
  row('  a key in it, the median', bookKeys.median)
  const { editor } = app
  row('  to its end', await shown(() => editor.commands.focus('end')))
  const scroller = root.querySelector('.workspace')!
  const screens: number[] = []
  for (let i = 0; i < 20; i++) screens.push(await shown(() => scroller.scrollBy(0, -scroller.clientHeight)))
  row('  scrolled by a screen, the median', middle(screens))
  const find = () => findMatches(editor.state.doc, 'hàm số')
  row(`  ${find().length} places found`, await shown(() => showMatches(editor, find())))
  row('  all of them replaced', await shown(() => replaceMatches(editor, find(), 'phương trình')))
  row('  and taken back', await shown(() => editor.commands.undo()))
  app.state.set({ changed: false })
  page.unmount()
  root.remove()
}) satisfies Bench
