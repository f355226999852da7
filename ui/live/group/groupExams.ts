import { foldVietnamese } from '../../common/vietnamese'
import { loadOnlineExams, type OnlineExamEntry, saveOnlineExams } from '../../service/onlineExams'

/** The exams of the lesson first, then games of teams, then the newest. */
export function offeredExams(
  stored: readonly OnlineExamEntry[],
  attached: readonly OnlineExamEntry[],
  sought: string,
): OnlineExamEntry[] {
  const codes = new Set(attached.map(({ code }) => code))
  const rank = ({ code, game }: OnlineExamEntry) => (codes.has(code) ? 0 : game?.play === 'team' ? 1 : 2)
  const known = new Set(stored.map(({ code }) => code))
  const words = foldVietnamese(sought).trim()
  return [...stored, ...attached.filter(({ code }) => !known.has(code))]
    .filter(({ title, code }) => foldVietnamese(`${title} ${code}`).includes(words))
    .sort((a, b) => rank(a) - rank(b) || b.created - a.created)
}

/** An exam that wasn't there before. */
export const newExam = (before: ReadonlySet<string>): OnlineExamEntry | undefined =>
  loadOnlineExams().find(({ code }) => !before.has(code))

/** Exams that a document brings along are known on this computer too. */
export function addMissingExams(brought: readonly OnlineExamEntry[]): void {
  const stored = loadOnlineExams()
  const missing = brought.filter(({ code }) => !stored.some((exam) => exam.code === code))
  if (missing.length)
    saveOnlineExams([...stored, ...missing.map((exam) => ({ ...exam, from: 'file' as const }))])
}
