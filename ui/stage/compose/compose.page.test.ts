import { expect, test, vi } from 'vitest'
import type { AiSpeech, AiText } from '../../../bridge/ai'
import { toBase64 } from '../../common/bytes'
import type { LessonAudio } from '../lessons/lessonStore'
import type { AskedQuestion } from '../script/prompt'
import { flattenLessonScript } from '../script/timeline'
import type { LessonQuestionScript, LessonScript } from '../script/types'
import { countSilent, fitChunks, type SpeechChunk } from '../voice/chunks'
import type { VoiceChoice } from '../voice/voices'
import { composeLesson } from './composeLesson'
import { recordVoice } from './recordVoice'

const lesson = (says: readonly string[]): LessonScript => ({
  title: 'Cực trị',
  intro: [{ say: 'Chào cả nhà' }],
  qs: [{ q: 1, title: '', steps: says.map((say) => ({ say })) }],
  outro: [],
})

const question = (text: string): AskedQuestion => ({ html: `<p>${text}</p>`, type: 'tl' })
const answerOf = (text: string): AiText => ({ ok: true, model: 'gemini-3', text })
const QUESTION = answerOf('{"qs":[{"steps":[{"say":"Giải nhé"}]}]}')
const FRAME = answerOf('{"title":"Buổi tối","intro":[{"say":"Chào"}]}')
const BUSY: AiText = { ok: false, error: 'Gemini báo vượt hạn mức (429).' }

/** An AI with its replies laid ready; it keeps what it was asked for. */
function playedAi(replies: readonly AiText[]) {
  const kept = new Map<string, LessonQuestionScript>()
  const asked: string[] = []
  const pause = vi.fn(async () => {})
  const ask = async (prompt: string) => {
    asked.push(/CÂU \d+ trong/.exec(prompt)?.[0] ?? 'all')
    return replies[asked.length - 1]
  }
  const run = (questions: readonly AskedQuestion[], target = 30) =>
    composeLesson({
      questions,
      options: { grade: 'lớp 12', who: 'thay', depth: 'ky', target: target >= 20 ? target : undefined },
      ask,
      pause,
      onProgress: () => {},
      composed: {
        get: async (key) => kept.get(key),
        put: async (key, entry) => kept.set(key, entry),
        drop: async (keys) => keys.map((key) => kept.delete(key)),
      },
    })
  return { asked, pause, run }
}

test('a long lesson that broke off goes on with the question that is missing', async () => {
  const questions = ['một', 'hai', 'ba'].map(question)
  const ai = playedAi([QUESTION, QUESTION, BUSY, QUESTION, BUSY, FRAME])
  expect(await ai.run(questions)).toEqual({
    error:
      'Câu 3: Gemini báo vượt hạn mức (429). (câu 1–2 đã soạn xong và được giữ lại – bấm Soạn lần nữa là làm tiếp từ câu 3)',
  })
  expect(ai.pause).toHaveBeenCalledTimes(2)
  expect(await ai.run(questions)).toEqual({ error: 'Phần mở màn: Gemini báo vượt hạn mức (429).' })
  expect(await ai.run(questions)).toMatchObject({
    script: { title: 'Buổi tối', qs: [{ q: 1 }, { q: 2 }, { q: 3 }] },
  })
  expect(ai.asked).toEqual(['CÂU 1 trong', 'CÂU 2 trong', 'CÂU 3 trong', 'CÂU 3 trong', 'all', 'all'])
  expect(ai.pause).toHaveBeenCalledTimes(2)
})

test('an answer that is no lesson is asked for once more, a refusal is not', async () => {
  const chatty = answerOf('Em đang nghĩ…')
  const short = playedAi([chatty, chatty])
  expect(await short.run([question('một')], 10)).toEqual({
    error: expect.stringMatching(/^Không tìm thấy khối JSON.*bấm soạn lại/),
  })
  const mended = playedAi([chatty, QUESTION])
  expect(await mended.run([question('một')], 10)).toMatchObject({ model: 'gemini-3' })
  const refused = playedAi([BUSY])
  expect(await refused.run([question('một')])).toEqual({ error: 'Gemini báo vượt hạn mức (429).' })
  expect([short, mended, refused].map(({ asked }) => asked.length)).toEqual([2, 2, 1])
})

