import type { LessonEmotion } from '../script/types'

/** Words with all that is needed to hear them at once. */
export interface Speech {
  text: string
  emo?: LessonEmotion
  /** Where their sound lies; without one the system's voice reads them, and without that they pass in silence. */
  sound?: SoundPart
}

/** From second `from` to second `to` of a recording. */
export interface SoundPart {
  pcm: Recording
  from: number
  to: number
}

/** 16-bit mono samples as base64, as the services send them. */
export interface Recording {
  pcm: string
  rate: number
}

/**
 * The one voice of the co-teacher. Whatever happens below it, `speak` settles exactly once: true when the words were
 * heard to their end or their time has passed, false when `stop` or other words came in between. It never rejects.
 */
export interface Speaker {
  /** Words of the lesson: the voice that was recorded for them, by their place in the timeline. */
  ofStep(index: number): Speech
  /** Has new words spoken by the chosen service. It takes seconds, so that nobody should wait for it in silence. */
  prepare(text: string): Promise<Speech>
  /** Takes the place of what is being said. */
  speak(speech: Speech): Promise<boolean>
  stop(): void
  /** How loud it is just now, from 0 upwards: mouths move by it. */
  level(): number
  close(): void
}
