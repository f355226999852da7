import { formatDuration } from '../../common/numbers'
import type { Cell, Sheet } from '../../common/workbook/buildXlsx'
import { QTYPE_NAME } from '../../editor/questions/questionType'
import type { ExamStats, ExamSubmission } from '../../service/actions'
import { scoreOn10 } from '../../service/scores'
import { shownAnswer } from '../onlineQuestions'
import { writePicks } from './correctionSheet'
import { satScore } from './sat'
import { isHandedIn, isMarked, outcome, percent, type QuestionStats } from './stats'

const SIGNS = { right: ' ✓', part: ' ½', wrong: ' ✗' }

/** The marks and answers of these pupils in this order, and how the questions went. */
export function resultSheets(
  { settings, questions }: ExamStats['exam'],
  subs: readonly ExamSubmission[],
  labels: ReadonlyMap<string, string>,
  stats: readonly QuestionStats[],
): Sheet[] {
  const head = [
    'STT',
    'Họ và tên',
    'Lớp',
    settings.sat ? 'Điểm SAT (200–800)' : 'Điểm (thang 10)',
    'Điểm thô',
    'Tối đa',
    'Thời gian làm',
    'Nộp lúc',
    'Rời màn hình',
    'Ghi chú',
    ...questions.map(({ id }) => labels.get(id)),
  ]
  const keys = questions.map(({ type, answer }) => shownAnswer(type, answer))
  const rowOf = (sub: ExamSubmission, i: number): Cell[] => {
    const { name, cls, started, submitted = 0, leaves, late } = sub
    const marks = isHandedIn(sub)
      ? [
          sub.waits ? null : settings.sat ? satScore(sub) : scoreOn10(sub),
          sub.score,
          sub.max,
          formatDuration(submitted - started),
          new Date(submitted * 1000).toLocaleString('vi-VN'),
        ]
      : [null, null, null, null, 'Chưa nộp']
    const notes = [late && 'Nộp muộn', sub.waits && 'Chờ chấm tự luận'].filter(Boolean)
    const answers = questions.map(({ id, type }) => {
      const answer = shownAnswer(type, sub.answers[id])
      const got = outcome(sub, id)
      return answer && answer + (got ? SIGNS[got] : '')
    })
    return [i + 1, name, cls, ...marks, leaves, notes.join('; '), ...answers]
  }
  return [
    {
      name: 'Bảng điểm',
      rows: [head, [null, 'ĐÁP ÁN', ...Array<null>(8).fill(null), ...keys], ...subs.map(rowOf)],
    },
    {
      name: 'Phân tích câu hỏi',
      rows: [
        ['Câu', 'Dạng', 'Đáp án', 'Tỉ lệ đúng (%)', 'Bỏ trống', 'Học sinh chọn nhiều'],
        ...stats
          .filter(({ id }) => questions.some((question) => question.id === id && isMarked(question)))
          .map(({ label, type, key, right, of, blank, picks }) => [
            label,
            QTYPE_NAME[type],
            key,
            percent(right, of),
            blank,
            writePicks(picks, 3, true),
          ]),
      ],
    },
  ]
}
