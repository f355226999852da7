import { platformApi } from './platformApi'

let holders = 0
let isFull = false
let isTurning = false

/** One turn after the other: whoever leaves and comes back at once finds the window as he wants it in the end. */
async function turn(): Promise<void> {
  if (isTurning) return
  isTurning = true
  while (isFull !== holders > 0) {
    isFull = holders > 0
    await platformApi.fullscreen(isFull).catch(console.error)
  }
  isTurning = false
}

/** The window fills the screen until the last of those who need it lets go. */
export function holdFullScreen(): () => void {
  holders++
  void turn()
  let isHeld = true
  return () => {
    if (!isHeld) return
    isHeld = false
    holders--
    void turn()
  }
}
