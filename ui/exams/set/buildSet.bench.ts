import type { Bench } from '../../common/bench'
import { documentSchema } from '../../editor/document/html'
import { DEFAULT_PAGE, type EditorNode } from '../../editor/document/types'
import { looksLikeExam } from '../../editor/reading/readPaper'
import { parseExam } from '../reading/parseExam'
import { DEFAULT_SET_OPTIONS } from './buildSet'
import { makeExamSetFiles } from './examSetFiles'

const text = (value: string): EditorNode => ({ type: 'text', text: value })
const formula = (latex: string): EditorNode => ({ type: 'mathInline', attrs: { latex } })
const paragraph = (...content: EditorNode[]): EditorNode => ({ type: 'paragraph', content })

/** 50 questions of ten formulas each, no two alike. */
const exam = (): EditorNode => ({
  type: 'doc',
  content: Array.from({ length: 50 }, (_, i) => [
    paragraph(
      text(`Câu ${i + 1}. Cho hàm số `),
      formula(`f(x)=\\frac{x^2-${i}x+1}{x-${i + 2}}`),
      text(' và '),
      formula(`g(x)=\\sqrt{x^2+${i}}`),
      text('. Tính '),
      formula(`\\int_{0}^{${i + 1}}\\left(f(x)+g(x)\\right)dx`),
      text(', biết '),
      formula(`\\vec{a_{${i}}}=\\left(1;2;${i}\\right)`),
      text(', '),
      formula(`\\lim_{x\\to ${i}}f(x)=+\\infty`),
      text(' và '),
      formula(`\\alpha_{${i}}\\in\\mathbb{R}`),
    ),
    ...[...'ABCD'].map((letter, k) =>
      paragraph(text(`${letter}. `), formula(`\\frac{${i + k}\\pi}{${k + 3}}`)),
    ),
  ]).flat(),
})

/** The longest time in which the window could not answer; what was shorter than 50 ms counts as none. */
function watchWindow() {
  let longest = 0
  const observer = new PerformanceObserver((tasks) => {
    for (const { duration } of tasks.getEntries()) longest = Math.max(longest, duration)
  })
  observer.observe({ entryTypes: ['longtask'] })
  return async () => {
    // The last task is reported after its end.
    await new Promise((resolve) => setTimeout(resolve, 100))
    observer.disconnect()
    return longest
  }
}

const bench: Bench = async ({ median, row }) => {
  const doc = exam()
  const content = doc.content!
  row('an exam of 50 questions is recognised', await median(() => looksLikeExam(doc)), 5)
  row('  and read', await median(() => parseExam({ ...doc, content }, [])))

  await new Promise((resolve) => setTimeout(resolve, 100))
  const stop = watchWindow()
  const start = performance.now()
  const { files } = await makeExamSetFiles(
    {
      exam: parseExam(doc, []),
      bank: [],
      options: { ...DEFAULT_SET_OPTIONS, codesPer: 24 },
      title: 'Đề thi',
      page: DEFAULT_PAGE,
      schema: documentSchema(),
      original: () => '',
    },
    () => {},
  )
  const taken = performance.now() - start
  row(`24 test codes with 500 formulas, ${files.length} files`, taken, 10_000)
  row('  the longest time for which the window does not answer', await stop(), 200)
}

export default bench
