import type { ExamStats, ExamSubmission } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import { isGone, loadOnlineExams, type OnlineExamEntry } from '../../service/onlineExams'
import { scoreOn10 } from '../../service/scores'
import { changeBook, openBook } from './classBook'
import { type PulledExam, type TakenResults, takeResults } from './takeResults'
import type { BookTest, ClassBook } from './types'

export interface PullSummary extends TakenResults {
  exams: number
  /** Exams to which pupils may still come: nobody is absent yet. */
  running: number
  /** Results whose essays are still to be marked. */
  waiting: number
  /** The titles of the exams that failed, by the reason that the teacher reads. */
  failed: ReadonlyMap<string, string[]>
}

/** Brings the results of the exams published from this computer into the class book; `codes` names some of them. */
export async function pullOnlineResults(codes?: readonly string[]): Promise<PullSummary> {
  await openBook()
  const results: PulledExam[] = []
  const failed = new Map<string, string[]>()
  const isWanted = ({ code, from }: OnlineExamEntry) => !from && (codes?.includes(code) ?? true)
  for (const exam of loadOnlineExams().filter(isWanted)) {
    const reply = await callExamApi('exam-stats', { code: exam.code, token: exam.token })
    if (reply.ok) {
      // A team's points are nobody's mark.
      const subs = reply.exam.settings.play === 'team' ? [] : reply.subs
      results.push({ exam, subs, isRunning: isRunning(reply) || !!reply.unread })
    } else if (!isGone(reply.error)) {
      const reason = reply.error || 'không kết nối được'
      failed.set(reason, [...(failed.get(reason) ?? []), exam.title])
    }
  }
  const running = results.filter(({ exam, isRunning }) => isRunning && !exam.game).length
  const waiting = results.flatMap(({ subs }) => subs.filter(({ waits }) => waits)).length
  const summary = { exams: results.length, added: 0, updated: 0, unmatched: 0, running, waiting, failed }
  // The book may have changed while the service was asked.
  changeBook((book) => {
    const { tests, links, ...counts } = takeResults(book, results)
    Object.assign(summary, counts)
    return { ...book, tests, links, settings: { ...book.settings, lastPull: Date.now() } }
  })
  return summary
}

/** The class book's marks of an exam follow when its papers are marked anew: parents read them there. */
export async function followMarks(code: string, before: ExamStats, now: ExamStats): Promise<void> {
  const known = new Map(before.subs.filter(({ submitted }) => submitted).map((sub) => [sub.id, sub]))
  const isNew = (sub: ExamSubmission) => known.has(sub.id) && scoreOn10(known.get(sub.id)!) !== scoreOn10(sub)
  const exam = loadOnlineExams().find((one) => one.code === code)
  if (!exam || !now.subs.some(isNew)) return
  await openBook()
  changeBook((book) => renewMarks(book, exam, before.subs, now.subs))
}

/** The book with an exam's new marks, if it has the old ones. */
export function renewMarks(
  book: ClassBook,
  exam: OnlineExamEntry,
  before: readonly ExamSubmission[],
  now: readonly ExamSubmission[],
): ClassBook {
  if (!book.tests.some(({ examCode }) => examCode === exam.code)) return book
  const testsWith = (subs: readonly ExamSubmission[]) =>
    takeResults(book, [{ exam, subs, isRunning: true }]).tests
  const scoresOf = (tests: readonly BookTest[]) => new Map(tests.map(({ id, scores }) => [id, scores]))
  const [own, old] = [scoresOf(book.tests), scoresOf(testsWith(before))]
  const tests = testsWith(now).map((test) => {
    // Another mark than the service gave is the teacher's.
    const typed = Object.entries(own.get(test.id) ?? {}).filter(
      ([id, score]) => score !== old.get(test.id)?.[id],
    )
    return typed.length ? { ...test, scores: { ...test.scores, ...Object.fromEntries(typed) } } : test
  })
  return { ...book, tests }
}

/** Nobody comes any more to an exam that was left open. */
const QUIET_SECONDS = 7 * 24 * 3600

/** Homework without a closing time goes on until the teacher closes it. */
export function isRunning({ now = Date.now() / 1000, exam: { state, settings }, subs }: ExamStats): boolean {
  const last = Math.max(...subs.map(({ started }) => started))
  return state === 'open' && (settings.closeAt > 0 || now - last < QUIET_SECONDS)
}
