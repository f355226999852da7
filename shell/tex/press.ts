import { join } from 'node:path'
import { Worker } from 'node:worker_threads'
import type { Copy, Tex } from './machine'
import type { ThreadData, ThreadMessage } from './thread'
import type { Drawn } from './typeset'

const TOO_SLOW = 'Quá thời gian vẽ hình (30 giây)'
/** After a complaint TeX mostly ends by itself, and the next figure needs no new thread. */
const GRACE_MS = 300
/** TeX takes 300 MB, which an old computer needs for other things. */
const IDLE_MS = 5 * 60_000
/** Each takes 4 to 9 MB. */
const MOST_COPIES = 6

/** TeX in a thread of its own, which is ended when a figure takes too long. `folder` has its files and the built thread. */
export function openPress(folder: string, longestMs: number) {
  const copies = new Map<string, Copy>()
  let tex: Tex | undefined
  let thread: Worker | undefined
  let stop: ((drawn: Drawn) => void) | undefined
  let hear: ((message: ThreadMessage) => void) | undefined
  let fail: ((error: unknown) => void) | undefined
  let idle: NodeJS.Timeout | number | undefined

  function endThread() {
    thread?.terminate()
    thread = undefined
  }

  function close() {
    clearTimeout(idle)
    endThread()
    copies.clear()
    tex = undefined
  }

  function keep(key: string, copy: Copy) {
    copies.set(key, copy)
    // The first is what all others begin with.
    if (copies.size > MOST_COPIES) copies.delete([...copies.keys()][1])
  }

  function openThread(): Worker {
    if (!thread) {
      const workerData: ThreadData = { folder, tex, copies }
      const mine = new Worker(join(folder, 'thread.js'), { workerData })
      // One that was ended may still say something.
      mine.on('message', (message: ThreadMessage) => thread === mine && hear?.(message))
      mine.on('error', (error) => thread === mine && fail?.(error))
      thread = mine
    }
    return thread
  }

  return {
    close,

    /** Gives up the figure that is being drawn. */
    stop: () => stop?.({}),

    /** Answers with the drawing, or at once with TeX's first complaint; settles when the next figure may come. */
    async draw(source: string, answer: (drawn: Drawn) => void): Promise<void> {
      clearTimeout(idle)
      const worker = openThread()
      let clock: NodeJS.Timeout | number | undefined
      try {
        await new Promise<void>((resolve, reject) => {
          stop = (drawn) => {
            endThread()
            answer(drawn)
            resolve()
          }
          clock = setTimeout(stop, longestMs, { complaint: { message: TOO_SLOW } })
          fail = reject
          hear = (message) => {
            if (message.kind === 'loaded') tex = message.tex
            else if (message.kind === 'copy') keep(message.key, message.copy)
            else if (message.kind === 'drawn') {
              answer(message.drawn)
              resolve()
            } else {
              answer({ complaint: message.complaint })
              clearTimeout(clock)
              clock = setTimeout(stop!, GRACE_MS, {})
            }
          }
          worker.postMessage(source)
        })
      } catch (error) {
        endThread()
        throw error
      } finally {
        clearTimeout(clock)
        stop = hear = fail = undefined
        idle = setTimeout(close, IDLE_MS)
        idle.unref?.()
      }
    },
  }
}
