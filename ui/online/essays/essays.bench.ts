import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../../common/bench'
import { htmlToDoc } from '../../editor/document/html'
import type { ExamSubmission } from '../../service/actions'
import { addOnlineExam, removeOnlineExam } from '../../service/onlineExams'
import { platformApi } from '../../shell/platformApi'
import EssayScreen from './EssayScreen'
import { rubricOf } from './essayExam'
import { readEssay } from './readEssay'
import { sampleHtml } from './sample'

const PAPERS = 12
const PHOTOS = 3

/** As a phone takes it: 12 million pixels, and no two alike. */
async function photograph(number: number): Promise<string> {
  const canvas = new OffscreenCanvas(3000, 4000)
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#e9e5da'
  pen.fillRect(0, 0, 3000, 4000)
  pen.fillStyle = '#20408c'
  pen.font = '60px cursive'
  for (let line = 0; line < 45; line++)
    pen.fillText(
      `${number}.${line} Ta có x² − ${line}x + ${number} = 0 nên x = ${line * number}`,
      90,
      90 + line * 86,
    )
  const photo = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.85 })
  return new Promise((resolve) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.readAsDataURL(photo)
  })
}

const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

export default (async ({ row }) => {
  const start = performance.now()
  const exam = readEssay(htmlToDoc(sampleHtml()))
  row('an essay exam of 26 steps, read with its marking scheme', performance.now() - start, 200)

  const subs: ExamSubmission[] = []
  for (let i = 0; i < PAPERS; i++) {
    const photos = await Promise.all(Array.from({ length: PHOTOS }, (_, k) => photograph(i * PHOTOS + k + 1)))
    const about = { id: `s${i}`, name: `Em ${10 + i}`, cls: '9A', scode: '', started: 1, submitted: 2000 }
    subs.push({
      ...about,
      score: 0,
      max: 10,
      answers: { c1: 'x = 1' },
      detail: {},
      imgs: { c1: { a: photos } },
    })
  }
  const questions = exam.questions.map((question) => ({
    id: question.id,
    type: 'tl',
    answer: rubricOf(question),
    html: question.html,
  }))
  const own = platformApi.examApi
  platformApi.examApi = async () => ({ ok: true, exam: { title: 'Đề', questions }, subs })
  const entry = { code: 'T1', token: '', title: 'Đề', url: '', created: 1, count: 5, qmap: [], essay: true }
  addOnlineExam(entry)
  const host = document.body.appendChild(document.createElement('div'))
  const root = createRoot(host)
  root.render(
    createElement(EssayScreen, { code: 'T1', getDoc: () => ({ type: 'doc' }), onWord() {}, onClose() {} }),
  )
  const find = (selector: string) => host.querySelector<HTMLElement>(selector)
  while (!find('nav li button')) await painted()
  find('nav li button')!.click()
  while (host.querySelectorAll('.photo img').length < PHOTOS) await painted()

  const times: number[] = []
  for (let i = 1; i < PAPERS; i++) {
    // Nobody marks a paper faster.
    await pause(1500)
    const start = performance.now()
    find('[title="Bài sau"]')!.click()
    do await painted()
    while (host.querySelectorAll('.photo img').length < PHOTOS)
    times.push(performance.now() - start)
  }
  row("the next pupil's paper with 3 photographs, the slowest of 11", Math.max(...times), 100)
  root.unmount()
  host.remove()
  platformApi.examApi = own
  removeOnlineExam('T1')
}) satisfies Bench
