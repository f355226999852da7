/** Two windows that ask the service would each get half of what the phone says. */
export const TURN = 'qor.remote'

let isOurs = false
let isWaiting = false

/** Whether this window hears the phone, of all that are open. */
export const isOurTurn = (): boolean => isOurs || !navigator.locks

/**
 * Waits until no other window hears the phone, or takes its turn; `onTurn` is called when it has come. It lasts until
 * the window closes or another takes it.
 */
export function takeTurn(isAtOnce: boolean, onTurn: () => void): void {
  if (isOurs || !navigator.locks || (isWaiting && !isAtOnce)) return
  isWaiting = true
  const holding = navigator.locks.request(TURN, { steal: isAtOnce }, () => {
    isOurs = true
    isWaiting = false
    onTurn()
    return new Promise(() => {})
  })
  holding.catch(() => {
    isOurs = false
    takeTurn(false, onTurn)
  })
}
