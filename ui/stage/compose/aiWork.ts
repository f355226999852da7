import { agree } from '../../common/ask'
import { finishBeforeClosing } from '../../common/making'
import { newId } from '../../common/newId'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { composedQuestions } from '../lessons/composedQuestions'
import { getLessonAudio, putLessonAudio, type SavedLesson } from '../lessons/lessonStore'
import { addAutoFigures } from '../script/figures'
import { parseLessonScript } from '../script/parseLessonScript'
import { inOrder, placeQuestions } from '../script/placeQuestions'
import { type AskedQuestion, numbersOf, teacherName } from '../script/prompt'
import { estimateLessonMinutes, flattenLessonScript } from '../script/timeline'
import type { LessonQuestionScript, LessonScript } from '../script/types'
import { composeLesson } from './composeLesson'
import { desk, putLesson, storeLessons } from './desk'
import { recordVoice } from './recordVoice'
import { promptOptions, teacherSettings, voiceChoice } from './teacherSettings'

/** Every accepted script is a lesson of its own, with the questions that it was asked for. */
async function acceptScript(script: LessonScript, questions: readonly AskedQuestion[]): Promise<void> {
  const choice = voiceChoice(teacherSettings())
  const numbers = numbersOf(questions.map(({ html }) => html))
  const qs = placeQuestions(script.qs, numbers) ?? (await askOrder(script, numbers))
  if (!qs) return
  const missing = numbers.filter((_, i) => !qs.some(({ q }) => q === i + 1))
  if (missing.length)
    notify(`AI chưa soạn câu ${missing.join(', ')}. Thầy/cô chọn riêng các câu ấy để soạn thêm.`)
  const lesson = addAutoFigures({ ...script, qs }, questions)
  const saved: SavedLesson = {
    id: newId('', 4),
    title: lesson.title,
    at: Date.now(),
    voice: choice.voice,
    mode: choice.mode,
    who: choice.who,
    lesson,
    qhtml: questions.map(({ html }) => html),
    chunks: [],
  }
  desk.set({ step: 'review', lesson: saved })
  putLesson(saved)
  await storeLessons()
}

/** Nothing is explained beside another question unless the teacher says so. */
async function askOrder(
  { qs }: LessonScript,
  numbers: readonly number[],
): Promise<LessonQuestionScript[] | null> {
  const isAgreed =
    qs.length < numbers.length &&
    (await agree({
      title: 'Lời giảng này của câu nào?',
      text: `Thầy/cô chọn câu ${numbers.join(', ')}; AI trả lời ${qs.length} câu và đánh số ${qs.map(({ q }) => q).join(', ')}. Xếp lần lượt từ câu ${numbers[0]}?`,
      yes: 'Xếp lần lượt',
      no: 'Bỏ, soạn lại',
    }))
  if (!isAgreed) desk.set({ error: 'AI trả lời không khớp với các câu đã chọn. Thầy/cô soạn lại.' })
  return isAgreed ? inOrder(qs) : null
}

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Between two questions for the AI. */
const PAUSE_MS = 2500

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
      notify(`${by} đã soạn xong buổi dạy ~${minutes} phút – thầy/cô duyệt lại nhé`)
    }
  } catch (error) {
    desk.set({ error: reasonOf(error, 'Không soạn được. Thầy/cô thử lại.') })
  }
  desk.set({ busy: '', progress: '' })
}

/** A reply that the teacher got from an AI elsewhere; false when it is no lesson. */
export async function readPasted(reply: string, questions: readonly AskedQuestion[]): Promise<boolean> {
  const script = parseLessonScript(reply)
  const isLesson = typeof script !== 'string'
  const advice = 'Thầy/cô sao chép lại toàn bộ câu trả lời rồi dán vào; vẫn chưa được thì chọn ít câu hơn.'
  desk.set({ error: isLesson ? '' : `${script} ${advice}` })
  if (!isLesson) return false
  await acceptScript(script, questions)
  return true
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
  // The teacher may have corrected the lesson meanwhile.
  const now = desk.get().saved.find(({ id }) => id === saved.id)
  if (now) {
    // A voice that isn't whole yet stands behind the one before, which can still teach.
    const others = now.chunks.filter(({ key }) => !chunks.some((chunk) => chunk.key === key))
    putLesson({
      ...now,
      ...(!error && { voice: choice.voice, mode: choice.mode, who: choice.who }),
      chunks: error ? [...others, ...chunks] : chunks,
    })
  }
  desk.set({ busy: '', progress: '', error: error || unstored })
  await storeLessons()
  if (!error) notify(`Giọng ${teacherName(choice.who)} đã sẵn sàng – bấm Lên lớp!`)
}
