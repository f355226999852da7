/*
 * Turns the raw replies of the service into typed values, or throws, which callExamApi reports as
 * a failed reply. Small readers are composed into larger ones up to REPLIES, where the action
 * picks its reader. A reader without a fallback refuses the object around it, while `or` and
 * `maybe` keep that object with a substitute, and `list` leaves out the entries it can't read. For
 * exam statistics the order counts: rows are read first, then compared with the raw list, then
 * matched with the essay questions to see who still waits for a mark.
 */
import { fromOutside } from '../common/outsideHtml'
import {
  fields,
  flag,
  list,
  maybe,
  number,
  oneOf,
  or,
  places,
  type Read,
  record,
  text,
} from '../common/readValue'
import type {
  EssayGrades,
  EssayPartGrade,
  EssayRubric,
  ExamStats,
  ExamSubmission,
  GameBoardState,
  GameRank,
  OnlineExamSettings,
  OnlineGame,
  OnlinePoints,
  ServiceActions,
  TeamSnapshot,
} from './actions'
import type { LinkedPhone } from './classActions'
import type { RemoteMessage } from './remoteActions'

type Question = ExamStats['exam']['questions'][number]

const MOST_PUPILS = 5000
const LONG = 100_000
/** A question with its pictures, or a picture. */
const HUGE = 20_000_000

/**
 * Has no fallback, so a reply whose purpose is its address fails without one; the statistics wrap
 * it in `or` because they can do without.
 */
const address = text(2000)
/**
 * This and `count` never refuse a value: what can't be read becomes '' or 0. Use a bare text() or
 * number where a missing value must cost the whole row.
 */
const name = or(text(), '')
const count = or(number, 0)

/**
 * The place in `ds` carries meaning, so it is read with `places`; `list` would drop an unreadable
 * number and move the later ones up.
 */
const points = fields<OnlinePoints>({ tn: count, tln: count, ds: or(places(number, 0), []) })

const settings = fields<OnlineExamSettings>({
  duration: count,
  openAt: count,
  closeAt: count,
  shuffle: flag,
  oneTry: flag,
  needClass: flag,
  showScore: flag,
  showKey: flag,
  scale10: flag,
  keep: maybe(flag),
  sat: maybe(flag),
  school: name,
  points: or(points, { tn: 0, tln: 0, ds: [] }),
  mode: maybe(oneOf('exam', 'game')),
  game: maybe(text()),
  play: maybe(oneOf('solo', 'class', 'team')),
  teams: maybe(number),
})

/**
 * `parts` has no fallback: a scheme without a list of parts is refused as a whole, and the
 * question then gets '' as its answer.
 */
const rubric = fields<EssayRubric>({
  text: or(text(LONG), ''),
  parts: list(
    fields<EssayRubric['parts'][number]>({
      k: name,
      stem: or(text(LONG), ''),
      sol: or(text(LONG), ''),
      // Points are given by the step's place.
      steps: (steps) =>
        places(
          fields<EssayRubric['parts'][number]['steps'][number]>({
            t: or(text(LONG), ''),
            p: count,
            keys: or(list(text(LONG)), []),
          }),
          { t: '', p: 0, keys: [] },
        )(steps),
    }),
  ),
})

/**
 * An unknown `src` becomes '', which isEssayMarked takes as not yet marked.
 */
const grade = fields<EssayPartGrade>({
  p: or(places(number, 0), []),
  c: or(text(LONG), ''),
  src: or(oneOf<EssayPartGrade['src']>('ai', 'auto', 'gv', ''), ''),
})

const essay: Read<EssayGrades> = (value) => {
  // The key `_` holds the bot's note on the whole submission, not a question's grades. It is taken
  // out first, since the reader for questions would keep only its `parts` and lose `bot`.
  const { _: whole, ...questions } = record((one) => one)(value)
  const bot = maybe(fields<{ bot: 'ai' | 'auto' | 'empty' }>({ bot: oneOf('ai', 'auto', 'empty') }))(whole)
  return {
    ...record(fields({ parts: or(record(grade), {}) }))(questions),
    ...(bot && { _: bot }),
  } as EssayGrades
}

const given: Read<unknown> = (value) =>
  typeof value === 'object' ? record(text(LONG))(value) : text(LONG)(value)

/** What was earned of how much. */
const credit: Read<[number, number]> = (value) => {
  // A missing weight counts as 1, so [0.5] is read as [0.5, 1]; a missing or unreadable first
  // number refuses the pair.
  const [earned, weight] = Array.isArray(value) ? value : []
  return [number(earned), or(number, 1)(weight)]
}

/**
 * Of these only `id` can cost the row. `submitted`, `score` and `max` are left to `submission`,
 * because how strictly they are read depends on each other.
 */
const writing = {
  id: text(),
  name,
  cls: name,
  scode: name,
  started: count,
  deadline: maybe(number),
  late: maybe(flag),
  leaves: maybe(number),
  answers: or(record(given), {}),
  detail: or(record(credit), {}),
  essay: maybe(essay),
  imgs: maybe(record(record(list(text(HUGE), 50)))),
}

/** Of who is still writing the service may leave out what there isn't yet; whoever has handed in has a score. */
const submission: Read<ExamSubmission> = (value) => {
  // Read ahead of the rest because it chooses the reader for `score` and `max`. With submitted 9 a
  // score of 'bảy' refuses the row; with none, the same score is read as 0.
  const { submitted } = fields<{ submitted: number }>({ submitted: (at) => (at ? number(at) : 0) })(value)
  const score = submitted ? number : count
  return fields<Omit<ExamSubmission, 'waits'>>({ ...writing, submitted: () => submitted, score, max: score })(
    value,
  )
}

