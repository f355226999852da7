import { plainDashes } from '../../bank/shortAnswer'
import { formatDecimal } from '../../common/numbers'
import type { EditorHtml } from '../../editor/document/types'
import type { EssayRubric } from '../../service/actions'
import { isUnreadable } from './typed'

/** An essay exam with its marking scheme. */
export interface EssayExam {
  title: string
  /** 0 when the exam doesn't tell. */
  minutes: number
  school: string
  questions: EssayQuestion[]
  /** What couldn't be read. */
  notes: string[]
}

export interface EssayQuestion {
  /** No two of an exam are the same, even when their numbers are. */
  id: string
  number: number
  /** As it is written, without its solution. */
  html: EditorHtml
  /** What belongs to no part, as pupils type it. */
  text: string
  /** The points that the exam names; 0 when it names none. */
  want: number
  parts: EssayPart[]
}

export interface EssayPart {
  /** Such as "a" or "1b"; empty for a question that is marked as one. */
  label: string
  stem: string
  solution: string
  want: number
  steps: EssayStep[]
}

export interface EssayStep {
  /** What is compared with a pupil's work. */
  text: string
  /** The step with its formulas; empty once its text was changed. */
  html: EditorHtml
  points: number
  keys: string[]
}

export const roundPoints = (points: number): number => Math.round(points * 100) / 100

/** "1.5", "1,5" and "1,5 điểm"; 0 for anything else. */
export const parsePoints = (text: string): number =>
  roundPoints(Number(/^\s*([\d.]+)\s*(?:đ|điểm)?\s*$/u.exec(text.replace(',', '.'))?.[1]) || 0)

const sum = (points: readonly number[]) => roundPoints(points.reduce((total, one) => total + (one || 0), 0))
export const partPoints = ({ steps }: EssayPart): number => sum(steps.map(({ points }) => points))
export const questionPoints = ({ parts }: EssayQuestion): number => sum(parts.map(partPoints))
export const examPoints = ({ questions }: EssayExam): number => sum(questions.map(questionPoints))
export const stepCount = ({ questions }: EssayExam): number =>
  questions.flatMap(({ parts }) => parts.flatMap(({ steps }) => steps)).length

export const isSame = (a: number, b: number): boolean => Math.abs(a - b) < 0.001

/** "Câu 1", or "Câu 1 (phần 2)" where a second part counts anew: also a published exam has only its questions' ids. */
export function questionName(id: string, place: number): string {
  const [, number = place + 1, part] = /^c(\d+)(?:-(\d+))?$/.exec(id) ?? []
  return `Câu ${number}${part ? ` (phần ${part})` : ''}`
}
const nameOf = ({ id, number }: EssayQuestion) => questionName(id, number - 1)

/** "Câu 2 ý a)" */
const partName = (question: EssayQuestion, { label }: EssayPart): string =>
  `${nameOf(question)}${label && ` ý ${label})`}`

/** What keeps an exam from being published. */
export function schemeProblems({ questions }: EssayExam): string[] {
  if (!questions.length) return ['Chưa có câu hỏi nào.']
  return questions.flatMap((question) => {
    if (question.parts.every(({ steps }) => !steps.length))
      return [`${nameOf(question)} chưa có hướng dẫn chấm (thang điểm).`]
    return question.parts.flatMap((part) => {
      const name = partName(question, part)
      if (!part.steps.length) return [`${name} chưa có bước chấm nào.`]
      return part.steps.flatMap(({ points, text }, i) => [
        ...(points > 0 ? [] : [`${name}, bước ${i + 1}: chưa có điểm.`]),
        ...(text.trim() ? [] : [`${name}, bước ${i + 1}: chưa có nội dung.`]),
      ])
    })
  })
}

/** What the teacher should look at, though it may be meant so. */
export function schemeWarnings(exam: EssayExam): string[] {
  const compare = (name: string, want: number, have: number) =>
    want && !isSame(want, have)
      ? [`${name}: đề ghi ${formatDecimal(want)} điểm, thang điểm cộng lại ${formatDecimal(have)} điểm.`]
      : []
  const total = examPoints(exam)
  return [
    ...exam.questions.flatMap((question) => [
      ...compare(nameOf(question), question.want, questionPoints(question)),
      ...question.parts.flatMap((part) => [
        ...(part.label ? compare(partName(question, part), part.want, partPoints(part)) : []),
        ...part.steps.flatMap(({ text }, i) =>
          isUnreadable(text)
            ? [
                `${partName(question, part)}, bước ${i + 1}: AI không đọc được công thức dạng ảnh, cần gõ lại.`,
              ]
            : [],
        ),
      ]),
    ]),
    ...(exam.questions.length && !isSame(total, 10)
      ? [`Tổng điểm toàn bài là ${formatDecimal(total)} (không phải 10) – điểm học sinh vẫn quy về thang 10.`]
      : []),
  ]
}

/** The scheme of a question as the service marks by it. */
export const rubricOf = ({ text, parts }: EssayQuestion): EssayRubric => ({
  text: text || parts.map(({ label, stem }) => (label ? `${label}) ${stem}` : stem)).join('\n'),
  parts: parts.map(({ label, stem, solution, steps }) => ({
    k: label,
    stem,
    sol: solution,
    steps: steps.map(({ text, points, keys }) => ({ t: text, p: points, keys: keys.map(plainDashes) })),
  })),
})
