import { afterEach, expect, test, vi } from 'vitest'
import { userEvent, page as view } from 'vitest/browser'
import { seededRandom } from '../common/seededRandom'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import { loadDocument } from './files/documents'
import { showProgram } from './testProgram'

/*
 * Whichever way a teacher goes through a lesson, the class sees no answer to a question that hasn't been revealed. Each
 * question tells its own by "kín" and its number.
 */

const LESSON = [
  '<p>Câu 1. Số nào chẵn?</p><p>A. 1</p><p><u>B</u>. 2</p><p>C. 3</p><p>D. 5</p><p>Lời giải</p><p>Vì kín1.</p>',
  '<p>Câu 2. Nêu định luật.</p><p>Lời giải</p><p>Là kín2.</p><p>Và kín2 nữa.</p>',
  '<p>Câu 3. Vì sao trời mưa?</p><p>Hướng dẫn giải: kín3.</p>',
  '<p>Câu 4. Kể tên ba loài cá.</p>',
  '<p>Câu 5. Nêu công thức.</p><p>TL: kín5</p>',
  '<p>Câu 6. Nối hai cột.</p><p>[Trả lời: kín6]</p>',
  '<p>Câu 7. Vì sao có gió?</p><p><span style="color: #ff0000">Do kín7.</span></p>',
  '<p>ĐÁP ÁN</p><p>Câu 4. Cá kín4, cá rô, cá mè.</p>',
].join('')

afterEach(() => {
  vi.restoreAllMocks()
})

const SCREENS = ['.slide-player', '.slide-editor', '.board-stage', '.ProseMirror']
const top = () => SCREENS.flatMap((screen) => document.querySelector<HTMLElement>(screen) ?? [])[0]

const isRinged = (screen: HTMLElement) =>
  [...screen.querySelectorAll('.pr-ring.on')].some(
    (letter) => letter.checkVisibility() && getComputedStyle(letter, '::after').content !== 'none',
  )

/** The questions whose answers can be read. */
function told(): number[] {
  const screen = top()
  // biome-ignore lint/performance/useDomNodeTextContent: exactly what is seen
  const found = [...screen.innerText.matchAll(/kín(\d)/g)].map(([, number]) => Number(number))
  return [...new Set([...found, ...(isRinged(screen) ? [1] : [])])]
}

/** The question that stands there, or whose solution does. */
const asked = (): number => {
  const shown = document.querySelector<HTMLElement>('.player-stage:not([hidden]) .slide, .question-card')
  return Number(/Câu (\d)/.exec(shown?.textContent ?? '')?.[1] ?? 0)
}

const isFullPage = () => document.querySelector('.live-board') !== null && top().matches('.ProseMirror')

const button = (text: string) =>
  [...document.querySelectorAll('button')].find(
    (one) => one.textContent?.includes(text) && one.checkVisibility() && !one.disabled,
  )

test.each([3, 15])('no answer is seen before its turn, wherever a lesson goes (%i)', async (seed) => {
  await view.viewport(1300, 800)
  vi.spyOn(platformApi, 'fullscreen').mockResolvedValue(true)
  const app = showProgram('vanphong')
  await vi.waitFor(() => expect(app.state.get().opened).toBe(1))
  app.state.set({ role: 'toan', screens: [] })
  loadDocument(app, { content: htmlToDoc(LESSON), page: DEFAULT_PAGE })
  const random = seededRandom(seed)
  const pick = <T,>(list: readonly T[]): T => list[Math.floor(random() * list.length)]
  const way: string[] = []
  let revealed: number[] = []

  const press = async (keys: string) => {
    const isShown = document.querySelector('.slide-player') !== null
    const [before, wasTold, wasPage] = [asked(), told(), isFullPage()]
    await userEvent.keyboard(keys)
    // The page is only scrolled.
    if (wasPage && isFullPage()) return
    const isNext = isShown && /Right|Down| $/.test(keys)
    // A click of the show reveals; what was revealed is found again.
    revealed = document.querySelector('.slide-player')
      ? [...revealed, ...(isNext ? [before] : []), ...(isShown ? wasTold : [])]
      : revealed.filter((number) => number === asked())
  }
  /** Screens are fetched when they are opened. */
  const settle = () =>
    vi.waitFor(() => {
      const hasScreen = document.querySelector('.live-board, .slide-player, .slide-editor:not(.waiting)')
      expect(hasScreen !== null).toBe(app.state.get().screens.length > 0)
    })
  /** On the full page each question has a button of its own. */
  const reveal = async () => {
    const own = pick([...document.querySelectorAll<HTMLElement>('.answer-switch')])
    const number = Number(/Câu (\d)/.exec(own.nextElementSibling!.textContent!)![1])
    await userEvent.click(own)
    revealed = revealed.includes(number) ? [] : [number]
  }
  const click = async (text: string) => {
    if (text === 'Đáp án') return reveal()
    // No board lies over it.
    if (text === 'Đề bài') return
    await userEvent.click(button(text)!)
    revealed = text === 'Hiện đáp án' ? [asked()] : []
  }

  await press('{F5}')
  await settle()
  for (let step = 0; step < 50; step++) {
    const isDocument = top().matches('.ProseMirror') && !document.querySelector('.live-board')
    const keys = isDocument
      ? ['{F5}', '{F6}', '{PageDown}', '{Escape}']
      : [
          ...['{ArrowRight}', ' ', '{PageDown}', '{ArrowLeft}', '{PageUp}', '{Escape}'],
          ...(top().matches('.slide-player, .slide-editor') ? ['{F5}', '{End}', '{Home}', 'g'] : []),
        ]
    const clicks = ['Về đề đầy đủ', 'Hiện đáp án', 'Đáp án', 'Câu sau', 'Câu trước', 'Đề bài'].filter(button)
    const next = pick([...keys, ...clicks])
    way.push(next)
    await (clicks.includes(next) ? click(next) : press(next))
    await settle()
    expect(
      told().filter((number) => !revealed.includes(number)),
      way.join(' '),
    ).toEqual([])
  }
})
