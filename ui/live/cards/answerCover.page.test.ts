import { EditorState } from '@tiptap/pm/state'
import { EditorView } from '@tiptap/pm/view'
import { expect, onTestFinished, test } from 'vitest'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import { answerCover, coverAnswers } from './answerCover'

/** The full page as the class sees it. */
function coveredPage(html: string): HTMLElement {
  const doc = documentSchema().nodeFromJSON(htmlToDoc(html))
  const state = EditorState.create({ doc, plugins: [answerCover()] })
  const view = new EditorView(document.body, { state })
  coverAnswers(view, 'taught')
  onTestFinished(() => view.destroy())
  return view.dom
}

/** What can be read there, line by line. */
function seen(html: string): string[] {
  const page = coveredPage(html)
  const unseen = '.covered-answer, [style*="display: none"], [style*="visibility: hidden"]'
  for (const element of page.querySelectorAll(unseen)) element.textContent = ''
  return [...page.querySelectorAll('p')].map(({ textContent }) => textContent!).filter(Boolean)
}

test('a highlighted choice looks like the others on the full page', () => {
  const page = coveredPage(
    '<p>Câu 1. Một</p><p>A. Hai</p><p><mark data-color="#ffff00">B. Ba</mark></p><p>C. Bốn</p>',
  )
  expect(getComputedStyle(page.querySelector('mark')!).backgroundColor).toBe('rgba(0, 0, 0, 0)')
})

test('a label of another form tells no answer on the full page', () => {
  const html = '<p>Câu 1. Một</p><p>A. Hai</p><p>(B) <b>Ba</b></p><p>C. Bốn</p><p>*D. Năm</p>'
  expect(seen(html)).toEqual(['Câu 1. Một', 'A. Hai', 'B. Ba', 'C. Bốn', 'D. Năm'])
})

test('a table with a question in each row shows neither its answers nor their marks', () => {
  const choices = '<p>A. Hai</p><p>B) Ba</p><p>C. Bốn</p><p>D. Năm</p>'
  const row = (...cells: string[]) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`
  const rows = [1, 2].map((number) => row(`<p>${number}</p>`, `<p>Hỏi</p>${choices}`, '<p>B</p>'))
  const asked = ['Hỏi', 'A. Hai', 'B. Ba', 'C. Bốn', 'D. Năm']
  expect(
    seen(`<table>${row('<p>Câu</p>', '<p>Nội dung</p>', '<p>Đáp án</p>')}${rows.join('')}</table>`),
  ).toEqual(['Câu', 'Nội dung', 'Đáp án', '1', ...asked, '2', ...asked])
})

test('letters behind all questions and the keys below them stay unseen on the full page', () => {
  const choices = ['A. Hai', 'B. Ba', 'C. Bốn', 'D. Năm']
  const asked = [...'BDAC'].map((letter, i) => [`Câu ${i + 1}. Một là (${letter})`, ...choices])
  const lines = [...asked.flat(), ...[...'BDAC'].map((letter, i) => `Câu ${i + 1}: ${letter}`)]
  expect(seen(lines.map((line) => `<p>${line}</p>`).join(''))).toEqual(
    asked.flatMap((_, i) => [`Câu ${i + 1}. Một là `, ...choices]),
  )
})

test('ticks behind choices and numbers that end most questions stay unseen too', () => {
  const asked = [...'BDA'].flatMap((letter, i) => [
    `Câu ${i + 1}. Một?`,
    ...['A. Hai', 'B. Ba', 'C. Bốn', 'D. Năm'].map((line) => (line[0] === letter ? `${line} (x)` : line)),
  ])
  const open = ['PHẦN III', 'Câu 1. Tính 3 + 4', '7', 'Câu 2. Mấy số? 5']
  expect(
    seen([...asked, ...open].map((line) => `<p>${line}</p>`).join('')).map((line) => line.trim()),
  ).toEqual([
    ...asked.map((line) => line.replace(' (x)', '')),
    ...['PHẦN III', 'Câu 1. Tính 3 + 4', 'Câu 2. Mấy số?'],
  ])
})

test('replies below a question stay unseen, lines to write on are seen', () => {
  const asked = ['Câu 1. Nêu định luật.', 'Câu 2. Nối hai cột.', 'Câu 3. Vì sao?', 'Trả lời: …………']
  const lines = [asked[0], 'TL: I = U/R', asked[1], '[Trả lời: 1-b; 2-a]', asked[2], asked[3]]
  expect(seen(lines.map((line) => `<p>${line}</p>`).join(''))).toEqual(asked)
})

test('on the full page one answer is shown alone, until another one is', () => {
  const lines = [1, 2].flatMap((number) => [`Câu ${number}. Một là gì?`, 'Lời giải', `Vì ${number}.`])
  const page = coveredPage(lines.map((line) => `<p>${line}</p>`).join(''))
  const told = () =>
    [...page.querySelectorAll('p:not(.covered-answer)')]
      .map(({ textContent }) => textContent!)
      .filter((text) => text.startsWith('Vì'))
  const press = (place: number) => page.querySelectorAll<HTMLElement>('.answer-switch')[place].click()
  const ways = [0, 1, 1].map((place) => {
    press(place)
    return told()
  })
  expect(ways).toEqual([['Vì 1.'], ['Vì 2.'], []])
})

test('the column with what a lesson plan’s tasks come to stays unseen below its title', () => {
  const row = (...cells: string[]) => `<tr>${cells.map((cell) => `<td><p>${cell}</p></td>`).join('')}</tr>`
  const table = `<table>${row('Hoạt động của GV', 'Dự kiến sản phẩm')}${row('Hỏi: Vì sao?', 'Vì mưa')}</table>`
  const asked = ['Hoạt động của GV', 'Dự kiến sản phẩm', 'Hỏi: Vì sao?']
  expect(seen(table)).toEqual(asked)
  expect(seen(`<p>Câu 1. Một?</p>${table}`)).toEqual(['Câu 1. Một?', ...asked])
})

test('the heading of the next chapter is seen, though no part begins with it', () => {
  const asked = (from: number) =>
    [0, 1, 2].flatMap((i) => [`Câu ${i + 1}. Một ${from + i}?`, 'A. Hai', 'B. Ba', 'C. Bốn', 'D. Năm'])
  const lines = [...asked(1), 'Chương 2:', ...asked(7)]
  expect(seen(lines.map((line) => `<p>${line}</p>`).join(''))).toEqual(lines)
})
