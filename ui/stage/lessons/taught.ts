import type { EditorHtml } from '../../editor/document/types'
import { flattenLessonScript } from '../script/timeline'
import type { LessonScript } from '../script/types'
import { countSilent, fitChunks, type SpeechChunk } from '../voice/chunks'
import type { VoiceChoice } from '../voice/voices'

/** A lesson on its way to the class, with all that the teacher chose for it. */
export interface TaughtLesson {
  lesson: LessonScript
  /** The questions that it teaches; the script's `q` counts them from 1. */
  qhtml: readonly EditorHtml[]
  chunks: readonly SpeechChunk[]
  choice: VoiceChoice
  /** As it is said: "lớp 12". */
  grade: string
  look: '3d' | 'mascot'
  mask: boolean
  /** Minutes in which pupils come in. */
  waitMin: number
}

/** How many steps speak without a recording of their own. */
export function silentSteps({ lesson, chunks }: Pick<TaughtLesson, 'lesson' | 'chunks'>): number {
  const timeline = flattenLessonScript(lesson)
  return countSilent(timeline, fitChunks(timeline, chunks))
}

/** Whether each step can be heard, by whichever voice it has. */
export const hasVoice = (lesson: Pick<TaughtLesson, 'lesson' | 'chunks'>): boolean => !silentSteps(lesson)
