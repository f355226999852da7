import { platformApi } from './platformApi'

let holders = 0

/** The window fills the screen until the last of those who need it lets go. */
export function holdFullScreen(): () => void {
  if (++holders === 1) platformApi.fullscreen(true)
  let isHeld = true
  return () => {
    if (isHeld && --holders === 0) platformApi.fullscreen(false)
    isHeld = false
  }
}
