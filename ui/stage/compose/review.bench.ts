import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../../common/bench'
import type { SavedLesson } from '../lessons/lessonStore'
import type { LessonStep } from '../script/types'
import { showStep } from './desk'
import { openLesson } from './library'
import TeacherDialog from './TeacherDialog'

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Eight questions of twenty steps, with figures and moving models among them. */
const steps = (question: number): LessonStep[] =>
  Array.from({ length: 20 }, (_, i) => ({
    say: `Bước ${i + 1} của câu ${question}: các em nhìn lên bảng, đạo hàm rồi cho bằng không nhé.`,
    write: `$y' = 3x^2 - ${question * i} = 0 \\Leftrightarrow x = \\frac{${i}}{${question}}$`,
    ...(i === 0 && { model: { type: 'river', p: { w: question } } }),
    ...(i === 1 && { fig: { type: 'solid', src: 'Hình chóp S.ABCD có đáy ABCD là hình vuông' } }),
  }))

/** Correcting a lesson of 160 steps. */
export default (async ({ row, type }) => {
  const saved: SavedLesson = {
    id: 'bench',
    title: 'Bài dài',
    at: Date.now(),
    voice: '',
    mode: 'windows',
    lesson: {
      title: 'Bài dài',
      intro: [],
      qs: Array.from({ length: 8 }, (_, i) => ({ q: i + 1, title: '', steps: steps(i + 1) })),
      outro: [],
    },
    qhtml: [],
    chunks: [],
  }
  openLesson(saved)
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  root.render(createElement(TeacherDialog, { questions: [], onClose: () => {} }))
  await pause(500)
  showStep('review')
  await pause(2500)
  const field = box.querySelectorAll<HTMLTextAreaElement>('.teacher-step textarea')[2]
  const bare = document.createElement('textarea')
  document.body.prepend(bare)
  /** The calmest of some rounds, since other programs disturb the slowest key most. */
  const slowest: [lesson: number[], bare: number[]] = [[], []]
  for (let round = 0; round < 3; round++)
    for (const [i, place] of [field, bare].entries()) {
      place.scrollIntoView({ block: 'center' })
      place.focus()
      await pause(1000)
      const { keys, between } = await type('cac em hieu chua')
      slowest[i].push(Math.max(...keys, between))
    }
  const [inLesson, inBare] = slowest.map((times) => Math.min(...times))
  row('a letter in a lesson of 160 steps, the slowest', inLesson, 16, ['in a bare field', inBare])
  bare.remove()
  root.unmount()
  box.remove()
}) satisfies Bench
