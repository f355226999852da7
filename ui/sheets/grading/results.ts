import { compareNames } from '../../common/vietnamese'
import type { Cell, Sheet } from '../../common/workbook/buildXlsx'
import { fullName, type OmrClassEntry, type OmrClassList } from '../classList'
import { displayMinus, formatScore, type OmrKeySet, type OmrScoredQuestion } from '../score'
import type { GradedPhoto, Summary } from './grade'
import { nameOf, pupilOf } from './owners'

export interface Results {
  graded: readonly GradedPhoto[]
  summary: Summary
  set: OmrKeySet | null
  classList: OmrClassList | null
}

/** By the candidate numbers. */
const inOrder = (graded: readonly GradedPhoto[]): GradedPhoto[] =>
  graded.toSorted((a, b) => compareNames(a.grade.answers.sbd, b.grade.answers.sbd))

/**
 * A row for each pupil, as the class book has them: the marks are pasted there as a column. Sheets that are nobody's
 * for certain follow.
 */
function rowsOfClass({ graded, summary, classList }: Results): (GradedPhoto | OmrClassEntry)[] {
  const sheets = new Map<OmrClassEntry, GradedPhoto>()
  for (const one of graded) {
    const { sbd } = one.grade.answers
    const pupil = summary.doubled.has(sbd) ? undefined : pupilOf(classList, sbd)
    if (pupil) sheets.set(pupil, one)
  }
  const found = new Set(sheets.values())
  return [
    ...(classList?.rows ?? []).map((pupil) => sheets.get(pupil) ?? pupil),
    ...graded.filter((one) => !found.has(one)),
  ]
}

function notesOf({ photo, grade: { answers, score, issues } }: GradedPhoto, { doubled }: Summary): string {
  const notes = [
    !score.key && 'chưa có đáp án mã đề này',
    score.codeMismatch && 'mã đề không khớp đáp án',
    !photo.isReviewed && issues.length > 0 && `cần xem lại ${issues.length} chỗ`,
    photo.isReviewed && 'đã xem lại',
    doubled.has(answers.sbd) && 'trùng SBD',
  ]
  return notes.filter(Boolean).join('; ')
}

/** The marks; `essays` leaves room for those of the essay part, which are given by hand. */
function marksSheet(results: Results, now: Date): Sheet {
  const { graded, summary, set, classList } = results
  const essays = (set?.tl ?? 0) > 0
  const columns: [title: string, width: number][] = [
    ['STT', 6],
    ['Số báo danh', 14],
    ['Họ và tên', 26],
    ['Mã đề', 8],
    ['Phần I (số câu đúng)', 21],
    ['Phần II (điểm)', 15],
    ['Phần III (số câu đúng)', 23],
    [essays ? 'Điểm trắc nghiệm' : 'Điểm', essays ? 17 : 10],
    ...(essays
      ? ([
          ['Điểm tự luận', 14],
          ['Tổng', 8],
        ] as [string, number][])
      : []),
    ['Ghi chú', 34],
    ['Tên ảnh', 22],
  ]
  const average = summary.average === null ? '' : ` · Điểm TB: ${formatScore(summary.average)}`
  const last = columns.length === 12 ? 'L' : 'J'
  const seen = new Set(graded.map(({ grade }) => pupilOf(classList, grade.answers.sbd)))
  const rows = rowsOfClass(results).map((one, i): Cell[] => {
    if (!('photo' in one)) {
      const marks = Array<null>(columns.length - 5).fill(null)
      const note = seen.has(one) ? 'trùng SBD: xem các phiếu ở cuối' : 'chưa có phiếu'
      return [i + 1, one.sbd, fullName(one), ...marks, note, null]
    }
    const { photo, grade } = one
    const { key, n, c1, s2, c3, total } = grade.score
    const row = i + 5
    const sum = { formula: `IF(I${row}="","",H${row}+I${row})`, value: '' }
    return [
      i + 1,
      grade.answers.sbd,
      nameOf(classList, grade.answers.sbd),
      grade.answers.made,
      ...(key ? [`${c1}/${n[0]}`, Math.round(s2 * 100) / 100, `${c3}/${n[2]}`, total] : Array(4).fill(null)),
      ...(essays ? [null, key ? sum : null] : []),
      notesOf(one, summary),
      photo.file,
    ]
  })
  return {
    name: 'Kết quả',
    rows: [
      [`KẾT QUẢ CHẤM PHIẾU – ${set?.title ?? ''}`],
      [`Ngày chấm: ${now.toLocaleString('vi-VN')} · Số bài: ${graded.length}${average}`],
      [],
      columns.map(([title]) => title),
      ...rows,
    ],
    widths: columns.map(([, width]) => width),
    head: 4,
    merges: [`A1:${last}1`, `A2:${last}2`],
  }
}

/** The labels of all questions: codes may differ in the size of their parts. */
function labelsOf(graded: readonly GradedPhoto[]): string[] {
  const questions = new Map<string, OmrScoredQuestion>()
  for (const { grade } of graded)
    for (const question of grade.score.qs) questions.set(question.label, question)
  return [...questions.values()].sort((a, b) => a.part - b.part || a.q - b.q).map(({ label }) => label)
}

const answerCell = ({ part, stu, ok }: OmrScoredQuestion) =>
  (part === 3 ? displayMinus(stu) : stu) + (ok ? '' : ' ✗')

function answersSheet({ graded, classList }: Results, labels: readonly string[]): Sheet {
  const rows = graded.map(({ grade: { answers, score } }) => {
    const byLabel = new Map(score.qs.map((question) => [question.label, answerCell(question)]))
    const { sbd, made } = answers
    return [sbd, nameOf(classList, sbd), made, ...labels.map((label) => byLabel.get(label))]
  })
  return {
    name: 'Chi tiết từng câu',
    rows: [['SBD', 'Họ và tên', 'Mã đề', ...labels], ...rows],
    widths: [10, 24, 7, ...labels.map(() => 7)],
  }
}

function statisticsSheet({ graded }: Results, labels: readonly string[]): Sheet {
  const scored = graded.filter(({ grade }) => grade.score.key)
  const codes = [...new Set(scored.map(({ grade }) => grade.score.key!.code))].sort(compareNames)
  const shares = codes.map((code) => {
    const own = scored.filter(({ grade }) => grade.score.key!.code === code)
    const share = (label: string) => {
      const questions = own.flatMap(({ grade }) =>
        grade.score.qs.filter((question) => question.label === label),
      )
      const right = questions.filter(({ ok }) => ok).length
      return questions.length ? `${Math.round((100 * right) / questions.length)}%` : null
    }
    return [code, own.length, ...labels.map(share)]
  })
  const spread = Array.from({ length: 11 }, (_, from) => {
    const count = scored.filter(({ grade }) => Math.min(10, Math.floor(grade.score.total)) === from).length
    return [from === 10 ? '10' : `${from} – dưới ${from + 1}`, count]
  })
  return {
    name: 'Thống kê',
    rows: [
      ['Mã đề', 'Số bài', ...labels.map((label) => `Câu ${label}`)],
      ...shares,
      [],
      ['Phổ điểm'],
      ['Khoảng điểm', 'Số bài'],
      ...spread,
    ],
    widths: [14, 8, ...labels.map(() => 10)],
  }
}

/** The workbook of a graded class: marks, every answer, statistics. */
export function resultSheets(results: Results, now = new Date()): Sheet[] {
  const ordered = { ...results, graded: inOrder(results.graded) }
  const labels = labelsOf(ordered.graded)
  return [marksSheet(ordered, now), answersSheet(ordered, labels), statisticsSheet(ordered, labels)]
}
