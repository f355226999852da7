import type { SheetMark } from '../book'
import type { OmrClassEntry, OmrClassList } from '../classList'
import type { OmrLayout } from '../layout'
import { type OmrAnswers, type OmrIssue, readAnswers } from '../readOut'
import {
  filterIssues,
  normalizeTrueFalse,
  type OmrKeyCode,
  type OmrKeySet,
  type OmrScore,
  POINTS_OTHER,
  parseNumericAnswer,
  pickKeyCode,
  pointsOf,
  scoreSheet,
} from '../score'
import type { Photo, ReadPhoto } from './photos'

/** What a sheet is worth by the answers of today. */
export interface Grade {
  answers: OmrAnswers
  score: OmrScore
  /** What to look at once more. */
  issues: OmrIssue[]
  needsReview: boolean
}

const PARTS = ['Phần I', 'Phần II', 'Phần III']

/** The key asks more than the sheet has room for. */
function layoutIssues({ n1, n2, n3 }: OmrLayout, { n }: OmrScore): OmrIssue[] {
  const short = [n1, n2, n3].flatMap((printed, i) =>
    n[i] > printed ? `${PARTS[i]}: phiếu ${printed} câu, đáp án ${n[i]} câu` : [],
  )
  if (!short.length) return []
  const msg = `phiếu in ít câu hơn đáp án (${short.join('; ')}) – kiểm tra lại đã in đúng mẫu phiếu chưa`
  return [{ where: 'Cấu trúc phiếu', msg, ids: [], sev: 'err' }]
}

function computeGrade(photo: ReadPhoto, set: OmrKeySet | null): Grade {
  const read = readAnswers(photo.marks, photo.manual, photo.layout)
  // A typed number settles what was doubtful in the marked one.
  const isSettled = ({ where }: OmrIssue) =>
    (photo.sbd && where.startsWith('Số báo danh')) || (photo.made && where.startsWith('Mã đề'))
  const answers = {
    ...read,
    sbd: photo.sbd || read.sbd,
    made: photo.made || read.made,
    issues: read.issues.filter((issue) => !isSettled(issue)),
  }
  const { key, mismatch } = pickKeyCode(set, answers.made)
  const score = scoreSheet(answers, key, set ? pointsOf(set) : POINTS_OTHER, mismatch)
  const issues = [...filterIssues(answers, key), ...(key ? layoutIssues(photo.layout, score) : [])]
  return { answers, score, issues, needsReview: !photo.isReviewed && (issues.length > 0 || mismatch || !key) }
}

const known = new WeakMap<ReadPhoto, { set: OmrKeySet | null; grade: Grade }>()

/** Sheets are graded again whenever they or the answers have changed, and only then. */
export function gradeOf(photo: ReadPhoto, set: OmrKeySet | null): Grade {
  const last = known.get(photo)
  if (last?.set === set) return last.grade
  const grade = computeGrade(photo, set)
  known.set(photo, { set, grade })
  return grade
}

export interface GradedPhoto {
  photo: ReadPhoto
  grade: Grade
}

export const gradeAll = (list: readonly Photo[], set: OmrKeySet | null): GradedPhoto[] =>
  list.flatMap((photo) => (photo.status === 'read' ? { photo, grade: gradeOf(photo, set) } : []))

export interface Summary {
  needReview: number
  /** Candidate numbers on more than one sheet. */
  doubled: ReadonlySet<string>
  /** Of the sheets with a key; null without any. */
  average: number | null
}

export function summarize(graded: readonly GradedPhoto[]): Summary {
  const numbers = graded.map(({ grade }) => grade.answers.sbd).filter(Boolean)
  const totals = graded.flatMap(({ grade: { score } }) => (score.key ? score.total : []))
  return {
    needReview: graded.filter(({ grade }) => grade.needsReview).length,
    doubled: new Set(numbers.filter((number, i) => numbers.indexOf(number) !== i)),
    average: totals.length ? totals.reduce((sum, total) => sum + total, 0) / totals.length : null,
  }
}

const plain = (number: string) => number.replace(/^0+(?=\d)/, '')

/** The pupil with a candidate number; a number that isn't read for certain is nobody's. */
const pupilOf = (list: OmrClassList | null, sbd: string): OmrClassEntry | undefined =>
  /^\d+$/.test(sbd) ? list?.rows.find((pupil) => plain(pupil.sbd) === plain(sbd)) : undefined

export const nameOf = (list: OmrClassList | null, sbd: string): string => pupilOf(list, sbd)?.name ?? ''

/** The marks that belong to one pupil for certain, and how many sheets have none such. */
export function pupilMarks(
  graded: readonly GradedPhoto[],
  { doubled }: Summary,
  list: OmrClassList | null,
): { marks: SheetMark[]; open: number } {
  const marks = graded.flatMap(({ grade: { answers, score } }): SheetMark[] => {
    const pupil = doubled.has(answers.sbd) ? undefined : pupilOf(list, answers.sbd)
    return pupil && score.key ? [{ ...pupil, score: Math.round(score.total * 100) / 100 }] : []
  })
  return { marks, open: graded.length - marks.length }
}

/** How many questions of a code nobody can get points for. */
export const missingAnswers = ({ p1, p2, p3 }: OmrKeyCode): number =>
  p1.filter((answer) => !answer.trim()).length +
  p2.filter((answer) => normalizeTrueFalse(answer).length !== 4).length +
  p3.filter((answer) => parseNumericAnswer(answer) === null).length
