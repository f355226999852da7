import { storeChanges } from '../../common/closing'
import { reasonOf } from '../../common/reason'
import { createStore, useStore } from '../../common/store'
import { listSavedLessons, type SavedLesson, saveLesson } from '../lessons/lessonStore'
import type { LessonScript } from '../script/types'

export type DialogStep = 'home' | 'src' | 'script' | 'review' | 'voice'

interface Desk {
  step: DialogStep
  /** The lesson that is worked on. */
  lesson: SavedLesson | null
  /** All lessons as they are now, the newest first. */
  saved: readonly SavedLesson[]
  busy: '' | 'script' | 'voice' | 'test'
  /** How far it is. */
  progress: string
  /** The teacher wants no more: what is under way is still taken, since it is paid for. */
  isStopping: boolean
  /** From 0 to 1, where it can be told. */
  share: number
  error: string
  /** What the teacher asks of the AI besides. */
  note: string
}

export const desk = createStore<Desk>({
  step: 'home',
  lesson: null,
  saved: [],
  busy: '',
  progress: '',
  isStopping: false,
  share: 0,
  error: '',
  note: '',
})

export const useDesk = <T>(select: (state: Readonly<Desk>) => T): T => useStore(desk, select)
/** For what is only shown while there is a lesson. */
export const useLesson = (): SavedLesson => useDesk((state) => state.lesson!)
export const showStep = (step: DialogStep): void => desk.set({ step })
export const setNote = (note: string): void => desk.set({ note })
export const stopWork = (): void => desk.set({ isStopping: true })
export const setFault = (error: string): void => desk.set({ error })
export const setTesting = (isTesting: boolean): void => desk.set({ busy: isTesting ? 'test' : '' })

/** Lessons with changes that the disk doesn't have yet. */
const waiting = new Map<string, SavedLesson>()

const storing = {
  isWaiting: () => waiting.size > 0,
  async store() {
    for (const [id, lesson] of [...waiting]) {
      await saveLesson(lesson)
      if (waiting.get(id) === lesson) waiting.delete(id)
    }
  },
}
storeChanges(desk, storing)

/** What an AI made is stored at once. Later it is tried again, whatever else the teacher does meanwhile. */
export const storeLessons = (): Promise<void> =>
  storing.store().catch((error) => desk.set({ error: reasonOf(error, 'Chưa lưu được bài giảng.') }))

/** A new or changed lesson; it is stored by itself, a moment later. */
export function putLesson(lesson: SavedLesson): void {
  const now = { ...lesson, at: Date.now() }
  waiting.set(now.id, now)
  const { saved, lesson: open } = desk.get()
  desk.set({
    saved: [now, ...saved.filter(({ id }) => id !== now.id)],
    ...(open?.id === now.id && { lesson: now }),
  })
}

export function dropLesson(id: string): void {
  waiting.delete(id)
  const { saved, lesson } = desk.get()
  desk.set({ saved: saved.filter((one) => one.id !== id), ...(lesson?.id === id && { lesson: null }) })
}

export async function loadLessons(): Promise<void> {
  try {
    const stored = await listSavedLessons()
    const saved = [...waiting.values(), ...stored.filter(({ id }) => !waiting.has(id))]
    const { lesson } = desk.get()
    desk.set({ saved, lesson: saved.find(({ id }) => id === lesson?.id) ?? null })
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Chưa đọc được các bài giảng đã lưu.') })
  }
}

/** Changes the lesson as it is at this moment. */
export function changeLesson(change: (script: LessonScript) => LessonScript): void {
  const { lesson: saved } = desk.get()
  if (!saved) return
  const lesson = change(saved.lesson)
  if (lesson !== saved.lesson) putLesson({ ...saved, lesson, title: lesson.title })
}
