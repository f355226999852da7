import { formatSize } from '../../../common/numbers'
import { keepVideo, MOST_VIDEO } from '../media'

export interface TakenVideo {
  name: string
  src: string
  size: number
  /** Shows it while the window is open. */
  address: string
}

const IS_VIDEO = /\.(?:mp4|webm|mov)$/i

/** Stores the videos that a deck has room for; `used` is what its others take. */
export async function takeVideos(
  files: readonly File[],
  used: number,
): Promise<{ taken: TakenVideo[]; faults: string[] }> {
  const taken: TakenVideo[] = []
  const faults: string[] = []
  for (const file of files) {
    const { name, size } = file
    if (!file.type.startsWith('video/') && !IS_VIDEO.test(name)) faults.push(`“${name}” không phải là video.`)
    else if (used + size > MOST_VIDEO)
      faults.push(
        `“${name}” nặng ${formatSize(size)}: một bài chứa được ${formatSize(MOST_VIDEO)} video, còn trống ${formatSize(MOST_VIDEO - used)}.`,
      )
    else
      try {
        const src = await keepVideo(file)
        taken.push({ name, size, src, address: URL.createObjectURL(file) })
        used += size
      } catch {
        faults.push(`Không đọc được “${name}”.`)
      }
  }
  return { taken, faults }
}
