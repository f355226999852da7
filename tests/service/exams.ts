import { randomUUID } from 'node:crypto'
import type {
  EssayCreateRequest,
  EssayRubric,
  ExamChange,
  ExamCreateRequest,
  ExamStats,
  ExamSubmission,
  GameBoardState,
  OnlinePoints,
  PublishedQuestion,
  TeamSnapshot,
} from '../../ui/service/actions'
import { scoreEssay } from './essays'

/** Essays have the scheme by which they are marked. */
type StoredQuestion = PublishedQuestion & { rubric?: EssayRubric }

/** An exam as the service keeps it. */
export interface StoredExam extends ExamCreateRequest {
  questions: StoredQuestion[]
  code: string
  token: string
  status: 0 | 1
  subs: ExamSubmission[]
  game: { phase: GameBoardState['phase']; goAt: number }
  /** The teams by their submissions. */
  teams: Map<string, number>
}

export const clock = () => Math.round(Date.now() / 1000)

/** The shares of a true/false question are those of its points; everything else is right or wrong. */
function credit({ type, answer, n }: PublishedQuestion, given: unknown, points: OnlinePoints): number {
  const text = String(given ?? '').trim()
  if (!answer || !text) return 0
  if (type === 'tn') return Number(text === answer)
  if (type === 'ds') {
    // Judgements are compared by position, and a dash in the answer never counts as right.
    const right = [...answer].filter((letter, i) => letter !== '-' && text[i] === letter).length
    // With points of 0.1, 0.25, 0.5 and 1, two right of four give 0.25 / 1. None right looks up
    // index -1, finds nothing and gives 0.
    return right === n ? 1 : (points.ds[right - 1] ?? 0) / points.ds[points.ds.length - 1]
  }
  const plain = (value: string) => value.replace(/\s/g, '').replace(',', '.').toLowerCase()
  // Alternatives are split at the bar and compared as text: 0,5|1/2 accepts 0.5 and 1/2, but not
  // 2/4.
  return Number(answer.split('|').some((accepted) => plain(accepted) === plain(text)))
}

export function score(exam: StoredExam, sub: ExamSubmission): void {
  // One question with a rubric is enough for the whole exam to be scored as an essay.
  if (exam.questions.some(({ rubric }) => rubric)) {
    scoreEssay(exam, sub)
    return
  }
  const { points } = exam.settings
  const worth = ({ type }: PublishedQuestion) =>
    type === 'ds' ? points.ds[points.ds.length - 1] : type === 'tn' ? points.tn : points.tln
  sub.score = 0
  sub.max = 0
  for (const question of exam.questions) {
    // A question without an answer adds nothing to the maximum either, so it doesn't lower the
    // mark on 10.
    if (!question.answer || typeof question.answer !== 'string') continue
    const earned = credit(question, sub.answers[question.id], points)
    sub.detail[question.id] = [earned, 1]
    sub.score += earned * worth(question)
    sub.max += worth(question)
  }
}

/**
 * The defaults are spread first, so whatever the request brings replaces them. Exam number 1 gets
 * the code K1001.
 */
export const createExam = (request: ExamCreateRequest | EssayCreateRequest, number: number): StoredExam => ({
  ...request,
  settings: { openAt: 0, closeAt: 0, points: { tn: 0, tln: 0, ds: [] }, ...request.settings },
  questions: request.questions.map((question) => ({ answer: '', ...question })),
  code: `K${1000 + number}`,
  token: randomUUID(),
  status: 1,
  subs: [],
  game: {
    phase: 'play' in request.settings && request.settings.play === 'solo' ? 'play' : 'lobby',
    goAt: clock(),
  },
  teams: new Map(),
})

export function stateOf({ status, settings }: StoredExam): ExamStats['exam']['state'] {
  const { openAt, closeAt } = settings
  if (!status) return 'closed'
  // A time of 0 sets no limit: it is never later than now, and closeAt is tested for it before the
  // comparison.
  return openAt > clock() ? 'notyet' : closeAt && closeAt < clock() ? 'ended' : 'open'
}

export function change(exam: StoredExam, command: ExamChange) {
  if ('status' in command) exam.status = command.status
  if ('gameStart' in command) exam.game = { phase: 'play', goAt: clock() }
  if ('gameStop' in command) exam.game.phase = 'ended'
  if ('answers' in command) {
    // Questions the command doesn't name keep their answers. All have to be in place before the
    // submissions are scored below.
    for (const question of exam.questions) question.answer = command.answers[question.id] ?? question.answer
    for (const sub of exam.subs) score(exam, sub)
  }
}

/** Who enters an exam or a game; a team enters as one. */
export interface Player {
  name: string
  cls?: string
  scode?: string
  /** From 1 on, in games of teams. */
  team?: number
}

export function join(exam: StoredExam, { name, cls = '', scode = '', team }: Player): ExamSubmission {
  const started = clock()
  const sub = { id: randomUUID(), name, cls, scode, started, score: 0, max: 0, answers: {}, detail: {} }
  exam.subs.push(sub)
  // Without a team there is no entry, and that is how boardOf and snapsOf tell single players from
  // teams.
  if (team) exam.teams.set(sub.id, team)
  return sub
}

/** What a pupil has written by now, and whether that is all. */
export function take(
  exam: StoredExam,
  sub: ExamSubmission,
  answers: Record<string, unknown>,
  isAll = true,
): void {
  // Later answers replace earlier ones to the same question and leave the rest. An unfinished
  // paper is scored too, but gets no time of submission.
  Object.assign(sub.answers, answers)
  if (isAll) sub.submitted = clock()
  score(exam, sub)
}

/**
 * Rounds to two places: 1 of 1.75 gives 5.71. Without a maximum the mark is 0, which avoids a
 * division by zero.
 */
const on10 = ({ score, max }: ExamSubmission) => (max ? Math.round((score / max) * 1000) / 100 : 0)

/**
 * Sorts a copy, so the submissions stay in the order of joining. Equal marks keep that order and
 * still get different ranks.
 */
export function boardOf(exam: StoredExam): GameBoardState {
  const { play = 'solo', teams, duration } = exam.settings
  const top = exam.subs
    .toSorted((a, b) => on10(b) - on10(a))
    .map((sub, i) => {
      const team = exam.teams.get(sub.id)
      return {
        id: sub.id,
        rank: i + 1,
        name: team ? [`Đội ${team}`, sub.name].filter(Boolean).join(' – ') : sub.name,
        cls: sub.cls,
        s10: on10(sub),
        done: !!sub.submitted,
        ...(team && { team }),
      }
    })
  return { now: clock(), ...exam.game, play, teams, duration, players: exam.subs.length, top }
}

/** What the teams see, drawn as plainly as can be. */
export const snapsOf = (exam: StoredExam): Record<string, TeamSnapshot> =>
  Object.fromEntries(
    exam.subs.flatMap((sub) => {
      const team = exam.teams.get(sub.id)
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180"><rect width="320" height="180" fill="hsl(${(team ?? 0) * 60} 60% 40%)"/><text x="20" y="100" font-size="40" fill="#fff">${on10(sub)}</text></svg>`
      const img = `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`
      // Players without a team are left out. Team 4 reports an age of 12 and the others 1, so one
      // picture is older than the rest.
      return team ? [[team, { img, age: team === 4 ? 12 : 1 }]] : []
    }),
  )