const question = fields<Question>({
  id: text(),
  type: oneOf('tn', 'ds', 'tln', 'tl'),
  // An object is read as a marking scheme, anything else as text, so 7 becomes '7'. Null also has
  // the type 'object', fails as a scheme and ends as ''. The outer `or` keeps the question when
  // its answer is unreadable.
  answer: (answer) => or<unknown, unknown>(typeof answer === 'object' ? rubric : text(LONG), '')(answer),
  // The type is read first, so fromOutside gets a string in any case, an empty one if there was no
  // text.
  html: (html) => fromOutside(or(text(HUGE), '')(html)),
})

/** Whether somebody has marked every part of an essay. */
function isEssayMarked({ id, answer }: Question, { essay }: ExamSubmission): boolean {
  const grades = essay?.[id]?.parts ?? {}
  // Null means that there is no scheme to name the parts, so the grades themselves must do.
  const parts = answer && typeof answer === 'object' ? (answer as EssayRubric).parts.map(({ k }) => k) : null
  // The bot has gone through all that has a scheme.
  const isMarked = (part: string) => (grades[part] ? grades[part].src !== '' : !!essay?._)
  // With parts a and b and a grade for a alone, b counts only if the bot left its note. Without a
  // scheme at least one grade is needed, as `every` is true for an empty list.
  return parts ? parts.every(isMarked) : Object.keys(grades).length > 0 && Object.keys(grades).every(isMarked)
}

const stats: Read<ExamStats> = (value) => {
  const read = fields<Omit<ExamStats, 'unread'>>({
    now: maybe(number),
    exam: fields<ExamStats['exam']>({
      code: name,
      title: name,
      url: or(address, ''),
      state: or(oneOf<ExamStats['exam']['state']>('open', 'closed', 'notyet', 'ended'), 'open'),
      status: or(oneOf<0 | 1>(0, 1), 1),
      // Missing settings are read as an empty object, so an exam without them doesn't fail the
      // whole reply.
      settings: (settings_) => settings(settings_ ?? {}),
      questions: or(list(question), []),
    }),
    subs: list(submission, MOST_PUPILS),
  })(value)
  // The cast holds because the reader above has already refused a `subs` that is no list. Four
  // rows sent and two read give 2; at 0 the field is left out.
  const unread = (value as { subs: unknown[] }).subs.length - read.subs.length
  const essays = read.exam.questions.filter(({ type }) => type === 'tl')
  // Without essay questions `every` is true, so nobody waits; nor does anyone who hasn't handed
  // in.
  const withState = (sub: ExamSubmission): ExamSubmission =>
    sub.submitted && !essays.every((essay) => isEssayMarked(essay, sub)) ? { ...sub, waits: true } : sub
  return { ...read, subs: read.subs.map(withState), ...(unread > 0 && { unread }) }
}

const rank = fields<GameRank>({
  id: text(),
  rank: count,
  name,
  cls: maybe(text()),
  s10: count,
  done: maybe(flag),
  team: maybe(number),
})

const board = fields<GameBoardState>({
  // The fallback is this computer's clock in seconds, taken when the reply is read. Passing
  // or(number, Date.now() / 1000) directly would freeze the time at which the module was loaded.
  now: (now) => or(number, Date.now() / 1000)(now),
  phase: or(oneOf<GameBoardState['phase']>('lobby', 'play', 'ended'), 'lobby'),
  play: or(oneOf<GameBoardState['play']>('solo', 'class', 'team'), 'solo'),
  teams: maybe(number),
  duration: maybe(number),
  goAt: maybe(number),
  players: count,
  top: list(rank, MOST_PUPILS),
})

const game = fields<OnlineGame>({
  id: text(),
  title: name,
  icon: or(text(HUGE), ''),
  desc: name,
  accent: name,
})

/**
 * Mapping over ServiceActions makes a new action without a reader a type error, so callExamApi
 * finds one for each action.
 */
type Replies = { [Action in keyof ServiceActions]: Read<ServiceActions[Action]['reply']> }

/** What the program believes of each reply. Operations of the phone are read where they are taken over. */
export const REPLIES: Replies = {
  'exam-create': fields({ code: text(), token: text(), url: address }),
  'games-list': fields({ games: list(game, 200) }),
  'exam-stats': stats,
  'exam-update': fields({}),
  'exam-delete': fields({}),
  'thi-board': board,
  'thi-snaps': fields({ snaps: record(fields<TeamSnapshot>({ img: text(HUGE), age: count }), 100) }),
  'exam-essay': fields({ left: maybe(number), ai: maybe(flag) }),
  'tc-publish': fields({ url: address, students: maybe(number) }),
  'tc-off': fields({}),
  'tc-ws-push': fields({ n: maybe(number) }),
  'gv-link': fields({ url: address }),
  'gv-unlink': fields({}),
  'gv-sync': fields<ServiceActions['gv-sync']['reply']>({
    ops: maybe(list((one) => one as never, 10_000)),
    devices: maybe(list(fields<LinkedPhone>({ label: maybe(text()), last: maybe(number) }), 100)),
    // Undefined means that the reply says nothing of the page and is kept apart from null, which
    // also stands for what can't be read.
    tc: (tc) =>
      tc === undefined ? undefined : or(fields<{ url?: string }>({ url: maybe(address) }), null)(tc),
  }),
  'live-open': fields({ s: text(), url: address }),
  'live-sync': fields<ServiceActions['live-sync']['reply']>({
    msgs: or(list(fields<RemoteMessage>({ id: number, kind: text(), text: or(text(LONG), '') }), 1000), []),
    phone: count,
    now: count,
  }),
  'live-close': fields({}),
  'hp-pull': fields<ServiceActions['hp-pull']['reply']>({ ops: maybe(list((one) => one as never, 10_000)) }),
}
