import { useEffect, useState } from 'react'

/** True while the pointer moves and `ms` longer; on the bar that shows by it, it may rest. */
export function useMovement(bar: string, ms: number): boolean {
  const [isMoving, setMoving] = useState(true)
  useEffect(() => {
    let timer = window.setTimeout(() => setMoving(false), ms)
    const move = (event: MouseEvent) => {
      setMoving(true)
      clearTimeout(timer)
      const isOnBar = event.target instanceof Element && event.target.closest(bar)
      if (!isOnBar) timer = window.setTimeout(() => setMoving(false), ms)
    }
    window.addEventListener('mousemove', move)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('mousemove', move)
    }
  }, [bar, ms])
  return isMoving
}
