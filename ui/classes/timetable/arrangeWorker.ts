import { type Arranged, arrange, arrangeOtherwise } from './arrange'
import type { Plan, TeachWeek } from './week'

/** Arranges weeks beside the window. */

export interface ArrangeRequest {
  week: TeachWeek
  /** The places that the teacher has seen and their seed; without them the best week is wanted. */
  before?: Plan
}

export type ArrangeReply = { seed: number; found: Arranged } | null

self.onmessage = ({ data: { week, before } }: MessageEvent<ArrangeRequest>) => {
  const reply: ArrangeReply = before
    ? arrangeOtherwise(week, before.seed, before.placed)
    : { seed: 0, found: arrange(week) }
  self.postMessage(reply)
}
