import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { seededRandom, seededShuffle } from '../../common/seededRandom'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import { docQuestions } from '../../exams/reading/docQuestions'
import { platformApi } from '../../shell/platformApi'
import { readPasted } from '../compose/aiWork'
import { desk } from '../compose/desk'
import { taughtLesson } from '../compose/library'
import { setTeacher } from '../compose/teacherSettings'
import Stage from './Stage'

/*
 * Whatever exam a teacher has and however an AI answers, what is said belongs to the question beside it, and nothing that
 * the program shows tells an answer before it is announced. Each question has its own number in all that is said of it,
 * and "kín" in all that only its answer tells.
 */

const random = seededRandom(66)
const pick = <T,>(list: readonly T[]): T => list[Math.floor(random() * list.length)]

/** Ways in which exams tell the answer to question `n`, and models that know it. */
const WAYS = [
  (n: number) => `<p>A. một</p><p>B. hai</p><p>C. ba</p><p>D. bốn</p><p>Lời giải</p><p>kín${n}</p>`,
  (n: number) => `<p>Đáp án: kín${n}</p>`,
  (n: number) => `<p>Hướng dẫn giải: kín${n}</p><p>Vậy kín${n}.</p>`,
]
const FUNCTION = '<span data-type="mathInline" data-latex="y=x^3-3x"></span>'

const examOf = (first: number, count: number) =>
  Array.from({ length: count }, (_, i) => {
    const n = first + i
    return `<p>Câu ${n}. Hỏi điều ${n}: ${pick([`cực đại của ${FUNCTION}?`, 'cái thang cao mấy mét?', 'vì sao?'])}</p>${pick(WAYS)(n)}`
  }).join('')

/** As an AI explains a question: it asks, solves and announces, each or not. */
function stepsOf(n: number): object[] {
  const hasAsk = random() > 0.3
  return [
    {
      say: `Về câu ${n}.`,
      // The right choice, in the words of one of the exams.
      mark: { t: 'hai', w: 'de' },
      ...pick([
        {},
        { fig: { type: 'graph', src: 'y=x^3-3x' } },
        { model: { type: 'ladder', p: { L: 5, a: 3, ask: 'h' } } },
      ]),
    },
    ...(hasAsk ? [{ say: `Đoán câu ${n}.`, ask: { text: `Câu ${n}?`, sec: 30 } }] : []),
    { say: `Giải câu ${n}.`, write: `Dòng của câu ${n}`, reveal: `kín${n}` },
    { say: `Nhớ câu ${n}.`, key: `Chốt câu ${n}` },
  ]
}

const textOf = (selector: string) =>
  // biome-ignore lint/performance/useDomNodeTextContent: exactly what is seen
  [...document.querySelectorAll<HTMLElement>(selector)].map(({ innerText }) => innerText).join('\n')
const numbersIn = (text: string) => [
  ...new Set([...text.matchAll(/(?:câu|điều|kín)\s*(\d+)/gi)].map(([, number]) => number)),
]

/** Exams begin anywhere; AIs number as the exam does or from 1, leave questions out and come in any order. */
test.each(Array.from({ length: 6 }, (_, i) => i))(
  'what is said and shown belongs together (%i)',
  async () => {
    vi.spyOn(platformApi, 'fullscreen').mockResolvedValue(true)
    setTeacher({ mode: 'windows', wait: 0, look: 'mascot' })
    const first = pick([1, 5])
    const exam = docQuestions(htmlToDoc(examOf(first, 7)), [], documentSchema())
    const chosen = exam.filter(() => random() > 0.4)
    if (!chosen.length) chosen.push(exam[3])
    const numbers = chosen.map((question) => exam.indexOf(question) + first)
    const told = random() > 0.5 ? numbers : numbers.filter(() => random() > 0.3)
    const isCounted = told.length === numbers.length && random() > 0.6
    const qs = told.map((n, i) => ({ q: isCounted ? i + 1 : n, title: '', steps: stepsOf(n) }))
    if (!qs.length) return
    // Counted anew, only their order tells which they are.
    const reply = JSON.stringify({ title: 'Bài', qs: isCounted ? qs : seededShuffle(qs, random) })
    expect(await readPasted(reply, chosen)).toBe(true)

    const host = document.body.appendChild(document.createElement('div'))
    const root = createRoot(host)
    root.render(<Stage taught={taughtLesson(desk.get().lesson!)} onExit={() => {}} />)
    await vi.waitFor(() => expect(textOf('.stage-cover')).toContain('Bài'))
    document.querySelector<HTMLElement>('[title="Phụ đề (C)"][aria-pressed="false"]')?.click()
    const way: string[] = []
    for (let step = 0; step < 40 && !textOf('.stage-end'); step++) {
      way.push(step ? pick(['{ArrowRight}', '{ArrowRight}', '{ArrowRight}', '{ArrowLeft}', 's', ' ']) : ' ')
      await userEvent.keyboard(way.at(-1)!)
      await new Promise((resolve) => setTimeout(resolve, 30))
      const isAnnounced = textOf('.stage-answer') !== ''
      const asked = numbersIn(textOf('.stage-question'))
      const shown = textOf('.stage-main, .stage-caption, .stage-ask, .stage-answer')
      const seen = `${way.join('')}: ${shown}`
      expect(numbersIn(shown).length, seen).toBeLessThan(2)
      if (textOf('.stage-question')) expect(asked, seen).toHaveLength(1)
      if (isAnnounced) continue
      expect(shown, seen).not.toContain('kín')
      // The graph comes with the solution, and the ladder keeps its height until the class has it.
      if (document.querySelector('.stage-drawing')) expect(shown, seen).toContain('Dòng')
      if (document.querySelector('.stage-question .stage-marks path')) expect(shown, seen).toContain('Dòng')
      const model = document.querySelector('.tk-real svg')?.textContent ?? ''
      if (model.includes('h = 4')) expect(shown, seen).toContain('Chốt')
    }
    root.unmount()
    host.remove()
    vi.restoreAllMocks()
  },
)
