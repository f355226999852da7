import type { LessonPace } from '../script/timeline'
import type { LessonEmotion } from '../script/types'
import type { TeacherId } from './voices'

export interface SystemSpeech {
  text: string
  emo?: LessonEmotion
  who: TeacherId
  pace: LessonPace
}

interface Sentence {
  text: string
  pitch: number
  rate: number
}

const PITCH: Partial<Record<LessonEmotion, number>> = {
  happy: 0.95,
  laugh: 0.95,
  surprise: 1.05,
  think: 0.72,
}
const within = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))

/** Sentence by sentence, up and down a little, so that it sounds less like a machine. */
export function sentencesOf(
  { text, emo = 'normal', who, pace }: SystemSpeech,
  random: () => number = Math.random,
): Sentence[] {
  const found = (text.match(/[^.!?…]+[.!?…]*/g) ?? []).map((sentence) => sentence.trim()).filter(Boolean)
  const base = (PITCH[emo] ?? 0.8) + (who === 'co' ? 0.2 : 0)
  const aLittle = () => random() * 0.08 - 0.04
  return (found.length ? found : [text]).map((sentence, i) => {
    const isCall = sentence.endsWith('!')
    const tone = sentence.endsWith('?') ? 0.18 : isCall ? 0.12 : 0
    const rate = emo === 'think' ? 0.92 : isCall || emo === 'laugh' ? 1.1 : 1
    return {
      text: sentence,
      pitch: within(0.4, base + tone + (i % 2 ? -0.07 : 0.05) + aLittle(), 1.4),
      rate: within(0.75, (rate + aLittle()) * (pace === 'cham' ? 0.9 : 1), 1.25),
    }
  })
}

interface Listener {
  onStart: () => void
  /** Not called when there is no voice at all, nor when the engine forgets it (Chromium issue 509488). */
  onEnd: (isHeard: boolean) => void
}

export const vietnameseVoice = (): SpeechSynthesisVoice | null =>
  globalThis.speechSynthesis?.getVoices().find(({ lang }) => /^vi/i.test(lang)) ?? null

/** Has the system read it; false when it has no voices. */
export function readAloud(speech: SystemSpeech, { onStart, onEnd }: Listener): boolean {
  if (!globalThis.speechSynthesis) return false
  const voice = vietnameseVoice()
  const sentences = sentencesOf(speech)
  for (const [i, { text, pitch, rate }] of sentences.entries()) {
    const utterance = new SpeechSynthesisUtterance(text)
    Object.assign(utterance, { lang: 'vi-VN', voice, pitch, rate })
    if (i === 0) utterance.onstart = onStart
    if (i === sentences.length - 1) {
      utterance.onend = () => onEnd(true)
      utterance.onerror = () => onEnd(false)
    }
    speechSynthesis.speak(utterance)
  }
  return true
}
