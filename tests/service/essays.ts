import type {
  EssayGradeRequest,
  EssayGrades,
  EssayPartGrade,
  EssayRubric,
  EssayRubricPart,
  ExamSubmission,
} from '../../ui/service/actions'

interface EssayExam {
  questions: readonly { id: string; rubric?: EssayRubric }[]
  subs: readonly ExamSubmission[]
}

/** As many papers the bot marks at once. */
const BATCH = 2

const plain = (text: string) => text.replace(/\s/g, '').toLowerCase()

/** A step is right when all that it comes to stands in the pupil's text. */
function markPart({ steps }: EssayRubricPart, text: string): EssayPartGrade {
  // Spaces and case don't count, so the key "x = 2" is found in "X=2". A step without keys is not
  // earned.
  const found = steps.map(
    ({ keys }) => keys.length > 0 && keys.every((key) => plain(text).includes(plain(key))),
  )
  return { p: steps.map(({ p }, i) => (found[i] ? p : 0)), c: '', src: 'auto' }
}

function textOf(answer: unknown, part: string): string {
  // An answer that is no object serves as the text of whichever part is asked for; a missing one
  // becomes empty text.
  return String(
    (answer && typeof answer === 'object' ? (answer as Record<string, unknown>)[part] : answer) ?? '',
  )
}

/** The bot leaves alone what the teacher has marked. */
function markPaper({ questions }: EssayExam, sub: ExamSubmission): void {
  const grades: EssayGrades = {}
  for (const { id, rubric } of questions) {
    const before = sub.essay?.[id]?.parts ?? {}
    const parts = (rubric?.parts ?? []).map((part) => {
      // A part marked gv is carried over as it is, while the other parts are marked afresh.
      const isOwn = before[part.k]?.src === 'gv'
      return [part.k, isOwn ? before[part.k] : markPart(part, textOf(sub.answers[id], part.k))]
    })
    grades[id] = { parts: Object.fromEntries(parts) }
  }
  const isEmpty = !Object.keys(sub.answers).length && !sub.imgs
  sub.essay = Object.assign(grades, { _: { bot: isEmpty ? 'empty' : 'auto' } as const })
}

export function scoreEssay({ questions }: EssayExam, sub: ExamSubmission): void {
  const sum = (points: number[]) => Math.round(points.reduce((all, one) => all + one, 0) * 100) / 100
  const parts = questions.flatMap(({ id, rubric }) => (rubric?.parts ?? []).map((part) => ({ id, part })))
  // The maximum comes from the rubric alone, so a paper without marks scores 0 of the full sum.
  sub.max = sum(parts.flatMap(({ part }) => part.steps.map(({ p }) => p)))
  sub.score = sum(parts.flatMap(({ id, part }) => sub.essay?.[id]?.parts[part.k]?.p ?? []))
}

/** Papers that wait for the bot, by their exam. */
const waiting = new WeakMap<EssayExam, ExamSubmission[]>()

export function gradeEssays(exam: EssayExam, request: EssayGradeRequest): { left?: number; ai?: boolean } {
  const papers = exam.subs.filter(({ id, submitted }) => submitted && (!request.sub || id === request.sub))
  if (request.op === 'set') {
    const [sub] = papers
    const parts = Object.entries(request.parts).map(([k, grade]) => [k, { ...grade, src: 'gv' }])
    sub.essay = { ...sub.essay, [request.qid]: { parts: Object.fromEntries(parts) } }
    scoreEssay(exam, sub)
    return {}
  }
  // Five papers leave 3, then 1, then 0. After that the entry is gone, and the next call starts
  // again with all submitted papers.
  const queue = request.sub ? papers : (waiting.get(exam) ?? papers)
  for (const sub of queue.slice(0, BATCH)) {
    markPaper(exam, sub)
    scoreEssay(exam, sub)
  }
  const left = queue.slice(BATCH)
  if (left.length) waiting.set(exam, left)
  else waiting.delete(exam)
  return { left: left.length, ai: false }
}
