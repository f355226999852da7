import { askedAsTheyAre } from '../../bank/askedQuestion'
import { rosterForClasses } from '../../classes/book/codes'
import type { ClassBook } from '../../classes/book/types'
import { fields, flag, maybe, number, or, text } from '../../common/readValue'
import { htmlToDoc } from '../../editor/document/html'
import type { EssaySettings } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { readJsonSetting, readSetting } from '../../shell/settings'
import { type SentHtml, sentHtml } from '../sentHtml'
import { type EssayExam, rubricOf } from './essayExam'

export const SETTINGS = 'qor.essay.settings'

/** How the next essay exam is held. */
export interface EssayOptions {
  minutes: number
  school: string
  needClass: boolean
  oneTry: boolean
  showScore: boolean
  showKey: boolean
}

const habits = fields<Partial<EssayOptions>>({
  minutes: maybe(number),
  school: maybe(text()),
  needClass: maybe(flag),
  oneTry: maybe(flag),
  showScore: maybe(flag),
  showKey: maybe(flag),
})

export const loadEssayOptions = (): EssayOptions => ({
  minutes: 90,
  school: readSetting('qor.exam.school') ?? '',
  needClass: true,
  oneTry: true,
  showScore: true,
  showKey: false,
  ...readJsonSetting(SETTINGS, or(habits, {})),
})

export const questionPages = ({ questions }: EssayExam): Promise<SentHtml[]> =>
  Promise.all(questions.map(({ html }) => sentHtml(askedAsTheyAre(htmlToDoc(html).content ?? []))))

/** The exam as this computer remembers it, or why there is none. */
export async function publishEssay(
  exam: EssayExam,
  pages: readonly SentHtml[],
  { minutes, ...options }: EssayOptions,
  book: ClassBook | null,
): Promise<{ entry: OnlineExamEntry } | { error: string }> {
  const title = exam.title.trim() || 'Đề tự luận'
  const roster = book
    ? rosterForClasses(
        book,
        book.classes.map(({ id }) => id),
      )
    : []
  const { school, needClass, oneTry, showScore, showKey } = options
  const settings: EssaySettings = {
    duration: minutes,
    school: school.trim(),
    needClass,
    oneTry,
    showScore,
    showKey,
    scale10: true,
    shuffle: false,
  }
  const reply = await callExamApi('exam-create', {
    title,
    ...(roster.length && { roster }),
    settings,
    questions: exam.questions.map((question, i) => ({
      id: question.id,
      type: 'tl',
      html: pages[i].html,
      n: 0,
      rubric: rubricOf(question),
    })),
  })
  if (!reply.ok) return { error: reply.error || 'Không tạo được đề.' }
  const { code, token, url } = reply
  const qmap = exam.questions.map(({ id }) => ({ id, bankId: '', type: 'tl' as const, snippet: '' }))
  return { entry: { code, token, url, title, created: Date.now(), count: qmap.length, qmap, essay: true } }
}
