import { USUAL_WORTH } from '../../bank/worth'
import type { QuestionPoints } from '../../exams/dossier/dossier'
import type { OnlineExamSettings } from '../../service/actions'
import { defaultExamSettings, onlinePoints } from '../../service/onlineExams'
import type { OnlineQuestion } from '../onlineQuestions'

const GAME_MINUTES = 10
const EXAM_MINUTES = 45

/** Questions in English are those of the SAT, which has a scale of its own. */
export function firstSettings(
  isSat: boolean,
  worth: Pick<QuestionPoints, 'tn' | 'ds' | 'tln'> = USUAL_WORTH.toan,
  duration = EXAM_MINUTES,
): OnlineExamSettings {
  const settings = {
    ...defaultExamSettings(),
    duration,
    points: onlinePoints(worth),
    mode: 'exam' as const,
  }
  return isSat ? withScale(settings, 'sat') : settings
}

/** An exam or a game, each with the time that is usual for it. */
export function withMode(
  settings: OnlineExamSettings,
  mode: 'exam' | 'game',
  examMinutes = EXAM_MINUTES,
): OnlineExamSettings {
  if (settings.mode === mode) return settings
  return mode === 'exam'
    ? { ...settings, mode, duration: examMinutes }
    : { ...settings, mode, duration: GAME_MINUTES, play: settings.play ?? 'class', showKey: false }
}

/** On 10, on the scale of the SAT, or the points as they are added up. */
export type Scale = '10' | 'sat' | 'points'

export const scaleOf = ({ sat, scale10 }: OnlineExamSettings): Scale =>
  sat ? 'sat' : scale10 ? '10' : 'points'

export function withScale(settings: OnlineExamSettings, scale: Scale): OnlineExamSettings {
  const { sat: _, ...rest } = settings
  const scaled = { ...rest, scale10: scale === '10' }
  return scale === 'sat' ? { ...scaled, sat: true, points: { ...settings.points, tn: 1, tln: 1 } } : scaled
}

/** Whether nobody can come in before the exam closes, as when 7:00 was meant in the evening. */
export const closesTooEarly = ({ openAt, closeAt }: OnlineExamSettings, now = Date.now()): boolean =>
  closeAt > 0 && closeAt <= Math.max(openAt, now / 1000)

/** All that can be earned; essays are marked apart. */
export function mostPoints(questions: readonly OnlineQuestion[], { points }: OnlineExamSettings): number {
  const worth = { tn: points.tn, tln: points.tln, ds: points.ds.at(-1) ?? 0, tl: 0 }
  return questions.reduce((sum, { type }) => sum + worth[type], 0)
}

/** What is sent of the settings: an exam has nothing of a game. */
export function sentSettings(settings: OnlineExamSettings): OnlineExamSettings {
  const { game, play, teams, ...exam } = settings
  if (settings.mode !== 'game') return exam
  return { ...exam, game, play, ...(play === 'team' && { teams: teams ?? 4 }) }
}
