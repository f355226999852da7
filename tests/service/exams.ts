import { randomUUID } from 'node:crypto'
import type {
  ExamChange,
  ExamCreateRequest,
  ExamStats,
  ExamSubmission,
  GameBoardState,
  OnlinePoints,
  PublishedQuestion,
} from '../../ui/service/actions'

/** An exam as the service keeps it. */
export interface StoredExam extends ExamCreateRequest {
  code: string
  token: string
  status: 0 | 1
  subs: ExamSubmission[]
  game: { phase: GameBoardState['phase']; goAt: number }
}

export const clock = () => Math.round(Date.now() / 1000)

/** The shares of a true/false question are those of its points; everything else is right or wrong. */
function credit({ type, answer, n }: PublishedQuestion, given: unknown, points: OnlinePoints): number {
  const text = String(given ?? '').trim()
  if (!answer || !text) return 0
  if (type === 'tn') return Number(text === answer)
  if (type === 'ds') {
    const right = [...answer].filter((letter, i) => letter !== '-' && text[i] === letter).length
    return right === n ? 1 : (points.ds[right - 1] ?? 0) / points.ds[points.ds.length - 1]
  }
  const plain = (value: string) => value.replace(/\s/g, '').replace(',', '.').toLowerCase()
  return Number(answer.split('|').some((accepted) => plain(accepted) === plain(text)))
}

export function score(exam: StoredExam, sub: ExamSubmission): void {
  const { points } = exam.settings
  const worth = ({ type }: PublishedQuestion) =>
    type === 'ds' ? points.ds[points.ds.length - 1] : type === 'tn' ? points.tn : points.tln
  sub.score = 0
  sub.max = 0
  for (const question of exam.questions) {
    if (!question.answer || typeof question.answer !== 'string') continue
    const earned = credit(question, sub.answers[question.id], points)
    sub.detail[question.id] = [earned, 1]
    sub.score += earned * worth(question)
    sub.max += worth(question)
  }
}

export const createExam = (request: ExamCreateRequest, number: number): StoredExam => ({
  ...request,
  code: `K${1000 + number}`,
  token: randomUUID(),
  status: 1,
  subs: [],
  game: { phase: request.settings.play === 'solo' ? 'play' : 'lobby', goAt: clock() },
})

export function stateOf({ status, settings }: StoredExam): ExamStats['exam']['state'] {
  const { openAt, closeAt } = settings
  if (!status) return 'closed'
  return openAt > clock() ? 'notyet' : closeAt && closeAt < clock() ? 'ended' : 'open'
}

export function change(exam: StoredExam, command: ExamChange) {
  if ('status' in command) exam.status = command.status
  if ('gameStart' in command) exam.game = { phase: 'play', goAt: clock() }
  if ('gameStop' in command) exam.game.phase = 'ended'
  if ('answers' in command) {
    for (const question of exam.questions) question.answer = command.answers[question.id] ?? question.answer
    for (const sub of exam.subs) score(exam, sub)
  }
}

export function boardOf(exam: StoredExam): GameBoardState {
  const settings = exam.settings
  const s10 = (sub: ExamSubmission) => (sub.max ? Math.round((sub.score / sub.max) * 1000) / 100 : 0)
  const top = exam.subs
    .toSorted((a, b) => s10(b) - s10(a))
    .map((sub, i) => ({
      id: sub.id,
      rank: i + 1,
      name: sub.name,
      cls: sub.cls,
      s10: s10(sub),
      done: !!sub.submitted,
    }))
  const { play = 'solo', teams, duration } = settings
  return { now: clock(), ...exam.game, play, teams, duration, players: exam.subs.length, top }
}
