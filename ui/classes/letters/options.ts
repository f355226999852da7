import { firstYearOf, schoolYearOf, todayIso } from '../../common/dates'
import { createStore, useStore } from '../../common/store'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { LETTER_DEFAULTS, type LetterOptions } from './letter'

const LETTER = 'qor.hs.notice'

function readOptions(stored: unknown): LetterOptions {
  const known = Object.entries(stored ?? {}).filter(
    ([key, value]) => typeof value === typeof LETTER_DEFAULTS[key as keyof LetterOptions],
  )
  return { ...LETTER_DEFAULTS, ...Object.fromEntries(known), comment: '', message: '' }
}

interface Letters {
  options: LetterOptions
  /** By pupil, until the program is closed: a word about one child never reaches another's parents. */
  comments: Record<string, string>
}

const letters = createStore<Letters>({ options: readJsonSetting(LETTER, readOptions), comments: {} })

export const useLetterOptions = (): LetterOptions => useStore(letters, (state) => state.options)
export const useComments = (): Letters['comments'] => useStore(letters, (state) => state.comments)

/** Request and comments are of the day, everything else comes back the next time. */
export function setLetterOptions(patch: Partial<LetterOptions>): void {
  const options = { ...letters.get().options, ...patch }
  letters.set({ options })
  const { comment: _, message: __, ...lasting } = options
  writeJsonSetting(LETTER, lasting)
}

export const setComment = (pupilId: string, comment: string): void =>
  letters.set({ comments: { ...letters.get().comments, [pupilId]: comment } })

/** The times that teachers write about. */
export function usualPeriods(schoolYear: string): { name: string; from: string; to: string }[] {
  const first = firstYearOf(schoolYear) || firstYearOf(schoolYearOf())
  const today = todayIso()
  return [
    { name: 'Tháng này', from: `${today.slice(0, 8)}01`, to: today },
    { name: 'Học kì I', from: `${first}-09-01`, to: `${first + 1}-01-15` },
    { name: 'Học kì II', from: `${first + 1}-01-16`, to: `${first + 1}-05-31` },
    { name: 'Cả năm', from: '', to: '' },
  ]
}

export const COMMENTS: readonly string[] = [
  'Em chăm chỉ, tiếp thu bài tốt, có tiến bộ rõ rệt.',
  'Em cần tập trung hơn trong giờ học và làm bài tập đầy đủ.',
  'Em có năng lực, cần cẩn thận hơn khi làm bài kiểm tra.',
  'Em đi học chưa đều, cần khắc phục.',
]

export const MESSAGES: readonly string[] = [
  'Kính mong phụ huynh nhắc nhở em ôn bài ở nhà.',
  'Kính mong phụ huynh phối hợp cùng giáo viên theo dõi việc học của em.',
  'Kính mong phụ huynh liên hệ giáo viên khi cần trao đổi thêm.',
]
