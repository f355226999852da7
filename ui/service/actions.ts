import type { OutsideHtml } from '../common/outsideHtml'
import type { QuestionType } from '../editor/questions/questionType'
import type { ClassActions } from './classActions'
import type { RemoteActions } from './remoteActions'

/** What the program and the maker's web service say to each other: for each action its body and its reply. */
export interface ServiceActions extends ClassActions, RemoteActions {
  'exam-create': {
    body: ExamCreateRequest | EssayCreateRequest
    reply: { code: string; token: string; url: string }
  }
  'games-list': { body: object; reply: { games: OnlineGame[] } }
  'exam-stats': { body: ExamKey; reply: ExamStats }
  'exam-update': { body: ExamKey & ExamChange; reply: object }
  'exam-delete': { body: ExamKey; reply: object }
  'thi-board': { body: ExamKey; reply: GameBoardState }
  'thi-snaps': { body: ExamKey; reply: { snaps: Record<string, TeamSnapshot> } }
  'exam-essay': { body: ExamKey & EssayGradeRequest; reply: { left?: number; ai?: boolean } }
}

/** The teacher's token opens an exam's results; pupils know the code alone. */
export interface ExamKey {
  code: string
  token: string
}

export interface OnlinePoints {
  tn: number
  tln: number
  /** For a question with one to four statements right. */
  ds: number[]
}

export interface OnlineExamSettings {
  /** In minutes; 0 for no limit. */
  duration: number
  /** Unix seconds; 0 at once. */
  openAt: number
  /** Unix seconds; 0 when the teacher closes it. */
  closeAt: number
  /** Every pupil gets an order of questions of their own. */
  shuffle: boolean
  /** The order stays, and the questions are numbered through. */
  keep?: boolean
  oneTry: boolean
  needClass: boolean
  showScore: boolean
  showKey: boolean
  scale10: boolean
  /** Scores from 200 to 800, never together with `scale10`. */
  sat?: boolean
  points: OnlinePoints
  /** The school or class at the head of the pupils' page. */
  school: string
  mode?: 'exam' | 'game'
  game?: string
  play?: GamePlay
  teams?: number
}

export type GamePlay = 'solo' | 'class' | 'team'

/** A pupil of the class book, so that the service can check the codes that pupils type. */
export interface RosterEntry {
  c: string
  n: string
  l: string
}

export interface ExamCreateRequest {
  title: string
  roster?: RosterEntry[]
  settings: OnlineExamSettings
  questions: PublishedQuestion[]
}

/** An exam whose answers are marked by the steps of a scheme. */
export interface EssayCreateRequest {
  title: string
  roster?: RosterEntry[]
  settings: EssaySettings
  questions: PublishedEssay[]
}

export type EssaySettings = Pick<
  OnlineExamSettings,
  'duration' | 'school' | 'needClass' | 'oneTry' | 'showScore' | 'showKey' | 'scale10' | 'shuffle'
>

export interface PublishedEssay {
  id: string
  type: 'tl'
  html: string
  n: 0
  rubric: EssayRubric
}

/** The marking scheme of a question, with formulas as pupils type them. */
export interface EssayRubric {
  text: string
  parts: EssayRubricPart[]
}

export interface EssayRubricPart {
  /** The part's label; empty for a question that is marked as one. */
  k: string
  stem: string
  sol: string
  /** Each with its points and its key results, such as "x=-1". */
  steps: { t: string; p: number; keys: string[] }[]
}

export interface PublishedQuestion {
  id: string
  type: QuestionType
  html: string
  /** How many choices or statements there are. */
  n: number
  /** Empty: the question scores nothing. */
  answer: string
}

export interface OnlineGame {
  id: string
  title: string
  icon: string
  desc: string
  accent: string
}

export interface ExamStats {
  /** The service's clock in Unix seconds. */
  now?: number
  exam: {
    code: string
    title: string
    url: string
    /** `notyet`: it opens later; `ended`: its time is over. */
    state: 'open' | 'closed' | 'notyet' | 'ended'
    /** 0 when the teacher closed it. */
    status: 0 | 1
    settings: OnlineExamSettings
    /** An essay's `answer` is its marking scheme. */
    questions: { id: string; type: QuestionType; answer: unknown; html: OutsideHtml }[]
  }
  subs: ExamSubmission[]
  /** Of so many more the service has sent what can't be read. */
  unread?: number
}

export interface ExamSubmission {
  id: string
  name: string
  cls: string
  scode: string
  /** Unix seconds, as all times here. */
  started: number
  /** 0 or absent while the pupil is writing. */
  submitted?: number
  deadline?: number
  late?: boolean
  /** How often the pupil left the page. */
  leaves?: number
  score: number
  max: number
  answers: Record<string, unknown>
  /** For each question what was earned, and out of how much. */
  detail: Record<string, [credit: number, weight: number]>
  essay?: EssayGrades
  /** Handed in with essays that nobody has marked yet: its score is that of the other questions alone. */
  waits?: true
  imgs?: Record<string, Record<string, string[]>>
}

export type ExamChange =
  | { status: 0 | 1 }
  /** New keys; the service marks every submission again. */
  | { answers: Record<string, string> }
  | { gameStart: 1 }
  | { gameStop: 1 }

export interface GameBoardState {
  now: number
  phase: 'lobby' | 'play' | 'ended'
  play: GamePlay
  teams?: number
  duration?: number
  goAt?: number
  players: number
  top: GameRank[]
}

export interface GameRank {
  id: string
  rank: number
  name: string
  cls?: string
  /** The score on 10. */
  s10: number
  done?: boolean
  team?: number
}

export interface TeamSnapshot {
  img: string
  /** Seconds since it was taken. */
  age: number
}

/** Who gave the points: an AI, the comparison of results, or the teacher. */
export type EssayGrader = 'ai' | 'auto' | 'gv'

export interface EssayPartGrade {
  /** Points for each step of the part. */
  p: number[]
  c: string
  src: EssayGrader | ''
}

export type EssayGrades = Record<string, { parts: Record<string, EssayPartGrade> }> & {
  _?: { bot: 'ai' | 'auto' | 'empty' }
}

export type EssayGradeRequest =
  /** Without `sub`, all that were handed in. */
  { op: 'bot'; sub?: string } | { op: 'set'; sub: string; qid: string; parts: Record<string, EssayPartGrade> }
