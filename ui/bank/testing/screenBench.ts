import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { BenchTools } from '../../common/bench'
import QuestionBank from '../screen/QuestionBank'
import '../../common/theme.css'

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve))
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** From a change until the first questions stand there whole, with their formulas. */
async function untilShown(change: () => void): Promise<number> {
  const begun = performance.now()
  change()
  do {
    await nextFrame()
    await new Promise((resolve) => setTimeout(resolve))
  } while (
    !document.querySelector('.bank-card .question-html') ||
    document.querySelector('.bank-card .coming')
  )
  return performance.now() - begun
}

const worst = (times: number[]) => Math.max(...times)

/** How many frames of a long scroll show an empty place, or a question without its content. */
async function countGaps(pixelsPerFrame: number, frames: number): Promise<number> {
  const list = document.querySelector('.cards')!
  const { top, bottom } = list.getBoundingClientRect()
  const SPACE_BETWEEN = 10
  let gaps = 0
  for (let i = 0; i < frames; i++) {
    list.scrollBy(0, pixelsPerFrame)
    await nextFrame()
    let covered = top
    for (const card of document.querySelectorAll('.bank-card')) {
      const place = card.getBoundingClientRect()
      if (place.bottom < covered || place.top > covered + SPACE_BETWEEN + 1) continue
      if (!card.querySelector('.coming')) covered = place.bottom
    }
    if (covered < bottom - SPACE_BETWEEN) gaps++
  }
  return gaps
}

/** Opens the screen on the bank as it is, searches, filters and scrolls it. */
export async function measureScreen({ row, say, type }: BenchTools): Promise<void> {
  const host = document.body.appendChild(document.createElement('div'))
  const root = createRoot(host)
  const nothing = () => {}
  const screen = createElement(QuestionBank, {
    role: 'toan',
    pickAt: null,
    onInsert: nothing,
    onNewDoc: nothing,
    onSavePair: async () => false,
    onOnline() {},
    onClose: nothing,
  })
  row('its screen, opened', await untilShown(() => root.render(screen)), 1500)

  const press = (text: string) =>
    untilShown(() =>
      [...document.querySelectorAll('label')]
        .find(({ textContent }) => textContent?.startsWith(text))!
        .click(),
    )
  const filters: number[] = []
  for (const filter of ['Thông hiểu', 'Lớp 12', 'Trắc nghiệm', 'Chỉ câu có lời giải', 'Thông hiểu']) {
    filters.push(await press(filter))
    await pause(300)
  }
  row('a change of a filter, until its questions are seen (worst)', worst(filters), 100)

  document.querySelector<HTMLElement>('.bank-filters [type=search]')!.focus()
  const { keys, between } = await type('do thi nhu hinh ve')
  row('a letter in the search box (worst)', worst(keys), 100)
  row('what follows it, reading and typesetting (worst)', between, 100)

  await untilShown(() => {})
  const frames = 300
  say(`  scrolled by 20 pixels a frame: ${await countGaps(20, frames)} of ${frames} frames with a gap`)
  say(`  scrolled by 100 pixels a frame: ${await countGaps(100, frames)} of ${frames} frames with a gap`)
  root.unmount()
  host.remove()
}
