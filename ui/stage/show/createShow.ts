import type { TaughtLesson } from '../lessons/taught'
import { flattenLessonScript, type TimelineEntry } from '../script/timeline'
import { createSpeaker } from '../voice/createSpeaker'
import type { Speaker } from '../voice/speaker'
import { createPlayback, type Playback } from './playback'
import { playStageSound, type StageSound } from './sounds'

/** A lesson that can be played, with its voice and its sounds. */
export interface StagedLesson {
  timeline: readonly TimelineEntry[]
  playback: Playback
  level: Speaker['level']
  playSound: (sound: StageSound) => void
  close: () => void
}

export function stageLesson({ lesson, chunks, choice, waitMin }: TaughtLesson): StagedLesson {
  const timeline = flattenLessonScript(waitMin ? lesson : { ...lesson, wait: [] })
  const audio = new AudioContext()
  const speaker = createSpeaker(audio, timeline, chunks, choice)
  const playSound = (sound: StageSound) => playStageSound(audio, sound)
  const playback = createPlayback({ timeline, speaker, pace: choice.pace, waitMin, playSound })
  return {
    timeline,
    playback,
    level: speaker.level,
    playSound,
    close() {
      playback.close()
      void audio.close()
    },
  }
}