const choice: VoiceChoice = { mode: 'gemini', who: 'thay', voice: 'Puck', accent: 'bac', pace: 'cham' }
const silence = toBase64(new Uint8Array(48_000))

/** A service with so many pieces left today, and the disk that keeps them. */
function playedVoice(quota: number) {
  const disk = new Map<string, LessonAudio>()
  const spoken: string[] = []
  const speak = async ({ text }: { text: string }): Promise<AiSpeech> => {
    if (spoken.length >= quota) return { ok: false, error: 'Gemini báo vượt hạn mức (429).' }
    spoken.push(text)
    return { ok: true, pcm: silence, rate: 24_000, model: 'tts' }
  }
  const run = (script: LessonScript, recorded: readonly SpeechChunk[] = [], how = choice) =>
    recordVoice({
      timeline: flattenLessonScript(script),
      recorded,
      choice: how,
      speak,
      load: async (key) => disk.get(key),
      store: async (audio) => disk.set(audio.key, audio),
      onProgress: () => {},
    })
  return {
    spoken,
    run,
    more: (count: number) => {
      quota += count
    },
  }
}

const long = (word: string) => `${word} `.repeat(900 / word.length).trim()
const TEN = 'một hai ba bốn năm sáu bảy tám chín'.split(' ').map(long)

test('a voice whose quota is used up goes on where it stopped, and no word is paid for twice', async () => {
  const script = lesson(TEN)
  const voice = playedVoice(3)
  const first = await voice.run(script)
  expect(first.error).toBe(
    'Gemini báo vượt hạn mức (429). (đã xong 3/9 đoạn – phần đã tạo được giữ lại, lúc khác bấm lại để làm nốt) · Cần dạy ngay thì chọn Giọng Windows.',
  )
  // One of the steps without a voice is corrected before the next day.
  const corrected = lesson(TEN.with(7, long('mới')))
  voice.more(20)
  const second = await voice.run(corrected, first.chunks)
  expect(second.error).toBe('')
  const timeline = flattenLessonScript(corrected)
  expect(countSilent(timeline, fitChunks(timeline, second.chunks))).toBe(0)
  expect(new Set(voice.spoken).size).toBe(voice.spoken.length)
  expect(voice.spoken).toHaveLength(9)

  const again = await voice.run(lesson(TEN.with(7, 'Câu này sửa lại.')), second.chunks)
  expect(voice.spoken.slice(9)).toEqual(['Câu này sửa lại.'])
  expect(again.chunks).toHaveLength(9)
})

test('words keep their place in a recording, whatever is corrected around them', async () => {
  const voice = playedVoice(99)
  const partOf = (script: LessonScript, chunks: readonly SpeechChunk[], word: string) => {
    const timeline = flattenLessonScript(script)
    const place = timeline.findIndex(({ step }) => step.say === word)
    const chunk = fitChunks(timeline, chunks).find(({ idx }) => idx.includes(place))!
    return [chunk.key, chunk.segs![chunk.idx.indexOf(place)]]
  }
  let script = lesson(['một', 'hai', 'ba', 'bốn'])
  let { chunks } = await voice.run(script)
  const before = partOf(script, chunks, 'bốn')
  for (const says of [
    ['một', 'HAI', 'ba', 'bốn'],
    ['MỘT', 'HAI', 'ba', 'bốn'],
    ['ba', 'HAI', 'bốn'],
  ]) {
    script = lesson(says)
    chunks = (await voice.run(script, chunks)).chunks
    expect(partOf(script, chunks, 'bốn')).toEqual(before)
  }
  expect(voice.spoken.slice(1)).toEqual(['HAI', 'MỘT'])
})

test('another accent is another voice; Google reads step by step, each in its mood', async () => {
  const voice = playedVoice(99)
  const script = lesson(['Nghĩ xem', 'Đúng rồi'])
  const { chunks } = await voice.run(script)
  await voice.run(script, chunks, { ...choice, accent: 'nam' })
  expect(voice.spoken).toHaveLength(2)
  await voice.run(script, chunks, { ...choice, mode: 'gcloud', voice: 'vi-VN-Wavenet-D' })
  expect(voice.spoken.slice(2)).toEqual(['Chào cả nhà', 'Nghĩ xem', 'Đúng rồi'])
})
