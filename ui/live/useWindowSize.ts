import { useEffect, useState } from 'react'

const measure = () => ({ w: innerWidth, h: innerHeight })

export function useWindowSize(): { w: number; h: number } {
  const [size, setSize] = useState(measure)
  useEffect(() => {
    const follow = () => setSize(measure())
    window.addEventListener('resize', follow)
    return () => window.removeEventListener('resize', follow)
  }, [])
  return size
}
