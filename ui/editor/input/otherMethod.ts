import { createStore } from '../../common/store'

/**
 * Many computers run a Vietnamese keyboard program of their own. It swallows a key, takes the letters before it back by
 * Backspace or by selecting them, and writes or pastes others in their place; or the system composes the word. Two
 * methods at once spoil words, so ours rests as soon as another one is heard.
 */
export const otherMethod = createStore({ isAtWork: false })

/** No hand takes letters back and writes the next ones within this time, in milliseconds. */
const AT_ONCE = 100
/** The longest Vietnamese word has seven letters. */
const LONGEST = 7

const isVietnamese = (text: string) => text.length <= LONGEST && /đ|\p{M}/iu.test(text.normalize('NFD'))

/** Listens for another method in the whole page, until the returned function is called. */
export function hearOtherMethod(): () => void {
  otherMethod.set({ isAtWork: false })
  let takenBackAt = Number.NEGATIVE_INFINITY
  const ended = new AbortController()
  const hear = <T extends keyof DocumentEventMap>(
    type: T,
    textOf: (event: DocumentEventMap[T]) => string | null | undefined,
    isComposed = false,
  ) =>
    document.addEventListener(
      type,
      (event) => {
        const isAtOnce = event.timeStamp - takenBackAt < AT_ONCE
        if ((isComposed || isAtOnce) && isVietnamese(textOf(event) ?? '')) otherMethod.set({ isAtWork: true })
      },
      { capture: true, signal: ended.signal },
    )
  document.addEventListener(
    'keydown',
    ({ key, shiftKey, timeStamp }) => {
      if (key === 'Backspace' || (key === 'ArrowLeft' && shiftKey)) takenBackAt = timeStamp
    },
    { capture: true, signal: ended.signal },
  )
  hear('keypress', ({ key }) => key)
  hear('beforeinput', ({ data }) => data)
  hear('paste', ({ clipboardData }) => clipboardData?.getData('text/plain'))
  hear('compositionupdate', ({ data }) => data, true)
  return () => ended.abort()
}
