import { formatSize } from '../../../common/numbers'
import { reasonOf } from '../../../common/reason'
import { keepVideo, MOST_VIDEO } from '../media'

export interface TakenVideo {
  name: string
  src: string
  size: number
  /** Shows it while the window is open. */
  address: string
}

const MB = 1024 * 1024
const MOST_EACH = 80 * MB

const IS_VIDEO = /\.(?:mp4|webm|mov)$/i

/** Some phones' videos are of a kind that this engine doesn't show. */
const isPlayable = (address: string): Promise<boolean> =>
  new Promise((resolve) => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.onloadedmetadata = () => resolve(video.videoWidth > 0)
    video.onerror = () => resolve(false)
    video.src = address
  })

/** Stores the videos that a deck has room for; `used` is what its others take. */
export async function takeVideos(
  files: readonly File[],
  used: number,
): Promise<{ taken: TakenVideo[]; faults: string[] }> {
  const taken: TakenVideo[] = []
  const faults: string[] = []
  const unplayable: string[] = []
  for (const file of files) {
    const { name, size } = file
    if (!file.type.startsWith('video/') && !IS_VIDEO.test(name)) faults.push(`“${name}” không phải là video.`)
    else if (size > MOST_EACH)
      faults.push(
        `"${name}" nặng ${Math.round(size / MB)} MB – quá lớn để lưu trong bài (tối đa ${MOST_EACH / MB} MB).`,
      )
    else if (used + size > MOST_VIDEO)
      faults.push(
        `“${name}” nặng ${formatSize(size)}: một bài chứa được ${formatSize(MOST_VIDEO)} video, còn trống ${formatSize(MOST_VIDEO - used)}.`,
      )
    else {
      const address = URL.createObjectURL(file)
      try {
        if (await isPlayable(address)) {
          taken.push({ name, size, src: await keepVideo(file), address })
          used += size
          continue
        }
        unplayable.push(`“${name}”`)
      } catch (error) {
        faults.push(`Không lấy được “${name}”. ${reasonOf(error, '')}`.trim())
      }
      URL.revokeObjectURL(address)
    }
  }
  if (unplayable.length)
    faults.push(
      `Máy không chiếu được ${unplayable.join(', ')}: file bị hỏng hoặc thuộc loại khác. Thầy/cô đổi sang MP4 (H.264).`,
    )
  return { taken, faults }
}
