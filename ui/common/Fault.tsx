import { useLayoutEffect, useRef } from 'react'
import './fault.css'

const GAP = 3

/** Why the field before it can't be taken. It lies over what is there: no button moves away from the mouse. */
export function Fault({ text }: { text: string }) {
  const note = useRef<HTMLOutputElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another size
  useLayoutEffect(() => {
    const place = () => {
      const { style, previousElementSibling, offsetWidth, offsetHeight } = note.current!
      const field = previousElementSibling!.getBoundingClientRect()
      const isLow = field.bottom + GAP + offsetHeight > innerHeight
      // Where a surrounding element is moved or scaled, its corner is the origin.
      style.translate = ''
      const origin = note.current!.getBoundingClientRect()
      const left = Math.min(field.left, innerWidth - offsetWidth - GAP)
      const top = isLow ? field.top - GAP - offsetHeight : field.bottom + GAP
      style.translate = `${left - origin.left}px ${top - origin.top}px`
    }
    place()
    addEventListener('resize', place)
    addEventListener('scroll', place, true)
    return () => {
      removeEventListener('resize', place)
      removeEventListener('scroll', place, true)
    }
  }, [text])
  return (
    <output ref={note} className="field-fault" role="alert">
      {text}
    </output>
  )
}
