import type { RadarClass, RadarHit, RadarProgress } from '../../../bridge/radar'
import { platformApi } from '../../shell/platformApi'
import { SUBJECT_NAME, type SubjectCode } from '../curriculum/curriculum'

/** A Word file on the computer that looks like an exam. */
export type FoundExam = RadarHit & RadarClass

/**
 * Looks for exams in folders, or on all drives, the latest first. Whoever stops the radar ends the step that runs:
 * then the files found so far are looked at, or those looked at are the answer.
 */
export async function searchExams(
  roots: readonly string[] | null,
  tell: (progress: RadarProgress) => void,
  signal: AbortSignal,
): Promise<FoundExam[]> {
  const { radarDrives, radarScan, radarClassify, radarStop, onRadar } = platformApi
  const stopHearing = onRadar!((progress) => signal.aborted || tell(progress))
  signal.addEventListener('abort', () => void radarStop!())
  try {
    const files = await radarScan!({ roots: roots ? [...roots] : await radarDrives!() })
    const seen = signal.aborted ? [] : await radarClassify!(files)
    return seen
      .filter((file): file is FoundExam => 'isExam' in file && file.isExam)
      .sort((a, b) => b.mtime - a.mtime)
  } finally {
    stopHearing()
  }
}

export const subjectName = (subject: RadarClass['subject']): string =>
  subject === 'khac' ? 'Môn khác' : SUBJECT_NAME[subject]

interface SubjectChoice {
  name: string
  has: (exam: FoundExam) => boolean
  count: number
}

/** First what the teacher teaches, then each other subject that was found, and everything. */
export function subjectChoices(exams: readonly FoundExam[], own: readonly SubjectCode[]): SubjectChoice[] {
  const isOwn = ({ subject }: FoundExam) => own.some((code) => code === subject)
  const others = new Set(exams.filter((exam) => own.length > 1 || !isOwn(exam)).map(({ subject }) => subject))
  const choices = [
    { name: own.map(subjectName).join(' · '), has: isOwn },
    ...[...others].map((code) => ({
      name: subjectName(code),
      has: ({ subject }: FoundExam) => subject === code,
    })),
    { name: 'Mọi môn', has: () => true },
  ]
  return choices.map((choice) => ({ ...choice, count: exams.filter(choice.has).length }))
}
