import { useEffect, useRef } from 'react'
import { todayIso } from './dates'

const LOOK_MS = 5000

/** A screen that is left open overnight hears of the new day, and of the one that it took for today. */
export function useNewDay(onNewDay: (today: string, before: string) => void): void {
  const known = useRef(todayIso())
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first one does the same as those of later renderings
  useEffect(() => {
    const look = () => {
      const [today, before] = [todayIso(), known.current]
      known.current = today
      if (today !== before) onNewDay(today, before)
    }
    const timer = setInterval(look, LOOK_MS)
    return () => clearInterval(timer)
  }, [])
}
