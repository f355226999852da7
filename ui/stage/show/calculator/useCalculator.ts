import { useEffect, useState } from 'react'
import type { TimelineEntry } from '../../script/timeline'
import type { LessonCalculation } from '../../script/types'
import { pressesOf } from './pressing'

/** How long the result stays. */
const SHOWN_MS = 3500

interface Pressing {
  run: number
  question: string
  calc: LessonCalculation
  isBusy: boolean
}

/** The calculation that is shown: each time its step begins, until it was seen or another question comes. */
export function useCalculator(run: number, entry: TimelineEntry | undefined): Pressing | null {
  const [pressing, setPressing] = useState<Pressing | null>(null)
  const question = `${entry?.part}${entry?.qi}`
  const calc = entry?.step.calc

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each run
  useEffect(() => {
    if (run && calc) setPressing({ run, question, calc, isBusy: true })
  }, [run])

  const shownRun = pressing?.run
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  useEffect(() => {
    if (!pressing) return
    const { length } = pressesOf(pressing.calc)
    const timers = [
      setTimeout(() => setPressing((now) => now && { ...now, isBusy: false }), length),
      setTimeout(setPressing, length + SHOWN_MS, null),
    ]
    return () => timers.forEach(clearTimeout)
  }, [shownRun])

  return pressing?.question === question ? pressing : null
}
