import { finishBeforeClosing } from './making'
import { createStore, useStore } from './store'

const SHOWN_MS = 2600
/** For each letter: a longer word needs its time to be read. */
const READING_MS = 55

const notice = createStore({ text: '' })
let timer = 0

/** A short word to the user, or a longer one while some work goes on; a newer one takes its place and its time. */
export function notify(text: string, work?: Promise<unknown>): void {
  clearTimeout(timer)
  notice.set({ text })
  const leave = () => {
    if (notice.get().text === text) notice.set({ text: '' })
  }
  if (work) finishBeforeClosing(work).then(leave, leave)
  else timer = window.setTimeout(leave, Math.max(SHOWN_MS, text.length * READING_MS))
}

export function Notice() {
  const text = useStore(notice, (state) => state.text)
  return (
    <output className="notice ui" hidden={!text}>
      {text}
    </output>
  )
}
