import { isVideoName, videoSize } from '../../common/videoText'
import { handOverVideo, partsOf } from '../../shell/documentFile'
import { platformApi } from '../../shell/platformApi'
import type { SlideDeck } from './deck'

/** Answers the name under which a slide shows it. The file itself may be gone tomorrow. */
export const keepVideo = (file: Blob): Promise<string> =>
  handOverVideo(platformApi.addVideo, file.type, partsOf(file))

/** All videos of a lesson together: its file is still copied to a stick and opened in a moment. */
export const MOST_VIDEO = 150 * 1024 * 1024

/** What a deck's videos take together, each counted once. */
export function videoBytes({ slides }: SlideDeck): number {
  const sources = slides.flatMap(({ els }) => els.map(({ src = '' }) => src))
  return [...new Set(sources.filter(isVideoName))].reduce((sum, name) => sum + videoSize(name), 0)
}
