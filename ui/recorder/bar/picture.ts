import type { RecArea } from '../../../bridge/recorder'

function play(track: MediaStreamTrack): HTMLVideoElement {
  const video = document.createElement('video')
  video.muted = true
  video.srcObject = new MediaStream([track])
  video.play().catch(console.error)
  return video
}

/** The size of the captured picture: until the first one comes, the track only knows what it was asked for. */
export async function sizeOf(track: MediaStreamTrack): Promise<{ w: number; h: number }> {
  const video = play(track)
  await new Promise((resolve) => {
    video.onloadedmetadata = resolve
  })
  const size = { w: video.videoWidth, h: video.videoHeight }
  video.srcObject = null
  return size
}

/** The part of a captured picture, at another size; and how to end that. */
export function cutPicture(
  track: MediaStreamTrack,
  crop: RecArea,
  { w, h }: { w: number; h: number },
  fps: number,
): { track: MediaStreamTrack; close: () => void } {
  const video = play(track)
  const canvas = document.createElement('canvas')
  canvas.width = w
  canvas.height = h
  const context = canvas.getContext('2d', { alpha: false })!
  context.imageSmoothingQuality = 'high'
  const draw = () => {
    if (video.readyState >= video.HAVE_CURRENT_DATA)
      context.drawImage(video, crop.x, crop.y, crop.w, crop.h, 0, 0, w, h)
  }
  // A screen on which nothing moves sends no pictures, but the video goes on.
  const timer = setInterval(draw, Math.round(1000 / fps))
  const [cut] = canvas.captureStream(fps).getVideoTracks()
  return {
    track: cut,
    close() {
      clearInterval(timer)
      video.srcObject = null
      cut.stop()
    },
  }
}
