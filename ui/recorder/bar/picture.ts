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

export interface Picture {
  track: MediaStreamTrack
  close: () => void
}

/** What TypeScript doesn't know of the engine yet: the pictures of a track one by one. */
declare class MediaStreamTrackProcessor {
  constructor(options: { track: MediaStreamTrack })
  readable: ReadableStream<VideoFrame>
}
declare class MediaStreamTrackGenerator extends MediaStreamTrack {
  constructor(options: { kind: 'video' })
  writable: WritableStream<VideoFrame>
}

/** A part of a captured picture; nothing of it is copied. */
export function cutPicture(track: MediaStreamTrack, { x, y, w, h }: RecArea): Picture {
  const cut = new MediaStreamTrackGenerator({ kind: 'video' })
  const visibleRect = { x, y, width: w, height: h }
  const cutting = new TransformStream<VideoFrame, VideoFrame>({
    transform(frame, controller) {
      controller.enqueue(new VideoFrame(frame, { visibleRect }))
      frame.close()
    },
  })
  new MediaStreamTrackProcessor({ track }).readable
    .pipeThrough(cutting)
    .pipeTo(cut.writable)
    // It ends with either of its ends.
    .catch(() => {})
  return { track: cut, close: () => cut.stop() }
}
