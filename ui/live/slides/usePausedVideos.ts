import { type RefObject, useEffect } from 'react'

/** Videos wait while something covers them, and then go on. */
export function usePausedVideos(root: RefObject<HTMLElement | null>, isCovered: boolean): void {
  useEffect(() => {
    if (!isCovered) return
    const playing = [...root.current!.querySelectorAll('video')].filter(({ paused }) => !paused)
    for (const video of playing) video.pause()
    return () => {
      for (const video of playing) if (video.isConnected) video.play().catch(() => {})
    }
  }, [root, isCovered])
}
