/** Two windows that ask the service would each get half of what the phone says. */
export const TURN = 'qor.remote'

/** The request that was granted, while it lasts. */
let held: object | null = null
let isWaiting = false

/** Whether this window hears the phone, of all that are open. */
export const isOurTurn = (): boolean => held !== null || !navigator.locks

/**
 * Waits until no other window hears the phone, or takes its turn; `onTurn` is called when it has come. It lasts until
 * the window closes or another takes it.
 */
export function takeTurn(isAtOnce: boolean, onTurn: () => void): void {
  if (held || !navigator.locks || (isWaiting && !isAtOnce)) return
  isWaiting = true
  const request = {}
  const holding = navigator.locks.request(TURN, { steal: isAtOnce }, () => {
    held = request
    isWaiting = false
    onTurn()
    return new Promise(() => {})
  })
  holding.catch(() => {
    // A later request of this window may have taken it.
    if (held !== request) return
    held = null
    takeTurn(false, onTurn)
  })
}
