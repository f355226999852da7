import { storeChanges } from '../../common/closing'
import { finishBeforeClosing } from '../../common/making'
import { newId } from '../../common/newId'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { createStore, useStore } from '../../common/store'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { composedQuestions } from '../lessons/composedQuestions'
import { importLessonFile, LESSON_FILE, lessonFileName, writeLessonFile } from '../lessons/lessonFile'
import {
  deleteSavedLesson,
  getLessonAudio,
  listSavedLessons,
  putLessonAudio,
  type SavedLesson,
  saveLesson,
} from '../lessons/lessonStore'
import type { TaughtLesson } from '../lessons/taught'
import { addAutoFigures } from '../script/figures'
import { parseLessonScript } from '../script/parseLessonScript'
import { type AskedQuestion, teacherName } from '../script/prompt'
import { estimateLessonMinutes, flattenLessonScript } from '../script/timeline'
import type { LessonScript } from '../script/types'
import { fitChunks, isVoiced } from '../voice/chunks'
import { composeLesson } from './composeLesson'
import { recordVoice } from './recordVoice'
import { promptOptions, setTeacher, teacherSettings, voiceChoice } from './teacherSettings'

export type DialogStep = 'home' | 'src' | 'script' | 'review' | 'voice'

interface Desk {
  step: DialogStep
  /** The lesson that is worked on; each change is stored by itself. */
  lesson: SavedLesson | null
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

const desk = createStore<Desk>({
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

/** What the disk has. */
let stored: SavedLesson | null = null

async function storeLesson(): Promise<void> {
  const { lesson } = desk.get()
  if (!lesson || lesson === stored) return
  await saveLesson(lesson)
  stored = lesson
  putInList(lesson)
}

storeChanges(desk, { isWaiting: () => desk.get().lesson !== stored, store: storeLesson })

/** The newest stands first, as after the next start. */
function putInList(lesson: SavedLesson): void {
  desk.set({ saved: [lesson, ...desk.get().saved.filter(({ id }) => id !== lesson.id)] })
}

export async function loadLessons(): Promise<void> {
  try {
    desk.set({ saved: await listSavedLessons() })
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Chưa đọc được các bài giảng đã lưu.') })
  }
}

/** Changes the lesson as it is at this moment. */
export function changeLesson(change: (script: LessonScript) => LessonScript): void {
  const { lesson: saved } = desk.get()
  if (!saved) return
  const lesson = change(saved.lesson)
  if (lesson !== saved.lesson) desk.set({ lesson: { ...saved, lesson, title: lesson.title, at: Date.now() } })
}

/** What an AI made is stored at once, and a lesson that can't be stored isn't left. */
async function keepLesson(): Promise<boolean> {
  try {
    await storeLesson()
    return true
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Chưa lưu được bài giảng đang soạn.') })
    return false
  }
}

/** Every accepted script is a lesson of its own, with the questions that it was asked for. */
async function acceptScript(script: LessonScript, questions: readonly AskedQuestion[]): Promise<void> {
  if (!(await keepLesson())) return
  const choice = voiceChoice(teacherSettings())
  // Some AIs number the questions as the exam did.
  const qs = script.qs.map((entry, i) => (questions[entry.q - 1] ? entry : { ...entry, q: i + 1 }))
  const lesson = addAutoFigures({ ...script, qs }, questions)
  desk.set({
    step: 'review',
    lesson: {
      id: newId('', 4),
      title: lesson.title,
      at: Date.now(),
      voice: choice.voice,
      mode: choice.mode,
      who: choice.who,
      lesson,
      qhtml: questions.map(({ html }) => html),
      chunks: [],
    },
  })
  await keepLesson()
}

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Between two questions for the AI. */
export const PAUSE_MS = 2500

const STOPPED = { ok: false, error: 'Đã dừng.' } as const

/** The window asks before it closes over an AI at work. */
export const compose = (questions: readonly AskedQuestion[]): Promise<void> =>
  finishBeforeClosing(composeFrom(questions))

async function composeFrom(questions: readonly AskedQuestion[]): Promise<void> {
  const { busy, note } = desk.get()
  if (busy) return
  if (!questions.length) return desk.set({ error: 'Chọn ít nhất 1 câu.' })
  const settings = teacherSettings()
  const provider = aiProvider()
  desk.set({ busy: 'script', progress: '', isStopping: false, error: '' })
  try {
    const composed = await composeLesson({
      questions,
      options: promptOptions(settings, note),
      composed: composedQuestions,
      ask: async (prompt) =>
        desk.get().isStopping
          ? STOPPED
          : ((await platformApi.aiText?.({ prompt, json: true, provider }).catch(() => undefined)) ?? {
              ok: false,
              error: 'Không soạn được',
            }),
      pause: () => sleep(PAUSE_MS),
      onProgress: (progress) => desk.set({ progress }),
    })
    if ('error' in composed) desk.set({ error: composed.error })
    else {
      await acceptScript(composed.script, questions)
      const minutes = estimateLessonMinutes(composed.script, settings.pace) + settings.wait
      const who = provider === 'claude' ? 'Claude' : 'Gemini'
      const by = composed.model ? `${who} (${composed.model})` : who
      notify(`${by} đã soạn xong buổi live ~${minutes} phút – thầy cô duyệt lại nhé`)
    }
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Không soạn được. Thầy/cô thử lại.') })
  }
  desk.set({ busy: '', progress: '' })
}

/** A reply that the teacher got from an AI elsewhere; false when it is no lesson. */
export async function readPasted(reply: string, questions: readonly AskedQuestion[]): Promise<boolean> {
  const script = parseLessonScript(reply)
  desk.set({ error: typeof script === 'string' ? script : '' })
  if (typeof script === 'string') return false
  await acceptScript(script, questions)
  return true
}

export async function openLesson(saved: SavedLesson): Promise<void> {
  if (desk.get().lesson?.id !== saved.id) {
    if (!(await keepLesson())) return
    stored = saved
    desk.set({ lesson: saved })
  }
  const { who = teacherSettings().who, mode, voice } = saved
  setTeacher({ who, mode, ...(voice && { [mode === 'gcloud' ? 'gcloud' : 'gemini']: voice }) })
  desk.set({ step: 'voice', error: '' })
}

export async function deleteLesson({ id }: SavedLesson): Promise<void> {
  try {
    await deleteSavedLesson(id)
  } catch (error) {
    return desk.set({ error: reasonOf(error, 'Chưa xóa được bài giảng.') })
  }
  const { saved, lesson } = desk.get()
  desk.set({ saved: saved.filter((one) => one.id !== id) })
  if (lesson?.id !== id) return
  stored = null
  desk.set({ lesson: null })
}

/** Whether each step can be heard, by whichever voice it has. */
export const hasVoice = ({ lesson, chunks }: SavedLesson): boolean => {
  const timeline = flattenLessonScript(lesson)
  return isVoiced(timeline, fitChunks(timeline, chunks))
}

export const makeVoice = (): Promise<void> => finishBeforeClosing(recordLesson())

async function recordLesson(): Promise<void> {
  const { lesson: saved, busy } = desk.get()
  if (!saved || busy) return
  const settings = teacherSettings()
  const choice = voiceChoice(settings)
  desk.set({ busy: 'voice', isStopping: false, error: '', progress: '', share: 0 })
  const { chunks, error, unstored } = await recordVoice({
    timeline: flattenLessonScript(saved.lesson),
    recorded: saved.chunks,
    choice,
    speak: async ({ text, voice, style, rate }) => {
      if (desk.get().isStopping) return STOPPED
      const asked =
        choice.mode === 'gcloud'
          ? platformApi.aiGtts?.({ text, voice, rate })
          : platformApi.aiTts?.({ text, voice, style })
      return (await asked?.catch(() => undefined)) ?? { ok: false, error: 'Không tạo được giọng' }
    },
    load: getLessonAudio,
    store: ({ key, pcm, rate }, needed) => putLessonAudio(key, pcm, rate, needed),
    onProgress: (done, of) =>
      desk.set({ progress: `Đang tạo giọng ${done}/${of} đoạn…`, share: of ? done / of : 0 }),
  }).catch((error) => ({
    chunks: [],
    error: reasonOf(error, 'Không tạo được giọng. Thầy/cô thử lại.'),
    unstored: '',
  }))
  // The teacher may have corrected the lesson meanwhile, or opened another one.
  const { lesson: now } = desk.get()
  if (now?.id === saved.id) {
    // A voice that isn't whole yet stands behind the one before, which can still teach.
    const others = now.chunks.filter(({ key }) => !chunks.some((chunk) => chunk.key === key))
    desk.set({
      lesson: {
        ...now,
        at: Date.now(),
        ...(!error && { voice: choice.voice, mode: choice.mode, who: choice.who }),
        chunks: error ? [...others, ...chunks] : chunks,
      },
    })
  }
  desk.set({ busy: '', progress: '', error: error || unstored })
  await keepLesson()
  if (!error) notify(`Giọng ${teacherName(choice.who)} đã sẵn sàng – bấm Lên lớp!`)
}

/** The lesson as it is now, for the stage. */
export function taughtLesson({ lesson, qhtml, chunks }: SavedLesson): TaughtLesson {
  const settings = teacherSettings()
  const { grade, look, mask, wait } = settings
  return { lesson, qhtml, chunks, choice: voiceChoice(settings), grade, look, mask, waitMin: wait }
}

/** A lesson that somebody asks for from afar: opened, and given its voice where it isn't whole. Null when it can't begin. */
export async function bringLesson(id: string): Promise<TaughtLesson | null> {
  while (desk.get().busy) await sleep(500)
  await loadLessons()
  const saved = desk.get().saved.find((one) => one.id === id)
  if (!saved) {
    notify('Không tìm thấy bài giảng điện thoại chọn')
    return null
  }
  await openLesson(saved)
  const isReady = () => teacherSettings().mode === 'windows' || hasVoice(desk.get().lesson!)
  if (!isReady()) await makeVoice()
  return isReady() ? taughtLesson(desk.get().lesson!) : null
}

export async function exportLesson(listed: SavedLesson): Promise<void> {
  const { lesson } = desk.get()
  // The list may be a moment behind.
  const saved = lesson?.id === listed.id ? lesson : listed
  try {
    const { file, voiced } = await writeLessonFile(saved)
    const path = await platformApi.saveBinary({
      suggestedName: lessonFileName(saved.title),
      ext: LESSON_FILE,
      filterName: 'Bài giảng Tesselo Editor',
      data: new Uint8Array(await file.arrayBuffer()),
    })
    const voice = voiced ? `kèm giọng đọc (${voiced} đoạn)` : '(chưa có giọng đọc – bên nhận tự tạo giọng)'
    if (path) notify(`Đã xuất "${saved.title}" ${voice}`)
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Chưa xuất được bài giảng.') })
  }
}

export async function importLesson(file: File): Promise<void> {
  try {
    const { saved, voiced } = await importLessonFile(file)
    await loadLessons()
    // The very lesson may be open.
    if (desk.get().lesson?.id === saved.id) {
      stored = desk.get().saved.find(({ id }) => id === saved.id) ?? null
      desk.set({ lesson: stored })
    }
    notify(`Đã nhập "${saved.title}"${voiced ? ` kèm giọng đọc (${voiced} đoạn)` : ''}`)
  } catch (error) {
    notify(reasonOf(error, 'File không phải bài giảng của Tesselo Editor'))
  }
}
