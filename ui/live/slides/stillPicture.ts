import { platformApi } from '../../shell/platformApi'
import type { SlideElement } from './deck'

/** Many begin in the dark. */
const SECONDS_IN = 1

const event = (video: HTMLVideoElement, name: string) =>
  new Promise((resolve, reject) => {
    video.addEventListener(name, resolve, { once: true })
    video.addEventListener('error', reject, { once: true })
  })

/** What paper shows of a video: one of its pictures, on black as before the class. */
async function stillPicture({ src = '', w, h }: SlideElement): Promise<string> {
  const canvas = document.createElement('canvas')
  canvas.width = w
  canvas.height = h
  const paint = canvas.getContext('2d')!
  paint.fillRect(0, 0, w, h)
  const video = document.createElement('video')
  video.muted = true
  try {
    video.src = (await platformApi.videoAddress(src)) ?? ''
    await event(video, 'loadeddata')
    video.currentTime = Math.min(SECONDS_IN, video.duration / 2)
    await event(video, 'seeked')
    const scale = Math.min(w / video.videoWidth, h / video.videoHeight)
    const [width, height] = [video.videoWidth * scale, video.videoHeight * scale]
    paint.drawImage(video, (w - width) / 2, (h - height) / 2, width, height)
  } catch {
    // One that is gone stays dark.
  } finally {
    video.removeAttribute('src')
    video.load()
  }
  return canvas.toDataURL('image/jpeg', 0.85)
}

export const onPaper = async (element: SlideElement): Promise<SlideElement> =>
  element.type === 'video' ? { ...element, type: 'image', src: await stillPicture(element) } : element
