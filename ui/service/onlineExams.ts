import { statementPoints, USUAL_WORTH } from '../bank/worth'
import { fields, flag, list, maybe, number, oneOf, or, type Read, text } from '../common/readValue'
import type { QuestionType } from '../editor/questions/questionType'
import { readJsonSetting, readSetting, writeJsonSetting, writeSetting } from '../shell/settings'
import type { GamePlay, OnlineExamSettings, OnlinePoints } from './actions'
import type { PhoneExam } from './classActions'

/** An exam that was published from this computer. Its token is the only key to its results. */
export interface OnlineExamEntry extends PhoneExam {
  game?: {
    id: string
    title: string
    icon: string
    play: GamePlay
    teams?: number
    /** Whether its points are marks of the class book; absent until the teacher has said it. */
    isMarked?: boolean
  }
  /** In the exam's order; `bankId` leads back to the question bank. */
  qmap: { id: string; bankId: string; memo?: string; type: QuestionType; snippet: string }[]
  essay?: boolean
  /** It came with a lesson's file, so that its pupils may be a colleague's; `others` once that is known. */
  from?: 'file' | 'others'
}

const KEY = 'qor.onlineExams'

/** Fired on the window after every change of the list. */
export const EXAMS_CHANGED = 'qor-exams-changed'

const LONG = 2000
/** Pictures are kept as text. */
const HUGE = 1_000_000
const word = or(text(LONG), '')

/** Only a web address is ever opened. */
const address: Read<string> = (value) => (/^https?:/i.test(word(value)) ? word(value) : '')

const entry = fields<OnlineExamEntry>({
  code: text(),
  token: text(LONG),
  title: text(LONG),
  url: address,
  created: or(number, 0),
  count: or(number, 0),
  classIds: maybe(list(text())),
  game: maybe(
    fields<NonNullable<OnlineExamEntry['game']>>({
      id: text(),
      title: word,
      icon: or(text(HUGE), ''),
      teams: maybe(number),
      play: oneOf('solo', 'class', 'team'),
      isMarked: maybe(flag),
    }),
  ),
  qmap: or(
    list(
      fields<OnlineExamEntry['qmap'][number]>({
        id: text(),
        bankId: word,
        memo: maybe(text()),
        type: oneOf('tn', 'ds', 'tln', 'tl'),
        snippet: word,
      }),
    ),
    [],
  ),
  essay: (value) => flag(value) || undefined,
  from: maybe(oneOf('file', 'others')),
})

/** Exams as the store or a lesson's file tells them; what makes no sense costs itself alone. */
export const readExams: Read<OnlineExamEntry[]> = or(list(entry, 10_000), [])

/** The newest first. */
export const loadOnlineExams = (): OnlineExamEntry[] => readJsonSetting(KEY, readExams)

/** What can't be read any more is laid aside: the tokens in it are the only keys to their exams. */
function layAsideDamaged(): void {
  const stored = readSetting(KEY)
  if (stored === null) return
  const isSound = readJsonSetting(
    KEY,
    (exams) => Array.isArray(exams) && exams.length === readExams(exams).length,
  )
  if (!isSound) writeSetting(`${KEY}.damaged`, stored)
}

/** False when there was no room: the teacher must be told, with code and address still on the screen. */
export function saveOnlineExams(exams: readonly OnlineExamEntry[]): boolean {
  layAsideDamaged()
  const isSaved = writeJsonSetting(KEY, exams)
  window.dispatchEvent(new Event(EXAMS_CHANGED))
  return isSaved
}

const without = (code: string) => loadOnlineExams().filter((exam) => exam.code !== code)

export const addOnlineExam = (entry: OnlineExamEntry): boolean =>
  saveOnlineExams([entry, ...without(entry.code)])

const changeExam = (code: string, change: (exam: OnlineExamEntry) => OnlineExamEntry): boolean =>
  saveOnlineExams(loadOnlineExams().map((exam) => (exam.code === code ? change(exam) : exam)))

/** Notes whose pupils have taken an exam that came with a file. */
export const settleExam = (code: string, isOwn: boolean): boolean =>
  changeExam(code, (exam) => ({ ...exam, from: isOwn ? undefined : 'others' }))

/** Notes whether the points of a game are marks of the class book. */
export const settleGame = (code: string, isMarked: boolean): boolean =>
  changeExam(code, (exam) => ({ ...exam, game: exam.game && { ...exam.game, isMarked } }))

export const removeOnlineExam = (code: string): boolean => saveOnlineExams(without(code))

/** Whether a failed reply says that the service no longer has the exam. */
export const isGone = (error: string): boolean => /không tồn tại|không tìm thấy|404/i.test(error)

export const onlinePoints = ({ tn, ds, tln }: Record<'tn' | 'ds' | 'tln', number>): OnlinePoints => ({
  tn,
  tln,
  ds: statementPoints(ds).slice(1),
})

export const defaultExamSettings = (): OnlineExamSettings => ({
  duration: 45,
  openAt: 0,
  closeAt: 0,
  shuffle: true,
  oneTry: true,
  needClass: true,
  showScore: true,
  showKey: false,
  scale10: true,
  points: onlinePoints(USUAL_WORTH.toan),
  school: readSetting('qor.exam.school') ?? '',
})
