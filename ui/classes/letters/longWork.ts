import { createStore } from '../../common/store'
import { platformApi } from '../../shell/platformApi'

/** Letters for many pupils while they are made. */
export interface LongWork {
  doing: string
  /** From 0 to 1. */
  share: number
  isStopping: boolean
}

export const longWork = createStore<{ now: LongWork | null }>({ now: null })

const STOPPED = 'Đã dừng, chưa có file nào được lưu.'

export function stopLongWork(): void {
  const { now } = longWork.get()
  if (!now) return
  longWork.set({ now: { ...now, isStopping: true } })
  platformApi.stopPrinting?.()
}

export function showShare(doing: string, share: number): void {
  const { now } = longWork.get()
  // The letters may have reached the shell after the wish to stop.
  if (now?.isStopping) platformApi.stopPrinting?.()
  else if (now) longWork.set({ now: { ...now, doing, share } })
}

/** Tells how far it is; throws when the teacher has stopped it. */
export type Step = typeof showShare

const step: Step = (doing, share) => {
  if (longWork.get().now?.isStopping) throw new Error(STOPPED)
  showShare(doing, share)
}

/** Shows the work with a way to stop it. What it gives is its file; stopped before there is one it throws. */
export async function asLongWork<Result>(work: (step: Step) => Promise<Result>): Promise<Result> {
  longWork.set({ now: { doing: 'Đang chuẩn bị…', share: 0, isStopping: false } })
  try {
    const result = await work(step)
    if (!result && longWork.get().now?.isStopping) throw new Error(STOPPED)
    return result
  } finally {
    longWork.set({ now: null })
  }
}
