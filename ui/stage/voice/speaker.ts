import type { LessonEmotion } from '../script/types'

/** Words that can be heard at once. */
export interface Speech {
  text: string
  emo?: LessonEmotion
  /** Their recording. Without one the system's voice reads them, and without that they pass in silence. */
  sound?: SoundPart
}

/** From second `from` to second `to` of the recording that has this name. */
export interface SoundPart {
  key: string
  from: number
  to: number
}

/**
 * The one voice of the co-teacher. Whatever happens below it, `speak` settles exactly once: true when the words were
 * heard to their end or their time has passed, false when `stop` or other words came in between. It never rejects.
 */
export interface Speaker {
  /** The words of a step of the lesson, by its place in the timeline. */
  ofStep(index: number): Speech
  /** Has new words spoken by the lesson's service. It takes seconds, in which nobody should wait in silence. */
  prepare(text: string): Promise<Speech>
  /** Settles when these words can be heard at once; nothing when they can be already. */
  load(speech: Speech): Promise<unknown> | undefined
  /** Takes the place of what is being said. */
  speak(speech: Speech): Promise<boolean>
  stop(): void
  /** How loud it is just now, from 0 upwards: mouths move by it. */
  level(): number
}
