import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { buildDeck } from './buildDeck'
import type { Slide, SlideDeck, SlideElement } from './deck'
import { readDeck } from './readDeck'
import { correctionsOf, remembering, withCorrections } from './renewal'

const make = async (...lines: string[]) =>
  remembering(
    await buildDeck({
      doc: htmlToDoc(lines.map((line) => `<p>${line}</p>`).join('')),
      title: 'Bài',
      page: DEFAULT_PAGE,
    }),
  )
const ONE = ['Câu 1. Số nào chẵn?', 'A. 1', '<u>B</u>. 2', 'C. 3']
const TWO = 'Câu 2. Tính tổng của ba số đầu tiên'
const THREE = 'Câu 3. Vẽ hình vuông cạnh bốn'

const titled = (slide: Slide, title: string): Slide => ({
  ...slide,
  els: slide.els.map((element) => (element.role === 'title' ? { ...element, html: title } : element)),
})
const photo: SlideElement = { id: 'p', type: 'sticker', x: 0, y: 0, w: 9, h: 9, s: {}, emoji: '❓' }

const seen = ({ slides }: SlideDeck) =>
  slides.map(({ els }) =>
    els
      .map(
        ({ html = '', emoji }) =>
          emoji ?? new DOMParser().parseFromString(html, 'text/html').body.textContent,
      )
      .join('/'),
  )

/** The teacher has turned the order, named a slide, set a picture on it and taken another slide out. */
async function arranged(): Promise<SlideDeck> {
  const deck = await make(...ONE, TWO, THREE)
  const [cover, one, two] = deck.slides
  return { ...deck, slides: [cover, titled({ ...two, els: [...two.els, photo] }, 'Tổng'), one] }
}

test('corrected questions come anew, and all that the teacher arranged stays', async () => {
  const deck = await arranged()
  // A new question stands first, so that all numbers change.
  const fresh = await make(
    'Câu 1. Ai đến lớp sớm?',
    ...ONE.with(0, 'Câu 2. Số nào chẵn?'),
    TWO.replace('2', '3').replace('ba', 'năm'),
    THREE.replace('3', '4'),
  )
  const told = correctionsOf(deck, fresh)
  expect(deck.slides.map(told.has)).toEqual([false, true, false])
  expect(told).toMatchObject({ corrected: 1, added: 1, gone: 0 })
  const renewed = withCorrections(deck, fresh)
  expect(seen(renewed).slice(1)).toEqual([
    'Câu 1/Ai đến lớp sớm?',
    'Tổng/Tính tổng của năm số đầu tiên/❓',
    'Câu 2/Số nào chẵn?A. 1B. 2C. 3',
  ])
  expect(correctionsOf(renewed, fresh)).toMatchObject({ corrected: 0, added: 0, gone: 0 })
})

test('another answer is a correction, and a question that is gone leaves only what the teacher made of it', async () => {
  const deck = await arranged()
  const otherKey = await make('Câu 1. Số nào chẵn?', '<u>A</u>. 1', 'B. 2', 'C. 3', TWO, THREE)
  expect(deck.slides.map(correctionsOf(deck, otherKey).has)).toEqual([false, false, true])
  const without = withCorrections(deck, await make(THREE))
  expect(seen(without).slice(1)).toEqual(['Tổng/Tính tổng của ba số đầu tiên/❓'])
})

test('slides that were kept before they remembered anything are no corrections', async () => {
  const { made: _, ...deck } = await arranged()
  const older = readDeck({ ...deck, slides: deck.slides.map(({ from: _, ...slide }) => slide) })!
  const same = await make(...ONE, TWO)
  expect(correctionsOf(older, same)).toMatchObject({ corrected: 0, added: 0, gone: 0 })
  expect(seen(withCorrections(older, same))).toEqual(seen(deck))
})
